#pragma once

#include "features/dungeons/widgets/CountDownView.h"
#include "ui/Window.h"

namespace G {

class MainDungeonTianGangDiShaExitButtonView : public CountDownView {
 public:
  static constexpr char kTemplate[] = "UI/MainDungeonUI/MainDungeon_TianGangDiSha_Exit_Button";

  Ref<Button> Button_Exit;
  Ref<SceneNode> endPanel;
  Ref<Text> Text_time, texEnd;

 protected:
  void Fields(Binder& b) override;
  void ShowSeconds(int left) override;
};

// The seconds until the server takes the player out of a won activity dungeon, and the button to leave sooner.
class MainDungeonTianGangDiShaExitButtonMediator : public WindowMediator<MainDungeonTianGangDiShaExitButtonView> {
 public:
  MainDungeonTianGangDiShaExitButtonMediator();

 private:
  void showView();
  void Close() { view.Close(); }
  void Closed() override;
  void OnHeroCreated();
  static int SecondsSinceEnd();
};

}  // namespace G
