/*
 * Declares further companion notifications, in the same namespace as those of CompanionNotes.h.
 * The template argument fixes what a note carries, and an empty one means it only says that
 * something happened. QTRecruitProxy shows the usual path: it stores a server answer first and
 * then sends the note, so listeners that read the proxy find the new state. The constants are
 * inline, so all sources that include the header share one definition of each.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// The payloads only name these types, so a declaration is enough here. Code that looks inside a
// TorvinVO or RoomVO has to include its definition.
struct TorvinVO;
struct RoomVO;
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<> OPENTORVIN_ZJPANEL{"OPENTORVIN_ZJPANEL"};
// QTRecruitProxy sends false after reading the full state and true after the answer to an upgrade.
// With true only m_TxjID is new; the grade and the experience are still those of the last full
// state.
inline constexpr Notification<bool> UPDATE_ZJINFO{"UPDATE_ZJINFO"};
// Carries the server's answer to a recruit, split at its commas and not parsed any further, so
// making sense of the pieces is left to the listener. The matching CLOSE_RECPANEL is in
// CompanionNotes.h.
inline constexpr Notification<List<std::string>> OPEN_RECPANEL{"OPEN_RECPANEL"};
inline constexpr Notification<> UPDATE_TORVIN_DATA{"UPDATE_TORVIN_DATA"};
inline constexpr Notification<> UPDATE_TORVIN_ADDPOINT_SUCCESSED{"UPDATE_TORVIN_ADDPOINT_SUCCESSED"};
inline constexpr Notification<> UPDATE_TORVIN_XILIAN_SUCCESSED{"UPDATE_TORVIN_XILIAN_SUCCESSED"};
inline constexpr Notification<> UPDATE_TORVIN_XILIAN_DATA{"UPDATE_TORVIN_XILIAN_DATA"};
inline constexpr Notification<> UPDATE_TORVIN_ZIZHIADDPOIN_DATA{"UPDATE_TORVIN_ZIZHIADDPOIN_DATA"};
inline constexpr Notification<> UPDATE_TORVIN_STUDYSKILL_SUCCESSED{"UPDATE_TORVIN_STUDYSKILL_SUCCESSED"};
inline constexpr Notification<> UPDATE_TORVIN_HEROUPLV_SUCCESSED{"UPDATE_TORVIN_HEROUPLV_SUCCESSED"};
// Unlike most of the success notes around it, this one carries a value, so its sender has to
// supply an int.
inline constexpr Notification<int> UPDATE_TORVIN_HEROLOCK_SUCCESSED{"UPDATE_TORVIN_HEROLOCK_SUCCESSED"};
// The entries are 64 bits wide; going through a list of int on the way would cut large values.
inline constexpr Notification<List<std::int64_t>> UPDATE_TORVIN_HEROLINEUP_SUCCESSED{
    "UPDATE_TORVIN_HEROLINEUP_SUCCESSED"};
inline constexpr Notification<> UPDATE_TORVIN_HEROCHANGENAME_SUCCESSED{"UPDATE_TORVIN_HEROCHANGENAME_SUCCESSED"};
inline constexpr Notification<> UPDATE_TORVIN_HEROSETISFIGHT_SUCCESSED{"UPDATE_TORVIN_HEROSETISFIGHT_SUCCESSED"};
// Carries a single 64-bit value, while the note for the list below carries nothing and leaves
// listeners to fetch the list themselves.
inline constexpr Notification<std::int64_t> UPDATE_TORVIN_DEAD_INFO{"UPDATE_TORVIN_DEAD_INFO"};
inline constexpr Notification<> UPDATE_TORVIN_DEADLIST_INFO{"UPDATE_TORVIN_DEADLIST_INFO"};
inline constexpr Notification<> UPDATE_TORVIN_ATTRIBUTE{"UPDATE_TORVIN_ATTRIBUTE"};
inline constexpr Notification<> OPEN_QTD_PRACTICE{"OPEN_QTD_PRACTICE"};
// The room travels with the note, whereas QTD_PRACTICE_UPDATE passes just an int.
inline constexpr Notification<Ptr<RoomVO>> QTD_PRACTICE_SUC{"QTD_PRACTICE_SUC"};
inline constexpr Notification<int> QTD_PRACTICE_UPDATE{"QTD_PRACTICE_UPDATE"};
inline constexpr Notification<> UPDATE_JACKPOT{"UPDATE_JACKPOT"};
inline constexpr Notification<> QTD_REDPOINT{"QTD_REDPOINT"};
// The payload is 64 bits wide, so a listener should keep it in a std::int64_t and not in an int.
inline constexpr Notification<std::int64_t> SELECT_TORVIN_HEAD{"SELECT_TORVIN_HEAD"};
inline constexpr Notification<> TORVIN_CULTURE_SUC{"TORVIN_CULTURE_SUC"};
inline constexpr Notification<> TORVIN_BREACH_SUC{"TORVIN_BREACH_SUC"};
inline constexpr Notification<> TORVIN_REBIRTH_SUC{"TORVIN_REBIRTH_SUC"};
inline constexpr Notification<> UPDATE_TORVIN_POWER{"UPDATE_TORVIN_POWER"};

// Nobody hears these yet.
inline constexpr Notification<> UPDATE_TORVIN_SKILLLOCK_DATA{"UPDATE_TORVIN_SKILLLOCK_DATA"};
inline constexpr Notification<int> UPDATE_TORVIN_HEROSETPRIORITY_SUCCESSED{"UPDATE_TORVIN_HEROSETPRIORITY_SUCCESSED"};
inline constexpr Notification<Ptr<TorvinVO>> UPDATE_TORVIN_IS_FIGHT_INFO{"UPDATE_TORVIN_IS_FIGHT_INFO"};
// Carries text, unlike UPDATE_TORVIN_DEAD_INFO with its number; despite the similar names, a
// handler for one doesn't fit the other.
inline constexpr Notification<std::string> UPDATE_TORVIN_DEAD_MAIN_INFO{"UPDATE_TORVIN_DEAD_MAIN_INFO"};

// Nobody sends or hears these yet.
inline constexpr Notification<> CLOSEXIEKE_ZJPANEL{"CLOSEXIEKE_ZJPANEL"};
// None of this group has a payload. If one is to carry something, its template argument here has
// to change along with its senders and listeners.
inline constexpr Notification<> OPEN_WAITING_TORVINGAINPANEL{"OPEN_WAITING_TORVINGAINPANEL"};
inline constexpr Notification<> CLOSE_TORVINGAINPANEL{"CLOSE_TORVINGAINPANEL"};
inline constexpr Notification<> OPEN_RECCOLLECTION{"OPEN_RECCOLLECTION"};
inline constexpr Notification<> SHOW_TORVIN{"SHOW_TORVIN"};
inline constexpr Notification<> SHOW_TORVIN_CHANGENAME{"SHOW_TORVIN_CHANGENAME"};
inline constexpr Notification<> SHOW_TORVIN_UPGRADE{"SHOW_TORVIN_UPGRADE"};
inline constexpr Notification<> SHOW_TORVIN_ADDPOINT{"SHOW_TORVIN_ADDPOINT"};
inline constexpr Notification<> SHOW_TORVIN_ADDPOINTPLAN{"SHOW_TORVIN_ADDPOINTPLAN"};
inline constexpr Notification<> SHOW_TORVIN_ADDPOINTPLANPROMPT{"SHOW_TORVIN_ADDPOINTPLANPROMPT"};
inline constexpr Notification<> SHOW_TORVIN_XIANGXIINFO{"SHOW_TORVIN_XIANGXIINFO"};
inline constexpr Notification<> SHOW_TORVIN_EMBATTLE{"SHOW_TORVIN_EMBATTLE"};
inline constexpr Notification<> SHOW_TORVIN_ZIZHIPEIYANG{"SHOW_TORVIN_ZIZHIPEIYANG"};
inline constexpr Notification<> SHOW_TORVIN_SKILLSTUDY{"SHOW_TORVIN_SKILLSTUDY"};
inline constexpr Notification<> SHOW_TORVIN_USEITEMRESETPOINT{"SHOW_TORVIN_USEITEMRESETPOINT"};
inline constexpr Notification<> SHOW_TORVIN_SKILLTIPS{"SHOW_TORVIN_SKILLTIPS"};
inline constexpr Notification<> DELETE_TORVIN_DEADLIST_INFO{"DELETE_TORVIN_DEADLIST_INFO"};
inline constexpr Notification<> SHOW_TORVIN_SHARE_UI{"SHOW_TORVIN_SHARE_UI"};
inline constexpr Notification<> OPEN_TORVIN_NAVIGATION{"OPEN_TORVIN_NAVIGATION"};
inline constexpr Notification<> SEND_CURTORVIN{"SEND_CURTORVIN"};
inline constexpr Notification<> OPEN_JACKPOT{"OPEN_JACKPOT"};
inline constexpr Notification<> OPEN_GETBIGREWARD{"OPEN_GETBIGREWARD"};
inline constexpr Notification<> OPEN_TORVIN_DECOMPOSE_VIEW{"OPEN_TORVIN_DECOMPOSE_VIEW"};
inline constexpr Notification<> OPEN_TORVIN_SHOW_VIEW{"OPEN_TORVIN_SHOW_VIEW"};
inline constexpr Notification<> OPEN_TORVIN_INFO_VIEW{"OPEN_TORVIN_INFO_VIEW"};
inline constexpr Notification<> OPEN_TORVIN_CULTURE_VIEW{"OPEN_TORVIN_CULTURE_VIEW"};
inline constexpr Notification<> OPEN_TORVIN_DEVOUR_VIEW{"OPEN_TORVIN_DEVOUR_VIEW"};
inline constexpr Notification<> OPEN_TORVIN_POTENTIAL_VIEW{"OPEN_TORVIN_POTENTIAL_VIEW"};
inline constexpr Notification<> OPEN_TORVIN_RECRUIT_VIEW{"OPEN_TORVIN_RECRUIT_VIEW"};
inline constexpr Notification<> OPEN_TORVIN_ALBUM_VIEW{"OPEN_TORVIN_ALBUM_VIEW"};
inline constexpr Notification<> UPDATE_TORVIN_SHOW_VIEW{"UPDATE_TORVIN_SHOW_VIEW"};
// The text ends in _VIEW and the constant's name doesn't, so looking for the full text won't lead
// to the places that use the constant.
inline constexpr Notification<> UPDATE_TORVIN_INFO{"UPDATE_TORVIN_INFO_VIEW"};
inline constexpr Notification<> UPDATE_TORVIN_CULTURE_VIEW{"UPDATE_TORVIN_CULTURE_VIEW"};
inline constexpr Notification<> UPDATE_TORVIN_DEVOUR_VIEW{"UPDATE_TORVIN_DEVOUR_VIEW"};
inline constexpr Notification<> UPDATE_TORVIN_POTENTIAL_VIEW{"UPDATE_TORVIN_POTENTIAL_VIEW"};
inline constexpr Notification<> UPDATE_TORVIN_RECRUIT_VIEW{"UPDATE_TORVIN_RECRUIT_VIEW"};
inline constexpr Notification<> UPDATE_TORVIN_ALBUM_VIEW{"UPDATE_TORVIN_ALBUM_VIEW"};
inline constexpr Notification<> OPEN_TORVIN_REBIRTH_VIEW{"OPEN_TORVIN_REBIRTH_VIEW"};
inline constexpr Notification<> SELECT_DEVOUR_TORVIN{"SELECT_DEVOUR_TORVIN"};
inline constexpr Notification<> CLOSE_QTLIMITTIMEREC_PANEL{"CLOSE_QTLIMITTIMEREC_PANEL"};
inline constexpr Notification<> OPEN_QTLIMITTIMEREC_PANEL{"OPEN_QTLIMITTIMEREC_PANEL"};
inline constexpr Notification<> OPEN_QTLIMITREWARD_PANEL{"OPEN_QTLIMITREWARD_PANEL"};
// Such a general name still lands in the shared namespace, so no header that is included together
// with this one may define another SELECT_PAGE.
inline constexpr Notification<> SELECT_PAGE{"SELECT_PAGE"};

}  // namespace G::NotificationConstant
