#pragma once

#include "features/events/ActivityHundredVO.h"
#include "features/events/camp/HundredRidersViews.h"
#include "ui/Window.h"

namespace G {

// Shows what the server tells of the hundred riders' battle, until it takes it back.
class HundredRidersMediator : public WindowMediator<HundredRidersBoard> {
 public:
  HundredRidersMediator();

 private:
  using Board = HundredRidersBoard;

  static std::string CampName(int camp);
  static std::string NamesOf(const std::vector<ActivityHundredRankVO>& riders);

  void ShowCamp(const Ptr<ActivityHundredCampInfoVO>& info);
  void ShowJoined(int camp);
  void ShowMatch(const Ptr<ActivityHundredRaidMatchVO>& match);
  void ShowMonsters(const Ptr<ActivityHundredRaidMonsterInfoVO>& info);
  void ShowWave(const Ptr<ActivityHundredWaveInfoVO>& info);
  void Tell(Board::Report report, int seconds, const std::vector<std::string>& values, const std::string& award = {});
  template <Board::Report report>
  void Hide() {
    if (last_ == report) view.Close();
  }

  static void AskForRanking();
  void ShowStanding(const Ptr<ActivityHundredRankInfoVO>& ranking) { ShowRanking(*ranking, false); }
  void ShowResult(const Ptr<ActivityHundredRankInfoVO>& ranking) { ShowRanking(*ranking, true); }
  void ShowRanking(const ActivityHundredRankInfoVO& ranking, bool result);
  void HideStanding() {
    if (!isResult_) ranking_.Close();
  }
  void HideResult() {
    if (isResult_) ranking_.Close();
  }

  Board::Report last_ = Board::kCamp;
  bool isResult_ = false;  // the ranking on show is the last one
  Window<HundredRidersRanking> ranking_;
};

}  // namespace G
