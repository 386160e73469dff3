#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace msg {
struct S2CChallengeRank;
}

namespace G {

struct ArenaRankView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Arena/ArenaRankView";

  Ref<Button> btnAward;
  std::array<Ref<Toggle>, 2> toggleSeasons;  // this season and the last
  std::array<Ref<Text>, 2> txtSeasons;
  Ref<LoopList> rankScrollRect;
  Ref<SceneNode> none;                       // says that nobody is ranked
  Ref<SceneNode> rankPanel, notInRankPanel;  // the player's own line
  Ref<Text> txtRank, txtLevel, txtPoint;

  void Fields(Binder& b) override;
};

struct ArenaRankAwardView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Arena/ArenaRankAwardView";

  Ref<Button> btnClose;
  Ref<LoopList> awardScrollRect;

  void Fields(Binder& b) override;
};

// The arena's third tab: the ranking of this season or the last, and a pop-up with the rewards of the places.
class ArenaRankMediator : public WindowMediator<ArenaRankView> {
 public:
  static constexpr char NAME[] = "ARENARANK_MEDIATOR";

  ArenaRankMediator();
  void refreshRankScrollRect(const msg::S2CChallengeRank& ranking);

 private:
  void showView(const Ref<SceneNode>& page);
  void addEvent();
  void onToggleChange(int index);
  void showAwardView();
  void hideAwardView() { awardView.Close(); }

  Window<ArenaRankAwardView> awardView;
};

}  // namespace G
