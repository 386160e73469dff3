#pragma once

#include "ui/Window.h"
#include "ui/widgets/BattleBoard.h"

namespace G {

// The six grades of the guild's escort cart. The leader raises the grade and sends the cart off.
class CashCarrierMediator : public WindowMediator<BattleBoardView> {
 public:
  CashCarrierMediator();

 private:
  static BattleBoard Grades();
  void Show();
  void Close() { view.Close(); }
};

}  // namespace G
