/*
 * Fills the rows of two windows, one with players who can be asked and one with players who have
 * applied. Each window hides its row template when created and later builds its rows from it
 * through FillRows. The rows decide nothing themselves: their buttons hand the FriendVO to a
 * callback, which the owner of the window must have set before a button is pressed.
 */
#include "features/friends/adding/AddFriendViews.h"

#include "engine/widgets/TextInput.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"

namespace G {

void AddFriendCellView::Fields(Binder& b) {
  face.Fields(b);
  b.Part(power, "PowerParent");
  b.Part(btnAdd, "BtnToBeFriendNormal");
  b.Part(asked, "BtnToBeFriendDark");
  b.Part(isFriend, "IsFriend");
}

// The asked mark is cleared first, since the row may have shown another player before and
// ShowWhetherKnown reads that mark to decide on the button.
void AddFriendCellView::ResetValue(const FriendVO& fv) {
  roleId = fv.id;
  face.Show(fv);
  power->SetText(std::to_string(fv.power));
  ShowAsked(false);
  ShowWhetherKnown();
}

// A friend gets the friend mark and neither button, and the player's own entry shows none of the
// three. For others the button appears unless they were asked already, so a refresh doesn't offer
// a second request.
void AddFriendCellView::ShowWhetherKnown() const {
  const bool known = FriendFunctionProxy::Instance()->CheckIfFriend(roleId);
  isFriend->SetActive(known);
  const bool mayAsk = !known && roleId != MyRole().roleid;
  if (!mayAsk) HideParts(asked);
  ShowPart(btnAdd, mayAsk && !asked->Active());
}

// Exactly one of the two is on afterwards. Friendship isn't looked at here, which is why
// ResetValue calls ShowWhetherKnown next.
void AddFriendCellView::ShowAsked(bool done) const {
  ShowPart(btnAdd, !done);
  asked->SetActive(done);
}

void FAddFriendView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_btnClose, "Bg/Title/CommonTitle/BtnClose");
  b.Part(m_itemParentNode, "FriendList/Scroll View/Viewport/Content");
  b.Part(nobody, "FriendList/Nobody");
  b.Part(m_btnSearch, "ButtonSet/ButtonSearch");
  b.Part(m_btnChange, "ButtonSet/ButtonChange");
  b.Part(m_btnApp, "ButtonSet/ButtonApply");
  b.Part(m_textSearch, "InputField");
  b.Part(addFriendCellTemplate, "AddFriendCellTemplate");
}

void FAddFriendView::Created() {
  BaseUIView::Created();
  // The template only serves as the source of rows and would otherwise stand in the window as an
  // empty entry.
  HideParts(addFriendCellTemplate);
}

void FAddFriendView::SetShow(const FriendList& list) {
  ShowPart(nobody, list.empty());
  FillRows(m_itemParentNode, RefTo(&addFriendCellTemplate->Node()), static_cast<int>(list.size()),
           [&](SceneNode& row, int i) {
             const auto cell = row.Get<AddFriendCellView>();
             cell->ResetValue(*list.at(i));
             // The handler keeps its own pointer to the player, because the list is only borrowed
             // for this call and the press comes later.
             Click(cell->btnAdd, [this, cell, fv = list.at(i)] {
               // A refused request leaves the button in place, so the player can try again.
               if (m_actAddFri(fv)) cell->ShowAsked(true);
             });
           });
  Node().SetActive(true);
}

// Each cell kept its roleId from ResetValue, so the rows can be renewed without the list they were
// filled from.
void FAddFriendView::ShowWhoIsKnown() const {
  for (const auto& cell : m_itemParentNode->AllBelow<AddFriendCellView>()) cell->ShowWhetherKnown();
}

void AppFriendCellView::Fields(Binder& b) {
  face.Fields(b);
  b.Part(power, "txtPower");
  b.Part(btnAccept, "BtnToBeFriend");
  b.Part(btnIgnore, "BtnToIgn");
}

void AppFriendCellView::ResetValue(const FriendVO& fv) const {
  face.Show(fv);
  power->SetText(std::to_string(fv.power));
}

void AppListView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_btnClose, "Bg/Title/CommonTitle/BtnClose");
  b.Part(m_hasApp, "FriendList");
  b.Part(m_itemParentNode, "FriendList/Scroll View/Viewport/Content");
  b.Part(m_btnAccAll, "ButtonSet/ButtonAllAcc");
  b.Part(m_btnIgnAll, "ButtonSet/ButtonAllIgn");
  b.Part(m_btnReturn, "ButtonSet/ButtonReturn");
  b.Part(m_text, "Else/Text");
  b.Part(AppFriendCellTemplate, "AppFriendCellTemplate");
}

void AppListView::Created() {
  BaseUIView::Created();
  HideParts(AppFriendCellTemplate);
}

void AppListView::ResetView(const FriendList& list) {
  // FriendFunctionMediator::OnClickBtnAllRes reads this node's state to learn whether there is
  // anything to answer.
  m_hasApp->SetActive(!list.empty());
  FillRows(m_itemParentNode, RefTo(&AppFriendCellTemplate->Node()), static_cast<int>(list.size()),
           [&](SceneNode& row, int i) {
             const auto cell = row.Get<AppFriendCellView>();
             const auto& fv = list.at(i);
             cell->ResetValue(*fv);
             Click(cell->btnAccept, [this, fv] { m_actRes(true, fv); });
             Click(cell->btnIgnore, [this, fv] { m_actRes(false, fv); });
           });
  Localize(m_text, 22500676, list.size());
}

}  // namespace G
