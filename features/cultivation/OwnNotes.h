#pragma once

namespace G::NotificationConstant {

inline constexpr char SCHOOL_PRE[] = "SCHOOL_PRE";
inline constexpr char LIFE_SKILL_PRE[] = "LIFE_SKILL_PRE";
inline constexpr char EVENT_SKILL_SLOT_UPGRADED[] = "EVENT_SKILL_SLOT_UPGRADED";
inline constexpr char EVENT_SLOT_EQUIP_SKILL[] = "EVENT_SLOT_EQUIP_SKILL";
inline constexpr char EVENT_SWITCH_SKILL_GENRE[] = "EVENT_SWITCH_SKILL_GENRE";
inline constexpr char EVENT_GENRE_SKILL_UPGRADED[] = "EVENT_GENRE_SKILL_UPGRADED";
inline constexpr char EVENT_LIFE_SKILL_OUTPUT[] = "EVENT_LIFE_SKILL_OUTPUT";
inline constexpr char UI_TRAINSKILL_PRE[] = "UI_TRAINSKILL_PRE";
inline constexpr char UI_SKILL_BREACH_SUCCEED[] = "UI_SKILL_BREACH_SUCCEED";
inline constexpr char HIDE_MERIDIANS_VIEW[] = "HIDE_MERIDIANS_VIEW";
inline constexpr char UPDATE_MERIDIANS_VIEW[] = "UPDATE_MERIDIANS_VIEW";
inline constexpr char SHOW_XIU_WEI_UPDATE_SUCCESS[] = "SHOW_XIU_WEI_UPDATE_SUCCESS";
inline constexpr char SHOW_JINGMAI_PANEL_VIEW[] = "SHOW_JINGMAI_PANEL_VIEW";
inline constexpr char HIDE_JINGMAI_PANEL_VIEW[] = "HIDE_JINGMAI_PANEL_VIEW";
inline constexpr char SHOW_JINGMAIMEDIC_VIEW[] = "SHOW_JINGMAIMEDIC_VIEW";
inline constexpr char HIDE_JINGMAIMEDIC_VIEW[] = "HIDE_JINGMAIMEDIC_VIEW";
inline constexpr char HIDE_JINGMAI_VIEW[] = "HIDE_JINGMAI_VIEW";
inline constexpr char UPDATE_JINGMAI_ITEM[] = "UPDATE_JINGMAI_ITEM";
inline constexpr char REFRESH_YUNGONG_VIEW[] = "REFRESH_YUNGONG_VIEW";
inline constexpr char SHOW_YUNGONG_RESULT_VIEW[] = "SHOW_YUNGONG_RESULT_VIEW";
inline constexpr char REFRESH_NEILIMEDIC[] = "REFRESH_NEILIMEDIC";
inline constexpr char SHOW_YUNGONG_PANEL_EFFECT[] = "SHOW_YUNGONG_PANEL_EFFECT";
inline constexpr char HIDE_YUNGONG_PANEL_EFFECT[] = "HIDE_YUNGONG_PANEL_EFFECT";
inline constexpr char REFRESH_YUNGONG_TIME[] = "REFRESH_YUNGONG_TIME";
inline constexpr char SHOW_SKILL_VIEW[] = "SHOW_SKILL_VIEW";
inline constexpr char HIDE_SHENGONG_VIEW[] = " HIDE_SHENGONG_VIEW";
inline constexpr char SHOW_ANGER_VIEW[] = "SHOW_ANGER_VIEW";
inline constexpr char HIDE_ANGER_VIEW[] = "HIDE_ANGER_VIEW";
inline constexpr char UPDATE_ANGER_INFO[] = "UPDATE_ANGER_INFO";
inline constexpr char UPDATE_ANGER_INFO_REDPOINT[] = "UPDATE_ANGER_INFO_REDPOINT";
inline constexpr char SHOW_WUYI_VIEW[] = "SHOW_WUYI_VIEW";
inline constexpr char HIDE_WUYI_VIEW[] = "HIDE_WUYI_VIEW";
inline constexpr char UPDATE_WUYI_VIEW[] = "UPDATE_WUYI_VIEW";
inline constexpr char SHOW_WUYI_COMPOSE_VIEW[] = "SHOW_WUYI_COMPOSE_VIEW";
inline constexpr char HIDE_WUYI_COMPOSE_VIEW[] = "HIDE_WUYI_COMPOSE_VIEW";
inline constexpr char SHOW_WUYI_TIPS[] = "SHOW_WUYI_TIPS";
inline constexpr char HIDE_WUYI_TIPS[] = "HIDE_WUYI_TIPS";
inline constexpr char SHOW_WUYI_UPGRADE[] = "SHOW_WUYI_UPGRADE";
inline constexpr char HIDE_WUYI_UPGRADE[] = "HIDE_WUYI_UPGRADE";
inline constexpr char SHOW_WUYI_RESOLVE[] = "SHOW_WUYI_RESOLVE";
inline constexpr char HIDE_WUYI_RESOLVE[] = "HIDE_WUYI_RESOLVE";
inline constexpr char SELECT_WUYI_RESOLVE[] = "SELECT_WUYI_RESOLVE";
inline constexpr char SHOW_WUYI_MATERIALCHOOSE[] = "SHOW_WUYI_MATERIALCHOOSE";
inline constexpr char HIDE_WUYI_MATERIALCHOOSE[] = "HIDE_WUYI_MATERIALCHOOSE";
inline constexpr char SHOW_WUYI_COMPOSE_EFFECT[] = "SHOW_WUYI_COMPOSE_EFFECT";
inline constexpr char SHOW_XIUWEI_DETAIL_VIEW[] = "SHOW_XIUWEI_DETAIL_VIEW";
inline constexpr char ZHENG_JING_SKILL_DISPLAY[] = "ZHENG_JING_SKILL_DISPLAY";

}  // namespace G::NotificationConstant
