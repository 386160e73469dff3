#pragma once

#include "features/appearance/looks/ApperanceKindMediator.h"
#include "features/appearance/looks/ApperanceView.h"
#include "features/appearance/looks/HuaXingView.h"
#include "net/Asked.h"

namespace G {

struct ResourcePointVO;

// The growth of one kind: its level, fragments and passive skills, what they give, and the look that is worn.
class ApperanceMediator : public ApperanceKindMediator<ApperanceView> {
 protected:
  explicit ApperanceMediator(ApperanceProxy& model);

 private:
  void showView(const Ref<SceneNode>& page);
  void addEvent();
  void ShowAll();
  void Refresh();
  void OnSwitch();
  void OnGoToLooks(const Str& item);
  void OnReturn();
  void OnItems(const List<Ptr<ItemVO>>& items);
  void OnPoint(const Ptr<ResourcePointVO>& point);
  void OnItemGone(const Ptr<ItemVO>& item);

  void UpdateGrowth();
  void updateBaseInfo();
  void updateUpgradeItem();
  void updatePassiveSkillPanel();
  void updateFragmentInfo();
  void updateAttributeView();
  void updateDisplayView();

  void upgradeItemOnClick(int itemId);
  void hideOnClick();
  void huaXingOnClick(const Str& unlockItemId);
  void hideHuaXingView();

  Asked<> feeding_;              // until then nobody knows how much is still missing
  Window<HuaXingView> huaXing_;  // the same window may be a tab of the panel in between
  bool isHuaXingHide = false;    // as the player last asked
};

struct FashionMediator : ApperanceMediator {
  FashionMediator() : ApperanceMediator(FashionProxy::Instance()) {}
};

struct WeaponDecorationMediator : ApperanceMediator {
  WeaponDecorationMediator() : ApperanceMediator(WeaponDecorationProxy::Instance()) {}
};

struct DazzleMediator : ApperanceMediator {
  DazzleMediator() : ApperanceMediator(DazzleProxy::Instance()) {}
};

}  // namespace G
