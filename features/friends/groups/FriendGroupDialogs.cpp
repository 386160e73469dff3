/*
 * Holds the dialogs for editing groups, moving a contact to another group and confirming
 * deletions. Each is filled by Show or ResetValue, which also binds its buttons, and reports the
 * answer through a callback; the groups themselves are changed by whoever listens. Some dialogs
 * are parts of a larger window and hide their own node, while others are windows that UIManager
 * hides.
 */
#include "features/friends/groups/FriendGroupDialogs.h"

#include "engine/widgets/TextInput.h"
#include "engine/widgets/ToggleGroup.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/input/HotKey.h"
#include "util/Lists.h"

namespace G {

void ChooseEditView::Fields(Binder& b) {
  b.Part(mask, "Mask");
  b.Part(btnEdit, "Edit");
  b.Part(btnDelete, "Delete");
}

void ChooseEditView::Show() {
  Node().SetActive(true);
  const auto choose = [this](Choice choice) {
    // Tells the choice and then hides. A touch on the mask hides the menu without any choice.
    if (m_actChoose) m_actChoose(choice);
    Node().SetActive(false);
  };
  Click(mask, [this] { Node().SetActive(false); });
  Click(btnEdit, [choose] { choose(Choice::Edit); });
  Click(btnDelete, [choose] { choose(Choice::Delete); });
}

void EditFriendCellView::Fields(Binder& b) {
  b.Part(select, "Select");
  b.Part(checkmark, "Select/Checkmark");
  face.Fields(b);
  hearts.Fields(b, "Info/HeartList/HeartFull");
}

void EditFriendCellView::ResetValue(const Ptr<FriendVO>& fv) {
  M_Fv = fv;
  // Rows start unticked at each filling, so ticks from an earlier use don't count.
  M_IsOn = false;
  checkmark->SetActive(false);
  face.Show(*fv);
  hearts.Show(*fv);
  Click(select, [this] {
    // Flipped before m_actAdd is called, because the listener counts the rows by M_IsOn.
    M_IsOn = !M_IsOn;
    checkmark->SetActive(M_IsOn);
    if (m_actAdd) m_actAdd();
  });
}

void EditGroupView::Fields(Binder& b) {
  b.Part(title, "Bg/Title/Text");
  b.Part(btnClose, "Bg/Title/CommonTitle/BtnClose");
  b.Part(input, "InputField");
  b.Part(placeholder, "InputField/Placeholder");
  b.Part(count, "Count/Count");
  b.Part(btnSure, "ButtonSet/BtnSure");
  b.Part(holder, "FriendsGroup/Viewport/Content");
  b.Part(cellTemplate, "EditFriendCellTemplate");
}

void EditGroupView::ResetValue(const FriendList& friends, const Ptr<FriendGroupVO>& group) {
  Node().SetActive(true);
  Click(btnClose, [this] { Close(); });
  Click(btnSure, [this] { Confirm(); });
  EnterPresses(input, btnSure);
  // Kept until Confirm. An empty one means that a new group is being made, which also decides the
  // title and the hint in the input.
  m_fgv = group;
  Localize(title, group ? 22500679 : 22500677);
  placeholder->SetText(group ? "" : Localized(22500678));
  if (group) input->SetText(group->name);
  cells.clear();
  FillRows(holder, RefTo(&cellTemplate->Node()), static_cast<int>(friends.size()), [&](SceneNode& row, int i) {
    const auto cell = cells.emplace_back(row.Get<EditFriendCellView>());
    cell->m_actAdd = [this] { ShowCount(); };
    cell->ResetValue(friends.at(i));
  });
  // Once for the start, as the cells report only later ticks.
  ShowCount();
}

void EditGroupView::ShowCount() const {
  Localize(count, 22500680, std::ranges::count_if(cells, [](const auto& cell) { return cell->M_IsOn; }));
}

void EditGroupView::Confirm() {
  // On a copy: the name may be refused.
  FriendGroupVO edited = m_fgv ? *m_fgv : FriendGroupVO();
  // Only ticked contacts are added. Members that the group had come with the copy and need no
  // tick.
  for (const auto& cell : cells) {
    if (cell->M_IsOn) edited.PutFirst(cell->M_Fv);
  }
  // The first argument is true for a new group. The name goes separately and is not written into
  // the copy, and the dialog stays open here, so that a refused name can be corrected.
  if (m_actEditInfo) m_actEditInfo(!m_fgv, edited, input->GetText());
}

void SelectGroupCellView::Fields(Binder& b) {
  b.Part(M_Toggle, "Select");
  b.Part(name, "GroupName");
}

void SelectGroupCellView::Created() {
  M_Toggle->changed.Add([this](bool) {
    // Reports going off as well as on, so a listener has to look at M_Toggle to tell which it was.
    if (m_actChanged) m_actChanged(M_Fgv);
  });
}

void SelectGroupCellView::ResetValue(const Ptr<FriendGroupVO>& group) {
  M_Fgv = group;
  name->SetText(group->name);
}

void ChangeGroupView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(holder, "Scroll View/Viewport/Content");
  b.Part(btnClose, "CommonTitle/BtnClose/Close");
  b.Part(btnSure, "ButtonSet/ButtonSure");
}

void ChangeGroupView::ResetValue(const FriendGroups& groups, const Ptr<FriendVO>& body) {
  cells.clear();
  const auto cellTemplate = ResourcesMgr::Load<SceneNode>(SelectGroupCellView::kTemplate);
  FillRows(RefTo(&holder->Node()), cellTemplate, static_cast<int>(groups.size()), [&](SceneNode& row, int i) {
    const auto cell = cells.emplace_back(row.Get<SelectGroupCellView>());
    // The shared holder makes the toggles exclude each other, so at most one group is found when
    // the button is pressed.
    cell->M_Toggle->SetGroup(holder);
    cell->ResetValue(groups.at(i));
  });
  Click(btnClose, [this] { Close(); });
  Click(btnSure, [this, body] {
    const auto chosen = FirstWhere(cells, [](const auto& cell) { return cell->M_Toggle->IsOn(); });
    // With nothing chosen the listener gets nullptr as the group and must be ready for it. The
    // contact is the one the window was filled for.
    if (m_actSelected) m_actSelected(chosen ? chosen->M_Fgv : nullptr, body);
    Close();
  });
}

void ChangeGroupView::Close() { UIManager::HideUI(uiAssetName()); }

void FriendQuestion::Fields(Binder& b) {
  b.Part(content, "Content");
  b.Part(btnSure, "ButtonSet/ButtonSure");
  b.Part(btnCancel, "ButtonSet/ButtonCancel");
}

void DeleteFriendView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  question.Fields(b);
}

void DeleteFriendView::ResetValue(std::string_view text, int type) {
  question.content->SetText(text);
  Click(question.btnCancel, [this] { UIManager::HideUI(uiAssetName()); });
  Click(question.btnSure, [this, type] {
    // Hidden before the answer is told, so that if the listener opens this window again, it isn't
    // hidden right after. The type is only passed through from ResetValue.
    UIManager::HideUI(uiAssetName());
    if (m_actDelFri) m_actDelFri(type, -1);
  });
}

void DeleteGroupView::ResetValue(const std::string& name) {
  question.content->SetText(Localized(21801790) + name);
  Click(question.btnCancel, [this] { Node().SetActive(false); });
  // Yes doesn't hide the question, unlike cancel; that is left to the listener. No group is passed
  // along, so the listener must know which one is meant.
  Click(question.btnSure, [this] {
    if (m_actDelGroup) m_actDelGroup();
  });
  Node().SetActive(true);
}

}  // namespace G
