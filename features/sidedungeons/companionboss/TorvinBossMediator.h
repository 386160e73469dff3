#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace engine {
class ToggleGroup;
}

namespace G {

class ItemCell;
class TorvinBossItem;
struct TorvinRewardPo;

class TorvinBossView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/TorvinBoss/TorvinBossView";

  Ref<Button> btnClose, btnPre, btnNext, btnEnter;
  Ref<Text> txtPower, txtNum, txtTime, txtEnter;
  Ref<SceneNode> renewal;  // of the number of tries
  std::vector<Ref<SceneNode>> maps;
  std::vector<Ref<ItemCell>> rewards;
  std::vector<Ref<TorvinBossItem>> listBossItem;  // one on each point of the map

  void MakeRoomFor(int bosses);
  void UpdatePerSecond() override;

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  Ref<TorvinBossItem> bossItem_;
  Ref<engine::ToggleGroup> group_;
  std::vector<Ref<SceneNode>> points_;
};

// The three lines of the companion boss, each a map with its bosses, and the way there.
class TorvinBossMediator : public WindowMediator<TorvinBossView> {
 public:
  TorvinBossMediator();

 private:
  void Show();
  void ShowLine(int level);
  void FillMap();
  void ShowReward(const Row<TorvinRewardPo>& boss);
  void Close() { view.Close(); }

  int _level = 1, _mapId = 1;
};

}  // namespace G
