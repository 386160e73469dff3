/*
 * Adds friends from within the friend page, through a search window and a list of applications
 * that both hang below the page if it is open. ClickOnAddFrid leads to one or the other by
 * RedPoint. An answer takes the applicants out of M_FriRequestList before any request is sent, and
 * ShowAnswered then puts out the dot and redraws what is left. Requests for friendship, accepted
 * applications included, go through OnClickBtnAddFri.
 */
#include "engine/widgets/TextInput.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/friends/contacts/FriendFunctionMediator.h"
#include "features/friends/hub/SocialConnectionsMediator.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/NotificationConstant.h"
#include "ui/Widgets.h"

namespace G {

void FriendFunctionMediator::ClickOnAddFrid() {
  // Waiting applications come before the search. ShowAnswered clears the flag, so a later click
  // gets through to the search.
  if (FriendFunctionProxy::Instance()->RedPoint) return OnClickBtnApp();
  m_addFriendView.Open({.path = FAddFriendView::kTemplate}, [this](auto&, bool fresh) {
    if (fresh) BindAddFriend();
    if (view) BaseUIView::setParent(m_addFriendView.Node(), view.Node());
    SendNotification(NotificationConstant::FRIEND_ADD_CHANGE);
  });
}

void FriendFunctionMediator::BindAddFriend() {
  // The result of AskFriend decides whether the row is marked as asked.
  m_addFriendView->m_actAddFri = std::bind_front(&FriendFunctionMediator::AskFriend, this);
  Click(m_addFriendView->m_btnClose, [this] { m_addFriendView.Close(); });
  Click(m_addFriendView->m_btnChange, [] { SendNotification(NotificationConstant::FRIEND_ADD_CHANGE); });
  Click(m_addFriendView->m_btnApp, [this] { OnClickBtnApp(); });
  Click(m_addFriendView->m_btnSearch, [input = m_addFriendView->m_textSearch] {
    if (input->GetText().empty()) return Tip(22500648);
    FriendFunctionProxy::SendToSearchByName(input->GetText());
  });
}

void FriendFunctionMediator::Recommend() { FriendFunctionProxy::SendToChangeAddInfo(); }

void FriendFunctionMediator::OnClickBtnAddFri(const Ptr<FriendVO>& fv) {
  // Both conditions must hold: a player at level 1 who has gained some experience may ask.
  if (MyRole().exp == 0 && MyRole().level <= 1) return Tip(22200019);
  FriendFunctionProxy::SendAddOneFriend(fv->id);
}

bool FriendFunctionMediator::AskFriend(const Ptr<FriendVO>& fv) {
  constexpr int kMostFriends = 101;
  // The hundredth friend still leaves room, as 100 is below the limit. At 101 the player gets a
  // tip and the row keeps its button.
  const bool room = std::ssize(FriendFunctionProxy::Instance()->M_FriendDataList) < kMostFriends;
  room ? OnClickBtnAddFri(fv) : Tip(19911311);
  return room;
}

// Applications.

void FriendFunctionMediator::HandleFriRequest() {
  // Set even without a page, so that the next click on adding opens the applications.
  FriendFunctionProxy::Instance()->RedPoint = true;
  if (view) view->applicationMark->SetActive(true);
  const auto frame = SocialConnectionsView::Instance;
  // With the page missing, or its frame missing or inactive, the mark wouldn't be seen, so a
  // notification goes out as well.
  if (!view || !frame || !frame->Node().Active()) SendNotification(NotificationConstant::FRIEND_RECEIVE_NEW_APPLY);
}

void FriendFunctionMediator::OnClickBtnApp() {
  m_appListView.Open({.path = AppListView::kTemplate}, [this](AppListView& window, bool fresh) {
    if (fresh) BindApplications();
    if (view) BaseUIView::setParent(m_appListView.Node(), view.Node());
    // Refilled at each opening, fresh or not, since the requests may have changed in the meantime.
    window.ResetView(FriendFunctionProxy::Instance()->M_FriRequestList);
  });
}

void FriendFunctionMediator::BindApplications() {
  m_appListView->m_actRes = std::bind_front(&FriendFunctionMediator::OnClickBtnRes, this);
  Click(m_appListView->m_btnClose, [this] { m_appListView.Close(); });
  Click(m_appListView->m_btnReturn, [this] { m_appListView.Close(); });
  Click(m_appListView->m_btnAccAll, [this] { OnClickBtnAllRes(true); });
  Click(m_appListView->m_btnIgnAll, [this] { OnClickBtnAllRes(false); });
}

void FriendFunctionMediator::OnClickBtnRes(bool accept, const Ptr<FriendVO>& fv) {
  // The entry must leave the list before ShowAnswered, which redraws the rows from it.
  RemoveFriend(FriendFunctionProxy::Instance()->M_FriRequestList, fv->id);
  ShowAnswered();
  if (accept) OnClickBtnAddFri(fv);
}

void FriendFunctionMediator::OnClickBtnAllRes(bool accept) {
  // The node is active only if the last ResetView had entries. With none, the window just closes.
  if (m_appListView->m_hasApp->Active()) {
    // Empties the proxy's list in one step and gives the loop a list of its own, which nothing set
    // off by the requests can change.
    const auto applicants = std::exchange(FriendFunctionProxy::Instance()->M_FriRequestList, {});
    if (accept) {
      for (const auto& fv : applicants) OnClickBtnAddFri(fv);
    }
    ShowAnswered();
  }
  m_appListView.Close();
}

// Uses the application window without a test, so it may only be called while that window is open.
void FriendFunctionMediator::ShowAnswered() {
  const auto friends = FriendFunctionProxy::Instance();
  friends->RedPoint = false;
  if (view) view->applicationMark->SetActive(false);
  m_appListView->ResetView(friends->M_FriRequestList);
}

}  // namespace G
