#pragma once

#include "ui/BaseUIView.h"

namespace G {

class ItemCell;

// Base of the three windows of the guild battle that share a tab bar: bracket, worship and kill rankings.
struct KuafuBattleTabView : BaseUIView {
  Ref<Button> btnClose, btnTianXia, btnMobai, btnRank;

  void Fields(Binder& b) override;
  void Created() override;
};

// The rewards of a setting of the guild battle; without a setting all cells are hidden.
void ShowKuafuRewards(const std::vector<Ref<ItemCell>>& cells, std::optional<int> settingType);

}  // namespace G
