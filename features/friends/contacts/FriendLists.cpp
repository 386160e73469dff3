/*
 * Draws contacts as rows of toggles, either in a plain list or below the headings of foldable
 * groups. A touch on a row travels through m_actClick, which the owner has to set before filling a
 * list, because each cell gets its own copy while it is filled. The groups page has a single
 * member list, which moves below whichever heading is unfolded and is refilled there. After
 * folding or refilling, the headings are placed again by hand, as their depth depends on the
 * height of that list.
 */
#include "features/friends/contacts/FriendLists.h"

#include "engine/canvas/UiRect.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/friends/FriendFunctionProxy.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

void FriendCellView::Fields(Binder& b) {
  b.Part(toggle, "");
  b.Part(dark, "Dark");
  face.Fields(b, "Info/NameInfo/Title");
  b.Part(message, "Info/Content");
  b.Part(marryTip, "Info/MarryTip");
}

void FriendCellView::Created() {
  toggle->changed.Add([this](bool on) {
    // Only going on counts. When another contact is chosen, the toggle that goes off stays silent,
    // and the talk is asked for once.
    if (on && m_actClick) m_actClick(FriendClick::Talk, m_fv);
  });
}

void FriendCellView::ResetFriendCellView(const Ptr<FriendVO>& fv) {
  m_fv = fv;
  // Each refresh also wipes the words below the name, so a caller who wants them must call Say
  // again afterwards.
  Say("");
  Click(face.Show(*fv, true), [this] { m_actClick(FriendClick::Head, m_fv); });
  marryTip->SetActive(false);
  dark->SetActive(fv->isOnline == 0);
}

void FriendCellView::Say(const std::string& words) const {
  constexpr float kAboveWords = 12;
  message->SetText(words);
  // The name moves up by 12 to make room for words and returns to 0 without them; its x is kept.
  UiRect& place = *face.name->Node().Parent()->Rect();
  place.SetAnchored({place.Anchored().x, words.empty() ? 0 : kAboveWords});
}

void FriendListView::ResetValue(const FriendList& list) {
  cells.clear();
  ShowPart(nobody, list.empty());
  FillRows(RefTo(&holder->Node()), CellTemplate(), static_cast<int>(list.size()), [&](SceneNode& row, int i) {
    const auto cell = cells.emplace_back(row.Get<FriendCellView>());
    // Each row is off before it joins the group, so that a refilled list begins with nobody
    // chosen.
    cell->toggle->SetQuietly(false);
    cell->toggle->SetGroup(holder);
    cell->m_actClick = m_actClick;
    cell->ResetFriendCellView(list.at(i));
  });
}

void FriendListView::Renew(const FriendList& list) {
  const auto chosen = FirstWhere(cells, [](const auto& cell) { return cell->toggle->IsOn(); });
  // Read before ResetValue drops the cells. 0 stands for nobody chosen.
  const std::int64_t id = chosen ? chosen->m_fv->id : 0;
  ResetValue(list);
  // Quietly, since a loud switch would report a click and open the talk again. If the chosen
  // contact has left the list, nobody is chosen.
  if (const auto cell = CellOf(id)) cell->toggle->SetQuietly(true);
}

void FriendListView::Refresh(const Ptr<FriendVO>& fv) const {
  if (const auto cell = CellOf(fv->id)) cell->ResetFriendCellView(fv);
}

void FriendListView::Select(std::int64_t roleId) const {
  // Loud, unlike in Renew: the change reaches the handler from Created and opens the talk as a
  // touch would.
  if (const auto cell = CellOf(roleId)) cell->toggle->SetOn(true);
}

void FriendListView::SelectNone() const {
  for (const auto& cell : cells) cell->toggle->SetQuietly(false);
}

Ref<FriendCellView> FriendListView::CellOf(std::int64_t roleId) const {
  return FirstWhere(cells, [roleId](const auto& cell) { return cell->m_fv->id == roleId; });
}

void LatelyListView::Fields(Binder& b) {
  b.Part(holder, "Scroll View/Viewport/Content");
  b.Part(nobody, "Nobody");
}

Ref<SceneNode> LatelyListView::CellTemplate() const { return ResourcesMgr::Load<SceneNode>(FriendCellView::kTemplate); }

void FriendsNodeView::Fields(Binder& b) { b.Part(holder, ""); }

// Looked up beside this node, so it must already hang below a heading, which brings the template
// along, before it is filled.
Ref<SceneNode> FriendsNodeView::CellTemplate() const { return Node().Parent()->Find("FriendCellTemplate"); }

void GroupCellView::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(btnEdit, "ButtonEdit");
  b.Part(name, "Name");
  b.Part(onLineCount, "OnLineCount");
  b.Part(M_Normal, "JianTouNormal");
  b.Part(M_High, "JianTouHigh");
  b.Part(M_FriendParentNode, "FriendsView");
  b.Part(cellTemplate, "FriendsView/FriendCellTemplate");
}

void GroupCellView::ResetValue(const Ptr<FriendGroupVO>& group) {
  M_Fgv = group;
  name->SetText(group->name);
  Refresh();
  SetOn(false);
  ShowPart(btnEdit, !group->IsBuiltIn());
  Click(btnEdit, [this] { m_actEditGroup(M_Fgv); });
  Click(button, [this] {
    // Flipped first, so that the listener is told the state after the click.
    SetOn(!M_IsOn);
    m_actClickBtn(*this, M_IsOn);
  });
}

void GroupCellView::Refresh() const {
  const auto& members = M_Fgv->FriendVO;
  // On line first, then all: two of five members on line give "2/5".
  onLineCount->SetText(Format("{0}/{1}", std::ranges::count_if(members, &FriendVO::M_IsOnLine), members.size()));
}

void GroupCellView::SetOn(bool on) {
  // Changes only the flag and the arrows. Showing the members and moving the rows is up to
  // LinkManView.
  M_IsOn = on;
  M_High->SetActive(on);
  M_Normal->SetActive(!on);
}

void LinkManView::Fields(Binder& b) {
  b.Part(holder, "Group/Viewport/Content");
  b.Part(btnNewGroup, "Group/Viewport/Content/AddNewGroup");
  b.Part(rowTemplate, "GroupCellTemplate");
  b.Part(membersTemplate, "FriendsNodeTemplate");
}

void LinkManView::SetShow(const FriendGroups& groups) {
  const auto unfolded = FirstWhere(rows, &GroupCellView::M_IsOn);
  // Kept by id, since the rows are about to be filled anew and the groups may come in another
  // order.
  const int open = unfolded ? unfolded->M_Fgv->id : 0;
  Node().SetActive(true);
  Click(btnNewGroup, [this] { m_actEditGroup({}); });
  rows.clear();
  FillRows(
      holder, RefTo(&rowTemplate->Node()), static_cast<int>(groups.size()),
      [&](SceneNode& node, int i) {
        const auto row = rows.emplace_back(node.Get<GroupCellView>());
        row->m_actEditGroup = m_actEditGroup;
        row->m_actClickBtn = [this](GroupCellView& gcv, bool isOn) { OnClickGroupBtn(gcv, isOn); };
        row->ResetValue(groups.at(i));
      },
      1);  // behind the button for a new group
  // A group that was deleted meanwhile is not found, and then the member list is hidden.
  const auto row = FirstWhere(rows, [open](const auto& one) { return one->M_Fgv->id == open; });
  if (row) Unfold(*row);
  ShowPart(members, bool(row));
  PlaceRows();
}

void LinkManView::Refresh(const Ptr<FriendVO>& fv) const {
  if (members) members->Refresh(fv);
  for (const auto& row : rows) {
    // Goes through all the groups, so that a contact who is in several is replaced in each; only
    // headings that held him count again.
    if (ReplaceFriend(row->M_Fgv->FriendVO, fv)) row->Refresh();
  }
}

void LinkManView::OnClickGroupBtn(GroupCellView& gcv, bool isOn) {
  m_actClickGroup();
  // The heading has already set its own flag. Folding thus needs only the list hidden and the rows
  // moved up.
  if (isOn) Unfold(gcv);
  ShowPart(members, isOn);
  PlaceRows();
}

void LinkManView::Unfold(GroupCellView& gcv) {
  if (!members)
    members = SceneNode::Copy(RefTo(&membersTemplate->Node()), gcv.M_FriendParentNode)->Get<FriendsNodeView>();
  // Before Renew, which takes the cell template from the new parent.
  BaseUIView::setParent(RefTo(&members->Node()), gcv.M_FriendParentNode);
  members->m_actClick = m_actClick;
  members->Renew(gcv.M_Fgv->FriendVO);
  members->Node().Rect()->SetHeight(members->Height());
  // Folds the other headings. SetOn doesn't call m_actClickBtn, so this can't lead back into
  // OnClickGroupBtn.
  for (const auto& row : rows) row->SetOn(row.Get() == &gcv);
}

// Reads M_IsOn and the number of member cells, so it must come after Unfold. A row takes 45 + 10 =
// 55. With three headings, the first unfolded with three members of 105 each, they lie at -55,
// -425 and -480, and the content becomes 535 high.
void LinkManView::PlaceRows() const {
  constexpr float kRow = CellHeight + Distance;
  float depth = kRow;  // below the button for a new group
  for (const auto& row : rows) {
    row->Node().Transform().SetLocalPosition({0, -depth, 0});
    depth += row->M_IsOn ? kRow + members->Height() : kRow;
  }
  holder->Rect()->SetSizeDelta({CellWidth, depth});
}

}  // namespace G
