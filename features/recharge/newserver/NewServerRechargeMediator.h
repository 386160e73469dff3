#pragma once

#include "features/recharge/newserver/NewServerRechargeView.h"
#include "ui/Window.h"

namespace G {

// The page of the new-server recharge, inside the panel of a new server's activities.
class NewServerRechargeMediator : public WindowMediator<NewServerRechargeView> {
 public:
  NewServerRechargeMediator();

 private:
  void ShowView(const Ref<SceneNode>& page);
  void ShowHeads();
  void ShowLists();
  void ShowBox(const Ref<RechargeBoxIcon>& box);
};

}  // namespace G
