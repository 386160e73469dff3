#pragma once

#include "features/recharge/RechargeDays.h"
#include "framework/Notification.h"
#include "ui/BaseUIView.h"
#include "ui/lists/DynamicInfinityItem.h"

// Bases of the pages that reward the tiers of a day's recharge, and give boxes for reaching a tier on so many days.
namespace G {

class DynamicInfinityListRenderer;
class ExtendImage;
class ItemIconCell;

struct RechargeTierRow : DynamicInfinityItem {
  Ref<Text> texRecharge, texClick;
  std::vector<Ref<ItemIconCell>> rewardIcons;
  Ref<Button> btnClick;

  void Fields(Binder& b) override;
  void Show(const RechargeDays& event, void (*claim)(int needTarget)) const;
};

struct RechargeBoxIcon : Component {
  RechargeDaysReward po;
  Ref<Button> btnClick;
  Ref<ExtendImage> imgIcon;
  Ref<Text> texProgress;
  Ref<SceneNode> receive, effectRoot;
  Ref<SceneNode> effectRawImage;  // the glow, from the first time that it could be claimed

  void Fields(Binder& b) override;
  void UpdateItem(const RechargeDays& event, const RechargeDaysReward& box);
  void ShowGlow(bool show);
};

// The boxes of one tier.
struct RechargeBoxRow : DynamicInfinityItem {
  Ref<SceneNode> imgBG;
  Ref<ExtendImage> imgResourcePoint;
  Ref<Text> texNum;
  std::vector<Ref<RechargeBoxIcon>> rewardIcons;

  void Fields(Binder& b) override;
  // A press on a box sends that notification, with the box.
  void Show(const RechargeDays& event, const NoteName<Ref<RechargeBoxIcon>>& pressed);
};

struct RechargeDaysView : BaseUIView {
  static constexpr char kGiftList[] = "Content/GiftLoop/List", kTierList[] = "Content/RechargeLoop/List";
  static constexpr char kDimmed[] = "<color=#4d5061>{0}</color>";
  static constexpr int kClaimText = 23220015, kClaimedText = 23220016, kNotYetText = 23220017;

  Ref<Text> texDay;
  std::vector<Ref<Text>> dayHeads;
  Ref<DynamicInfinityListRenderer> giftLoop, rechargeLoop;  // each page binds them with its own rows
  Ref<SceneNode> boxPanel;
  Ref<Button> btnCloseBox, btnReceive;
  Ref<Text> texReceive;
  std::vector<Ref<ItemIconCell>> itemList;

  void Fields(Binder& b) override;
  void Prepare() const;
  void ShowDayHeads(const std::vector<int>& dayList) const;
  void ShowBox(const RechargeDays& event, const RechargeDaysReward& box, void (*claim)(int day, int needTarget)) const;
  void CloseBox() const;
};

}  // namespace G
