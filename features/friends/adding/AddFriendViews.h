#pragma once

#include "features/friends/widgets/FriendParts.h"
#include "ui/BaseUIView.h"

namespace G {

// A player who can be asked to be a friend.
struct AddFriendCellView : Component {
  void Fields(Binder& b) override;
  void ResetValue(const FriendVO& fv);
  void ShowAsked(bool done) const;
  void ShowWhetherKnown() const;  // nobody needs to ask his friends, or himself

  std::int64_t roleId = 0;
  FriendFace face;
  Ref<Text> power;
  Ref<Button> btnAdd;
  Ref<SceneNode> asked, isFriend;
};

// Players that the server recommends, or the one that a search has found.
struct FAddFriendView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Social/Friend/AddFriendView";

  void Fields(Binder& b) override;
  void Created() override;
  void SetShow(const FriendList& list);
  void ShowWhoIsKnown() const;

  Ref<SceneNode> m_itemParentNode, nobody;
  Ref<Button> m_btnClose, m_btnSearch, m_btnChange, m_btnApp;
  Ref<TextInput> m_textSearch;
  Ref<AddFriendCellView> addFriendCellTemplate;
  std::function<bool(const Ptr<FriendVO>&)> m_actAddFri;  // answers whether the entry is marked as asked
};

// A player who asks to be a friend.
struct AppFriendCellView : Component {
  void Fields(Binder& b) override;
  void ResetValue(const FriendVO& fv) const;

  FriendFace face;
  Ref<Text> power;
  Ref<Button> btnAccept, btnIgnore;
};

// The applications that wait for an answer.
struct AppListView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Social/Friend/AppListView";

  void Fields(Binder& b) override;
  void Created() override;
  void ResetView(const FriendList& list);

  Ref<SceneNode> m_hasApp, m_itemParentNode;
  Ref<Button> m_btnClose, m_btnAccAll, m_btnIgnAll, m_btnReturn;
  Ref<Text> m_text;
  Ref<AppFriendCellView> AppFriendCellTemplate;
  std::function<void(bool accept, Ptr<FriendVO> fv)> m_actRes;
};

}  // namespace G
