#pragma once

#include "engine/core/Math.h"
#include "util/Cell.h"
#include "util/IdNumberVo.h"
#include "util/Markup.h"

namespace F {
class Cells;
}

namespace G {

class ByteArray;

// Columns of tables that hold several values: "id|num,id|num", "1|2|3", points and paths. A piece is never trimmed or
// dropped; numbers are read by the grammar of text::Int and raise when unreadable, if nothing else is said.
// And the texts of the chat: links, emotions and qualities are tags in them.
struct StringUtil {
  using Vos = List<Ptr<IdNumberVo>>;

  // Raise on none; an empty text is one empty piece.
  static std::vector<std::string> Split(Cell p1, char token);
  static std::vector<std::string> SplitOften1(Cell p1) { return Split(p1, '|'); }
  static std::vector<std::vector<std::string>> SplitToList(Cell str, char split1, char split2);
  static std::vector<std::vector<std::string>> SplitToList1(Cell str) { return SplitToList(str, ',', '|'); }

  // Empty for an empty text or none.
  static std::vector<int> SplitInt(Cell p1, char token);
  static std::vector<int> SplitInt1(Cell p1) { return SplitInt(p1, '|'); }
  static std::vector<float> SplitFloatArray(Cell p1, char token);
  static std::vector<float> SplitFloatArray1(Cell p1) { return SplitFloatArray(p1, '|'); }
  static std::vector<std::vector<int>> createIntArrays(Cell strs);

  // Raise for an empty text and for none.
  static std::vector<int> converToIntArr(Cell str, char division);
  static std::vector<float> converToFloatArr(Cell str, char division);
  static std::vector<std::vector<int>> SplitIntArray2(Cell p1, char split1, char split2);
  static std::vector<std::vector<int>> SplitIntArray3(Cell p1) { return SplitIntArray2(p1, ',', '|'); }

  // None for an empty text or none. Entries with too few fields are skipped, further fields ignored.
  static List<int> createSingleIntArrays(Cell taskCondition);
  static Vos GetIdNumberVoList(Cell resStr, char sign1 = ',', char sign2 = '|');
  static Ptr<IdNumberVo> GetIdNumberVo(Cell resStr, char sign);
  static Ptr<IdNumberVo> GetIdNumberVoOften1(Cell resStr) { return GetIdNumberVo(resStr, '|'); }
  static Ptr<IdNumberVo2> GetIdNumberVo2(Cell resStr, char sign);
  static List<Ptr<IdNumberVo2>> GetIdNumberVo2List(Cell resStr, char sign1 = ',', char sign2 = '|');
  static List<Ptr<IdNumberVo3>> GetIdNumberVo3List(Cell resStr, char sign1 = ',', char sign2 = '|');
  static List<Vos> GetIdNumberVoListList(Cell resStr, char sign1);

  // Empty for an empty text or none, and raises at an entry with less than two fields.
  static Vos BuildIdNumberVoList(Cell express);
  // A list cell of [id, num] lists; unreadable numbers are 0.
  static Vos buildJasonList(const F::Cells* list);

  // Zero for an empty text or none; less than three fields raise.
  static Vector3 getVector3ByString(Cell str, char divite);
  static List<Vector3> getVector3sByString(Cell str, char divi1, char divi2);
  // "x|y|z,x|y|z" in hundredths. Entries without exactly three fields are skipped; none when no entry is left.
  static List<Vector3> parsePath(Cell path);

  // One record for each id, in order of first appearance. The records are those of the lists, and their numbers grow.
  static Vos GroupIdNumberVO(const Vos& list);
  static Vos MergeIdNumberVoList(const Vos& idNumVoList1, const Vos& idNumVoList2);
  // The first record of each id; numbers stay.
  static Vos buildUnicRewardList(const Vos& reward);
  static bool IsHaveIdNumberVoListById(const Vos& idNumVoList, int id);

  // A name that opens the page of its role, and the picture of an emotion.
  static std::string buildChatName(std::string_view name, std::int64_t id);
  static std::string buildEmotionString(std::string_view pic, int x, int y, float width);
  static bool containBigEmotion(Cell s);
  // Without the tags of a kind, each of which stands on one line.
  static std::string filterOutRegex(std::string_view s, TagKind reg);
  // What a reader sees of a chat line, without the emotions.
  static std::string buildOriginalString(std::string_view s);
  // What emotions add to the length of a line. A width that is no number adds nothing.
  static float calEmotoinLength(std::string_view s, float size);
  static float calTextWidth(std::string_view c, int fontSize);  // all fonts measure alike
  static std::string StringOutBoxProcess(std::string_view str, int num);
  static Str getChatPicByChannel(int channel);

  // Lines carry keys in place of the colours of qualities, until they are shown on a light (0, 2) or dark (1) ground.
  static std::string_view buildQualityPrevColor(int quality) { return QualityText(quality, 0); }
  static std::string_view buildQualityColor0(int quality) { return QualityText(quality, 1); }
  static std::string_view buildQualityColor1(int quality) { return QualityText(quality, 2); }
  static std::string_view buildQualityColor2(int quality) { return QualityText(quality, 3); }
  static std::string replaceQualityColor0(std::string_view old) { return ReplaceQualities(old, 1); }
  static std::string replaceQualityColor1(std::string_view old) { return ReplaceQualities(old, 2); }
  static std::string replaceQualityColor2(std::string_view old) { return ReplaceQualities(old, 3); }

  static std::string NumberToChinese(std::string_view numberStr);
  static std::string ChineseTONumber(std::string_view chineseStr1);
  // `div` + 1 numbers, evenly from start to end.
  static std::vector<std::int64_t> divNumbers(std::int64_t start, std::int64_t end, int div);

  using OnGetMaxValue = std::function<int(int level)>;
  // The steps in which a bar shows a gain: value, maximum and level, which rises once a step at most. None, with a tip,
  // for a loss.
  static List<Ptr<IdNumberVo2>> getProgressFloatRate(double increaseValue, int oldLv, double oldValue,
                                                     const OnGetMaxValue& onGetMaxValue);

  static Str implode(std::string_view delim, const std::vector<int>& ary);  // none for an empty list
  static std::string UserMd5(std::string_view str);                         // in capitals
  // Control characters as "/n" and the like, a backslash as "/".
  static std::string replaceEscapeCharacter(std::string_view path);
  static std::string firstUpper(std::string_view javaFieldName);
  static std::string getJavaStyleString(std::string_view fieldName);  // "field_name" to "fieldName"
  // A legacy request. The id of a parameter is its kind: 0 byte, 1 int, 2 text, 3 long; others are skipped.
  static Ptr<ByteArray> GetProtocolParams(int pIn, const List<Ptr<IdStringVo>>& tmpList);

 private:
  static std::string_view QualityText(int quality, int column);
  static std::string ReplaceQualities(std::string_view text, int column);
};

}  // namespace G
