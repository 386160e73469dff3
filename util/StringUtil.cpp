/*
 * Turns delimited text cells into vectors, records and points, and merges or searches lists of id
 * and number records. The text is cut by text::EachPiece, either through StringUtilPieces, which
 * makes one value of each piece, or by StringUtilRecord, which fills the fields of one record.
 * Functions that test Empty() first answer with an empty result or none, while the others let an
 * empty piece reach the number readers, which raise. No state is kept here, but merged and
 * filtered lists share their records with the lists they came from.
 */
#include "util/StringUtil.h"

#include "framework/json/JsonDocument.h"
#include "util/Text.h"

namespace G {
namespace {

// Every piece of a text, made into a value.
template <class Make>
auto StringUtilPieces(Cell text, char separator, Make make) {
  // The element type is whatever make returns, so a make that has to outlive the text must return
  // an owning type, as Split does with std::string.
  std::vector<std::invoke_result_t<Make, std::string_view>> values;
  text::EachPiece(text.Need(), separator, [&](std::string_view piece) { values.push_back(make(piece)); });
  return values;
}

// A record of whole numbers out of its fields, or none when there are too few.
template <class Vo, std::size_t... I>
Ptr<Vo> StringUtilRecord(std::string_view text, char separator, std::index_sequence<I...>) {
  std::array<std::string_view, sizeof...(I)> fields;
  std::size_t count = 0;
  text::EachPiece(text, separator, [&](std::string_view field) {
    if (count < fields.size()) fields[count] = field;
    ++count;
  });
  // Surplus fields are counted but not stored. With two numbers in Vo, "5|10|7" gives (5, 10) and
  // "5" gives none, while "5|" has two fields and raises at the empty second one.
  return count < fields.size() ? Ptr<Vo>() : New<Vo>(text::Int(fields[I])...);
}
// The number of fields follows from the size of Vo. A Vo may therefore have only int members and
// needs a constructor that takes them in the order of the text; one more int member makes one more
// field compulsory.
template <class Vo>
Ptr<Vo> StringUtilRecord(Cell text, char separator) {
  if (text.Empty()) return {};
  // These records hold nothing but numbers.
  return StringUtilRecord<Vo>(text.Text(), separator, std::make_index_sequence<sizeof(Vo) / sizeof(int)>());
}
template <class Vo>
List<Ptr<Vo>> StringUtilRecords(Cell text, char separator, char fieldSeparator) {
  if (text.Empty()) return {};
  std::vector<Ptr<Vo>> records = StringUtilPieces(
      text, separator, [&](std::string_view entry) { return StringUtilRecord<Vo>(entry, fieldSeparator); });
  // Entries that were too short came back as none and go here, so callers never meet a null
  // record: "1|2,,3|4" leaves two.
  std::erase(records, Ptr<Vo>());
  return records;
}

// Compares ids from the front, so of several records with the same id the first is found. It reads
// through each pointer, so the list must hold no null records.
Ptr<IdNumberVo> StringUtilFind(const StringUtil::Vos& list, int id) {
  const auto found = std::ranges::find(list, id, [](const Ptr<IdNumberVo>& vo) { return vo->id; });
  return found == list.end() ? nullptr : *found;
}

}  // namespace

std::vector<std::string> StringUtil::Split(Cell p1, char token) {
  return StringUtilPieces(p1, token, [](std::string_view piece) { return std::string(piece); });
}

std::vector<std::vector<std::string>> StringUtil::SplitToList(Cell str, char split1, char split2) {
  return StringUtilPieces(str, split1, [&](std::string_view entry) { return Split(entry, split2); });
}

std::vector<int> StringUtil::SplitInt(Cell p1, char token) {
  // The test is needed because converToIntArr would read an empty text as one empty piece and
  // raise.
  return p1.Empty() ? std::vector<int>() : converToIntArr(p1, token);
}

std::vector<float> StringUtil::SplitFloatArray(Cell p1, char token) {
  return p1.Empty() ? std::vector<float>() : converToFloatArr(p1, token);
}

std::vector<std::vector<int>> StringUtil::createIntArrays(Cell strs) {
  return strs.Empty() ? std::vector<std::vector<int>>() : SplitIntArray3(strs);
}

std::vector<int> StringUtil::converToIntArr(Cell str, char division) { return text::Ints(str, division); }

std::vector<float> StringUtil::converToFloatArr(Cell str, char division) {
  // Commas between digits belong to a float, so with '|' as the division "1,000|2" gives 1000 and
  // 2.
  return StringUtilPieces(str, division, [](std::string_view piece) { return text::Float(piece); });
}

std::vector<std::vector<int>> StringUtil::SplitIntArray2(Cell p1, char split1, char split2) {
  // Groups may differ in length: "1|2,3" with ',' and '|' gives {1, 2} and {3}.
  return StringUtilPieces(p1, split1, [&](std::string_view group) { return text::Ints(group, split2); });
}

List<int> StringUtil::createSingleIntArrays(Cell taskCondition) {
  return taskCondition.Empty() ? List<int>() : text::Ints(taskCondition, '|');
}

StringUtil::Vos StringUtil::GetIdNumberVoList(Cell resStr, char sign1, char sign2) {
  return StringUtilRecords<IdNumberVo>(resStr, sign1, sign2);
}

Ptr<IdNumberVo> StringUtil::GetIdNumberVo(Cell resStr, char sign) { return StringUtilRecord<IdNumberVo>(resStr, sign); }

Ptr<IdNumberVo2> StringUtil::GetIdNumberVo2(Cell resStr, char sign) {
  return StringUtilRecord<IdNumberVo2>(resStr, sign);
}

List<Ptr<IdNumberVo2>> StringUtil::GetIdNumberVo2List(Cell resStr, char sign1, char sign2) {
  return StringUtilRecords<IdNumberVo2>(resStr, sign1, sign2);
}

List<Ptr<IdNumberVo3>> StringUtil::GetIdNumberVo3List(Cell resStr, char sign1, char sign2) {
  return StringUtilRecords<IdNumberVo3>(resStr, sign1, sign2);
}

List<StringUtil::Vos> StringUtil::GetIdNumberVoListList(Cell resStr, char sign1) {
  if (resStr.Empty()) return {};
  // Each part is read with the default signs ',' and '|', so sign1 has to be a different
  // character. An empty part gives none and is erased below.
  std::vector<Vos> lists =
      StringUtilPieces(resStr, sign1, [](std::string_view part) { return GetIdNumberVoList(part); });
  std::erase(lists, Vos());
  return lists;
}

StringUtil::Vos StringUtil::BuildIdNumberVoList(Cell express) {
  std::vector<Ptr<IdNumberVo>> entries;
  if (express.Empty()) return entries;
  return StringUtilPieces(express, ',', [](std::string_view entry) {
    const std::size_t end = entry.find('|');
    // The id is read before the separator is checked, so "x" raises as an unreadable number and
    // "7" as a missing field.
    const int id = text::Int(entry.substr(0, end));
    if (end == std::string_view::npos) RaiseIndex(1, 1);
    const std::string_view rest = entry.substr(end + 1);
    // The number ends at the next '|', and what follows is never read: "5|10|x" gives (5, 10).
    return New<IdNumberVo>(id, text::Int(rest.substr(0, rest.find('|'))));
  });
}

StringUtil::Vos StringUtil::buildJasonList(const F::Cells* list) {
  if (!list) RaiseNone("list");
  std::vector<Ptr<IdNumberVo>> entries;
  for (std::size_t i = 0; i < list->size(); ++i) {
    const F::Cells* entry = (*list)[i].List();
    // The shape is strict though the numbers are lenient: an entry that is no list, or has fewer
    // than two cells, raises before its cells are read.
    if (!entry) throw Fault(Fault::Kind::Cast, "an entry is no list");
    if (entry->size() < 2) RaiseIndex(1, entry->size());
    entries.push_back(New<IdNumberVo>(text::Int((*entry)[0].Text(), 0), text::Int((*entry)[1].Text(), 0)));
  }
  return entries;
}

Vector3 StringUtil::getVector3ByString(Cell str, char divite) {
  if (str.Empty()) return {};
  const std::vector<float> parts = converToFloatArr(str, divite);
  // at() raises when there are fewer than three parts. Further parts are ignored, but they were
  // converted too and so must be readable.
  return {parts.at(0), parts.at(1), parts.at(2)};
}

List<Vector3> StringUtil::getVector3sByString(Cell str, char divi1, char divi2) {
  if (str.Empty()) return {};
  return StringUtilPieces(str, divi1, [&](std::string_view point) {
    // An empty entry is a point without fields, not the zero point.
    return point.empty() ? throw Fault(Fault::Kind::Format, "a point is missing") : getVector3ByString(point, divi2);
  });
}

List<Vector3> StringUtil::parsePath(Cell path) {
  std::vector<Vector3> points;
  if (path.Empty()) return {};
  text::EachPiece(path.Text(), ',', [&](std::string_view point) {
    // Bad::Zero keeps the place of an unreadable number, so the count still tells whether the
    // entry is complete: "100|x|250" becomes (1, 0, 2.5).
    const std::vector<int> parts = text::Ints(point, '|', text::Bad::Zero);
    if (parts.size() == 3) points.push_back(Vector3(parts[0], parts[1], parts[2]) * 0.01f);
  });
  return points.empty() ? List<Vector3>() : points;
}

// Merging into none starts with an empty list, so later duplicates add to the first record: (1,
// 5), (2, 3), (1, 4) become (1, 9), (2, 3).
StringUtil::Vos StringUtil::GroupIdNumberVO(const Vos& list) { return MergeIdNumberVoList({}, list); }

StringUtil::Vos StringUtil::MergeIdNumberVoList(const Vos& idNumVoList1, const Vos& idNumVoList2) {
  // Copies the list but not its records: push_back below leaves the caller's list alone, while a
  // changed num shows there too.
  const Vos merged = idNumVoList1 ? Vos(*idNumVoList1) : Vos(std::vector<Ptr<IdNumberVo>>());
  if (!idNumVoList2) return merged;
  for (const Ptr<IdNumberVo>& vo : idNumVoList2) {
    // Read before the loop, because vo itself may be among the merged records and its num would
    // then grow while it is being added.
    const int num = vo->num;
    bool known = false;
    for (const Ptr<IdNumberVo>& old : merged) {
      if (old->id != vo->id) continue;
      old->num += num;
      known = true;
    }
    if (!known) merged->push_back(vo);
  }
  return merged;
}

StringUtil::Vos StringUtil::buildUnicRewardList(const Vos& reward) {
  const Vos first = std::vector<Ptr<IdNumberVo>>();
  for (const Ptr<IdNumberVo>& vo : reward) {
    // Later records of a known id are dropped without adding their num: (1, 5), (2, 3), (1, 4)
    // leave (1, 5), (2, 3).
    if (!StringUtilFind(first, vo->id)) first->push_back(vo);
  }
  return first;
}

bool StringUtil::IsHaveIdNumberVoListById(const Vos& idNumVoList, int id) {
  return static_cast<bool>(StringUtilFind(idNumVoList, id));
}

}  // namespace G
