#pragma once

#include "ui/BaseUIView.h"

namespace G {

class ExtendImage;
class ItemIconCell;
struct LuckyChancePo;
struct Reward;

// One item of the lucky offer, on a ground of its quality.
struct LuckyChanceAwardItem : Component {
  Ref<Text> texNum, texName;
  Ref<ItemIconCell> itemCell;
  Ref<ExtendImage> imgQuality;
  Ref<SceneNode> effectRoot;
  int quality = 0;  // whose effect plays

  void Fields(Binder& b) override;
  void Show(const Reward& reward);
};

// The lucky offer: its items, its price and the time that is left.
struct LuckyChanceView : BaseUIView {
  static constexpr char kTemplate[] = "Template/LuckyChance/LuckyChance";

  Ref<Button> btnClose, btnConsider, btnBuy;
  Ref<Text> texEndTimer, texOriginalPrice, texPrice;
  Ref<SceneNode> effectRoot1;
  std::vector<Ref<LuckyChanceAwardItem>> awardItemCells;

  void Fields(Binder& b) override;
  void Started() override;
  void ShowTime(int seconds) const;
  void ShowOffer(const LuckyChancePo& offer) const;
};

}  // namespace G
