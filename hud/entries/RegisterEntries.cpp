#include "framework/Provide.h"
#include "hud/entries/MainActivityEntryViewMediator.h"
#include "hud/entries/MainActivityTipsMediator.h"
#include "hud/entries/MainGrowthEntryMediator.h"
#include "hud/entries/MiniActivityMediator.h"
#include "ui/WindowKind.h"

namespace G {

void RegisterEntries() {
  Provide<MainActivityEntryViewMediator>();
  Provide<MainActivityTipsMediator>();
  Provide<MainGrowthEntryMediator>();
  Provide<MiniActivityMediator>();
  Register<MainActivityEntryView>();
  Register<MainActivityTipItem>();
  Register<MainActivityTipsView>();
  Register<MainGrowthEntryView>();
  RegisterWindow<MiniActivityView>(MiniActivityView::kTemplate, {.stays = true, .fixture = true});
}

}  // namespace G
