#pragma once
#include <concepts>
#include <string>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/Sheet.h"
#include "app/Common/Config/TextTables.h"
#include "platform/base/Math.h"

// What a cell can be turned into: the words in which the tables of columns are written. In a cell "|"
// separates pieces, and "," separates groups of pieces.

namespace app::conversion {

/// What a cell reads as. A piece that is no number gives no entry in a list of numbers.
void read(const Json& cell, Whole& field);
void read(const Json& cell, Number& field);
void read(const Json& cell, std::string& field);
void read(const Json& cell, Wholes& field);
void read(const Json& cell, Numbers& field);
void read(const Json& cell, Texts& field);
void read(const Json& cell, Reward& field);
void read(const Json& cell, List<Reward>& field);
void read(const Json& cell, List<Wholes>& field);
void read(const Json& cell, EffectRef& field);
void read(const Json& cell, Color& field);

template <class Field>
Field as(const Json& cell) {
  Field field;
  read(cell, field);
  return field;
}

template <auto field>
struct FieldOf;
template <class R, class Field, Field R::*field>
struct FieldOf<field> {
  using Type = Field;
};
template <auto field, class... Types>
concept Fills = (std::same_as<typename FieldOf<field>::Type, Types> || ...);

template <auto field, Ids which = Ids::All>
struct Direct {
  static constexpr Ids ids = which;
  static constexpr const char* sheet = "";

  template <class R>
  static void read(R& row, const Json& cell, const Config&) {
    conversion::read(cell, row.*field);
  }
};

/// A number. A text that is none leaves the field absent, whatever its default.
template <auto field>
requires Fills<field, Whole, Number>
constexpr Direct<field> number{};

template <auto field>
requires Fills<field, Wholes, Numbers>
constexpr Direct<field> numbers{};

template <auto field>
requires Fills<field, std::string>
constexpr Direct<field> text{};

template <auto field>
requires Fills<field, Texts>
constexpr Direct<field> texts{};

/// "id|count"
template <auto field>
requires Fills<field, Reward>
constexpr Direct<field, Ids::First> reward{};

/// "id|count,id|count"
template <auto field>
requires Fills<field, List<Reward>>
constexpr Direct<field, Ids::FirstOfGroups> rewards{};

/// "1,2|3": lists with "," inside and "|" between them.
template <auto field>
requires Fills<field, List<Wholes>>
constexpr Direct<field> groups{};

/// "red|green|blue"
template <auto field>
requires Fills<field, Color>
constexpr Direct<field> color{};

template <auto field>
struct EffectCell : Direct<field, Ids::First> {
  static constexpr const char* sheet = "image";
};
/// "id of an effect|animation"
template <auto field>
requires Fills<field, EffectRef>
constexpr EffectCell<field> effect{};

template <auto field>
struct LocalizedCell {
  static constexpr Ids ids = Ids::All;
  static constexpr const char* sheet = "netlanguage";

  template <class R>
  static void read(R& row, const Json& cell, const Config& config) {
    const Whole id = as<Whole>(cell);
    if (id.present()) row.*field = config.localize(id);
  }
};
/// The id of a text, for which the text itself is taken.
template <auto field>
constexpr LocalizedCell<field> localized{};

template <auto field>
struct PictureCell {
  static constexpr Ids ids = Ids::All;
  static constexpr const char* sheet = "image";

  template <class R>
  static void read(R& row, const Json& cell, const Config& config) {
    const Row<ImageRow> image = config.getImage(as<Whole>(cell));
    if constexpr (Fills<field, std::string>) {
      row.*field = image ? image->path : std::string();
    } else {
      row.*field = image;
    }
  }
};
/// The id of a picture, for which its row is taken, or its path.
template <auto field>
constexpr PictureCell<field> picture{};

/// The second piece alone, as a number.
template <auto field, Ids which>
struct SecondPiece {
  static constexpr Ids ids = which;
  static constexpr const char* sheet = "";

  template <class R>
  static void read(R& row, const Json& cell, const Config&) {
    row.*field = as<Wholes>(cell).nth(2);
  }
};
/// Of "id|count" the count.
template <auto field>
constexpr SecondPiece<field, Ids::First> count{};
/// Of "anything|id" the id.
template <auto field>
constexpr SecondPiece<field, Ids::Second> secondId{};

/// The first piece alone, as a text.
template <auto field>
struct FirstPiece {
  static constexpr Ids ids = Ids::First;
  static constexpr const char* sheet = "";

  template <class R>
  static void read(R& row, const Json& cell, const Config&) {
    row.*field = as<Texts>(cell).nth(1);
  }
};
template <auto field>
constexpr FirstPiece<field> firstText{};

template <auto field, int position>
struct PlaceInList {
  static constexpr Ids ids = Ids::All;
  static constexpr const char* sheet = "";

  template <class R>
  static void read(R& row, const Json& cell, const Config&) {
    auto& list = row.*field;
    list.put(position, as<typename std::remove_reference_t<decltype(list)>::Entry>(cell));
  }
};
/// One position of a list that several columns fill.
template <auto field, int position>
constexpr PlaceInList<field, position> place{};

/// Joins the numbers of two columns in one list, the `first` column before the other.
template <auto field, bool first>
struct JoinedCell {
  static constexpr Ids ids = Ids::All;
  static constexpr const char* sheet = "";

  template <class R>
  static void read(R& row, const Json& cell, const Config&) {
    Wholes numbers = as<Wholes>(cell);
    Wholes& list = row.*field;
    if (!first) std::swap(numbers, list);
    for (const Whole number : list) numbers.add(number);
    list = std::move(numbers);
  }
};
template <auto field, bool first>
constexpr JoinedCell<field, first> joined{};

/// Whether the row has the cell at all.
template <auto field>
struct GivenCell {
  static constexpr Ids ids = Ids::All;
  static constexpr const char* sheet = "";

  template <class R>
  static void read(R& row, const Json&, const Config&) {
    row.*field = true;
  }
};
template <auto field>
constexpr GivenCell<field> given{};

template <Ids which>
struct NoField {
  static constexpr Ids ids = which;
  static constexpr const char* sheet = "";

  template <class R>
  static void read(R&, const Json&, const Config&) {}
};
/// A column that fills no field: it only names rows of another sheet, as a list or in "id|count" groups.
constexpr NoField<Ids::All> unread{};
constexpr NoField<Ids::FirstOfGroups> unreadRewards{};

/// The column that holds the texts of the start-up settings' language.
constexpr const char* kLanguage = "chinese";

/// For references that hold only in some rows: the first number in another cell, 0 without one.
inline int code(const Json& row, std::string_view column) {
  return as<Wholes>(row[column]).nth(1);
}

}  // namespace app::conversion
