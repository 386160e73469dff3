#include "framework/Provide.h"
#include "world/dialogs/NpcDialogMediator.h"
#include "world/dialogs/NpcMiniDialogMediator.h"

namespace G {

void RegisterDialogs() {
  Provide<NpcDialogMediator>();
  Provide<NpcMiniDialogMediator>();

  Register<ActivityMenuItem>();
  Register<NpcDialogPanel>({NpcDialogPanel::kTemplate});
  Register<NpcDialogShowImpl>();
  Register<NpcMiniDialogPanel>({NpcMiniDialogPanel::kTemplate});
}

}  // namespace G
