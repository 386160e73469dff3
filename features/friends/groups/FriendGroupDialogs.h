#pragma once

#include "features/friends/widgets/FriendParts.h"
#include "ui/BaseUIView.h"

namespace G {

// Asks whether to edit a group or to delete it.
struct ChooseEditView : Component {
  enum class Choice { Edit = 1, Delete };

  void Fields(Binder& b) override;
  void Show();

  Ref<Button> mask, btnEdit, btnDelete;
  std::function<void(Choice)> m_actChoose;
};

// A friend that can be marked for a group.
struct EditFriendCellView : Component {
  void Fields(Binder& b) override;
  void ResetValue(const Ptr<FriendVO>& fv);

  FriendFace face;
  FriendHearts hearts;
  Ref<Button> select;
  Ref<SceneNode> checkmark;
  Ptr<FriendVO> M_Fv;
  bool M_IsOn = false;
  std::function<void()> m_actAdd;  // the mark has changed
};

// Takes the name of a group, and friends to add to it.
class EditGroupView : public Component {
 public:
  // Without a group it makes a new one.
  void ResetValue(const FriendList& friends, const Ptr<FriendGroupVO>& group);
  void Close() { Node().SetActive(false); }

  std::function<void(bool isNew, FriendGroupVO& group, const std::string& name)> m_actEditInfo;
  Ref<TextInput> input;
  Ref<Text> title, count;
  Ref<Button> btnClose, btnSure;
  std::vector<Ref<EditFriendCellView>> cells;

 protected:
  void Fields(Binder& b) override;

 private:
  void ShowCount() const;
  void Confirm();

  Ref<Text> placeholder;
  Ref<SceneNode> holder;
  Ref<EditFriendCellView> cellTemplate;
  Ptr<FriendGroupVO> m_fgv;
};

// A group that can be chosen.
struct SelectGroupCellView : Component {
  static constexpr char kTemplate[] = "Template/Social/Friend/SelectGroupCell";

  void Fields(Binder& b) override;
  void Created() override;
  void ResetValue(const Ptr<FriendGroupVO>& group);

  Ref<Toggle> M_Toggle;
  Ref<Text> name;
  Ptr<FriendGroupVO> M_Fgv;
  std::function<void(const Ptr<FriendGroupVO>&)> m_actChanged;
};

// Asks into which group a friend moves.
struct ChangeGroupView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Social/Friend/ChangeGroup/ChangeGroupView";

  void Fields(Binder& b) override;
  void ResetValue(const FriendGroups& groups, const Ptr<FriendVO>& body);
  void Close();

  Ref<ToggleGroup> holder;
  Ref<Button> btnClose, btnSure;
  std::vector<Ref<SelectGroupCellView>> cells;
  std::function<void(const Ptr<FriendGroupVO>& chosen, const Ptr<FriendVO>& body)> m_actSelected;
};

// A question with its two answers.
struct FriendQuestion {
  void Fields(Binder& b);

  Ref<Text> content;
  Ref<Button> btnSure, btnCancel;
};

struct DeleteFriendView : BaseUIView {
  void Fields(Binder& b) override;
  void ResetValue(std::string_view text, int type);

  FriendQuestion question;
  std::function<void(int type, int id)> m_actDelFri;
};

struct DeleteGroupView : Component {
  void Fields(Binder& b) override { question.Fields(b); }
  void ResetValue(const std::string& name);

  FriendQuestion question;
  std::function<void()> m_actDelGroup;
};

}  // namespace G
