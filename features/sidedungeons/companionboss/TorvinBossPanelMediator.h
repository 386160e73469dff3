#pragma once

#include "ui/Window.h"
#include "ui/lists/DynamicInfinityItem.h"
#include "ui/tabs/TabFrameView.h"
#include "ui/tabs/TabHost.h"

namespace G {

class DynamicInfinityListRenderer;

struct TorvinBossPanelView : TabFrameView {
  static constexpr char kTemplate[] = "Template/TorvinBoss/TorvinBossPanelView";
};

// Holds the two tabs of dropped equipment: the player's own, and that of others.
class TorvinBossPanelMediator : public WindowMediator<TorvinBossPanelView> {
 public:
  TorvinBossPanelMediator();

 private:
  static const std::array<TabPage, 2> kPages;

  void Show();
  void SelectTab(int tab);
  void Close() { view.Close(); }

  TabHost pages_;
};

struct TorvinBossLogItem : DynamicInfinityItem {
  Ref<Text> txtLog;

  void OnRenderer() override;
  void Fields(Binder& b) override;
};

struct TorvinBossEquipLogView : BaseUIView {
  static constexpr char kTemplate[] = "Template/TorvinBoss/TorvinBossEquipLogView";

  Ref<Button> btnClose;
  Ref<DynamicInfinityListRenderer> listRenderere;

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
