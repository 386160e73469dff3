/*
 * Declares the result window and its mediator, which takes a single notification to open and holds
 * back other tips for as long as the window is up.
 */
#pragma once

#include "hud/main/CommonTips.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;
class PetModelView;
class Star;

struct PetResultView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Pet/PetResultView";

  Ref<SceneNode> unlockSuccess, starUpSuccess;
  Ref<Text> txtName, txtPower;
  Ref<ExtendImage> imgQuality;
  Ref<Star> stars;
  Ref<PetModelView> modelView;
  Ref<Button> btnClose;

  void Fields(Binder& b) override;
};

// Celebrates a pet that was activated or has got another star.
class PetResultMediator : public WindowMediator<PetResultView> {
 public:
  PetResultMediator();

 private:
  void Show(const List<int>& petAndKind);
  // Counterpart of the hold in `Show`: without it the tips would stay held after the window has
  // gone.
  void Closed() override { HoldGainTips(CommonTipsType::Normalize); }
  static void HoldGainTips(CommonTipsType next);
  void Fill(int petId, bool activated);
};

}  // namespace G
