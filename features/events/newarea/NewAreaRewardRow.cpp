/*
 * Holds what the reward rows of several event lists share: filling the list from an activity's
 * config, binding the parts, showing a reward and offering its claim.
 */
#include "features/events/newarea/NewAreaRewardRow.h"

#include "config/StaticGroup.h"
#include "config/records/StartSLabelPo.h"
#include "features/events/NewAreaProxy.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

void NewAreaRewardRow::Fill(DynamicInfinityListRenderer& list, Row<StartSLabelPo> po) {
  std::vector<Ptr<ItemDataPo>> rows;
  // Each record moves into an object of its own, since the list is given pointers.
  for (ItemDataPo& row : NewAreaProxy::analysisData(po)) rows.push_back(New<ItemDataPo>(std::move(row)));
  list.InitRendererList();
  list.SetDataProvider(std::move(rows));
}

void NewAreaRewardRow::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(titleText, "Title");
  b.Part(txtDes, "Des");
  b.Part(iconFather, "Icons");
  b.Part(weiDaDao, "State");
  b.Part(lingQuBtn, "BtnTake");
}

void NewAreaRewardRow::ShowReward(const ItemDataPo& row, int describedBy, const NewAreaCellLook& look) {
  ShowNewAreaRewards(iconFather, row.rewardList, look);
  titleText->SetText(row.singleDes);
  // The description belongs to the activity's config row, not to the single reward, so the caller
  // names that row by id.
  txtDes->SetText(Find<StartSLabelPo>(describedBy)->getSubDes());
}

void NewAreaRewardRow::OfferClaim(bool ready, int kind, const std::string& key) {
  ShowPart(lingQuBtn, ready);
  // Captures the kind and key, not the activity, which is looked up at the click so that the
  // request carries its ids of that moment. A key of "30" is sent as type 30.
  Click(lingQuBtn, [kind, key] {
    const auto vo = NewAreaProxy::Instance()->GetActivityByActivityId(kind);
    NewAreaProxy::SendGetReward({.activityId = vo->ActivityId, .id = vo->Id(), .type = text::Int(key)});
  });
}

}  // namespace G
