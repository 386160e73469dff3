#pragma once

#include "ui/BaseUIView.h"

namespace G {

class RoleButtonView;
struct CharacterVo;

// Lets the player pick among the characters that a tap has hit. It closes with the pick.
class ClickRoleTipsView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/RoleOperation/ClickRoleTipsView";

  Ref<Button> m_buttonMask, m_oneRoleButton;
  Ref<Image> m_roleHeadImage;
  Ref<Text> m_roleName;
  Ref<SceneNode> m_moreView, m_parentNode;
  Ref<RoleButtonView> m_roleBtnTemplate;
  std::function<void(std::int64_t roleId, const std::string& source)> m_actShowRoleView;
  std::function<void(const Ptr<CharacterVo>&)> m_actFindNpc;

  void ResetValue(const List<Ptr<CharacterVo>>& characters);

 protected:
  void Fields(Binder& b) override;

 private:
  void ShowList(const List<Ptr<CharacterVo>>& characters);
  void ShowOne(const CharacterVo& player);
  void OnClickPlayer(std::int64_t roleId);
  void OnClickNpc(const Ptr<CharacterVo>& npc);
  void Close();
};

}  // namespace G
