#pragma once

#include "framework/Notification.h"
#include "ui/BaseUIView.h"

namespace G {

// Base of the tips that go when the player has touched the screen outside them, once for each showing.
class PetTipView : public BaseUIView {
 public:
  Ref<SceneNode> panel;
  int showCount = 0;

  void Dismiss() const;

 protected:
  explicit PetTipView(const NoteName<>& hideNotification) : hideNotification_(hideNotification) {}
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  NoteName<> hideNotification_;
};

}  // namespace G
