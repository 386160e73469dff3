#pragma once

#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ExtendImage;
class ItemIconCell;
struct ArmoryPo;
struct DreamlandStars;

// One level of a series.
struct DreamlandLoopItem : LoopItem {
  Ref<ExtendImage> background;
  Ref<Text> txtPower, txtLevel;
  Ref<DreamlandStars> stars;
  std::vector<Ref<ItemIconCell>> drops;
  Ref<Button> btnChallenge;
  Ref<SceneNode> mask;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

struct DreamlandView : BaseUIView {
  static constexpr char kTemplate[] = "UI/YULActivity/Dreamland of Heavenly host/DreamlandOfHeavenlyHost";

  Ref<LoopList> list;
  Ref<Text> txtTitle, txtPoints;
  Ref<Button> btnAddPoint, btnClose;

  void Fields(Binder& b) override;
};

// The levels of one series of the dreamland, and the way into them, alone or with a team.
class DreamlandMediator : public WindowMediator<DreamlandView> {
 public:
  static constexpr char NAME[] = "DreamlandMediator";

  DreamlandMediator();

  void Challenge(Row<ArmoryPo> level) const;

 private:
  static int StartOf(const std::vector<Row<ArmoryPo>>& levels);
  static void AddPoint();
  static void EnterDungeon(const ArmoryPo& level);
  void Open(int series);
  void Close() { view.Close(true, true); }
  void InitView();
  void UpdateView();

  int series_ = 0;
  int nowPoints_ = 0;  // as last shown
};

}  // namespace G
