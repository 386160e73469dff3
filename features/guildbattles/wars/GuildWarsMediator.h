#pragma once

#include "ui/Window.h"
#include "ui/widgets/BattleBoard.h"

namespace G {

// The state of the guild wars over the scene, with the ways to the details and out.
struct GuildWarsView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Battle/GuildWarsView";

  Ref<SceneNode> panel;
  Ref<Text> txtState, txtDetail;
  Ref<Button> btnDetail, btnLeave;

  void Fields(Binder& b) override;
  void Created() override;
};

// The windows of the guild wars. A board shows the page that the server told of last: scores, line-ups, results.
class GuildWarsMediator : public WindowMediator<GuildWarsView> {
 public:
  GuildWarsMediator();

 private:
  static constexpr char kTimer[] = "GuildWarsMediator.Timer";

  // Where the player is.
  enum class Place { None, Waiting, Battle, FinalWaiting, FinalBattle };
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
  // What opens or closes a page.
  struct PageNews {
    std::string_view name;
    Page page;
    bool opens = true;
  };
  static const PageNews kPageNews[];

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
  void OnTime();
  void OnFinalWaiting();
  void OnFinalBattle() { ShowState(Place::FinalBattle); }
  void ShowState(Place place, int seconds = 0);
  void FillState();
  void AskForDetails() const;
  void Leave() const;
  void CloseState();
  void Closed() override;

  void TurnPage(const Note& news);  // its name tells the page
  void OnFinish(int kind);
  void OnPraise();
  void AskForMap();
  void Open(Page page);
  void Close(Page page);
  void OnKilled();
  void OfferRelive();

  Window<BattleBoardView> board_;
  Page page_ = Page::None;
  Place place_ = Place::None;
  int seconds_ = 0;  // to the next match or to the end of this one
};

}  // namespace G
