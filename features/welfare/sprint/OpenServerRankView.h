/*
 * Declares the race's page and the row of its ranking. The page holds its gears in parallel lists,
 * read by gear number, and fills them from one race record in SetData. The ranking's panel belongs
 * to the same view, but SetData leaves it alone.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ItemCell;
struct OpenServerRankVO;
struct RankItemVO;
struct Reward;

// A row of the race's ranking.
struct OpenServerRankItem : LoopItem {
  Ref<Text> texRank, texName, texValue;
  Ref<SceneNode> my, select;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& args) override;
  void UpdateItem(const RankItemVO& row) const;
};

struct OpenServerRankView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Sprint/SprintServerView", kHighlight[] = "d66731";

  // By gear. The rewards hang below the texts.
  std::vector<Ref<Text>> txtRanks, txtGoals;
  // Of this button and the two marks below, ShowGear shows one per gear, by the state of its goal
  // reward.
  std::vector<Ref<Button>> btnTakeGoalRewards;
  std::vector<Ref<SceneNode>> unachieved, taken;

  Ref<Text> txtMyPower, txtMyPowerValue, txtMyRank;
  Ref<Button> btnCheckRank, btnUpgradePower;
  // The pattern for the reward cells under both kinds of text.
  Ref<ItemCell> itemTemplate;

  Ref<SceneNode> panelRank;
  Ref<Button> btnCloseRank;
  Ref<Text> texTitle;
  // A ranking row that stands outside the loop, at the foot of the panel.
  Ref<OpenServerRankItem> myRank;
  Ref<LoopList> rankLoop;

  void Fields(Binder& b) override;
  void SetData(const OpenServerRankVO& race) const;

 private:
  void ShowGear(const OpenServerRankVO& race, int number, const std::string& raceName) const;
  void ShowRewardsBelow(const Text& holder, const std::vector<Reward>& rewards) const;
};

}  // namespace G
