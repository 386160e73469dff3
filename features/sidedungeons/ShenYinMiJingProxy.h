#pragma once

#include <optional>

#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"

namespace G {

// One of the five boxes at the end of every fifth wave.
struct ShenYinMiJingVo {
  static constexpr int kPoor = -1, kItem = 0, kRich = 1;  // values of `m_type`

  std::string m_roleName;  // who has opened it
  int m_selectedBoxId = 0;
  std::string m_item;  // "id|count"
  int m_type = kItem;
};

// The hidden realm: waves of enemies, and boxes of which each player opens one.
class ShenYinMiJingProxy : public ModelProxy {
 public:
  static Ref<ShenYinMiJingProxy> Instance() { return EmberFacade::Proxy<ShenYinMiJingProxy>(); }
  ShenYinMiJingProxy() : ModelProxy("ShenYinMiJingProxy") {}
  void Reset() override {
    if (m_leftBox) m_leftBox->clear();
  }

  void OpenBox(int slot) const;

  int m_mapId = 0, m_enemyCount = 0;
  ShenYinMiJingVo m_shenYinMiJingVo;                      // the box opened last
  std::optional<std::vector<ShenYinMiJingVo>> m_leftBox;  // those that nobody took, once they are revealed
};

}  // namespace G
