/*
 * Moves queued lines to the right, a fixed step in each frame, and removes the oldest when it has
 * both arrived and been up long enough. `ShowPopTips` opens the view, and `InitPopTips` adds the
 * line that `Frame` then moves.
 */
#include "hud/notices/PMDTips.h"

#include "engine/scene/Clock.h"
#include "engine/widgets/Text.h"
#include "ui/UIManager.h"

namespace G {

void PMDTips::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(PmdtipsBgObj, "PMDTipsBg");
}

void PMDTips::ShowPopTips(const std::string& txt) {
  if (txt.empty()) return;
  UIManager::ShowUIAsync({.path = kPath, .layer = CanvasLayerOption::Overlay},
                         [txt](const Ref<BaseUIView>& view) { dynamic_cast<PMDTips&>(*view).InitPopTips(txt); });
}

void PMDTips::InitPopTips(const std::string& txt) {
  // The template itself never enters `listTips`, so it is there for the next copy.
  const auto line = SceneNode::Copy(PmdtipsBgObj, &Node());
  line->SetActive(true);
  line->Find("Text")->Get<Text>()->SetText(txt);
  listTips.push_back({line, Clock::Time()});
}

void PMDTips::Frame() {
  if (listTips.empty()) return;
  const Line oldest = listTips.front();
  const bool arrived = oldest.node->Transform().LocalPosition().x >= endPosX;
  // Three lines get the ends 1200, 2224 and 3248; once the first is erased, the second is measured
  // against 1200.
  float end = endPosX;
  for (const Line& line : listTips) {
    Transform& place = line.node->Transform();
    if (place.LocalPosition().x < end) place.SetLocalPosition(place.LocalPosition() + Vector3{kStep, 0, 0});
    end += kSpacing;
  }
  if (!arrived || Clock::Time() - oldest.shownAt < kLeastSeconds) return;
  Destroy(oldest.node);
  listTips.erase(listTips.begin());
}

}  // namespace G
