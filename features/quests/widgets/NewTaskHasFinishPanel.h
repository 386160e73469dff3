#pragma once

#include "ui/BaseUIView.h"

namespace G {

// A banner of one picture that goes by itself, and is kept for the next time.
class NewTaskHasFinishPanel : public BaseUIView {
 public:
  Ref<Image> m_Img;
  float m_FloatDelay = 1;  // seconds

  void PlayEffect();  // starts its time
  void hideView();    // fades the picture before that has run out

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
