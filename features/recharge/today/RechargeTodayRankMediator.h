#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace msg {
struct EverydayPayRank;
}

namespace G {

struct RechargeTodayRankItemView : LoopItem {
  Ref<Text> txtRank, txtName, txtPay;
  Ref<SceneNode> imgFirst, imgSecond, imgThird;  // in place of the number

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

struct RechargeTodayRankView : BaseUIView {
  static constexpr char kTemplate[] = "Template/RechargeToday/RechargeTodayRankView";

  Ref<LoopList> list;
  Ref<SceneNode> ranked, unranked;
  Ref<Text> txtRank, txtName, txtPay;
  Ref<Button> btnClose;

  void Fields(Binder& b) override;
  // The player's own line is unranked below rank 1.
  void ShowRanking(const std::vector<msg::EverydayPayRank>& rows, int ownRank, int ownPay) const;
};

// The window that ranks today's payments, for the daily event and for the rotating activity.
class RechargeTodayRankMediator : public WindowMediator<RechargeTodayRankView> {
 public:
  RechargeTodayRankMediator();

 private:
  void ShowRechargeToday();
  void ShowRotateTodayPay();
  void Show(int rankType);
  void UpdateRechargeToday();
  void UpdateRotateTodayPay();

  int rankType_ = 0;
};

}  // namespace G
