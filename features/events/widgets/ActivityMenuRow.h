#pragma once

#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class ExtendImage;

// Base of the rows by which a panel's menu offers an activity.
struct ActivityMenuRow : DynamicInfinityItem {
  Ref<SceneNode> m_GoFrame, m_GoArrow, m_GoRedPoint;
  Ref<ExtendImage> m_ImgIcon;
  Ref<Text> m_TxtName;

  void Fields(Binder& b) override;
  void Created() override;

 protected:
  void ShowChosen(bool chosen) const;
};

}  // namespace G
