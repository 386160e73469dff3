/*
 * Answers the questions about the menu from one constant table with a row for each entry but
 * `stronger`. Due walks the rows and keeps those whose condition holds now, while Name and Open
 * look up a single row through WayOf. Since `stronger` has no row, both deal with it before the
 * lookup. Nothing is cached: Due asks the proxies and red points again at every call, and its
 * result follows the order of the table.
 */
#include "hud/main/StrongerEntry.h"

#include "config/KLocalization.h"
#include "features/appearance/AppearanceNotes.h"
#include "features/bag/FoodProxy.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/WuXueProxy.h"
#include "features/mounts/MountNotes.h"
#include "features/role/RoleNotes.h"
#include "features/role/TitleViewProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

struct StrongerEntry::Way {
  FunctionList entry;
  int textId;
  std::string_view window;
  int tab;
  int point = RedPointType::NONE;  // it is due while this one is lit
  bool (*due)() = nullptr;         // or when this says so
};

static bool IsSlotTabLit(int tab) {
  // The test comes first because at() throws for a missing key. A tab without an entry counts as
  // not lit.
  const auto& points = RoleWuXueSlotProxy::Instance().DicRedPoint();
  return points.contains(tab) && points.at(tab);
}

std::span<const StrongerEntry::Way> StrongerEntry::Ways() {
  namespace N = NotificationConstant;
  using enum FunctionList;
  using Role = GlobalPanelEnum::RolePanelIndex;
  using Arts = GlobalPanelEnum::WuXuePanelIndex;
  using Equip = GlobalPanelEnum::EquipMadeIndex;
  using Horse = GlobalPanelEnum::Horse;
  using Dot = RedPointType;
  // Static, because the returned span and the references from WayOf point into it after the call.
  // The order of the rows is the order of the menu. Text ids can't be derived from the position:
  // horseSkill has 21100033 and stands before horseMaster with 21100031. Two entries may share a
  // window and a tab, as equipRefine and equipWash do, and still differ in their red point.
  static constexpr Way kWays[] = {
      {title, 21100012, N::ROLE_ATTRIBUTE_TAB_SHOW, int(Role::TitleView), Dot::NONE, TitleViewProxy::isShowRedTitle},
      {deliciousFood, 21100013, N::ROLE_ATTRIBUTE_TAB_SHOW, int(Role::MedicView), Dot::NONE, FoodProxy::isShowRedFood},
      {twelveMeridians, 21100014, N::SHOW_WUXUE_PANEL_VIEW, int(Arts::TwelveMeridians), Dot::TWELVEMERIDIAN},
      {shengong, 21100015, N::ROLE_ATTRIBUTE_TAB_SHOW, int(Role::ShenGong), Dot::SHENGONG},
      {wuxueAssembly, 21100016, N::SHOW_WUXUE_PANEL_VIEW, int(Arts::NeiGongAssembleView), Dot::NONE,
       [] {
         // Something to equip is not enough: the entry also waits until its system is open.
         return WuXueProxy::Instance().NeiGongCanEquip() &&
                SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_NEIGONGASSEMBLE);
       }},
      {wuxueStudy, 21100017, N::SHOW_WUXUE_PANEL_VIEW, int(Arts::StudyView), Dot::NONE,
       [] { return WuXueProxy::Instance().isShowRedWuXueStudy(); }},
      {wuxueUnderstand, 21100018, N::SHOW_WUXUE_PANEL_VIEW, int(Arts::StudyView), Dot::NONE,
       [] { return WuXueProxy::Instance().isShowRedWuXueUnderstand(); }},
      {dressPromotion, 21100019, N::APPERANCE_TAB_SHOW, 0},
      {WeaponDecoration, 21100020, N::APPERANCE_TAB_SHOW, 1},
      {dazzlePromotion, 21100021, N::APPERANCE_TAB_SHOW, 2},
      {equipIntensify, 21100022, N::SHOW_EQUIP_VIEW, int(Equip::Power), Dot::NONE,
       [] {
         // The red point is asked for here and not named in the row, because Due ignores `point`
         // as soon as `due` is set.
         return RedPointMgr::IsRedPointActive(Dot::EQUIP_POWER) &&
                SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_POWER);
       }},
      {equipMake, 21100023, N::SHOW_EQUIP_VIEW, int(Equip::Made), Dot::EQUIP_MADE},
      {equipRefine, 21100024, N::SHOW_EQUIP_VIEW, int(Equip::RefineWash), Dot::EQUIP_REFINE},
      {equipWash, 21100025, N::SHOW_EQUIP_VIEW, int(Equip::RefineWash), Dot::EQUIP_WASH},
      {gemFill, 21100026, N::SHOW_EQUIP_VIEW, int(Equip::Gem), Dot::EQUIP_GEM},
      {skillAssemble, 21100027, N::SHOW_SKILL_PANEL, 0, Dot::NONE,
       [] { return IsSlotTabLit(RoleWuXueSlotProxy::SkillTab1); }},
      {skillWuLian, 21100028, N::SHOW_SKILL_PANEL, 1, Dot::NONE,
       [] { return IsSlotTabLit(RoleWuXueSlotProxy::SkillTab2); }},
      {horseActivation, 21100029, N::SHOW_HORSE_VIEW, int(Horse::Up), Dot::HORSE_LEVELUP},
      {horseControl, 21100030, N::SHOW_HORSE_VIEW, int(Horse::Select), Dot::HORSE_SELECT},
      {horseSkill, 21100033, N::SHOW_HORSE_VIEW, int(Horse::Control), Dot::HORSE_SKILL},
      {horseMaster, 21100031, N::SHOW_HORSE_VIEW, int(Horse::Master), Dot::HORSE_MASTER},
      {mingpan, 21100032, N::SHOW_EQUIP_GROUP_ENTRY, 0, Dot::EQUIP_GROUP_ENTRY},
  };
  return kWays;
}

const StrongerEntry::Way& StrongerEntry::WayOf(FunctionList entry) {
  // There is no check for a missing row: find would return the end, which must not be
  // dereferenced. So callers keep `stronger` away from here, and a new enumerator needs a row in
  // the table before Name or Open may get it.
  return *std::ranges::find(Ways(), entry, &Way::entry);
}

std::vector<FunctionList> StrongerEntry::Due() {
  std::vector<FunctionList> due;
  for (const Way& way : Ways()) {
    // A function in the row wins over its red point, so the two are never combined here.
    if (way.due ? way.due() : RedPointMgr::IsRedPointActive(way.point)) due.push_back(way.entry);
  }
  return due;
}

Str StrongerEntry::Name(FunctionList entry) {
  if (entry == FunctionList::stronger) return KLocalization::GetLocalString("变强");
  return KLocalization::GetLocalString(WayOf(entry).textId);
}

void StrongerEntry::Open(FunctionList entry) {
  if (entry == FunctionList::stronger) return NoteSender::SendNotification(NotificationConstant::SHOW_STRONGER_VIEW);
  // The window's name serves as the notification and the tab as its content.
  const Way& way = WayOf(entry);
  NoteSender::SendAny(way.window, way.tab);
}

}  // namespace G
