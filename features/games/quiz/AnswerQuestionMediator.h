/*
 * Declares the quiz page and the mediator that drives it. The page draws one question with its
 * shuffled answers and counts down, while the mediator decides whether a question can still be
 * answered.
 */
#pragma once

#include "features/games/GameNoticeProxy.h"
#include "ui/Window.h"

namespace G {

class AnswerQuestionView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/AnswerQuestion/AnswerQuestionTemplate";
  static constexpr int kAnswers = 4;

  std::vector<Ref<Button>> btnAnswers;
  Ref<Button> btnClose;
  Ref<Text> txtQuestion, txtTime;

  void Fields(Binder& b) override;
  void showUI(const QuizQuestion& question, int leftTime);
  void showQuestion(const std::string& text) const;
  void showAnswer(const QuizQuestion::Answers& answers) const;  // in a random order
  void showAnswer(int chosen, const std::string& rightAnswer);
  void showRightAnwer(const std::string& rightAnswer) const;
  void setButton(bool enabled) const;
  std::string AnswerOn(int button) const;

 private:
  // Started by showUI; it hides the window itself when the time has run out.
  Routine corClose(int leftTime);

  // Entry i of each list belongs to button i, counted from 0, though the node names start at 1.
  std::vector<Ref<Text>> texts_;
  std::vector<Ref<SceneNode>> ticks_, wrongs_, outlines_;
};

// The window of the world quiz: one try, for as long as the question lasts.
class AnswerQuestionMediator : public WindowMediator<AnswerQuestionView> {
 public:
  AnswerQuestionMediator();

 private:
  void Open(const Ptr<QuizQuestion>& question);
  void Ask(const Ptr<QuizQuestion>& question);
  void answerQuestion(int button);
  void bindEvent();
  void unBindEvent();
  void TooLate();
  void hideView() { view.Close(true, true); }

  // Compared by pointer with the proxy's question, to notice when a newer one has replaced it.
  Ptr<QuizQuestion> shown_;
};

}  // namespace G
