#pragma once

namespace G::NotificationConstant {

inline constexpr char OPEN_BOSS_TRIAL[] = "OPEN_BOSS_TRIAL";
inline constexpr char CLOSE_BOSS_TRIAL[] = "CLOSE_BOSS_TRIAL";
inline constexpr char OPEN_INSPIRE[] = "OPEN_INSPIRE";
inline constexpr char INSPIRE_SUCCESS[] = "INSPIRE_SUCCESS";
inline constexpr char BOSS_REVIVAL_TIP[] = "BOSS_REVIVAL_TIP";
inline constexpr char S2CBossCD[] = "S2CBossCD";
inline constexpr char SHOW_BOSS_SHOW_VIEW[] = "SHOW_BOSS_SHOW_VIEW";
inline constexpr char CLOSE_BOSS_SHOW_VIEW[] = "CLOSE_BOSS_SHOW_VIEW";
inline constexpr char OPEN_FIGHTBOSSMAINPANEL[] = "OPEN_FIGHTBOSSMAINPANEL";
inline constexpr char SHOW_BOSS_FIRST_KILL_VIEW[] = "SHOW_BOSS_FIRST_KILL_VIEW";
inline constexpr char SHOW_BOSSREWARD_VIEW[] = "SHOW_BOSSREWARD_VIEW";

}  // namespace G::NotificationConstant
