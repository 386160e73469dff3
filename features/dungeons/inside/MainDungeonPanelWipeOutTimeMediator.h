#pragma once

#include "features/dungeons/widgets/CountDownView.h"
#include "ui/Window.h"

namespace G {

class MainDungeonPanelWipeOutTimeView : public CountDownView {
 public:
  static constexpr char kTemplate[] = "UI/MainDungeonUI/MainDungeon_Panel_WipeOutTime_Template";

  Ref<Button> Button_Mask;
  Ref<Text> Text_time;

 protected:
  void Fields(Binder& b) override;
  void ShowSeconds(int left) override;
};

// How long a party that is all dead has until the dungeon is lost.
class MainDungeonPanelWipeOutTimeMediator : public WindowMediator<MainDungeonPanelWipeOutTimeView> {
 public:
  MainDungeonPanelWipeOutTimeMediator();

 private:
  void Open();
  void Close() { view.Close(false); }  // kept for the next wipe-out
};

}  // namespace G
