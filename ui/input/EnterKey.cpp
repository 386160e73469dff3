/*
 * Looks each frame for a fresh press of either Enter key and passes it to one part of the screen
 * by way of its `HotKey`. `Part` finds that one by walking the layers and their windows from front
 * to back. A mark counts at any depth, while a red button counts only in the frontmost window that
 * has a way out.
 */
#include "ui/input/EnterKey.h"

#include <ranges>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Ui.h"
#include "engine/device/Input.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Toggle.h"
#include "ui/UIManager.h"
#include "ui/WindowKind.h"
#include "ui/input/HotKey.h"
#include "ui/input/PointerClickListener.h"
#include "ui/look/Looks.h"
#include "ui/look/Palette.h"
#include "ui/look/Theme.h"
#include "util/Lists.h"

namespace G {

void EnterKey::Frame() {
  for (const int key : {Input::kReturn, Input::kKeypadEnter}) {
    if (!Input::KeyPressed(key)) continue;
    if (const auto part = Part()) part->GetOrAdd<HotKey>()->Press(key);
  }
}

Ref<SceneNode> EnterKey::Part() {
  using enum CanvasLayerOption;
  // True until a window with a way out has turned up. From then on the loop goes on for marks
  // alone.
  bool front = true;
  for (const auto layer : {Quit, Loading, Overlay, System, Window, Game, Main}) {
    for (const auto& window : UIManager::GetCanvasLayer(layer)->Node().Children() | std::views::reverse) {
      const auto view = window->ActiveInScene() ? window->Get<BaseUIView>() : nullptr;
      if (!view) continue;
      for (const auto& mark : window->AllBelow<HotKey>()) {
        // Only kReturn is asked for, whichever of the two keys was pressed. A touch at the mark
        // has to meet something of its own, so a covered one is passed over.
        const auto met = mark->Takes(Input::kReturn) ? engine::Ui::Touch(mark->Node()) : nullptr;
        if (met && met->IsBelow(mark->Node())) return RefTo(&mark->Node());
      }
      const WindowKind kind = WindowKind::Of(view->uiAssetName());
      // Such windows can hold a mark, but they neither offer a red button nor count as the front.
      if (!front || kind.fixture || kind.stays) continue;
      const auto buttons = Where(window->AllBelow<PointerClickListener>(), [](const auto& one) {
        return one->onClick && one->Node().ActiveInScene() && !one->Node().template Get<Toggle>();
      });
      // What can't be closed is a board beside the scene.
      const auto closes = [](const auto& one) { return Looks::Is(one->Node(), "Close"); };
      const auto leaves = [](const auto& one) {
        const auto looks = one->Node().template Get<Looks>();
        return looks && looks->leaves;
      };
      const auto isWayOut = [=](const auto& one) { return closes(one) || (leaves(one) && IsRed(one->Node())); };
      // With no way out the window leaves `front` as it is, so the one behind may still offer its
      // red button.
      if (std::ranges::none_of(buttons, isWayOut)) continue;
      front = false;
      const auto red = Where(buttons, [=](const auto& one) { return !closes(one) && IsRed(one->Node()); });
      // With two red buttons the choice would be a guess, and with none there is nothing to press.
      // As `front` is false by now, no red button further back steps in.
      if (red.size() != 1) continue;
      // On a page it may pay, and nobody means that by the key that else writes in the chat.
      const auto refuses = [&](const auto& one) {
        return leaves(one) && one->Node().Parent() == red.front()->Node().Parent();
      };
      // The red button may itself be the one that leaves: a result with nothing else passes, since
      // it shares its own parent.
      if (std::ranges::none_of(buttons, refuses)) continue;
      const auto keys = red.front()->Node().Get<HotKey>();
      if (keys && keys->TakesNone()) return {};
      return RefTo(&red.front()->Node());
    }
  }
  return {};
}

bool EnterKey::IsRed(const SceneNode& button) {
  const auto graphic = button.Get<engine::Graphic>();
  // Without a graphic the look stays empty and the button isn't red. Of several plates the first
  // decides.
  const auto look = graphic ? Theme::Dress(*graphic) : engine::Look();
  return !look.plates.empty() && look.plates.front().fill == palette::kSeal;
}

}  // namespace G
