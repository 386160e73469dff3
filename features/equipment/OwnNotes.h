/*
 * Declares the typed notifications by which the equipment feature's message handlers, mediators
 * and other callers reach each other without direct calls. The template argument states the
 * payload: nothing, an int, a scene node, a Ptr, a list of ints or an EquipPage. The notes that
 * open a page can thus bring what it needs, whereas the closing ones are empty. For instance,
 * ArtifactMediator opens its window on SHOW_ARTIFACT_VIEW, and WashEquipViewMessage puts two
 * server fields into a list note. The later groups are sorted by which end of the exchange is in
 * place, so a note should move when its other end is added.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// A declaration is enough here, since the notes only carry a Ptr to these types; code that reads
// their members must include the definitions.
struct EquipMadeTab;
struct EquipWashVO;

// A page of the equipment window, with the slots that all pages share and the window's tab.
struct EquipPage {
  Ref<SceneNode> page, slots;
  int tab;
};
}  // namespace G

namespace G::NotificationConstant {

// With inline, all translation units share one object; constexpr alone would give each unit its
// own copy.
inline constexpr Notification<EquipPage> SHOW_EQUIP_POWER_VIEW{"SHOW_EQUIP_POWER_VIEW"};
inline constexpr Notification<> CLOSE_EQUIP_POWER_VIEW{"CLOSE_EQUIP_POWER_VIEW"};
// Brings a single node, not an EquipPage, so a handler gets neither the slots nor the tab.
inline constexpr Notification<Ref<SceneNode>> SHOW_EQUIP_MADE_VIEW{"SHOW_EQUIP_MADE_VIEW"};
inline constexpr Notification<> CLOSE_EQUIP_MADE_VEIW{"CLOSE_EQUIP_MADE_VEIW"};
inline constexpr Notification<Ptr<EquipMadeTab>> CLICKTAB_EQUIP_MADE{"CLICKTAB_EQUIP_MADE"};
inline constexpr Notification<int> SHOW_EQUIP_EFFECT{"SHOW_EQUIP_EFFECT"};
inline constexpr Notification<EquipPage> SHOW_EQUIP_UP_VEIW{"SHOW_EQUIP_UP_VEIW"};
inline constexpr Notification<> CLOSE_EQUIP_UP_VEIW{"CLOSE_EQUIP_UP_VEIW"};
inline constexpr Notification<Ptr<EquipWashVO>> SHOW_EQUIP_WASH{"SHOW_EQUIP_WASH"};
inline constexpr Notification<> CLOSE_EQUIP_WASH{"CLOSE_EQUIP_WASH"};
inline constexpr Notification<EquipPage> SHOW_EQUIP_REFINE{"SHOW_EQUIP_REFINE"};
inline constexpr Notification<Ref<SceneNode>> SHOW_EQUIP_GROUP{"SHOW_EQUIP_GROUP"};
inline constexpr Notification<> CLOSE_EQUIP_GROUP{"CLOSE_EQUIP_GROUP"};
inline constexpr Notification<> EQUIP_PART_UPGRADE{"EQUIP_GROUP_UPGRADE"};
inline constexpr Notification<> EQUIP_PART_DETACH{"EQUIP_PART_DETACH"};
inline constexpr Notification<> EQUIP_UPGRADE_OPEN{"EQUIP_UPGRADE_OPEN"};
inline constexpr Notification<Ref<SceneNode>> SHOW_GEM_FILL{"SHOW_GEM_FILL"};
inline constexpr Notification<> SHOW_GEM_COMPOSE{"SHOW_GEM_COMPOSE"};
// ArtifactMediator answers this and opens nothing while the role's artifact id has no config row,
// so a sender needs no check of its own.
inline constexpr Notification<> SHOW_ARTIFACT_VIEW{"SHOW_ARTIFACT_VIEW"};
// The window behind this note opens whatever state the artifact is in, so the sender must choose
// between this and SHOW_ARTIFACT_VIEW.
inline constexpr Notification<> SHOW_ACTIVATION_ARTIFACT{"SHOW_ACTIVATION_ARTIFACT"};

// Nobody hears these yet.
inline constexpr Notification<> UPDATE_ROELGEM_ITEM{"UPDATE_ROELGEM_ITEM"};
inline constexpr Notification<> GEMSYNTHESISRESULT{"GEMSYNTHESISRESULT"};
inline constexpr Notification<> GEMQUICKSYNTHESISRESULT{"GEMQUICKSYNTHESISRESULT"};
// Carries two numbers from the reply, the byte first and the varint second. Saving a remake and
// saving a recast both end here, so a handler can't tell the two apart by the note.
inline constexpr Notification<List<int>> WASHEQUIPVIEW_GET_EQUIP_REMAKE_SAVE{"WASHEQUIPVIEW_GET_EQUIP_REMAKE_SAVE"};
// Replies to a remake and to a recast both arrive under this note, with the two numbers in the
// same order as in the save note.
inline constexpr Notification<List<int>> WASHEQUIPVIEW_GET_EQUIP_REMAKE{"WASHEQUIPVIEW_GET_EQUIP_REMAKE"};

// Nobody sends these yet.
inline constexpr Notification<> CLOSE_ENHANCEMENT_SUIT_VIEW{"CLOSE_ENHANCEMENT_SUIT_VIEW"};
inline constexpr Notification<> CLOSE_EQUIP_VIEW{"CLOSE_EQUIP_VIEW"};
inline constexpr Notification<> CLOSE_EQUIP_REFINE{"CLOSE_EQUIP_REFINE"};
inline constexpr Notification<> CLOSE_EQUIP_GROUP_ENTRY{"CLOSE_EQUIP_GROUP_ENTRY"};
inline constexpr Notification<> CLOSE_GEM_FILL{"CLOSE_GEM_FILL"};
inline constexpr Notification<> SHOW_GEM_SELECT{"SHOW_GEM_SELECT"};
inline constexpr Notification<> CLOSE_GEM_SELECT{"CLOSE_GEM_SELECT"};

// Nobody sends or hears these yet.
inline constexpr Notification<> ROLE_STRENGTHEN_PANEL_SHOW{"ROLE_STRENGTHEN_PANEL_SHOW"};
// Giving one of these a payload means changing the template argument first; as declared, they
// announce an event and nothing more.
inline constexpr Notification<> ROLE_STRENGTHEN_BAOSHI_SHOW{"ROLE_STRENGTHEN_BAOSHI_SHOW"};
inline constexpr Notification<> ROLE_STRENGTHEN_LEFTLISTITEM_CREAT{"ROLE_STRENGTHEN_LEFTLISTITEM_CREAT"};
inline constexpr Notification<> ROLE_STRENGTHEN_LEFTLISTITEM_CREATSUCCESS{"ROLE_STRENGTHEN_LEFTLISTITEM_CREATSUCCESS"};
inline constexpr Notification<> ROLE_STRENGTHEN_RIGHTPANEL_CREAT{"ROLE_STRENGTHEN_RIGHTPANEL_CREAT"};
inline constexpr Notification<> ROLE_STRENGTHEN_LISTITEM_CLICK{"ROLE_STRENGTHEN_LISTITEM_CLICK"};
inline constexpr Notification<> ROLE_STRENGTHEN_RIGHTPANEL_CREATSUCCESS{"ROLE_STRENGTHEN_RIGHTPANEL_CREATSUCCESS"};
inline constexpr Notification<> ROLE_STRENGTHEN_UPDATE{"ROLE_STRENGTHEN_UPDATE"};
inline constexpr Notification<> EQUIPMENT_TIPS_OPEN{"EQUIPMENT_TIPS_OPEN"};
inline constexpr Notification<> GEMORDINARYSYNTHESIS_OPEN{"GEMORDINARYSYNTHESIS_OPEN"};
inline constexpr Notification<> GEMQUICKSYNTHESIS_OPEN{"GEMQUICKSYNTHESIS_OPEN"};
inline constexpr Notification<> CHOOSEGEMSYNTHESIS_OPEN{"CHOOSEGEMSYNTHESIS_OPEN"};
inline constexpr Notification<> CHOOSEGEMTYPEANDLEVEL{"CHOOSEGEMTYPEANDLEVEL"};
inline constexpr Notification<> GEMUNLOCKRESULT{"GEMUNLOCKRESULT"};
inline constexpr Notification<> OPEN_GEM_QUICKUPLEVEL{"OPEN_GEM_QUICKUPLEVEL"};
inline constexpr Notification<> REFINEVIEW_OPEN{"REFINEVIEW_OPEN"};
inline constexpr Notification<> MAKEVIEW_OPEN{"MAKEVIEW_OPEN"};
inline constexpr Notification<> MAKEVIEW_CURTYPE{"MAKEVIEW_CURTYPE"};
inline constexpr Notification<> EQUIPMAKEVIEW_OPEN{"EQUIPMAKEVIEW_OPEN"};
inline constexpr Notification<> MAKEVIEW_CMD_EQUIP_REBUILD{"MAKEVIEW_CMD_EQUIP_REBUILD"};
inline constexpr Notification<> WASHEQUIPVIEW_OPEN{"WASHEQUIPVIEW_OPEN"};
inline constexpr Notification<> WASHEQUIPVIEW_CMD_EQUIP_REMAKE{"WASHEQUIPVIEW_CMD_EQUIP_REMAKE"};
inline constexpr Notification<> WASHEQUIPVIEW_CMD_EQUIP_REMAKE_SAVE{"WASHEQUIPVIEW_CMD_EQUIP_REMAKE_SAVE"};
inline constexpr Notification<> WASHEQUIPVIEW_CMD_EQUIP_RECAST{"WASHEQUIPVIEW_CMD_EQUIP_RECAST"};
inline constexpr Notification<> WASHEQUIPVIEW_CMD_EQUIP_RECAST_SAVE{"WASHEQUIPVIEW_CMD_EQUIP_RECAST_SAVE"};
inline constexpr Notification<> ADVANCED_OPEN{"ADVANCED_OPEN"};
inline constexpr Notification<> STRENGTHEN_CMD_EQUIP_SLOT_ENHANCE{"STRENGTHEN_CMD_EQUIP_SLOT_ENHANCE"};
inline constexpr Notification<> STRENGTHEN_OPEN{"STRENGTHEN_OPEN"};
inline constexpr Notification<> STRENGTHEN_GET_EQUIP_SLOT_ENHANCE{"STRENGTHEN_GET_EQUIP_SLOT_ENHANCE"};
inline constexpr Notification<> ROLE_EQUIP_SOLTCHANGED{"ROLE_EQUIP_SOLTCHANGED"};
inline constexpr Notification<> CLOSE_EQUIP_SELECT_VEIW{"CLOSE_EQUIP_SELECT_VEIW"};
inline constexpr Notification<> EQUIP_MADE_RESPONSE{"EQUIP_MADE_RESPONSE"};
inline constexpr Notification<> EQUIP_MADE_SELECT_MATERIAL{"EQUIP_MADE_SELECT_MATERIAL"};
inline constexpr Notification<> CLOSE_GEM_COMPOSE{"CLOSE_GEM_COMPOSE"};

}  // namespace G::NotificationConstant
