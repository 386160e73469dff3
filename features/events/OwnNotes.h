/*
 * Defines the typed notifications by which event features reach one another without direct calls.
 * The template argument is the payload that a sender hands over and a listener receives; with
 * empty brackets the message is a bare signal. The text in each constant repeats its identifier,
 * so the two have to be renamed together. Being inline constexpr, a constant is one object in the
 * whole program, however many sources include it. Names largely run in SHOW, UPDATE and HIDE
 * groups for one view, though not every group has all three.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// Declarations suffice because these types appear only as arguments of Ptr and Ref. Code that
// creates a payload or reads its fields must include the header that defines it. Keep class or
// struct as in that definition, since some compilers encode the keyword in symbol names.
struct ActivityHundredCampInfoVO;
struct ActivityHundredRaidMatchVO;
struct ActivityHundredRaidMonsterInfoVO;
struct ActivityHundredRankInfoVO;
struct ActivityHundredWaveInfoVO;
class NewAreaActivitySVO;
struct PageEnterData;
struct RechargeBoxIcon;
}  // namespace G

namespace G::NotificationConstant {

// This constant and the next differ only in their ending, yet the plural is a bare signal, after
// which a listener has to fetch the state itself, while the singular hands over one record.
inline constexpr Notification<> ONUPDATE_NEWAREAACTIVITIES{"ONUPDATE_NEWAREAACTIVITIES"};
inline constexpr Notification<Ptr<NewAreaActivitySVO>> ONUPDATE_NEWAREAACTIVITY{"ONUPDATE_NEWAREAACTIVITY"};
// The type says no more than int, so sender and listener have to agree on what the number means.
inline constexpr Notification<int> ONRESPONSE_LUCKDRAW{"ONRESPONSE_LUCKDRAW"};
inline constexpr Notification<Ptr<PageEnterData>> SHOW_NEWAREAACTIVITYPAGE{"SHOW_NEWAREAACTIVITYPAGE"};
inline constexpr Notification<> OPERATE_VIEW_UPDATE{"OPERATE_VIEW_UPDATE"};
// Showing takes a number and hiding takes nothing, so a hide request cannot say which number it
// answers.
inline constexpr Notification<int> SHOW_ACTIVITY_HUNDRED_JOINCAMP{"SHOW_ACTIVITY_HUNDRED_JOINCAMP"};
inline constexpr Notification<> HIDE_ACTIVITY_HUNDRED_JOINCAMP{"HIDE_ACTIVITY_HUNDRED_JOINCAMP"};
inline constexpr Notification<Ptr<ActivityHundredCampInfoVO>> SHOW_ACTIVITY_HUNDRED_CAMPINFO{
    "SHOW_ACTIVITY_HUNDRED_CAMPINFO"};
inline constexpr Notification<Ptr<ActivityHundredRaidMatchVO>> SHOW_ACTIVITY_HUNDRED_RAIDMATCH{
    "SHOW_ACTIVITY_HUNDRED_RAIDMATCH"};
// Rank info and result info carry the same payload type. The compiler accepts one in place of the
// other, and only the constant chosen tells a listener which was meant.
inline constexpr Notification<Ptr<ActivityHundredRankInfoVO>> SHOW_ACTIVITY_HUNDRED_RANKINFO{
    "SHOW_ACTIVITY_HUNDRED_RANKINFO"};
inline constexpr Notification<Ptr<ActivityHundredRankInfoVO>> SHOW_ACTIVITY_HUNDRED_RESULTINFO{
    "SHOW_ACTIVITY_HUNDRED_RESULTINFO"};
inline constexpr Notification<Ptr<ActivityHundredWaveInfoVO>> SHOW_ACTIVITY_HUNDRED_WAVEINFO{
    "SHOW_ACTIVITY_HUNDRED_WAVEINFO"};
inline constexpr Notification<Ptr<ActivityHundredRaidMonsterInfoVO>> SHOW_ACTIVITY_HUNDRED_MONSTERINFO{
    "SHOW_ACTIVITY_HUNDRED_MONSTERINFO"};
// From here on the SHOW messages carry a scene node, with one exception further down, and the
// UPDATE and HIDE ones carry nothing. A sender needs a node at hand to ask for a view, but can
// refresh or hide one without it.
inline constexpr Notification<Ref<SceneNode>> SHOW_LEVEL_FUND_VIEW{"SHOW_LEVEL_FUND_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_LOGIN_REWARD_VIEW{"SHOW_LOGIN_REWARD_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_MERGESERVER_POWER_RANK_VIEW{"SHOW_MERGESERVER_POWER_RANK_VIEW"};
inline constexpr Notification<> UPDATE_MERGESERVER_POWER_RANK_VIEW{"UPDATE_MERGESERVER_POWER_RANK_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_MERGESERVER_POWER_VIEW{"SHOW_MERGESERVER_POWER_VIEW"};
inline constexpr Notification<> UPDATE_MERGESERVER_POWER_VIEW{"UPDATE_MERGESERVER_POWER_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_MERGESERVER_BUY_VIEW{"SHOW_MERGESERVER_BUY_VIEW"};
inline constexpr Notification<> UPDATE_MERGESERVER_BUY_VIEW{"UPDATE_MERGESERVER_BUY_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_MERGESERVER_ACTIVE_TASK_VIEW{"SHOW_MERGESERVER_ACTIVE_TASK_VIEW"};
inline constexpr Notification<> UPDATE_MERGESERVER_ACTIVE_TASK_VIEW{"UPDATE_MERGESERVER_ACTIVE_TASK_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_MERGESERVER_POWER_UP_VIEW{"SHOW_MERGESERVER_POWER_UP_VIEW"};
inline constexpr Notification<> UPDATE_MERGESERVER_POWER_UP_VIEW{"UPDATE_MERGESERVER_POWER_UP_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_MERGESERVER_INVESTMENT_VIEW{"SHOW_MERGESERVER_INVESTMENT_VIEW"};
inline constexpr Notification<> UPDATE_MERGESERVER_INVESTMENT_VIEW{"UPDATE_MERGESERVER_INVESTMENT_VIEW"};
inline constexpr Notification<> UPDATE_ROTATEACTIVITYPLAN_PANEL_VIEW{"UPDATE_ROTATEACTIVITYPLAN_PANEL_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_ROTATE_TODAY_PAY_RANK_VIEW{"SHOW_ROTATE_TODAY_PAY_RANK_VIEW"};
inline constexpr Notification<> HIDE_ROTATE_TODAY_PAY_RANK_VIEW{"HIDE_ROTATE_TODAY_PAY_RANK_VIEW"};
// Separate from UPDATE_ROTATE_TODAY_PAY_RANK_VIEW, so a listener can react to one without the
// other. Neither brings data: new values must be stored before the signal is sent, or the listener
// reads old ones.
inline constexpr Notification<> UPDATE_ROTATE_TODAY_PAY_RANK_BUY{"UPDATE_ROTATE_TODAY_PAY_RANK_BUY"};
inline constexpr Notification<> UPDATE_ROTATE_TODAY_PAY_RANK_VIEW{"UPDATE_ROTATE_TODAY_PAY_RANK_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_ROTATE_POWER_RANK_VIEW{"SHOW_ROTATE_POWER_RANK_VIEW"};
inline constexpr Notification<> HIDE_ROTATE_POWER_RANK_VIEW{"HIDE_ROTATE_POWER_RANK_VIEW"};
inline constexpr Notification<> UPDATE_ROTATE_POWER_RANK_VIEW{"UPDATE_ROTATE_POWER_RANK_VIEW"};
inline constexpr Notification<> UPDATE_CARNIVAL_INFO{"UPDATE_CARNIVAL_INFO"};
inline constexpr Notification<> UPDATE_CUMULATIVE_RECHARGE_VIEW{"UPDATE_CUMULATIVE_RECHARGE_VIEW"};
inline constexpr Notification<> UPDATE_CUMULATIVE_COST_VIEW{"UPDATE_CUMULATIVE_COST_VIEW"};
inline constexpr Notification<> UPDATE_EXCITING_ACTIVITY_VIEW{"UPDATE_EXCITING_ACTIVITY_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_EXCITING_RECHARGE_VIEW{"SHOW_EXCITING_RECHARGE_VIEW"};
inline constexpr Notification<> UPDATE_EXCITING_RECHARGE_VIEW{"UPDATE_EXCITING_RECHARGE_VIEW"};
inline constexpr Notification<> HIDE_EXCITING_RECHARGE_VIEW{"HIDE_EXCITING_RECHARGE_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_EXCITING_COST_VIEW{"SHOW_EXCITING_COST_VIEW"};
inline constexpr Notification<> UPDATE_EXCITING_COST_VIEW{"UPDATE_EXCITING_COST_VIEW"};
inline constexpr Notification<> HIDE_EXCITING_COST_VIEW{"HIDE_EXCITING_COST_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_EXCITING_THEMEGIFT_VIEW{"SHOW_EXCITING_THEMEGIFT_VIEW"};
inline constexpr Notification<> UPDATE_EXCITING_THEMEGIFT_VIEW{"UPDATE_EXCITING_THEMEGIFT_VIEW"};
inline constexpr Notification<> HIDE_EXCITING_THEMEGIFT_VIEW{"HIDE_EXCITING_THEMEGIFT_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_EXCITING_SERVER_RECHARGE_VIEW{"SHOW_EXCITING_SERVER_RECHARGE_VIEW"};
inline constexpr Notification<> UPDATE_EXCITING_SERVER_RECHARGE_VIEW{"UPDATE_EXCITING_SERVER_RECHARGE_VIEW"};
inline constexpr Notification<> HIDE_EXCITING_SERVER_RECHARGE_VIEW{"HIDE_EXCITING_SERVER_RECHARGE_VIEW"};
// Unlike the SHOW messages around it, this one takes a RechargeBoxIcon, so a listener can use that
// icon's own members without a cast.
inline constexpr Notification<Ref<RechargeBoxIcon>> SHOW_EXCITING_SERVER_RECHARGE_BOX{
    "SHOW_EXCITING_SERVER_RECHARGE_BOX"};
inline constexpr Notification<Ref<SceneNode>> SHOW_SEVEN_LOGIN_VIEW{"SHOW_SEVEN_LOGIN_VIEW"};
inline constexpr Notification<> UPDATE_SEVEN_LOGIN_VIEW{"UPDATE_SEVEN_LOGIN_VIEW"};
inline constexpr Notification<> HIDE_SEVEN_LOGIN_VIEW{"HIDE_SEVEN_LOGIN_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_SPECIAL_TIME_VIEW{"SHOW_SPECIAL_TIME_VIEW"};
inline constexpr Notification<> UPDATE_SPECIAL_TIME_VIEW{"UPDATE_SPECIAL_TIME_VIEW"};
inline constexpr Notification<> HIDE_SPECIAL_TIME_VIEW{"HIDE_SPECIAL_TIME_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_HUNT_TREASURE_VIEW{"SHOW_HUNT_TREASURE_VIEW"};
inline constexpr Notification<> UPDATE_HUNT_TREASURE_VIEW{"UPDATE_HUNT_TREASURE_VIEW"};
// A fourth signal beside show, update and hide for the same view: a listener can treat a reset
// apart from an ordinary update.
inline constexpr Notification<> RESET_HUNT_TREASURE_REWARD{"RESET_HUNT_TREASURE_REWARD"};
inline constexpr Notification<> HIDE_HUNT_TREASURE_VIEW{"HIDE_HUNT_TREASURE_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_COST_LEAGUE_VIEW{"SHOW_COST_LEAGUE_VIEW"};
inline constexpr Notification<> UPDATE_COST_LEAGUE_VIEW{"UPDATE_COST_LEAGUE_VIEW"};
inline constexpr Notification<> HIDE_COST_LEAGUE_VIEW{"HIDE_COST_LEAGUE_VIEW"};

// Nobody hears these yet.
inline constexpr Notification<> TAKEREWARD_NEWAREAACTIVITIE{"TAKEREWARD_NEWAREAACTIVITIE"};

// Nobody sends these yet.
inline constexpr Notification<> HIDE_MERGESERVER_PANEL_VIEW{"HIDE_MERGESERVER_PANEL_VIEW"};
// These round off the SHOW and UPDATE pairs above. They carry no payload, so a sender needs
// nothing but the constant to set off whoever listens.
inline constexpr Notification<> HIDE_MERGESERVER_POWER_RANK_VIEW{"HIDE_MERGESERVER_POWER_RANK_VIEW"};
inline constexpr Notification<> HIDE_MERGESERVER_POWER_VIEW{"HIDE_MERGESERVER_POWER_VIEW"};
inline constexpr Notification<> HIDE_MERGESERVER_BUY_VIEW{"HIDE_MERGESERVER_BUY_VIEW"};
inline constexpr Notification<> HIDE_MERGESERVER_ACTIVE_TASK_VIEW{"HIDE_MERGESERVER_ACTIVE_TASK_VIEW"};
inline constexpr Notification<> HIDE_MERGESERVER_POWER_UP_VIEW{"HIDE_MERGESERVER_POWER_UP_VIEW"};
inline constexpr Notification<> HIDE_MERGESERVER_INVESTMENT_VIEW{"HIDE_MERGESERVER_INVESTMENT_VIEW"};
inline constexpr Notification<> HIDE_ROTATEACTIVITYPLAN_PANEL_VIEW{"HIDE_ROTATEACTIVITYPLAN_PANEL_VIEW"};

// Nobody sends or hears these yet.
inline constexpr Notification<> UPDATA_SIGNDATA{"UPDATA_SIGNDATA"};
inline constexpr Notification<> SIGN_ANSWER_SUC{"SIGN_ANSWER_SUC"};
inline constexpr Notification<> HIDE_EXCITING_ACTIVITY_VIEW{"HIDE_EXCITING_ACTIVITY_VIEW"};

}  // namespace G::NotificationConstant
