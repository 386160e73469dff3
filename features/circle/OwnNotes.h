/*
 * Defines the notifications of the circle and its red packets as typed constants, each pairing a
 * name with the type of what it carries. A sender passes the constant and a matching payload to
 * SendNotification, as the red packet code does, so the two ends agree on the type through the
 * constant. Those with empty angle brackets carry nothing, and a listener has to fetch the state
 * it needs elsewhere. Being inline, each constant is one object for the whole program.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// Declarations are enough here, because the types only serve as template arguments. Code that
// creates a payload or looks into it has to include the full definition, and this header stays
// light for everyone else.
struct CircleContentVO;
struct LookInfo;
struct NoticesInfo;
struct RankDataVO;
struct RedEnvelopDetailVo;
struct RedEnvelopEndVO;
struct RedEnvelopeBroadCastVO;
struct RedEnvelopeVO;
struct SignInfoVO;
}  // namespace G

namespace G::NotificationConstant {

// Sent at the end of sendRedEnvelope, once its early checks are passed.
inline constexpr Notification<> RED_ENVELOPE_SEND_UI_CLOSE{"RED_ENVELOPE_SEND_UI_CLOSE"};
// Asks for the password: takeRedEnvelope sends it with the listed packet instead of a request when
// the packet is of type KEY.
inline constexpr Notification<Ptr<RedEnvelopeVO>> RED_ENVELOPE_TAKE_UI_OPEN{"RED_ENVELOPE_TAKE_UI_OPEN"};
inline constexpr Notification<Ptr<RedEnvelopDetailVo>> RED_ENVELOPE_DETAIL_UI_OPEN{"RED_ENVELOPE_DETAIL_UI_OPEN"};
// Follows the server's answer to an attempt to take a packet, with the amount won and the sender's
// name.
inline constexpr Notification<Ptr<RedEnvelopEndVO>> RED_ENVELOPE_END_UI_OPEN{"RED_ENVELOPE_END_UI_OPEN"};
// Announces a packet that is new to the list and still untaken. It carries a sender, a text and a
// target, not the packet itself, so a listener gets no id from it.
inline constexpr Notification<Ptr<RedEnvelopeBroadCastVO>> RED_ENVELOPE_BROADCAST_UI_OPEN{
    "RED_ENVELOPE_BROADCAST_UI_OPEN"};
// This and the next three share one payload type, so the compiler won't notice if one is used in
// place of another.
inline constexpr Notification<List<Ptr<CircleContentVO>>> UPDATE_CIRCLE_SAYS_DATA{"UPDATE_CIRCLE_SAYS_DATA"};
inline constexpr Notification<List<Ptr<CircleContentVO>>> UPDATE_MY_SAYS_DATA{"UPDATE_MY_SAYS_DATA"};
inline constexpr Notification<List<Ptr<CircleContentVO>>> UPDATE_OTHER_SAYS_DATA{"UPDATE_OTHER_SAYS_DATA"};
inline constexpr Notification<List<Ptr<CircleContentVO>>> UPDATE_SQUARE_SAYS_DATA{"UPDATE_SQUARE_SAYS_DATA"};
inline constexpr Notification<Ptr<RankDataVO>> UPDATE_CIRCLE_RANK_DATA{"UPDATE_CIRCLE_RANK_DATA"};
// The string differs from the constant's name, so a search for one doesn't find the other; the
// same goes for UPDATA_MYSIGN and SHARE_TO_CIRCLE.
inline constexpr Notification<> UPDATE_MYCIRCLE_BASEDATA{"UPDATE_CIRCLE_BASEDATA"};
inline constexpr Notification<> UPDATE_OTHERCIRCLE_BASEDATA{"UPDATE_OTHERCIRCLE_BASEDATA"};
// This list and the next hold their entries by value, unlike the lists of Ptr above, so whoever
// touches them needs the complete type of the entry.
inline constexpr Notification<List<LookInfo>> UPDATE_SEEMEDATA{"UPDATE_SEEMEDATA"};
inline constexpr Notification<List<NoticesInfo>> UPDATE_MYMESSAGEDATA{"UPDATE_MYMESSAGEDATA"};
inline constexpr Notification<Ptr<CircleContentVO>> SHOW_MYMESSAGEINFO{"SHOW_MYMESSAGEINFO"};
inline constexpr Notification<> UPDATE_RECEIVEGIFT_RECORD{"UPDATE_RECEIVEGIFT_RECORD"};
inline constexpr Notification<> UPDATE_EGIFT_AND_MEDALIST{"UPDATE_EGIFT_AND_MEDALIST"};
inline constexpr Notification<> CIRCLE_NEW{"CIRCLE_NEW"};

// Nobody hears these yet.
inline constexpr Notification<> RED_ENVELOPE_NEW_RED_ADD{"RED_ENVELOPE_NEW_RED_ADD"};
inline constexpr Notification<> UPLOAD_PHOTO_SUC{"UPLOAD_PHOTO_SUC"};
inline constexpr Notification<> CHANGE_AVATORSUC{"CHANGE_AVATORSUC"};
inline constexpr Notification<> DELETE_PHOTOSUC{"DELETE_PHOTOSUC"};
inline constexpr Notification<Ptr<SignInfoVO>> UPDATA_MYSIGN{"UPDATASIGN"};
inline constexpr Notification<> DELETE_SIGNSUC{"DELETE_SIGNSUC"};
inline constexpr Notification<> SEND_SIGNSUC{"SEND_SIGNSUC"};
inline constexpr Notification<Ptr<SignInfoVO>> UPDATA_OTHERSIGN{"UPDATA_OTHERSIGN"};
inline constexpr Notification<> UPDATE_OTHERGIFT{"UPDATE_OTHERGIFT"};
inline constexpr Notification<> GTE_PHOTOZANINFO_SUC{"GTE_PHOTOZANINFO_SUC"};
inline constexpr Notification<> ZAN_HEAD_SUC{"ZAN_HEAD_SUC"};

// Nobody sends or hears these yet.
inline constexpr Notification<> RED_ENVELOPE_UPDATE_DETAIL{"RED_ENVELOPE_UPDATE_DETAIL"};
inline constexpr Notification<> SHOW_CIRCLEDETAILS{"SHOW_CIRCLEDETAILS"};
inline constexpr Notification<> SHOW_CIRCLESQUARE{"SHOW_CIRCLESQUARE"};
inline constexpr Notification<> SHOW_CIRCLE_RANK{"SHOW_CIRCLE_RANK"};
inline constexpr Notification<> SHOW_CIRCLE_EDITOR{"SHOW_CIRCLE_EDITOR"};
inline constexpr Notification<> SHOW_CIRCLE_EDITOR_SHARE{"SHOW_CIRCLE_EDITOR_SHARE"};
inline constexpr Notification<> UPDATA_CIRCLEDECORATE{"UPDATA_CIRCLEDECORATE"};
inline constexpr Notification<> SHOW_SEEME{"SHOW_SEEME"};
inline constexpr Notification<> UPDATE_MYCONCERNDATA{"UPDATE_MYCONCERNDATA"};
inline constexpr Notification<> SHOW_CHANGE_HEADICON{"SHOW_CHANGE_HEADICON"};
inline constexpr Notification<> SHOW_MYGIFT{"SHOW_MYGIFT"};
inline constexpr Notification<> SHOW_CHANGEHEAD{"SHOW_CHANGEHEAD"};
inline constexpr Notification<> SHOW_ATVIEW{"SHOW_ATVIEW"};
inline constexpr Notification<> ATPEOPLE_SUC{"ATPEOPLE_SUC"};
inline constexpr Notification<> SHOW_OPERATIONREPORT{"SHOW_OPERATIONREPORT"};
inline constexpr Notification<> SHOW_DELETECOMMENT{"SHOW_DELETECOMMENT"};
inline constexpr Notification<> RECORDSOUND_END{"RECORDSOUND_END"};
inline constexpr Notification<> SHOW_VIDEO_PLAY{"SHOW_VIDEO_PLAY"};
inline constexpr Notification<> SHOW_QUICK_GIVENGIFT{"SHOW_QUICK_GIVENGIFT"};
inline constexpr Notification<> PRETEND_DELETE_SUC{"PRETEND_DELETE_SUC"};
inline constexpr Notification<> OPEN_SOUND_RECORDING{"OPEN_SOUND_RECORDING"};
inline constexpr Notification<> OPEN_SOUND_EDITOR{"OPEN_SOUND_EDITOR"};
inline constexpr Notification<> OPEN_ATFRIEND_UI{"OPEN_ATFRIEND_UI"};
inline constexpr Notification<> OPEN_ATFRIEND_UI2{"OPEN_ATFRIEND_UI2"};
inline constexpr Notification<> OPEN_ZANHEAD_UI{"OPEN_ZANHEAD_UI"};
inline constexpr Notification<> SHARE_TO_CIRCLE{"SHARE_CIRCLE"};
inline constexpr Notification<> DELETE_PICTURE{"DELETE_PICTURE"};
inline constexpr Notification<> OPEN_PHONE_CAMERA_VIEW{"OPEN_PHONE_CAMERA_VIEW"};
inline constexpr Notification<> PHOTOGRAPH_SUC{"PHOTOGRAPH_SUC"};
inline constexpr Notification<> LITTLEINTERFACE_SHOW{"LITTLEINTERFACE_SHOW"};
inline constexpr Notification<> LITTLEINTERFACE_CLOSE{"LITTLEINTERFACE_CLOSE"};
// SHOW and HSHOW, like CLOSE and HIDE, are separate notifications: hearing one of a pair doesn't
// bring the other.
inline constexpr Notification<> BOTTOM_BAR_SHOW{"BOTTOM_BAR_SHOW"};
inline constexpr Notification<> BOTTOM_BAR_CLOSE{"BOTTOM_BAR_CLOSE"};
inline constexpr Notification<> BOTTOM_BAR_HIDE{"BOTTOM_BAR_HIDE"};
inline constexpr Notification<> BOTTOM_BAR_HSHOW{"BOTTOM_BAR_HSHOW"};
inline constexpr Notification<> BOTTOM_HIDE_BUTTON{"BOTTOM_HIDE_BUTTON"};
inline constexpr Notification<> BOTTOM_SHOW_BUTTON{"BOTTOM_SHOW_BUTTON"};
inline constexpr Notification<> BOTTOM_FRAME_INIT{"BOTTOM_FRAME_INIT"};
inline constexpr Notification<> BOTTOM_TIEZHI_INIT{"BOTTOM_TIEZHI_INIT"};

}  // namespace G::NotificationConstant
