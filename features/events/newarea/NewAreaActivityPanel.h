/*
 * Declares the view of the event panel, with a close button, a menu and a container for pages, and
 * the menu row that redraws itself and polls its red dot.
 */
#pragma once

#include "features/events/widgets/ActivityMenuRow.h"
#include "ui/BaseUIView.h"

namespace G {

class DynamicInfinityListRenderer;

// A tab of the panel.
struct NewAreaActivityItem : ActivityMenuRow {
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
