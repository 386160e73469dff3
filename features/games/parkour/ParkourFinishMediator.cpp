/*
 * Sends the role to the next NPC of a parkour and shows the result when the run is over. Both
 * paths start from a notification and take their data from ParkourProxy. Show opens the window
 * only if there is a run, and Fill reads the run again once the page is there, because it may have
 * ended in between.
 */
#include "features/games/parkour/ParkourFinishMediator.h"

#include "config/helpers/ShowTimeUtil.h"
#include "config/records/NewMonsterPo.h"
#include "features/games/GameNotes.h"
#include "features/games/ParkourProxy.h"
#include "features/items/widgets/RewardCells.h"
#include "features/quests/QuestNotes.h"
#include "ui/Widgets.h"
#include "ui/images/RenderTextureKit.h"
#include "world/WorldNotes.h"
#include "world/dialogs/OpenNpcDialogVO.h"

namespace G {

void ParkourFinishView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "BtnClose");
  b.Part(time, "Time");
  b.Part(rank, "Rank");
  b.Part(awards, "Awards");
  b.Part(btnOk, "BtnOk");
}

ParkourFinishMediator::ParkourFinishMediator() : WindowMediator("ParkourFinishMediator") {
  On(NotificationConstant::PARKOUR_FINISH_VIEW_OPEN, &ParkourFinishMediator::Show);
  On(NotificationConstant::PARKOUR_MOVE_TO_NPC, &ParkourFinishMediator::MoveOn);
}

// Whoever flies by himself is faster.
void ParkourFinishMediator::MoveOn() {
  const auto next = Facade::Proxy<ParkourProxy>()->GetParkourNpcInfo();
  // No next NPC means there is nowhere to walk, so no dialog is closed either.
  if (!next) return;
  SendNotification(NotificationConstant::START_RUN2NPC_AND_DOING_ACITVITY, New<OpenNpcDialogVO>(next->id, 0));
  // The next judge isn't heard while the last one still talks.
  constexpr float kReadingTime = 2;
  // The delay is tied to the RenderTextureKit instance and not to this window, which needn't be
  // open during the walk.
  After(RenderTextureKit::GetInstance(), kReadingTime,
        [] { NoteSender::SendNotification(NotificationConstant::CLOSE_NPCDIALOGPANEL); });
}

void ParkourFinishMediator::Show() {
  if (!Facade::Proxy<ParkourProxy>()->parkourVO) return;
  view.Open({.path = ParkourFinishView::kTemplate, .animation = true}, [this](ParkourFinishView& page, bool fresh) {
    // The handlers are set only on a fresh page; a page that is shown again still has them, while
    // its contents are filled each time.
    if (fresh) {
      for (const auto& button : {page.btnClose, page.btnOk}) Click(button, [this] { view.Close(true, true); });
    }
    Fill(page);
  });
}

void ParkourFinishMediator::Fill(const ParkourFinishView& page) {
  const auto parkour = Facade::Proxy<ParkourProxy>();
  const auto run = parkour->parkourVO;
  if (!run) return;  // the role has gone meanwhile
  const auto course = parkour->GetParkourInfoVO(run->type);
  // The time is the span between the course's two stamps: a start at 100 and an end at 225 make
  // 125 seconds. Without a course the label is emptied, so that no earlier time stays on it.
  page.time->SetText(course ? MinSec(course->endSec - course->startSec) : "");
  page.rank->SetText(std::to_string(run->rank));
  FillItemCells(page.awards, KnownRewards(run->reward));
}

}  // namespace G
