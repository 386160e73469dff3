#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct IdNumberVo3;

struct ArenaEndView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Arena/ArenaEndView";

  Ref<SceneNode> tranWin, tranLose;
  Ref<Text> txtScore, txtBattlePoint;
  Ref<Image> imgScore, imgBattlePoint;
  Ref<Button> btnClose;

  void Fields(Binder& b) override;
  void Created() override;
  void SetData(bool won, int score, int battlePoint);
};

// Shows what an arena fight has brought.
class ArenaEndMediator : public WindowMediator<ArenaEndView> {
 public:
  ArenaEndMediator();

 private:
  void ShowView(const Ptr<IdNumberVo3>& result);  // 1 for a win, score, award
  void CloseView() { view.Close(); }
};

}  // namespace G
