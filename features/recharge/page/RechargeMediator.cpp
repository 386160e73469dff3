/*
 * Lays out the products for sale in rows of three. A show and an update both end in the mediator's
 * UpdateUI, which reads the product list anew, works out how many rows it needs and hands each row
 * the list from that row's first product on. The row fills its cells, and a cell draws its record,
 * then its bonus, and starts its particle effect once.
 */
#include "features/recharge/page/RechargeMediator.h"

#include "config/Entries.h"
#include "config/records/RechargePo.h"
#include "engine/motion/Particles.h"
#include "features/recharge/OwnNotes.h"
#include "features/recharge/Panel_RechargeProxy.h"
#include "features/recharge/RechargeNotes.h"
#include "features/recharge/RechargeProxy.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

void Item_Recharge::Fields(Binder& b) {
  b.Part(Btn_Main, "");
  b.Part(Image_Icon, "Image_Icon");
  b.Part(Text_TitleName, "Text_TitleName");
  b.Part(Text_Des, "Text_Des");
  b.Part(Text_GetNum, "Text_GetNum");
  b.Part(Text_LeftDay, "Text_LeftDay");
  b.Part(Image_GetMoneyType, "Image_GetMoneyType");
  b.Part(Image_Recommond, "Image_Recommond");
  b.Part(ImageFreePlay, "ImageFreePlay");
  b.Part(Image_RewardBG, "Image_RewardBG");
  b.Part(Text_Reward, "Image_RewardBG/Text_Reward");
  b.Part(firstRecharge, "Image_RewardBG/firstRecharge");
  b.Part(Image_Buy, "Image_Buy");
  b.Part(btn_gift, "btn_gift");
  b.Part(GobjEffectNode, "GobjEffectNode");
}

void Item_Recharge::UpdateUI(Row<RechargePo> po) {
  constexpr int kRecommended = 1, kFreePlay = 2;
  mPo = po;
  Click(Btn_Main, [po] { Panel_RechargeProxy::Buy(po); });
  Text_TitleName->SetText(po->rechargeName());
  Text_Des->SetText(po->des());
  ShowPart(Text_Des, po->type != RechargePo::kMoneyType);
  // The entry is parsed only when the column holds something. Otherwise the amount is blank and
  // the currency mark is hidden with it.
  const bool givesMoney = !po->getMoneyNum.Empty();
  Text_GetNum->SetText(givesMoney ? std::to_string(ReadEntry<Reward>(po->getMoneyNum).itemNum) : "");
  Image_GetMoneyType->SetActive(givesMoney);
  Text_LeftDay->SetText("");
  HideParts(Image_Buy, btn_gift);
  // At most one of the two marks shows: 1 is the recommendation, 2 is free play, and another
  // number hides both.
  const int mark = text::Int(po->recommond, 0);
  Image_Recommond->SetActive(mark == kRecommended);
  ImageFreePlay->SetActive(mark == kFreePlay);
  ShowBonus();
  Image_Icon->SetSprite("RechargeIcon", po->icon.Text(), true);
  // The flag goes up before the effect loads, so a refill of this cell in the meantime doesn't
  // start a second one.
  if (!std::exchange(isLoadEffect1, true)) PlayEffect();
}

void Item_Recharge::ShowBonus() {
  if (mPo->firstReward.None()) {
    Image_RewardBG->SetActive(false);
    return Text_Reward->SetText("");
  }
  // The purchase record picks the column: firstReward with its badge until the product has been
  // bought, reward afterwards. The badge and the number are children of Image_RewardBG, so a count
  // of 0 hides them along with it.
  const bool isFirst = !RechargeProxy::Instance()->HasBought(mPo->KeyID);
  const int count = ReadEntry<Reward>(isFirst ? mPo->firstReward : mPo->reward).itemNum;
  firstRecharge->SetActive(isFirst);
  Text_Reward->SetText(std::to_string(count));
  Image_RewardBG->SetActive(count > 0);
}

void Item_Recharge::PlayEffect() {
  UiEffect(GobjEffectNode, "zeroYuanGo_liz", WhenAlive(RefTo(this), [this] { FitEffect(); }));
}

// The dearer the pack, the more it sparkles.
void Item_Recharge::FitEffect() const {
  // Id 4 asks for position 1 and id 9 for position 6, the table's last. The 0 is the fallback for
  // ids outside that span.
  constexpr int kFirstPack = 4;
  constexpr int kSparks[] = {1, 2, 4, 8, 20, 50};
  const auto sparks = GobjEffectNode->Below<Particles>(true);
  if (!sparks) return;
  sparks->Node().Transform().SetLocalScale({100, 100, 100});
  sparks->maxParticles = At1(kSparks, mPo->id - kFirstPack + 1, 0);
}

void Template_Recharge::Fields(Binder& b) {
  b.Part(Grid, "Grid");
  b.EachChild(List_Item, "Grid", kCells);
}

void Template_Recharge::UpdateUI(std::span<const Row<RechargePo>> list) {
  Grid->SetActive(!list.empty());
  // The size can exceed the number of cells, since the first row is handed the whole list. The
  // span only views the mediator's local list, so a cell keeps its own Row and not the span.
  FillCells(List_Item, static_cast<int>(list.size()), [list](Item_Recharge& cell, int i) { cell.UpdateUI(list[i]); });
}

void RechargeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Btn_Recharge, "Bg/ruHeChongZhi");
  b.Part(GO_Template, "Bg/GO_Template");
  b.Part(Grid, "Bg/Scroll View/Viewport/Content");
}

RechargeMediator::RechargeMediator() : WindowMediator("RECHARGE_MEDIATOR") {
  On(NotificationConstant::RECHARGE_OPEN, &RechargeMediator::ShowView);
  On(NotificationConstant::RECHARGE_UPDATE, &RechargeMediator::UpdateUI, When::Live);
}

void RechargeMediator::ShowView(const Ref<SceneNode>& page) {
  // The help button is wired only when Adopt returns true, while the products are refilled at
  // every show.
  if (view.Adopt(page)) Click(view->Btn_Recharge, [] { Tip(21801437); });
  UpdateUI();
}

void RechargeMediator::UpdateUI() {
  constexpr int kCells = Template_Recharge::kCells;
  const auto products = Panel_RechargeProxy::List_Po();
  // Rounds up: 7 products make (7 + 2) / 3 = 3 rows, and the last starts at product index 6 with a
  // single cell filled. An empty list makes 0 rows.
  const int rows = (static_cast<int>(products.size()) + kCells - 1) / kCells;
  FillRows(view->Grid, RefTo(&view->GO_Template->Node()), rows, [&](SceneNode& row, int i) {
    row.Get<Template_Recharge>()->UpdateUI(std::span(products).subspan(i * kCells));
  });
}

}  // namespace G
