#pragma once

#include "features/welfare/sprint/OpenServerRankView.h"
#include "ui/Window.h"

namespace G {

// The sprint panel's page of the rank race, with the race's ranking.
class OpenServerRankMediator : public WindowMediator<OpenServerRankView> {
 public:
  OpenServerRankMediator();

 private:
  void ShowView(const Ref<SceneNode>& page);
  void HideView() { view.Close(); }
  void BindEvent();
  void SetData();
  void ShowRankInfo();
  static void TakeReward(int gear);
  void CheckRank();
  static void UpgradePower();

  bool wantsRanking_ = false;  // the player has asked for it, and it hasn't come
};

}  // namespace G
