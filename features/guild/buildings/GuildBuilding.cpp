/*
 * Binds the widgets of the guild's building page and switches among its main hall, skill, treasure
 * and help. Fields ties the members to paths in the tree, Created then passes help's button and
 * page to HideParts, and the two setters mark the chosen building.
 */
#include "features/guild/buildings/GuildBuilding.h"

#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"

namespace G {

void GuildMainHall::Fields(Binder& b) {
  b.Part(txt_Lv, "TittleBG/TxtLV");
  b.Part(txt_Guild_gold, "Reward1/BG/TxtReward1");
  b.Part(txt_Contribution, "Reward2/BG/TxtReward1");
  b.Part(btn_Free, "BtnDonate1");
  b.Part(txt_Gold_Day_Num, "BtnDonate1/TxtLeftTime");
  b.Part(btn_Ingots, "BtnDonate2");
  b.Part(txt_Ingots_Day_Num, "BtnDonate2/TxtLeftTime");
  b.Part(btn_Notes, "BtnRecord");
  b.Part(obj_DonateHistory, "DonateHistory");
  b.Part(btn_Close_DonateHistory, "DonateHistory/btn_close");
  b.Part(obj_DonateHistory_Item, "DonateHistory/Scroll View/Viewport/Content/DonateItem");
}

void GuildBuilding::Fields(Binder& b) {
  const std::string button = "Left/BG/Scroll View/Viewport/Content/Building{0}";
  BaseUIView::Fields(b);
  // The number put into {0} counts from 1, while the lists are indexed from 0.
  b.Parts(buttons, button, 1, kOther + 1);
  b.Parts(selectMarks, button + "/Select", 1, kOther + 1);
  b.Parts(redPoints, button + "/RedPoint", 1, kHelp + 1);
  b.Part(mainHall, "Right/GuildMainHall");
  b.Part(skill, "Right/GuildSkill");
  b.Part(treasure, "Right/GuildTreasure");
  b.Part(help, "Right/GuildHelp");
}

void GuildBuilding::Created() {
  BaseUIView::Created();
  HideParts(buttons.at(kHelp), help);
}

void GuildBuilding::setBtnState(int index) const {
  // An index outside the range, such as -1, falls to kOther.
  CUtils::SetGobjStates(selectMarks, index >= 0 && index < kOther ? index : kOther);
}

void GuildBuilding::setViewState(int index) const {
  // The order of this list is the index, so a new page must keep it; -1 falls to kHelp.
  CUtils::SetGobjStates({RefTo(&mainHall->Node()), skill, treasure, help}, index >= 0 && index < kHelp ? index : kHelp);
}

}  // namespace G
