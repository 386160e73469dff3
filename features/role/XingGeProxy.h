#pragma once

#include "framework/ModelProxy.h"

namespace G {

struct CharacterEffectPo;

// A buff that a personality unlocks.
struct XingGeBuffVO {
  explicit XingGeBuffVO(const CharacterEffectPo& row);

  int id;
  std::string buffName, icon, pictureMerge;
  std::string description, condition;
  bool isActivity = false;  // unlocked
  bool isEquip = false;     // worn
};

// The role's personality: a signed value of each kind, and the buffs that these values unlock.
class XingGeProxy : public ModelProxy {
 public:
  using Buffs = std::vector<Ptr<XingGeBuffVO>>;

  XingGeProxy() : ModelProxy("XingGeProxy") {}
  void Reset() override;

  // One for each row of their tables, made on first use.
  std::vector<int>& XingGeData();
  Buffs& XingGeBuffList();

  int GetXingGeValue(int id);
  static std::string GetXingGeName(int type, int value);
  bool GetShan_E();  // good, or else evil
  Ptr<XingGeBuffVO> FindBuff(int id);
  bool BuffIsActivity(int id);  // the values meet all of its conditions
  Buffs GetEquipBuff();
  bool showRedPoint();

  void SortedList();  // worn, unlocked, then the locked ones by id
  void RefreshBuffActivity(bool needTip);

  static void SendEquipBuff(int id, int activity);
  static void SnedResetXingGe(int id);

 private:
  std::vector<int> values_;
  Buffs buffs_;
};

}  // namespace G
