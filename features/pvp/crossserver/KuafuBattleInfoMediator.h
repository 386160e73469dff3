#pragma once

#include "features/pvp/crossserver/KuafuBattleInfoView.h"
#include "ui/Window.h"

namespace G {

// Inside the guild battle: scores, capture points, the count-downs and the result.
class KuafuBattleInfoMediator : public WindowMediator<KuafuBattleInfoView> {
 public:
  KuafuBattleInfoMediator();

 private:
  static std::optional<int> ResultRewards(int stage, bool won);

  void Show();
  void CheckCountDown();
  void Build();
  void ShowScores();
  void ShowProgress();
  void ShowResult();
  void Close() { view.Close(); }
};

}  // namespace G
