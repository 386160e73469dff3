#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace msg {
struct S2CWeekendMsg;
}

namespace G {

class ItemCell;
struct WeekendgiftPo;

// The row of one gift.
struct WeekGiftItem : Component {
  enum Currency { kMoney = 1, kGold, kCopper };
  static constexpr int kPaidGift = 1;              // the server's type of the gift for money
  static constexpr int kAvailable = 1, kDone = 2;  // the gift for money is available once it is paid

  std::vector<Ref<SceneNode>> currencyMarks;
  Ref<Text> txtPrice, txtBuy;
  Ref<ItemCell> itemCell;  // what the cells beside it are copied from
  Ref<Button> btnBuy;

  void Fields(Binder& b) override;
  void ShowGift(const WeekendgiftPo& po) const;
  void ShowPrice(const WeekendgiftPo& po) const;
  void ShowStatus(int type, int status) const;
};

struct WeekGiftView : BaseUIView {
  static constexpr char kTemplate[] = "Template/WeekGiftView/WeekGiftView";

  Ref<Button> Btn_Close;
  Ref<Text> txtTitle, txtCDTime;
  Ref<SceneNode> weekGiftListGrid;
  Ref<WeekGiftItem> weekGiftItem;  // the grid's first child, which the rows are copied from

  void Fields(Binder& b) override;
};

// The window of the weekend's gifts. It closes when the week ends.
class WeekGiftViewMediator : public WindowMediator<WeekGiftView> {
 public:
  WeekGiftViewMediator();

 private:
  void Show();
  void Hide() { view.Close(true, true); }
  void ShowRows();
  void ShowStates(const Ptr<msg::S2CWeekendMsg>& state);
  void StartCountDown();
  void RefeshTime(int left);
  void Buy(const WeekendgiftPo& po) const;

  int currGift1Status = 0;
};

}  // namespace G
