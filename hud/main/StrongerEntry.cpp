#include "hud/main/StrongerEntry.h"

#include "config/KLocalization.h"
#include "features/bag/FoodProxy.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/martial/WuXueProxy.h"
#include "features/role/TitleViewProxy.h"
#include "framework/NotificationConstant.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

struct StrongerEntry::Way {
  FunctionList entry;
  int textId;
  std::string_view window;
  int tab;
  bool (*due)();

  static bool Never() { return false; }
  template <int point>
  static bool Lit() {
    return RedPointMgr::IsRedPointActive(point);
  }
  template <int point>
  static bool SlotLit() {
    const auto& points = RoleWuXueSlotProxy::Instance().DicRedPoint();
    return points.contains(point) && points.at(point);
  }
  static bool CanEquip() { return WuXueProxy::Instance().NeiGongCanEquip(); }
  static bool CanStudy() { return WuXueProxy::Instance().isShowRedWuXueStudy(); }
  static bool CanUnderstand() { return WuXueProxy::Instance().isShowRedWuXueUnderstand(); }
  static bool CanIntensify() {
    return Lit<RedPointType::EQUIP_POWER>() && SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_POWER);
  }
};

std::span<const StrongerEntry::Way> StrongerEntry::Ways() {
  namespace N = NotificationConstant;
  using enum FunctionList;
  using Role = GlobalPanelEnum::RolePanelIndex;
  using Arts = GlobalPanelEnum::WuXuePanelIndex;
  using Equip = GlobalPanelEnum::EquipMadeIndex;
  using Dot = RedPointType;
  static constexpr Way kWays[] = {
      {title, 21100012, N::ROLE_ATTRIBUTE_TAB_SHOW, int(Role::TitleView), TitleViewProxy::isShowRedTitle},
      {deliciousFood, 21100013, N::ROLE_ATTRIBUTE_TAB_SHOW, int(Role::MedicView), FoodProxy::isShowRedFood},
      {twelveMeridians, 21100014, N::SHOW_WUXUE_PANEL_VIEW, int(Arts::TwelveMeridians), Way::Lit<Dot::TWELVEMERIDIAN>},
      {shengong, 21100015, N::ROLE_ATTRIBUTE_TAB_SHOW, int(Role::ShenGong), Way::Lit<Dot::SHENGONG>},
      {wuxueAssembly, 21100016, N::SHOW_WUXUE_PANEL_VIEW, int(Arts::XiuWeiView), Way::CanEquip},
      {wuxueStudy, 21100017, N::SHOW_WUXUE_PANEL_VIEW, int(Arts::StudyView), Way::CanStudy},
      {wuxueUnderstand, 21100018, N::SHOW_WUXUE_PANEL_VIEW, int(Arts::StudyView), Way::CanUnderstand},
      {dressPromotion, 21100019, N::APPERANCE_TAB_SHOW, 0, Way::Never},
      {WeaponDecoration, 21100020, N::APPERANCE_TAB_SHOW, 1, Way::Never},
      {dazzlePromotion, 21100021, N::APPERANCE_TAB_SHOW, 2, Way::Never},
      {equipIntensify, 21100022, N::SHOW_EQUIP_VIEW, int(Equip::Power), Way::CanIntensify},
      {equipMake, 21100023, N::SHOW_EQUIP_VIEW, int(Equip::Made), Way::Lit<Dot::EQUIP_MADE>},
      {equipRefine, 21100024, N::SHOW_EQUIP_VIEW, int(Equip::RefineWash), Way::Lit<Dot::EQUIP_REFINE>},
      {equipWash, 21100025, N::SHOW_EQUIP_VIEW, int(Equip::RefineWash), Way::Lit<Dot::EQUIP_WASH>},
      {gemFill, 21100026, N::SHOW_EQUIP_VIEW, int(Equip::Gem), Way::Lit<Dot::EQUIP_GEM>},
      {skillAssemble, 21100027, N::SHOW_SKILL_PANEL, 0, Way::SlotLit<RoleWuXueSlotProxy::SkillTab1>},
      {skillWuLian, 21100028, N::SHOW_SKILL_PANEL, 1, Way::SlotLit<RoleWuXueSlotProxy::SkillTab2>},
      {horseActivation, 21100029, N::SHOW_HORSE_VIEW, 0, Way::Lit<Dot::HORSE_ENTRY>},
      {horseControl, 21100030, N::SHOW_HORSE_VIEW, 1, Way::Lit<Dot::HORSE_SELECT>},
      {horseMaster, 21100031, N::SHOW_HORSE_VIEW, 2, Way::Lit<Dot::HORSE_MASTER>},
      {mingpan, 21100032, N::SHOW_EQUIP_GROUP_ENTRY, 0, Way::Lit<Dot::EQUIP_GROUP_ENTRY>},
  };
  return kWays;
}

const StrongerEntry::Way& StrongerEntry::WayOf(FunctionList entry) {
  return *std::ranges::find(Ways(), entry, &Way::entry);
}

std::vector<FunctionList> StrongerEntry::Due() {
  std::vector<FunctionList> due;
  for (const Way& way : Ways()) {
    if (way.due()) due.push_back(way.entry);
  }
  return due;
}

Str StrongerEntry::Name(FunctionList entry) {
  if (entry == FunctionList::stronger) return KLocalization::GetLocalString("变强");
  return KLocalization::GetLocalString(WayOf(entry).textId);
}

void StrongerEntry::Open(FunctionList entry) {
  if (entry == FunctionList::stronger) return NoteSender::SendNotification(NotificationConstant::SHOW_STRONGER_VIEW);
  const Way& way = WayOf(entry);
  NoteSender::SendNotification(way.window, way.tab);
}

}  // namespace G
