#pragma once

#include "ui/Window.h"
#include "ui/widgets/BattleBoard.h"

namespace G {

struct DungeonAccountData;
struct JingSuWinData;

// The endless corridor: the player's runs and points at its gate, and how a run has ended.
class EndlessCorridorMediator : public WindowMediator<BattleBoardView> {
 public:
  static constexpr char kTemplate[] = "UI/YULActivity/EndlessCorridor/EndlessCorridor";

  EndlessCorridorMediator();

 private:
  static BattleBoard State();
  static BattleBoard Result(int titleId, const JingSuWinData& run);

  void ShowState();
  void ShowAwards(const Ptr<DungeonAccountData>& account);
  void Show(const BattleBoard& board);
  void ShowRaceWon(const Ptr<JingSuWinData>& run) { Show(Result(70002767, *run)); }
  void ShowRaceLost(const Ptr<JingSuWinData>& run) { Show(Result(70002768, *run)); }
  void ShowTimeUp(const Ptr<JingSuWinData>& run) { Show(Result(70002769, *run)); }
  void Close() { view.Close(); }
};

}  // namespace G
