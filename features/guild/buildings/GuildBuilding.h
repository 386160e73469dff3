#pragma once

#include "ui/BaseUIView.h"

namespace G {

// The panel of the main hall. It only names its parts.
struct GuildMainHall : Component {
  Ref<Text> txt_Lv, txt_Guild_gold, txt_Contribution, txt_Gold_Day_Num, txt_Ingots_Day_Num;
  Ref<Button> btn_Free, btn_Ingots, btn_Notes, btn_Close_DonateHistory;
  Ref<SceneNode> obj_DonateHistory, obj_DonateHistory_Item;

  void Fields(Binder& b) override;
};

// A button and a panel for each of the guild's buildings: main hall, skills, treasure and help, which starts hidden.
// A fifth button stands for all others.
struct GuildBuilding : BaseUIView {
  static constexpr int kHelp = 3, kOther = 4;

  std::vector<Ref<Button>> buttons;
  std::vector<Ref<SceneNode>> selectMarks, redPoints;
  Ref<GuildMainHall> mainHall;
  Ref<SceneNode> skill, treasure, help;

  void Fields(Binder& b) override;
  void Created() override;
  void setBtnState(int index) const;
  void setViewState(int index) const;
};

}  // namespace G
