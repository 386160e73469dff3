/*
 * Watches the first touch of each frame and lowers showCount when it begins outside the panel.
 */
#include "features/pets/widgets/PetTipView.h"

#include "engine/device/Input.h"
#include "engine/space/Camera.h"
#include "framework/Note.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"

namespace G {

void PetTipView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(panel, "Panel");
}

void PetTipView::Dismiss() const { NoteSender::SendNotification(hideNotification_); }

void PetTipView::Frame() {
  // Tested before the touch, so the hide note goes out in the frame after the last count is used
  // up.
  if (showCount <= 0) return Dismiss();
  const auto& touches = Input::Touches();
  if (touches.empty() || touches.front().phase != TouchPhase::Began) return;
  if (!panel->Rect()->Contains(touches.front().position, UIManager::uiCamera().Get())) --showCount;
}

}  // namespace G
