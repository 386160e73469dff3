/*
 * Lists what the members of a dungeon group have dealt, taken and healed, sorted by a chosen
 * column. The data comes by notification or, in Init, from the list that the proxy keeps.
 * ShowMembers reduces it to one entry for each role and stores it in the panel, then SortItem
 * orders it and fills the rows. The sort key is a pointer to a data member, so the three buttons
 * share one path.
 */
#include "features/dungeons/inside/MainDungeonPanelInfoBattlePanelMediator.h"

#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/MainDungeonUtil.h"
#include "features/dungeons/OwnNotes.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "util/Lists.h"
#include "util/OrderedMap.h"
#include "world/characters/Character.h"
#include "world/scene/SceneController.h"

namespace G {

void MainDungeonItemBattleInfoView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Image_Icon, "Image_Icon");
  b.Part(Text_Name, "Text_Name");
  b.Part(Text_Damage, "Text_Damage");
  b.Part(Text_Hurt, "Text_Hurt");
  b.Part(Text_Heal, "Text_Heal");
}

void MainDungeonItemBattleInfoView::UpdateInfo(const DungeonDamageInfoData& member, int clan) {
  Text_Name->SetText(member.roleName);
  Text_Damage->SetText(std::to_string(member.damage));
  Text_Hurt->SetText(std::to_string(member.hurt));
  Text_Heal->SetText(std::to_string(member.heal));
  SchoolHead(Image_Icon, clan);
}

void MainDungeonPanelInfoBattlePanelView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Button_1, "Button_1");
  b.Part(Button_2, "Button_2");
  b.Part(Button_3, "Button_3");
  b.Part(Button_4, "Button_4");
  b.Part(Grid_Container, "List/Grid_Container");
}

MainDungeonPanelInfoBattlePanelMediator::MainDungeonPanelInfoBattlePanelMediator() : Mediator(NAME) {
  using Me = MainDungeonPanelInfoBattlePanelMediator;
  On(NotificationConstant::UI_MAIN_DUNGEON_ITEM_BATTLE_INFO_CREATE, &Me::ShowMembers);
  On(NotificationConstant::UI_MAIN_DUNGEON_ITEM_BATTLE_INFO_DESTORY, &Me::ForgetMembers);
}

void MainDungeonPanelInfoBattlePanelMediator::Init(const Ref<MainDungeonPanelInfoBattlePanelView>& view) {
  myPanel = view;
  MainDungeonUtil::ClickLogged(view->Button_2, "点击了 伤害 排序 按钮",
                               [this] { SetCurrentSort(&DungeonDamageInfoData::damage); });
  MainDungeonUtil::ClickLogged(view->Button_3, "点击了 承受 排序 按钮",
                               [this] { SetCurrentSort(&DungeonDamageInfoData::hurt); });
  MainDungeonUtil::ClickLogged(view->Button_4, "点击了 治疗 排序 按钮",
                               [this] { SetCurrentSort(&DungeonDamageInfoData::heal); });
  // Each Init goes back to sorting by damage, whatever column was chosen before. It must come
  // before ShowMembers, which sorts at once.
  curSort = &DungeonDamageInfoData::damage;
  ShowMembers(MainDungeonProxy::Instance()->dungeonDamageInfoDataList);  // it was told before the panel came
}

void MainDungeonPanelInfoBattlePanelMediator::ShowMembers(const List<DungeonDamageInfoData>& members) {
  if (!myPanel) return;
  // Keyed by role, so a member who is listed twice still gets one row.
  OrderedMap<std::int64_t, DungeonDamageInfoData> byRole;
  for (const auto& member : members) byRole.Set(member.roleId, member);
  // An empty list goes the same way, which is how ForgetMembers clears the table.
  myPanel->members = ValuesOf(byRole);
  SortItem();
}

// Reorders the members already in the panel and asks for no new data.
void MainDungeonPanelInfoBattlePanelMediator::SetCurrentSort(Sort sort) {
  curSort = sort;
  SortItem();
}

void MainDungeonPanelInfoBattlePanelMediator::SortItem() {
  using Item = MainDungeonItemBattleInfoView;
  auto& members = myPanel->members;
  // Highest first. The list is sorted in place and ties keep their order, so the last choice still
  // shows: if A and B, with damage 900 and 500, have healed 0 and C has healed 300, sorting by
  // healing after damage gives C, A, B.
  std::ranges::stable_sort(members, std::greater(), curSort);
  FillRows(myPanel->Grid_Container, ResourcesMgr::Load<SceneNode>(Item::kTemplate), static_cast<int>(members.size()),
           [&](SceneNode& row, int i) { row.Get<Item>()->UpdateInfo(members.at(i), ClanOf(members.at(i).roleId)); });
}

// The table doesn't tell it: who is out of sight gets the first clan.
int MainDungeonPanelInfoBattlePanelMediator::ClanOf(std::int64_t roleId) {
  const auto scene = SceneController::Instance();
  const auto player = scene ? scene->getCharacterByRoleId(roleId) : nullptr;
  // The scene, the character or its data may be missing; each of these ends in 1.
  return player && player->characterVo ? player->characterVo->clanId : 1;
}

}  // namespace G
