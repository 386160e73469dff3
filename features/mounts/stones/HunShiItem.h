#pragma once

#include "features/mounts/HunShiProxy.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class ExtendImage;

// A stone's picture. As a button it opens the sources of the stone.
struct HunShiIcon : Component {
  Ref<ExtendImage> imgIcon;
  Ref<Button> btnClick;  // not in every template
  HunShiProxy::Kind po;

  void UpdateItem(HunShiProxy::Kind kind);  // none empties it
  void SetClickable(bool clickable);
  void ShowGetWay() const;
  void Fields(Binder& b) override;

 protected:
  void Created() override;
};

// A stone in a list, or a kind of them in the book.
class HunShiItem : public DynamicInfinityItem {
 public:
  Ref<SceneNode> select, attrGroup;
  Ref<HunShiIcon> icon;
  Ref<Text> texHunShiName, texAttr;
  Ref<Button> btnClick;
  Ref<SceneNode> redPoint;  // only in some lists, as the power
  Ref<Text> texPower;

  static std::string Title(HunShiProxy::Kind po);  // name and level
  HunShiProxy::Stone roleSoulStone() const { return GetData<HunShiProxy::Stone>(); }
  void OnRenderer() override;
  void UpdateItem(HunShiProxy::Kind po);

 protected:
  void Fields(Binder& b) override;

 private:
  void Show(HunShiProxy::Kind po);
};

// Whether the bag takes so many more stones. If not, the player is offered to decompose some.
bool RequireStoneRoom(int count);

}  // namespace G
