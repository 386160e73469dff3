/*
 * Lists the power targets with their rewards under the player's current total power. Fill takes
 * the targets from the proxy's dictPower, sorts them and hands each to an entry, which finds its
 * config row by baseId. Whether a target is reached is worked out here from the role's power,
 * while whether its reward was taken comes from the message.
 */
#include "features/events/mergeserver/MergeServerPowerMediator.h"

#include "config/StaticGroup.h"
#include "config/records/HefuPowerTankRewardPo.h"
#include "features/events/OwnNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtil.h"

namespace G {

void MergeServerPowerItem::Fields(Binder& b) {
  MergeServerClaimItem::Fields(b);
  b.Part(txtPower, "PowerText");
  b.Parts(itemCells, "ItemCell{0}", 1, 4);
}

void MergeServerPowerItem::setData(const msg::HefuPowerMsg& target) const {
  const auto po = Find<HefuPowerTankRewardPo>(target.baseId);
  Localize(txtPower, 21310018, po->value);
  ShowRewards(itemCells, ReadEntries<Reward>(po->itemId));
  Click(btnAward, [po] { MergeServerProxy::C2SHefuPowerAward(po->id); });
  // Reaching the exact value counts. This stays last because ShowState greys the entry after the
  // other parts are filled.
  ShowState(target.state, MyRole().totalPower >= po->value);
}

void MergeServerPowerView::Fields(Binder& b) {
  MergeServerPageView::Fields(b);
  b.Part(powerItem, "PowerItem");
  b.Part(numRoot, "Num/Icon");
}

MergeServerPowerMediator::MergeServerPowerMediator()
    : MergeServerPageMediator({.name = "MERGESERVER_POWER_MEDIATOR",
                               .show = NotificationConstant::SHOW_MERGESERVER_POWER_VIEW,
                               .hide = NotificationConstant::HIDE_MERGESERVER_POWER_VIEW,
                               .update = NotificationConstant::UPDATE_MERGESERVER_POWER_VIEW,
                               .activity = MergeServerActivityType::PowerRank}) {
  // Entries compare their target with the total power when drawn, so a change in power has to
  // redraw them.
  On(NotificationConstant::TOTAL_BATTLE_POWER_CHANGE, &MergeServerPowerMediator::UpdateView, When::Live);
}

void MergeServerPowerMediator::Fill() {
  SceneNodeUtil::CreateBattlePower(view->numRoot, MyRole().totalPower, 0);
  auto targets = ValuesOf(Model().dictPower);
  // Groups the targets by state and puts the higher baseId first within a state: of 3 and 5, 5
  // leads because -5 is less than -3.
  std::ranges::sort(targets, {}, [](const auto& target) { return std::pair(target.state, -target.baseId); });
  view->ShowList(view->powerItem, targets);
}

}  // namespace G
