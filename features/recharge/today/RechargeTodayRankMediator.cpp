/*
 * Serves two events with one ranking window. Show notes which ranking was asked for, opens the
 * window and requests the list once the view is there; the rows come later with an update note.
 * Each update handler ignores the note unless its own ranking is the one on show. The view then
 * lays out the rows and the player's own line in the same way for both.
 */
#include "features/recharge/today/RechargeTodayRankMediator.h"

#include "engine/widgets/LoopList.h"
#include "features/events/EventNotes.h"
#include "features/events/RotateActivityProxy.h"
#include "features/pvp/NewRankProxy.h"
#include "features/recharge/OwnNotes.h"
#include "features/recharge/RechargeTodayProxy.h"
#include "features/recharge/RechargeTodayRankProxy.h"
#include "net/messages/Pvp.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"

namespace G {

// A ranking that is still null counts as an empty one. The result is a copy, so a caller may erase
// rows from it without touching the proxy's list.
static std::vector<msg::EverydayPayRank> RowsOfPayRanking(const Ptr<msg::EverydayPayRanks>& ranking) {
  return ranking ? ranking->everydayPayRank : std::vector<msg::EverydayPayRank>();
}

void RechargeTodayRankItemView::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(txtRank, "TxtRank");
  b.Part(txtName, "TxtName");
  b.Part(txtPay, "TxtPay");
  b.Part(imgFirst, "ImgFirst");
  b.Part(imgSecond, "ImgSecond");
  b.Part(imgThird, "ImgThird");
}

void RechargeTodayRankItemView::ScrollCellContent(const List<Any>& obj) {
  // The type must match what ShowRanking puts into the list, a Ptr to one rank and not the plain
  // struct.
  const auto row = obj.at(1).As<Ptr<msg::EverydayPayRank>>();
  imgFirst->SetActive(row->rank == 1);
  imgSecond->SetActive(row->rank == 2);
  imgThird->SetActive(row->rank == 3);
  // Ranks 1 to 3 have a picture each, so the number shows only outside that range.
  ShowPart(txtRank, row->rank < 1 || row->rank > 3);
  txtRank->SetText(std::to_string(row->rank));
  txtName->SetText(row->name);
  txtPay->SetText(std::to_string(row->value));
}

void RechargeTodayRankView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<RechargeTodayRankItemView>(list, "ScrollView");
  b.Part(ranked, "State0");
  b.Part(txtRank, "State0/TxtRank");
  b.Part(unranked, "State1");
  b.Part(txtName, "TxtName");
  b.Part(txtPay, "TxtPay");
  b.Part(btnClose, "BtnClose");
}

void RechargeTodayRankView::ShowRanking(const std::vector<msg::EverydayPayRank>& rows, int ownRank, int ownPay) const {
  std::vector<Ptr<msg::EverydayPayRank>> shown;
  // Each row gets a shared copy of its own, so the cells don't depend on the caller's vector,
  // which ends with the update handler.
  for (const auto& row : rows) shown.push_back(New<msg::EverydayPayRank>(row));
  list->SetRows(shown);
  list->RefreshCells();
  ranked->SetActive(ownRank >= 1);
  unranked->SetActive(ownRank < 1);
  // Written for an unranked player too, but the label lies under State0, which is then hidden.
  txtRank->SetText(std::to_string(ownRank));
  txtName->SetText(CUtils::GetRoleName());
  txtPay->SetText(std::to_string(ownPay));
}

RechargeTodayRankMediator::RechargeTodayRankMediator() : WindowMediator("RechargeTodayRankMediator") {
  using Me = RechargeTodayRankMediator;
  On(NotificationConstant::SHOW_RECHARGE_TODAY_RANK_LIST, &Me::ShowRechargeToday);
  On(NotificationConstant::SHOW_ROTATE_TODAY_PAY_RANK_LIST, &Me::ShowRotateTodayPay);
  On(NotificationConstant::UPDATE_RECHARGE_TODAY_RANK_LIST, &Me::UpdateRechargeToday, When::Live);
  On(NotificationConstant::UPDATE_ROTATE_TODAY_PAY_RANK_LIST, &Me::UpdateRotateTodayPay, When::Live);
}

void RechargeTodayRankMediator::ShowRechargeToday() { Show(RechargeTodayRankProxy::kRankType); }

void RechargeTodayRankMediator::ShowRotateTodayPay() { Show(RotateActivityProxy::kRankType); }

void RechargeTodayRankMediator::Show(int rankType) {
  // Set before the window opens, so that an update is matched against the ranking just asked for
  // and not against the one shown before.
  rankType_ = rankType;
  view.Open({.path = RechargeTodayRankView::kTemplate}, [=, this](RechargeTodayRankView& v, bool) {
    Click(v.btnClose, [this] { view.Close(); });
    NewRankProxy::SendFindRankList(rankType);
  });
}

// Both lists also come unasked.
void RechargeTodayRankMediator::UpdateRechargeToday() {
  if (rankType_ != RechargeTodayRankProxy::kRankType) return;
  const auto& event = RechargeTodayProxy::Instance();
  const auto& ranking = RechargeTodayRankProxy::Instance();
  auto rows = RowsOfPayRanking(ranking.rank);
  // A row stays only when its payment is above the number for its rank and period: with 100
  // needed, 100 is dropped and 101 stays. The other rows keep their rank numbers, so the list may
  // have gaps.
  std::erase_if(rows, [&](const auto& row) { return row.value <= ranking.GetNeedNum(event.RankPeriod(), row.rank); });
  const int own = ranking.OwnRank();
  // The ranking is dereferenced only for a positive rank, so OwnRank must not give one while
  // ranking.rank is null. An unranked player sees the event's own count of payments instead.
  view->ShowRanking(rows, own, own > 0 ? ranking.rank->selfValue : event.Pay());
}

void RechargeTodayRankMediator::UpdateRotateTodayPay() {
  if (rankType_ != RotateActivityProxy::kRankType) return;
  const auto& activity = RotateActivityProxy::Instance();
  // This ranking is shown in full, with no rows dropped, and the player's rank and payment come
  // straight from the activity.
  view->ShowRanking(RowsOfPayRanking(activity.rank), activity.rotateTodayRank, activity.rotateTodayPay);
}

}  // namespace G
