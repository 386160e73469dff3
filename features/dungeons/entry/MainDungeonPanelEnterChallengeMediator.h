#pragma once

#include "features/dungeons/widgets/CountDownView.h"
#include "framework/Mediator.h"

namespace G {

class MainDungeonPanelEnterChallengeView : public CountDownView {
 public:
  static constexpr char kTemplate[] = "UI/MainDungeonUI/MainDungeon_Panel_Enter_Challenge_Template";

  Ref<Button> Button_Mask, Button_Close, Button_Single, Button_Team;
  Ref<Text> Text_Desc, Text_time;

 protected:
  void Fields(Binder& b) override;
  void ShowSeconds(int left) override;
};

// The choice inside the entry window: enter alone now, or wait on for a team.
class MainDungeonPanelEnterChallengeMediator : public Mediator {
 public:
  MainDungeonPanelEnterChallengeMediator();

  void SetTextDesc(const Str& text);

 private:
  void Open();
  void Close();

  Ref<MainDungeonPanelEnterChallengeView> myPanel;
};

}  // namespace G
