#pragma once

#include "ui/BaseUIView.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;
class ExtendImage;

// A tab of the panel.
struct NewAreaActivityItem : DynamicInfinityItem {
  Ref<SceneNode> m_GoFrame, m_GoArrow, m_GoRedPoint;
  Ref<ExtendImage> m_ImgIcon;
  Ref<Text> m_TxtName;

  void Fields(Binder& b) override;
  void Created() override;
  void OnRenderer() override;
  void Frame() override;
};

struct NewAreaActivityPanel : BaseUIView {
  static constexpr char kTemplate[] = "Template/ActivityNotify/NewAreaActivityPanel";

  Ref<Button> m_BtnClose;
  Ref<DynamicInfinityListRenderer> m_Dl;
  Ref<SceneNode> m_GoPageContainer;

  void Fields(Binder& b) override;
  void SetPagesEnable(bool value);
  void DestoryUI() override;
};

}  // namespace G
