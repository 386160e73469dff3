#pragma once

#include "features/games/luckychance/LuckyChanceView.h"
#include "ui/Window.h"

namespace G {

// Shows the lucky offer and orders it through the channel.
class LuckyChanceMediator : public WindowMediator<LuckyChanceView> {
 public:
  LuckyChanceMediator();

 private:
  void Show();
  void Renew();
  void Refresh();
  void OnClose(int type);
  static void Buy();

  int shown_ = 0;
};

}  // namespace G
