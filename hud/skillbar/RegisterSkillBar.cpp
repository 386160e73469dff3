#include "framework/Provide.h"
#include "hud/skillbar/MainSkillControlMediator.h"
#include "hud/skillbar/RageSkillView.h"
#include "hud/skillbar/SkillTouchController.h"

namespace G {

void RegisterSkillBar() {
  Provide<MainSkillControlMediator>();
  Register<DodgeSkillView>("DodgeSkillView");
  Register<MainSkillControlView>("MainSkillControlView");
  Register<MainUISkillView>("MainUISkillView");
  Register<RageSkillView>("RageSkillView");
  Register<SkillTouchController>("SkillTouchController");
  Register<SkillTouchGroup>("SkillTouchGroup");
}

}  // namespace G
