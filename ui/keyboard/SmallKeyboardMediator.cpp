/*
 * Shows the number keyboard at a place that a window gives, and sends each key back under that
 * window's tag. The tag is stored on opening and goes out with every key until another window
 * opens the keyboard.
 */
#include "ui/keyboard/SmallKeyboardMediator.h"

#include "engine/widgets/Button.h"
#include "engine/widgets/Text.h"
#include "ui/UiNotes.h"
#include "ui/input/GoesByTap.h"
#include "ui/input/HotKey.h"
#include "ui/input/PointerClickListener.h"

namespace G {

void SmallKeyView::Fields(Binder& b) {
  b.Part(m_btnClickKey, "");
  b.Part(m_textKey, "Text");
  b.Field(m_keyValue, "m_keyValue");
}

void SmallKeyboardView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_btnClose, "Mask");
}

SmallKeyboardMediator::SmallKeyboardMediator() : WindowMediator("SmallKeyboardMediator") {
  On(NotificationConstant::SMALL_KEYBOARD_VIEW_SHOW, &SmallKeyboardMediator::ShowKeyboardView);
}

void SmallKeyboardMediator::ShowKeyboardView(const Ref<SceneNode>& place, const Str& source) {
  m_body = source;
  // Only NewShop gets the Window layer; the other sources open the keyboard on the Game layer.
  const bool above = m_body == EnumName(SmallKeyboardKeyValue::KeySources::NewShop);
  view.Open(
      {.path = SmallKeyboardView::kTemplate, .layer = above ? CanvasLayerOption::Window : CanvasLayerOption::Game},
      [this, place](SmallKeyboardView& v, bool /*fresh*/) {
        // The place may have gone by the time the view is ready.
        if (!place) return view.Close();
        v.Node().SetParent(place);
        v.Node().Transform().SetLocalPosition({});
        Click(v.m_btnClose, [this] { OnClickKey(KeyValue::Null); });
        v.Node().GetOrAdd<GoesByTap>()->leave = [this] { return OnClickKey(KeyValue::Null), true; };
        for (const auto& key : v.Node().AllBelow<SmallKeyView>()) {
          const KeyValue value = key->m_keyValue;
          // Click replaces the earlier handler, so opening the keyboard again doesn't send a key
          // twice.
          Click(key, [this, value] { OnClickKey(value); });
          if (value == KeyValue::Sure) {
            HotKey::AddEnter(key);
          } else {
            // Seven becomes '7', as its value is 7.
            HotKey::Add(key, {value == KeyValue::Back ? '\b' : '0' + static_cast<int>(value)});
          }
        }
      });
}

void SmallKeyboardMediator::OnClickKey(KeyValue key) {
  // Sent before closing, so the window also hears of Sure and Null.
  SendNotification(NotificationConstant::SMALL_KEYBOARD_VIEW_SEND, key, m_body);
  if (key == KeyValue::Sure || key == KeyValue::Null) view.Close();
}

}  // namespace G
