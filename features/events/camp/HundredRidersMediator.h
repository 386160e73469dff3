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
  using Riders = std::vector<ActivityHundredRankVO>;

  enum Camp { kShadow = 1, kWindy };
  static std::string CampName(int camp);
  // Empty for the camp that isn't the player's, and once the other one has left.
  static std::string OutcomeFor(const Riders& camp, const Riders& other, int lead);
  static std::string NamesOf(const Riders& riders);

  void ShowCamp(const Ptr<ActivityHundredCampInfoVO>& info);
  void ShowJoined(int camp);
  void ShowMatch(const Ptr<ActivityHundredRaidMatchVO>& match);
  void ShowMonsters(const Ptr<ActivityHundredRaidMonsterInfoVO>& info);
  void ShowWave(const Ptr<ActivityHundredWaveInfoVO>& info);
  void LetRead();  // the next report, before the monsters are counted again
  void TellMonsters(const ActivityHundredRaidMonsterInfoVO& info, std::optional<int> seconds);
  // Without seconds the time that is left runs on.
  void Tell(Board::Report report, std::optional<int> seconds, const std::vector<std::string>& values,
            const std::string& award = {});
  void ShowTime(int seconds);
  template <Board::Report report>
  void Hide() {
    if (last_ != report) return;
    news_ = {};
    view.Close();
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
  void Closed() override { reading_ = false; }

  bool reading_ = false;                        // what stays for a moment
  Ptr<ActivityHundredRaidMonsterInfoVO> news_;  // what came meanwhile
  bool isResult_ = false;                       // the ranking on show is the last one
  Window<HundredRidersRanking> ranking_;
};

}  // namespace G
