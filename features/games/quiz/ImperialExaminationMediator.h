#pragma once

#include "features/games/ImperialExaminationProxy.h"
#include "net/Asked.h"
#include "ui/Window.h"

namespace G {

class ImperialExaminationView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/ImperialExamination/ImperialExaminationTemplate";
  static constexpr int kAnswers = 4;

  std::vector<Ref<Button>> btnAnswers;
  Ref<Button> btnClose;
  Ref<SceneNode> questionParent, QuestionEnd;
  Ref<Text> Question, txtGold, txtExp, txtExpLast, txtProgress, txtScore, txtRight, kindTitle;

  void Fields(Binder& b) override;
  void showKind(const std::string& name) const;
  void showRight(int right, int max) const;
  void showScore(int score) const;
  void ChangeScoreToTime() const;
  void showProgress(int cur, int max) const;
  void showQuestion(const ExaminationVo& stage) const;
  void Mark(int chosen, int right) const;  // answers count from 1
  void showEnd(const ExaminationVo& stage) const;
  void showExpAndGold(int exp, int gold, int lastExp) const;

  void CheckExam();  // starts the clock anew

 protected:
  void Created() override;
  void Enabled() override;

 private:
  Routine CountTime();

  std::vector<Ref<Text>> answers_;
  std::vector<Ref<SceneNode>> rights_, wrongs_;
  Ref<SceneNode> historyGold_;
  Ref<Image> wonIcon_;
  Ref<Text> won_, scoreTip_;
  RoutineHandle clock_;
};

// The window of the stage that was opened last, and the walk to the retrial's next NPC.
class ImperialExaminationMediator : public WindowMediator<ImperialExaminationView> {
 public:
  ImperialExaminationMediator();

 private:
  void Open();
  void AskAnew();
  void ShowCounts();
  void BindData();
  void onBtnClick(int answer);
  void showRight();
  void onCloseClick();
  void MoveToPlace();

  Asked<> answer_;  // until its judgement has been seen
};

}  // namespace G
