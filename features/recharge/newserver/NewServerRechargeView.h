#pragma once

#include "ui/BaseUIView.h"
#include "ui/lists/DynamicInfinityItem.h"
#include "ui/widgets/Claim.h"

namespace G {

class DynamicInfinityListRenderer;
class ExtendImage;
class ItemIconCell;
struct NewServerRechargePo;

// The row of one daily tier.
struct NewServerRechargeRechargeItem : DynamicInfinityItem {
  Ref<Text> texRecharge, texClick;
  std::vector<Ref<ItemIconCell>> rewardIcons;
  Ref<Button> btnClick;

  void Fields(Binder& b) override;
  void OnRenderer() override;
  static std::string Progress(Claim state, int needTarget);
};

// A box for reaching a tier on so many days. A press shows what it holds.
class NewServerRechargeGiftIcon : public Component {
 public:
  Ref<Button> btnClick;
  Ref<ExtendImage> imgIcon;
  Ref<Text> texProgress;
  Ref<SceneNode> receive, effectRoot;
  Ref<SceneNode> effectRawImage;  // the glow, from the first time that it could be claimed
  Row<NewServerRechargePo> po;

  void UpdateItem(Row<NewServerRechargePo> row);

 protected:
  void Fields(Binder& b) override;

 private:
  void ShowGlow(bool show);
};

// The boxes of one tier.
struct NewServerRechargeGiftItem : DynamicInfinityItem {
  Ref<SceneNode> imgBG;
  Ref<ExtendImage> imgResourcePoint;
  Ref<Text> texNum;
  std::vector<Ref<NewServerRechargeGiftIcon>> rewardIcons;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

struct NewServerRechargeView : BaseUIView {
  static constexpr char kTemplate[] = "Template/NewServerRecharge/NewServerRecharge";
  static constexpr char kDimmed[] = "<color=#4d5061>{0}</color>";
  static constexpr int kClaimText = 23220015, kClaimedText = 23220016, kNotYetText = 23220017;

  Ref<Text> texDay;
  std::vector<Ref<Text>> dayHeads;
  Ref<DynamicInfinityListRenderer> giftLoop, rechargeLoop;
  Ref<SceneNode> boxPanel;
  Ref<Button> btnCloseBox, btnReceive;
  Ref<Text> texReceive;
  std::vector<Ref<ItemIconCell>> itemList;

  void Fields(Binder& b) override;
};

}  // namespace G
