#pragma once

#include "features/events/mergeserver/MergeServerPage.h"

namespace G {

struct HefuInvestmentPo;

// The reward of a day.
struct MergeServerInvestmentItem : MergeServerClaimItem {
  Ref<Text> txtTitle;

  void Fields(Binder& b) override;
  void setData(Row<HefuInvestmentPo> po) const;
};

struct MergeServerInvestmentView : MergeServerPageView {
  static constexpr char kTemplate[] = "Template/MergeServer/MergeServerInvestmentView";

  Ref<MergeServerInvestmentItem> investmentItem;
  Ref<Button> btnBuy;
  Ref<Text> txtBuy;
  Ref<SceneNode> unit, bought;

  void Fields(Binder& b) override;
};

// The investment: bought once, it pays a reward for each day of the activity.
class MergeServerInvestmentMediator : public MergeServerPageMediator<MergeServerInvestmentView> {
 public:
  MergeServerInvestmentMediator();

 private:
  static constexpr int kPriceParam = 660;  // "currency|amount"

  void InitView(bool fresh) override;
  void Fill() override;
  static void OnBuy();
};

}  // namespace G
