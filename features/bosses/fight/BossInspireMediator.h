#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct MartialArtBossPo;

struct BossInspireView : BaseUIView {
  static constexpr char kTemplate[] = "UI/BossTrial/BossInspireView";

  Ref<Button> closeBtn, noBtn, comfirmBtn;
  std::vector<Ref<SceneNode>> kinds;
  Ref<Text> buff, cost;

  void Fields(Binder& b) override;
};

// Sells a bonus against the boss in hand, which costs more each time.
class BossInspireMediator : public WindowMediator<BossInspireView> {
 public:
  BossInspireMediator();

 private:
  static Row<MartialArtBossPo> Boss();  // may be none
  static int Times();
  static int GetCostGoldNum();

  void Show();
  void UpdateInfo();
  void OnClickComfirmBtn();
  void CloseView() { view.Close(); }
};

}  // namespace G
