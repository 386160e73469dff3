#pragma once

#include "features/martial/widgets/WuXueBookItem.h"

namespace G {

class DynamicInfinityListRenderer;

// An inner art of the bag, with the button that puts it into the selected meridian.
struct WuXueReplaceItem : WuXueBookItem {
  Ref<Text> txtInfo;
  Ref<Button> btnStudy, btnReplace;

  void OnRenderer() override;
  void Fields(Binder& b) override;

 private:
  void wuXueReplaceHandler() const;
};

// The inner arts that may go into the selected meridian. Its page shows and hides it, and binds `btnBack`.
struct WuXueReplacePanel : Component {
  Ref<SceneNode> replaceListPanel;
  Ref<Button> btnBack, btnGetWay, btnGetWuxue;
  Ref<DynamicInfinityListRenderer> replaceList;

  void ShowReplaceList(const Ptr<WuXueVo>& placed) const;
  void Fields(Binder& b) override;
  void Created() override;
};

}  // namespace G
