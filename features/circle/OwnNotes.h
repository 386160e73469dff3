#pragma once

namespace G::NotificationConstant {

inline constexpr char RED_ENVELOPE_SEND_UI_CLOSE[] = "RED_ENVELOPE_SEND_UI_CLOSE";
inline constexpr char RED_ENVELOPE_TAKE_UI_OPEN[] = "RED_ENVELOPE_TAKE_UI_OPEN";
inline constexpr char RED_ENVELOPE_DETAIL_UI_OPEN[] = "RED_ENVELOPE_DETAIL_UI_OPEN";
inline constexpr char RED_ENVELOPE_NEW_RED_ADD[] = "RED_ENVELOPE_NEW_RED_ADD";
inline constexpr char RED_ENVELOPE_END_UI_OPEN[] = "RED_ENVELOPE_END_UI_OPEN";
inline constexpr char RED_ENVELOPE_BROADCAST_UI_OPEN[] = "RED_ENVELOPE_BROADCAST_UI_OPEN";
inline constexpr char UPDATE_CIRCLE_SAYS_DATA[] = "UPDATE_CIRCLE_SAYS_DATA";
inline constexpr char UPDATE_MY_SAYS_DATA[] = "UPDATE_MY_SAYS_DATA";
inline constexpr char UPDATE_OTHER_SAYS_DATA[] = "UPDATE_OTHER_SAYS_DATA";
inline constexpr char UPDATE_SQUARE_SAYS_DATA[] = "UPDATE_SQUARE_SAYS_DATA";
inline constexpr char UPDATE_CIRCLE_RANK_DATA[] = "UPDATE_CIRCLE_RANK_DATA";
inline constexpr char UPDATE_MYCIRCLE_BASEDATA[] = "UPDATE_CIRCLE_BASEDATA";
inline constexpr char UPDATE_OTHERCIRCLE_BASEDATA[] = "UPDATE_OTHERCIRCLE_BASEDATA";
inline constexpr char UPDATE_SEEMEDATA[] = "UPDATE_SEEMEDATA";
inline constexpr char UPDATE_MYMESSAGEDATA[] = "UPDATE_MYMESSAGEDATA";
inline constexpr char UPLOAD_PHOTO_SUC[] = "UPLOAD_PHOTO_SUC";
inline constexpr char CHANGE_AVATORSUC[] = "CHANGE_AVATORSUC";
inline constexpr char DELETE_PHOTOSUC[] = "DELETE_PHOTOSUC";
inline constexpr char SHOW_MYMESSAGEINFO[] = "SHOW_MYMESSAGEINFO";
inline constexpr char UPDATA_MYSIGN[] = "UPDATASIGN";
inline constexpr char DELETE_SIGNSUC[] = "DELETE_SIGNSUC";
inline constexpr char SEND_SIGNSUC[] = "SEND_SIGNSUC";
inline constexpr char UPDATA_OTHERSIGN[] = "UPDATA_OTHERSIGN";
inline constexpr char UPDATE_RECEIVEGIFT_RECORD[] = "UPDATE_RECEIVEGIFT_RECORD";
inline constexpr char UPDATE_EGIFT_AND_MEDALIST[] = "UPDATE_EGIFT_AND_MEDALIST";
inline constexpr char UPDATE_OTHERGIFT[] = "UPDATE_OTHERGIFT";
inline constexpr char GTE_PHOTOZANINFO_SUC[] = "GTE_PHOTOZANINFO_SUC";
inline constexpr char ZAN_HEAD_SUC[] = "ZAN_HEAD_SUC";
inline constexpr char CIRCLE_NEW[] = "CIRCLE_NEW";

}  // namespace G::NotificationConstant
