#pragma once

#include "features/items/ItemVO.h"
#include "framework/ModelProxy.h"

namespace G {

// The combat power that the client works out by itself: each point of an attribute has a weight for each clan.
// The role's total comes from the server.
class PowerProxy : public ModelProxy {
 public:
  PowerProxy() : ModelProxy("PowerProxy") {}
  void Reset() override {}

  static bool IsOfOwnClan(const NewItemPo& po);  // or of none
  static int getAttrPower(const ItemVO::Attributes& attrList, int clanId);

  // For the role's clan.
  static float getHandbookPower(const OrderedMap<int, int>& useValue);
  static int getTotalGemPower();
  static float AdvancePower();

  // As if it were worn: with the enhancement and the gems of its position. 0 for what is no equipment.
  static int getEquipmentPower(const Ptr<ItemVO>& itemVo);
  static int getWornPower(int position);  // 0 while nothing is worn there
  // Whether the role may wear it and would gain by it.
  static bool isEquipBetter(const Ptr<ItemVO>& itemVo);

  // Nothing counts towards these yet.
  static int getPetPower() { return 0; }
  static int getTotalPower() { return 0; }

  // Another measure of a piece, which counts refining, recasting and inscriptions.
  static int getPlayerPower(const Ptr<ItemVO>& itemVo);
  static float getStrengthen() { return Strengthening(1); }
  static float getNetstrengthen() { return Strengthening(2); }

 private:
  static constexpr float kWhole = 10'000;

  static float PowerOf(int attribute, int value);
  static bool CheckEquipment(const ItemVO& item);
  static EquipmentAttributeVO GemsAt(int position);
  static float Strengthening(int lv);
  static float Refining(int refineLv);
};

}  // namespace G
