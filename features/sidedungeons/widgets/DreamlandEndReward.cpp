/*
 * Plays a reward chest that starts closed, reports a click on its flower through m_takeReward, and
 * swaps to its open half in Expand.
 */
#include "features/sidedungeons/widgets/DreamlandEndReward.h"

#include "engine/motion/Tween.h"
#include "ui/Widgets.h"
#include "util/Worker.h"

namespace G {

void DreamlandEndReward::Fields(Binder& b) {
  b.Part(closed, "Close");
  b.Part(lid, "Close/Image");
  b.Part(flower, "Close/Flower");
  b.Part(open, "Open");
  b.Part(selectMark, "Open/Select");
  b.Part(unselectMark, "Open/UnSelect");
  b.Part(frame, "Open/RewardFrame");
  b.Part(icon, "Open/Reward");
  b.Part(txtName, "Open/Image/Text");
}

void DreamlandEndReward::Created() {
  HideParts(open, selectMark);
  // m_takeReward is read at the click, so the owner may set it after Created, but must do so
  // before the first click: calling an empty std::function throws.
  Click(flower, [this] { m_takeReward(); });
}

void DreamlandEndReward::Expand(bool selected) {
  constexpr float kOpenHeight = 271;
  engine::Tween::Size(lid, {lid->Rect()->SizeDelta().x, kOpenHeight}, kOpening);
  // The swap waits exactly as long as the lid moves.
  ScriptletExt::AttachTimer(RefTo(this), kOpening, [this, selected] {
    closed->SetActive(false);
    open->SetActive(true);
    selectMark->SetActive(selected);
    unselectMark->SetActive(!selected);
  });
}

}  // namespace G
