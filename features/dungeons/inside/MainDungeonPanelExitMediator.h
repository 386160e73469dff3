#pragma once

#include "features/dungeons/widgets/CountDownView.h"
#include "ui/Window.h"

namespace G {

class MainDungeonPanelExitView : public CountDownView {
 public:
  static constexpr char kTemplate[] = "UI/MainDungeonUI/MainDungeon_Panel_Exit_Template";

  Ref<Button> Button_Mask, Button_Close, Button_Yes, Button_No;
  Ref<Text> Text_time, Text_Desc;

 protected:
  void Fields(Binder& b) override;
  void ShowSeconds(int left) override;
};

// Asks before the player leaves a dungeon or a battle. Who doesn't answer stays.
class MainDungeonPanelExitMediator : public WindowMediator<MainDungeonPanelExitView> {
 public:
  MainDungeonPanelExitMediator();

 private:
  void Open(const Str& dungeon);  // the kind of the battle, for those that have a question of their own
  void Close();
  static void Dismiss();
  static void Leave();
};

}  // namespace G
