#include "features/dungeons/entry/MainDungeonPanelEnterChallengeMediator.h"

#include "features/dungeons/MainDungeonUtil.h"
#include "framework/NotificationConstant.h"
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

void MainDungeonPanelEnterChallengeMediator::Open(const Ref<SceneNode>& entryWindow) {
  using View = MainDungeonPanelEnterChallengeView;
  constexpr int kSeconds = 30;
  Close();
  myPanel = MainDungeonUtil::CreateUITemplate(View::kTemplate, entryWindow)->Get<View>();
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

void MainDungeonPanelEnterChallengeMediator::SetTextDesc(const Str& text) { myPanel->Text_Desc->SetText(text.Text()); }

}  // namespace G
