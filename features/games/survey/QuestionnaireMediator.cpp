/*
 * Asks the player one group of configured questions and sends the answers in a single request.
 * Opening picks the rows whose groupId equals the proxy's GroupId and fills one widget row for
 * each; sending walks the same rows by position, so both rely on Questions() keeping its order.
 * The page remembers which group it was filled for, and this decides whether a reopened page keeps
 * its answers and whether they may still be sent.
 */
#include "features/games/survey/QuestionnaireMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/QuestionNairePo.h"
#include "engine/widgets/TextInput.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/games/GameNotes.h"
#include "features/games/OwnNotes.h"
#include "features/games/QuestionnaireProxy.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

void QuestionnaireItem::Fields(Binder& b) {
  b.Part(question, "Question");
  b.Part(group, "Choices");
  b.Parts(choices, "Choices/Choice{0}", 1, kChoices);
  b.Parts(labels, "Choices/Choice{0}/Label", 1, kChoices);
  b.Part(input, "Answer");
}

void QuestionnaireItem::Show(int number, const QuestionNairePo& po) const {
  // An empty answer column yields no choices, which below turns the row into a written question
  // with the input shown.
  const auto answers = po.answer.Empty() ? std::vector<std::string>() : StringUtil::SplitOften1(po.answer);
  question->SetText(Format("{0}. {1}", number, po.content()));
  for (const auto& choice : choices) choice->SetOn(false);
  FillCells(choices, static_cast<int>(answers.size()), [&](Toggle& choice, int i) {
    labels.at(i)->SetText(answers.at(i));
    choice.SetGroup(group);
  });
  ShowPart(input, answers.empty());
  input->SetText("");
}

// The first choice that is on wins, and its label is the answer. With none on, the input's text is
// returned; Show has cleared it, so a choice question left open gives an empty string, which Send
// takes as unanswered.
std::string QuestionnaireItem::Answer() const {
  for (std::size_t i = 0; i < choices.size(); ++i) {
    if (choices.at(i)->IsOn()) return labels.at(i)->GetText();
  }
  return input->GetText();
}

void QuestionnaireView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "BtnClose");
  b.Part(description, "Description");
  b.Part(questions, "Scroll View/Viewport/Content");
  b.Part(item, "Item");
  b.Part(btnSend, "BtnSend");
}

QuestionnaireMediator::QuestionnaireMediator() : WindowMediator("QuestionnaireMediator") {
  On(NotificationConstant::WELFARE_QUESTIONNAIREOPEN, &QuestionnaireMediator::Show);
  On(NotificationConstant::WELFARE_QUESTIONNAIRECLOSE, &QuestionnaireMediator::Close);
}

std::vector<Row<QuestionNairePo>> QuestionnaireMediator::Questions() {
  return Where(All<QuestionNairePo>(), [group = QuestionnaireProxy::Instance().GroupId](const auto& question) {
    return question->groupId == group;
  });
}

void QuestionnaireMediator::Show() {
  if (Questions().empty()) return Tip(70002705);  // newer than this client's tables
  view.Open({.path = QuestionnaireView::kTemplate, .history = true, .animation = true},
            [this](QuestionnaireView& page, bool fresh) {
              if (fresh) {
                Click(page.btnClose, [this] { Close(); });
                Click(page.btnSend, [this] { Send(); });
              }
              const int group = QuestionnaireProxy::Instance().GroupId;
              // The exchange stores the new group and compares the old one in one step. A new page
              // holds no group, which differs from any number, so it gets filled.
              if (std::exchange(page.group, group) == group) return;  // the answers stay
              const auto questions = Questions();
              page.description->SetText(questions.empty() ? "" : questions.front()->description());
              FillRows(page.questions, RefTo(&page.item->Node()), static_cast<int>(questions.size()),
                       [&](SceneNode& row, int i) { row.Get<QuestionnaireItem>()->Show(i + 1, *questions.at(i)); });
            });
}

void QuestionnaireMediator::Send() {
  // The server has asked something else meanwhile.
  if (view->group != QuestionnaireProxy::Instance().GroupId) return Show();
  OrderedMap<int, std::string> answers;
  const auto questions = Questions();
  for (std::size_t i = 0; i < questions.size(); ++i) {
    const std::string answer = view->questions->Child(static_cast<int>(i))->Get<QuestionnaireItem>()->Answer();
    // One blank answer stops the whole request. The tip gets the number that the row displays:
    // index 2 is question 3.
    if (answer.empty()) return Tip(70002698, i + 1);
    answers.Add(questions.at(i)->id, answer);
  }
  QuestionnaireProxy::Instance().RequestData(answers);
}

}  // namespace G
