/*
 * Declares the friend page and the mediator behind it, together with what the mediator remembers
 * between notifications. Outside code can only construct or reset it; the rest is reached through
 * the notifications registered in the constructor and the callbacks that Bind puts on the page's
 * parts. Contacts, groups and private chat share the one view, so a change of tab or a click on a
 * role also ends the talk.
 */
#pragma once

#include "features/friends/FocusParameter.h"
#include "features/friends/contacts/FriendLists.h"
#include "features/friends/contacts/TalkListView.h"
#include "features/friends/groups/FriendGroupDialogs.h"
#include "framework/ModelProxy.h"
#include "net/Asked.h"
#include "ui/Window.h"

namespace G {
struct ChatInsertion;

struct CommonWidgetData;
struct PrivateChatInfoVo;

struct FriendFunctionView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Social/Friend/FriendFunctionView";

  void Fields(Binder& b) override;

  Ref<LatelyListView> lately;
  Ref<LinkManView> linkMan;
  Ref<TalkListView> talk;
  Ref<EditGroupView> editGroup;
  Ref<ChooseEditView> chooseEdit;
  Ref<Button> btnPersonalInfo, btnAddFriend;
  Ref<SceneNode> noTalk, applicationMark, tabHolder;
  // Made by MakeTabs and not by Fields, so it is null until Bind has run. SelectTab needs it.
  Ptr<CommonWidgetData> tabs;
};

// The friend page of the social window: contacts and groups, and private chat. It also carries out what the action menu
// offers on friends.
class FriendFunctionMediator : public WindowMediator<FriendFunctionView>, public IDataModel {
 public:
  FriendFunctionMediator();
  void Reset() override;

 private:
  // These follow the order of the names in MakeTabs, because the strip reports a tab by its index.
  static constexpr int kRecentTab = 0, kGroupsTab = 1;

  // The page.
  void Ask(const Ptr<FocusParameter>& focus);
  void Open();
  void Bind();
  void MakeTabs();
  void ApplyFocus();
  void Close(bool destroy);
  void SelectTab(int tab);
  void ResetTab() { SelectTab(kRecentTab); }
  void OnToggleValueChanged(int index);
  void FocusOnContact(int tab);
  void RenewLists();
  void Reload(const List<Ptr<FriendVO>>&, const Str& type);
  void RefreshFriend(const Ptr<FriendVO>& fv);
  void OnApplication();
  void OnClickShowView(FriendClick kind, const Ptr<FriendVO>& fv);

  // Relations and groups.
  void Delete(std::int64_t roleId);
  void Blacklist(std::int64_t roleId);
  void RemoveFromGroup(const Ptr<FriendVO>& fv);
  void OnClickShowEditGroup(const Ptr<FriendGroupVO>& group);
  void OnClickChooseEdit(ChooseEditView::Choice choice);
  // On success the group itself receives the new name, hence the plain reference.
  void OnClickAddGroup(bool isNew, FriendGroupVO& group, const std::string& name);
  void ShowChangeGroup(const Ptr<FriendVO>& fv);
  void SendToChangeGroup(const Ptr<FriendGroupVO>& group, const Ptr<FriendVO>& fv);

  // Private chat.
  struct Line {
    // Stored with the words, since another talk may be open by the time the line is taken back.
    std::int64_t receiver;
    std::string words;
  };
  void BindTalk();
  void OpenTalk(const Ptr<FriendVO>& fv);
  void EndTalk() const;
  void SendLine();
  void TakeBack(const Line& line);
  void AskToClearTalk();
  void Record(bool stop);
  void ReceiveLine(const Ptr<PrivateChatInfoVo>& body);
  void HandleInput(const ChatInsertion& pick);

  Window<ChangeGroupView> m_cgView;
  // Set by Ask and read by Open once the data has come.
  Ptr<FocusParameter> m_focused;
  // Null while a new group is being made.
  Ptr<FriendGroupVO> m_selectGroup;
  // Index of the chosen tab; it returns to the recent one at Close and Reset.
  int m_lateOpen = kRecentTab;
  // The callback keeps this, so the mediator must stay at its address.
  Asked<Line> unheard_{[this](const Line& line) { TakeBack(line); }};  // until the server has echoed it
};

}  // namespace G
