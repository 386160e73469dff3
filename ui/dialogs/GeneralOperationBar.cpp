/*
 * Fills a bar a little in each frame and calls onFinished when it is full. A prompt skips the
 * filling and finishes by its button, which is hidden for the other types.
 */
#include "ui/dialogs/GeneralOperationBar.h"

#include "engine/scene/Clock.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "ui/images/SpriteManager.h"
#include "ui/input/PointerClickListener.h"

namespace G {

void GeneralOperationBar::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(icon, "icon");
  b.Part(usePro, "usePro");
  b.Part(txtInfo, "txtInfo");
  b.Part(btnClick, "BtnClick");
}

void GeneralOperationBar::Created() {
  BaseUIView::Created();
  Click(btnClick, [this] { Finish(); });
}

void GeneralOperationBar::showInfo(const Str& msg, OperationType operation, float time, std::string_view iconSprite) {
  if (!msg.None()) txtInfo->SetText(msg);
  type = operation;
  // With a target of 30 frames a second and a time of 2, each frame adds 1/60, so the bar is full
  // after 60 frames.
  timeVec = 1.0f / static_cast<float>(Clock::TargetFrameRate()) / time;
  if (iconSprite.empty()) {
    iconSprite = type == OperationType::Teleport      ? "OperationTeleport"
                 : type == OperationType::SwitchGenre ? "OperationSwitchGenre"
                                                      : "OperationOpen";
  }
  ShowSprite(icon, "OperationIcon", iconSprite);
  btnClick->Node().SetActive(type == OperationType::Prompt);
}

void GeneralOperationBar::Frame() {
  if (type == OperationType::Prompt) return;
  leftTime += timeVec;
  const bool full = leftTime >= 1;
  // Emptied before Finish, so that an operation begun by the callback starts from zero.
  if (full) leftTime = 0;
  usePro->SetFillAmount(leftTime);
  if (full) Finish();
}

void GeneralOperationBar::Finish() {
  // Calls a copy, because the callback may start another operation that assigns onFinished while
  // it still runs.
  if (const auto act = onFinished) act();
}

}  // namespace G
