#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace engine {
class ScrollView;
}

namespace G {

// Pages side by side in the scroll view beside it: a drag ends on the nearest one.
class PageView : public Component {
 public:
  Ref<SceneNode> content;
  float smooting = 4;     // how fast it settles
  float sensitivity = 0;  // how far a drag carries on, as a share of its length
  std::function<void(int page)> OnPageChanged;
  std::function<void()> onStartFinished;  // after each layout

  void reset(int child);  // lays out so many pages
  int getPageIndex() const { return currentPageIndex; }
  void SetPageIndex(int index);
  void ScrollToPage(int index);

 protected:
  void Fields(Binder& b) override;
  void Started() override;
  void Frame() override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  static constexpr float kToPage = 0.2f;  // speed of a move that a button began

  float PositionOf(int page) const;
  void MoveTo(int page, float speed);

  Ref<ScrollView> rect;
  int pages_ = 0, currentPageIndex = 0;
  float startDragHorizontal = 0, startTime = 0;
  float speed_ = 0;  // of the present move; 0: none
};

}  // namespace G
