/*
 * Runs the quiz of a quest in a window. Show fills questIt with the question ids from para3,
 * SetInfoImpl draws one question, and OnClickAns compares the clicked text with the right answer.
 * A right click starts DoQuestNext, which pauses and then draws the next question or moves the
 * quest on. turingNext blocks clicks during that pause.
 */
#include "features/quests/steps/QuestLocalMediator.h"

#include "config/StaticGroup.h"
#include "config/records/NewTaskPo.h"
#include "config/records/QuestionBankPo.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/OwnNotes.h"
#include "ui/Widgets.h"
#include "util/RandomUtil.h"

namespace G {

void QuestAnswerButton::Fields(Binder& b) {
  b.Part(image, "");
  b.Part(button, "");
  b.Part(label, "Text");
  b.Part(tick, "Tick");
  b.Part(wrong, "Wrong");
}

void QuestLocalPanel::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_BtnClose, "BtnClose");
  b.Parts(m_BtnAns, "BtnAns{0}", 1, 4);
  b.Part(m_TxtName, "TxtName");
  b.Part(m_TxtIndex, "TxtIndex");
}

void QuestLocalPanel::ResetAllButtonState() {
  for (const auto& answer : m_BtnAns) {
    answer->Node().SetActive(true);
    answer->button->interactable = true;
    HideParts(answer->tick, answer->wrong);
  }
}

QuestLocalMediator::QuestLocalMediator() : WindowMediator("QuestLocalMediator") {
  On(NotificationConstant::OPEN_QUESTLOCALPANEL, &QuestLocalMediator::Show);
}

void QuestLocalMediator::Show(Row<NewTaskPo> quest) {
  view.Open({.path = QuestLocalPanel::kTemplate, .history = true, .animation = true}, [this, quest](auto&, bool fresh) {
    // Binding and loading happen only on a fresh opening, so the passed quest is not taken over
    // otherwise.
    if (!fresh) return;  // the answers that were given count
    AddUiEvent();
    SetDataInfo(quest);
  });
}

void QuestLocalMediator::AddUiEvent() {
  Click(view->m_BtnClose, [this] { ClosePanel(); });
  for (const auto& answer : view->m_BtnAns) ClickEnabled(answer->button, [this, answer] { OnClickAns(*answer); });
}

void QuestLocalMediator::SetDataInfo(Row<NewTaskPo> taskpo) {
  // The flag belongs to the mediator, not to the window, so each fresh quiz clears it.
  turingNext = false;
  currentTask = taskpo;
  if (taskpo->para3.Empty()) throw Fault(Format("检查 NewTask.xml 问答配置参数三 {0}", taskpo->id));
  questIt.SetSource(List<int>(taskpo->ListPara3()));
  SetInfoImpl(questIt.GetCurrent(), 0);
}

void QuestLocalMediator::SetInfoImpl(int currentID, int questIndex) {
  view->ResetAllButtonState();
  view->m_TxtIndex->SetText(std::to_string(questIndex + 1));
  currentQuest = Find<QuestionBankPo>(currentID);
  if (!currentQuest) throw Fault(Format("{0}检查问答配置表", currentID));
  view->m_TxtName->SetText(currentQuest->question());
  // The shuffle loses the right answer's position, which is why OnClickAns judges by text.
  const auto answers = RandomUtil::randomSortList<Str>({currentQuest->answer(), currentQuest->wrongAnswer1(),
                                                        currentQuest->wrongAnswer2(), currentQuest->wrongAnswer3()});
  for (std::size_t i = 0; i < answers.size(); ++i) {
    view->m_BtnAns.at(i)->label->SetText(answers.at(i));
    // Undoes the "btn1" picture that a wrong click leaves, which ResetAllButtonState doesn't
    // touch.
    ShowSprite(view->m_BtnAns.at(i)->image, kAtlas, "btn2");
  }
}

void QuestLocalMediator::OnClickAns(const QuestAnswerButton& btn) {
  // A second click on the right answer would start DoQuestNext twice and skip a question.
  if (turingNext) return;
  if (btn.label->GetText() == currentQuest->answer().Text()) {
    Tip(21801052);
    btn.tick->SetActive(true);
    view->StartLasting(DoQuestNext());
    return;
  }
  // The question stays open after a wrong answer, and its mark stays until the next question is
  // drawn.
  Tip(21801053);
  btn.wrong->SetActive(true);
  ShowSprite(btn.image, kAtlas, "btn1");
  view->Later(0.1f, [] { Tip(21801051); });
}

Routine QuestLocalMediator::DoQuestNext() {
  turingNext = true;
  co_await Seconds(1);
  turingNext = false;
  // With three ids, the first two right answers draw another question and the third falls through
  // to the end.
  if (questIt.HasNext()) {
    questIt.MoveNext();
    SetInfoImpl(questIt.GetCurrent(), questIt.GetCurrentIndex());
    co_return;
  }
  NewTaskProxy::Move2NextTriggerAndExecute(currentTask->id);
  ClosePanel();
}

}  // namespace G
