/*
 * Binds the nodes of the battle board and of the ranking window to their fields and fills them
 * with what the mediator passes. The board has one block per report and shows one at a time, while
 * the clock and the ranking button lie outside the blocks.
 */
#include "features/events/camp/HundredRidersViews.h"

#include "config/helpers/ShowTimeUtil.h"
#include "features/events/ActivityHundredVO.h"
#include "ui/Widgets.h"

namespace G {

void HundredRidersBoard::Fields(Binder& b) {
  static constexpr struct {
    const char* name;
    // The order must follow the Report values, which index the same blocks, and each number must
    // cover the texts that the mediator sends: a wave report sends six.
    int values;
  } kBlocks[kReports] = {{"Camp", 4}, {"Joined", 1}, {"Match", 2}, {"Monsters", 4}, {"Wave", 6}};
  BaseUIView::Fields(b);
  for (int i = 0; i < kReports; ++i) {
    b.Part(blocks.at(i).node, kBlocks[i].name);
    // For the first block this binds Camp/Value1 to Camp/Value4.
    b.Parts(blocks.at(i).values, std::string(kBlocks[i].name) + "/Value{0}", 1, kBlocks[i].values);
  }
  b.Part(awards, "Wave/Awards");
  b.Part(time, "Time");
  b.Part(btnRank, "BtnRank");
}

void HundredRidersBoard::ShowReport(Report report, const std::vector<std::string>& values) const {
  for (int i = 0; i < kReports; ++i) ShowPart(blocks.at(i).node, i == report);
  // More values than the block has fields would make at() throw; with fewer, the remaining fields
  // keep their old text.
  for (std::size_t i = 0; i < values.size(); ++i) blocks.at(report).values.at(i)->SetText(values.at(i));
}

void HundredRidersBoard::ShowTime(int seconds) const {
  ShowPart(time, seconds > 0);
  time->SetText(MinSec(seconds));
}

void HundredRidersRanking::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "BtnClose");
  b.Part(standing, "Standing");
  b.Part(result, "Result");
  // Pointers to the two camps, so that the binding reaches the members themselves and not copies.
  for (const auto& [camp, name] : {std::pair(&shadow, "Shadow"), std::pair(&windy, "Windy")}) {
    b.Part(camp->score, Format("{0}/Score", name));
    b.Part(camp->outcome, Format("{0}/Outcome", name));
    b.Part(camp->riders, Format("{0}/Scroll View/Viewport/Content", name));
    b.Part(camp->none, Format("{0}/None", name));
  }
  b.Part(row, "Rider");
  b.Part(myScore, "MyScore");
  b.Part(awardLabel, "AwardLabel");
  b.Part(awards, "Awards");
  b.Part(noAward, "NoAward");
}

void HundredRidersRanking::ShowCamp(const Camp& camp, int score,
                                    const std::vector<ActivityHundredRankVO>& ranking) const {
  camp.score->SetText(std::to_string(score));
  ShowPart(camp.none, ranking.empty());
  FillRows(camp.riders, row, static_cast<int>(ranking.size()), [&](SceneNode& rider, int i) {
    // Unpacks by position, so the order of the members in ActivityHundredRankVO matters here.
    const auto& [name, points, clan] = ranking.at(i);
    // The rank is the place in the list: the list has to arrive sorted, best first, and equal
    // scores still get different ranks.
    rider.Find("Rank")->Get<Text>()->SetText(std::to_string(i + 1));
    rider.Find("Name")->Get<Text>()->SetText(name);
    rider.Find("Score")->Get<Text>()->SetText(std::to_string(points));
  });
}

}  // namespace G
