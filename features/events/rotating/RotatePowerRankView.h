/*
 * Declares the parts of the power ranking page: the view with its head, standing and two lists,
 * the item for first place, and the row types of the lists. Fields must have bound the parts
 * before a Show method or ScrollCellContent runs, as those write straight through the references.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/lists/LoopItem.h"

namespace msg {
struct RotatePowerFirstMsg;
}

namespace G {

class ExtendImage;
struct RotatePowerRankListVo;
struct RotatePowerRankVo;

// Who leads, and what the first place gets.
struct RotatePowerFristRankItem : Component {
  Ref<Image> imgAvatar;
  Ref<ExtendImage> RankFrist;
  Ref<Text> TxtName, TxtPower;
  Ref<SceneNode> GobjGrid;

  void Fields(Binder& b) override;
  void Show(const RotatePowerRankListVo& tier, const Ptr<msg::RotatePowerFirstMsg>& leader) const;
};

// A range of ranks with its rewards.
struct RotatePowerRankItem : LoopItem {
  Ref<Text> TxtRanks;
  Ref<SceneNode> GobjGrid;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

// A power to reach, with its rewards.
struct RotatePowerAwardItem : LoopItem {
  Ref<Text> TxtGoal;
  Ref<SceneNode> GobjGrid, No;
  Ref<Button> BtnAward;
  std::vector<Ref<SceneNode>> GobjStates;  // not claimed, claimed

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

struct RotatePowerRankView : BaseUIView {
  static constexpr char kTemplate[] = "Template/RotatePowerRank/RotatePowerRankView";
  Ref<ExtendImage> Name, Title, Icon;
  Ref<RotatePowerFristRankItem> FristRankItem;
  Ref<LoopList> ScrollViewRank, ScrollViewAward;
  Ref<Button> BtnGoUpgrade;
  // Either TxtRank or TxtDontExistRank is visible, depending on whether the standing has a rank of
  // at least 1.
  Ref<Text> TxtRank, TxtDontExistRank, TxtPower;

  void Fields(Binder& b) override;
  void ShowKind(int type) const;
  void ShowStanding(const RotatePowerRankVo& standing) const;
};

}  // namespace G
