/*
 * Lists the topics on the left and the questions of the chosen topic in groups on the right. Show
 * fills the topic buttons and switches the first one on; the button's handler sends its topic in a
 * notification that comes back to ShowTopic. ShowTopic fills the headings, copies a button into
 * the grids for each question and starts the routine that stacks the groups. A click on a question
 * sends one of its keys to the assistant's window, which opens on the dialogue.
 */
#include "hud/unlock/ElfQuestionPanel.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/ElfPo.h"
#include "config/records/ElfSubTitlePo.h"
#include "engine/widgets/ToggleGroup.h"
#include "framework/Facade.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/unlock/ElfMediator.h"
#include "hud/unlock/ElfProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "util/Text.h"

namespace G {

void Toggle_Left_Elf::Fields(Binder& b) {
  b.Part(toggle, "");
  b.Part(Text_des, "Text");
  b.Part(Image_CornerMark, "Image_CornerMark");
}

void Toggle_Left_Elf::Created() {
  // `mPo` is read when the toggle changes, not now, so the handler sends whichever topic UpdateUI
  // stored last.
  toggle->changed.Add(
      [this](bool) { Facade::SendNotification(NotificationConstant::ELFVIEW_QUESTION_TOGGLELEFT, mPo); });
}

void Toggle_Left_Elf::UpdateUI(Row<ElfPo> po) {
  mPo = po;
  Text_des->SetText(po->title());
  ShowPart(Image_CornerMark, !po->cornerMark.Empty());
}

void Toggle_Right_Elf::Fields(Binder& b) {
  b.Part(btn, "");
  b.Part(Text_des, "Text");
  b.Part(Image_CornerMark, "Image_CornerMark");
}

void Toggle_Right_Elf::UpdateUI(int id) {
  const auto question = Find<ElfSubTitlePo>(id);
  // A question whose row is missing or whose level range excludes the role hides its button. The
  // return below then keeps a missing row from being read.
  Node().SetActive(question && ElfProxy::BShowElfSubTitlePo(question));
  if (!Node().Active()) return;
  Text_des->SetText(question->name);
  ShowPart(Image_CornerMark, !question->cornerMark.Empty());
  Click(btn, [question] {
    Facade::SendNotification(NotificationConstant::ELFVIEW_OPEN, StringUtil::SplitOften1(question->keys).at(0));
  });
}

void Panel_Question_Elf::Fields(Binder& b) {
  constexpr int kTopics = 6, kGroups = 3;
  BaseUIView::Fields(b);
  b.Part(ToggleGroup_Left, "Left");
  b.EachChild(List_Toggle_Left, "Left", kTopics);
  b.Part(Template_Toggle_Right, "Template");
  b.Parts(List_SubTitle, "Right/SubTitle{0}", 1, kGroups);
  b.Parts(List_Grid, "Right/Grid{0}", 1, kGroups);
}

Routine Panel_Question_Elf::StackGroups() {
  constexpr float heightInterval = 5;
  co_await EndOfFrame();  // the grids have their heights then
  // The first heading's own place is the start, and the loop puts it back there, so running the
  // routine again does not make the column drift.
  Vector3 at = List_SubTitle.front()->Node().Transform().LocalPosition();
  for (std::size_t i = 0; i < List_SubTitle.size(); ++i) {
    List_SubTitle.at(i)->Node().Transform().SetLocalPosition(at);
    // With the first heading at y 0 and 30 high, its grid goes to -35; if that grid is 100 high,
    // the next heading goes to -140.
    at.y -= List_SubTitle.at(i)->PreferredHeight() + heightInterval;
    List_Grid.at(i)->Transform().SetLocalPosition(at);
    at.y -= List_Grid.at(i)->Rect()->Height() + heightInterval;
  }
}

Panel_Question_Elf_Mediator::Panel_Question_Elf_Mediator() : WindowMediator("Panel_Question_Elf_Mediator") {
  On(NotificationConstant::ELFVIEW_QUESTION_OPEN, &Panel_Question_Elf_Mediator::Show);
  On(NotificationConstant::ELFVIEW_QUESTION_TOGGLELEFT, &Panel_Question_Elf_Mediator::ShowTopic, When::Active);
}

void Panel_Question_Elf_Mediator::Show(const Ref<SceneNode>& panel) {
  if (!view && !view.Adopt(panel)) return;
  const auto topics = ElfProxy::GetListElfPo();
  FillCells(view->List_Toggle_Left, static_cast<int>(topics.size()), [&](Toggle_Left_Elf& button, int i) {
    // The topic must be stored before a toggle is switched on below, because the handler sends the
    // stored one.
    button.UpdateUI(topics.at(i));
    button.toggle->SetGroup(view->ToggleGroup_Left);
  });
  // All are switched off first, so that switching the first on counts as a change and brings up
  // its questions, even when it was already chosen.
  view->ToggleGroup_Left->SetAllOff();
  if (!topics.empty()) view->List_Toggle_Left.front()->toggle->SetOn(true);
}

void Panel_Question_Elf_Mediator::ShowTopic(Row<ElfPo> topic) {
  const auto headings = ElfProxy::GetSubTitleDesList(topic);
  const auto groups = ElfProxy::GetSutTitleList(topic);
  FillCells(view->List_SubTitle, static_cast<int>(headings.size()),
            [&](Text& heading, int i) { heading.SetText(text::WithLineBreaks(headings.at(i))); });
  for (std::size_t i = 0; i < view->List_Grid.size(); ++i) {
    const auto grid = view->List_Grid.at(i);
    // Each grid is emptied, also those this topic has no group for, or the questions of the
    // previous topic would stay there.
    SceneNodeUtility::removeAllChild(grid);
    if (i >= groups.size()) continue;
    for (const int id : groups.at(i)) SceneNode::Copy(view->Template_Toggle_Right, grid)->UpdateUI(id);
  }
  // The grids have just received new buttons, so the stacking is left to a routine that waits for
  // their heights.
  view->StartRoutine(view->StackGroups());
}

}  // namespace G
