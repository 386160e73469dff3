/*
 * Writes the time left until the midnight that ends the offers, for the pages that derive from
 * this view.
 */
#include "features/welfare/offers/OpenServerOfferView.h"

#include "config/helpers/GameApp.h"
#include "features/welfare/OpenServerGiftProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "util/RateGate.h"

namespace G {

void OpenServerOfferView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtTime, "TimeText");
}

void OpenServerOfferView::Frame() {
  // Skips most frames, but an empty text is filled at once.
  if (!EveryNth(30) && !txtTime->GetText().empty()) return;
  // On kLastDay or later this is 0 and the end is the coming midnight; two days earlier it is 2.
  const int days = std::max(OpenServerGiftProxy::kLastDay - GameApp::serverDayAt0, 0);
  const DateTime end = GameApp::getDateTimeBeijingTomorrowForZeroOClock() + days * DateTime::kDay;
  txtTime->SetText(CUtils::GetTimeDesBySecond(static_cast<double>(end - GameApp::getDateTimeBeijing()) / 1000));
}

}  // namespace G
