/*
 * Makes the boss and character head-bar components known to the program in a single call, handing
 * a path to those that take one, and provides the mediator that goes with them.
 */
#include "engine/widgets/Image.h"
#include "framework/Provide.h"
#include "hud/headbars/BossHealthBar.h"
#include "hud/headbars/BossInfoBar.h"
#include "hud/headbars/BossInfoMediator.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "hud/headbars/CharacterInfoBarEffect.h"
#include "hud/headbars/CharacterInfoLayer.h"
#include "hud/headbars/HpDangerEffect.h"
#include "hud/headbars/TopBossBar.h"

namespace G {

void RegisterHeadBars() {
  Provide<BossInfoMediator>();
  Register<BossHealthBar>();
  Register<BossInfoBar>({"UI/MainUI/BossInfoBar"});
  Register<CharacterInfoBar>({CharacterInfoBar::kPath});
  Register<CharacterInfoBarEffect>();
  Register<CharacterInfoLayer>({CharacterInfoLayer::kPath});
  Register<GradientAssembly>();
  Register<HpDangerEffect>();
  Register<TopBossBar>();
}

}  // namespace G
