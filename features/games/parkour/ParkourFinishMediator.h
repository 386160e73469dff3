#pragma once

#include "ui/Window.h"

namespace G {

struct ParkourFinishView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Parkour/ParkourFinishView";

  Ref<Text> time, rank;
  Ref<SceneNode> awards;
  Ref<Button> btnClose, btnOk;

  void Fields(Binder& b) override;
};

// The walk to the next NPC of a parkour, and its end: how long the run took, its rank and its reward.
class ParkourFinishMediator : public WindowMediator<ParkourFinishView> {
 public:
  ParkourFinishMediator();

 private:
  void Show();
  void MoveOn();
  static void Fill(const ParkourFinishView& page);
};

}  // namespace G
