#pragma once

#include "features/guildbattles/widgets/NewGangBattleMapView.h"
#include "ui/Window.h"

namespace G {

// The battle's map as a window. A tap on it walks the hero there.
class NewGangBattleMapMediator : public WindowMediator<NewGangBattleMapView> {
 public:
  NewGangBattleMapMediator();

 private:
  void Show();
  void Close() { view.Close(); }
  static void onMapLock(Vector2 point);
};

}  // namespace G
