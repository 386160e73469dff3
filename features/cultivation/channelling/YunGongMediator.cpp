/*
 * Fills the channelling page with the neili held against its cap, the income of the seat with the
 * dragon tower's bonus, the rules for a run's length and the button that asks for one. Notes drive
 * it: the show note adopts a page and wires its buttons, and later ones redraw it wholly or in
 * part. The figures are read from the proxies on each redraw and none are kept here. Apart from
 * that, enabling the view starts its effects and its neili pop, and disabling it removes the pop.
 */
#include "features/cultivation/channelling/YunGongMediator.h"

#include "config/records/DaZuoTaiPo.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/OwnNotes.h"
#include "features/cultivation/YunGongProxy.h"
#include "features/cultivation/channelling/PopMgr.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/NADUtils.h"

namespace G {

void YunGongView::Income::Fields(Binder& b, const std::string& parent) {
  b.Part(txtBase, parent + "/Base");
  b.Part(txtDragon, parent + "/Dragon");
  b.Part(txtTotal, parent + "/Total");
}

void YunGongView::Income::Show(int base, int dragon, int total) const {
  txtBase->SetText(std::to_string(base));
  txtDragon->SetText(std::to_string(dragon));
  txtTotal->SetText(std::to_string(total));
}

void YunGongView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtNeiliNum, "txtNeiliNum");
  b.Part(txtName, "Vip/txtName");
  b.Part(txtExp, "txtExp");
  b.Part(txtPercentage, "txtPercentage");
  run.Fields(b);
  b.Part(imgYunGongRedPoint, "btnYunGong/redPoint");
  b.Part(goIntroduction, "DesBg/Introduction");
  b.Part(txtDes1, "DesBg/Introduction/txtDes1");
  b.Part(txtDes2, "DesBg/Introduction/txtDes2");
  b.Part(txtDes3, "DesBg/Introduction/txtDes3");
  b.Part(btnReturn, "DesBg/Introduction/btnReturn");
  b.Part(goEarnInfo, "DesBg/EarnInfo");
  b.Part(btnIntroduction, "DesBg/EarnInfo/btnIntroduction");
  neiLi.Fields(b, "DesBg/EarnInfo/NeiLi");
  money.Fields(b, "DesBg/EarnInfo/Money");
  b.Part(goNieLiPopRoot, "NeiLiPopRoot");
  b.Part(effectRoot1, "effectRoot1");
  b.Part(effectRoot2, "effectRoot2");
  b.Part(effectRoot3, "effectRoot3");
}

void YunGongView::Enabled() {
  UiEffect(effectRoot1, "jingmaidazuo1");
  UiEffect(effectRoot2, "jingmaidazuo2");
  UiEffect(effectRoot3, "dazuoqiu");
  const auto seat = G::Find<DaZuoTaiPo>(YunGongProxy::Instance().DaZuoTaiId());
  const auto income = seat ? seat->NeiLiReward() : nullptr;
  // No seat, no reward or a count of zero or less means no pop, and it also keeps the division
  // below from a zero divisor.
  if (!income || income->itemNum <= 0) return;
  // The time per single item: an itemTime of 60 with an itemNum of 40 gives 1.5, where integer
  // division would give 1. The larger of this and neiLiInterval is used, so a rich seat doesn't
  // push the interval below that floor.
  const float untilNext = static_cast<float>(income->itemTime) / static_cast<float>(income->itemNum);
  PopMgr::Instance().CreatePop("NeiLiPop", kPop, goNieLiPopRoot, std::max(PopMgr::neiLiInterval, untilNext));
}

void YunGongView::Disabled() { PopMgr::Instance().RemovePop(kPop); }

void YunGongView::ShowIntroduction(bool show) const {
  goIntroduction->SetActive(show);
  goEarnInfo->SetActive(!show);
}

// Leaves effectRoot3 alone, so the show and hide notes don't touch the effect that Enabled puts
// there.
void YunGongView::ShowEffects(bool show) const {
  effectRoot1->SetActive(show);
  effectRoot2->SetActive(show);
}

YunGongMediator::YunGongMediator() : WindowMediator("YUNGONG_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::SHOW_YUNGONG_VIEW, &YunGongMediator::Show);
  On(N::REFRESH_YUNGONG_VIEW, &YunGongMediator::Refresh, When::Live);
  On(N::REFRESH_YUNGONG_TIME, &YunGongMediator::Refresh, When::Live);
  On(N::SYNC_NEILI, &YunGongMediator::ShowNeiLi, When::Live);
  On(N::SHOW_YUNGONG_PANEL_EFFECT, &YunGongMediator::ShowEffects, When::Live);
  On(N::HIDE_YUNGONG_PANEL_EFFECT, &YunGongMediator::HideEffects, When::Live);
  // Not bound to a live view like the notes above, because the red point outside this page has to
  // be updated too; OnRedPoint checks view itself.
  On(N::REFRESH_REDPOINT, &YunGongMediator::OnRedPoint);
  On(N::CLOSE_YUNGONG_VIEW, &YunGongMediator::Close);
}

void YunGongMediator::Show(const Ref<SceneNode>& page) {
  view.Adopt(page);
  view->run.Bind();
  Click(view->btnIntroduction, [this] { view->ShowIntroduction(true); });
  Click(view->btnReturn, [this] { view->ShowIntroduction(false); });
  // Each show begins with the income, even if the introduction was open before.
  view->ShowIntroduction(false);
  Refresh();
}

void YunGongMediator::Refresh() {
  ShowRedPoint();
  ShowSeat();
  ShowNeiLi();
  ShowRules();
  view->run.Show();
}

void YunGongMediator::ShowRedPoint() {
  view->imgYunGongRedPoint->SetActive(YunGongProxy::Instance().IsShowRedYunGong());
}

void YunGongMediator::ShowSeat() {
  const auto seat = Find<DaZuoTaiPo>(YunGongProxy::Instance().DaZuoTaiId());
  // The total comes from WithBonus and isn't summed here, while the middle column shows the
  // tower's figures as they stand.
  const auto base = DaZuoTaiIncome::Base(seat), total = DaZuoTaiIncome::WithBonus(seat);
  const auto& tower = DragonTowerProxy::Instance();
  Localize(view->txtName, 19910104);
  view->txtExp->SetText(NADUtils::NumToAdvancedChinese(total.neiLi) + Localized(19910002));
  view->neiLi.Show(base.neiLi, tower.BonusNeiLi, total.neiLi);
  view->money.Show(base.money, tower.BonusMoney, total.money);
}

// Also runs alone on SYNC_NEILI, which then rewrites these two texts and not the whole page.
void YunGongMediator::ShowNeiLi() {
  const std::int64_t neiLi = YunGongProxy::Instance().NeiLi(), cap = JingMaiProxy::Instance().CurMaxNeiLiBonus();
  view->txtPercentage->SetText(NADUtils::GetProgressValueToStr(neiLi, cap));
  view->txtNeiliNum->SetText(NADUtils::NumToAdvancedChinese(neiLi) + "/" + NADUtils::NumToAdvancedChinese(cap));
}

void YunGongMediator::ShowRules() {
  const auto& model = YunGongProxy::Instance();
  // The most that can be added to the initial time. With an initial 60, a step of 10 and a maximum
  // of 120 this is 60; a SumCount of 4 then shows 40, and one of 9 shows 60 and not 90.
  const int mostAdded = model.MaxAddYunGongTime - model.InitYunGongTime;
  Localize(view->txtDes1, 19910037, model.InitYunGongTime,
           std::min(mostAdded, model.AddYunGongTime * model.SumCount()));
  Localize(view->txtDes2, 19910038, model.AddYunGongTime, mostAdded);
  Localize(view->txtDes3, 19910039);
}

void YunGongMediator::OnRedPoint() {
  if (view) ShowRedPoint();
  RedPointMgr::UpdatePoint(RedPointType::JINGMAIN_YUNGONG);
}

}  // namespace G
