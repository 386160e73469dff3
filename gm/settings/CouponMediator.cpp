/*
 * Runs the settings page on which a gift code is typed or pasted and redeemed. Redeem strips
 * blanks and passes the code to SettingProxy; the outcome comes back later as a note, which
 * PopupTips turns into a message.
 */
#include "gm/settings/CouponMediator.h"

#include "engine/device/Clipboard.h"
#include "engine/widgets/TextInput.h"
#include "gm/OwnNotes.h"
#include "gm/SettingProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/TipByCode.h"
#include "ui/input/HotKey.h"
#include "ui/input/PressEventTriggers.h"
#include "util/Text.h"

namespace G {

void CouponView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(input, "InputField");
  // The same node as the input, so a long press on the field itself pastes.
  b.Part(longPress, "InputField");
  b.Part(btnGet, "Btn_Get");
}

CouponMediator::CouponMediator() : WindowMediator("COUPON_MEDIATOR") {
  On(NotificationConstant::SETTINGUI_COUPONOPEN, &CouponMediator::ShowView);
  On(NotificationConstant::UPDATA_GIFTBAG_NUM, &CouponMediator::PopupTips, When::Live);
}

void CouponMediator::ShowView(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) {
    view->longPress->onLongPress.Add({this, &CouponMediator::Paste});
    Click(view->btnGet, [this] { Redeem(); });
    EnterPresses(view->input, view->btnGet);
  }
  // Each showing starts with an empty field, not only the first.
  if (view) view->input->SetText("");
}

void CouponMediator::Paste() {
  view->longPress->setDuration(3);
  const std::string copied = engine::Clipboard::Text();
  // Line breaks copied along with the code are dropped, and a blank clipboard leaves the field
  // alone.
  if (!text::IsBlank(copied)) view->input->SetText(text::Replaced(copied, "\n", ""));
}

void CouponMediator::Redeem() {
  constexpr char kWideBlank[] = "　";  // what Chinese keyboards type
  // Blanks inside the code go too: "AB 12" becomes "AB12".
  const std::string code = text::Replaced(text::Replaced(view->input->GetText(), " ", ""), kWideBlank, "");
  if (text::IsBlank(code)) return Tip(21801131);
  SettingProxy::GetCoupon(code);
}

void CouponMediator::PopupTips(int result) {
  constexpr int kRedeemed = 1;
  // A refused code stays in the field, so that it can be corrected.
  if (result == kRedeemed) view->input->SetText("");
  const bool known = TipByCode(result, {{kRedeemed, 21801132},
                                        {2, 21801133},
                                        {3, 21801134},
                                        {4, 21801135},
                                        {5, 21801136},
                                        {6, 21801137},
                                        {7, 21801138},
                                        {8, 22200076}});
  if (!known) PopTips::ShowPopTips("兑换失败，请稍后再试");
}

}  // namespace G
