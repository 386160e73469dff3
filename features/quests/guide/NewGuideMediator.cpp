/*
 * Turns notes into steps of the guide: new quests and opened activities go to NewGuideProxy as
 * triggers, and a step to be shown comes back as a note. A step ends by a tap, an interruption or
 * a finish button, and its guideType decides whether that counts as finished or the window merely
 * closes.
 */
#include "features/quests/guide/NewGuideMediator.h"

#include "config/records/NewGuidePo.h"
#include "features/activities/ActivityNotes.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/widgets/NewGuideTrigger.h"
#include "framework/FindMediator.h"

namespace G {

Ref<NewGuideMediator> NewGuideMediator::Instance() { return FindMediator<NewGuideMediator>(); }

NewGuideMediator::NewGuideMediator() : WindowMediator(NAME) {
  namespace N = NotificationConstant;
  On(N::SHOW_NEW_GUIDE_VIEW, &NewGuideMediator::showView);
  On(N::ClOSE_NEW_GUIDE, &NewGuideMediator::closeGuide, When::Live);
  On(N::CLOSE_ANGER_GUIDE, &NewGuideMediator::closeAngerGuide, When::Live);
  On(N::ADD_ONE_NEWTASK, &NewGuideMediator::OnQuestAdded);
  On(N::UPDATE_ACTIVITY_NORMAL_OPEN, &NewGuideMediator::OnActivityOpened);
  On(N::CLOSE_NEW_GUIDE_BY_FINISH_BTN, &NewGuideMediator::OnFinishButton);
}

void NewGuideMediator::showView(const Row<NewGuidePo>& step) {
  if (!step) return;
  view.Adopt(
      UIManager::ShowUI({.path = NewGuideView::kTemplate, .layer = CanvasLayerOption::UIMask, .animation = true}));
  view->SetDisplay(step);
}

void NewGuideMediator::closeGuide(bool tapped) { tapped ? OnTapped() : OnInterrupted(); }

void NewGuideMediator::OnTapped() {
  // Kept in a local, as closeViewExcepetMask empties the view's step before its id is needed. A
  // chained step leaves the mask standing for its successor.
  const auto step = view->step;
  if (!step) return closeView();
  if (step->guideType != NewGuideProxy::kChained) return Finish();
  view->closeViewExcepetMask();
  NewGuideProxy::Instance().FinishGuide(step->id);
}

// A forced step goes on until its target is tapped.
void NewGuideMediator::OnInterrupted() {
  // With its target gone, a step closes without being finished.
  if (!view->trigger) return closeView();
  if (view->step->guideType == NewGuideProxy::kNormal) Finish();
}

void NewGuideMediator::closeAngerGuide() {
  if (view->trigger && view->step->type() == static_cast<int>(NewGuideType::AngerMax)) Finish();
}

void NewGuideMediator::OnFinishButton(int guideId) {
  // A normal step on show is finished by its button. A forced one with this id is left as it is,
  // and the return keeps its button registered too; in the other cases the window closes and the
  // button is removed.
  if (view && view->trigger && view->step->id == guideId) {
    if (view->step->guideType != NewGuideProxy::kNormal) return;
    Finish();
  } else {
    closeView();
  }
  NewGuideProxy::Instance().RemoveBtnById(guideId);
}

void NewGuideMediator::OnQuestAdded(int id) { NewGuideProxy::Instance().ActiveTrigger(NewGuideType::GetTask, {id}); }

void NewGuideMediator::OnActivityOpened(int id) {
  NewGuideProxy::Instance().ActiveTrigger(NewGuideType::OpenActivity, {id});
}

// The window goes first, as the next step may want it at once.
void NewGuideMediator::Finish() {
  closeView();
  NewGuideProxy::Instance().FinishGuide(view->step->id);
}

void NewGuideMediator::closeView() {
  if (view) view.Close(false);
}

}  // namespace G
