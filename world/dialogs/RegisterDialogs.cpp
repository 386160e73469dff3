/*
 * Registers the mediators and views of the NPC dialogs, for the full dialog and the small remark
 * box alike, the windows under their templates.
 */
#include "framework/Provide.h"
#include "ui/WindowKind.h"
#include "world/dialogs/NpcDialogMediator.h"
#include "world/dialogs/NpcMiniDialogMediator.h"

namespace G {

void RegisterDialogs() {
  Provide<NpcDialogMediator>();
  Provide<NpcMiniDialogMediator>();

  Register<ActivityMenuItem>();
  RegisterWindow<NpcDialogPanel>(NpcDialogPanel::kTemplate, {.guide = WindowKind::Guide::BarsAtOnce});
  Register<NpcDialogShowImpl>();
  Register<NpcMiniDialogPanel>({NpcMiniDialogPanel::kTemplate});
}

}  // namespace G
