#pragma once

#include "ui/lists/DynamicInfinityItem.h"

namespace G {

struct BuffPo;

// A buff that the endless corridor offers for a price.
struct BlessingItemVO {
  std::string value;  // the id of the buff
  int id = 0;
  std::string cost;
  bool isShowLayer = false;
  int layerCount = 0;     // taken so far
  int maxLayerCount = 0;  // filled in by the row that shows it
};

// The row of a `Ptr<BlessingItemVO>`. What buying means is up to the owner of the list.
class BlessingItem : public DynamicInfinityItem {
 public:
  Ref<Image> m_skillImage;
  Ref<Text> m_name, m_describe, m_cost, m_layerCount;
  Ref<Button> m_buy;
  Ref<SceneNode> m_layer;

  void OnRenderer() override;

 protected:
  void Fields(Binder& b) override;
  void Started() override;

 private:
  void ShowBuff(const BuffPo& buff);
  void ShowDescription(const BuffPo& buff);
};

}  // namespace G
