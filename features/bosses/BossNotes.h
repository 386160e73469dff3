/*
 * Names the notifications that concern bosses, with the payload of each as its template argument.
 */
#pragma once

#include "framework/Notification.h"

namespace msg {
// Declared only: a Ptr to them needs no definition here.
struct S2CBossCD;
struct S2CInsp;
}  // namespace msg

namespace G::NotificationConstant {

// BossRewardProxy sends it either without a list or with two numbers, the boss's type and its id
// in the trial table.
inline constexpr Notification<List<int>> OPEN_BOSS_TRIAL{"OPEN_BOSS_TRIAL"};
inline constexpr Notification<> CLOSE_BOSS_TRIAL{"CLOSE_BOSS_TRIAL"};
inline constexpr Notification<int> OPEN_INSPIRE{"OPEN_INSPIRE"};
inline constexpr Notification<Ptr<msg::S2CInsp>> INSPIRE_SUCCESS{"INSPIRE_SUCCESS"};
inline constexpr Notification<Ptr<msg::S2CBossCD>> BOSS_REVIVAL_TIP{"BOSS_REVIVAL_TIP"};
// Shares its name with the message struct; the namespace msg keeps the two apart.
inline constexpr Notification<> S2CBossCD{"S2CBossCD"};
inline constexpr Notification<> SHOW_BOSS_SHOW_VIEW{"SHOW_BOSS_SHOW_VIEW"};
inline constexpr Notification<> CLOSE_BOSS_SHOW_VIEW{"CLOSE_BOSS_SHOW_VIEW"};
inline constexpr Notification<> OPEN_FIGHTBOSSMAINPANEL{"OPEN_FIGHTBOSSMAINPANEL"};
inline constexpr Notification<Ref<SceneNode>> SHOW_BOSS_FIRST_KILL_VIEW{"SHOW_BOSS_FIRST_KILL_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_BOSSREWARD_VIEW{"SHOW_BOSSREWARD_VIEW"};

}  // namespace G::NotificationConstant
