#pragma once

#include "ui/Window.h"

namespace G {

struct ChangeNameView : BaseUIView {
  static constexpr char kTemplate[] = "UI/ChangeName/ChangeNameTemplate";

  Ref<TextInput> Input_Name;
  Ref<Button> Btn_RandomName, Btn_CreateRole;
  Ref<Image> roleImage, mask;
  Ref<Text> talkText;

  void Fields(Binder& b) override;
};

// A story or a quest asks for the role's name. Only the server's consent closes the window, and the story goes on.
class ChangeNameMediator : public WindowMediator<ChangeNameView> {
 public:
  ChangeNameMediator();

 private:
  void Show(bool isMask);
  void Hide();
  static bool IsChosen(std::string_view name);
  void OfferName();
  void Confirm();
  void CheckAnswer();  // the server's consent may have gone down with the line

  std::string asked_;
};

}  // namespace G
