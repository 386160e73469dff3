#pragma once

#include "engine/motion/AnimatorController.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class Character;

// Beside the animator of a character: hears the events of its clips. Those that it doesn't name go unheard.
class CharacterEvent : public Component {
 public:
  Ref<Character> _me;

  void actionEventHandler(const ClipEvent& evt);
  void cameraPath(const std::string& param);  // of a story: a path to play, or "finished"

 protected:
  void Fields(Binder& b) override;
};

// Stands in its place on models whose events are to go unheard.
class AniVoidEvent : public Component {};

}  // namespace G
