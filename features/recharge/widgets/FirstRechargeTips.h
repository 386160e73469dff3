#pragma once

#include "engine/scene/Component.h"
#include "features/recharge/widgets/RewardShowcase.h"

namespace G {

// The main screen's advertisement of the first day's reward.
class FirstRechargeTips : public Component {
 public:
  Ref<Button> btnFirst, btnClose, btnRecharge;
  Ref<SceneNode> power;  // a caption, then the digits
  Ref<Image> num;        // what digits are copied from
  RewardShowcase showcase;

  void ShowUI() { Node().SetActive(true); }
  void OnClose();

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override;

 private:
  void OnRecharge();
  void OnFirst();
  void ShowPower(int value) const;
};

}  // namespace G
