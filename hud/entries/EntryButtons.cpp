#include "hud/entries/EntryButtons.h"

#include "engine/motion/Tween.h"
#include "framework/Note.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"

namespace G {

void BindEntryClicks(std::initializer_list<EntryClick> clicks) {
  for (const EntryClick& click : clicks) {
    const auto node = RefTo(&click.button->Node());
    Click(node, [node, act = click.act] {
      if (!Tween::IsTweening(node)) act();
    });
    PointerClickListener::Get(node)->ui_sound = click.sound;
  }
}

std::function<void()> Sends(std::string_view notification, Any body) {
  return [notification, body = std::move(body)] { NoteSender::SendNotification(notification, body); };
}

void ShowGlow(const Ref<SceneNode>& effectRoot, bool on) {
  effectRoot->SetActive(on);
  if (on) UiEffect(effectRoot, "Q_MainIcon_01", {}, false, CanvasLayerOption::Main);
}

bool FeaturesChanged(int& seen) {
  const int now = SystemOpenProxy::Instance()->StateChangeTime;
  return std::exchange(seen, now) != now;
}

}  // namespace G
