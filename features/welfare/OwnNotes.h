/*
 * Gives the notes of the welfare features a typed constant each, so that sender and hearer agree
 * on the payload at compile time. The template argument is that payload; with none, a hearer has
 * to fetch what changed from a proxy, as after OPEN_SERVER_RANK_UPDATE. As inline constexpr
 * variables they are single objects shared by all sources that include the header. The later
 * groups set apart the notes that lack a hearer, a sender or both, so a note has to move when it
 * gains one.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// A scoped enum has int beneath it unless told otherwise, so this line is enough to pass a page by
// value. The definition must keep that underlying type, and code that names a page needs to
// include it.
enum class DarksteelPage;
// Stays incomplete here, which is enough for a Ptr in a payload. Code that reads its fields has to
// include the definition.
struct ExperienceTaskShowVo;
}  // namespace G

namespace G::NotificationConstant {

// The text repeats the constant's name, odd spellings included, and so it goes throughout the
// header. Rename both together to keep that rule.
inline constexpr Notification<> WELFARE_AWARDGETSUCCESS{"WELFARE_AWARDGETSUCCESS"};
// SceneNode, like Ref, Ptr and List, reaches this header through Notification.h, its only include.
inline constexpr Notification<Ref<SceneNode>> WELFARE_ONLINRPANELOPEN{"WELFARE_ONLINRPANELOPEN"};
inline constexpr Notification<int> OPEN_SEVENRANKREWARD{"OPEN_SEVENRANKREWARD"};
// OpenServerGiftProxy sends this after a list and after a purchase's reply, each time with its map
// already written. It names no gift, so a hearer has to read them all again through IsBought.
inline constexpr Notification<> UPDATE_OPENSERVERGIFT_VIEW{"UPDATE_OPENSERVERGIFT_VIEW"};
// Carries a bare int, and the type can't tell an id from a position. Sender and hearer have to
// agree on which it is.
inline constexpr Notification<int> SELECT_OPENSERVERGIFT_ITEM{"SELECT_OPENSERVERGIFT_ITEM"};
// OpenServerOnlyBuyProxy sends this once for each message, after the last day is stored: a list of
// seven days makes one note, not seven.
inline constexpr Notification<> UPDATE_OPENSERVERONLYBUY_VIEW{"UPDATE_OPENSERVERONLYBUY_VIEW"};
inline constexpr Notification<int> STRONGAWARDLINGQU{"STRONGAWARDLINGQU"};
inline constexpr Notification<> UPDATEGROWTASK{"UPDATEGROWTASK"};
// Has the same payload type as STRONGAWARDLINGQU, so the compiler won't notice if one is sent in
// place of the other.
inline constexpr Notification<int> STRONZHANGJIEGAWARDLINGQU{"STRONZHANGJIEGAWARDLINGQU"};
inline constexpr Notification<> TABALLDOWN{"TABALLDOWN"};
inline constexpr Notification<> CLOSE_FULI_VIEW{"CLOSE_FULI_VIEW"};
inline constexpr Notification<> REFRESH_FULI_DENGJIJIANGLIVIEW{"REFRESH_FULI_DENGJIJIANGLIVIEW"};
inline constexpr Notification<int> GETAWARDCLICK{"GETAWARDCLICK"};
inline constexpr Notification<> WELFAREREADPOINT{"WELFAREREADPOINT"};
// The number may be absent, and an absent one isn't the same as 0. A hearer has to test the
// optional before it reads the value.
inline constexpr Notification<std::optional<std::int64_t>> ShowOrRefreshView{"ShowOrRefreshView"};
inline constexpr Notification<int> ONLINEAWARD_GET{"ONLINEAWARD_GET"};
inline constexpr Notification<> CLOASEONLINEVIEW{"CLOASEONLINEVIEW"};
// A Ptr can be empty, as _curRank is in OpenServerRankProxy before the first message, so a hearer
// should test it before use.
inline constexpr Notification<Ptr<ExperienceTaskShowVo>> SHOW_EXPERIENCE_TASK_VIEW{"SHOW_EXPERIENCE_TASK_VIEW"};
inline constexpr Notification<> OPEN_EXPERIENCE_NEXT{"OPEN_EXPERIENCE_NEXT"};
// The list may hold no numbers at all, so a hearer can't count on a first element.
inline constexpr Notification<List<int>> SHOW_EXPERIENCE_INFO_VIEW{"SHOW_EXPERIENCE_INFO_VIEW"};
inline constexpr Notification<> CLOSE_EXPERIENCE_INFO_VIEW{"CLOSE_EXPERIENCE_INFO_VIEW"};
inline constexpr Notification<> CLOSE_EXPERIENCE_OPEN_VIEW{"CLOSE_EXPERIENCE_OPEN_VIEW"};
inline constexpr Notification<> REFRESH_SEVEN_DAY_TARGET_PACKAGE_VIEW{"REFRESH_SEVEN_DAY_TARGET_PACKAGE_VIEW"};
inline constexpr Notification<> REFRESH_SEVEN_DAY_TARGET_MODEL_AWARD{"REFRESH_SEVEN_DAY_TARGET_MODEL_AWARD"};
inline constexpr Notification<> REFRESH_SEVEN_DAY_TARGET_TIME{"REFRESH_SEVEN_DAY_TARGET_TIME"};
inline constexpr Notification<Ref<SceneNode>> SHOW_EVERY_DAY_AWARD_VIEW{"SHOW_EVERY_DAY_AWARD_VIEW"};
inline constexpr Notification<> UPDATE_EVERY_DAY_AWARD{"UPDATE_EVERY_DAY_AWARD"};
// Unlike UPDATE_EVERY_DAY_AWARD, which has no payload, this one brings an int, so one handler
// can't take both without an adapter.
inline constexpr Notification<int> UPDATE_EVERY_DAY_CUMULATIVE_AWARD{"UPDATE_EVERY_DAY_CUMULATIVE_AWARD"};
inline constexpr Notification<> HIDE_SPRINT_PANEL_VIEW{"HIDE_SPRINT_PANEL_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_SPRINT_SERVER_VIEW{"SHOW_SPRINT_SERVER_VIEW"};
inline constexpr Notification<int> UPDATE_SPRINT_VIEW{"UPDATE_SPRINT_VIEW"};
// OpenServerRankProxy sends this after either of its messages. After the one that brings only the
// kind, rank and end may still be 0 or those of the race before.
inline constexpr Notification<> OPEN_SERVER_RANK_UPDATE{"OPEN_SERVER_RANK_UPDATE"};
inline constexpr Notification<int> SHOW_AWARDFINDTIPS_VIEW{"SHOW_AWARDFINDTIPS_VIEW"};
inline constexpr Notification<> UPDATE_AWARDFIND_INFO{"UPDATE_AWARDFIND_INFO"};
// With a scoped enum as payload, a plain number doesn't convert by itself, so a page can't be
// mixed up with an index.
inline constexpr Notification<DarksteelPage> JUMP_DARKSTEEL_CHILD_VIEW{"JUMP_DARKSTEEL_CHILD_VIEW"};
// Of these three notes only the one that shows the view brings a node; those that update and hide
// it have no payload. A hearer that needs the node later has to keep it. The reward, task finish
// and gift notes below follow the same pattern.
inline constexpr Notification<Ref<SceneNode>> SHOW_DARKSTEEL_TASK_VIEW{"SHOW_DARKSTEEL_TASK_VIEW"};
inline constexpr Notification<> UPDATE_DARKSTEEL_TASK_VIEW{"UPDATE_DARKSTEEL_TASK_VIEW"};
inline constexpr Notification<> HIDE_DARKSTEEL_TASK_VIEW{"HIDE_DARKSTEEL_TASK_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_DARKSTEEL_REWARD_VIEW{"SHOW_DARKSTEEL_REWARD_VIEW"};
inline constexpr Notification<> UPDATE_DARKSTEEL_REWARD_VIEW{"UPDATE_DARKSTEEL_REWARD_VIEW"};
inline constexpr Notification<> HIDE_DARKSTEEL_REWARD_VIEW{"HIDE_DARKSTEEL_REWARD_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_EVERY_DAY_TASK_FINISH_REWARD_VIEW{
    "SHOW_EVERY_DAY_TASK_FINISH_REWARD_VIEW"};
inline constexpr Notification<> UPDATE_EVERY_DAY_TASK_FINISH_REWARD_VIEW{"UPDATE_EVERY_DAY_TASK_FINISH_REWARD_VIEW"};
inline constexpr Notification<> HIDE_EVERY_DAY_TASK_FINISH_REWARD_VIEW{"HIDE_EVERY_DAY_TASK_FINISH_REWARD_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_EVERY_DAY_GIFT_VIEW{"SHOW_EVERY_DAY_GIFT_VIEW"};
inline constexpr Notification<> UPDATE_EVERY_DAY_GIFT_VIEW{"UPDATE_EVERY_DAY_GIFT_VIEW"};
inline constexpr Notification<> HIDE_EVERY_DAY_GIFT_VIEW{"HIDE_EVERY_DAY_GIFT_VIEW"};

// Nobody hears these yet.
inline constexpr Notification<> WELFARE_SEVEN_DAY_UPDATE{"WELFARE_SEVEN_DAY_UPDATE"};
// Whoever starts to hear this group gets an int here and with TAKE_LEVEL_FUND_REWARD, and nothing
// with the others.
inline constexpr Notification<int> GROWTHTASK_FINISH{"GROWTHTASK_FINISH"};
inline constexpr Notification<int> TAKE_LEVEL_FUND_REWARD{"TAKE_LEVEL_FUND_REWARD"};
inline constexpr Notification<> ACTIVE_FUND_SUCCESS{"ACTIVE_FUND_SUCCESS"};
inline constexpr Notification<> TAKE_LOGIN_REWARD{"TAKE_LOGIN_REWARD"};
inline constexpr Notification<> ACTIVE_LOGIN_REWARD{"ACTIVE_LOGIN_REWARD"};

// Nobody sends these yet.
inline constexpr Notification<> HIDE_OPENSERVERGIFT_VIEW{"HIDE_OPENSERVERGIFT_VIEW"};
inline constexpr Notification<> HIDE_OPENSERVERONLYBUY_VIEW{"HIDE_OPENSERVERONLYBUY_VIEW"};
// The only note of this group with a payload: its first sender will have to supply a node.
inline constexpr Notification<Ref<SceneNode>> SHOW_FULI_DENGJIJIANGLIVIEW{"SHOW_FULI_DENGJIJIANGLIVIEW"};
inline constexpr Notification<> HIDE_FOURTEEN_DAY_VIEW{"HIDE_FOURTEEN_DAY_VIEW"};
inline constexpr Notification<> HIDE_SPRINT_SERVER_VIEW{"HIDE_SPRINT_SERVER_VIEW"};
inline constexpr Notification<> HIDE_SPRINT_LEVEL_VIEW{"HIDE_SPRINT_LEVEL_VIEW"};
inline constexpr Notification<> HIDE_SPRINT_POWER_VIEW{"HIDE_SPRINT_POWER_VIEW"};

// Nobody sends or hears these yet.
inline constexpr Notification<> WELFARE_OPEN{"WELFARE_OPEN"};
// The whole group down to the end has no payload. A first user that wants to pass something
// changes the type here, and sender and hearer must then both follow.
inline constexpr Notification<> WELFARE_CLOSE{"WELFARE_CLOSE"};
inline constexpr Notification<> WELFARE_WEEK_AWARD_OPEN{"WELFARE_WEEK_AWARD_OPEN"};
inline constexpr Notification<> WELFARE_SEVEN_DAY_AWARD_OPEN{"WELFARE_SEVEN_DAY_AWARD_OPEN"};
inline constexpr Notification<> WELFARE_ONLINE_TIME_AWARD_OPEN{"WELFARE_ONLINE_TIME_AWARD_OPEN"};
inline constexpr Notification<> WELFARE_GROWUP_FUND{"WELFARE_GROWUP_FUND"};
inline constexpr Notification<> WELFARE_ANSWERVIEWOPEN{"WELFARE_ANSWERVIEWOPEN"};
inline constexpr Notification<> WELFARE_AWARDFINDVIEW{"WELFARE_AWARDFINDVIEW"};
inline constexpr Notification<> WELFARE_AWARDGET{"WELFARE_AWARDGET"};
inline constexpr Notification<> WELFARE_LV_AWARD_OPEN{"WELFARE_LV_AWARD_OPEN"};
inline constexpr Notification<> WELFARE_MONTH_AWARD_OPEN{"WELFARE_MONTH_AWARD_OPEN"};
// Written with three F, as is WELFARE_OFFFLINEEXP_SHOW, while the WELFARE_OFFLINEEXP names have
// two. A text search has to try both.
inline constexpr Notification<> WELFARE_OFFFLINE_EXP_AWARD_OPEN{"WELFARE_OFFFLINE_EXP_AWARD_OPEN"};
inline constexpr Notification<> WELFARE_OFFFLINEEXP_SHOW{"WELFARE_OFFFLINEEXP_SHOW"};
inline constexpr Notification<> WELFARE_OFFLINEEXP_GETEXP_SEND{"WELFARE_OFFLINEEXP_GETEXP_SEND"};
inline constexpr Notification<> WELFARE_OFFLINEEXP_GETEXP_RECEIVE{"WELFARE_OFFLINEEXP_GETEXP_RECEIVE"};
inline constexpr Notification<> WELFARE_OFFLINEEXP_SELECT_SEND{"WELFARE_OFFLINEEXP_SELECT_SEND"};
inline constexpr Notification<> WELFARE_LV_AWARD_SHOW{"WELFARE_LV_AWARD_SHOW"};
inline constexpr Notification<> WELFARE_TAKE_LV_UP_AWARD{"WELFARE_TAKE_LV_UP_AWARD"};
// Nothing in these declarations ties a BACK note to its request: whoever handles
// WELFARE_TAKE_LV_UP_AWARD has to send this one itself. The same goes for the other pairs below.
inline constexpr Notification<> WELFARE_TAKE_LV_UP_AWARD_BACK{"WELFARE_TAKE_LV_UP_AWARD_BACK"};
inline constexpr Notification<> WELFARE_MONTH_AWARD_SHOW{"WELFARE_MONTH_AWARD_SHOW"};
inline constexpr Notification<> WELFARE_TAKE_MONTH_AWARD{"WELFARE_TAKE_MONTH_AWARD"};
inline constexpr Notification<> WELFARE_TAKE_MONTH_AWARD_BACK{"WELFARE_TAKE_MONTH_AWARD_BACK"};
inline constexpr Notification<> WELFARE_SEVEN_DAY_AWARD_SHOW{"WELFARE_SEVEN_DAY_AWARD_SHOW"};
inline constexpr Notification<> WELFARE_TAKE_SEVEN_DAY_AWARD{"WELFARE_TAKE_SEVEN_DAY_AWARD"};
inline constexpr Notification<> WELFARE_TAKE_SEVEN_DAY_AWARD_BACK{"WELFARE_TAKE_SEVEN_DAY_AWARD_BACK"};
inline constexpr Notification<> WELFARE_ONLINE_TIME_AWARD_SHOW{"WELFARE_ONLINE_TIME_AWARD_SHOW"};
inline constexpr Notification<> WELFARE_ONLINE_TIME_AWARD_GET_DATA{"WELFARE_ONLINE_TIME_AWARD_GET_DATA"};
inline constexpr Notification<> WELFARE_ONLINE_TIME_AWARD_GET_DATA_BACK{"WELFARE_ONLINE_TIME_AWARD_GET_DATA_BACK"};
inline constexpr Notification<> WELFARE_ONLINE_TIME_AWARD_UPDATE_DATA{"WELFARE_ONLINE_TIME_AWARD_UPDATE_DATA"};
inline constexpr Notification<> WELFARE_TAKE_ONLINE_TIME_AWARD{"WELFARE_TAKE_ONLINE_TIME_AWARD"};
inline constexpr Notification<> WELFARE_TAKE_ONLINE_TIME_AWARD_BACK{"WELFARE_TAKE_ONLINE_TIME_AWARD_BACK"};
inline constexpr Notification<> WELFARE_WEEK_AWARD_SHOW{"WELFARE_WEEK_AWARD_SHOW"};
inline constexpr Notification<> WELFARE_TAKE_WEEK_AWARD{"WELFARE_TAKE_WEEK_AWARD"};
inline constexpr Notification<> WELFARE_TAKE_WEEK_AWARD_BACK{"WELFARE_TAKE_WEEK_AWARD_BACK"};
inline constexpr Notification<> MONTHCARD_RED_POINT{"MONTHCARD_RED_POINT"};
inline constexpr Notification<> RED_ENVELOPE_WELFARE_SEND_SUCCESS{"RED_ENVELOPE_WELFARE_SEND_SUCCESS"};
inline constexpr Notification<> GROWTHTASK_VIEW_OPEN{"GROWTHTASK_VIEW_OPEN"};
inline constexpr Notification<> SHOW_EVERY_VIEW{"SHOW_EVERY_VIEW"};
inline constexpr Notification<> REFRESH_EVERY_VIEW{"REFRESH_EVERY_VIEW"};
inline constexpr Notification<> EVERY_BTN_GETRWARD{"EVERY_BTN_GETRWARD"};
inline constexpr Notification<> REFRESH_EVERYDAYDATA{"REFRESH_EVERYDAYDATA"};
inline constexpr Notification<> WELFARE_STOPTIMER{"WELFARE_STOPTIMER"};
inline constexpr Notification<> SHOWVIVEMODEL{"SHOWVIVEMODEL"};
inline constexpr Notification<> WELFARE_ONLINEREDPOINT{"WELFARE_ONLINEREDPOINT"};
inline constexpr Notification<> SHOW_NORMAL_JIJIN_VIEW{"SHOW_NORMAL_JIJIN_VIEW"};
inline constexpr Notification<> SHOW_EXPERIENCE_PANEL_VIEW{"SHOW_EXPERIENCE_PANEL_VIEW"};
inline constexpr Notification<> CLOSE_EXPERIENCE_PANEL_VIEW{"CLOSE_EXPERIENCE_PANEL_VIEW"};
inline constexpr Notification<> SHOW_EXPERIENCE_TASK_AWARD_VIEW{"SHOW_EXPERIENCE_TASK_AWARD_VIEW"};
inline constexpr Notification<> CLOSE_EXPERIENCE_TASK_AWARD_VIEW{"CLOSE_EXPERIENCE_TASK_AWARD_VIEW"};
inline constexpr Notification<> REFRESH_EXPERIENCE_TASK_AWARD{"REFRESH_EXPERIENCE_TASK_AWARD"};
inline constexpr Notification<> SHOW_DAILYSIGN_VIEW{"SHOW_DAILYSIGN_VIEW"};
inline constexpr Notification<> HIDE_DAILYSIGN_VIEW{"HIDE_DAILYSIGN_VIEW"};
inline constexpr Notification<> CHANGE_QUESTIONNAIRE_SHOW{"CHANGE_QUESTIONNAIRE_SHOW"};

}  // namespace G::NotificationConstant
