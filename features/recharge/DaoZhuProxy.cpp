/*
 * Joins the month card table with the state that the server sends. LoadCompleted fills the cards
 * from the table; after that, both messages and Reset go through Take, which writes just the three
 * state fields. Each message ends in Report, so the red point is set before the view hears of the
 * change.
 */
#include "features/recharge/DaoZhuProxy.h"

#include "config/StaticGroup.h"
#include "config/records/MoonCardPo.h"
#include "features/recharge/OwnNotes.h"
#include "features/welfare/WelfareProxy.h"
#include "net/messages/Recharge.h"

namespace G {

void DaoZhuProxy::Init() {
  On(&DaoZhuProxy::OnCards);
  On(&DaoZhuProxy::OnCard);
  DataModelManager::RegisterDataModel(this);
}

void DaoZhuProxy::LoadCompleted() {
  for (const auto po : All<MoonCardPo>()) {
    dict.Set(po->id,
             {.type = po->id, .keyId = po->KeyID, .price = po->Price, .dayCashe = ReadEntries<Reward>(po->DayCash)});
  }
}

// The next role's list may leave out the cards that it doesn't have.
void DaoZhuProxy::Reset() {
  // An empty state closes the card and keeps its price and rewards, which LoadCompleted alone
  // fills in.
  for (const auto& [type, card] : dict) Take({.type = type});
}

bool DaoZhuProxy::IsShowRedPoint() const {
  return std::ranges::any_of(dict, [](const auto& card) { return card.second.isGet; });
}

void DaoZhuProxy::SendC2SMonthCardReward(int type) { Send(msg::C2SMonthCardReward{.type = type}); }

void DaoZhuProxy::OnCards(const msg::S2CMonthCardMsg& cards) {
  for (const auto& state : cards.monthCardMsg) Take(state);
  Report();
}

void DaoZhuProxy::OnCard(const msg::S2CMonthCardRefresh& card) {
  Take(*card.monthCardMsg);
  Report();
}

void DaoZhuProxy::Report() const {
  WelfareProxy::Instance()->SetRedPoint(WelfareType::MonthCard, IsShowRedPoint());
  SendNotification(NotificationConstant::UPDATE_DAOZHU_VIEW);
}

void DaoZhuProxy::Take(const msg::MonthCardMsg& state) {
  DaoZhuVo* card = dict.Find(state.type);
  // A type without a row in the table is dropped.
  if (!card) return;
  card->isOpen = state.isOpen;
  card->endTime = state.endTime;
  card->isGet = state.isGet;
}

}  // namespace G
