#include "features/quests/guide/FristMediator.h"

#include "features/quests/ITriggerTask.h"
#include "features/quests/QuestNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/input/GoesByTap.h"
#include "ui/input/HotKey.h"

namespace G {

FristMediator::FristMediator() : WindowMediator("FristMeditor") {
  On(NotificationConstant::SHOW_FRIST_VIEW, &FristMediator::ShowView);
  On(NotificationConstant::TASK_COMPLETE, &FristMediator::OnComplete, When::Live);
}

void FristMediator::ShowView(const Ptr<ITriggerTask>& quest) {
  _iTask = quest;
  view.Open({.path = FristView::kTemplate}, [this](FristView& v, bool) {
    Click(v.btnFrist, [this] { OnButtonClick(); });
    HotKey::AddEnter(v.btnFrist);
    v.Node().GetOrAdd<GoesByTap>()->leave = [this] { return view.Close(), true; };  // the quest waits beside it
  });
}

// Whoever walks up to the quest's end without the prompt doesn't need it any more.
void FristMediator::OnComplete(int quest) {
  if (_iTask && _iTask->GetID() == quest) view.Close();
}

void FristMediator::OnButtonClick() {
  if (_iTask) KitLite::StartTriggerTaskItemImplByManuallyClick(_iTask);
  view.Close();
}

}  // namespace G
