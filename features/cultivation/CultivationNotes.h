#pragma once

namespace G::NotificationConstant {

inline constexpr char EVENT_UPDATE_SKILLSEAT[] = "EVENT_UPDATE_SKILLSEAT";
inline constexpr char SHOW_SKILLS_UI[] = "SHOW_SKILLS_UI";
inline constexpr char HIDE_SKILLS_UI[] = "HIDE_SKILLS_UI";
inline constexpr char SHOW_MERIDIANS_VIEW[] = "SHOW_MERIDIANS_VIEW";
inline constexpr char SUCCESS_JINGMAI_BREAK[] = "SUCCESS_JINGMAI_BREAK";
inline constexpr char SUCCESS_UPGRADE_BREAK[] = "SUCCESS_UPGRADE_BREAK";
inline constexpr char SHOW_XIUWEI_VIEW[] = "SHOW_XIUWEI_VIEW";
inline constexpr char SHOW_NEIGONGASSEMBLE_VIEW[] = "SHOW_NEIGONGASSEMBLE_VIEW";
inline constexpr char HIDE_NEIGONGASSEMBLE_VIEW[] = "HIDE_NEIGONGASSEMBLE_VIEW";
inline constexpr char PLAY_WUXUETUOMAI_VIEW[] = "PLAY_WUXUETUOMAI_VIEW";
inline constexpr char SHOW_YUNGONG_VIEW[] = "SHOW_YUNGONG_VIEW";
inline constexpr char OPEN_YUNGON[] = "OPEN_YUNGON";
inline constexpr char SYNC_NEILI[] = "SYNC_NEILI";
inline constexpr char UPDATE_XIUWEI_LEVEL[] = "UPDATE_XIUWEI_LEVEL";
inline constexpr char SHOW_SKILL_PANEL[] = "SHOW_SKILL_PANEL";
inline constexpr char CLOSE_SKILL_VIEW[] = "CLOSE_SKILL_VIEW";
inline constexpr char SHOW_TWELVEMERIDIANS_VIEW[] = "SHOW_TWELVEMERIDIANS_VIEW";
inline constexpr char HIDE_TWELVEMERIDIANS_VIEW[] = " HIDE_TWELVEMERIDIANS_VIEW";
inline constexpr char SELECT_TWELVEMERIDIAN_ITEM[] = " SELECT_TWELVEMERIDIAN_ITEM";
inline constexpr char SHOW_SHENGONG_VIEW[] = "SHOW_SHENGONG_VIEW";
inline constexpr char SELECT_SHENGONG_ITEM[] = " SELECT_SHENGONG_ITEM";
inline constexpr char REFRESH_REDPOINT[] = "REFRESH_REDPOINT";
inline constexpr char UPDATE_RAGEVALUE[] = "UPDATE_RAGEVALUE";
inline constexpr char SHOW_WUYI_PANEL_VIEW[] = "SHOW_WUYI_PANEL_VIEW";
inline constexpr char HIDE_WUYI_PANEL_VIEW[] = "HIDE_WUYI_PANEL_VIEW";
inline constexpr char HIDE_SKILL_VIEW[] = "HIDE_SKILL_VIEW";
inline constexpr char CLOSE_YUNGONG_VIEW[] = "CLOSE_YUNGONG_VIEW";
inline constexpr char ZHENG_JING_UPDATE[] = "ZHENG_JING_UPDATE";

}  // namespace G::NotificationConstant
