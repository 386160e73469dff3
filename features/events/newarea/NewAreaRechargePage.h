#pragma once

#include "features/events/NewAreaProxy.h"
#include "ui/BaseUIView.h"

namespace G {

class ItemCell;

// A reward for recharging: for a total that was reached, or for an order of its amount, up to a limit.
struct RechargeRewardItem : Component {
  Ref<Text> Info, Count, Des, Completed, RewardCount;
  Ref<Button> GetRewardBtn;
  std::vector<Ref<ItemCell>> RewardList;

  static bool IsCumulative(int kind);

  void Fields(Binder& b) override;
  void UpdateRechargeRewardItem(const ItemDataPo& itemDataPo, const ItemDataVo& itemVo, Row<StartSLabelPo> po,
                                const NewAreaActivitySVO& vo);

 private:
  void ShowCumulative(int claimed, int earned);
  void ShowPerOrder(int claimed, int earned, int limit);
  void ShowItems(const std::vector<ItemAndCount>& rewards);
};

// What the four pages of recharge rewards have.
struct NewAreaRechargePage : BaseUIView {
  Ref<Text> AccumulativeMoney, Time, Desc;
  Ref<Button> RechargeBtn;
  Ref<SceneNode> ItemParent;
  Ref<RechargeRewardItem> ItemTemplate;
  Ptr<NewAreaActivitySVO> vo;

  void Fields(Binder& b) override;
  void Frame() override;
};

// The only one that may run for ever.
struct AccumulativeRechargePage : NewAreaRechargePage {
  static constexpr char kTemplate[] = "Template/ActivityNotify/AccumulativeRechargePage";

  Ref<Text> txtTimeEnd;

  void Fields(Binder& b) override;
  void Frame() override;
  bool isPermanent() const;
};

struct DailyCumulativeRechargePage : NewAreaRechargePage {
  static constexpr char kTemplate[] = "Template/ActivityNotify/DailyCumulativeRechargePage";
};

struct SingleOrderRechargePage : NewAreaRechargePage {
  static constexpr char kTemplate[] = "Template/ActivityNotify/SingleOrderRechargePage";
};

struct DailyRechargePage : NewAreaRechargePage {
  static constexpr char kTemplate[] = "Template/ActivityNotify/DailyRechargePage";
};

}  // namespace G
