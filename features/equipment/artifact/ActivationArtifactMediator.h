#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct ActivationArtifactView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Artifact/ActivationArtifact";

  Ref<Button> btnClose, btnActivation;

  void Fields(Binder& b) override;
};

// Leads a player without the artifact to the first recharge, which brings it.
class ActivationArtifactMediator : public WindowMediator<ActivationArtifactView> {
 public:
  ActivationArtifactMediator();

 private:
  void Show();
};

}  // namespace G
