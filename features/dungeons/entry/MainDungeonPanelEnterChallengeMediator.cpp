/*
 * Shows a choice panel hung under the dungeon entry window, with a countdown. The close button,
 * the team button and the end of the countdown all send the same destroy notification, which comes
 * back to Close through the constructor's subscription. The single button sends it too and then
 * requests entry. Without an entry window there is nothing to hang the panel on, so Open does
 * nothing.
 */
#include "features/dungeons/entry/MainDungeonPanelEnterChallengeMediator.h"

#include "features/dungeons/MainDungeonUtil.h"
#include "features/dungeons/OwnNotes.h"
#include "features/dungeons/entry/MainDungeonPanelEnterMediator.h"
#include "framework/FindMediator.h"
#include "ui/Widgets.h"

namespace G {

void MainDungeonPanelEnterChallengeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Button_Mask, "Button_Mask");
  b.Part(Button_Close, "Button_Close");
  b.Part(Button_Single, "Button_Single");
  b.Part(Button_Team, "Button_Team");
  b.Part(Text_Desc, "Text_Desc");
  b.Part(Text_time, "Button_Team/Text_time");
}

void MainDungeonPanelEnterChallengeView::ShowSeconds(int left) { Text_time->SetText(std::to_string(left)); }

MainDungeonPanelEnterChallengeMediator::MainDungeonPanelEnterChallengeMediator()
    : Mediator("MainDungeonPanelEnterChallengeMediator") {
  using Me = MainDungeonPanelEnterChallengeMediator;
  On(NotificationConstant::UI_MAIN_DUNGEON_PANEL_CHALLENGE_CREATE, &Me::Open);
  On(NotificationConstant::UI_MAIN_DUNGEON_PANEL_CHALLENGE_DESTORY, &Me::Close);
}

void MainDungeonPanelEnterChallengeMediator::Open() {
  using View = MainDungeonPanelEnterChallengeView;
  constexpr int kSeconds = 30;
  const auto entry = FindMediator<MainDungeonPanelEnterMediator>()->GetView();
  if (!entry) return;
  // A second create notification replaces the earlier panel instead of stacking another over it.
  Close();
  myPanel = MainDungeonUtil::CreateUITemplate(View::kTemplate, RefTo(&entry->Node()))->Get<View>();
  // It captures nothing, so the handlers and the countdown that keep a copy hold no pointer to
  // this mediator.
  const auto dismiss = [] { SendNotification(NotificationConstant::UI_MAIN_DUNGEON_PANEL_CHALLENGE_DESTORY); };
  Click(myPanel->Button_Close, dismiss);
  Click(myPanel->Button_Team, dismiss);
  Click(myPanel->Button_Single, [dismiss] {
    dismiss();
    SendNotification(NotificationConstant::UI_MAIN_DUNGEON_REQUEST_ENTER);
  });
  myPanel->DownCountTime(kSeconds, dismiss);
}

void MainDungeonPanelEnterChallengeMediator::Close() {
  if (myPanel) Destroy(RefTo(&myPanel->Node()));
}

// Needs a panel that Open has already built.
void MainDungeonPanelEnterChallengeMediator::SetTextDesc(const Str& text) { myPanel->Text_Desc->SetText(text.Text()); }

}  // namespace G
