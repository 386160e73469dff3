/*
 * Routes a click on a node to one handler, after a check that the node can be interacted with and
 * a sound. PointerClickListener::Get finds or adds the listener, the Click functions store the
 * handler in it, and PointerEvent later runs what is stored at that moment. Binding again
 * therefore replaces the handler and doesn't add a second one.
 */
#include "ui/input/PointerClickListener.h"

#include "engine/assets/Sprite.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "ui/helpers/SoundUtil.h"
#include "ui/input/Haste.h"

namespace G {

Ref<PointerClickListener> PointerClickListener::Get(const Ref<SceneNode>& go) {
  if (!go) return {};
  auto listener = go->Get<PointerClickListener>();
  if (!listener) {
    listener = go->Add<PointerClickListener>();
    // What is pressed takes touches, whatever its template says of the mere picture or label.
    if (const auto graphic = go->Get<engine::Graphic>()) graphic->catchesTouches = true;
  }
  const auto image = go->Get<Image>();
  // Close buttons are recognised by their sprite, so the sprite has to be set before the first
  // Get. The picture then gives up its touches to an invisible 56 by 52 child, and the search for
  // that child keeps a later Get from adding another.
  const bool isCloseButton = image && image->GetSprite() && image->GetSprite()->name == "nui_btn_guanbi";
  if (isCloseButton && !go->Find("raycastArea")) {
    image->catchesTouches = false;
    const auto area = SceneNode::Make("raycastArea", go);
    area->Add<Image>()->SetColor({1, 1, 1, 0});
    area->Rect()->SetSizeDelta({56, 52});
    area->Transform().SetLocalPosition({-2, 20, 0});
  }
  return listener;
}

bool PointerClickListener::PointerEvent(PointerKind kind, PointerData& data) {
  if (kind != PointerKind::Click) return false;
  // Returning true still consumes the click, with neither sound nor action.
  if (!engine::FadeGroup::IsInteractable(Node())) return true;  // the second tap on what closes
  PlaySound();
  // The handler is copied first, so one that rebinds onClick doesn't destroy the function that is
  // running.
  if (const auto act = onClick) Haste::Press(Node(), data, [&] { act(RefTo(&Node())); });
  return true;
}

void PointerClickListener::PlaySound() const {
  const auto button = Node().Get<Button>();
  if (!isPlayUISound || (button && !button->IsInteractable())) return;
  const std::string& name = Node().Name();
  // The name wins over ui_sound: a node called "btnClose" plays the closing sound even when
  // another is set.
  if (name.find("close") != name.npos || name.find("Close") != name.npos) {
    SoundUtil::playUISound(SoundUtil::ui_sound_guangbi);
  } else if (ui_sound.empty()) {
    SoundUtil::PlayUIDefaultSound();
  } else {
    SoundUtil::playUISound(ui_sound);
  }
}

void Click(const Ref<SceneNode>& node, std::function<void()> act) {
  if (const auto listener = PointerClickListener::Get(node)) {
    listener->onClick = [act = std::move(act)](const Ref<SceneNode>&) { act(); };
  }
}

void Click(const Ref<Component>& widget, std::function<void()> act) {
  if (widget) Click(RefTo(&widget->Node()), std::move(act));
}

void ClickByDefault(const Ref<Component>& widget, std::function<void()> act) {
  if (!PointerClickListener::Get(RefTo(&widget->Node()))->onClick) Click(widget, std::move(act));
}

void ClickEnabled(const Ref<Button>& button, std::function<void()> act) {
  Click(button, [button, act = std::move(act)] {
    // Asked at each click, not when binding, so the button may be switched on or off afterwards.
    if (button && button->IsInteractable()) act();
  });
}

}  // namespace G
