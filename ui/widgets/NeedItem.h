#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace G {

class ItemCell;

// An item that something costs, marked when the player has too few. The mark leads to the item's sources.
class NeedItem : public Component {
 public:
  Ref<ItemCell> m_Cell;
  Ref<Text> m_Txt;
  Ref<Image> m_NotEnough;
  int ITEMID = 0, COUNT = 0;

  // bl tells whether the player has enough. With blCond the condition is met in another way.
  void SetData(int itemID, int count, bool& bl, bool blCond);

 protected:
  void Fields(Binder& b) override;
  void Started() override;
};

}  // namespace G
