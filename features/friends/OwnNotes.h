/*
 * Names the notes that the friend, sworn, marriage and teacher-student features exchange inside
 * the client. Each constant ties a string to the type of payload that goes with it, and empty
 * angle brackets mean none. FriendFunctionProxyRequests.cpp passes some of them to
 * SendNotification, with a value of that type where there is one. The namespace is shared with
 * FriendNotes.h, so a name defined in both would break each source that includes the two. As
 * inline constants they are one object for the whole program, however many sources include them.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// The definition must have the same parameter pack as its template head, or the two declarations
// clash.
template <class...>
struct IdValueVO;
struct FocusParameter;
struct FriendVO;
struct TeacherStudentInfoVO;
}  // namespace G

namespace G::NotificationConstant {

// Has no payload, unlike OPEN_ADD_FRIEND_VIEW further down, which takes a FocusParameter. The two
// are separate notes, and hearing one doesn't mean hearing the other.
inline constexpr Notification<> OPEN_ADD_FRIEND_VIEW_TWO{"OPEN_ADD_FRIEND_VIEW_TWO"};
inline constexpr Notification<> UN_LOCK_SOCIALCONNECTION{"UN_LOCK_SOCIALCONNECTION"};
// Opening takes a FocusParameter and closing a bool. MASTER_SHOW_ENTRY, MARRY_VIEW_OPEN and
// PANEL_SWORN_OPEN are paired with their closing notes in the same way, but
// SOCIAL_CONNECTIONS_CLOSE in FriendNotes.h carries nothing.
inline constexpr Notification<Ptr<FocusParameter>> FRIEND_FUNCTION_OPEN{"FRIEND_FUNCTION_OPEN"};
inline constexpr Notification<bool> FRIEND_FUNCTION_CLOSE{"FRIEND_FUNCTION_CLOSE"};
inline constexpr Notification<Ptr<FriendVO>> FRIEND_FUNCTION_ADD{"FRIEND_FUNCTION_ADD"};
// Only the id travels, whereas FRIEND_FUNCTION_ADD hands over the whole record. A receiver that
// needs more has to look it up, and SearchOneFriendInfo finds a role only while it is in the
// friend list.
inline constexpr Notification<std::int64_t> FRIEND_FUNCTION_DEL{"FRIEND_FUNCTION_DEL"};
inline constexpr Notification<> FRIEND_ADD_CHANGE{"FRIEND_ADD_CHANGE"};
// Carries the record, though FriendFunctionProxy::SendToRemoveRole needs just its id and finds the
// group by itself.
inline constexpr Notification<Ptr<FriendVO>> FRIEND_GROUP_REMOVE_ROLE{"FRIEND_GROUP_REMOVE_ROLE"};
inline constexpr Notification<Ptr<FriendVO>> FRIEND_SHOW_CHANGE_GROUP{"FRIEND_SHOW_CHANGE_GROUP"};
inline constexpr Notification<std::int64_t> FRIEND_ADD_BLACKLIST{"FRIEND_ADD_BLACKLIST"};
inline constexpr Notification<> FRIEND_REFRESH_ALL_DATA{"FRIEND_REFRESH_ALL_DATA"};
// Not the same as FRIEND_RECEIVE_NEW_APPLY in FriendNotes.h. Neither has a payload, so the
// compiler can't tell a mix-up of the two.
inline constexpr Notification<> FRIEND_HANDLE_RECEIVE_NEW_APPLY{"FRIEND_HANDLE_RECEIVE_NEW_APPLY"};
// The list alone doesn't say what has happened. The type sent along does, one of the strings in
// FriendFunctionProxy such as kGroupsLoaded or kRolesFound, so a receiver has to look at the type
// before it uses the list.
inline constexpr Notification<List<Ptr<FriendVO>>> FRIEND_SEND_TO_SHOW_VIEW{"FRIEND_SEND_TO_SHOW_VIEW"};
// About a single record; FRIEND_REFRESH_ALL_DATA has no payload and so names no role.
inline constexpr Notification<Ptr<FriendVO>> FRIEND_REFRESH_DATA{"FRIEND_REFRESH_DATA"};
// The int is not the role: ids are 64 bits wide. Whom the note is about is read from
// FriendFunctionProxy::WantedContact().
inline constexpr Notification<int> FRIEND_INSERT_ONE_LATELY_LINKMAN{"FRIEND_INSERT_ONE_LATELY_LINKMAN"};
// Sent for each wish that arrives, also while earlier ones still wait, so a receiver must cope
// with a window that is already open.
inline constexpr Notification<> FRIEND_SHOW_WISH_UI{"FRIEND_SHOW_WISH_UI"};
// Sent after an answer is confirmed while more wishes wait. By then the answered one has been
// removed, so the front of m_friendWishVoList is the next to show.
inline constexpr Notification<> FRIEND_REFRESH_WISH_UI{"FRIEND_REFRESH_WISH_UI"};
// The string picks the effect: "EggEffect" for an egg, "FlowerEffect" for every other type of
// answer. Sender and receiver must agree on these words, so change them on both sides.
inline constexpr Notification<std::string> FRIEND_PLAY_WISH_TEXIAO{"FRIEND_PLAY_WISH_TEXIAO"};
inline constexpr Notification<Ptr<FriendVO>> ROLE_OPERATION_VIEW_RECEIVE_PLAYER_INFO{
    "ROLE_OPERATION_VIEW_RECEIVE_PLAYER_INFO"};
// Brings an id and no record, unlike ROLE_OPERATION_VIEW_RECEIVE_PLAYER_INFO, so a receiver can't
// take the name or level from it.
inline constexpr Notification<std::int64_t> ROLE_OPERATION_VIEW_ROLE_HAS_DELETED{
    "ROLE_OPERATION_VIEW_ROLE_HAS_DELETED"};
inline constexpr Notification<std::int64_t> SEE_PLAYER_EQUIPMENT_SHOW{"SEE_PLAYER_EQUIPMENT_SHOW"};
inline constexpr Notification<> UI_CLOSE_ANIMATION_ACTION{"UI_CLOSE_ANIMATION_ACTION"};
// Despite the prefix these are notes inside the client. The commands that go to the server are the
// CMD_ values of ProtocolIn, which are passed to Request.
inline constexpr Notification<> CMD_SWORN_UP{"CMD_SWORN_UP"};
inline constexpr Notification<> CMD_SWORN_RENAME{"CMD_SWORN_RENAME"};
inline constexpr Notification<> CMD_SWORN_EXIT{"CMD_SWORN_EXIT"};
inline constexpr Notification<> CMD_SWORN_CREATE{"CMD_SWORN_CREATE"};
inline constexpr Notification<> CMD_SWORNSHIP1{"CMD_SWORNSHIP1"};
inline constexpr Notification<> CMD_FRIENDLY_SEARCH{"CMD_FRIENDLY_SEARCH"};
inline constexpr Notification<Ptr<FocusParameter>> MASTER_SHOW_ENTRY{"MASTER_SHOW_ENTRY"};
inline constexpr Notification<bool> MASTER_HIDE_ENTRY{"MASTER_HIDE_ENTRY"};
inline constexpr Notification<> TS_SHOW_SETTING{"TS_SHOW_SETTING"};
// The two bools have no names here and are told apart by position alone; swapping them still
// compiles, so check both sender and receiver when changing either.
inline constexpr Notification<Ptr<IdValueVO<bool, bool>>> TS_SHOW_ACCEPT_STUDENT{"TS_SHOW_ACCEPT_STUDENT"};
inline constexpr Notification<> TS_CLOSE_ACCEPT_STUDENT{"TS_CLOSE_ACCEPT_STUDENT"};
inline constexpr Notification<> TS_SHOW_GIVE_POWER{"TS_SHOW_GIVE_POWER"};
// This and the next note only say that something is new. The receiver fetches the list itself,
// while TS_TEACHER_STUDENT_INFO_UPDATE brings its data along.
inline constexpr Notification<> TS_LIST_SETTING_UPDATE{"TS_LIST_SETTING_UPDATE"};
inline constexpr Notification<> TS_LIST_RECOMMEND_UPDATE{"TS_LIST_RECOMMEND_UPDATE"};
inline constexpr Notification<Ptr<TeacherStudentInfoVO>> TS_TEACHER_STUDENT_INFO_UPDATE{
    "TS_TEACHER_STUDENT_INFO_UPDATE"};
inline constexpr Notification<> TS_TEACHER_STUDENT_CONFIG_UPDATE{"TS_TEACHER_STUDENT_CONFIG_UPDATE"};
inline constexpr Notification<std::string> MY_ADDRESS_UPDATE{"MY_ADDRESS_UPDATE"};

// Nobody hears these yet.
inline constexpr Notification<Ptr<FocusParameter>> MARRY_VIEW_OPEN{"MARRY_VIEW_OPEN"};
inline constexpr Notification<bool> MARRY_VIEW_CLOSE{"MARRY_VIEW_CLOSE"};
// Like the other role operations after it, this has no payload: a listener can't learn from the
// note which role is meant.
inline constexpr Notification<> ROLE_OPERATION_VIEW_REMOVE_LATELY_LIST{"ROLE_OPERATION_VIEW_REMOVE_LATELY_LIST"};
inline constexpr Notification<> ROLE_OPERATION_VIEW_LOOK_BOOTH{"ROLE_OPERATION_VIEW_LOOK_BOOTH"};
inline constexpr Notification<> ROLE_OPERATION_VIEW_QIECUO{"ROLE_OPERATION_VIEW_QIECUO"};
inline constexpr Notification<> ROLE_OPERATION_VIEW_XIANSHI_QIECUO{"ROLE_OPERATION_VIEW_XIANSHI_QIECUO"};
inline constexpr Notification<> ROLE_OPERATION_VIEW_ACTIVE_FACE{"ROLE_OPERATION_VIEW_ACTIVE_FACE"};
inline constexpr Notification<> ROLE_OPERATION_VIEW_FUQI_CHUANSONG{"ROLE_OPERATION_VIEW_FUQI_CHUANSONG"};
inline constexpr Notification<> ROLE_OPERATION_VIEW_ZHIDING_JIAOYI{"ROLE_OPERATION_VIEW_ZHIDING_JIAOYI"};
inline constexpr Notification<Ptr<FocusParameter>> PANEL_SWORN_OPEN{"PANEL_SWORN_OPEN"};
inline constexpr Notification<bool> PANEL_SWORN_CLOSE{"PANEL_SWORN_CLOSE"};

// Nobody sends these yet.
inline constexpr Notification<Ptr<FocusParameter>> OPEN_ADD_FRIEND_VIEW{"OPEN_ADD_FRIEND_VIEW"};
inline constexpr Notification<> FRIEND_RESET_TAB{"FRIEND_RESET_TAB"};
inline constexpr Notification<int> PLAY_ANIMATION{"PLAY_ANIMATION"};

// Nobody sends or hears these yet.
inline constexpr Notification<> Close_SocialConnectionNav{"Close_SocialConnectionNav"};
// With empty angle brackets a note can't hand over data. Whoever puts one of these to use and
// needs some has to change the payload type here first.
inline constexpr Notification<> FRIEND_FUNCTION_LOAD{"FRIEND_FUNCTION_LOAD"};
inline constexpr Notification<> FRIEND_PERINFO_OPEN{"FRIEND_PERINFO_OPEN"};
inline constexpr Notification<> FRIEND_PERINFO_CLOSE{"FRIEND_PERINFO_CLOSE"};
inline constexpr Notification<> FRIEND_PERINFO_LOAD{"FRIEND_PERINFO_LOAD"};
inline constexpr Notification<> FRIEND_PERINFO_SAVE{"FRIEND_PERINFO_SAVE"};
inline constexpr Notification<> FRIEND_ADD_OPEN{"FRIEND_ADD_OPEN"};
inline constexpr Notification<> FRIEND_ADD_CLOSE{"FRIEND_ADD_CLOSE"};
inline constexpr Notification<> FRIEND_ADD_SEARCH_ID{"FRIEND_ADD_SEARCH_ID"};
inline constexpr Notification<> FRIEND_TRANSCATION_OPEN{"FRIEND_TRANSCATION_OPEN"};
inline constexpr Notification<> FRIEND_TRANSCATION_CLOSE{"FRIEND_TRANSCATION_CLOSE"};
inline constexpr Notification<> FRIEND_SEND_GIFTS{"FRIEND_SEND_GIFTS"};
inline constexpr Notification<> MARRY_WEDDING_VIEW_HIDE{"MARRY_WEDDING_VIEW_HIDE"};
inline constexpr Notification<> MARRY_WEDDING_LIST_LOADED{"MARRY_WEDDING_LIST_LOADED"};
inline constexpr Notification<> MARRY_CONFIRM_STEP{"MARRY_CONFIRM_STEP"};
inline constexpr Notification<> MARRY_CONFIRM_RECEIVE_AGREE{"MARRY_CONFIRM_RECEIVE_AGREE"};
inline constexpr Notification<> MARRY_CONFIRM_RECEIVE_LOVER_LEAVE{"MARRY_CONFIRM_RECEIVE_LOVER_LEAVE"};
// The constant and its string differ: the name the note carries at run time is MARRY_START. Search
// for both when tracing it.
inline constexpr Notification<> MARRY_WEDDING_START{"MARRY_START"};
inline constexpr Notification<> MARRY_WEDDING_LOADED{"MARRY_WEDDING_LOADED"};
inline constexpr Notification<> MARRY_WEDDING_REFRESH_TIME{"MARRY_WEDDING_REFRESH_TIME"};
inline constexpr Notification<> MARRY_WEDDING_REFRESH_CANDY{"MARRY_WEDDING_REFRESH_CANDY"};
inline constexpr Notification<> MARRY_WEDDING_CREATE_HONGBAO{"MARRY_WEDDING_CREATE_HONGBAO"};
inline constexpr Notification<> MARRY_WEDDING_VIEW_CLOSE{"MARRY_WEDDING_VIEW_CLOSE"};
inline constexpr Notification<> MARRY_INVITATION_VIEW_SHOW{"MARRY_INVITATION_VIEW_SHOW"};
inline constexpr Notification<> MARRY_INVITATION_VIEW_CLOSE{"MARRY_INVITATION_VIEW_CLOSE"};
inline constexpr Notification<> MARRY_DIVORCE_VIEW_SHOW{"MARRY_DIVORCE_VIEW_SHOW"};
inline constexpr Notification<> MARRY_DIVORCE_AGREE_RECEIVE{"MARRY_DIVORCE_AGREE_RECEIVE"};
// Separate from MARRY_WEDDING_REFRESH_TIME above, in spite of the similar name.
inline constexpr Notification<> MARRY_REFRESH_MARRY_TIME{"MARRY_REFRESH_MARRY_TIME"};
inline constexpr Notification<> MARRY_OPEN_MARRYTASK_SURE_VIEW{"MARRY_OPEN_MARRYTASK_SURE_VIEW"};
inline constexpr Notification<> MARRY_AGREE_TASK{"MARRY_AGREE_TASK"};
inline constexpr Notification<> MARRY_SHOW_DES_VIEW{"MARRY_SHOW_DES_VIEW"};
inline constexpr Notification<> MARRY_START_XUNYOU{"MARRY_START_XUNYOU"};
inline constexpr Notification<> MARRY_SHOW_SCORE{"MARRY_SHOW_SCORE"};
inline constexpr Notification<> MARRY_DEMONSTRATION_CANDY_VIEW_HIDE{"MARRY_DEMONSTRATION_CANDY_VIEW_HIDE"};
inline constexpr Notification<> MARRY_DEMONSTRATION_QUERY_VIEW_SHOW{"MARRY_DEMONSTRATION_QUERY_VIEW_SHOW"};
inline constexpr Notification<> MARRY_DEMONSTRATION_QUERY_VIEW_HIDE{"MARRY_DEMONSTRATION_QUERY_VIEW_HIDE"};
inline constexpr Notification<> MARRY_DEMONSTRATION_ENTER_AREA{"MARRY_DEMONSTRATION_ENTER_AREA"};
inline constexpr Notification<> MARRY_DEMONSTRATION_LEAVE_AREA{"MARRY_DEMONSTRATION_LEAVE_AREA"};
inline constexpr Notification<> MARRY_DEMONSTRATION_START{"MARRY_DEMONSTRATION_START"};
inline constexpr Notification<> MARRY_DEMONSTRATION_END{"MARRY_DEMONSTRATION_END"};
inline constexpr Notification<> ROLE_OPERATION_VIEW_SEND{"ROLE_OPERATION_VIEW_SEND"};
// FRIEND_SHOW_CHANGE_GROUP is the note that brings the friend's record for this subject; this one
// brings nothing.
inline constexpr Notification<> ROLE_OPERATION_VIEW_CHANGE_GROUP{"ROLE_OPERATION_VIEW_CHANGE_GROUP"};
inline constexpr Notification<> ROLE_OPERATION_VIEW_REMOVE_OUT_GROUP{"ROLE_OPERATION_VIEW_REMOVE_OUT_GROUP"};
inline constexpr Notification<> ROLE_OPERATION_VIEW_INVITE_TEAMS{"ROLE_OPERATION_VIEW_INVITE_TEAMS"};
inline constexpr Notification<> ROLE_OPERATION_VIEW_APPLY_IN_GANG{"ROLE_OPERATION_VIEW_APPLY_IN_GANG"};
inline constexpr Notification<> ROLE_OPERATION_VIEW_REMOVE_BLACK_LIST{"ROLE_OPERATION_VIEW_REMOVE_BLACK_LIST"};
inline constexpr Notification<> SEND_TO_GET_PLAYER_EQUIP_INFO{"SEND_TO_GET_PLAYER_EQUIP_INFO"};
inline constexpr Notification<> SEND_TO_GET_EQUIP_DETAIL{"SEND_TO_GET_EQUIP_DETAIL"};
inline constexpr Notification<> UI_SOCIALVIEW_OPEN{"UI_SOCIALVIEW_OPEN"};
inline constexpr Notification<> UI_FRIENDAPPLYVIEW_OPEN{"UI_FRIENDAPPLYVIEW_OPEN"};
inline constexpr Notification<> SERVER_SOCIAL_MODIFY{"SERVER_SOCIAL_MODIFY"};
inline constexpr Notification<> SERVER_SOCIAL_GET_NEAR_BY_PLAYER{"SERVER_SOCIAL_GET_NEAR_BY_PLAYER"};
inline constexpr Notification<> SERVER_SOCIAL_APPLY_OK{"SERVER_SOCIAL_APPLY_OK"};
inline constexpr Notification<> SERVER_SOCIAL_WANTED_OK{"SERVER_SOCIAL_WANTED_OK"};
inline constexpr Notification<> FRIEND_APPLY{"FRIEND_APPLY"};
inline constexpr Notification<> OPEN_NEWSWORNUI{"OPEN_NEWSWORNUI"};
inline constexpr Notification<> PANEL_SWORN_UPDATE{"PANEL_SWORN_UPDATE"};
inline constexpr Notification<> PANEL_SHOW_SWORN_OPEN{"PANEL_SHOW_SWORN_OPEN"};
inline constexpr Notification<> SWORNVIEW_OPEN{"SWORNVIEW_OPEN"};
inline constexpr Notification<> SWORNVIEW_CLOSE{"SWORNVIEW_CLOSE"};
inline constexpr Notification<> SWORNVIEW_SORT_OPEN{"SWORNVIEW_SORT_OPEN"};
inline constexpr Notification<> CMD_SWORNSHIP_IN{"CMD_SWORNSHIP_IN"};
inline constexpr Notification<> CMD_SWORNSHIP_OUT{"CMD_SWORNSHIP_OUT"};
inline constexpr Notification<> CMD_SWORN_UI_IN{"CMD_SWORN_UI_IN"};
inline constexpr Notification<> CMD_SWORN_UI_OUT{"CMD_SWORN_UI_OUT"};
inline constexpr Notification<> CMD_SWORN_VOTE_IN{"CMD_SWORN_VOTE_IN"};
inline constexpr Notification<> CMD_SWORN_VOTE_OUT{"CMD_SWORN_VOTE_OUT"};
// This string is also the beginning of CMD_SWORN_SORTROLECLICK_BACK, so names have to be compared
// whole and not by prefix.
inline constexpr Notification<> CMD_SWORN_SORTROLECLICK{"CMD_SWORN_SORTROLECLICK"};
inline constexpr Notification<> CMD_SWORN_SORTROLECLICK_BACK{"CMD_SWORN_SORTROLECLICK_BACK"};
inline constexpr Notification<> CMD_SWORN_SORTROLECOMPLETE{"CMD_SWORN_SORTROLECOMPLETE"};
inline constexpr Notification<> CMD_SWORN_IMG_IN{"CMD_SWORN_IMG_IN"};
inline constexpr Notification<> CMD_SWORN_IMG_OUT{"CMD_SWORN_IMG_OUT"};
inline constexpr Notification<> CMD_SWORN_FRIENDLY_NOENOUGH{"CMD_SWORN_FRIENDLY_NOENOUGH"};
// Here too the string is not the constant's name: it lacks the UI part.
inline constexpr Notification<> SOCIAL_RELATION_UI_OPEN{"SOCIAL_RELATION_OPEN"};
inline constexpr Notification<> SOCIAL_PERSONAL_INFO_UPDATE{"SOCIAL_PERSONAL_INFO_UPDATE"};
inline constexpr Notification<> SOCIAL_FRIEND_UI_OPEN{"SOCIAL_FRIEND_UI_OPEN"};
// Spelled PERSONA, while SOCIAL_PERSONAL_INFO_UPDATE has PERSONAL; a text search for one misses
// the other.
inline constexpr Notification<> SOCIAL_PERSONA_INFO_UI_OPEN{"SOCIAL_PERSONA_INFO_UI_OPEN"};
inline constexpr Notification<> SOCIAL_RECOMMEND_FRIEND_UI_OPEN{"SOCIAL_RECOMMEND_FRIEND_UI_OPEN"};
inline constexpr Notification<> TS_ENTRY_SELECT{"TS_ENTRY_SELECT"};
inline constexpr Notification<> TS_SHOW_BEFORE_GET_TEACHER{"TS_SHOW_BEFORE_GET_TEACHER"};
inline constexpr Notification<> TS_SHOW_RECOMMEND{"TS_SHOW_RECOMMEND"};
inline constexpr Notification<> TS_SHOW_RECOMMEND_STAND_ALONE{"TS_SHOW_RECOMMEND_STAND_ALONE"};
inline constexpr Notification<> TS_SHOW_TEACHER_STUDENT_INFO{"TS_SHOW_TEACHER_STUDENT_INFO"};
inline constexpr Notification<> TS_SHOW_QUALIFICTION{"TS_SHOW_QUALIFICTION"};
// Carries no address, whereas MY_ADDRESS_UPDATE brings a string with it.
inline constexpr Notification<> PLAYER_ADDRESS_UPDATE{"PLAYER_ADDRESS_UPDATE"};
inline constexpr Notification<> UPDATENEWSWORNSHIP1{"UPDATENEWSWORNSHIP1"};
inline constexpr Notification<> EXITNEWSWORN{"EXITNEWSWORN"};
inline constexpr Notification<> UPDATE_ROLEVOTESTATE{"UPDATE_ROLEVOTESTATE"};

}  // namespace G::NotificationConstant
