/*
 * Draws the rows and the countdown of the recharge reward pages. A row gets its config record and
 * the player's counters, then takes one of two forms: a total to reach, claimed when reached, or
 * an order amount that can be rewarded several times up to a limit. The controller sets the page's
 * vo, and Frame reads the time from it.
 */
#include "features/events/newarea/NewAreaRechargePage.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/StartSLabelPo.h"
#include "features/events/newarea/NewAreaPage.h"
#include "features/items/widgets/ItemCell.h"
#include "ui/Widgets.h"

namespace G {

bool RechargeRewardItem::IsCumulative(int kind) {
  return kind == NewAreaActivityIds::AccumulativeRecharge || kind == NewAreaActivityIds::DailyCumulativeRecharge;
}

void RechargeRewardItem::Fields(Binder& b) {
  b.Part(Info, "Info");
  b.Part(Count, "Count");
  b.Part(Des, "Des");
  b.Part(Completed, "Completed");
  b.Part(GetRewardBtn, "GetRewardBtn");
  b.Part(RewardCount, "RewardCount");
  b.EachChild(RewardList, "RewardList", 4);
}

void RechargeRewardItem::UpdateRechargeRewardItem(const ItemDataPo& itemDataPo, const ItemDataVo& itemVo,
                                                  Row<StartSLabelPo> po, const NewAreaActivitySVO& vo) {
  // The reward is named to the server by its amount, par1 as a number. The click handler copies
  // this request, as the records passed in by reference may be gone by then.
  const GetRewardRequestVo requestVo{.activityId = po->activityId, .id = po->id, .type = text::Int(itemDataPo.par1)};
  ClickEnabled(GetRewardBtn, [requestVo] { NewAreaProxy::SendGetReward(requestVo); });
  Des->SetText(po->getSubDes());
  Info->SetText(Format(po->singleDes(), ColorUtil::buildColor(itemDataPo.par1, "49F676FF")));
  // The field names mean different things in the two records: in the counters par1 is claimed and
  // par2 earned, while in the config row par1 is the amount and par2 the limit.
  const int claimed = text::Int(itemVo.par1), earned = text::Int(itemVo.par2);
  if (IsCumulative(po->activityId)) {
    Count->SetText(NewAreaProgress(vo.Param0, itemDataPo.par1));
    ShowCumulative(claimed, earned);
  } else {
    ShowPerOrder(claimed, earned, text::Int(itemDataPo.par2));
  }
  ShowItems(itemDataPo.rewardList);
}

// Exactly one of three parts shows. With earned 0 it is the progress, with earned 1 and claimed 0
// the button, and with both at 1 the completed label.
void RechargeRewardItem::ShowCumulative(int claimed, int earned) {
  Localize(Completed, 21801398);
  ShowPart(RewardCount, false);
  ShowPart(Count, earned == 0);
  ShowPart(GetRewardBtn, earned != 0 && claimed < earned);
  ShowPart(Completed, earned != 0 && claimed >= earned);
}

// With a limit of 3, claimed 1 and earned 2 show 1/3 and an active button. Claimed 2 and earned 2
// keep the button in view but disabled until another order earns one. Claimed 3 leaves just the
// completed label.
void RechargeRewardItem::ShowPerOrder(int claimed, int earned, int limit) {
  const bool finished = claimed == limit;
  Localize(Completed, 21801408);
  RewardCount->SetText(Localized(21801407) + Format("(<color=#49F676FF>{0}</color>/{1})", claimed, limit));
  ShowPart(Count, false);
  ShowPart(Completed, finished);
  ShowPart(RewardCount, !finished);
  ShowPart(GetRewardBtn, !finished);
  EnableButton(GetRewardBtn, claimed < earned);
}

void RechargeRewardItem::ShowItems(const std::vector<ItemAndCount>& rewards) {
  FillCells(RewardList, static_cast<int>(rewards.size()), [&](ItemCell& cell, int i) {
    const auto& [item, count] = rewards.at(i);
    // An unknown item hides its own cell; the rewards after it keep their places.
    if (!item) return cell.Node().SetActive(false);
    cell.UpdateObjRef();
    cell.UpdateItemCell3(item->id, count);
  });
}

void NewAreaRechargePage::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(AccumulativeMoney, "AccumulativeMoney");
  b.Part(Time, "Time");
  b.Part(Desc, "Desc");
  b.Part(RechargeBtn, "RechargeBtn");
  b.Part(ItemParent, "Scroll View/Viewport/Content");
  b.Part(ItemTemplate, "ItemTemplate");
}

void NewAreaRechargePage::Frame() {
  // Empty until the controller's first Update.
  if (vo) Time->SetText(vo->GetActivityLastTime());
}

void AccumulativeRechargePage::Fields(Binder& b) {
  NewAreaRechargePage::Fields(b);
  b.Part(txtTimeEnd, "TimeInfo");
}

// The labels are switched on each frame because vo arrives after the page is made. Until then the
// activity counts as one that ends, and the base's own check keeps the time from being read.
void AccumulativeRechargePage::Frame() {
  const bool ends = !isPermanent();
  ShowPart(txtTimeEnd, ends);
  ShowPart(Time, ends);
  if (ends) NewAreaRechargePage::Frame();
}

bool AccumulativeRechargePage::isPermanent() const { return vo && vo->GetPo()->timetype == 0; }

}  // namespace G
