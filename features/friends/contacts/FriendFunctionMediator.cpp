/*
 * Runs the friend page, with recent contacts on one tab, groups on the other, and a private talk.
 * Opening takes two steps: Ask stores the wished focus and requests the data, and Open builds the
 * page once FRIEND_REFRESH_ALL_DATA arrives. FriendFunctionProxy owns the lists, and its
 * notifications lead to Reload, which redraws the tab that m_lateOpen names. Group changes start
 * in a dialog, are checked here and go out through the proxy.
 */
#include "features/friends/contacts/FriendFunctionMediator.h"

#include "engine/widgets/TextInput.h"
#include "features/chat/ChatNotes.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/friends/FriendNotes.h"
#include "features/friends/OwnNotes.h"
#include "features/friends/hub/SocialConnectionsMediator.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/tabs/TabStrip.h"
#include "util/MaskWord.h"
#include "util/Text.h"

namespace G {

void FriendFunctionView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(lately, "FriendView/LatelyList");
  b.Part(linkMan, "FriendView/LinkMan");
  b.Part(talk, "FriendView/TalkList");
  b.Part(noTalk, "FriendView/NoTalk");
  b.Part(editGroup, "FriendView/EditGroupView");
  b.Part(chooseEdit, "FriendView/ChooseEdit");
  b.Part(btnPersonalInfo, "FriendView/ButtonSet/BtnPersonalInfo");
  b.Part(btnAddFriend, "FriendView/ButtonSet/BtnAddFriend");
  b.Part(applicationMark, "FriendView/ButtonSet/BtnAddFriend/RedPoint");
  b.Part(tabHolder, "FriendView/ButtonSet/ToggleGroup");
}

FriendFunctionMediator::FriendFunctionMediator() : WindowMediator("FriendFunctionMediator") {
  namespace N = NotificationConstant;
  using Self = FriendFunctionMediator;
  On(N::FRIEND_FUNCTION_OPEN, &Self::Ask);
  On(N::FRIEND_REFRESH_ALL_DATA, &Self::Open);
  On(N::FRIEND_FUNCTION_CLOSE, &Self::Close);
  // ResetTab and FocusOnContact use the view without testing it, so they rely on When::Live.
  // Handlers registered without a condition have to cope with a closed page.
  On(N::FRIEND_RESET_TAB, &Self::ResetTab, When::Live);
  On(N::FRIEND_INSERT_ONE_LATELY_LINKMAN, &Self::FocusOnContact, When::Live);
  On(N::FRIEND_SEND_TO_SHOW_VIEW, &Self::Reload);
  On(N::FRIEND_REFRESH_DATA, &Self::RefreshFriend, When::Active);
  On(N::FRIEND_FUNCTION_DEL, &Self::Delete);
  On(N::FRIEND_ADD_BLACKLIST, &Self::Blacklist);
  On(N::FRIEND_GROUP_REMOVE_ROLE, &Self::RemoveFromGroup);
  On(N::FRIEND_SHOW_CHANGE_GROUP, &Self::ShowChangeGroup);
  On(N::ADD_PRIVATE_CHAT_INFOR, &Self::ReceiveLine);
  On(N::EXTENDED_CHAT_PRIVATE_SET_INPUT_TEXT, &Self::HandleInput, When::Live);
  On(N::FRIEND_HANDLE_RECEIVE_NEW_APPLY, &Self::OnApplication);
  DataModelManager::RegisterDataModel(this);
}

// Clears what would otherwise carry over: the wished focus, the chosen group, the tab and the
// lines not yet echoed. An open window isn't touched.
void FriendFunctionMediator::Reset() {
  m_focused = {};
  m_selectGroup = {};
  m_lateOpen = kRecentTab;
  unheard_.Forget();
}

// The page opens when the server has answered.
void FriendFunctionMediator::Ask(const Ptr<FocusParameter>& focus) {
  // A null focus is stored as well, so an older wish can't steer this opening.
  m_focused = focus;
  FriendFunctionProxy::Instance()->SendToGetAllData();
}

// A late answer finds no frame to open the page in.
void FriendFunctionMediator::Open() {
  if (!SocialConnectionsView::Instance) return;
  RedPointMgr::SetUpdate(RedPointType::FRIEND_CHAT, false);
  view.Open({.path = FriendFunctionView::kTemplate}, [this](FriendFunctionView& page, bool fresh) {
    // Bind has to run before SelectTab, because it creates the tab strip.
    if (fresh) Bind();
    // The frame is read again rather than captured, so the page can't join one that went away
    // before the callback ran.
    if (const auto frame = SocialConnectionsView::Instance) page.Node().SetParent(frame->pages, false);
    page.Node().Transform().SetLocalPosition({0, 20, 0});
    // The recent tab is the starting point, and ApplyFocus may then move on from it.
    SelectTab(kRecentTab);
    if (m_focused) ApplyFocus();
    SendNotification(NotificationConstant::UN_LOCK_SOCIALCONNECTION);
    RedPointMgr::SetUpdate(RedPointType::FRIEND_MESSAGE, false);
  });
}

void FriendFunctionMediator::Bind() {
  using Self = FriendFunctionMediator;
  Click(view->btnPersonalInfo,
        [] { SendNotification(NotificationConstant::SEE_PLAYER_EQUIPMENT_SHOW, MyRole().roleid); });
  Click(view->btnAddFriend, [] { SendNotification(NotificationConstant::OPEN_ADD_FRIEND_VIEW_TWO); });
  view->lately->m_actClick = view->linkMan->m_actClick = std::bind_front(&Self::OnClickShowView, this);
  view->linkMan->m_actEditGroup = std::bind_front(&Self::OnClickShowEditGroup, this);
  view->linkMan->m_actClickGroup = [this] { EndTalk(); };
  view->chooseEdit->m_actChoose = std::bind_front(&Self::OnClickChooseEdit, this);
  view->editGroup->m_actEditInfo = std::bind_front(&Self::OnClickAddGroup, this);
  BindTalk();
  MakeTabs();
}

void FriendFunctionMediator::MakeTabs() {
  const auto tabs = view->tabs = New<CommonWidgetData>();
  tabs->M_NameList = {Localized(22500682), Localized(22500683)};
  tabs->m_axis = TabAxis::Horizontal;
  tabs->m_hasPreAndLastImage = true;
  tabs->m_showBackGround = false;
  tabs->m_imageSize = {160, 36};
  tabs->m_imageSpaceing = {15, 0};
  tabs->m_colorClick = "<color=#FFEAC6FF>";
  tabs->m_actClickBtn = [this](const auto&, int index, bool selected) {
    // The strip reports a tab that loses the selection, too. Only the one that gains it may fill
    // the page.
    if (selected) OnToggleValueChanged(index);
  };
  BaseUIView::setParent(TabStrip::CreateTabTips(tabs), view->tabHolder);
}

void FriendFunctionMediator::ApplyFocus() {
  const auto friends = FriendFunctionProxy::Instance();
  if (friends->RedPoint) view->applicationMark->SetActive(true);
  // A copy, because m_focused is cleared below while its role and tab are still needed.
  const FocusParameter focus = *m_focused;
  // Without a tab the focus names no contact, and the page stays as it opened.
  if (focus.m_tab == FocusParameter::kNone) return;
  if (focus.m_fv) return friends->InsetNewLatelyLinkMan(focus.m_fv, true);
  // Cleared before the call, so that whatever the insertion sets off finds no wish left to apply.
  m_focused = {};
  friends->InsertOneLatelyLinkMan(focus.m_roleId, focus.m_tab);
}

void FriendFunctionMediator::Close(bool destroy) {
  FriendFunctionProxy::Instance()->m_isRequest = false;  // a late answer would open the page without its frame
  if (view) {
    // The talk has to end while the view still exists.
    EndTalk();
    FriendFunctionProxy::EndDotWhenRead();  // a covered talk lights it, too
  }
  m_lateOpen = kRecentTab;
  view.Close(destroy);
}

// The choice reaches OnToggleValueChanged through the strip's callback, which fills the list and
// ends the talk.
void FriendFunctionMediator::SelectTab(int tab) { TabStrip::SetSelectedByIndex(view->tabs, tab); }

void FriendFunctionMediator::OnToggleValueChanged(int index) {
  const auto friends = FriendFunctionProxy::Instance();
  // Stored first, since RenewLists and RefreshFriend go by it to find the list on show.
  m_lateOpen = index;
  EndTalk();
  // Both lists go, and then the fitting one returns. The contacts are shown explicitly below,
  // while the groups come up through SetShow.
  HideParts(view->lately, view->linkMan);
  if (index != kRecentTab) return view->linkMan->SetShow(friends->M_FriendGroupList);
  ShowPart(view->lately, true);
  view->lately->ResetValue(friends->M_LatelyList);
}

void FriendFunctionMediator::FocusOnContact(int tab) {
  // The tab comes first, because choosing it refills the list in which the contact is then
  // selected.
  SelectTab(tab);
  view->lately->Select(FriendFunctionProxy::Instance()->WantedContact());
}

// The talk goes on, with its contact chosen.
void FriendFunctionMediator::RenewLists() {
  const auto friends = FriendFunctionProxy::Instance();
  if (!view) return;
  // Only the list on show is redrawn. The other is filled from the proxy when its tab is chosen.
  if (m_lateOpen == kRecentTab) return view->lately->Renew(friends->M_LatelyList);
  view->linkMan->SetShow(friends->M_FriendGroupList);
}

void FriendFunctionMediator::Reload(const List<Ptr<FriendVO>>&, const Str& type) {
  const auto source = type.Text();
  if (source == FriendFunctionProxy::kGroupsLoaded) {
    RenewLists();
  } else if (source == FriendFunctionProxy::kFriendsChanged) {
    // Who is writing goes on: his next letters would steer the hero.
    const bool turns = view && view->Node().ActiveInScene() && !view->talk->m_inputMsg->HasFocus();
    // Choosing the tab would end the talk, so a hidden page or one with the input in use only has
    // its present list renewed.
    turns ? SelectTab(kGroupsTab) : RenewLists();
  } else if (source == FriendFunctionProxy::kRequestsAnswered) {
    // Unlike OnApplication, this can also turn the mark off, as it follows RedPoint.
    if (view) view->applicationMark->SetActive(FriendFunctionProxy::Instance()->RedPoint);
  } else if (source != FriendFunctionProxy::kRolesFound) {
    // Found roles are passed over, since AddFriendMediator shows them. A source unknown to this
    // chain is an error, so a new one needs a branch of its own here.
    throw Fault(Fault::Kind::Range, Format("wrong type of source:{0}", source));
  }
}

void FriendFunctionMediator::RefreshFriend(const Ptr<FriendVO>& fv) {
  if (!fv) return;
  // A talk can be open on either tab, so it is refreshed whichever list is on show.
  view->talk->Refresh(fv);
  if (m_lateOpen == kRecentTab) return view->lately->Refresh(fv);
  view->linkMan->Refresh(fv);
}

void FriendFunctionMediator::OnApplication() {
  if (view) view->applicationMark->SetActive(true);
  // The mark can't be seen without the page and its social window, so in that case others are told
  // of the application.
  if (!view || !SocialConnectionsView::Shown()) SendNotification(NotificationConstant::FRIEND_RECEIVE_NEW_APPLY);
}

// Any click other than Talk ends the talk and opens the action menu for that player.
void FriendFunctionMediator::OnClickShowView(FriendClick kind, const Ptr<FriendVO>& fv) {
  if (kind == FriendClick::Talk) return OpenTalk(fv);
  EndTalk();
  SendNotification(NotificationConstant::ROLE_OPERATION_VIEW_SHOW, fv->id);
}

// Relations and groups.

void FriendFunctionMediator::Delete(std::int64_t roleId) { FriendFunctionProxy::SendDelOneFriend(roleId); }

void FriendFunctionMediator::Blacklist(std::int64_t roleId) { FriendFunctionProxy::SendToAddBlackList(roleId); }

void FriendFunctionMediator::RemoveFromGroup(const Ptr<FriendVO>& fv) {
  FriendFunctionProxy::Instance()->SendToRemoveRole(fv->id);
}

void FriendFunctionMediator::OnClickShowEditGroup(const Ptr<FriendGroupVO>& group) {
  // Kept for OnClickChooseEdit, which learns only what to do and not with which group. A null
  // group means a new one, and then all friends are offered for it.
  m_selectGroup = group;
  if (group) return view->chooseEdit->Show();
  view->editGroup->ResetValue(FriendFunctionProxy::Instance()->M_FriendDataList, {});
}

void FriendFunctionMediator::OnClickChooseEdit(ChooseEditView::Choice choice) {
  if (choice == ChooseEditView::Choice::Edit) {
    // The first group in the list supplies the friends who can still be added, so the list must
    // not be empty here.
    const auto& ungrouped = FriendFunctionProxy::Instance()->M_FriendGroupList.front()->FriendVO;
    return view->editGroup->ResetValue(ungrouped, m_selectGroup);
  }
  // The question takes the group's ID by value, so a later click on another group can't change
  // which one is deleted.
  AskFirst(Localized(21801175), Localized(22500646) + m_selectGroup->name,
           [id = m_selectGroup->id] { FriendFunctionProxy::SendToDeleteGroup(id); });
}

void FriendFunctionMediator::OnClickAddGroup(bool isNew, FriendGroupVO& group, const std::string& name) {
  const auto friends = FriendFunctionProxy::Instance();
  const auto& groups = friends->M_FriendGroupList;
  // A blank or masked name returns before the dialog closes, so the player can correct it. A name
  // already taken is reported only after it has closed.
  if (text::IsBlank(name)) return Tip(22500681);
  if (MaskWord::Instance().BlMaskWords(name)) return Tip(21801256);
  view->editGroup->Close();
  // An unchanged name skips the search, or the group would collide with itself. Editing the
  // members of "A" passes, while renaming "A" to an existing "B" is refused.
  if (name != group.name && std::ranges::find(groups, name, &FriendGroupVO::name) != groups.end())
    return PopTips::ShowPopTips(Localized(22500645) + name);
  // Written only after all checks, since the group is the caller's own object and a refused name
  // must not stick to it.
  group.name = name;
  isNew ? FriendFunctionProxy::SendToAddGroup(group) : friends->SendToEditGroup(group);
  RenewLists();
}

void FriendFunctionMediator::ShowChangeGroup(const Ptr<FriendVO>& fv) {
  const auto& groups = FriendFunctionProxy::Instance()->M_FriendGroupList;
  // The built-in groups lead the list and can't be chosen as a target. If there are no others,
  // there is nothing to offer.
  if (std::ssize(groups) <= FriendFunctionProxy::kBuiltInGroups) return Tip(22500647);
  const FriendGroups own(groups.begin() + FriendFunctionProxy::kBuiltInGroups, groups.end());
  // The callback holds its own copies of the groups and the friend, so it doesn't depend on this
  // call still running.
  m_cgView.Open({.path = ChangeGroupView::kTemplate}, [this, own, fv](ChangeGroupView& dialog, bool) {
    dialog.m_actSelected = std::bind_front(&FriendFunctionMediator::SendToChangeGroup, this);
    dialog.ResetValue(own, fv);
  });
}

void FriendFunctionMediator::SendToChangeGroup(const Ptr<FriendGroupVO>& group, const Ptr<FriendVO>& fv) {
  const auto friends = FriendFunctionProxy::Instance();
  // A null group means that nothing was chosen, which only brings a tip. A friend whom the group
  // already lists causes no request.
  if (!group) {
    Tip(21801176);
  } else if (!group->Lists(fv->id)) {
    friends->Change(fv, *group);
  }
  RenewLists();
}

}  // namespace G
