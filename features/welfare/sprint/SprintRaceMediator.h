#pragma once

#include "features/welfare/sprint/SprintRaceView.h"
#include "ui/Window.h"

namespace G {

// The page of a race, in the sprint panel or the new-server panel.
class SprintRaceMediator : public WindowMediator<SprintRaceView> {
 protected:
  struct Race {
    int type;
    const char* name;
    NoteName<Ref<SceneNode>> showName;
    NoteName<> hideName;
    const char* timer;
  };

  explicit SprintRaceMediator(const Race& race);

 private:
  void ShowView(const Ref<SceneNode>& page);
  void HideView() { view.Close(); }
  void UpdateView(int type);
  void ShowStanding() { view->ShowStanding(); }

  const Race race_;
};

struct SprintLevelMediator : SprintRaceMediator {
  SprintLevelMediator();
};

struct SprintPowerMediator : SprintRaceMediator {
  SprintPowerMediator();
};

}  // namespace G
