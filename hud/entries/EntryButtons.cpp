#include "hud/entries/EntryButtons.h"

#include "engine/motion/Tween.h"
#include "framework/Note.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/input/ClickWithSound.h"
#include "world/effects/EffectController.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"

namespace G {

void BindEntryClicks(std::initializer_list<EntryClick> clicks) {
  for (const EntryClick& click : clicks) {
    ClickWithSound(click.button, click.sound, [node = RefTo(&click.button->Node()), act = click.act] {
      if (!Tween::IsTweening(node)) act();
    });
  }
}

void ShowGlow(const Ref<SceneNode>& effectRoot, bool on, std::string_view name, float scale) {
  effectRoot->SetActive(on);
  if (!on) return;
  EffectController::Instance()->playEffect(EffectController::EffectPathFolderUI, name, effectRoot,
                                           {.scale = Vector3::One * scale, .layerOption = CanvasLayerOption::Main});
}

bool ShowsEntries() {
  return SceneController::sceneState == SceneState::OpenWorld || SystemOpenProxy::Instance()->rightBottomSystemOpening;
}

bool FeaturesChanged(int& seen) {
  const int now = SystemOpenProxy::Instance()->StateChangeTime;
  return std::exchange(seen, now) != now;
}

}  // namespace G
