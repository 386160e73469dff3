#pragma once

#include "ui/BaseUIView.h"

namespace G {

struct JingMaiIcon;
struct JingMaiInfo;
struct WuXuePanelLeftCommonView;
struct WuXueReplacePanel;

struct NeiGongAssembleView : BaseUIView {
  static constexpr char kTemplate[] = "Template/NeiGongAssemble/NeiGongAssembleView";

  std::array<Ref<JingMaiIcon>, 8> icons;
  Ref<WuXuePanelLeftCommonView> leftCommonView;
  Ref<JingMaiInfo> jingMaiInfo;
  Ref<WuXueReplacePanel> replacePanel;
  Ref<SceneNode> buttonPanel, goEffect1_1, goEffect3;
  Ref<Button> closeButtonArea, btnReplace, btnRemove, openJingMaiBtn;
  Ref<Image> imgMask;  // over the whole panel; made for the first opening
  std::function<void()> onHidden;

  Ref<JingMaiIcon> Icon(int id) const { return icons.at(id - 1); }
  void ShowReplacePanel(bool show) const;  // in place of the information
  void ShowButtonPanel(int id) const;      // beside that icon
  void BeginOpening();
  void EndOpening() const;

  void Fields(Binder& b) override;
  void Disabled() override;
};

}  // namespace G
