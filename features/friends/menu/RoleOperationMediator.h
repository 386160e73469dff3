#pragma once

#include "features/friends/menu/RoleOperationVO.h"
#include "features/role/widgets/ClickRoleTipsView.h"
#include "ui/Window.h"

namespace G {

// An entry of the action menu.
struct OperationCellView : Component {
  void Fields(Binder& b) override;

  Ref<Button> button;
  Ref<Text> label;
  OperationType m_ot = {};
};

class CirclePreview;

struct RoleOperationView : BaseUIView {
  static constexpr char kTemplate[] = "Template/RoleOperation/RoleOperationView";

  void Fields(Binder& b) override;
  void Created() override;
  void ResetValue(const FriendVO& fv, const std::vector<OperationType>& list);
  void MakeRoom(int entries) const;

  Ref<Text> name, id, team;
  Ref<SceneNode> head, background;
  Ref<CirclePreview> circle;
  Ref<Button> btnMask;
  Ref<GridLayout> grid;
  Ref<OperationCellView> cellTemplate;
  std::function<void(OperationType)> m_actClick;
  float emptyHeight = 0;  // of the background
};

// The menu of what the player can do with another one, and the choice among several that a tap has hit.
class RoleOperationMediator : public WindowMediator<RoleOperationView> {
 public:
  RoleOperationMediator();

 private:
  void ShowTips(const List<Ptr<CharacterVo>>& characters);
  static void GoFindNpc(const Ptr<CharacterVo>& vo);
  void OnShow(std::int64_t role, const Str& menu);
  static void Ask(std::int64_t roleId, const std::string& source);
  void Open(const Ptr<FriendVO>& fv, const Str& place);
  void OfferToForget(std::int64_t roleId);
  void hideView() { view.Close(); }

  Window<ClickRoleTipsView> m_tipsView;
};

}  // namespace G
