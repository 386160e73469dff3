#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class ExtendImage;
struct NewItemPo;

// One cost of an action: the item, and how many the player has and needs. Pressed, it leads to the item's sources or
// shows the item. Without an item it offers to add one.
class ConsumptionCell : public Component {
 public:
  std::function<void()> onCellClick;  // in place of both

  void UpdateCell(int itemId, int curCount, int needCount);
  void UpdateCell(Row<NewItemPo> po, int curCount, int needCount);
  // Needs one kind of item and holds the one that was chosen.
  void UpdateCell(int itemId, int selectId, int curCount, int needCount);

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  void ShowCount(int cur, int need);
  void ShowParts(bool icon, bool chosen);
  void Pressed(bool adds) const;

  Ref<Button> btnCell, btnAdd;
  Ref<ExtendImage> imgQuality, imgIcon;
  Ref<Text> txtNum;
  int curCount = -1, needCount = -1;
  Row<NewItemPo> itemPo;  // the last one shown
};

}  // namespace G
