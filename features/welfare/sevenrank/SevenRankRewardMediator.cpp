/*
 * Lists the reward tiers of one ranking type. The type comes with the opening notification,
 * selects the config rows, and each row then draws its place band and the rewards for the player's
 * clan.
 */
#include "features/welfare/sevenrank/SevenRankRewardMediator.h"

#include "config/StaticGroup.h"
#include "config/records/SevenDayTopPo.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/role/RoleInfoProxy.h"
#include "features/welfare/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Lists.h"

namespace G {

void SrRSubItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(m_TxtRank, "TxtRank");
  b.EachChild(m_ItemCells, "Rewards", 5);
}

void SrRSubItem::OnRenderer() {
  const auto po = GetData<Row<SevenDayTopPo>>();
  m_TxtRank->SetText(KitLite::ParseColorString(po->fontPattern().Text()));
  // The order here ties clan numbers to columns, so entries must not be rearranged. wulingReward
  // is handed over separately, for a clan that the array does not cover.
  const Cell byClan[] = {po->lingxiaoReward, po->tangmenReward, po->qingchengReward, po->dingchanReward,
                         po->tianxiuReward};
  ShowRewards(m_ItemCells, ReadEntries<Reward>(At1(byClan, MyRole().clan, po->wulingReward)));
}

void SevenRankRewardPanel::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_GoMask, "Mask");
  b.Rows<SrRSubItem>(m_Dl, "Tiers/Viewport/Content");
}

SevenRankRewardMediator::SevenRankRewardMediator() : WindowMediator("SevenRankRewardMediator") {
  On(NotificationConstant::OPEN_SEVENRANKREWARD, &SevenRankRewardMediator::Open);
}

void SevenRankRewardMediator::Open(int rankType) {
  // Copies rankType, as the callback may run after Open has returned.
  const auto show = [=, this](SevenRankRewardPanel& v, bool) {
    v.m_Dl->InitRendererList();
    // Filtered by type alone; the day of a tier plays no part.
    v.m_Dl->SetDataProvider(Where(All<SevenDayTopPo>(), [=](const auto& tier) { return tier->type == rankType; }));
    Click(v.m_GoMask, [this] { view.Close(true, true); });
  };
  view.Open({.path = SevenRankRewardPanel::kTemplate, .history = true, .animation = true}, show);
}

}  // namespace G
