#pragma once

#include "features/items/ItemVO.h"
#include "ui/Window.h"

namespace G {

// An item that gives state experience. A touch uses all of it, or shows where to get some.
struct StateLvItem : Component {
  Ref<Image> imgIcon, imgQuality;
  Ref<Text> txtCount, txtName;

  void Fields(Binder& b) override;
  void Show(int itemId);
};

// A value at this state level and, unless it is 0, at the next.
struct StateLvRow : Component {
  Ref<Text> name, value0, value1;
  Ref<SceneNode> arrow;

  void Fields(Binder& b) override;
  void Show(int now, int next) const;
};

class StateLvView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/StateLv/StateLvView";

  Ref<Image> imgExpPool;
  Ref<SceneNode> Handle, tipMax, attributeParent, effectRoot;
  std::vector<Ref<StateLvItem>> itemExps;
  Ref<Text> txtExp, txtLevel, txtNext, txtPercent;
  Ref<StateLvRow> powerItem, attributeItem;
  Ref<Button> btnLevelUp;
  float realValue = -1;  // the fill that the ball moves to

 protected:
  void Fields(Binder& b) override;
  void Enabled() override;
  void Frame() override;

 private:
  void DrawBall() const;

  float displayValue = -1;
};

// The page of the state level: its pool of experience, what the next step brings, and the breakthrough.
class StateLvMediator : public WindowMediator<StateLvView> {
 public:
  StateLvMediator();

 private:
  void Show(const Ref<SceneNode>& page);
  void Fill();
  void ShowAttributes();
  void ShowItems();
  void OnStateChanged();
  void OnItemsChanged(const ItemList& items);
  void OnItemRemoved(const Ptr<ItemVO>& item) { OnItemsChanged(ItemList{item}); }
};

}  // namespace G
