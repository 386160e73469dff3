#include "ui/UIClean.h"

#include <ranges>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/Ui.h"
#include "engine/widgets/Button.h"
#include "features/items/PropTip.h"
#include "features/items/widgets/ItemCellBase.h"
#include "features/martial/WuXueTips.h"
#include "features/pets/widgets/PetTipView.h"
#include "features/quests/NewGuideProxy.h"
#include "features/quests/QuestNotes.h"
#include "framework/Note.h"
#include "ui/UIManager.h"
#include "ui/WindowKind.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/input/GoesByTap.h"
#include "ui/input/LateKeys.h"
#include "ui/input/PointerClickListener.h"
#include "ui/look/Looks.h"

namespace G {

void UIClean::HideUi(std::string_view uiAssetName, bool isDestry) {
  if (const auto close = WindowKind::Of(uiAssetName).closedBy; close.name) return NoteSender::SendNotification(close);
  UIManager::HideUI(uiAssetName, isDestry);
}

// What a window has opened over itself goes by a touch beside it, such as there where the close button is.
static bool UncoverClose(const SceneNode& window) {
  return std::ranges::any_of(window.AllBelow<PointerClickListener>(), [&](const Ref<PointerClickListener>& part) {
    if (!Looks::Is(part->Node(), "Close") || !part->Node().ActiveInScene()) return false;
    const auto cover = engine::Ui::Touch(part->Node());
    return cover && cover->IsBelow(window) && (cover->Get<PointerClickListener>() || cover->Get<engine::Button>()) &&
           engine::Ui::Click(cover);
  });
}

// What only tells something has a single button, beside the cells of what it tells of.
static Ref<PointerClickListener> OnlyButton(const SceneNode& window) {
  auto buttons = window.AllBelow<PointerClickListener>();
  std::erase_if(buttons, [](const auto& part) {
    return !part->onClick || !part->Node().ActiveInScene() || part->Node().template Above<ItemCellBase>();
  });
  return buttons.size() == 1 ? buttons.front() : nullptr;
}

static bool CloseTip() {
  if (WuXueTips::HideAll()) return true;
  const bool describes = PropTip::IsActivated();
  PropTip::Hide();
  return describes && !PropTip::IsActivated();
}

// After a key no second tap of a hasty finger can follow: what shows through a window that fades can be pressed.
static void UncoverAtOnce() {
  for (const auto& layer : UIManager::rootCanvas()->Node().Children()) {
    for (const auto& window : layer->Children()) {
      const auto view = window->Get<BaseUIView>();
      if (view && view->IsLeaving()) view->canvasGroup()->blocksTouches = false;
    }
  }
}

bool UIClean::CloseFront() {
  const Escape escape = LeaveFront();
  if (escape == Escape::Closed) {
    LateKeys::Closed();
    UncoverAtOnce();
  }
  return escape != Escape::Unused;
}

UIClean::Escape UIClean::LeaveFront() {
  using enum Escape;
  if (CloseTip()) return Closed;
  // Whoever doesn't want a lesson goes on without it.
  if (const auto guide = NewGuideProxy::instance; guide && guide->IsForcing()) {
    const auto lesson = UIManager::GetUI("NewGuideView");
    if (lesson && LateKeys::IsLateToLeave(&lesson->Node())) return Refused;
    NoteSender::SendNotification(NotificationConstant::ClOSE_NEW_GUIDE, true);
    return Closed;
  }
  using enum CanvasLayerOption;
  using IsWayOut = bool (*)(const SceneNode& part);
  constexpr IsWayOut closes = [](const SceneNode& part) { return Looks::Is(part, "Close"); };
  constexpr IsWayOut isBeside = [](const SceneNode& part) { return Looks::Is(part, "Beside"); };
  constexpr IsWayOut cancels = [](const SceneNode& part) {
    const auto looks = part.Get<Looks>();
    return looks && looks->leaves;
  };
  constexpr IsWayOut goesOn = [](const SceneNode& part) { return part.Name() == "NextClick"; };  // an endless talk
  const auto leavesBy = [](const SceneNode& window, IsWayOut isWayOut) {
    return std::ranges::any_of(window.AllBelow<PointerClickListener>(), [=](const Ref<PointerClickListener>& part) {
      return part->onClick && isWayOut(part->Node()) && engine::Ui::Click(part);
    });
  };
  const auto canBeLeft = [&](const SceneNode& window) {
    return std::ranges::any_of(window.AllBelow<PointerClickListener>(), [&](const Ref<PointerClickListener>& part) {
      const SceneNode& node = part->Node();
      return part->onClick && node.ActiveInScene() && (closes(node) || isBeside(node) || cancels(node) || goesOn(node));
    });
  };
  for (const auto layer : {Quit, Loading, Overlay, System, Window, Game, Main}) {
    for (const auto& window : UIManager::GetCanvasLayer(layer)->Node().Children() | std::views::reverse) {
      if (!window->ActiveInScene() || !window->Get<BaseUIView>()) continue;
      const auto only = layer == Window ? OnlyButton(*window) : nullptr;
      if (layer != Main && (only || canBeLeft(*window)) && LateKeys::IsLateToLeave(window.Get())) return Refused;
      if (const auto tip = window->Below<PetTipView>()) return tip->Dismiss(), Closed;
      if (std::ranges::any_of(window->AllBelow<GoesByTap>(), [](const auto& panel) { return panel->Leave(); }))
        return Closed;
      if (leavesBy(*window, closes)) return Closed;
      if (layer != Main && (leavesBy(*window, isBeside) || UncoverClose(*window) || leavesBy(*window, cancels) ||
                            leavesBy(*window, goesOn))) {
        return Closed;
      }
      if (engine::Ui::Click(only)) return Closed;
      // It has to be answered: another box in its place would forget what follows.
      if (window->Get<MessageBoxView>()) return Refused;
    }
  }
  // What covers the whole screen and offers no way out, as a summon's result, wants to be seen first.
  const auto front = UIManager::getPeekView();
  return front && front->layer != Main ? Refused : Unused;
}

}  // namespace G
