#pragma once

#include "login/roles/CreateRoleView.h"
#include "login/roles/RoleStage.h"
#include "ui/Window.h"

namespace G {

struct UserPo;

// The making of a role: the player picks a career, whose model shows off on a stage of its own.
class CreateRoleViewMediator : public WindowMediator<CreateRoleView> {
 public:
  CreateRoleViewMediator();

 private:
  void Open();
  void Close() { view.Close(); }
  void KeepAccount(const Ptr<UserPo>& account) { _userPo = account; }
  void ClearScene();

  void Bind(CreateRoleView& v);
  void Choose(int careerId);
  void FallBack();
  std::vector<Row<SchoolPo>> Schools() const;
  void ShowSchool(int place);
  void LeaveNameField();
  void Create();
  void Back();

  // The stage, in the order of its steps.
  void LoadStage();
  void StageLoaded();
  void ModelLoaded();
  void ShowOff();
  void Unblock();
  static Routine PlayShow(Ref<Animator> animator, float delay);
  void BindTaps(SceneNode& area);

  Ptr<UserPo> _userPo;
  Row<CareerPo> _curCareerPo;
  RoleStage stage;
  bool IsLoadingAModelResouce = false;  // no other career meanwhile
  Vector2 _dragPos;                     // of the last press on the model
};

}  // namespace G
