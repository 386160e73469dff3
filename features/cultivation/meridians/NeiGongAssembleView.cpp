/*
 * Binds the nodes of the meridian page to fields and switches its parts on and off for the owner
 * of the view. The replace panel and the information take turns, and the button panel moves beside
 * an icon. `BeginOpening` and `EndOpening` frame an opening and share the shade kept in `imgMask`.
 */
#include "features/cultivation/meridians/NeiGongAssembleView.h"

#include "features/cultivation/meridians/JingMaiCells.h"
#include "features/cultivation/meridians/JingMaiInfo.h"
#include "features/martial/widgets/WuXuePanelLeftCommonView.h"
#include "features/martial/widgets/WuXueReplacePanel.h"
#include "ui/Widgets.h"

namespace G {

void NeiGongAssembleView::Fields(Binder& b) {
  static constexpr std::array kIconPaths{"JingMai/RenMai",      "JingMai/DuMai",      "JingMai/ChongMai",
                                         "JingMai/DaiMai",      "JingMai/YangWeiMai", "JingMai/YinWeiMai",
                                         "JingMai/YangQiaoMai", "JingMai/YinQiaoMai"};
  BaseUIView::Fields(b);
  // `Icon` looks up id - 1, so the order of the paths sets the ids: index 0 is meridian 1, index 7
  // is meridian 8.
  for (std::size_t i = 0; i < icons.size(); ++i) b.Part(icons.at(i), kIconPaths.at(i));
  b.Part(leftCommonView, "JingMai/WuXuePanelLeftCommonView");
  b.Part(buttonPanel, "JingMai/ButtonArea");
  b.Part(closeButtonArea, "JingMai/ButtonArea/MaskButton");
  b.Part(btnReplace, "JingMai/ButtonArea/ReplaceButton");
  b.Part(btnRemove, "JingMai/ButtonArea/RemoveButton");
  b.Part(replacePanel, "ReplacePanel");
  b.Part(openJingMaiBtn, "OpenJingMaiButton");
  b.Part(jingMaiInfo, "JingMaiInfo");
  b.Part(goEffect1_1, "Effect1_1");
  b.Part(goEffect3, "Effect3");
}

void NeiGongAssembleView::Disabled() {
  if (onHidden) onHidden();
}

void NeiGongAssembleView::ShowReplacePanel(bool show) const {
  ShowPart(replacePanel, show);
  ShowPart(jingMaiInfo, !show);
}

void NeiGongAssembleView::ShowButtonPanel(int id) const {
  constexpr int kLastToTheLeft = 5;
  buttonPanel->SetActive(true);
  // An icon anchored at (200, 100) puts the panel at (80, 58) if its id is 5, and at (320, 58) if
  // it is 6.
  buttonPanel->Rect()->SetAnchored(Icon(id)->Node().Rect()->Anchored() +
                                   Vector2{id <= kLastToTheLeft ? -120.0f : 120.0f, -42});
}

void NeiGongAssembleView::BeginOpening() {
  // Later openings reuse the shade. It hangs two levels above this page's node, and its alpha of 0
  // keeps it unseen.
  if (!imgMask) {
    const auto cover = SceneNode::Make("EffectMask", Node().Parent()->Parent());
    imgMask = SceneNode::Make("Shade", cover)->Add<Image>();
    imgMask->SetColor({1, 1, 1, 0});
    imgMask->Box().SetSize({3000, 3000});
  }
  ShowPart(imgMask, true);
  ShowPart(openJingMaiBtn, true);
  goEffect1_1->SetActive(true);
}

// Hides `goEffect3` too, which `BeginOpening` does not start. The open button stays as it is.
void NeiGongAssembleView::EndOpening() const { HideParts(goEffect1_1, goEffect3, imgMask); }

}  // namespace G
