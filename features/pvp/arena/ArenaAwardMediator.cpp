/*
 * Fills the award page each time it is shown and keeps it current while it is live. The honor held
 * follows the currency's notification, and the claim button follows UPDATE_ARENA_AWARD_GET_BTN; a
 * click on it only sends the request and changes nothing on the page. The grades go to the
 * scrolling list, whose items draw themselves.
 */
#include "features/pvp/arena/ArenaAwardMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/ChallengePo.h"
#include "engine/widgets/LoopList.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/pvp/ArenaProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/arena/ArenaLook.h"
#include "features/shop/ShopNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"

namespace G {

void ArenaAwardLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(imgLevel, "ImgLevel");
  b.Part(imgStar, "ImgStar");
  b.Part(txtName, "Name");
  b.Part(txtHonor, "Honor/txtHonor");
}

// The list passes the row's index first and then the grade that initScrollRect put in. The honor
// is the number in the grade's id and number pair.
void ArenaAwardLoopItem::ScrollCellContent(const List<Any>& obj) {
  const auto grade = obj.at(1).As<Row<ChallengePo>>();
  Node().SetName(std::to_string(obj.at(0).As<int>()));
  ArenaLook::Badge(imgLevel, imgStar, *grade);
  txtName->SetText(grade->name());
  txtHonor->SetText(std::to_string(StringUtil::GetIdNumberVoOften1(grade->rankReward)->num));
}

void ArenaAwardView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtHonor, "NowHonor/Text");
  b.Part(btnExchange, "NowHonor/btnGoToExchange");
  b.Part(txtYesterdayHonor, "YesterdayHonor/Text");
  b.Part(btnGet, "YesterdayHonor/btnGoToExchange");
  b.Part(alreadyGet, "YesterdayHonor/alreadyGet");
  b.Rows<ArenaAwardLoopItem>(awardScrollRect, "bg/Loop Horizontal Scroll Rect");
}

ArenaAwardMediator::ArenaAwardMediator() : WindowMediator("ARENAAWARD_MEDIATOR") {
  namespace N = NotificationConstant;
  using Me = ArenaAwardMediator;
  On(N::SHOW_ARENA_AWARD_VIEW, &Me::showView);
  On(N::CURRENCY_MILITARYEXPLOITS_UPDATE, &Me::updateHonorValue, When::Live);
  On(N::UPDATE_ARENA_AWARD_GET_BTN, &Me::ShowReward, When::Live);
}

void ArenaAwardMediator::showView(const Ref<SceneNode>& page) {
  // The clicks are bound only when Adopt returns true, while the contents below are renewed at
  // every showing.
  if (view.Adopt(page)) addEvent();
  updateHonorValue();
  initScrollRect();
  // The record says whether the honor has been taken, ShowReward asks whether it still waits,
  // hence the negation.
  ShowReward(!ArenaProxy::Instance().record.yesterdayRankAwardStatus);
}

void ArenaAwardMediator::addEvent() {
  static constexpr int kHonorShop = 2;
  Click(view->btnExchange, [] { SendNotification(NotificationConstant::SHOPVIEW_OPEN, kHonorShop); });
  Click(view->btnGet, [this] {
    // The button also stays visible when nothing was earned, so the click checks the state that
    // ShowReward has set.
    if (!ArenaProxy::IsServerClose() && view->btnGet->interactable) ArenaProxy::SendC2SChallengeGetReward();
  });
}

void ArenaAwardMediator::updateHonorValue() {
  constexpr int kHonor = 100007;
  view->txtHonor->SetText(std::to_string(ResourcePointProxy::Instance()->getPoint(kHonor)));
}

// Of grades in a row that bring the same, only the lowest is shown.
void ArenaAwardMediator::initScrollRect() {
  std::vector<Row<ChallengePo>> steps;
  for (const auto grade : All<ChallengePo>()) {
    // Only neighbours are compared: rewards A, A, B, A leave the first, third and fourth grade.
    if (steps.empty() || steps.back()->rankReward.Text() != grade->rankReward.Text()) steps.push_back(grade);
  }
  view->awardScrollRect->SetRows(steps);
  view->awardScrollRect->RefillCells();
}

// With 0 honor the button is shown greyed and can't be pressed, whatever the argument. With 50 it
// can be pressed while the honor waits, and afterwards gives way to the alreadyGet mark.
void ArenaAwardMediator::ShowReward(bool waiting) {
  const int honor = ArenaProxy::Instance().record.yesterdayHonor;
  const bool earned = honor >= 1, taken = earned && !waiting;
  view->txtYesterdayHonor->SetText(std::to_string(honor));
  view->alreadyGet->SetActive(taken);
  ShowPart(view->btnGet, !taken);
  view->btnGet->interactable = earned && waiting;
  SetDisabled(view->btnGet, !earned);
}

}  // namespace G
