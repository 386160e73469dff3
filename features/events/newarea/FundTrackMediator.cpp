/*
 * Runs two reward tracks, the level fund and the login reward, with one controller and one page
 * type. A notification brings in the page and fixes kind_; Refresh then turns that proxy's records
 * into FundTrackStep values and gives them to the list, whose rows draw themselves. No data
 * notification is subscribed to here: Frame polls through the refresh callback, and a comparison
 * with the steps on show decides whether the list is filled anew. Clicks leave through Buy and
 * Take, which pick the proxy by kind_.
 */
#include "features/events/newarea/FundTrackMediator.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "config/records/RechargePo.h"
#include "features/events/OwnNotes.h"
#include "features/recharge/RechargeProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/welfare/LevelFundProxy.h"
#include "features/welfare/LoginRewardProxy.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Lists.h"
#include "util/RateGate.h"

namespace G {

void FundTrackRow::OnRenderer() {
  const auto step = GetData<Ptr<FundTrackStep>>();
  std::vector<ItemAndCount> rewards;
  for (const auto& [item, count] : ReadEntries<Reward>(step->rewards))
    rewards.push_back({G::Find<NewItemPo>(item), count});
  ShowNewAreaRewards(iconFather, rewards);
  titleText->SetText(step->title);
  txtDes->SetText(step->note);
  ShowPart(lingQuBtn, step->state == 0);
  ShowPart(weiDaDao, step->state != 0);
  // A zero state is no text id, so it must not reach Localize.
  if (step->state != 0) Localize(weiDaDao, step->state);
  Click(lingQuBtn, [this] { Select(); });
}

void FundTrackPage::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(description, "Desc");
  b.Rows<FundTrackRow>(list, "List/Viewport/Content");
  b.Part(buyBtn, "BuyBtn");
  b.Part(price, "BuyBtn/Text");
}

// The server's first answer is no news to anybody.
void FundTrackPage::Frame() {
  // The callback is empty until Enter sets it, so a page that was not adopted yet does nothing
  // here. EveryNth thins out the polling, as each refresh rebuilds the steps just to compare them.
  if (refresh && EveryNth(15)) refresh();
}

FundTrackMediator::FundTrackMediator() : WindowMediator("FundTrackMediator") {
  On(NotificationConstant::SHOW_LEVEL_FUND_VIEW, &FundTrackMediator::Enter<FundTrack::kLevelFund>);
  On(NotificationConstant::SHOW_LOGIN_REWARD_VIEW, &FundTrackMediator::Enter<FundTrack::kLoginReward>);
}

// The notification carries just the page, so the kind is fixed in the handler itself, as a
// template argument.
template <FundTrack::Kind kind>
void FundTrackMediator::Enter(const Ref<SceneNode>& page) {
  const bool fresh = view.Adopt(page);
  if (!view) return;
  // Must precede Refresh, which reads kind_; the click handlers below read it too, at the time of
  // the click.
  kind_ = kind;
  if (fresh) {
    view->list->InitRendererList([this](DynamicInfinityItem& row) { Take(row.GetData<Ptr<FundTrackStep>>()->id); });
    view->refresh = [this] { Refresh(); };
    Click(view->buyBtn, [this] { Buy(); });
  }
  const bool level = kind == FundTrack::kLevelFund;
  Localize(view->description, level ? 70002683 : 70002684);
  const auto product =
      RechargeProxy::getRechargePoByKeyId(level ? FundTrack::kLevelFundProduct : FundTrack::kLoginRewardProduct);
  // Without a product the price text is filled with an empty string.
  Localize(view->price, 70002685, product ? product->price.Text() : "");
  FundTrack::RequestInfo(kind);
  if (!level) LoginRewardProxy::saveLoginRewawrdViewed();
  // Draws what the proxy holds at this moment; what changes later is picked up by the polling.
  Refresh();
}

void FundTrackMediator::Refresh() {
  const bool level = kind_ == FundTrack::kLevelFund;
  // Stands before the early return, so a purchase hides the button even when no step has changed.
  ShowPart(view->buyBtn,
           !(level ? LevelFundProxy::Instance().levelFundActive : LoginRewardProxy::Instance().loginRewardActive));
  const auto steps = level ? LevelSteps() : LoginSteps();
  // Steps count as equal by id and state, in order. A difference in title, note or rewards alone
  // does not refill the list.
  if (steps == view->steps) return;
  view->steps = steps;
  std::vector<Ptr<FundTrackStep>> rows;
  for (const auto& step : steps) rows.push_back(New<FundTrackStep>(step));
  view->list->SetDataProvider(std::move(rows));
}

std::vector<FundTrackStep> FundTrackMediator::LevelSteps() {
  // Indexed by the number of the fund's state, so the order must follow that enum: state 2 gives
  // 0, the claimable one, and the others give the text to show. LoginSteps has its own table,
  // where state 1 is the claimable one.
  static constexpr int kStates[] = {21801399, 21801397, 0, 21801398};
  LevelFundProxy::Instance().updateFundLevel();
  auto funds = LevelFundProxy::Instance().listFunds;
  // The result is a difference, not a bool: priorities 5 and 3 give 3 - 5 = -2, which puts the 5
  // first.
  StableSort(funds, [](const auto& a, const auto& b) { return b->getPriority() - a->getPriority(); });
  std::vector<FundTrackStep> steps;
  for (const auto& fund : funds) {
    steps.push_back({.id = fund->id,
                     .title = Localized(70002686, RoleInfoProxy::GetRankLevelStrByLv(fund->level)),
                     .rewards = fund->strRewards,
                     .state = kStates[static_cast<int>(fund->getState())]});
  }
  return steps;
}

std::vector<FundTrackStep> FundTrackMediator::LoginSteps() {
  static constexpr int kStates[] = {21801399, 0, 70002688, 21801398};
  std::vector<FundTrackStep> steps;
  for (const auto& day : LoginRewardProxy::Instance().listLoginRewards) {
    steps.push_back({.id = day->id,
                     .title = Localized(70002687, day->day),
                     .note = day->des,
                     .rewards = day->itemStr,
                     .state = kStates[static_cast<int>(day->getState())]});
  }
  return steps;
}

// Neither this nor Take changes the page. Once the proxy's data differ, the next polled Refresh
// shows it.
void FundTrackMediator::Buy() const {
  kind_ == FundTrack::kLevelFund ? LevelFundProxy::Instance().requestBuyFund()
                                 : LoginRewardProxy::Instance().requestBuyLoginReward();
}

void FundTrackMediator::Take(int id) const {
  kind_ == FundTrack::kLevelFund ? LevelFundProxy::Instance().requestTakeFund(id)
                                 : LoginRewardProxy::Instance().requestTakeLoginReward(id);
}

}  // namespace G
