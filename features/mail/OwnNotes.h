#pragma once

#include "framework/Notification.h"

namespace G {
// What only the selected mail has told.
struct MailDetail {
  std::string text, gifts;
};
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<> MAIL_OPEN{"MAIL_OPEN"};
inline constexpr Notification<> MAIL_CLOSE{"MAIL_CLOSE"};
inline constexpr Notification<> MAIL_INIT_FINISHED{"MAIL_INIT_FINISHED"};
inline constexpr Notification<MailDetail> MAIL_DETAIL_REFRESH{"MAIL_DETAIL_REFRESH"};
inline constexpr Notification<> MAIL_AMOUNT_CHANGE{"MAIL_AMOUNT_CHANGE"};
// Mails have changed. With true the selected one too, whose text is then asked for again.
inline constexpr Notification<bool> MAIL_DETAIL_UPDATE_ON_ADD_UPDATE{"MAIL_DETAIL_UPDATE_ON_ADD_UPDATE"};

// Nobody sends these yet.
inline constexpr Notification<> MAIL_VIEW_CLOSE{"MAIL_VIEW_CLOSE"};

// Nobody sends or hears these yet.
inline constexpr Notification<> MAIL_RECEIVE_NEW_MAIL{"MAIL_RECEIVE_NEW_MAIL"};
inline constexpr Notification<> MAIL_REFRESH_MAIL{"MAIL_REFRESH_MAIL"};
inline constexpr Notification<> MAIL_RECEIVE_NEW_SHOW_RED_POINT{"MAIL_RECEIVE_NEW_SHOW_RED_POINT"};

}  // namespace G::NotificationConstant
