#pragma once

#include "ui/BaseUIView.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

class NumReadingPanel;

// A catalog on the picker's left.
struct TeamTargetCatalogItem : DynamicInfinityItem {
  Ref<SceneNode> m_GoSelect;
  Ref<Text> m_TxtName;

  void Fields(Binder& b) override;
  void Created() override;
  void OnRenderer() override;
};

// An activity on its right, with a tag for each of its targets.
struct TeamTargetItem : DynamicInfinityItem {
  std::function<void()> UpdateToggle;  // another tag was chosen
  Ref<Text> m_TxtName;
  Ref<SceneNode> m_GoChoose;
  Ref<engine::ToggleGroup> m_TGroup;
  std::vector<Ref<Toggle>> m_Ts;
  std::vector<Ref<Text>> m_TxtTs;

  void Fields(Binder& b) override;
  void Created() override;
  void OnRenderer() override;
  void ChooseTag(int index) const;
};

// The window in which a target and a range of levels are chosen.
struct TeamTargetSelectPanel : BaseUIView {
  static constexpr char kTemplate[] = "UI/TeamUI/TeamTargetSelectPanel";

  Ref<Button> m_BtnClose, m_BtnSelectLv, m_BtnOk;
  Ref<DynamicInfinityListRenderer> m_DyListLeft, m_DyListContent;
  Ref<NumReadingPanel> m_NumReadingPanel;  // made when it is asked for
  Ref<SceneNode> m_GoLimitContainer, m_RectDLContent, m_GoToggleContainer;
  Ref<Toggle> m_ToggleAutoMatch;
  Ref<Text> levelLabel, okLabel;
  int minLv = 0, maxLv = 0;  // as chosen; the label keeps to the level cap

  void Fields(Binder& b) override;
  void ShowLevelRow(bool shown) const;
  void SetLevelLimitText(int min, int max);
};

}  // namespace G
