#pragma once

#include "engine/scene/Component.h"
#include "features/friends/widgets/FriendParts.h"

namespace G {

enum class FriendClick { Head = 1, Talk };
using FriendClicked = std::function<void(FriendClick kind, const Ptr<FriendVO>& fv)>;

// A contact in a list.
struct FriendCellView : Component {
  static constexpr char kTemplate[] = "Template/Social/Friend/FriendCellTemplate";

  void Fields(Binder& b) override;
  void Created() override;
  void ResetFriendCellView(const Ptr<FriendVO>& fv);
  void Say(const std::string& words) const;  // below the name

  FriendFace face;
  Ref<SceneNode> dark, marryTip;
  Ref<Text> message;
  Ref<Toggle> toggle;
  Ptr<FriendVO> m_fv;
  FriendClicked m_actClick;
};

// Contacts, of which one can be chosen.
class FriendListView : public Component {
 public:
  void ResetValue(const FriendList& list);  // none is chosen then
  void Renew(const FriendList& list);       // who is chosen stays so
  void Refresh(const Ptr<FriendVO>& fv) const;
  void Select(std::int64_t roleId) const;
  void SelectNone() const;

  FriendClicked m_actClick;
  std::vector<Ref<FriendCellView>> cells;

 protected:
  virtual Ref<SceneNode> CellTemplate() const = 0;

  Ref<ToggleGroup> holder;
  Ref<SceneNode> nobody;  // says so in an empty list

 private:
  Ref<FriendCellView> CellOf(std::int64_t roleId) const;
};

// People who stand by themselves: the recent contacts, or teachers and students.
class LatelyListView : public FriendListView {
 protected:
  void Fields(Binder& b) override;
  Ref<SceneNode> CellTemplate() const override;
};

// The members of the group that is unfolded.
class FriendsNodeView : public FriendListView {
 public:
  static constexpr float CellHeight = 105;

  float Height() const { return CellHeight * static_cast<float>(cells.size()); }

 protected:
  void Fields(Binder& b) override;
  Ref<SceneNode> CellTemplate() const override;
};

// The heading of a group.
struct GroupCellView : Component {
  void Fields(Binder& b) override;
  void ResetValue(const Ptr<FriendGroupVO>& group);
  void Refresh() const;  // the counts
  void SetOn(bool on);

  Ref<Button> button, btnEdit;
  Ref<Text> name, onLineCount;
  Ref<SceneNode> M_FriendParentNode, M_Normal, M_High;
  Ref<FriendCellView> cellTemplate;
  Ptr<FriendGroupVO> M_Fgv;
  bool M_IsOn = false;
  std::function<void(GroupCellView& cell, bool isOn)> m_actClickBtn;
  std::function<void(const Ptr<FriendGroupVO>& group)> m_actEditGroup;
};

// The page of the groups, of which one can be unfolded.
class LinkManView : public Component {
 public:
  void SetShow(const FriendGroups& groups);  // what is unfolded stays so
  void Refresh(const Ptr<FriendVO>& fv) const;

  FriendClicked m_actClick;
  std::function<void(const Ptr<FriendGroupVO>& group)> m_actEditGroup;  // none: a new one
  std::function<void()> m_actClickGroup;
  Ref<SceneNode> holder;
  Ref<Button> btnNewGroup;
  std::vector<Ref<GroupCellView>> rows;
  Ref<FriendsNodeView> members;

 protected:
  void Fields(Binder& b) override;

 private:
  static constexpr float CellWidth = 335, CellHeight = 45, Distance = 10;

  void OnClickGroupBtn(GroupCellView& gcv, bool isOn);
  void Unfold(GroupCellView& gcv);
  void PlaceRows() const;

  Ref<GroupCellView> rowTemplate;
  Ref<FriendsNodeView> membersTemplate;
};

}  // namespace G
