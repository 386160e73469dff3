#pragma once

#include "ui/Window.h"

namespace G {

class ExtendImage;

struct ExperienceOpen : BaseUIView {
  static constexpr char kTemplate[] = "Template/Experience/ExperienceOpen";

  Ref<ExtendImage> imgBg, imgRole;
  Ref<ExtendImage> imageName;  // not in every template
  Ref<Text> txtPowerTotal;
  Ref<Button> btnClose, btnContinue;

  void Fields(Binder& b) override;
  void ShowRole(int chapter);
};

// The splash with the art of a stage's chapter.
class ExperienceOpenMediator : public WindowMediator<ExperienceOpen> {
 public:
  ExperienceOpenMediator();

 private:
  void ShowView(int experienceId);
  void CloseView() { view.Close(); }
  void CloseBy(const Ref<Button>& button, const NoteName<>& notification);
  void OnPower(int powerType);
};

}  // namespace G
