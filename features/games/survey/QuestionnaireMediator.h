#pragma once

#include "ui/Window.h"

namespace G {

struct QuestionNairePo;

// A question with the answers to choose from, or a line to write.
struct QuestionnaireItem : Component {
  static constexpr int kChoices = 4;

  Ref<Text> question;
  Ref<engine::ToggleGroup> group;
  std::vector<Ref<Toggle>> choices;
  std::vector<Ref<Text>> labels;
  Ref<TextInput> input;

  void Fields(Binder& b) override;
  void Show(int number, const QuestionNairePo& po) const;
  std::string Answer() const;
};

struct QuestionnaireView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Questionnaire/QuestionnaireView";

  std::optional<int> group;  // whose questions are shown
  Ref<Text> description;
  Ref<SceneNode> questions;
  Ref<QuestionnaireItem> item;
  Ref<Button> btnClose, btnSend;

  void Fields(Binder& b) override;
};

// The questions that the server waits for; the answers go out together.
class QuestionnaireMediator : public WindowMediator<QuestionnaireView> {
 public:
  QuestionnaireMediator();

 private:
  static std::vector<Row<QuestionNairePo>> Questions();

  void Show();
  void Send();
  void Close() { view.Close(true, true); }
};

}  // namespace G
