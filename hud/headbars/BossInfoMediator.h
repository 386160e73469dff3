#pragma once

#include "framework/Mediator.h"
#include "util/Names.h"

namespace G {

class BossInfoBar;

// Drives the main screen's bar of the boss that the hero's side fights. Where a panel has a bar of its own, that one
// serves.
class BossInfoMediator : public Mediator {
 public:
  BossInfoMediator();

 private:
  static Ref<BossInfoBar> Bar();  // none until the main screen is up
  static Ref<BossInfoBar> BarOf(int uid);
  static bool PanelHasBar();

  void Show(int uid);
  void ShowHp(const List<int>& uidAndOldHp);
  void ShowCast(const List<float>& cast);
  void ShowMostDamage();
  void Hide(int uid);  // 0: whoever it is
};

}  // namespace G
