#pragma once

#include "ui/Window.h"

namespace G {

// The points that are left of a run, the item that begins one, and the buttons to start and to go on.
class BotView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/Bot/BotTemplate";
  Ref<Button> btnClose, btnAddBotItem, btnStartCostItem, btnContinue;
  Ref<Text> text, item;
  Ref<SceneNode> mask, add;  // on the item, while the player lacks it

  void showView(int currentLeftTime, int maxPoints, int itemNum);

 protected:
  void Fields(Binder& b) override;

 private:
  Ref<Image> itemIcon, quality, startImage;
};

class BotMediator : public WindowMediator<BotView> {
 public:
  BotMediator();

 private:
  void Show();
  void Hide() { view.Close(); }
  void Refresh();
  void Interrupt();
};

}  // namespace G
