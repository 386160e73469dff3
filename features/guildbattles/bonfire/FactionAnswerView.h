#pragma once

#include "ui/BaseUIView.h"

namespace G {

// A line of the quiz at the bonfire: the question or one of the choices.
struct AnswerData : Component {
  Ref<Text> m_textAnswer;
  Ref<Button> button;
  Ref<Image> check;  // right or wrong

  void Fields(Binder& b) override;
};

// The window of that quiz, which the bonfire's controller opens and fills.
class FactionAnswerView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/FactionBonfire/FactionAnswer";

  Ref<Button> m_buttonClose;
  Ref<Text> m_textNum, m_textTime;
  Ref<SceneNode> m_objNode;

  Ref<AnswerData> m_title() const { return lines_.at(0); }
  std::vector<Ref<AnswerData>> m_adList() const { return {lines_.begin() + 1, lines_.end()}; }

 protected:
  void Fields(Binder& b) override;

 private:
  std::vector<Ref<AnswerData>> lines_;
};

}  // namespace G
