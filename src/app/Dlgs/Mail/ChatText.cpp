/*
 * Converts between the text of a chat message and what is drawn. ChatDraft collects a message
 * entry by entry and joins the entries in the form that chatRuns reads; chatRuns cuts such a text
 * into runs of words and pictures.
 */
#include "app/Dlgs/Mail/ChatText.h"

#include <charconv>
#include <optional>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/TextTables.h"
#include "platform/base/Concat.h"
#include "platform/text/Utf8.h"

namespace app {

namespace {

constexpr char kOpening = '[';
constexpr std::string_view kClosing = ".png]";

struct Reference {
  std::string picture;
  size_t length;
};

/// The emoticon with which a text begins.
std::optional<Reference> referenceAt(std::string_view text) {
  if (!text.starts_with(kOpening)) return {};
  // In "[12.png]" the digits end at 3, and with the five characters of the closing the length is
  // 8.
  const size_t end = text.find_first_not_of("0123456789", 1);
  if (end == text.npos || !text.substr(end).starts_with(kClosing)) return {};
  int id = 0;
  // Refuses "[.png]", which has no digits, and ids too large for an int.
  if (std::from_chars(text.data() + 1, text.data() + end, id).ec != std::errc()) return {};
  const auto row = config.find<BiaoqingRow>(id);
  if (!row) return {};
  return Reference{row->path, end + kClosing.size()};
}

}  // namespace

std::vector<TextRun> chatRuns(std::string_view message, const TextStyle& style) {
  std::vector<TextRun> runs;
  while (!message.empty()) {
    if (const auto reference = referenceAt(message)) {
      runs.push_back({.style = style, .picture = reference->picture});
      message.remove_prefix(reference->length);
      continue;
    }
    // Words join the last run unless it is a picture.
    if (runs.empty() || !runs.back().picture.empty()) runs.push_back({.style = style});
    // Searching from 1 takes a bracket that opens no reference as plain text, and each pass
    // consumes at least one character. "[hi[12.png]" gives the words "[hi" and then, if 12 is in
    // the sheet, its picture.
    const std::string_view words = message.substr(0, message.find(kOpening, 1));
    runs.back().text += words;
    message.remove_prefix(words.size());
  }
  return runs;
}

void ChatDraft::type(std::string_view letters) {
  // Split by letters, not bytes, so that eraseLast takes away a whole multi-byte character.
  for (const char32_t letter : toLetters(letters)) inputStrList_.push_back(toUtf8({&letter, 1}));
}

void ChatDraft::addEmoticon(int id) {
  inputStrList_.push_back(kOpening + concat(id, kClosing));
}

void ChatDraft::eraseLast() {
  if (!inputStrList_.empty()) inputStrList_.pop_back();
}

std::string ChatDraft::text() const {
  std::string joined;
  for (const std::string& entry : inputStrList_) joined += entry;
  return joined;
}

}  // namespace app
