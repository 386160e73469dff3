#pragma once

#include "framework/Mediator.h"
#include "ui/BaseUIView.h"

namespace G {

class MainDungeonTemplateView : public BaseUIView {
 public:
  Ref<Button> Button_Mask, Button_Close;

 protected:
  void Fields(Binder& b) override;
};

// The bare form of a dungeon window. Nothing opens it.
class MainDungeonTemplateMediator : public Mediator {
 public:
  MainDungeonTemplateMediator() : Mediator("MainDungeonTemplateMediator") {}

  static void Init(const MainDungeonTemplateView& view);
};

}  // namespace G
