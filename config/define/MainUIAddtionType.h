#pragma once

#include "util/Names.h"

namespace engine {
class SceneNode;
}

namespace G {

enum class MainUIState { NONE, IN_SCREEN, OUT_SCREEN, MOVING_IN, MOVING_OUT };
enum class MainUIRightBottomToggleState { NONE, IN_SKILL, IN_GROWTH, IN_ANIMATION };

// Buttons and panels below the main screen's root, and what its parts share.
struct MainUIAddtionType {
  static constexpr char DECORATOR_NEWTASKMINI[] = "LeftCenter/NewTaskMiniPanel";
  static constexpr char BTN_WUXUE[] = "BtnWuxue";
  static constexpr char BTN_MODEL[] = "BtnModel";

  static inline Ref<engine::SceneNode> btnBackPackAnchor;
  static inline Vector3 btnBackPackPos;
  static inline bool isShow = true;
  static inline bool loadingFinish = false;
  static inline MainUIState mainUIState = MainUIState::NONE;
  static inline MainUIRightBottomToggleState mainUIRightBottomToggleState = MainUIRightBottomToggleState::NONE;

  static void Reset() {
    btnBackPackAnchor = nullptr;
    btnBackPackPos = {};
    isShow = true;
    loadingFinish = false;
    mainUIState = MainUIState::NONE;
    mainUIRightBottomToggleState = MainUIRightBottomToggleState::NONE;
  }
};

}  // namespace G
