#pragma once

#include "util/Names.h"

namespace engine {
class SceneNode;
}

namespace G {

enum class MainUIRightBottomToggleState { NONE, IN_SKILL, IN_GROWTH, IN_ANIMATION };

// Buttons and panels below the main screen's root, and what its parts share.
struct MainUIAddtionType {
  static constexpr char DECORATOR_NEWTASKMINI[] = "LeftCenter/NewTaskMiniPanel";
  static constexpr char BTN_WUXUE[] = "BtnWuxue";
  static constexpr char BTN_MODEL[] = "BtnModel";

  static inline Ref<engine::SceneNode> btnBackPackAnchor;
  static inline bool loadingFinish = false;
  static inline MainUIRightBottomToggleState mainUIRightBottomToggleState = MainUIRightBottomToggleState::NONE;

  static void Reset() {
    btnBackPackAnchor = nullptr;
    loadingFinish = false;
    mainUIRightBottomToggleState = MainUIRightBottomToggleState::NONE;
  }
};

}  // namespace G
