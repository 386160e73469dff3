#pragma once

#include "features/guild/panel/GangPart.h"
#include "ui/Window.h"

namespace G {

class DynamicInfinityListRenderer;

struct GangApplyPanel : GangPart {
  Ref<DynamicInfinityListRenderer> shenQing_listScroll;
  Ref<Button> btn_shenQing_close, btn_shenQing_allSelected, btn_shenQing_refuse, btn_shenQing_pass;
  Ref<SceneNode> img_shenQing_allSelected;

  GangApplyPanel();
  void Fields(Binder& b) override;
};

// A panel of the guild window: those who ask to join, to be let in or refused together.
class GangApplyMediator : public WindowMediator<GangApplyPanel> {
 public:
  GangApplyMediator();

 private:
  void Show(const Ref<SceneNode>& panel);
  void Bind();
  void Update();
  void ListAll();
};

}  // namespace G
