/*
 * Declares a window that shows four pages on one common board. The functions that build a page are
 * static and return a finished board, so the chosen page is all that Refresh, the timed loop and
 * the request for news have to share.
 */
#pragma once

#include "ui/Window.h"
#include "ui/widgets/BattleBoard.h"

namespace G {

struct FightBossPmAucSvo;

// The guild's boss dungeons, and the auctions of what their bosses drop.
class FightBossMediator : public WindowMediator<BattleBoardView> {
 public:
  static constexpr char kTemplate[] = "UI/BossTrial/FightBossBoard";

  FightBossMediator();

 private:
  enum class Page { Bosses, Auctions, Records, Mine };

  static std::string NameOfLot(const FightBossPmAucSvo& lot);
  static BattleBoard Content(Page page);
  static BattleBoard Bosses();
  static BattleBoard Auctions();
  static BattleBoard Records(Page page);
  static std::string DealTime(int seconds);

  void Show();
  void Refresh();
  Routine KeepCurrent();
  void AskForNews() const;

  Page page_ = Page::Bosses;
};

}  // namespace G
