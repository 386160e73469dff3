#pragma once

#include "login/roles/RoleStage.h"
#include "login/roles/SelectRoleView.h"
#include "ui/Window.h"

namespace G {

// The choice of a role: shows it on the stage, deletes it, enters the game with it, or hands over to the making of one.
class SelectRoleViewMediator : public WindowMediator<SelectRoleView> {
 public:
  SelectRoleViewMediator();

 private:
  void Show();
  void BackFromCreation();
  void Remove(std::int64_t roleId);
  void Hide() { view.Close(); }

  void Bind(SelectRoleView& v);
  void Select(int slot);
  void Dress();
  void Animate(const Ref<Object>& asset);
  void StandReady();
  void GoToCreation();
  void ReleaseBar();
  void Enter();

  static std::vector<Ptr<RoleBriefVO>> Roles();

  Ptr<RoleBriefVO> CurRole;
  RoleStage stage;
  bool entering_ = false;
};

}  // namespace G
