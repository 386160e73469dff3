#pragma once

#include "features/pvp/widgets/BattleBoard.h"
#include "ui/Window.h"

namespace G {

// The six grades of the guild's escort cart. The leader raises the grade and sends the cart off.
class CashCarrierMediator : public Mediator {
 public:
  CashCarrierMediator();

 private:
  static BattleBoard Grades();
  void Show();
  void Close() { view_.Close(); }
  Ref<SceneNode> ViewNode() const override { return view_.Node(); }

  Window<BattleBoardView> view_;
};

}  // namespace G
