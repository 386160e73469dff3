/*
 * Declares the notes that the circle and red envelope windows are opened and refreshed with; the
 * type in angle brackets is what a note carries, and empty brackets mean it carries nothing. The
 * payload types are only declared here, so code that uses their contents must include their
 * definitions.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
struct PersonalInfoVO;
// Declared like this, an enum has int beneath it, and its definition must agree.
enum class RedEnvelopeSendType;
enum class RedEnvelopeType;
struct RedEnvelopeVO;
struct SendGetSomeOneSaysRequestVO;
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<Ptr<PersonalInfoVO>> SHOW_PERINFO_VIEW{"SHOW_PERINFO_VIEW"};
inline constexpr Notification<RedEnvelopeSendType> RED_ENVELOPE_UI_OPEN{"RED_ENVELOPE_UI_OPEN"};
inline constexpr Notification<RedEnvelopeType> RED_ENVELOPE_SEND_UI_OPEN{"RED_ENVELOPE_SEND_UI_OPEN"};
inline constexpr Notification<> RED_ENVELOPE_UPDATE_ALL{"RED_ENVELOPE_UPDATE_ALL"};
inline constexpr Notification<Ptr<RedEnvelopeVO>> RED_ENVELOPE_UPDATE_ONE{"RED_ENVELOPE_UPDATE_ONE"};
inline constexpr Notification<> RED_ENVELOPE_UPDATE_TAKE_NUM{"RED_ENVELOPE_UPDATE_TAKE_NUM"};
inline constexpr Notification<> SHOW_MY_CIRCLE{"SHOW_MY_CIRCLE"};
inline constexpr Notification<Ptr<SendGetSomeOneSaysRequestVO>> SHOW_OTHER_CIRCLE{"SHOW_OTHER_CIRCLE"};

// Nobody sends or hears these yet.
inline constexpr Notification<> SHOW_PICTUREDISPLAY{"SHOW_PICTUREDISPLAY"};

}  // namespace G::NotificationConstant
