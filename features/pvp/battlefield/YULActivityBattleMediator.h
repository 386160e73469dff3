#pragma once

#include "features/pvp/YULActivityBattleProxy.h"
#include "ui/Window.h"
#include "ui/widgets/BattleBoard.h"

namespace G {

struct BattleTaskPo;

// The hall's page of the activity arena and the MingGuang battlefield.
struct YULActivityBattleView : BaseUIView {
  static constexpr char kTemplate[] = "UI/YULActivity/YULActivity_Panel_Battle_View";
  static constexpr int kBoxes = 3;

  struct Mode {
    Ref<Text> score, wins;
    Ref<Button> start, cancel;
  };

  Mode arena, mingGuang;
  std::vector<Ref<Button>> boxes;
  std::vector<Ref<Text>> boxStates;
  Ref<Text> txtTasks;
  Ref<Button> btnTasks;

  void Fields(Binder& b) override;
};

// Starts and cancels the matching for both, hands out the arena's boxes, and keeps the battlefield's tasks. A board
// over the page shows the tasks, and in the battle how it has ended.
class YULActivityBattleMediator : public WindowMediator<YULActivityBattleView> {
 public:
  YULActivityBattleMediator();

 private:
  static constexpr char kBoard[] = "Template/Battle/BattlefieldBoard";

  enum class Page { Tasks, Offers, ArenaResult, MingGuangResult, Statistics };

  static std::string RewardText(const BattleTaskPo& task);
  static BattleBoard Tasks();
  static BattleBoard Offers();
  static BattleBoard ArenaResult();
  static BattleBoard MingGuangResult();
  BattleBoard Statistics();
  BattleBoard BoardOf(Page page);

  void Show(const Ref<SceneNode>& page);
  void Bind();
  static void AskForProgress();  // of the tasks
  void OnMatching(int kind);
  void OnArenaMatching() { OnMatching(YULActivityBattleProxy::kArena); }
  void OnMingGuangMatching() { OnMatching(YULActivityBattleProxy::kMingGuang); }
  void ShowModes();
  void ShowBoxes();
  void OnTasks();
  void ShowOffers() { Open(Page::Offers); }
  void OnResult(int kind);
  void OnMingGuangNews() { Refresh(Page::MingGuangResult); }
  void OnStatistics();
  void Open(Page page);
  void Refresh(Page page);  // while it is shown

  Window<BattleBoardView> board_;
  Page page_ = Page::Tasks;
};

}  // namespace G
