#pragma once

#include "features/mounts/HunShiProxy.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class DynamicInfinityListRenderer;
class ExtendImage;

struct HunShiDecomposeView : BaseUIView {
  static constexpr char kTemplate[] = "Template/HunShi/HunShiDecompose";

  Ref<DynamicInfinityListRenderer> loop;
  Ref<SceneNode> noStone;
  Ref<Text> texCapacity, texSelectNum, texReceiveNum;
  std::vector<Ref<Toggle>> togQuality;  // from the best down
  Ref<Button> btnSelect, btnDecompose;
  Ref<ExtendImage> imgResourseIcon;

  void Fields(Binder& b) override;
};

// Stones of the bag are picked, by hand or by quality, and broken into crystals.
class HunShiDecomposeMediator : public WindowMediator<HunShiDecomposeView> {
 public:
  HunShiDecomposeMediator();

 private:
  void ShowView(const Ref<SceneNode>& page);
  void BindEvent();
  void SetQualities(bool on);
  void OnChangeValue();
  void OnListChanged();
  void OnSelectItem(const HunShiProxy::Stone& stone);
  void SetInfo();
  void ShowYield();
  static void OnBreakDown();
};

}  // namespace G
