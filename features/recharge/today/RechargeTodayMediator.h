#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ExtendImage;
class ItemCell;

// One offer of the shop.
struct RechargeTodayBuyItemView : LoopItem {
  Ref<ItemCell> itemCell;
  Ref<Text> txtName, txtPrice, txtDiscountPrice, txtDiscountNum, txtLimitBuyNum;
  Ref<ExtendImage> imgMoney, imgMoneyNow;
  Ref<Button> btnBuy;
  Ref<SceneNode> buyable, soldOut;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

// The rewards of a band of ranks.
struct RechargeTodayRewardItemView : LoopItem {
  Ref<Text> txtName;
  Ref<SceneNode> grid;
  Ref<SceneNode> winnerFrame;  // from the first time that it shows the first rank

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

struct RechargeTodayView : BaseUIView {
  static constexpr char kTemplate[] = "Template/RechargeToday/RechargeTodayView";

  Ref<Text> txtHours, txtCountDown, txtRechargeMoney, txtRank;
  Ref<SceneNode> txtDontExistRank;
  Ref<LoopList> rewards, offers;
  Ref<Button> btnRank, btnGoRecharge;
  Ref<ExtendImage> imgMoney;

  void Fields(Binder& b) override;
};

// The sprint panel's page of today's recharge.
class RechargeTodayMediator : public WindowMediator<RechargeTodayView> {
 public:
  RechargeTodayMediator();

 private:
  static constexpr char kTimer[] = "RechageTodayMediator.UpdateEverySecondTimer";

  void Show(const Any& page);
  void Hide() { view.Adopt({}); }  // the page stays with its panel
  void Init();
  void Update();
  void UpdateEverySecondTimer();
};

}  // namespace G
