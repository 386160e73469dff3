/*
 * Runs the window around the social pages without knowing the pages themselves: a table gives each
 * tab its texts, its feature and the notes that open and close its page. Opening the window loads
 * the frame, binds it when it is fresh, updates which tabs are open and then selects the tab asked
 * for. Selecting a tab that has a page locks the frame and sends the open note; the page hangs
 * itself in and sends the unlock note. Closing the window tells the pages first, then closes the
 * frame.
 */
#include "features/friends/hub/SocialConnectionsMediator.h"

#include "features/chat/ChatInput.h"
#include "features/chat/ChatNotes.h"
#include "features/friends/FriendNotes.h"
#include "features/friends/OwnNotes.h"
#include "features/role/RoleNotes.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/look/WindowFrame.h"
#include "ui/tabs/TabStrip.h"

namespace G {

namespace {

struct SocialTab {
  int name, title;
  NoteName<Ptr<FocusParameter>> open;
  NoteName<bool> close;
  int feature;
  int nothing = 0;  // what stands where there is no page; a page answers, and lifts the lock when it is shown
};

constexpr int kSocialFriendsTab = 0;
// The position in this table is also the tab's index in the strip, the meaning of
// FocusParameter::m_view and the value of kSocialFriendsTab, so a new order changes all of them.
constexpr SocialTab kSocialTabs[] = {
    {19910086, 22500641, NotificationConstant::FRIEND_FUNCTION_OPEN, NotificationConstant::FRIEND_FUNCTION_CLOSE,
     OpenSystemType::OPEN_SYSTEM_FRIEND_MAIN},
    {19910087, 22500642, NotificationConstant::MARRY_VIEW_OPEN, NotificationConstant::MARRY_VIEW_CLOSE,
     OpenSystemType::OPEN_SYSTEM_FRIEND_MARRIAGE, 70002223},
    {19910088, 22500643, NotificationConstant::PANEL_SWORN_OPEN, NotificationConstant::PANEL_SWORN_CLOSE,
     OpenSystemType::OPEN_SYSTEM_FRIEND_BROTHER, 70002224},
    {19910089, 22500644, NotificationConstant::MASTER_SHOW_ENTRY, NotificationConstant::MASTER_HIDE_ENTRY,
     OpenSystemType::OPEN_SYSTEM_FRIEND_TEACHER},
};

}  // namespace

void SocialConnectionsView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(background, "BackGround");
  b.Part(title, "CommonTitle/img_paiziBg/txt_title");
  b.Part(btnClose, "CommonTitle/BtnClose");
  b.Part(tabNode, "Tab");
  b.Part(pages, "SocialViewGroupNode");
  b.Part(nothing, "Nothing");
  b.Part(lock, "Lock");
}

void SocialConnectionsView::Created() {
  BaseUIView::Created();
  Instance = RefTo(this);
  // The rest places are taken here, before anything has been raised. A part that is not found is
  // left out, so Raise needs no test.
  for (const auto& part : {Find("CommonTitle"), Find(WindowFrame::kPanel), pages, background, tabNode}) {
    if (part) rest_.emplace_back(part, part->Transform().LocalPosition());
  }
  pages->ToLast();  // what a page opens lies over the frame's buttons, and closes first
  // Has to follow pages->ToLast(), or the pages would lie over the lock.
  lock->ToLast();
  Lock(false);
}

void SocialConnectionsView::Raise(bool raised) const {
  constexpr float kLift = 171;  // the panel's close button takes the place of the one that opened it
  // Counts from the stored place and not from the current one, so raising twice does not add up: a
  // part that rests at y 20 stands at 191 after one call or two, and Raise(false) puts it back at
  // 20.
  for (const auto& [part, place] : rest_) {
    part->Transform().SetLocalPosition(place + Vector3{0, raised ? kLift : 0, 0});
  }
}

SocialConnectionsMediator::SocialConnectionsMediator() : WindowMediator("SocialConnectionsMediator") {
  namespace N = NotificationConstant;
  On(N::SOCIAL_CONNECTIONS_OPEN, &SocialConnectionsMediator::Open);
  On(N::OPEN_ADD_FRIEND_VIEW, &SocialConnectionsMediator::OpenToAdd);
  On(N::SOCIAL_CONNECTIONS_CLOSE, &SocialConnectionsMediator::ClickOnClose);
  // The handlers registered with When::Live or When::Active use view without testing it; those
  // without a condition test it or open it themselves.
  On(N::UN_LOCK_SOCIALCONNECTION, &SocialConnectionsMediator::Unlock, When::Live);
  On(N::FRIEND_CHECK_IF_SHOW_RED, &SocialConnectionsMediator::MarkFriendsTab);
  On(N::NOVICE_ROLE_LEVEL_UP, &SocialConnectionsMediator::ShowOpenTabs, When::Live);
  On(N::CHAT_CHAT_EXTENDED_SHOW, &SocialConnectionsMediator::Raise, When::Active);
  On(N::CHAT_CHAT_EXTENDED_HIDDEN, &SocialConnectionsMediator::Lower, When::Live);
}

void SocialConnectionsMediator::ShowSocialConnectionsView(const Ptr<FocusParameter>& focus, bool ifShowAddView) {
  // A null focus keeps the earlier one, which OnClickTabToggle then passes on to the page.
  if (focus) m_focused = focus;
  view.Open({.path = SocialConnectionsView::kTemplate, .history = true}, [this, ifShowAddView](auto&, bool fresh) {
    // Bind makes view->tabs, which the steps below need.
    if (fresh) Bind();
    ShowOpenTabs();
    if (ifShowAddView) SendNotification(NotificationConstant::OPEN_ADD_FRIEND_VIEW_TWO);
    // With four tabs, 0 to 3 selects one; -1 or 4 leaves the selection as it is.
    if (m_focused && m_focused->m_view >= 0 && m_focused->m_view < std::ssize(kSocialTabs)) {
      TabStrip::SetSelectedByIndex(view->tabs, m_focused->m_view);
    }
  });
}

void SocialConnectionsMediator::Bind() {
  Click(view->btnClose, [this] { ClickOnClose(); });
  std::vector<std::string> names;
  for (const auto& tab : kSocialTabs) names.push_back(Localized(tab.name));
  view->tabs = SideTabs(view->tabNode, std::move(names), [](int) {});
  // The pages must also hear of the tab that is left.
  view->tabs->m_actClickBtn = [this](const auto&, int index, bool isSelected) { OnClickTabToggle(index, isSelected); };
}

void SocialConnectionsMediator::ShowOpenTabs() {
  for (int i = 0; i < std::ssize(kSocialTabs); ++i) {
    TabStrip::SetOpenOrClose(view->tabs, i, SystemOpenProxy::isSystemOpen(kSocialTabs[i].feature));
  }
}

void SocialConnectionsMediator::OnClickTabToggle(int index, bool isSelected) {
  const SocialTab& tab = kSocialTabs[index];
  if (!isSelected) return SendNotification(tab.close, false);
  // The lock must be set before the open note is sent at the end: a page that answers at once
  // would otherwise be locked again after its unlock. Tabs with a text instead of a page get no
  // lock, as nobody would lift it.
  view->Lock(tab.nothing == 0);
  ShowPart(view->nothing, tab.nothing != 0);
  if (tab.nothing != 0) Localize(view->nothing, tab.nothing);
  TabStrip::ShowRedPoint(view->tabs, index, false);
  m_curIndex = index;
  Localize(view->title, tab.title);
  SendNotification(tab.open, m_focused);
}

void SocialConnectionsMediator::ClickOnClose() {
  if (view) {
    // True here and false when a tab is merely left; MentorMediator hands this flag to its view as
    // destroy. The pages hang inside this frame, so they are told before it closes.
    for (const auto& tab : kSocialTabs) SendNotification(tab.close, true);
  }
  view.Close();
}

void SocialConnectionsMediator::MarkFriendsTab() {
  // No red point while the friends tab is the current one; choosing a tab clears its point.
  if (view && m_curIndex != kSocialFriendsTab) TabStrip::ShowRedPoint(view->tabs, kSocialFriendsTab, true);
  if (!SocialConnectionsView::Shown()) SendNotification(NotificationConstant::FRIEND_RECEIVE_NEW_APPLY);
}

void SocialConnectionsMediator::Raise(ChatInputTargetUI target) {
  if (target == ChatInputTargetUI::PRIVATE_CHAT_UI) view->Raise(true);
}

}  // namespace G
