/*
 * Turns texts of the configuration into lists, records and points, and edits texts for chat and
 * display. Parsing goes through StringUtilPieces, which makes a value of each piece, and the
 * record readers build on it and drop entries with too few fields. Lists can be none as well as
 * empty, and the methods differ in which they return for an empty cell. Records are held by
 * pointer, so lists made from other lists share them. Chat tags are found by Markup, and lengths
 * of shown names are counted in UTF-16 units.
 */
#include "config/helpers/StringUtil.h"

#include <openssl/evp.h>

#include "config/KLocalization.h"
#include "config/define/ChatType.h"
#include "engine/assets/Font.h"
#include "engine/core/Utf8.h"
#include "net/wire/ByteArray.h"
#include "ui/dialogs/PopTips.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "util/Text.h"
#include "util/Utf16.h"
#include "util/json/JsonDocument.h"

namespace G {
namespace {

// Every piece of a text, made into a value.
template <class Make>
auto StringUtilPieces(Cell text, char separator, Make make) {
  // The element type is whatever `make` returns, so the same loop serves strings, numbers, records
  // and nested lists.
  std::vector<std::invoke_result_t<Make, std::string_view>> values;
  text::EachPiece(text.Need(), separator, [&](std::string_view piece) { values.push_back(make(piece)); });
  return values;
}

// How many numbers make up a record.
template <class Vo>
constexpr std::size_t kStringUtilFields = 0;
// The number decides how many fields are read and passed to the constructor, so it must match the
// constructor's parameters.
template <>
constexpr std::size_t kStringUtilFields<IdNumberVo> = 2;
template <>
constexpr std::size_t kStringUtilFields<IdNumberVo2> = 3;
template <>
constexpr std::size_t kStringUtilFields<IdNumberVo3> = 4;

// A record out of its fields, or none when there are too few.
template <class Vo, std::size_t... I>
Ptr<Vo> StringUtilRecord(std::string_view text, char separator, std::index_sequence<I...>) {
  std::array<std::string_view, sizeof...(I)> fields;
  std::size_t count = 0;
  text::EachPiece(text, separator, [&](std::string_view field) {
    // Further fields are counted but not kept. For IdNumberVo "5|2|9" gives id 5 and num 2, and
    // the 9 is never parsed.
    if (count < fields.size()) fields[count] = field;
    ++count;
  });
  // The count is checked before the numbers are parsed, so "5" alone gives none instead of a
  // record with an unset field.
  return count < fields.size() ? Ptr<Vo>() : New<Vo>(text::Int(fields[I])...);
}
template <class Vo>
Ptr<Vo> StringUtilRecord(Cell text, char separator) {
  if (text.Empty()) return {};
  return StringUtilRecord<Vo>(text.Text(), separator, std::make_index_sequence<kStringUtilFields<Vo>>());
}
template <class Vo>
List<Ptr<Vo>> StringUtilRecords(Cell text, char separator, char fieldSeparator) {
  if (text.Empty()) return {};
  std::vector<Ptr<Vo>> records = StringUtilPieces(
      text, separator, [&](std::string_view entry) { return StringUtilRecord<Vo>(entry, fieldSeparator); });
  // Entries that were too short are removed, so users of the list can follow its pointers without
  // a check. "1|2,7,3|4" leaves two records in their order.
  std::erase(records, Ptr<Vo>());
  return records;
}

// Returns the first record with the id, or none. The list must not hold empty pointers, since each
// one is followed.
Ptr<IdNumberVo> StringUtilFind(const StringUtil::Vos& list, int id) {
  const auto found = std::ranges::find(list, id, [](const Ptr<IdNumberVo>& vo) { return vo->id; });
  return found == list.end() ? nullptr : *found;
}

// Calls act with every character of a text.
template <class Act>
void StringUtilCharacters(std::string_view text, Act act) {
  for (std::size_t at = 0; at < text.size();) {
    const std::size_t from = at;
    // NextCharacter moves `at` past the character, which is why the loop has no step of its own.
    // The piece handed to act is a view into the text and can be several bytes long.
    engine::NextCharacter(text, at);
    act(text.substr(from, at - from));
  }
}

// The characters for 0 to 9.
std::vector<std::string> StringUtilDigits() {
  // The language table gives the digits as one text, and the position of a character is its value.
  // NumberToChinese and ChineseTONumber both depend on that order.
  std::vector<std::string> digits;
  const Str text = KLocalization::GetLocalString(21800059);
  StringUtilCharacters(text.Text(), [&](std::string_view digit) { digits.emplace_back(digit); });
  return digits;
}

// Changes ASCII letters only, whatever the locale. The bytes of longer UTF-8 characters lie
// outside 'a' to 'z' and pass unchanged.
char StringUtilUpper(char letter) { return letter >= 'a' && letter <= 'z' ? static_cast<char>(letter - 32) : letter; }

}  // namespace

std::vector<std::string> StringUtil::Split(Cell p1, char token) {
  return StringUtilPieces(p1, token, [](std::string_view piece) { return std::string(piece); });
}

std::vector<std::vector<std::string>> StringUtil::SplitToList(Cell str, char split1, char split2) {
  // With ',' and '|', "1|2,3|4" gives {"1", "2"} and {"3", "4"}.
  return StringUtilPieces(str, split1, [&](std::string_view entry) { return Split(entry, split2); });
}

std::vector<int> StringUtil::SplitInt(Cell p1, char token) {
  // An empty cell means no numbers here and must not reach converToIntArr, which has no such
  // check.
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
  return StringUtilPieces(str, division, [](std::string_view piece) { return text::Float(piece); });
}

std::vector<std::vector<int>> StringUtil::SplitIntArray2(Cell p1, char split1, char split2) {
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
  std::vector<Vos> lists =
      StringUtilPieces(resStr, sign1, [](std::string_view part) { return GetIdNumberVoList(part); });
  // An empty part gives a none list, which is dropped here so that it doesn't stand among the
  // groups.
  std::erase(lists, Vos());
  return lists;
}

StringUtil::Vos StringUtil::BuildIdNumberVoList(Cell express) {
  std::vector<Ptr<IdNumberVo>> entries;
  // An empty cell gives a list without entries, not none as in GetIdNumberVoList.
  if (express.Empty()) return entries;
  return StringUtilPieces(express, ',', [](std::string_view entry) {
    const std::size_t end = entry.find('|');
    const int id = text::Int(entry.substr(0, end));
    // A missing second field raises here, while GetIdNumberVoList would leave the entry out. The
    // id has been parsed by then, so a bad id is reported first.
    if (end == std::string_view::npos) RaiseIndex(1, 1);
    const std::string_view rest = entry.substr(end + 1);
    // Only the second field is read: "5|20|1" gives id 5 and num 20.
    return New<IdNumberVo>(id, text::Int(rest.substr(0, rest.find('|'))));
  });
}

StringUtil::Vos StringUtil::buildJasonList(const F::Cells* list) {
  // No list at all is an error, but a list without entries gives an empty result. Each entry must
  // itself be a list of two cells or more, of which the first two are used.
  if (!list) RaiseNone("list");
  std::vector<Ptr<IdNumberVo>> entries;
  for (std::size_t i = 0; i < list->size(); ++i) {
    const F::Cells* entry = (*list)[i].List();
    if (!entry) throw Fault(Fault::Kind::Cast, "an entry is no list");
    if (entry->size() < 2) RaiseIndex(1, entry->size());
    entries.push_back(New<IdNumberVo>(text::Int((*entry)[0].Text(), 0), text::Int((*entry)[1].Text(), 0)));
  }
  return entries;
}

Vector3 StringUtil::getVector3ByString(Cell str, char divite) {
  if (str.Empty()) return {};
  const auto parts = Split(str.Text(), divite);
  // Fewer than three parts raise through at(), and further parts are ignored. An empty cell has
  // already given the zero point above.
  return {text::Float(parts.at(0)), text::Float(parts.at(1)), text::Float(parts.at(2))};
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
    const std::vector<int> parts = text::Ints(point, '|', text::Bad::Zero);
    // Points without exactly three numbers are skipped without an error. The numbers are
    // hundredths: "150|0|-200" becomes (1.5, 0, -2).
    if (parts.size() == 3) points.push_back(Vector3(parts[0], parts[1], parts[2]) * 0.01f);
  });
  // A path from which no point was kept is none, the same as for an empty cell.
  return points.empty() ? List<Vector3>() : points;
}

// Merging into nothing adds up equal ids: 5 with 2, 7 with 1 and 5 with 3 become 5 with 5 and 7
// with 1. The sum is written into the first record of the id, which the given list also holds.
StringUtil::Vos StringUtil::GroupIdNumberVO(const Vos& list) { return MergeIdNumberVoList({}, list); }

StringUtil::Vos StringUtil::MergeIdNumberVoList(const Vos& idNumVoList1, const Vos& idNumVoList2) {
  // The list is copied, so adding entries doesn't lengthen the caller's list. The records in it
  // are shared, so the sums below change the caller's records as well.
  const Vos merged = idNumVoList1 ? Vos(*idNumVoList1) : Vos(std::vector<Ptr<IdNumberVo>>());
  if (!idNumVoList2) return merged;
  for (const Ptr<IdNumberVo>& vo : idNumVoList2) {
    // Read before the inner loop because `old` can be the very record `vo` points to. Adding would
    // then change vo->num while it is still needed for further matches.
    const int num = vo->num;
    bool known = false;
    for (const Ptr<IdNumberVo>& old : merged) {
      if (old->id != vo->id) continue;
      // The loop goes on after a match, so if the first list has an id twice, both records get the
      // amount.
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
    // Later records of a known id are dropped, not added up: 5 with 2 and 5 with 3 leave 5 with 2.
    // MergeIdNumberVoList is the one that sums.
    if (!StringUtilFind(first, vo->id)) first->push_back(vo);
  }
  return first;
}

bool StringUtil::IsHaveIdNumberVoListById(const Vos& idNumVoList, int id) {
  return static_cast<bool>(StringUtilFind(idNumVoList, id));
}

std::string StringUtil::buildChatName(std::string_view name, std::int64_t id) {
  return Format("<href=4.{0}.0.0.0>{1}</href>", id, name);
}

std::string StringUtil::buildEmotionString(std::string_view pic, int x, int y, float width) {
  // The width has at most two decimals and no trailing zeros, so 1.5 is written as "1.5" and 1 as
  // "1".
  return Format("<quad name={0} x={1} y={2} width={3:0.##}/>", pic, x, y, width);
}

bool StringUtil::containBigEmotion(Cell s) {
  // Only the start of the name is compared, so longer names that begin with 100 or 101 count too.
  return s.Text().find("<quad name=100") != std::string_view::npos ||
         s.Text().find("<quad name=101") != std::string_view::npos;
}

std::string StringUtil::filterOutRegex(std::string_view s, TagKind reg) {
  std::string rest;
  text::EachPiece(s, '\n', [&](std::string_view line) {
    // The first line is the one that starts where the whole text does. Testing whether `rest` is
    // empty wouldn't do, because a first line that is blank or only a tag would lose its line
    // break.
    if (line.data() != s.data()) rest += '\n';
    int at = 0;
    while (const auto tag = Markup::Find(line, reg, at)) {
      // Keeps what stands between the last tag and this one. The positions count from the start of
      // the line, and the next search begins behind the tag.
      rest += line.substr(at, tag->from - at);
      at = tag->to;
    }
    rest += line.substr(at);
  });
  return rest;
}

std::string StringUtil::buildOriginalString(std::string_view s) {
  std::string plain(s);
  for (const TagKind kind :
       {TagKind::LinkStart, TagKind::LinkEnd, TagKind::ColorStart, TagKind::ColorEnd, TagKind::Emotion}) {
    // Each pass works on the result of the one before. Only the tags go, so the words inside a
    // link or a colour stay.
    plain = filterOutRegex(plain, kind);
  }
  return plain;
}

float StringUtil::calEmotoinLength(std::string_view s, float size) {
  float length = 0;
  int at = 0;
  while (const auto emotion = Markup::Find(s, TagKind::Emotion, at)) {
    // The emotion's own factor scales the font size, so the length grows with the text around it.
    length += size * text::Float(emotion->parts[3], 0);
    at = emotion->to;
  }
  return length;
}

float StringUtil::calTextWidth(std::string_view c, int fontSize) {
  // Starts at 1, so even an empty text has a width of 1.
  float width = 1;
  for (std::size_t at = 0; at < c.size();) {
    width += engine::Font::Advance(engine::NextCharacter(c, at), static_cast<float>(fontSize));
  }
  return width;
}

std::string StringUtil::StringOutBoxProcess(std::string_view str, int num) {
  // The dots come on top of `num`: with 20, a longer text is shown as 20 units and three dots. A
  // text of exactly 20 units stays whole.
  return u16::Length(str) > num ? u16::Cut(str, 0, num) + "..." : std::string(str);
}

Str StringUtil::getChatPicByChannel(int channel) {
  static constexpr std::pair<int, const char*> kPictures[] = {
      {ChatType::CHAT_TYPE_CHANNEL_WORLD, "ChatChannel@chat_world"},
      {ChatType::CHAT_TYPE_CHANNEL_TEAM, "ChatChannel@chat_team"},
      {1013, "ChatChannel@chat_train"},
      {1014, "ChatChannel@chat_train"},
      {ChatType::CHAT_TYPE_CHANNEL_CURRENT, "ChatChannel@chat_current"},
      {ChatType::CHAT_TYPE_CHANNEL_HORN, "ChatChannel@chat_horn"},
      {ChatType::CHAT_TYPE_CHANNEL_RECRUIT, "ChatChannel@chat_recruit"},
      {ChatType::CHAT_TYPE_CHANNEL_SYSTEM, "ChatChannel@chat_system"},
      {ChatType::CHAT_TYPE_CHANNEL_GUILD, "ChatChannel@chat_guild"},
      {ChatType::CHAT_TYPE_CHANNEL_CAMP, "ChatChannel@chat_faction"},
      {ChatType::CHAT_TYPE_CHANNEL_RAID, "ChatChannel@chat_team"},
      {ChatType::CHAT_TYPE_CHANNEL_GM, "ChatChannel@chat_train"},
      {ChatType::CHAT_TYPE_CHANNEL_RAID_RECRUIT, "ChatChannel@chat_recruit"},
      {ChatType::CHAT_TYPE_CHANNEL_KUAFU, "ChatChannel@chat_kuafu"},
  };
  const auto* found = std::ranges::find(kPictures, channel, &std::pair<int, const char*>::first);
  // A channel without a picture gives none, not an empty text.
  return found == std::end(kPictures) ? Str() : Str(found->second);
}

std::string_view StringUtil::QualityText(int quality, int column) {
  // The key, then the colours.
  static constexpr std::string_view kTexts[][4] = {
      {"quality_1", "6e7b83", "ffffff", "3e3f3f"}, {"quality_2", "009a10", "62dd82", "006a02"},
      {"quality_3", "1f64f6", "64caf4", "0058b3"}, {"quality_4", "7126ca", "c549ff", "c549ff"},
      {"quality_5", "e09601", "ec7719", "ec7719"}, {"quality_6", "ff0000", "ff0000", "ff0000"},
  };
  // The quality is checked but the column isn't, so callers must pass 0 to 3. Column 0 gives back
  // the key and 1 to 3 a colour: quality 2 with column 1 gives "009a10".
  return quality < 1 || quality > 6 ? "" : kTexts[quality - 1][column];
}

std::string StringUtil::ReplaceQualities(std::string_view text, int column) {
  const std::string_view key = "quality_";
  std::string shown;
  for (std::size_t at; (at = text.find(key)) != std::string_view::npos;) {
    const std::size_t digit = at + key.size();
    // A character that isn't 1 to 6, or the end of the text, gives an empty colour and marks the
    // key as not replaceable.
    const auto color = digit < text.size() ? QualityText(text[digit] - '0', column) : "";
    // Only one digit belongs to the key. With column 1, "[quality_2]" becomes "[009a10]", while
    // "quality_9" is copied up to the digit and the search goes on from there.
    const std::size_t end = color.empty() ? digit : digit + 1;
    shown += text.substr(0, color.empty() ? end : at);
    shown += color;
    // Removing what has been handled keeps the search moving, even when the key stays or column 0
    // puts it back.
    text.remove_prefix(end);
  }
  return shown += text;
}

std::string StringUtil::NumberToChinese(std::string_view numberStr) {
  const auto digits = StringUtilDigits();
  std::string chinese;
  for (const char letter : numberStr) {
    if (letter >= '0' && letter <= '9') {
      // Goes digit by digit without words for tens or hundreds: "205" gives the characters for 2,
      // 0 and 5. A language text with fewer than ten characters raises once a missing one is
      // needed.
      chinese += digits.at(letter - '0');
    } else {
      chinese += letter;
    }
  }
  return chinese;
}

std::string StringUtil::ChineseTONumber(std::string_view chineseStr1) {
  const auto digits = StringUtilDigits();
  std::string number;
  StringUtilCharacters(chineseStr1, [&](std::string_view character) {
    const auto place = std::ranges::find(digits, character) - digits.begin();
    // Characters that aren't among the digits are copied, so mixed texts keep their other words.
    if (place == std::ssize(digits)) {
      number += character;
    } else {
      number += std::string_view("0123456789").at(place);
    }
  });
  return number;
}

std::vector<std::int64_t> StringUtil::divNumbers(std::int64_t start, std::int64_t end, int div) {
  std::vector<std::int64_t> numbers;
  // Gives div + 1 numbers with both ends: 0 to 100 in 4 parts is 0, 25, 50, 75, 100. Multiplying
  // before dividing keeps rounding errors from adding up from one number to the next.
  for (int i = 0; i <= div; ++i) numbers.push_back(start + Div(i * (end - start), div));
  return numbers;
}

List<Ptr<IdNumberVo2>> StringUtil::getProgressFloatRate(double increaseValue, int oldLv, double oldValue,
                                                        const OnGetMaxValue& onGetMaxValue) {
  if (increaseValue < 0) {
    Tip(21800058);
    return {};
  }
  // Steps of 1, unless that makes more than 25 of them.
  const int count = ToInt(std::min(std::ceil(increaseValue), 25.0));
  // An increase of 100 makes 25 steps of 4, and one of 2.5 makes 3 steps that reach 1, 2 and 2.5.
  const double step = std::max(increaseValue / 25, 1.0);
  std::vector<Ptr<IdNumberVo2>> steps;
  double passed = 0;  // the maxima of the levels gained
  int level = oldLv, most = onGetMaxValue(level);
  for (int i = 1; i <= count; ++i) {
    // The last step uses the increase itself, so the end is exact even when the steps don't divide
    // it evenly.
    double value = oldValue + (i == count ? increaseValue : step * i) - passed;
    // A step gains one level at most. From 8 of 10, an increase of 3 shows 9, then 0 in the next
    // level, then 1. `passed` is 10 by then, which takes the finished level out of the later
    // values.
    if (value >= most) {
      value -= most;
      passed += most;
      most = onGetMaxValue(++level);
    }
    steps.push_back(New<IdNumberVo2>(ToInt(value), most, level));
  }
  return steps;
}

Str StringUtil::implode(std::string_view delim, const std::vector<int>& ary) {
  // No numbers give none rather than an empty text.
  if (ary.empty()) return {};
  std::string joined;
  for (const int number : ary) {
    // An empty `joined` marks the first number, which works because a written number is never
    // empty.
    if (!joined.empty()) joined += delim;
    joined += std::to_string(number);
  }
  return joined;
}

std::string StringUtil::UserMd5(std::string_view str) {
  std::array<unsigned char, 16> digest;
  // An MD5 digest has a fixed 16 bytes, so the array fits and the length isn't asked for.
  if (!EVP_Digest(str.data(), str.size(), digest.data(), nullptr, EVP_md5(), nullptr)) throw Fault("no digest");
  return text::Hex(digest);
}

std::string StringUtil::replaceEscapeCharacter(std::string_view path) {
  // The two texts run in parallel: the letter at a position names the control character there. The
  // length 8 is given because the text begins with a zero character, at which it would otherwise
  // end.
  constexpr std::string_view controls("\0\a\b\f\n\r\t\v", 8), letters = "0abfnrtv";
  std::string escaped;
  for (const char letter : path) {
    const std::size_t control = controls.find(letter);
    // Restores a path whose backslashes were read as escapes: "icons", a line feed and "ew" become
    // "icons/new". A plain backslash becomes '/' with no letter after it.
    escaped += letter == '\\' || control != controls.npos ? '/' : letter;
    if (control != controls.npos) escaped += letters[control];
  }
  return escaped;
}

std::string StringUtil::firstUpper(std::string_view javaFieldName) {
  std::string name(javaFieldName);
  // An empty name raises through at().
  name.at(0) = StringUtilUpper(name.at(0));
  return name;
}

std::string StringUtil::getJavaStyleString(std::string_view fieldName) {
  std::string name;
  bool upper = false;
  for (const char letter : fieldName) {
    if (letter != '_') name += upper ? StringUtilUpper(letter) : letter;
    // The underscore is dropped and only remembered for the next letter: "server_day" becomes
    // "serverDay". A leading one makes the first letter a capital, so "_name" becomes "Name".
    upper = letter == '_';
  }
  return name;
}

Ptr<ByteArray> StringUtil::GetProtocolParams(int pIn, const List<Ptr<IdStringVo>>& tmpList) {
  const auto request = ByteArray::Create(std::int64_t{pIn});
  // Parameters are written in the order of the list, and the id chooses the width: 0 a byte, 1 an
  // int, 2 a string, 3 a long. Another id writes nothing.
  for (const Ptr<IdStringVo>& parameter : tmpList) {
    const std::string& text = parameter->str;
    switch (parameter->id) {
      case 0: {
        const int value = text::Int(text);
        // Checked before the cast, which would otherwise turn 256 into 0 without a sign.
        if (value < 0 || value > 255) throw Fault(Fault::Kind::Range, text + " is no byte");
        request->WriteByte(static_cast<std::uint8_t>(value));
        break;
      }
      case 1:
        request->WriteInt(text::Int(text));
        break;
      case 2:
        request->WriteString(text);
        break;
      case 3:
        request->WriteLong(text::Long(text));
        break;
    }
  }
  return request;
}

}  // namespace G
