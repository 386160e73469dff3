/*
 * Declares notifications that other features share with cultivation, each typed by the payload
 * that its listeners receive. Empty angle brackets mean that nothing is carried, and listeners
 * must fetch the state from its owner. OwnNotes.h adds to the same namespace, and some sources
 * include both, so a name may stand in only one of the two.
 */
#pragma once

#include "framework/Notification.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace msg {
// Declared only, because the note below handles it through a Ptr; code that looks inside needs the
// full type.
struct ShengongMsg;
}  // namespace msg

namespace G::NotificationConstant {

inline constexpr Notification<> EVENT_UPDATE_SKILLSEAT{"EVENT_UPDATE_SKILLSEAT"};
inline constexpr Notification<List<int>> SHOW_SKILLS_UI{"SHOW_SKILLS_UI"};
inline constexpr Notification<> HIDE_SKILLS_UI{"HIDE_SKILLS_UI"};
inline constexpr Notification<> SHOW_MERIDIANS_VIEW{"SHOW_MERIDIANS_VIEW"};
// Carries the id of the meridian that broke through.
inline constexpr Notification<int> SUCCESS_JINGMAI_BREAK{"SUCCESS_JINGMAI_BREAK"};
// JingMaiProxy sends this after a plain level-up, with the meridian's id; a break-through has the
// note above.
inline constexpr Notification<int> SUCCESS_UPGRADE_BREAK{"SUCCESS_UPGRADE_BREAK"};
inline constexpr Notification<Ref<SceneNode>> SHOW_XIUWEI_VIEW{"SHOW_XIUWEI_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_NEIGONGASSEMBLE_VIEW{"SHOW_NEIGONGASSEMBLE_VIEW"};
inline constexpr Notification<> HIDE_NEIGONGASSEMBLE_VIEW{"HIDE_NEIGONGASSEMBLE_VIEW"};
inline constexpr Notification<int> PLAY_WUXUETUOMAI_VIEW{"PLAY_WUXUETUOMAI_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_YUNGONG_VIEW{"SHOW_YUNGONG_VIEW"};
inline constexpr Notification<> OPEN_YUNGON{"OPEN_YUNGON"};
inline constexpr Notification<> SYNC_NEILI{"SYNC_NEILI"};
// Sent at every sync of the cultivation, even when the level is the same.
inline constexpr Notification<> UPDATE_XIUWEI_LEVEL{"UPDATE_XIUWEI_LEVEL"};
inline constexpr Notification<GlobalPanelEnum::SkillPanelIndex> SHOW_SKILL_PANEL{"SHOW_SKILL_PANEL"};
inline constexpr Notification<> CLOSE_SKILL_VIEW{"CLOSE_SKILL_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_TWELVEMERIDIANS_VIEW{"SHOW_TWELVEMERIDIANS_VIEW"};
inline constexpr Notification<> HIDE_TWELVEMERIDIANS_VIEW{" HIDE_TWELVEMERIDIANS_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_SHENGONG_VIEW{"SHOW_SHENGONG_VIEW"};
inline constexpr Notification<Ptr<msg::ShengongMsg>> SELECT_SHENGONG_ITEM{" SELECT_SHENGONG_ITEM"};
inline constexpr Notification<> REFRESH_REDPOINT{"REFRESH_REDPOINT"};
// Carries no value: listeners ask AngerProxy::Rage, which applies the minimum.
inline constexpr Notification<> UPDATE_RAGEVALUE{"UPDATE_RAGEVALUE"};
inline constexpr Notification<int> SHOW_WUYI_PANEL_VIEW{"SHOW_WUYI_PANEL_VIEW"};
inline constexpr Notification<> HIDE_WUYI_PANEL_VIEW{"HIDE_WUYI_PANEL_VIEW"};
inline constexpr Notification<> HIDE_SKILL_VIEW{"HIDE_SKILL_VIEW"};
inline constexpr Notification<> CLOSE_YUNGONG_VIEW{"CLOSE_YUNGONG_VIEW"};
inline constexpr Notification<> ZHENG_JING_UPDATE{"ZHENG_JING_UPDATE"};

// Nobody sends these yet.
inline constexpr Notification<> SELECT_TWELVEMERIDIAN_ITEM{" SELECT_TWELVEMERIDIAN_ITEM"};

}  // namespace G::NotificationConstant
