#pragma once

#include "ui/Window.h"
#include "ui/widgets/BattleBoard.h"

namespace G {

// The state of the guild wars over the scene, with the ways to the details and out.
struct GuildWarsView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Battle/GuildWarsView";

  Ref<Text> txtState, txtDetail;
  Ref<Button> btnDetail, btnLeave;

  void Fields(Binder& b) override;
};

// The windows of the guild wars. A board shows the page that the server told of last: scores, line-ups, results.
class GuildWarsMediator : public WindowMediator<GuildWarsView> {
 public:
  GuildWarsMediator();

 private:
  static constexpr char kTimer[] = "GuildWarsMediator.Timer";

  // Where the player is.
  enum class Place { Waiting, Battle, FinalWaiting, FinalBattle };
  enum class Page {
    None,
    Scores,
    Contributions,
    LineUp,
    MatchResult,
    DayResult,
    FinalLineUp,
    FinalPair,
    FinalResult,
    FinalKillers,
    Map,
  };

  // The preliminary.
  static BattleBoard Scores();
  static BattleBoard Contributions();
  static BattleBoard LineUp();
  static BattleBoard MatchResult();
  static BattleBoard DayResult();
  // The final.
  static BattleBoard FinalLineUp();
  static BattleBoard FinalPair();
  static BattleBoard FinalResult();
  static BattleBoard FinalKillers();
  static BattleBoard Map();
  static BattleBoard BoardOf(Page page);

  void OnWaiting();
  void OnBattle() { ShowState(Place::Battle); }
  void OnFinalWaiting();
  void OnFinalBattle() { ShowState(Place::FinalBattle); }
  void ShowState(Place place, int seconds = 0);
  void FillState();
  void AskForDetails() const;
  void Leave() const;
  void CloseState() { view.Close(); }
  void Closed() override;

  void ShowScores() { Open(Page::Scores); }
  void ShowContributions() { Open(Page::Contributions); }
  void ShowLineUp() { Open(Page::LineUp); }
  void ShowMatchResult() { Open(Page::MatchResult); }
  void ShowDayResult() { Open(Page::DayResult); }
  void ShowFinalLineUp() { Open(Page::FinalLineUp); }
  void ShowFinalPair() { Open(Page::FinalPair); }
  void ShowFinalResult() { Open(Page::FinalResult); }
  void OnFinish(int kind);
  void OnPraise();
  void ShowMap();
  void OnMap() { Open(Page::Map); }
  void Open(Page page);
  void Close(Page page);
  void CloseMatchResult() { Close(Page::MatchResult); }
  void CloseDayResult() { Close(Page::DayResult); }
  void CloseLineUp() { Close(Page::LineUp); }
  void CloseFinalResult() { Close(Page::FinalResult); }
  void CloseMap() { Close(Page::Map); }
  void OfferRelive();

  Window<BattleBoardView> board_;
  Page page_ = Page::None;
  Place place_ = Place::Waiting;
  int seconds_ = 0;  // to the next match, while waiting
};

}  // namespace G
