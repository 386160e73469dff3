#pragma once

#include "ui/Window.h"

namespace G {

class ItemIconCell;
struct DreamlandRun;
struct DreamlandStars;
struct DungeonPo;

struct DreamlandFinishedView : BaseUIView {
  static constexpr char kTemplate[] = "Template/NewDreamland/DreamlandFinishedView";

  Ref<Text> txtName, txtTime, txtNoReward;
  Ref<DreamlandStars> stars;
  Ref<SceneNode> rewardGrid;
  std::vector<Ref<ItemIconCell>> rewards;
  Ref<Button> btnOk;

  void Fields(Binder& b) override;
  void Fill(const DungeonPo& dungeon, int seconds, std::string_view award) const;
};

// Sums up a cleared dreamland: time, stars and rewards. Behind it comes the prize to draw, or the way out.
class DreamlandFinishedMediator : public WindowMediator<DreamlandFinishedView> {
 public:
  DreamlandFinishedMediator();

 private:
  void Show(const DreamlandRun& run);
  void Close() { view.Close(); }
  void GoOn(const DungeonPo& dungeon);
};

}  // namespace G
