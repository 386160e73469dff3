#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/core/Event.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// A carousel of pictures on the scroll view beside it. Pulled past an end, its places lie outside the list.
class MeridiansScrollRect : public Component {
 public:
  Event<int> PassIdEvent;    // another picture has come to the middle
  Event<int> SelectIdEvent;  // the finger has let go there

  void InitIdx(int idx);
  void UpdateIdx(int idx);  // glides there
  int GetMainIdx() const;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  float TakeIdx(int idx);  // answers where the content belongs
  void HandlerOnValueChanged();

  Ref<ScrollView> scrollRect;
  Ref<SceneNode> parent, item;
  int curIdx = 0, lastIdx = 0;
  Tween moveTween;
};

}  // namespace G
