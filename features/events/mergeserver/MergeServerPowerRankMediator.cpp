/*
 * Shows the player's power and rank above a list of what each range of ranks earns. Opening the
 * page requests the ranking and draws at once from what the model already holds. The page's update
 * note then rewrites just the rank text, because Changed is overridden to call UpdateRank, while a
 * change in total power redraws the whole page. The reward rows come from config and have no claim
 * button.
 */
#include "features/events/mergeserver/MergeServerPowerRankMediator.h"

#include "config/StaticGroup.h"
#include "config/records/HefuPowerTankRewardPo.h"
#include "features/events/OwnNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/pvp/PvpNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtil.h"

namespace G {

void MergeServerPowerRankItem::Fields(Binder& b) {
  b.Part(txtTitle, "TitleText");
  b.Part(txtPower, "PowerText");
  b.Parts(itemCells, "ItemCell{0}", 1, 4);
}

void MergeServerPowerRankItem::setData(Row<HefuPowerTankRewardPo> po) const {
  const auto [first, last] = ReadEntry<IdNumberVo>(po->tank);
  const auto place = [](int rank) { return Localized(22200012, rank); };
  // A range of one rank is written once: 1 to 1 gives the text for place 1, while 4 to 10 gives
  // both places joined by a hyphen.
  txtTitle->SetText(first == last ? place(first) : place(first) + "-" + place(last));
  Localize(txtPower, 70002008, po->value);
  ShowRewards(itemCells, ReadEntries<Reward>(po->itemId));
}

void MergeServerPowerRankView::Fields(Binder& b) {
  MergeServerPageView::Fields(b);
  b.Part(powerRankItem, "PowerRankItem");
  b.Part(numRoot, "Num/Icon");
  b.Part(txtRank, "RankText");
  b.Part(btnRank, "RankButton");
}

MergeServerPowerRankMediator::MergeServerPowerRankMediator()
    : MergeServerPageMediator({.name = "MERGESERVER_POWERRANK_MEDIATOR",
                               .show = NotificationConstant::SHOW_MERGESERVER_POWER_RANK_VIEW,
                               .hide = NotificationConstant::HIDE_MERGESERVER_POWER_RANK_VIEW,
                               .update = NotificationConstant::UPDATE_MERGESERVER_POWER_RANK_VIEW,
                               .activity = MergeServerActivityType::PowerRank}) {
  On(NotificationConstant::TOTAL_BATTLE_POWER_CHANGE, &MergeServerPowerRankMediator::UpdateView, When::Live);
}

void MergeServerPowerRankMediator::InitView(bool) {
  // Sent on each showing of the page, before the first draw, which doesn't wait for an answer.
  MergeServerProxy::C2SHefuPowerRank();
  Click(view->btnRank, [] { SendNotification(NotificationConstant::OPEN_RANK); });
  UpdateView();
}

void MergeServerPowerRankMediator::Fill() {
  SceneNodeUtil::CreateBattlePower(view->numRoot, MyRole().totalPower, 0);
  UpdateRank();
  // The table serves several pages, so rows of other types are left out here; the rest keep the
  // order Where gives them.
  view->ShowList(view->powerRankItem,
                 Where(All<HefuPowerTankRewardPo>(), [](const auto& po) { return po->type == kRankRow; }));
}

void MergeServerPowerRankMediator::UpdateRank() {
  // Rank 0 stands for no place and shows a localized text; a rank of 7 shows as "7".
  view->txtRank->SetText(Model().rank == 0 ? Localized(21801392) : std::to_string(Model().rank));
}

}  // namespace G
