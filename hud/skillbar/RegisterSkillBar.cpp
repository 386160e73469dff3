/*
 * Makes the skill bar's mediator and the component types for its buttons, tips and touch handling
 * known to the framework in one call.
 */
#include "framework/Provide.h"
#include "hud/skillbar/MainSkillControlMediator.h"
#include "hud/skillbar/SkillMiniTipsView.h"
#include "hud/skillbar/SkillTouchController.h"

namespace G {

void RegisterSkillBar() {
  Provide<MainSkillControlMediator>();
  Register<DodgeSkillView>();
  Register<MainSkillControlView>();
  Register<MainUISkillView>();
  Register<SkillMiniTipsView>();
  Register<SkillTouchController>();
  Register<SkillTouchGroup>();
}

}  // namespace G
