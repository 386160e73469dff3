#pragma once

#include "features/dungeons/tower/DragonTowerView.h"
#include "framework/DataModelManager.h"
#include "ui/Window.h"

namespace G {

// Opens the dragon cave's window and enters its floors; a member of a team only when the server has let him go.
class DragonTowerMediator : public WindowMediator<DragonTowerView>, public IDataModel {
 public:
  DragonTowerMediator();
  void Reset() override { waitLeaveTeam.reset(); }

 private:
  // A floor to enter as soon as the team is left. It lapses, so that leaving some team later leads nowhere.
  struct Wait {
    int dungeonId = 0;
    float until = 0;  // real time
  };

  void Show();
  void Refresh() { view->Refresh(); }
  void Challenge();
  void EnterOnceAlone(int dungeonId);
  void TeamLeft();
  static void Enter(int dungeonId);

  std::optional<Wait> waitLeaveTeam;
};

}  // namespace G
