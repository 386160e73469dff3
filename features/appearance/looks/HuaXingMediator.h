#pragma once

#include "features/appearance/looks/ApperanceKindMediator.h"
#include "features/appearance/looks/HuaXingView.h"

namespace G {

// The looks of one kind, and the selected one with what unlocks it or with its stars.
class HuaXingMediator : public ApperanceKindMediator<HuaXingView>, public IDataModel {
 public:
  static Ref<HuaXingMediator> Of(const ApperanceKind& kind);
  void Reset() override { selectedId = 0; }

  // For the next showing: the look that this item unlocks. Nothing happens for an empty text.
  void UpdateViewSelectedId(const Str& unlockItem);

 protected:
  explicit HuaXingMediator(ApperanceProxy& model);

 private:
  struct Gain {
    int attribute, now;
    std::optional<int> next;
  };

  void showView(const Ref<SceneNode>& page);
  void addEvent();
  void Select(const Ptr<DressSVO>& look);
  void Refresh() { Fill(); }
  void OnEquip();

  void ShowWorn(bool isUnlocked);
  int Fill();  // answers the place of the selected look
  void ShowFigure();
  void updateShowInfo(const DressSVO& entry);
  void ShowLocked(const DressPo& look);
  void ShowUnlockCost(const UnLockCondition& item);
  void ShowStars(const DressPo& look);
  void ShowStarCost(const MountsStarPo& row);
  void SetAttrStarAttr(const DressPo& look, Cell now, Cell next);
  void ShowGains(const std::vector<Gain>& gains);
  void ShowAttributes(const DressSVO& entry);

  int selectedId = 0;  // outlasts the window
};

struct FashionHXMediator : HuaXingMediator {
  FashionHXMediator() : HuaXingMediator(FashionProxy::Instance()) {}
};

struct WeaponDecorationHXMediator : HuaXingMediator {
  WeaponDecorationHXMediator() : HuaXingMediator(WeaponDecorationProxy::Instance()) {}
};

struct DazzleHXMediator : HuaXingMediator {
  DazzleHXMediator() : HuaXingMediator(DazzleProxy::Instance()) {}
};

}  // namespace G
