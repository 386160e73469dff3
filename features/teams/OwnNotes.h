/*
 * Declares the notifications of the team features, each a name together with the type of what is
 * sent along; empty brackets mean a bare signal. Senders and listeners share these constants
 * instead of writing the strings themselves. Party, for one, takes its filter notes from here, and
 * AssistMessage its request for help.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// Declared but not defined, as this header only names it inside a Ptr. Code that looks into the
// payload has to include the defining header.
struct AssistRequestVO;
// An enum class declared without an underlying type has int, so it is complete here and can be
// sent by value. The definition must not choose another type, or the two declarations clash.
enum class TeamCallPlat;
enum class TeamInvitePlat;
enum class TeamPlat;
enum class TeamTargetMode;
struct TeamTargetSelectVO;

// Defined in full because it is sent by value. `inviter` and `team` have no default, so a sender
// should fill in both.
struct TeamInvitation {
  std::string question;
  std::int64_t inviter;
  int team;
};
}  // namespace G

namespace G::NotificationConstant {

// `inline` lets the header define these constants in many translation units and still gives the
// program one object for each.
inline constexpr Notification<TeamTargetMode> OPEN_TEAMTARGET_SELECTPANEL{"OPEN_TEAMTARGET_SELECTPANEL"};
inline constexpr Notification<TeamInvitePlat> OPEN_TEAMINVITEMEMBERPANEL{"OPEN_TEAMINVITEMEMBERPANEL"};
inline constexpr Notification<TeamCallPlat> OPEN_TEAMCALLPANEL{"OPEN_TEAMCALLPANEL"};
inline constexpr Notification<> ENTERTEAM_THIS_INSTANT{"ENTERTEAM_THIS_INSTANT"};
inline constexpr Notification<> RESPONSE_GET_NEARTEAMLIST{"RESPONSE_GET_NEARTEAMLIST"};
inline constexpr Notification<> RESPONSE_CREATEMYTEAM{"RESPONSE_CREATEMYTEAM"};
inline constexpr Notification<> RESPONSE_TEAM_NEARBYPLAYERS{"RESPONSE_TEAM_NEARBYPLAYERS"};
inline constexpr Notification<> UPDATE_APPLIEDTEAM_CHANGE{"UPDATE_APPLIEDTEAM_CHANGE"};
// Party sends this for a team and UPDATE_MYGROUPSELECT_FILTER_DATA for a group. The pointer is the
// one that Party keeps and updates in place, so a listener that changes the object changes the
// party's filter.
inline constexpr Notification<Ptr<TeamTargetSelectVO>> UPDATE_MYTEAMSELECT_FILTER_DATA{
    "UPDATE_MYTEAMSELECT_FILTER_DATA"};
inline constexpr Notification<Ptr<TeamTargetSelectVO>> UPDATE_ALLTEAMSELECT_FILTER_DATA{
    "UPDATE_ALLTEAMSELECT_FILTER_DATA"};
inline constexpr Notification<int> UPDATE_ROLELIST_FRIEND_GUILD{"UPDATE_ROLELIST_FRIEND_GUILD"};
inline constexpr Notification<> ONSAVED_TEAMCALLDATA{"ONSAVED_TEAMCALLDATA"};
inline constexpr Notification<TeamPlat> CHANGE_TEAM_TAB{"CHANGE_TEAM_TAB"};
inline constexpr Notification<> UPDATE_TEAM_ROLEMATCHAUTO{"UPDATE_TEAM_ROLEMATCHAUTO"};
inline constexpr Notification<List<std::int64_t>> TEAM_MEMBER_BUFF_CHANGE{"TEAM_MEMBER_BUFF_CHANGE"};
inline constexpr Notification<> UPDATE_TEAM_HELPSUPPORT{"UPDATE_TEAM_HELPSUPPORT"};
inline constexpr Notification<> RESPONSE_CREATEMYGROUP{"RESPONSE_CREATEMYGROUP"};
inline constexpr Notification<Ptr<TeamTargetSelectVO>> UPDATE_MYGROUPSELECT_FILTER_DATA{
    "UPDATE_MYGROUPSELECT_FILTER_DATA"};
inline constexpr Notification<TeamInvitation> SHOW_TEAMACCEPTINVITE_VIEW{"SHOW_TEAMACCEPTINVITE_VIEW"};

// Nobody hears these yet.
inline constexpr Notification<Ptr<AssistRequestVO>> OPEN_ASSIST_REQUEST{"OPEN_ASSIST_REQUEST"};

// Nobody sends or hears these yet.
inline constexpr Notification<> OPEN_TEAMNUMBERSELECTPANEL{"OPEN_TEAMNUMBERSELECTPANEL"};
inline constexpr Notification<> ASSIST_OPEN{"ASSIST_OPEN"};
inline constexpr Notification<> UI_TEAMVIEW_OPEN{"UI_TEAMVIEW_OPEN"};
inline constexpr Notification<> UI_TEAMVIEW_OPEN_AND_CREATE{"UI_TEAMVIEW_OPEN_AND_CREATE"};
inline constexpr Notification<> UI_TEAMVIEW_NEARBYTEAM_OPEN{"UI_TEAMVIEW_NEARBYTEAM_OPEN"};
inline constexpr Notification<> UI_TEAMVIEW_INVITE_OPEN{"UI_TEAMVIEW_INVITE_OPEN"};
inline constexpr Notification<> SERVER_TEAM_GET_NEAR_TEAM{"SERVER_TEAM_GET_NEAR_TEAM"};
inline constexpr Notification<> SERVER_TEAM_GET_NEAR_PLAYER{"SERVER_TEAM_GET_NEAR_PLAYER"};
inline constexpr Notification<> SERVER_TEAM_DATA_MODIFY{"SERVER_TEAM_DATA_MODIFY"};
inline constexpr Notification<> SERVER_TEAM_CREATE{"SERVER_TEAM_CREATE"};
// Here and in the next constant the string is shorter than the identifier, so a search for one
// does not find the other.
inline constexpr Notification<> SERVER_TEAM_INVITE_TO_TEAM{"INVITE_TO_TEAM"};
inline constexpr Notification<> SERVER_TEAM_APPLY_TO_JOIN{"APPLY_TO_JOIN"};
inline constexpr Notification<> SERVER_TEAM_AGREE_JOIN_TEAM{"SERVER_TEAM_AGREE_JOIN_TEAM"};
inline constexpr Notification<> SERVER_SEND_TO_TEAMMATE_SCENE{"SERVER_SEND_TO_TEAMMATE_SCENE"};
inline constexpr Notification<> SERVER_TEAM_UPDATE_MEMBER_HP{"SERVER_TEAM_UPDATE_MEMBER_HP"};
inline constexpr Notification<> SERVER_LOBBY_ROOM_UPDATE{"SERVER_LOBBY_ROOM_UPDATE"};
inline constexpr Notification<> LOBBY_AUTO_MATCH{"LOBBY_AUTO_MATCH"};
inline constexpr Notification<> HIDE_TEAMACCEPTINVITE_VIEW{"HIDE_TEAMACCEPTINVITE_VIEW"};

}  // namespace G::NotificationConstant
