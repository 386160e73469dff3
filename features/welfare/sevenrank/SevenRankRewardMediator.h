#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;
class ItemCell;

// What a band of places gets, for the player's clan.
struct SrRSubItem : DynamicInfinityItem {
  std::vector<Ref<ItemCell>> m_ItemCells;
  Ref<Text> m_TxtRank;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

struct SevenRankRewardPanel : BaseUIView {
  static constexpr char kTemplate[] = "Template/ActivityNotify/SevenRankRewardPanel";

  Ref<SceneNode> m_GoMask;
  Ref<DynamicInfinityListRenderer> m_Dl;

  void Fields(Binder& b) override;
};

// The rewards of one of the seven rankings.
class SevenRankRewardMediator : public WindowMediator<SevenRankRewardPanel> {
 public:
  SevenRankRewardMediator();

 private:
  void Open(int rankType);
};

}  // namespace G
