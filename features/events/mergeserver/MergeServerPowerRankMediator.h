#pragma once

#include "features/events/mergeserver/MergeServerPage.h"

namespace G {

struct HefuPowerTankRewardPo;

// A range of ranks and its rewards.
struct MergeServerPowerRankItem : Component {
  Ref<Text> txtTitle, txtPower;
  std::vector<Ref<ItemCell>> itemCells;

  void Fields(Binder& b) override;
  void setData(Row<HefuPowerTankRewardPo> po) const;
};

struct MergeServerPowerRankView : MergeServerPageView {
  static constexpr char kTemplate[] = "Template/MergeServer/MergeServerPowerRankView";

  Ref<MergeServerPowerRankItem> powerRankItem;
  Ref<SceneNode> numRoot;
  Ref<Text> txtRank;
  Ref<Button> btnRank;

  void Fields(Binder& b) override;
};

// The player's place in the ranking by power, and what the ranks earn.
class MergeServerPowerRankMediator : public MergeServerPageMediator<MergeServerPowerRankView> {
 public:
  MergeServerPowerRankMediator();

 private:
  static constexpr int kRankRow = 1;  // the table also holds the targets and the offers

  void InitView(bool fresh) override;
  void Changed() override { UpdateRank(); }
  void Fill() override;
  void UpdateRank();
};

}  // namespace G
