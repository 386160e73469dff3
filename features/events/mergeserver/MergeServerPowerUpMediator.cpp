/*
 * Shows the growth tasks as a list and the chest for completing them as a separate item. Both come
 * from the proxy's dictPowerUp, and Fill tells them apart by the type in their config row. Tasks
 * judge their goal by their own progress, whereas the chest asks the proxy whether all tasks are
 * complete. Both claim through the same request, with the taskId of their row.
 */
#include "features/events/mergeserver/MergeServerPowerUpMediator.h"

#include "config/StaticGroup.h"
#include "config/records/HefuPowerUpPo.h"
#include "features/events/OwnNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtil.h"

namespace G {

void MergeServerPowerUpItem::setData(const msg::HefuPowerUpMsg& task) const {
  const auto po = Find<HefuPowerUpPo>(task.baseId);
  Localize(txtName, po->taskName);
  txtDec->SetText(Localized(po->taskDec) + std::to_string(po->count));
  txtProgress->SetText(Format("{0}/{1}", task.progress, po->count));
  ShowRewards(itemCells, ReadEntries<Reward>(po->reward));
  Click(btnAward, [po] { MergeServerProxy::C2SHefuPowerUpAward(po->taskId); });
  // A task is reached when its progress equals or passes the count: 5 of 5 offers the button, 4 of
  // 5 the goto text.
  ShowState(task.state, task.progress >= po->count);
}

void MergeServerPowerUpAwardItem::SetData(const msg::HefuPowerUpMsg& chest) const {
  constexpr int kFinestLook = 5;
  const auto po = Find<HefuPowerUpPo>(chest.baseId);
  // The goal is passed as a function, not as a result, because Show tests it at drawing and its
  // click handler tests it again.
  Show(
      kFinestLook, chest.state, [] { return MergeServerProxy::Instance().isCompleteAllPowerUp(); }, po->reward,
      [po] { MergeServerProxy::C2SHefuPowerUpAward(po->taskId); });
}

void MergeServerPowerUpView::Fields(Binder& b) {
  MergeServerPageView::Fields(b);
  b.Part(powerItem, "PowerUpItem");
  b.Part(numRoot, "Num/Icon");
  b.Part(awardItem, "AwardButton");
}

MergeServerPowerUpMediator::MergeServerPowerUpMediator()
    : MergeServerPageMediator({.name = "MERGESERVER_POWER_UP_MEDIATOR",
                               .show = NotificationConstant::SHOW_MERGESERVER_POWER_UP_VIEW,
                               .hide = NotificationConstant::HIDE_MERGESERVER_POWER_UP_VIEW,
                               .update = NotificationConstant::UPDATE_MERGESERVER_POWER_UP_VIEW,
                               .activity = MergeServerActivityType::PowerUp}) {}

void MergeServerPowerUpMediator::Fill() {
  const auto isChest = [](const auto& entry) {
    return Find<HefuPowerUpPo>(entry.baseId)->type == MergeServerProxy::kChest;
  };
  auto entries = ValuesOf(Model().dictPowerUp);
  // Sorted before the split, so that tasks and chests are both ordered by state and then by
  // baseId.
  std::ranges::sort(entries, {}, [](const auto& entry) { return std::pair(entry.state, entry.baseId); });

  const auto chests = Where(entries, isChest);
  ShowPart(view->awardItem, !chests.empty());
  // Takes the last chest in that order. The check for empty matters, since back() on an empty list
  // is undefined.
  if (!chests.empty()) view->awardItem->SetData(chests.back());

  const auto tasks = Where(entries, std::not_fn(isChest));
  view->ShowList(view->powerItem, tasks);
  // The number at the top is the highest progress of a single task, not a sum: 3, 8 and 5 give 8.
  // Without tasks it is 0, and the chest's progress is left out.
  int most = 0;
  for (const auto& task : tasks) most = std::max(most, task.progress);
  SceneNodeUtil::CreateBattlePower(view->numRoot, most, 0);
}

}  // namespace G
