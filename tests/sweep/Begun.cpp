/*
 * Compares in each late frame what is on the screen with what was there the time before, by the
 * ids of the nodes, and gathers the names of what is new until they are taken.
 */
#include "tests/sweep/Begun.h"

#include "engine/canvas/Canvas.h"
#include "engine/motion/Particles.h"
#include "engine/widgets/Text.h"
#include "standin/Sight.h"
#include "ui/UIManager.h"
#include "ui/dialogs/PopTips.h"

namespace G::sweep {

void Begun::LateFrame() {
  Shown shown;
  for (const auto& window : sight::Windows()) Note(shown, *window, "the window " + window->Name());
  for (const auto& tip : UIManager::GetCanvasLayer(CanvasLayerOption::System)->Node().AllBelow<Poptip>()) {
    Note(shown, tip->Node(), "the tip " + tip->text->GetText());
  }
  for (engine::Particles* effect : engine::Particles::Live()) {
    engine::SceneNode& node = effect->Node();
    if (!effect->IsPlaying() || !node.IsBelow(UIManager::rootCanvas()->Node())) continue;
    // A looping effect is noted with a constant 0, since its share would fall with each round and
    // it would seem to begin again.
    Note(shown, node, "the effect " + sight::PathOf(RefTo(&node)), effect->loop ? 0 : effect->Share());
  }
  // Replaced only at the end, because the notes above compare with the frame before.
  shown_ = std::move(shown);
}

void Begun::Note(Shown& shown, const engine::SceneNode& node, const std::string& name, float share) {
  shown[node.Id()] = share;
  const auto known = shown_.find(node.Id());
  // An effect that goes from 0.8 to 0.1 on the same node has started anew; from 0.1 to 0.3 it has
  // only played on.
  if (known == shown_.end() || share < known->second) begun_.insert(name);
}

}  // namespace G::sweep
