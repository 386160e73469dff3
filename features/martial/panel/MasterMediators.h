#pragma once

#include "features/martial/widgets/MasterViews.h"
#include "ui/Window.h"

namespace G {

// Fills a ladder's pop-up once, when a page hands it over.
class MasterMediator : public WindowMediator<MasterView> {
 protected:
  using WindowMediator::WindowMediator;

  void Show(const Ref<SceneNode>& popUp);
  void Close() { view.Close(); }
};

struct StarMasterMediator : MasterMediator {
  StarMasterMediator();
};

struct XiuWeiMasterMediator : MasterMediator {
  XiuWeiMasterMediator();
};

}  // namespace G
