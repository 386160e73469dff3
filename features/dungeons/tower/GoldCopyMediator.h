#pragma once

#include "features/dungeons/DungeonAccountData.h"
#include "features/dungeons/tower/GoldCopyUI.h"
#include "ui/Window.h"

namespace G {

// Leads a team through the floors of the gold tower, and holds its settlement back until the counter has stopped.
class GoldCopyMediator : public WindowMediator<GoldCopyUI> {
 public:
  GoldCopyMediator();

 private:
  void RequestEntry();
  void Open(const std::optional<int>& floor);
  void Close();
  void FloorCleared(int floor) { Roll(floor, false); }
  void Won(const Ptr<DungeonAccountData>& account);
  void Roll(int floor, bool isEnd);
  void ShowSettlement();

  int nextFloor = 0;
  Ptr<DungeonAccountData> endData = New<DungeonAccountData>();
};

}  // namespace G
