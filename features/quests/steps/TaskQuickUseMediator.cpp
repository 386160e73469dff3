/*
 * Shows the item that a quest wants used, with one button to go on and one to dismiss it. Each
 * opening binds both buttons to its quest's id, then fills the window from the row's para3. Going
 * on advances the quest, while dismissing drops its script and has the tracker redraw.
 */
#include "features/quests/steps/TaskQuickUseMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewTaskPo.h"
#include "features/items/widgets/ItemCell.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"

namespace G {

void TaskQuickUse::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_Btn, "Btn");
  b.Part(caption, "Btn/Text");
  b.Part(m_Item, "Item");
  b.Part(m_Desc, "Desc");
  b.Part(m_BtnClose, "BtnClose");
}

TaskQuickUseMediator::TaskQuickUseMediator() : WindowMediator("TaskQuickUseMediator") {
  On(NotificationConstant::OPEN_TASKQUICKUSEPANEL, &TaskQuickUseMediator::Show);
}

void TaskQuickUseMediator::Show(Row<NewTaskPo> quest) {
  // The id is copied out of the row, so the button handlers don't depend on the row itself.
  view.Open({.path = TaskQuickUse::kTemplate, .animation = true}, [this, quest, taskId = quest->id](auto&, bool) {
    Bind(taskId);  // first, so that a faulty row leaves a window that closes
    Fill(*quest);
  });
}

void TaskQuickUseMediator::Bind(int taskId) {
  Click(view->m_Btn, [this, taskId] {
    NewTaskProxy::Move2NextTriggerAndExecute(taskId);
    view.Close();
  });
  Click(view->m_BtnClose, [this, taskId] {
    // The script is dropped before the notification, so that the redrawn tracker no longer finds
    // it active.
    NewTaskProxy::RemoveTaskFinishCondiByTaskID(taskId);
    view.Close();
    SendNotification(NotificationConstant::UPDATA_NEWUNSUMBITEDTASKLISTS);
  });
}

// "item|caption"
void TaskQuickUseMediator::Fill(const NewTaskPo& quest) {
  // For example, "1201|305" shows item 1201 and puts the local string 305 on the button. A piece
  // that is missing makes at() throw.
  const auto pieces = StringUtil::Split(quest.para3.Text(), '|');
  const int itemId = text::Int(pieces.at(0));
  view->caption->SetText(KLocalization::GetLocalString(text::Int(pieces.at(1), 0)));
  view->m_Item->UpdateItemCell(itemId);
  view->m_Desc->SetText(KitLite::GetItemName(Find<NewItemPo>(itemId)));
}

}  // namespace G
