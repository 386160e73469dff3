#pragma once

namespace G::NotificationConstant {

inline constexpr char OPEN_BOSS_TRIAL_TAB[] = "OPEN_BOSS_TRIAL_TAB";
inline constexpr char OPEN_BOSS_NEIMEN[] = "OPEN_BOSS_NEIMEN";
inline constexpr char OPEN_BOSS_CHUE[] = "OPEN_BOSS_CHUE";
inline constexpr char OPEN_BOSS_JIANGHU[] = "OPEN_BOSS_JIANGHU";
inline constexpr char OPEN_BOSS_TEQUAN[] = "OPEN_BOSS_TEQUAN";
inline constexpr char OPEN_BOSS_KUAFU[] = "OPEN_BOSS_KUAFU";
inline constexpr char BOSS_NEIMEN_SWEEP[] = "BOSS_NEIMEN_SWEEP";
inline constexpr char CLOSE_INSPIRE[] = "CLOSE_INSPIRE";
inline constexpr char BUY_BOSS_CHUE_TIME[] = "BUY_BOSS_CHUE_TIME";
inline constexpr char SHOW_BOSS_REVIVAL_SETTING[] = "SHOW_BOSS_REVIVAL_SETTING";
inline constexpr char CLOSE_FIGHTBOSSMAINPANEL[] = "CLOSE_FIGHTBOSSMAINPANEL";
inline constexpr char UPDATE_FIGHTBOSS_INFO[] = "UPDATE_FIGHTBOSS_INFO";
inline constexpr char UPDATE_ALLFIGHTBOSS_INFO[] = "UPDATE_ALLFIGHTBOSS_INFO";
inline constexpr char UPDATE_PM_MSGS[] = "UPDATE_PM_MSGS";
inline constexpr char OPEN_GUILDPMRECORDPANEL[] = "OPEN_GUILDPMRECORDPANEL";
inline constexpr char CLOSE_GUILDPMRECORDPANEL[] = "CLOSE_GUILDPMRECORDPANEL";
inline constexpr char UPDATE_BOSS_FIRST_KILL_VIEW[] = "UPDATE_BOSS_FIRST_KILL_VIEW";
inline constexpr char HIDE_BOSSREWARD_VIEW[] = "HIDE_BOSSREWARD_VIEW";
inline constexpr char UPDATE_BOSSREWARD_VIEW[] = "UPDATE_BOSSREWARD_VIEW";
inline constexpr char OPEN_BOSS_STATE[] = "OPEN_BOSS_STATE";
inline constexpr char BUY_BOSS_STATE_TIME[] = "BUY_BOSS_STATE_TIME";
inline constexpr char OPEN_BOSS_WORLD[] = "OPEN_BOSS_WORLD";

}  // namespace G::NotificationConstant
