/*
 * Holds typed notification constants through which proxies, mediators and views of mounts and soul
 * stones reach each other without direct calls. The template argument fixes the payload; with
 * empty brackets a listener has to fetch the new state itself. KvIntInt and HunShiHole are only
 * declared ahead, because the constants name them just as arguments of List and Ref.
 */
#pragma once

#include "framework/Notification.h"

namespace msg {
struct KvIntInt;
}  // namespace msg

namespace G {
struct HunShiHole;
}  // namespace G

namespace G::NotificationConstant {

// Sent for the replies to equipping and removing, and also after the cell levels or the suit
// stages have been read. A listener can't tell which it was, so it must refresh everything it
// shows.
inline constexpr Notification<> UPDATE_SOULSTONE_SETUP{"UPDATE_SOULSTONE_SETUP"};
inline constexpr Notification<int> SOULSTONE_MAKE_SUC{"SOULSTONE_MAKE_SUC"};
inline constexpr Notification<int> SOULSTONE_UPSTAGE_SUC{"SOULSTONE_UPSTAGE_SUC"};
inline constexpr Notification<> SOULSTONE_TRANSFER_SUC{"SOULSTONE_TRANSFER_SUC"};
// Answers both the remake of attributes and the saving of them, with the number from the reply, so
// a listener that needs to know which one happened must remember its own request.
inline constexpr Notification<int> SOULSTONE_CLEAR_SUC{"SOULSTONE_CLEAR_SUC"};
// Carries the cell id, counted from 1, and goes out after the stored level has been raised.
inline constexpr Notification<int> SOULSTONE_UPGRADE_SUC{"SOULSTONE_UPGRADE_SUC"};
// Sent for an unlocked hole with the number from that reply, and for a successful recast with its
// slot. A failed recast doesn't send it.
inline constexpr Notification<int> SOULSTONE_UNLOCKORMELTING_SUC{"SOULSTONE_UNLOCKORMELTING_SUC"};
inline constexpr Notification<> SOULSTONE_DECOMPOSE_SUC{"SOULSTONE_DECOMPOSE_SUC"};
// Follows each recast reply, failed ones included, and carries the luck that has just been stored.
inline constexpr Notification<int> SOULSTONE_UPDATE_LUCKPOINT{"SOULSTONE_UPDATE_LUCKPOINT"};
inline constexpr Notification<Ref<SceneNode>> SHOW_HORSE_SELECT_VIEW{"SHOW_HORSE_SELECT_VIEW"};
inline constexpr Notification<> CLOSE_HORSE_SELECT_VIEW{"CLOSE_HORSE_SELECT_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_HORSE_MASTER_VEIW{"SHOW_HORSE_MASTER_VEIW"};
inline constexpr Notification<> CLOSE_HORSE_MASTER_VEIW{"CLOSE_HORSE_MASTER_VEIW"};
inline constexpr Notification<> HORSE_MASTER_UPDATE{"HORSE_MASTER_UPDATE"};
inline constexpr Notification<Ref<SceneNode>> SHOW_HORSE_CONTROL_VIEW{"SHOW_HORSE_CONTROL_VIEW"};
inline constexpr Notification<> CLOSE_HORSE_CONTROL_VIEW{"CLOSE_HORSE_CONTROL_VIEW"};
inline constexpr Notification<> HORSE_SKILL_UPDADTE{"HORSE_SKILL_UPDADTE"};
inline constexpr Notification<> SHOW_HORSE_MASTER_ALL{"SHOW_HORSE_MASTER_ALL"};
inline constexpr Notification<Ref<SceneNode>> SHOW_HORSE_GRADE{"SHOW_HORSE_GRADE"};
inline constexpr Notification<> HORSE_GRADE_UPDATE{"HORSE_GRADE_UPDATE"};
inline constexpr Notification<> HORSE_GRADE_ITEM_CLICK{"HORSE_GRADE_ITEM_CLICK"};
inline constexpr Notification<int> HORSE_SEND_LEVEL_UP_OR_UPGRAGE{"HORSE_SEND_LEVEL_UP_OR_UPGRAGE"};
inline constexpr Notification<> SHOW_HORSE_PANEL_VIEW{"SHOW_HORSE_PANEL_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_HUNSHI_INLAY{"SHOW_HUNSHI_INLAY"};
inline constexpr Notification<Ref<SceneNode>> SHOW_HUNSHI_DECOMPOSE{"SHOW_HUNSHI_DECOMPOSE"};
inline constexpr Notification<Ref<SceneNode>> SHOW_HUNSHI_EXCHANGE{"SHOW_HUNSHI_EXCHANGE"};
inline constexpr Notification<> UPDATE_HUNSHI_EXCHANGE{"UPDATE_HUNSHI_EXCHANGE"};
inline constexpr Notification<Ref<SceneNode>> SHOW_HUNSHI_SEARCH{"SHOW_HUNSHI_SEARCH"};
inline constexpr Notification<> UPDATE_HUNSHI_SEARCH{"UPDATE_HUNSHI_SEARCH"};
// Each pair has the item id as its key and the drop's value as its value.
inline constexpr Notification<List<msg::KvIntInt>> SHOW_SOUL_FIND_REWARD_VIEW{"SHOW_SOUL_FIND_REWARD_VIEW"};
// Carries no text: the lines wait in the queue of SoulStoneFindRewardProxy.
inline constexpr Notification<> ADD_SOUL_FIND_GETINFO_VIEW{"ADD_SOUL_FIND_GETINFO_VIEW"};
inline constexpr Notification<Ref<HunShiHole>> CLICK_HUNSHI_HOLE{"CLICK_HUNSHI_HOLE"};
inline constexpr Notification<> UPDATE_HUNSHI_SLOT{"UPDATE_HUNSHI_SLOT"};
inline constexpr Notification<> UPDATE_HUNSHI_LIST{"UPDATE_HUNSHI_LIST"};

// Nobody sends these yet.
inline constexpr Notification<> CLOSE_HORSE_VIEW{"CLOSE_HORSE_VIEW"};
inline constexpr Notification<> CLOSE_HORSE_MASTER_ALL{"CLOSE_HORSE_MASTER_ALL"};
inline constexpr Notification<> HIDE_HORSE_GRADE{"HIDE_HORSE_GRADE"};
inline constexpr Notification<> HIDE_HORSE_PANEL_VIEW{"HIDE_HORSE_PANEL_VIEW"};

// Nobody sends or hears these yet.
inline constexpr Notification<> OPEN_SOULSTONE_SETUP{"OPEN_SOULSTONE_SETUP"};
inline constexpr Notification<> OPEN_SOULSTONE_UPGRADE{"OPEN_SOULSTONE_UPGRADE"};
inline constexpr Notification<> OPEN_SOULSTONE_CLEAR{"OPEN_SOULSTONE_CLEAR"};
inline constexpr Notification<> OPEN_SOULSTONE_MELTING{"OPEN_SOULSTONE_MELTING"};
inline constexpr Notification<> OPEN_SOULSTONE_MAKE{"OPEN_SOULSTONE_MAKE"};
inline constexpr Notification<> OPEN_SOULSTONE_POKEDEX{"OPEN_SOULSTONE_POKEDEX"};
inline constexpr Notification<> OPEN_SOULSTONE_ATTRIBUTE{"OPEN_SOULSTONE_ATTRIBUTE"};
inline constexpr Notification<> OPEN_SOULSTONE_UPSTAGE{"OPEN_SOULSTONE_UPSTAGE"};
inline constexpr Notification<> OPEN_SOULSTONE_TRANSFER{"OPEN_SOULSTONE_TRANSFER"};
inline constexpr Notification<> OPEN_SOULSTONE_DECOMPOSE{"OPEN_SOULSTONE_DECOMPOSE"};
inline constexpr Notification<> OPEN_SOULSTONE_CHOOSEAFFIX{"OPEN_SOULSTONE_CHOOSEAFFIX"};
inline constexpr Notification<> CHOOSE_SOULINDIA{"CHOOSE_SOULINDIA"};
inline constexpr Notification<> CLICK_HUNSHI_ICON{"CLICK_HUNSHI_ICON"};

}  // namespace G::NotificationConstant
