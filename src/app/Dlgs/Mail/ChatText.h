#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "app/app.h"
#include "platform/text/TextStyle.h"

// A chat message is plain text in which "[12.png]" stands for emoticon 12. Nothing in it is markup.
namespace app {

/// The words and emoticons of a message. A reference counts only if its id is all digits and in the sheet.
std::vector<TextRun> chatRuns(std::string_view message, const TextStyle& style);

/// The message that the player is composing.
class ChatDraft {
 public:
  void type(std::string_view letters);
  void addEmoticon(int id);
  /// Removes the last letter, or the last emoticon as a whole.
  void eraseLast();

  std::string text() const;

 private:
  std::vector<std::string> inputStrList_;  ///< a letter or a reference each
};

}  // namespace app
