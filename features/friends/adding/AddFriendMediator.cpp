/*
 * Runs two windows, the search for new friends and the list of applications, and also sends the
 * friend requests made from the menu. Open picks the window by RedPoint. Requests leave through
 * FriendFunctionProxy, and the results come back later as notifications that refill or refresh the
 * windows. Each friend request sent from here passes through Ask, whether it comes from a row, the
 * menu or an accepted application.
 */
#include "features/friends/adding/AddFriendMediator.h"

#include "engine/widgets/TextInput.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/friends/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/input/DoubleTap.h"
#include "ui/input/HotKey.h"

namespace G {

AddFriendMediator::AddFriendMediator() : WindowMediator("AddFriendMediator") {
  namespace N = NotificationConstant;
  On(N::OPEN_ADD_FRIEND_VIEW_TWO, &AddFriendMediator::Open);
  On(N::FRIEND_ADD_CHANGE, &AddFriendMediator::Recommend);
  On(N::FRIEND_FUNCTION_ADD, &AddFriendMediator::AskFromMenu);
  On(N::FRIEND_SEND_TO_SHOW_VIEW, &AddFriendMediator::Reload);
  On(N::FRIEND_HANDLE_RECEIVE_NEW_APPLY, &AddFriendMediator::RenewApplications);
}

// Both windows lie on that of the friend page, if it is open, and go with it.
static void PutOnFriendPage(const Ref<SceneNode>& window) {
  const auto page = UIManager::GetUI("FriendFunctionView");
  if (!page) return;
  // A BaseUIView found from the page's parent upward is preferred as host, and the page itself is
  // the fallback.
  const auto host = page->Node().Parent()->Above<BaseUIView>();
  BaseUIView::setParent(window, RefTo(&(host ? host : page)->Node()));
}

void AddFriendMediator::Open() { FriendFunctionProxy::Instance()->RedPoint ? ShowApplications() : Find(); }

void AddFriendMediator::Find() {
  view.Open({.path = FAddFriendView::kTemplate}, [this](FAddFriendView&, bool fresh) {
    // A window that isn't fresh still has its handlers from the first opening.
    if (fresh) Bind();
    PutOnFriendPage(view.Node());
    // This comes back to Recommend, which only asks the server. The rows appear later, when Reload
    // receives the players.
    SendNotification(NotificationConstant::FRIEND_ADD_CHANGE);
  });
}

void AddFriendMediator::Bind() {
  view->m_actAddFri = std::bind_front(&AddFriendMediator::AskIfRoom, this);
  Click(view->m_btnClose, [this] { view.Close(); });
  Click(view->m_btnChange, [] { SendNotification(NotificationConstant::FRIEND_ADD_CHANGE); });
  Click(view->m_btnApp, [this] { ShowApplications(); });
  EnterPresses(view->m_textSearch, view->m_btnSearch);
  Click(view->m_btnSearch, [input = view->m_textSearch] {
    if (input->GetText().empty()) return Tip(22500648);
    FriendFunctionProxy::SendToSearchByName(input->GetText());
  });
}

void AddFriendMediator::Reload(const List<Ptr<FriendVO>>& found, const Str& source) {
  // Answered requests concern the other window, so they are handled before the check that the
  // search window is open.
  if (source == FriendFunctionProxy::kRequestsAnswered) return RenewApplications();
  if (!view) return;
  // Found players replace the rows. Any other source only renews what the present rows show, so
  // marks of players already asked survive.
  source == FriendFunctionProxy::kRolesFound ? view->SetShow(*found) : view->ShowWhoIsKnown();
}

void AddFriendMediator::Recommend() { FriendFunctionProxy::SendToChangeAddInfo(); }

// Refused only at level 1 or below with no experience: level 1 with 0 exp gets the tip, level 1
// with 5 exp may ask.
bool AddFriendMediator::Ask(const Ptr<FriendVO>& fv) {
  const bool isNew = MyRole().exp == 0 && MyRole().level <= 1;
  isNew ? Tip(22200019) : FriendFunctionProxy::SendAddOneFriend(fv->id);
  return !isNew;
}

// No button is left there to tell that it is done.
void AddFriendMediator::AskFromMenu(const Ptr<FriendVO>& fv) {
  if (Ask(fv)) Tip(22500512);
}

// With 100 entries in the friend list the request goes on to Ask, with 101 the player gets a tip.
// The result tells the row whether to mark itself as asked.
bool AddFriendMediator::AskIfRoom(const Ptr<FriendVO>& fv) {
  constexpr int kMostFriends = 101;
  const bool room = std::ssize(FriendFunctionProxy::Instance()->M_FriendDataList) < kMostFriends;
  if (!room) Tip(19911311);
  return room && Ask(fv);
}

void AddFriendMediator::ShowApplications() {
  applications_.Open({.path = AppListView::kTemplate}, [this](AppListView& window, bool fresh) {
    if (fresh) BindApplications();
    PutOnFriendPage(applications_.Node());
    window.ResetView(FriendFunctionProxy::Instance()->M_FriRequestList);
  });
}

void AddFriendMediator::BindApplications() {
  // The next applicant moves below the finger at once.
  applications_->m_actRes = [this](bool accept, const Ptr<FriendVO>& fv) {
    // Both buttons of all rows share this one gate, so a quick second press is dropped even when
    // it lands on another applicant.
    if (answers_.Pass(kDoubleTap)) Answer(accept, fv);
  };
  for (const auto& button : {applications_->m_btnClose, applications_->m_btnReturn}) {
    Click(button, [this] { CloseApplications(); });
  }
  Click(applications_->m_btnAccAll, [this] { AnswerAll(true); });
  Click(applications_->m_btnIgnAll, [this] { AnswerAll(false); });
}

// No answer to all may include somebody whom the player hasn't seen.
void AddFriendMediator::RenewApplications() {
  if (applications_) applications_->ResetView(FriendFunctionProxy::Instance()->M_FriRequestList);
}

// They no longer stand before the search.
void AddFriendMediator::CloseApplications() {
  applications_.Close();
  FriendFunctionProxy::Instance()->EndRequestDot();
}

// To accept means to send a friend request of one's own. If Ask refuses, the application stays in
// the list; ignoring skips Ask and only drops the entry.
void AddFriendMediator::Answer(bool accept, const Ptr<FriendVO>& fv) {
  if (accept && !Ask(fv)) return;
  FriendFunctionProxy::Instance()->DropRequest(fv->id);
}

void AddFriendMediator::AnswerAll(bool accept) {
  // The loop walks over a copy, because Answer drops entries from the proxy's list on the way.
  for (const auto& fv : FriendList(FriendFunctionProxy::Instance()->M_FriRequestList)) Answer(accept, fv);
  applications_.Close();
}

}  // namespace G
