#pragma once

#include "engine/Math.h"
#include "util/Cell.h"
#include "util/IdNumberVo.h"

namespace F {
class Cells;
}

namespace G {

// Columns of tables that hold several values: "id|num,id|num", "1|2|3", points and paths. A piece is never trimmed or
// dropped; numbers are read by the grammar of text::Int and raise when unreadable, if nothing else is said.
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
  static std::vector<int> SplitIntArray(Cell p1, char token) { return SplitInt(p1, token); }
  static std::vector<int> SplitIntArray1(Cell p1) { return SplitInt(p1, '|'); }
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
};

}  // namespace G
