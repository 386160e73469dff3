/*
 * Shows the message box shared by the limited gift windows, with one button or two depending on
 * whether there is an action to confirm.
 */
#include "features/recharge/gifts/LimitGiftBox.h"

#include "ui/Widgets.h"

namespace G {

void ShowLimitGiftBox(const Str& text, int okTitle, std::function<void()> ok) {
  // Decided before ok is moved into the box, since a moved-from function can no longer be tested
  // reliably.
  const auto style = ok ? MessageBoxStyleType::OK_CANCLE : MessageBoxStyleType::OK;
  MessageBox::Show({.title = KLocalization::GetLocalString("限购礼包"),
                    .msg = text,
                    .okAction = std::move(ok),
                    .stypeType = style,
                    .okTitle = Localized(okTitle),
                    .cancleTitle = Localized(21800006)});
}

}  // namespace G
