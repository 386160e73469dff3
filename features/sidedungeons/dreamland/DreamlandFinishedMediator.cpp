/*
 * Shows the summary of a finished dungeon with its time, stars and rewards, and then leads on to
 * the chest window or out of the dungeon. Show turns away dungeons that don't end as a dreamland,
 * and skips the summary if the chest window already exists and a prize is still to be drawn.
 * Otherwise both the OK button and the timer of a fresh summary end in GoOn.
 */
#include "features/sidedungeons/dreamland/DreamlandFinishedMediator.h"

#include "boot/BootNotes.h"
#include "boot/GameReadyProxy.h"
#include "config/Entries.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/records/DungeonPo.h"
#include "features/dungeons/DungeonType.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/sidedungeons/DreamlandProxy.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/sidedungeons/dreamland/DreamlandStars.h"
#include "ui/Widgets.h"

namespace G {

void DreamlandFinishedView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtName, "Layout/SuccessPass/TxtDragonTower");
  b.Part(stars, "Layout/Tip/StarLevel");
  b.Part(txtTime, "Layout/Time/TxtTime");
  b.Part(rewardGrid, "Layout/Reward/RewardListGrid");
  b.EachChild(rewards, "Layout/Reward/RewardListGrid", 6);
  b.Part(txtNoReward, "Layout/Reward/Text");
  b.Part(btnOk, "BtnOk");
}

void DreamlandFinishedView::Fill(const DungeonPo& dungeon, int seconds, std::string_view award) const {
  Localize(txtName, dungeon.nameId);
  txtTime->SetText(MinSec(seconds));
  stars->Show(NewDreamlandProxy::StarsFor(dungeon, seconds));
  const auto visits = DreamlandProxy::Instance();
  // The text and the grid exclude each other, depending on whether there is an award.
  ShowPart(txtNoReward, award.empty());
  const bool outgrown = dungeon.type == DungeonType::Dreamland && visits->m_dreamlandPoint > 0;
  // The reason is chosen in order: a prize still to be drawn gives 12905023, even if points are
  // left; then a dungeon of type Dreamland with points left gives 12905024; anything else gives
  // 12905025.
  Localize(txtNoReward, visits->DrawsPrize(dungeon) ? 12905023 : outgrown ? 12905024 : 12905025);
  rewardGrid->SetActive(!award.empty());
  ShowRewards(rewards, ReadEntries<Reward>(award));
}

DreamlandFinishedMediator::DreamlandFinishedMediator() : WindowMediator("DREAMLANDFINISHED_MEDIATOR") {
  On(NotificationConstant::SHOW_DREAMLAND_FINISHED_VIEW, &DreamlandFinishedMediator::Show);
  On(NotificationConstant::SHOW_LOADING_SCENE_VIEW, &DreamlandFinishedMediator::Close);
}

void DreamlandFinishedMediator::Show(const DreamlandRun& run) {
  const auto dungeon = Find<DungeonPo>(run.dungeon);
  if (!dungeon || !DungeonType::EndsAsDreamland(dungeon->type)) return;
  // Told again after a lost line, with which his choice of a chest may have gone.
  if (UIManager::HasView("DreamlandEnd") && DreamlandProxy::Instance()->DrawsPrize(*dungeon)) {
    return SendNotification(NotificationConstant::UI_DREAMLAND_END_CREATE);
  }
  const float look = GameReadyProxy::IsRenewing() ? 10 : 30;  // who has been away has little time left
  view.Open({.path = DreamlandFinishedView::kTemplate, .history = true},
            [this, dungeon, run, look](DreamlandFinishedView& summary, bool fresh) {
              const auto goOn = [this, dungeon] { GoOn(*dungeon); };
              // Bound at each opening and not just for a fresh view, because goOn carries the
              // dungeon of this run.
              Click(summary.btnOk, goOn);
              summary.Fill(*dungeon, run.seconds, run.award.Text());
              // The prize would be lost with the dungeon's time, which runs on.
              if (fresh && DreamlandProxy::Instance()->DrawsPrize(*dungeon)) summary.Later(look, goOn);
            });
}

void DreamlandFinishedMediator::GoOn(const DungeonPo& dungeon) {
  Close();
  // Asked again at this moment rather than remembered from Show, so a prize drawn in the meantime
  // leads out of the dungeon and not to the chests.
  if (DreamlandProxy::Instance()->DrawsPrize(dungeon)) {
    SendNotification(NotificationConstant::UI_DREAMLAND_END_CREATE);
  } else {
    MainDungeonProxy::RequestLeave();
  }
}

}  // namespace G
