/*
 * Draws the button that asks YunGongProxy for a run, for both the channelling page and the result
 * window; the owner calls Fields first, then Bind, and Show on each redraw.
 */
#include "features/cultivation/channelling/YunGongRunButton.h"

#include "features/cultivation/YunGongProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"

namespace G {

void YunGongRunButton::Fields(Binder& b, const std::string& parent) {
  b.Part(btnYunGong, parent + "btnYunGong");
  b.Part(txtYunGong, parent + "btnYunGong/txtYunGong");
  b.Part(txtDayNum, parent + "txtDayNum");
}

void YunGongRunButton::Bind() const {
  Click(btnYunGong, [] { YunGongProxy::Instance().OnSendYunGong(); });
}

void YunGongRunButton::Show() const {
  const auto& model = YunGongProxy::Instance();
  const bool usedUp = model.RemainYunGongCount < 1;
  // Free runs are tested first, so a price appears only when none are left and a run still
  // remains.
  if (model.RemainFreeCount > 0) {
    Localize(txtYunGong, 19910100);
  } else if (usedUp) {
    txtYunGong->SetText("剩余运功次数0");
  } else {
    txtYunGong->SetText(Format("{0}{1}  {2}", model.GetCurYunGongCost(), Localized(10700004), Localized(19910101)));
  }
  // A count below zero is shown as 0, and usedUp treats it the same way.
  txtDayNum->SetText(std::to_string(std::max(model.RemainYunGongCount, 0)));
  SetDisabled(btnYunGong, usedUp);
}

}  // namespace G
