#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/motion/Tween.h"
#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace engine {
class ScrollView;
}

namespace G {

// Turns the scroll view beside it into pages, one a child of its content: a flick turns one page, a slow drag ends on
// the nearest one.
class ScrollViewStylePage : public Component {
 public:
  float EveryPageAnimationTime = 0.2f;  // seconds for half a page

  int CurPageIndex() const { return _curPageIndex; }
  // Nothing happens outside of the pages.
  void SwitchPageIndex(int pageIndex);

 protected:
  void Fields(Binder& b) override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  static constexpr float DROP_FORCE = 500;  // units a second that make a flick

  int Pages() const;
  float Position() const;  // 0 at the first page, 1 at the last
  void Settle();

  Ref<ScrollView> _scrollRect;
  int _curPageIndex = 0;
  Tween _tweenerMove;
};

}  // namespace G
