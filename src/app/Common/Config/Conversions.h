#pragma once
#include <concepts>
#include <string>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/Sheet.h"
#include "app/Common/Config/TextTables.h"
#include "platform/base/Color.h"

// The conversions from cells to fields that the column tables use. In a cell "|"
// separates pieces, and "," separates groups of pieces.

namespace app::conversion {

/// What a cell reads as. A piece that is no number gives no entry in a list of numbers.
void read(const JsonCell& cell, Whole& field);
void read(const JsonCell& cell, Number& field);
void read(const JsonCell& cell, CellText& field);
void read(const JsonCell& cell, Wholes& field);
void read(const JsonCell& cell, Numbers& field);
void read(const JsonCell& cell, Pieces& field);
void read(const JsonCell& cell, Reward& field);
void read(const JsonCell& cell, List<Reward>& field);
void read(const JsonCell& cell, List<Wholes>& field);
void read(const JsonCell& cell, EffectRef& field);
void read(const JsonCell& cell, Color& field);

template <class Field>
Field as(const JsonCell& cell) {
  Field field;
  read(cell, field);
  return field;
}
template <class Field, class... Types>
concept OneOf = (std::same_as<Field, Types> || ...);

template <class Field>
void fillPlainly(const JsonCell& cell, void* field, int, const Config&) {
  read(cell, *static_cast<Field*>(field));
}

template <class R, class Field>
Filling<R> plain(Field R::* field, Ids ids = Ids::All, const char* sheet = "") {
  return {fillPlainly<Field>, offsetOf(field), ids, sheet};
}

/// A number. A cell that is not a number leaves the field absent, whatever its default.
template <class R, OneOf<Whole, Number> Field>
Filling<R> number(Field R::* field) {
  return plain(field);
}

template <class R, OneOf<Wholes, Numbers> Field>
Filling<R> numbers(Field R::* field) {
  return plain(field);
}

template <class R>
Filling<R> text(CellText R::* field) {
  return plain(field);
}

template <class R>
Filling<R> pieces(Pieces R::* field) {
  return plain(field);
}

/// "id|count"
template <class R>
Filling<R> reward(Reward R::* field) {
  return plain(field, Ids::First);
}

/// "id|count,id|count"
template <class R>
Filling<R> rewards(List<Reward> R::* field) {
  return plain(field, Ids::FirstOfGroups);
}

/// "1,2|3": lists with "," inside and "|" between them.
template <class R>
Filling<R> groups(List<Wholes> R::* field) {
  return plain(field);
}

/// "red|green|blue"
template <class R>
Filling<R> color(Color R::* field) {
  return plain(field);
}

/// "id of an effect|animation"
template <class R>
Filling<R> effect(EffectRef R::* field) {
  return plain(field, Ids::First, "image");
}

void fillLocalized(const JsonCell& cell, void* field, int, const Config& config);
void fillPicture(const JsonCell& cell, void* field, int, const Config& config);
void fillPicturePath(const JsonCell& cell, void* field, int, const Config& config);
void fillSecondNumber(const JsonCell& cell, void* field, int, const Config&);
void fillFirstText(const JsonCell& cell, void* field, int, const Config&);
void fillJoined(const JsonCell& cell, void* field, int before, const Config&);
void fillGiven(const JsonCell& cell, void* field, int, const Config&);

/// The id of a text, for which the text itself is taken.
template <class R>
Filling<R> localized(CellText R::* field) {
  return {fillLocalized, offsetOf(field), Ids::All, "netlanguage"};
}

/// The id of a picture, for which its row is taken, or its path.
template <class R>
Filling<R> picture(Row<ImageRow> R::* field) {
  return {fillPicture, offsetOf(field), Ids::All, "image"};
}
template <class R>
Filling<R> picture(CellText R::* path) {
  return {fillPicturePath, offsetOf(path), Ids::All, "image"};
}

/// Of "id|count" the count.
template <class R>
Filling<R> count(Whole R::* field) {
  return {fillSecondNumber, offsetOf(field), Ids::First};
}

/// Of "anything|id" the id.
template <class R>
Filling<R> secondId(Whole R::* field) {
  return {fillSecondNumber, offsetOf(field), Ids::Second};
}

/// The first piece alone.
template <class R>
Filling<R> firstText(CellText R::* field) {
  return {fillFirstText, offsetOf(field)};
}

template <class T>
void fillPlace(const JsonCell& cell, void* field, int position, const Config&) {
  static_cast<List<T>*>(field)->put(position, as<typename List<T>::Entry>(cell));
}
/// One position of a list that several columns fill.
template <class R, class T>
Filling<R> place(List<T> R::* field, int position) {
  return {fillPlace<T>, offsetOf(field), Ids::All, "", position};
}

/// Joins the numbers of two columns in one list, those of the `first` column before the others.
template <class R>
Filling<R> joined(Wholes R::* field, bool first) {
  return {fillJoined, offsetOf(field), Ids::All, "", first};
}

/// Whether the row has the cell at all.
template <class R>
Filling<R> given(bool R::* field) {
  return {fillGiven, offsetOf(field)};
}

/// For references that hold only in some rows: the first number in another cell, 0 without one.
inline int code(const Json& row, std::string_view column) {
  const Json cell = row[column];
  return cell.isNumber() ? int(cell.number()) : int(as<Wholes>(JsonCell{cell.view()}).nth(1));
}

}  // namespace app::conversion
