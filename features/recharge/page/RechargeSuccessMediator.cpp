/*
 * Confirms a delivered product in a window of its own. Show looks the delivery's id up in the
 * product table and opens the window only for the money type; an unknown id ends quietly. Describe
 * then composes the text from the record alone.
 */
#include "features/recharge/page/RechargeSuccessMediator.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/records/RechargePo.h"
#include "features/recharge/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"

namespace G {

void RechargeSuccessView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(BtnOkey, "BtnOkey");
  b.Part(TxtDes, "TxtDes");
  b.Part(EImgIcon, "EImgIcon");
}

RechargeSuccessMediator::RechargeSuccessMediator() : WindowMediator("RechargeSuccessMediator") {
  On(NotificationConstant::SHOW_RECHARGE_SUCCESS_VIEW, &RechargeSuccessMediator::Show);
}

void RechargeSuccessMediator::Show(const ProductDelivered& delivery) {
  const auto product = Find<RechargePo>(delivery.id);
  if (!product || product->type != RechargePo::kMoneyType) return;
  // The callback keeps the record and the flag by value, because delivery is a reference that may
  // be gone when the window is ready.
  view.Open({.path = RechargeSuccessView::kTemplate, .layer = CanvasLayerOption::Window},
            [this, product, isFirst = delivery.isFirst](RechargeSuccessView& v, bool) {
              Click(v.BtnOkey, [this] { view.Close(); });
              v.EImgIcon->SetSprite("RechargeIcon", product->icon.Text(), true);
              v.TxtDes->SetText(Describe(*product, isFirst));
            });
}

// A product without a bonus for the first purchase has none for later ones either.
std::string RechargeSuccessMediator::Describe(const RechargePo& product, bool isFirstRecharge) {
  const auto [item, count] = ReadEntry<Reward>(product.getMoneyNum);
  const std::string name = CUtils::GetItemName(item);
  const Cell bonus = isFirstRecharge ? product.firstReward : product.reward;
  // The bonus may also be missing for later purchases only, hence the second test. An amount of 60
  // with a bonus of 30 fills the longer text with 60, 30 and the total 90.
  if (product.firstReward.Empty() || bonus.Empty()) return Format(KLocalization::GetLocalString(22000042), count, name);
  const int extra = ReadEntry<Reward>(bonus).itemNum;
  return Format(KLocalization::GetLocalString(22000043), count, name, extra, name, count + extra, name);
}

}  // namespace G
