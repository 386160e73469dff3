#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct BattleScoreView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Battle/BattleScoreView";

  Ref<Text> blue, red, time, flags;
  Ref<SceneNode> ownBlue, ownRed;
  Ref<Button> btnLeave;

  void Fields(Binder& b) override;
  void Frame() override;
  void ShowTime() const;
};

// Inside the activity arena and the MingGuang battlefield: how both sides stand, the time left, and the way out.
class BattleScoreMediator : public WindowMediator<BattleScoreView> {
 public:
  BattleScoreMediator();

 private:
  void Show();
  void ShowScores();
  void Close() { view.Close(); }
};

}  // namespace G
