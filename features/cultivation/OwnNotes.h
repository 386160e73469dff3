/*
 * Declares the notifications of the cultivation windows, each typed by what it carries: nothing, a
 * number, a scene node, a config row or shared data. Being inline constants, they are single
 * objects across all the sources that include them. The remarks between the groups record who uses
 * a note, so a constant that gains a sender or a listener belongs in another group.
 */
#pragma once

#include "framework/Notification.h"

namespace msg {
// The types here are only named as arguments of Ptr, List or Row, so declaring them is enough and
// spares every listener their headers.
struct WushuMsg;
}  // namespace msg

namespace G {
struct GenreSkillsVO;
struct LifeSkillsVO;
struct PassiveSkillPo;
struct TrainVO;
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<Ptr<GenreSkillsVO>> SCHOOL_PRE{"SCHOOL_PRE"};
inline constexpr Notification<Ptr<LifeSkillsVO>> LIFE_SKILL_PRE{"LIFE_SKILL_PRE"};
inline constexpr Notification<int> EVENT_SWITCH_SKILL_GENRE{"EVENT_SWITCH_SKILL_GENRE"};
inline constexpr Notification<Ptr<TrainVO>> UI_TRAINSKILL_PRE{"UI_TRAINSKILL_PRE"};
inline constexpr Notification<> HIDE_MERIDIANS_VIEW{"HIDE_MERIDIANS_VIEW"};
// MeridiansProxy sends this after each server answer, once its state and finished tasks are
// stored.
inline constexpr Notification<> UPDATE_MERIDIANS_VIEW{"UPDATE_MERIDIANS_VIEW"};
// Sent only when the level rises from a known one; the first level told after a reset does not
// count.
inline constexpr Notification<> SHOW_XIU_WEI_UPDATE_SUCCESS{"SHOW_XIU_WEI_UPDATE_SUCCESS"};
inline constexpr Notification<> REFRESH_YUNGONG_VIEW{"REFRESH_YUNGONG_VIEW"};
inline constexpr Notification<> SHOW_YUNGONG_RESULT_VIEW{"SHOW_YUNGONG_RESULT_VIEW"};
inline constexpr Notification<> SHOW_YUNGONG_PANEL_EFFECT{"SHOW_YUNGONG_PANEL_EFFECT"};
inline constexpr Notification<> HIDE_YUNGONG_PANEL_EFFECT{"HIDE_YUNGONG_PANEL_EFFECT"};
inline constexpr Notification<> REFRESH_YUNGONG_TIME{"REFRESH_YUNGONG_TIME"};
inline constexpr Notification<Ref<SceneNode>> SHOW_SKILL_VIEW{"SHOW_SKILL_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_ANGER_VIEW{"SHOW_ANGER_VIEW"};
// Goes out only when the step's id differs from the one before.
inline constexpr Notification<> UPDATE_ANGER_INFO{"UPDATE_ANGER_INFO"};
// Goes out for every message with a known step, after UPDATE_ANGER_INFO if both are due, so that
// the red point is checked even when the step stays the same.
inline constexpr Notification<> UPDATE_ANGER_INFO_REDPOINT{"UPDATE_ANGER_INFO_REDPOINT"};
inline constexpr Notification<Ref<SceneNode>> SHOW_WUYI_VIEW{"SHOW_WUYI_VIEW"};
inline constexpr Notification<> UPDATE_WUYI_VIEW{"UPDATE_WUYI_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_WUYI_COMPOSE_VIEW{"SHOW_WUYI_COMPOSE_VIEW"};
// The payload is 64 bits wide, here and in the next note; passing it through an int could cut it.
inline constexpr Notification<std::int64_t> SHOW_WUYI_TIPS{"SHOW_WUYI_TIPS"};
inline constexpr Notification<std::int64_t> SHOW_WUYI_UPGRADE{"SHOW_WUYI_UPGRADE"};
inline constexpr Notification<> SHOW_WUYI_RESOLVE{"SHOW_WUYI_RESOLVE"};
inline constexpr Notification<> SELECT_WUYI_RESOLVE{"SELECT_WUYI_RESOLVE"};
inline constexpr Notification<List<Ptr<msg::WushuMsg>>> SHOW_WUYI_MATERIALCHOOSE{"SHOW_WUYI_MATERIALCHOOSE"};
// Alone among the notes here that hide something, this one carries a payload, a single entry of
// the type that SHOW_WUYI_MATERIALCHOOSE lists.
inline constexpr Notification<Ptr<msg::WushuMsg>> HIDE_WUYI_MATERIALCHOOSE{"HIDE_WUYI_MATERIALCHOOSE"};
inline constexpr Notification<int> SHOW_WUYI_COMPOSE_EFFECT{"SHOW_WUYI_COMPOSE_EFFECT"};
inline constexpr Notification<> SHOW_XIUWEI_DETAIL_VIEW{"SHOW_XIUWEI_DETAIL_VIEW"};
// Carries the config row itself, so a listener need not look it up by id.
inline constexpr Notification<Row<PassiveSkillPo>> ZHENG_JING_SKILL_DISPLAY{"ZHENG_JING_SKILL_DISPLAY"};

// Nobody hears these yet.
inline constexpr Notification<int> EVENT_SKILL_SLOT_UPGRADED{"EVENT_SKILL_SLOT_UPGRADED"};
inline constexpr Notification<int> EVENT_SLOT_EQUIP_SKILL{"EVENT_SLOT_EQUIP_SKILL"};
inline constexpr Notification<int> EVENT_GENRE_SKILL_UPGRADED{"EVENT_GENRE_SKILL_UPGRADED"};
inline constexpr Notification<int> EVENT_LIFE_SKILL_OUTPUT{"EVENT_LIFE_SKILL_OUTPUT"};
inline constexpr Notification<> UI_SKILL_BREACH_SUCCEED{"UI_SKILL_BREACH_SUCCEED"};
inline constexpr Notification<> HIDE_JINGMAI_PANEL_VIEW{"HIDE_JINGMAI_PANEL_VIEW"};
// Carries a meridian's id and follows a message about one meridian; the message with the whole set
// does not send it.
inline constexpr Notification<int> UPDATE_JINGMAI_ITEM{"UPDATE_JINGMAI_ITEM"};

// Nobody sends these yet.
inline constexpr Notification<> HIDE_SHENGONG_VIEW{" HIDE_SHENGONG_VIEW"};
// Takes no scene node, unlike SHOW_ANGER_VIEW.
inline constexpr Notification<> HIDE_ANGER_VIEW{"HIDE_ANGER_VIEW"};
inline constexpr Notification<> HIDE_WUYI_VIEW{"HIDE_WUYI_VIEW"};
inline constexpr Notification<> HIDE_WUYI_TIPS{"HIDE_WUYI_TIPS"};
inline constexpr Notification<> HIDE_WUYI_UPGRADE{"HIDE_WUYI_UPGRADE"};
inline constexpr Notification<> HIDE_WUYI_RESOLVE{"HIDE_WUYI_RESOLVE"};

// Nobody sends or hears these yet.
inline constexpr Notification<> SHOW_JINGMAI_PANEL_VIEW{"SHOW_JINGMAI_PANEL_VIEW"};
inline constexpr Notification<> SHOW_JINGMAIMEDIC_VIEW{"SHOW_JINGMAIMEDIC_VIEW"};
inline constexpr Notification<> HIDE_JINGMAIMEDIC_VIEW{"HIDE_JINGMAIMEDIC_VIEW"};
inline constexpr Notification<> HIDE_JINGMAI_VIEW{"HIDE_JINGMAI_VIEW"};
inline constexpr Notification<> REFRESH_NEILIMEDIC{"REFRESH_NEILIMEDIC"};
inline constexpr Notification<> HIDE_WUYI_COMPOSE_VIEW{"HIDE_WUYI_COMPOSE_VIEW"};

}  // namespace G::NotificationConstant
