#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// Brings the click on a node to its one handler, and plays the sound. Most callers use `Click`.
class PointerClickListener : public Component {
 public:
  using VoidDelegate = std::function<void(const Ref<SceneNode>& go)>;

  // The node's listener, added on first use. Also gives close buttons a larger area to hit.
  static Ref<PointerClickListener> Get(const Ref<SceneNode>& go);

  std::string ui_sound;  // empty: the usual click
  bool isPlayUISound = true;
  VoidDelegate onClick;
  Any parameter, parameter1;  // free for callers

 protected:
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  void PlaySound() const;
};

// Replaces the earlier handler. Nothing happens without a node. Also fires on a button that isn't interactable.
void Click(const Ref<SceneNode>& node, std::function<void()> act);
void Click(const Ref<Component>& widget, std::function<void()> act);
// For a widget's own handler: leaves one that its owner has bound while the widget was still hidden.
void ClickByDefault(const Ref<Component>& widget, std::function<void()> act);
// As `Click`, but only while the button is interactable.
void ClickEnabled(const Ref<Button>& button, std::function<void()> act);

}  // namespace G
