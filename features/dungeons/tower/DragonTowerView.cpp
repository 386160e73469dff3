/*
 * Fills the window of the dragon cave from the floor that DragonTowerProxy names as current, and
 * lists in words what a floor unlocks. Refresh reads everything anew each time, so it can be
 * called again whenever the tower's data changes. GemHolesOf also serves the window shown after a
 * floor, which uses it to tell whether there is a hole to announce.
 */
#include "features/dungeons/tower/DragonTowerView.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/DragonCavePo.h"
#include "config/records/GemsSlotPo.h"
#include "config/records/NewMonsterPo.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/previews/RoleShowModelView.h"

namespace G {

void DragonTowerView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "CommonTitle/btn_close");
  b.Part(btnGetDaliyReward, "Panel/BossModelView/btnGetDaliyReward");
  b.Part(txtFloor1, "Panel/BossModelView/txtFloor");
  b.Part(modelView, "Panel/BossModelView/RoleShowModel");
  b.Part(txtFloor3, "Panel/PanelChallenge/floor/Text");
  b.Part(txtLevel, "Panel/PanelChallenge/txtLevel");
  b.Part(txtPower, "Panel/PanelChallenge/txtPower");
  b.EachChild(itemIconCells, "Panel/PanelChallenge/Items", 4);
  b.Part(btnChallenge, "Panel/PanelChallenge/btnChallenge");
  b.Part(warning, "Panel/PanelChallenge/warning");
  b.EachChild(txtFunctions, "Panel/PanelFunction/layout", 6);
}

void DragonTowerView::Created() {
  BaseUIView::Created();
  // The model view is set up here, ahead of Refresh, which shows the boss in it.
  modelView->InitPanel();
}

void DragonTowerView::Refresh() {
  const auto& tower = DragonTowerProxy::Instance();
  const auto floor = tower.NowFloorPo();
  Localize(txtFloor3, floor->nameId);
  // Decides both the colour of the level and whether the button works.
  // DragonTowerMediator::Challenge reads the button's state again before it enters.
  const bool open = MyRole().level >= floor->level;
  txtLevel->SetText(
      Format(open ? "{0}" : "<color=#A3332B>{0}</color>", RoleInfoProxy::GetRankLevelStrByLv(floor->level)));
  txtPower->SetText(std::to_string(floor->power));
  btnChallenge->interactable = open;
  ShowRewards(itemIconCells, StringUtil::BuildIdNumberVoList(floor->reward1));
  // A floor whose monster has no record keeps the model shown before; the rest is still filled.
  if (const auto boss = G::Find<NewMonsterPo>(floor->monsterId)) {
    modelView->showMonsterModel(boss->model, floor->modelParameter);
  }
  ShowPart(btnGetDaliyReward, tower.isHaveReward);
  // The current floor is normally the one above the last finished. The two are equal only when
  // there is no higher one.
  ShowPart(warning, floor->id == tower.NowFinishTower());
  const auto lines = UnlocksOf(*floor);
  FillCells(txtFunctions, static_cast<int>(lines.size()), [&](Text& line, int i) { line.SetText(lines.at(i)); });
}

std::vector<std::string> DragonTowerView::GemHolesOf(const DragonCavePo& floor) {
  constexpr int kHoles = 5;
  std::vector<std::string> lines;
  for (const auto& slot : All<GemsSlotPo>()) {
    for (int hole = 0; hole < kHoles; ++hole) {
      // The slot's value is compared with the id of the floor, not with the player's level. Holes
      // count from 0 here and from 1 in the text, so a match at hole 2 is announced as hole 3.
      if (slot->getSlotLevel(hole) == floor.id)
        lines.push_back(Format("解锁宝石{0}孔位{1}", slot->position(), hole + 1));
    }
  }
  return lines;
}

// Puts up to three bonuses first, then the soul stone, then the gem holes. The bonuses are
// assigned and not appended, so they have to come before the others.
std::vector<std::string> DragonTowerView::UnlocksOf(const DragonCavePo& floor) {
  std::vector<std::string> lines;
  if (!floor.dazuo.Empty()) {
    const auto bonuses = StringUtil::SplitOften1(floor.dazuo);
    lines = {Format("运功产出内力增加到{0}", bonuses.at(0)), Format("运功产出铜钱增加到{0}", bonuses.at(1)),
             Format("内力上限增加到{0}", bonuses.at(2))};
  }
  if (!floor.unlock2.Empty()) lines.push_back(Format("解锁魂石孔位{0}", floor.unlock2));
  std::ranges::move(GemHolesOf(floor), std::back_inserter(lines));
  return lines;
}

}  // namespace G
