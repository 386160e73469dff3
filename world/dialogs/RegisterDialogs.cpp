#include "framework/Provide.h"
#include "world/dialogs/NpcDialogMediator.h"
#include "world/dialogs/NpcMiniDialogMediator.h"

namespace G {

void RegisterDialogs() {
  Provide<NpcDialogMediator>();
  Provide<NpcMiniDialogMediator>();

  Register<ActivityMenuItem>("ActivityMenuItem");
  Register<NpcDialogPanel>("NpcDialogPanel", {NpcDialogPanel::kTemplate});
  Register<NpcDialogShowImpl>("NpcDialogShowImpl");
  Register<NpcMiniDialogPanel>("NpcMiniDialogPanel", {NpcMiniDialogPanel::kTemplate});
}

}  // namespace G
