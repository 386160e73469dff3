/*
 * Declares the main window's parts and the mediator that fills them. The view does no more than
 * find its nodes and switch between paired ones, while every decision and all reading of game data
 * stays in the mediator. The mediator keeps no data of its own, so it can draw the window again
 * from the proxies at any time.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;
struct DeathFightDailyItem;

struct DeathFightView : BaseUIView {
  static constexpr char kTemplate[] = "Template/DeathFight/DeathFightView";

  Ref<SceneNode> goInfo, goRank, Tip;
  Ref<Button> btnClose, btnRankReward, btnShop, btnChallenge, btnRanking, btnReturn, btnTip;
  Ref<ExtendImage> imgName, imgGrade, imgPoint;
  Ref<Text> txtWinCount, txtWinRate, txtSeason, txtSeasonScore, txtBattle, txtKill, txtPoint, txtTodayWinCount;
  Ref<SceneNode> goBattleMax, goKillMax, effectRank, effectChallenge, isOpen, isNotOpen;
  Ref<Slider> progressBar;
  Ref<DeathFightDailyItem> winItemTemplate;
  // Grows by copies of winItemTemplate until there is one for each of today's chests; never
  // shrunk.
  std::vector<Ref<DeathFightDailyItem>> winitems;
  Ref<LoopList> deathFightScrollRect;

  void Fields(Binder& b) override;
  void ShowGradePage(bool shown);
  void ShowOpen(bool open);
};

// The trial's main window: the season's record, today's chests, the grades, and the way into the queue.
class DeathFightMediator : public WindowMediator<DeathFightView> {
 public:
  DeathFightMediator();

 private:
  static std::string SeasonText();

  void Show();
  void Bind();
  void OnSummary();
  void updateView();
  void ShowPoints();
  void updateDailyReward();
  void initSeasonReward();
  void onBtnChallengeClick();
  // Besides answering, it updates the open sign if the window is there.
  bool MayQueue();
  void Queue();
  void Close() { view.Close(); }
};

}  // namespace G
