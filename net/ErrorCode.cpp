#include "net/ErrorCode.h"

#include "features/companions/CompanionNotes.h"
#include "features/friends/FriendNotes.h"
#include "framework/Note.h"
#include "net/Asked.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "ui/dialogs/PopTips.h"
#include "util/Text.h"

namespace G {

void ErrorCode::CheckError(int error) {
  ActivityIndicator::HideActivityIndicatorView();
  AnyAsked::Refused();
  if (error == ERR_FRIEND_WISH_ERROR) NoteSender::SendNotification(NotificationConstant::FRIEND_CLOSE_WISH_UI);
  if (error == ERR_ACTIVITY_MAX_TIMES) NoteSender::SendNotification(NotificationConstant::QTD_MASK_CANCEL);
  // The id is "2170" followed by the digits of the code. A newer server has codes that have no text here.
  const auto textId = text::TryInt("2170" + std::to_string(error));
  const Str text = textId ? KLocalization::GetLocalString(*textId) : "";
  PopTips::ShowPopTips(text.Empty() ? Format("{0}（{1}）", KLocalization::GetLocalString(21800207), error) : text);
}

}  // namespace G
