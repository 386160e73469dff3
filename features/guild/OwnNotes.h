/*
 * Names the notes that pass between the guild's proxies, mediators and views, each constant tying
 * a name to the type of what it carries. Sender and hearer use the same constant, so the payload's
 * type is fixed in one place; empty brackets mean that the note carries nothing. With inline the
 * whole program shares one object for each constant, where a plain constexpr would give every
 * source file its own.
 */
#pragma once

#include "framework/Notification.h"

namespace msg {
// Declared by name alone: the notes hold these records through Ptr, so a file that includes this
// header needn't pull in the messages.
struct GuildHelpInfoMsg;
struct S2CDonorFrag;
struct S2CGetDonorRecord;
struct S2CGetGuildHelpList;
struct S2CGetStoneFragListMsg;
struct S2CGetStoneRoomListMsg;
struct S2CReqStoneFrag;
}  // namespace msg

namespace G {
// An enum class named ahead without a base is an int underneath; its definition can't choose
// another.
enum class GangTextKind;
struct GuildHelpStoneRoomItem;
struct GuildSkillItemCell;
}  // namespace G

namespace G::NotificationConstant {

// The string repeats the constant's name, odd spellings included; keep the two alike when a note
// is added or renamed.
inline constexpr Notification<GangTextKind> GANG_VIEW_OPEN_NOTICE_UI{"GANG_VIEW_OPEN_NOTICE_UI"};
inline constexpr Notification<> GANG_VIEW_REFRESH_LIST_INFO{"GANG_VIEW_REFRESH_LIST_INFO"};
inline constexpr Notification<> GANG_CREATE_VIEW_APPLY_DETAIL_REFRESH{"GANG_CREATE_VIEW_APPLY_DETAIL_REFRESH"};
inline constexpr Notification<> GANG_CREATE_VIEW_APPLY_BTN_REFRESH{"GANG_CREATE_VIEW_APPLY_BTN_REFRESH"};
inline constexpr Notification<> GANG_VIEW_REFRESH_INFO_LIST{"GANG_VIEW_REFRESH_INFO_LIST"};
inline constexpr Notification<> GANG_VIEW_REFRESH_INFO_LIST_SIMPLE{"GANG_VIEW_REFRESH_INFO_LIST_SIMPLE"};
inline constexpr Notification<> GANG_VIEW_REFRESH_APPLY_LIST{"GANG_VIEW_REFRESH_APPLY_LIST"};
inline constexpr Notification<> GANG_APPLICANTS_CHANGED{"GANG_APPLICANTS_CHANGED"};
inline constexpr Notification<> GANG_VIEW_CREATE_SUCCESSED{"GANG_VIEW_CREATE_SUCCESSED"};
inline constexpr Notification<> GANG_VIEW_OPEN_GANG_LIST_UI{"GANG_VIEW_OPEN_GANG_LIST_UI"};
inline constexpr Notification<> GANG_VIEW_BUILDING_LEVELUP_SUCCESSED{"GANG_VIEW_BUILDING_LEVELUP_SUCCESSED"};
// A different note from GANG_VIEW_CREATE_SUCCESSED above, in spite of the close names; take care
// which one is meant.
inline constexpr Notification<> GANG_VIEW_REAL_CREATE_SUVVESSED{"GANG_VIEW_REAL_CREATE_SUVVESSED"};
// This note and the next two carry the same type, so the compiler can't catch one sent in place of
// another.
inline constexpr Notification<Ref<SceneNode>> SHOW_GANG_APPLICANTS{"SHOW_GANG_APPLICANTS"};
inline constexpr Notification<Ref<SceneNode>> SHOW_GANG_POSITIONS{"SHOW_GANG_POSITIONS"};
inline constexpr Notification<Ref<SceneNode>> SHOW_GANG_POWERS{"SHOW_GANG_POWERS"};
inline constexpr Notification<> SEARCH_POWER_RETURN{"SEARCH_POWER_RETURN"};
inline constexpr Notification<> UPDATE_GANG_INFO_CHECK_UPDATE{"UPDATE_GANG_INFO_CHECK_UPDATE"};
inline constexpr Notification<> UPDATE_GANG_MEMBER_COUNT{"UPDATE_GANG_MEMBER_COUNT"};
inline constexpr Notification<Ref<SceneNode>> SHOW_GUILD_HELP{"SHOW_GUILD_HELP"};
// With either of two replies: the record has had two messages.
inline constexpr Notification<Any> GET_DONOTE_RECORD{"GET_DONOTE_RECORD"};
inline constexpr Notification<> SHOW_GUILD_TREASURE_BOX{"SHOW_GUILD_TREASURE_BOX"};
inline constexpr Notification<> SHOW_GUILD_TREASURE_OPE_BOX{"SHOW_GUILD_TREASURE_OPE_BOX"};
inline constexpr Notification<> GUILD_TREASURE_EARNED{"GUILD_TREASURE_EARNED"};
// Carries a Ref to the widget, where GUILD_HELP_CLICK_GIVE carries the record of a message.
inline constexpr Notification<Ref<GuildSkillItemCell>> CLICK_GUILD_SKILL{"CLICK_GUILD_SKILL"};
inline constexpr Notification<Ptr<msg::GuildHelpInfoMsg>> GUILD_HELP_CLICK_GIVE{"GUILD_HELP_CLICK_GIVE"};
inline constexpr Notification<Ref<GuildHelpStoneRoomItem>> CLICK_GUILD_HELP_STONEROOM{"CLICK_GUILD_HELP_STONEROOM"};
// From here to REQ_STONE_FRAG the notes carry whole server replies. NewGangProxy::PassOn sends a
// reply as it came, so the note's type must be a Ptr of that very reply.
inline constexpr Notification<Ptr<msg::S2CGetGuildHelpList>> GET_GUILDHELP_LIST{"GET_GUILDHELP_LIST"};
inline constexpr Notification<Ptr<msg::S2CGetStoneRoomListMsg>> GET_STONEROOM_LIST{"GET_STONEROOM_LIST"};
inline constexpr Notification<Ptr<msg::S2CGetStoneFragListMsg>> GET_STONEFRAG_LIST{"GET_STONEFRAG_LIST"};
// Carries one fixed reply type, unlike GET_DONOTE_RECORD, whose Any leaves the hearer to find out
// which reply it got.
inline constexpr Notification<Ptr<msg::S2CGetDonorRecord>> GET_DONOR_RECORD{"GET_DONOR_RECORD"};
inline constexpr Notification<Ptr<msg::S2CDonorFrag>> GUILDHELP_DONOR_FRAG{"GUILDHELP_DONOR_FRAG"};
inline constexpr Notification<Ptr<msg::S2CReqStoneFrag>> REQ_STONE_FRAG{"REQ_STONE_FRAG"};
inline constexpr Notification<> SHOW_GUILD_UPGRADE_TIPS{"SHOW_GUILD_UPGRADE_TIPS"};
inline constexpr Notification<Ref<SceneNode>> SHOW_GUILD_ACTIVITY{"SHOW_GUILD_ACTIVITY"};
inline constexpr Notification<> HIDE_GUILD_ACTIVITY{"HIDE_GUILD_ACTIVITY"};
inline constexpr Notification<> SHOW_GUILD_DONATE{"SHOW_GUILD_DONATE"};
inline constexpr Notification<> UPDATE_GUILD_DONATE{"UPDATE_GUILD_DONATE"};
// NewGangTaskProxy sends this when the guild's finished total changes and whenever news of taken
// chests comes.
inline constexpr Notification<> UPDATE_NEW_GANG_TASK_PROGRESS{"UPDATE_NEW_GANG_TASK_PROGRESS"};
// OnTaskList sends this once the grades are updated but before GangFinishTaskNum is summed up; a
// hearer that needs the new total must wait for UPDATE_NEW_GANG_TASK_PROGRESS.
inline constexpr Notification<> UPDATE_NEW_GANG_TASK_INFO{"UPDATE_NEW_GANG_TASK_INFO"};
inline constexpr Notification<> CLOSE_NEW_GANG_TASK_VIEW{"CLOSE_NEW_GANG_TASK_VIEW"};
inline constexpr Notification<> REFRESH_NEW_GANG_TASK_NUM{"REFRESH_NEW_GANG_TASK_NUM"};

// Nobody hears these yet.
inline constexpr Notification<> FACTION_GANG_VALUE_RECEIVED{"FACTION_GANG_VALUE_RECEIVED"};

// Nobody sends these yet.
inline constexpr Notification<> GANG_VIEW_EDIT_DECLARATION_SUCCESSED{"GANG_VIEW_EDIT_DECLARATION_SUCCESSED"};
// Carries an int, so a hearer must take one, unlike its neighbours.
inline constexpr Notification<int> GANG_VIEW_HANDLE_APPLY_INFO_SUCCESSED{"GANG_VIEW_HANDLE_APPLY_INFO_SUCCESSED"};
inline constexpr Notification<> GANG_VIEW_KICK_OFF_SUCCESSED{"GANG_VIEW_KICK_OFF_SUCCESSED"};
inline constexpr Notification<> GUILD_MEMBER_REMOVED{"GUILD_MEMBER_REMOVED"};

// Nobody sends or hears these yet.
inline constexpr Notification<> GANG_VIEW_REFRESH_APPLY_OR_RESPONSE_INFO{"GANG_VIEW_REFRESH_APPLY_OR_RESPONSE_INFO"};
inline constexpr Notification<> GANG_VIEW_REFRESH_RESPONSE_INFO{"GANG_VIEW_REFRESH_RESPONSE_INFO"};
inline constexpr Notification<> GANG_VIEW_ONE_KEY_APPLE_SUCCESSED{"GANG_VIEW_ONE_KEY_APPLE_SUCCESSED"};
inline constexpr Notification<> GANG_VIEW_EDIT_QUANXIAN_SUCCESSED{"GANG_VIEW_EDIT_QUANXIAN_SUCCESSED"};
inline constexpr Notification<> GANG_VIEW_HANDLE_QINGJIA_SUCCESSED{"GANG_VIEW_HANDLE_QINGJIA_SUCCESSED"};
inline constexpr Notification<> GANG_VIEW_CHANGE_POSITION_SUCCESSED{"GANG_VIEW_CHANGE_POSITION_SUCCESSED"};
inline constexpr Notification<> GANG_VIEW_REFRESH_QINGJIA_STATE{"GANG_VIEW_REFRESH_QINGJIA_STATE"};
inline constexpr Notification<> GANG_VIEW_GET_FIRST_REWARD_SUCCESSED{"GANG_VIEW_GET_FIRST_REWARD_SUCCESSED"};
inline constexpr Notification<> SHOW_GUILD_BUILDING{"SHOW_GUILD_BUILDING"};
inline constexpr Notification<> CLOSE_GUILD_BUILDING{"CLOSE_GUILD_BUILDING"};
inline constexpr Notification<> SHOW_GUILD_MAIN_HALL{"SHOW_GUILD_MAIN_HALL"};
inline constexpr Notification<> REFRESH_GUILD_MAIN_HALL{"REFRESH_GUILD_MAIN_HALL"};
// Carries nothing, so it can't stand in for GET_DONOTE_RECORD, which brings a reply.
inline constexpr Notification<> GET_DONOTE_INFO{"GET_DONOTE_INFO"};
inline constexpr Notification<> RESET_GUILD_RECORD_ITEM{"RESET_GUILD_RECORD_ITEM"};
inline constexpr Notification<> HIDE_GUILD_DONATE{"HIDE_GUILD_DONATE"};

}  // namespace G::NotificationConstant
