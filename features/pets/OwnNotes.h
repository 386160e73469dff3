/*
 * Declares the notifications of the pet windows, each with the type of its payload and a name, and
 * the structs that bundle several values into one payload. The payload types are only declared
 * ahead, so including this costs little, but code that looks inside a payload must include its
 * definition. Lists of int carry their meaning by position, which sender and hearer must keep
 * alike.
 */
#pragma once

#include "framework/Notification.h"

namespace msg {
struct AwardMsg;
}  // namespace msg

namespace G {
struct PassiveSkillPo;
struct PetStar;
// A scoped enum declared like this has int beneath it and is a complete type, so PetsDrawn can
// hold one by value. The definition must keep int.
enum class PetSummonType;
class PlayerPet;
enum class SoulChange;
struct SoulItem;
struct SoulPropItem;
class TeamPet;

// A skill whose tip is wanted, and the tip once it is there.
struct PetSkillShown {
  Ptr<PetStar> star;
  bool isLeader;
  // Null by default, so a request can be made from the star and isLeader alone.
  Ref<SceneNode> tip = {};
};

// A place of the team that can be unlocked.
struct PetSlotLocked {
  Ptr<TeamPet> slot;
  int position;
};

struct PetsDrawn {
  PetSummonType kind;
  List<msg::AwardMsg> awards;
};
}  // namespace G

namespace G::NotificationConstant {

// Carries the page's node; PetAttributeMediator ignores a null one or one without a
// PetAttributeView.
inline constexpr Notification<Ref<SceneNode>> SHOW_PET_ATTRIBUTE_VIEW{"SHOW_PET_ATTRIBUTE_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_PET_BATTLE_VIEW{"SHOW_PET_BATTLE_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_PET_SUMMON_VIEW{"SHOW_PET_SUMMON_VIEW"};
inline constexpr Notification<> UPDATE_PET_SUMMON_VIEW_HIGH{"UPDATE_PET_SUMMON_VIEW_HIGH"};
inline constexpr Notification<PetSkillShown> OPEN_PET_TIP_IN_PET_PANEL{"OPEN_PET_TIP_IN_PET_PANEL"};
inline constexpr Notification<PetSkillShown> SHOW_PET_TIP{"SHOW_PET_TIP"};
inline constexpr Notification<> HIDE_PET_SKILL_TIP{"HIDE_PET_SKILL_TIP"};
// The pet comes first and a PetRefresh value second; PetAttributeMediator reads the second to
// choose how much to redraw.
inline constexpr Notification<List<int>> UPDATE_PET_INFO{"UPDATE_PET_INFO"};
// Names no pet: PetAttributeMediator reads the name of the selected pet again.
inline constexpr Notification<> CHANGE_PET_NAME{"CHANGE_PET_NAME"};
inline constexpr Notification<> PLAY_PET_UPDATE_EFFECT{"PLAY_PET_UPDATE_EFFECT"};
// Three numbers in the order item, count, pet.
inline constexpr Notification<List<int>> SEND_PET_USE_LEVEL_UP_ITEM{"SEND_PET_USE_LEVEL_UP_ITEM"};
// PetAttributeMediator passes the list of UPDATE_PET_INFO on here unchanged, for an activated pet
// or a new star.
inline constexpr Notification<List<int>> SHOW_PET_RESULT{"SHOW_PET_RESULT"};
// Carries the pet that is selected when the reset button is clicked.
inline constexpr Notification<Ptr<PlayerPet>> SHOW_PET_RESET_VIEW{"SHOW_PET_RESET_VIEW"};
inline constexpr Notification<List<msg::AwardMsg>> REFRESH_PET_RESET_ITEM{"REFRESH_PET_RESET_ITEM"};
inline constexpr Notification<PetSlotLocked> SHOW_PET_UNLOCK_POS{"SHOW_PET_UNLOCK_POS"};
// The optional keeps "no number" apart from 0.
inline constexpr Notification<std::optional<int>> SHOW_PET_TEAM_BUILD_VIEW{"SHOW_PET_TEAM_BUILD_VIEW"};
inline constexpr Notification<int> SHOW_PET_PROP_TIP_VIEW{"SHOW_PET_PROP_TIP_VIEW"};
inline constexpr Notification<> HIDE_PET_PROP_TIP_VIEW{"HIDE_PET_PROP_TIP_VIEW"};
inline constexpr Notification<> REFRESH_PET_BATTLE_RED_POINT{"REFRESH_PET_BATTLE_RED_POINT"};
inline constexpr Notification<PetSummonType> REFRESH_PET_SUMMON_BTN{"REFRESH_PET_SUMMON_BTN "};
inline constexpr Notification<PetsDrawn> SHOW_PET_SUMMON_RESULT_VIEW{"SHOW_PET_SUMMON_RESULT_VIEW"};
inline constexpr Notification<> HIDE_PET_SUMMON_RESULT_VIEW{"HIDE_PET_SUMMON_RESULT_VIEW"};
inline constexpr Notification<PetSummonType> SHOW_PET_SUMMON_INFO_VIEW{"SHOW_PET_SUMMON_INFO_VIEW"};
inline constexpr Notification<> HIDE_PET_SUMMON_INFO_VIEW{"HIDE_PET_SUMMON_INFO_VIEW"};
inline constexpr Notification<> SHOW_PET_SUMMON_EXCHANGE_VIEW{"SHOW_PET_SUMMON_EXCHANGE_VIEW"};
inline constexpr Notification<int> CHANGE_EXCHANGE_SELECT_PET_INDEX{"CHANGE_EXCHANGE_SELECT_PET_INDEX"};
inline constexpr Notification<> HIDE_PET_EXCHANGE_INFO_VIEW{"HIDE_PET_EXCHANGE_INFO_VIEW"};
inline constexpr Notification<int> EXCHANGE_PET_SUCCESS{"EXCHANGE_PET_SUCCESS"};
inline constexpr Notification<> SHOW_PET_DECOMPOSE_VIEW{"SHOW_PET_DECOMPOSE_VIEW"};
inline constexpr Notification<> REFRESH_PET_DECOMPOSE_POINT{"REFRESH_PET_DECOMPOSE_POINT"};
inline constexpr Notification<> REFRESH_PET_DECOMPOSE{"REFRESH_PET_DECOMPOSE"};
inline constexpr Notification<Ref<SoulItem>> CLICK_SOUL_ITEM{"CLICK_SOUL_ITEM"};
inline constexpr Notification<SoulChange> RESET_SOUL_INFO{"RESET_SOUL_INFO"};
inline constexpr Notification<Row<PassiveSkillPo>> SHOW_SOULSKILL_TIPS{"SHOW_SOULSKILL_TIPS"};
inline constexpr Notification<Ref<SoulPropItem>> SELECT_SOULUP_PROPITEM{"SELECT_SOULUP_PROPITEM"};

// Nobody sends these yet.
inline constexpr Notification<> PET_TAB_HIDE{"PET_TAB_HIDE"};

// Nobody sends or hears these yet.
inline constexpr Notification<> SHOW_PET_PICTORIALBOOK_VIEW{"SHOW_PET_PICTORIALBOOK_VIEW"};

}  // namespace G::NotificationConstant
