/*
 * Turns text ids and item names into the tips and questions that features share: notices float
 * through Tip, questions go to MessageBox with OK and cancel.
 */
#include "ui/dialogs/TipUtils.h"

#include "features/bag/BagNotes.h"
#include "framework/Note.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/CUtils.h"

namespace G {

void TipUtils::ShowItemDontShort(int itemId) { Tip(24000301, CUtils::GetItemName(itemId)); }

void TipUtils::ShowDoubleSelectedBox(const Str& content, std::function<void()> okAction,
                                     std::function<void()> cancleAction) {
  MessageBox::Show({.title = KLocalization::GetLocalString(25880004),
                    .msg = content,
                    .okAction = std::move(okAction),
                    .stypeType = MessageBoxStyleType::OK_CANCLE,
                    .cancleAction = std::move(cancleAction)});
}

// Cancelling has no action here. OK only sends a notification, so opening the bag is left to
// whoever listens for it.
void TipUtils::ShowGoBagResolve() {
  ShowDoubleSelectedBox(KLocalization::GetLocalString(25881004),
                        [] { NoteSender::SendNotification(NotificationConstant::BAGPACK_OPEN_AND_RESOLVE); });
}

}  // namespace G
