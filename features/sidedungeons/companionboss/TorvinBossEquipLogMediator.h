#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;

struct TorvinBossLogItem : DynamicInfinityItem {
  Ref<Text> txtLog;

  void OnRenderer() override;
  void Fields(Binder& b) override;
};

struct TorvinBossEquipLogView : BaseUIView {
  static constexpr char kTemplate[] = "Template/TorvinBoss/TorvinBossEquipLogView";

  Ref<Button> btnClose;
  Ref<DynamicInfinityListRenderer> listRenderere;
  Ref<SceneNode> none;  // says that nothing has dropped yet

  void Fields(Binder& b) override;
};

// The whole log of drops, as it stands when the window opens.
class TorvinBossEquipLogMediator : public WindowMediator<TorvinBossEquipLogView> {
 public:
  TorvinBossEquipLogMediator();

 private:
  void Show();
  void Close() { view.Close(); }
};

}  // namespace G
