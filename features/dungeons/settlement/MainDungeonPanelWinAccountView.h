#pragma once

#include "features/dungeons/widgets/CountDownView.h"
#include "util/IdNumberVo.h"

namespace G {

class ItemIconCell;

// The awards of a won dungeon; after a boss trial, with the player's place.
class MainDungeonPanelWinAccountView : public CountDownView {
 public:
  static constexpr char kTemplate[] = "UI/MainDungeonUI/MainDungeon_Panel_Win_Account_Template";
  static constexpr int kBadges = 3;

  Ref<Button> Button_Mask, Button_Close, Button_Quit;
  Ref<SceneNode> type1, type2, noAward, endEffect;
  Ref<GridLayout> Grid_container1, Grid_container2;
  std::vector<Ref<SceneNode>> badges;
  Ref<Text> Text_time;

  void ShowAwards(const std::vector<IdNumberVo>& slots, std::optional<int> badge);
  void playEffect();

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Started() override;
  void ShowSeconds(int left) override;

 private:
  void LoadEffect();

  Ref<ItemIconCell> itemIconCellTemplate;
  Ref<SceneNode> effectRoot_;
  bool plays_ = false;  // the effect, once it has been loaded
};

}  // namespace G
