#pragma once

#include "ui/Window.h"
#include "util/ListIterator.h"

namespace G {

struct NewTaskPo;
struct QuestionBankPo;

// One of the answers to choose from, with its marks.
struct QuestAnswerButton : Component {
  Ref<Button> button;
  Ref<Image> image;
  Ref<Text> label;
  Ref<SceneNode> tick, wrong;

  void Fields(Binder& b) override;
};

struct QuestLocalPanel : BaseUIView {
  static constexpr char kTemplate[] = "UI/NewTask/QuestLocalPanel";

  Ref<Button> m_BtnClose;
  std::vector<Ref<QuestAnswerButton>> m_BtnAns;
  Ref<Text> m_TxtName, m_TxtIndex;

  void Fields(Binder& b) override;
  void ResetAllButtonState();
};

// The quiz of a quest, judged on the client. The last right answer moves the quest on.
class QuestLocalMediator : public WindowMediator<QuestLocalPanel> {
 public:
  QuestLocalMediator();

 private:
  static constexpr char kAtlas[] = "newquest_ui";

  void Show(Row<NewTaskPo> quest);
  void AddUiEvent();
  void SetDataInfo(Row<NewTaskPo> taskpo);
  void SetInfoImpl(int currentID, int questIndex);
  void OnClickAns(const QuestAnswerButton& btn);
  Routine DoQuestNext();
  void ClosePanel() { view.Close(true, true); }

  Row<QuestionBankPo> currentQuest;
  Row<NewTaskPo> currentTask;
  ListIterator<int> questIt;
  bool turingNext = false;  // a right answer is being shown
};

}  // namespace G
