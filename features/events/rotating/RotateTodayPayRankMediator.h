#pragma once

#include "features/recharge/widgets/PayRankPage.h"
#include "ui/Window.h"

namespace G {

struct RotateTodayPayRankPo;

struct RotateTodayRankItem : PayRankBandRow {
  void ScrollCellContent(const List<Any>& obj) override;
};

struct RotateTodayBuyItem : PayRankOfferRow {
  void ScrollCellContent(const List<Any>& obj) override;

 private:
  static std::optional<int> DiscountOf(const RotateTodayPayRankPo& goods);  // none without an old price
  static int LeftOf(const RotateTodayPayRankPo& goods);
  static bool MayBuy(const RotateTodayPayRankPo& goods);
};

struct RotateTodayPayRankView : PayRankPage {
  static constexpr char kTemplate[] = "Template/RotateTodayPayRank/RotateTodayPayRankView";
  Ref<Text> endTime;
  Ref<LoopList> ScrollViewRank, ScrollViewBuy;

  void Fields(Binder& b) override;
};

// The rotating panel's page of today's recharge: rank rewards and goods of the current rotation.
class RotateTodayPayRankMediator : public WindowMediator<RotateTodayPayRankView> {
 public:
  RotateTodayPayRankMediator();

 private:
  static void Fill(const Ref<LoopList>& list, int awardType);
  void Show(const Ref<SceneNode>& page);
  void Hide() { view.Adopt({}); }  // the page stays with its panel
  void ShowStanding();
  void ShowPlan();
  void ShowGoods();
};

}  // namespace G
