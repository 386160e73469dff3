#pragma once

#include "features/events/widgets/PayTargets.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class DynamicInfinityListRenderer;

struct CostLeagueItem : PayTargetRow {
  Ref<Text> txtServerScore, txtOwnScore;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

struct CostLeagueView : BaseUIView {
  static constexpr char kTemplate[] = "Template/CostLeague/CostLeagueView";
  Ref<DynamicInfinityListRenderer> LoopScrollRect;
  Ref<Text> TxtCountDown;

  void Fields(Binder& b) override;
};

// The page of targets that either the whole server's spending or the player's own can reach.
class CostLeagueMediator : public WindowMediator<CostLeagueView> {
 public:
  static constexpr char NAME[] = "CostLeagueMeditor";

  CostLeagueMediator();

 private:
  void ShowView(const Ref<SceneNode>& page);
  void UpdateView();
  void CloseView() { view.Close(); }
};

}  // namespace G
