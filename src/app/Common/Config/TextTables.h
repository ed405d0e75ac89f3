#pragma once
#include "app/Common/Config/Cells.h"

// Texts, pictures, sounds, and what the screens say: dialogue, names, tutorial steps, help pages.

namespace app {

/// A picture or an effect animation by its id, which all other tables use.
struct ImageRow {
  Whole id;
  Whole jiazai;   ///< when an animation is preloaded: 0 in the hub, 1 on an adventure, 2 both
  Whole leixing;  ///< 4, 5 and 6 effect animations, 7 monster models
  CellText path;  ///< a picture file; of an animation its stem, without "_ske.json" and "_tex.json"
};

/// A text by its id, which all other tables use.
struct NetLanguageRow {
  Whole id;
  CellText chinese;         ///< the text in the language of the start-up settings
  bool translated = false;  ///< whether the row has a text in that language
};

struct SoundRow {
  Whole id;
  Whole type;     ///< 1 music, 2 effect
  CellText name;  ///< the file below "sound/"
  CellText path;  ///< the same
};

/// What heroes say: 1 to 16 at the campfire, 201 to 216 on a gift card.
struct DuihuaRow {
  Whole ID;
  CellText chinese;
};

struct HeroNameRow {
  Whole ID;
  CellText name1;  ///< for a man
  CellText name2;  ///< for a woman
};

/// Nicknames, and the hints of the loading screen.
struct UserNameRow {
  Whole ID;
  CellText surname;     ///< empty in rows that only carry a hint
  Whole netlanguageID;  ///< a text: a hint
};

/// A family's badge.
struct HuizhangRow {
  Whole id;
  CellText path;
};

struct BiaoqingRow {
  Whole id;
  CellText path;
};

/// Epitaphs on the tombstones of fallen heroes.
struct MuzhiRow {
  Whole ID;
  CellText chinese;
};

/// A page of the help book.
struct JiaoxueRow {
  Whole ID;
  CellText name;
  Row<ImageRow> image;
};

/// A step of the tutorial.
struct YindaoRow {
  Whole ID;
  Whole imageID{0};  ///< the picture of the step, 0 for none
  Wholes textIDs;    ///< texts: the pages of the text box
  Wholes textID2s;   ///< texts: the hints beside the controls that the step lights up
};

/// A question that a maze may ask.
struct QuestionRow {
  Whole questionID;
  Whole netlanguageID;  ///< its text
  Whole answerID1;
  Whole answerID2;
  Whole answerID3;
  Whole answerID4;
};

struct AnswerRow {
  Whole answerID;
  Whole netlanguageID;             ///< its text
  Whole complaints;                ///< the text of the reaction
  Wholes effectTypes{0, 0, 0, 0};  ///< what it brings: two gains, then two losses; 0 for none
  CellText jieguo;                 ///< the outcome; each "|" in it stands for a value that the server reports
};

/// The morale that a riddle costs.
struct DengmiRow {
  Whole ID;
  Wholes shiqiCost;  ///< the first try, and what each further one adds
};

/// For sex 1 a man's name, for any other a woman's. Empty when the sheet has none.
std::string randomHeroName(const Config& sheets, int sex);
/// Any nickname; empty when the sheet has none.
std::string randomSurname(const Config& sheets);
/// The texts of the loading screen's hints.
std::vector<int> getAllTipsID(const Config& sheets);
std::vector<int> getAllHuizhang(const Config& sheets);  ///< badge ids, ascending
std::vector<int> getAllBiaoqing(const Config& sheets);  ///< emoticon ids, ascending

}  // namespace app
