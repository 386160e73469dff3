#pragma once

#include "ui/BaseUIView.h"

namespace G {

struct ActivityHundredRankVO;

// Lies over the battle: the last report that came, each kind in a block of its own.
struct HundredRidersBoard : BaseUIView {
  static constexpr char kTemplate[] = "Template/HundredRiders/HundredRidersBoard";
  enum Report { kCamp, kJoined, kMatch, kMonsters, kWave, kReports };

  struct Block {
    Ref<SceneNode> node;
    std::vector<Ref<Text>> values;
  };
  std::array<Block, kReports> blocks;
  Ref<SceneNode> awards;  // of a wave
  Ref<Text> time;
  Ref<Button> btnRank;

  void Fields(Binder& b) override;
  void ShowReport(Report report, const std::vector<std::string>& values) const;
  void ShowTime(int seconds) const;  // 0: none is left, or the report has none
};

// The riders of both camps by their score: on the way, and at the end.
struct HundredRidersRanking : BaseUIView {
  static constexpr char kTemplate[] = "Template/HundredRiders/HundredRidersRanking";

  struct Camp {
    Ref<Text> score, outcome;  // how it ended for the player, beside his own camp
    Ref<SceneNode> riders, none;
  };
  Camp shadow, windy;
  Ref<SceneNode> row, standing, result, awardLabel, awards, noAward;
  Ref<Text> myScore;
  Ref<Button> btnClose;

  void Fields(Binder& b) override;
  void ShowCamp(const Camp& camp, int score, const std::vector<ActivityHundredRankVO>& ranking) const;
};

}  // namespace G
