/*
 * Fills a panel with the current floor's name, boss and rewards when updatePanel is called. Apart
 * from that, it copies the time text of another view in each frame instead of counting by itself.
 */
#include "features/dungeons/widgets/DragonTowerInfo.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/DragonCavePo.h"
#include "config/records/NewMonsterPo.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "features/dungeons/inside/MainDungeonPanelInfoMediator.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/RewardCells.h"
#include "framework/FindMediator.h"
#include "ui/Widgets.h"

namespace G {

void DragonTowerInfo::Fields(Binder& b) {
  b.Part(txtLayer, "LayerText");
  b.Part(txtTime, "TimeText");
  b.Part(goInfo, "Info");
  b.Part(txtDest, "Info/DestNameTxt");
  b.Parts(rewardList, "Info/Reward/ItemCell{0}", 1, 3);
}

void DragonTowerInfo::updatePanel() {
  const auto floor = DragonTowerProxy::Instance().NowFloorPo();
  Localize(txtLayer, floor->nameId);
  // Without a monster record the text set before stays as it is.
  if (const auto boss = Find<NewMonsterPo>(floor->monsterId)) txtDest->SetText(Format("击败{0}", boss->name()));
  ShowRewards(rewardList, StringUtil::BuildIdNumberVoList(floor->reward1));
}

void DragonTowerInfo::Frame() {
  // The lookup is repeated in each frame while no view is held, so the time appears as soon as
  // there is one.
  if (!dungeonPanelInfoView) dungeonPanelInfoView = FindMediator<MainDungeonPanelInfoMediator>()->GetView();
  if (dungeonPanelInfoView) txtTime->SetText(dungeonPanelInfoView->Text_Time->GetText());
}

}  // namespace G
