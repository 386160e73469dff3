#pragma once

#include "ui/BaseUIView.h"

namespace G {

// A banner that goes by itself, and is kept for the next time.
class NewTaskHasFinishPanel : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/NewTask/NewTaskHasFinishPanel";

  Ref<Image> m_Img;
  float m_FloatDelay = 1;  // seconds

  void PlayEffect();  // starts its time, also anew
  void hideView();    // fades it before that has run out
  void Fade(float alpha, float seconds) const;

 protected:
  void Fields(Binder& b) override;

 private:
  RoutineHandle time_;
};

// The banner of a finished rush quest.
struct RushFinishPanel : BaseUIView {
  static constexpr char kTemplate[] = "UI/NewTask/RushFinishPanel";

  void PlayEffect();  // starts its time, also anew

 private:
  RoutineHandle time_;
};

}  // namespace G
