#pragma once

#include "features/dungeons/DungeonData.h"
#include "framework/Mediator.h"
#include "ui/BaseUIView.h"

namespace G {

class MainDungeonItemBattleInfoView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/MainDungeonUI/MainDungeon_Item_BattleInfo_Template";

  Ref<Text> Text_Name, Text_Damage, Text_Hurt, Text_Heal;
  Ref<Image> Image_Icon;

  void UpdateInfo(const DungeonDamageInfoData& member, int clan);

 protected:
  void Fields(Binder& b) override;
};

class MainDungeonPanelInfoBattlePanelView : public BaseUIView {
 public:
  Ref<Button> Button_1, Button_2, Button_3, Button_4;
  Ref<SceneNode> Grid_Container;
  std::vector<DungeonDamageInfoData> members;  // as shown

 protected:
  void Fields(Binder& b) override;
};

// What each member has dealt, taken and healed, in the order of the number that the player has chosen.
class MainDungeonPanelInfoBattlePanelMediator : public Mediator {
 public:
  static constexpr char NAME[] = "MainDungeonPanelInfoBattlePanelMediator";

  MainDungeonPanelInfoBattlePanelMediator();

  void Init(const Ref<MainDungeonPanelInfoBattlePanelView>& view);

 private:
  using Sort = std::int64_t DungeonDamageInfoData::*;

  // Ignored while there is no panel.
  void ShowMembers(const List<DungeonDamageInfoData>& members);
  void ForgetMembers() { ShowMembers(std::vector<DungeonDamageInfoData>()); }
  static int ClanOf(std::int64_t roleId);
  void SetCurrentSort(Sort sort);
  void SortItem();

  Ref<MainDungeonPanelInfoBattlePanelView> myPanel;
  Sort curSort = &DungeonDamageInfoData::damage;
};

}  // namespace G
