#pragma once

#include "ui/Window.h"

namespace G {

// The form on which the player writes to the game masters.
struct RelationGMView : BaseUIView {
  static constexpr char kTemplate[] = "Template/RelationGM/RelationGMView";

  Ref<TextInput> inputTitle, inputDescribe, inputName, inputPhone;
  Ref<Button> btnSubmit, btnCancel;
  Ref<Button> btnAssistant;  // not on the assistant's own panel

  void BindButtons();
  void Submit() const;
  void ReflushGMView() const;
  void Fields(Binder& b) override;

 private:
  std::array<Ref<TextInput>, 4> inputList() const { return {inputTitle, inputDescribe, inputName, inputPhone}; }
};

// The same form as a panel of the help assistant. It has no controller, so the server's answer doesn't clear it.
struct Panel_RelationGM_elfView : RelationGMView {
  void Started() override { BindButtons(); }
};

// The form as a page of the settings.
class RelationGMMediator : public WindowMediator<RelationGMView> {
 public:
  RelationGMMediator();

  void HideView() { view.Close(); }

 private:
  void Show(const Ref<SceneNode>& page);
  void Answered() { view->ReflushGMView(); }
};

}  // namespace G
