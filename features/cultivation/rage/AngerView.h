#pragma once

#include "ui/BaseUIView.h"

namespace G {

class ExtendImage;

// The tab of one rank.
struct AngerTab : Component {
  Ref<Toggle> toggle;
  Ref<Image> background, check;
  Ref<Text> name;
  Ref<SceneNode> effectRoot;

  void Fields(Binder& b) override;
};

// Where a point lies on the page of its rank, and the line that leads on from it.
struct AngerSlot : Component {
  Ref<Image> line;
  Ref<SceneNode> effectRoot;

  void Fields(Binder& b) override;
};

// One point. The ten of them move to the page that is shown.
struct AngerItem : Component {
  Ref<SceneNode> activation, gray, effectRoot, effectRoot1;
  Ref<Text> attr;

  void Fields(Binder& b) override;
};

struct AngerView : BaseUIView {
  static constexpr char kTemplate[] = "Template/AngerView/AngerView";
  static constexpr int kRanks = 4, kPoints = 10;

  Ref<AngerTab> tog;  // the pattern of the tabs
  Ref<ToggleGroup> toggleGroup;
  std::vector<Ref<AngerTab>> toggles;
  std::vector<Ref<SceneNode>> pages;
  std::array<std::vector<Ref<AngerSlot>>, kRanks> slots;
  std::vector<Ref<AngerItem>> attrList;
  Ref<Text> texNum, texAttr, texMsg;
  Ref<ExtendImage> imgIcon;
  Ref<Image> roleBust;
  Ref<Button> btnAddResources, btnBreakthrough, btnActivation;
  Ref<SceneNode> tips, CostPanel, CostBG, btnCheck, panelTips, effectRoot, mask;

  void Fields(Binder& b) override;
  void EffectStop();  // the mask drops a second later

 private:
  void HideMask();
};

}  // namespace G
