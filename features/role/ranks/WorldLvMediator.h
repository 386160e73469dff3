#pragma once

#include "ui/Window.h"

namespace G {

struct WorldLvView : BaseUIView {
  static constexpr char kTemplate[] = "Template/StateLv/WorldLvView";

  Ref<Button> btnClose;
  Ref<Text> txtLevelPlayer, txtLevelWorld, txtBonusPercent, txtLevelBonus;
  Ref<SceneNode> isBonus;

  void Fields(Binder& b) override;
};

// The world level, and the bonus on experience that the role has below it.
class WorldLvMediator : public WindowMediator<WorldLvView> {
 public:
  WorldLvMediator();

 private:
  void Show();
  void Fill();
  void Close() { view.Close(); }
};

}  // namespace G
