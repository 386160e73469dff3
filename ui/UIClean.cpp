#include "ui/UIClean.h"

#include <ranges>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Ui.h"
#include "engine/widgets/Button.h"
#include "features/appearance/AppearanceNotes.h"
#include "features/bag/BagNotes.h"
#include "features/bosses/BossNotes.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/events/EventNotes.h"
#include "features/friends/FriendNotes.h"
#include "features/guild/GuildNotes.h"
#include "features/martial/MartialNotes.h"
#include "features/pets/widgets/PetTipView.h"
#include "features/recharge/RechargeNotes.h"
#include "features/teams/TeamNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "framework/Note.h"
#include "ui/UIManager.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/input/PointerClickListener.h"
#include "ui/look/Parts.h"

namespace G {

void UIClean::HideUi(std::string_view uiAssetName, bool isDestry) {
  struct Row {
    std::string_view window;
    const char* close;
  };
  static constexpr Row kControlled[] = {
      {"SkillPanel", NotificationConstant::HIDE_SKILL_VIEW},
      {"WuXuePanelView", NotificationConstant::HIDE_WUXUE_PANEL_VIEW},
      {"GangView", NotificationConstant::GANG_VIEW_CLOSE_GANG_UI},
      {"ApperancePanelView", NotificationConstant::APPERANCE_TAB_HIDE},
      {"WuYiPanelView", NotificationConstant::HIDE_WUYI_PANEL_VIEW},
      {"NewVIPView", NotificationConstant::HIDE_VIP_VIEW},
      {"SocialConnectionsView", NotificationConstant::SOCIAL_CONNECTIONS_CLOSE},
      {"NewAreaActivityPanel", NotificationConstant::CLOSE_NEWAREAACTIVITY},
      {"SevenDayTargetView", NotificationConstant::CLOSE_SEVEN_DAY_TARGET_VIEW},
      {"TeamPlatPanel", NotificationConstant::CLOSE_TEAMPLAT_PANEL},
      {"QuickUse", NotificationConstant::HIDE_QUICK_USE_VIEW},
      {"BossTrial", NotificationConstant::CLOSE_BOSS_TRIAL},
      {"DarksteelView", NotificationConstant::HIDE_DARKSTEEL_VIEW},
      {"WuXueUnderstandChoosView", NotificationConstant::HIDE_WUXUE_UNDERSTAND_CHOOS_VIEW},
  };
  for (const auto& [window, close] : kControlled) {
    if (window == uiAssetName) return NoteSender::SendNotification(close);
  }
  UIManager::HideUI(uiAssetName, isDestry);
}

// What a window has opened over itself goes by a touch beside it, such as there where the close button is.
static bool UncoverClose(const SceneNode& window) {
  return std::ranges::any_of(window.AllBelow<PointerClickListener>(), [&](const Ref<PointerClickListener>& part) {
    if (KindOf(part->Node()) != PartKind::Close || !part->Node().ActiveInScene()) return false;
    const auto cover = engine::Ui::Touch(part->Node());
    return cover && cover->IsBelow(window) && (cover->Get<PointerClickListener>() || cover->Get<engine::Button>()) &&
           engine::Ui::Click(cover);
  });
}

// What only tells something has a single button.
static bool PressOnly(const SceneNode& window) {
  auto buttons = window.AllBelow<PointerClickListener>();
  std::erase_if(buttons, [](const auto& part) { return !part->onClick || !part->Node().ActiveInScene(); });
  return buttons.size() == 1 && engine::Ui::Click(buttons.front());
}

bool UIClean::CloseFront() {
  using enum CanvasLayerOption;
  const auto leavesBy = [](const SceneNode& window, auto isWayOut) {
    return std::ranges::any_of(window.AllBelow<PointerClickListener>(), [=](const Ref<PointerClickListener>& part) {
      return part->onClick && isWayOut(part->Node()) && engine::Ui::Click(part);
    });
  };
  const auto closes = [](const SceneNode& part) { return KindOf(part) == PartKind::Close; };
  const auto isBeside = [](const SceneNode& part) { return KindOf(part) == PartKind::Mask; };
  const auto cancels = [](const SceneNode& part) { return NameMatches(part.Name(), "*cancel *cancle *back *skip"); };
  const auto goesOn = [](const SceneNode& part) { return part.Name() == "NextClick"; };  // a talk that can't be skipped
  for (const auto layer : {Quit, Loading, Overlay, System, Window, Game, Main}) {
    for (const auto& window : UIManager::GetCanvasLayer(layer)->Node().Children() | std::views::reverse) {
      if (!window->ActiveInScene() || !window->Get<BaseUIView>()) continue;
      if (const auto tip = window->Below<PetTipView>()) return tip->Dismiss(), true;
      if (leavesBy(*window, closes)) return true;
      if (layer != Main && (leavesBy(*window, isBeside) || UncoverClose(*window) || leavesBy(*window, cancels) ||
                            leavesBy(*window, goesOn))) {
        return true;
      }
      if (layer == Window && PressOnly(*window)) return true;
      // It has to be answered: another box in its place would forget what follows.
      if (window->Get<MessageBoxView>()) return true;
    }
  }
  // What covers the whole screen and offers no way out, as a summon's result, wants to be seen first.
  const auto front = UIManager::getPeekView();
  return front && front->layer != Main;
}

}  // namespace G
