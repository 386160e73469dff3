#pragma once

#include "ui/BaseUIView.h"

namespace G {

// A banner that goes by itself, and is kept for the next time.
class NewTaskHasFinishPanel : public BaseUIView {
 public:
  Ref<Image> m_Img;
  float m_FloatDelay = 1;  // seconds

  void PlayEffect();  // starts its time
  void hideView();    // fades it before that has run out
  void Fade(float alpha, float seconds) const;

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
