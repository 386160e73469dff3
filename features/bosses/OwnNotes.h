#pragma once

#include "framework/Notification.h"

namespace msg {
struct KvIntInt;
}  // namespace msg

namespace G {
enum class BossType;
struct FightBossDungeonSvo;
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<Ref<SceneNode>> OPEN_BOSS_NEIMEN{"OPEN_BOSS_NEIMEN"};
inline constexpr Notification<Ref<SceneNode>> OPEN_BOSS_CHUE{"OPEN_BOSS_CHUE"};
inline constexpr Notification<Ref<SceneNode>> OPEN_BOSS_JIANGHU{"OPEN_BOSS_JIANGHU"};
inline constexpr Notification<Ref<SceneNode>> OPEN_BOSS_TEQUAN{"OPEN_BOSS_TEQUAN"};
inline constexpr Notification<Ref<SceneNode>> OPEN_BOSS_KUAFU{"OPEN_BOSS_KUAFU"};
inline constexpr Notification<List<msg::KvIntInt>> BOSS_NEIMEN_SWEEP{"BOSS_NEIMEN_SWEEP"};
inline constexpr Notification<> BUY_BOSS_CHUE_TIME{"BUY_BOSS_CHUE_TIME"};
inline constexpr Notification<BossType> SHOW_BOSS_REVIVAL_SETTING{"SHOW_BOSS_REVIVAL_SETTING"};
inline constexpr Notification<> UPDATE_ALLFIGHTBOSS_INFO{"UPDATE_ALLFIGHTBOSS_INFO"};
inline constexpr Notification<> UPDATE_PM_MSGS{"UPDATE_PM_MSGS"};
inline constexpr Notification<> UPDATE_BOSS_FIRST_KILL_VIEW{"UPDATE_BOSS_FIRST_KILL_VIEW"};
inline constexpr Notification<> HIDE_BOSSREWARD_VIEW{"HIDE_BOSSREWARD_VIEW"};
inline constexpr Notification<> UPDATE_BOSSREWARD_VIEW{"UPDATE_BOSSREWARD_VIEW"};
inline constexpr Notification<Ref<SceneNode>> OPEN_BOSS_STATE{"OPEN_BOSS_STATE"};
inline constexpr Notification<> BUY_BOSS_STATE_TIME{"BUY_BOSS_STATE_TIME"};
inline constexpr Notification<Ref<SceneNode>> OPEN_BOSS_WORLD{"OPEN_BOSS_WORLD"};

// Nobody hears these yet.
inline constexpr Notification<Ptr<FightBossDungeonSvo>> UPDATE_FIGHTBOSS_INFO{"UPDATE_FIGHTBOSS_INFO"};

// Nobody sends or hears these yet.
inline constexpr Notification<> OPEN_BOSS_TRIAL_TAB{"OPEN_BOSS_TRIAL_TAB"};
inline constexpr Notification<> CLOSE_INSPIRE{"CLOSE_INSPIRE"};
inline constexpr Notification<> CLOSE_FIGHTBOSSMAINPANEL{"CLOSE_FIGHTBOSSMAINPANEL"};
inline constexpr Notification<> OPEN_GUILDPMRECORDPANEL{"OPEN_GUILDPMRECORDPANEL"};
inline constexpr Notification<> CLOSE_GUILDPMRECORDPANEL{"CLOSE_GUILDPMRECORDPANEL"};

}  // namespace G::NotificationConstant
