#pragma once

#include "features/quests/widgets/NewTaskHasFinishPanel.h"

namespace G {

// The banner that announces a boss.
class BossComing : public NewTaskHasFinishPanel {
 public:
  static constexpr char kTemplate[] = "UI/YULActivity/EndlessCorridor/BossComing";

 protected:
  void Fields(Binder& b) override {
    NewTaskHasFinishPanel::Fields(b);
    b.Part(m_Img, "BossComing");
  }
};

}  // namespace G
