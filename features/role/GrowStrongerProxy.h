#pragma once

#include <map>

#include "framework/ModelProxy.h"

namespace G {

struct StrongerPo;

// The older judge of the role's growth: rates each system against a reference for the role's level.
class GrowStrongerProxy : public PlainProxy {
 public:
  GrowStrongerProxy() : PlainProxy("GrowStrongerProxy") {}

  static std::map<int, std::vector<Row<StrongerPo>>> Dic_Type_List_StrongerPo();
  static std::vector<std::string> List_Lv_Name();

  // Fractions of at most 1.
  static float GetValueByReferenceValue(const StrongerPo& row);
  static float ValueByTorvinLv(const StrongerPo& row);  // of all companions
  static int GetReferenceLv(float f);                   // 0 to 4
  static std::string GetReferenceName(float f);         // coloured

  static int GetPowerLv();                 // 0 to 5
  static std::vector<int> GetPowerList();  // what each grade above 0 takes
  static void growStrongGoTo(int id);

 private:
  static float ReferenceOf(const StrongerPo& row, bool dropEmpty);
  static float DropQuality();
  static float RecastQuality();
  static float WashQuality();
  static float PowerReference();
};

}  // namespace G
