/*
 * Ties widgets to the steps of the guide. Triggers and finish buttons enter themselves at
 * NewGuideProxy under their guideId and take themselves out again when destroyed or disabled. A
 * tap on a finish button works the widget beneath and then closes the step by notification.
 */
#include "features/quests/widgets/NewGuideTrigger.h"

#include "config/StaticGroup.h"
#include "config/records/NewGuidePo.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/guide/NewGuideView.h"
#include "framework/Facade.h"
#include "ui/Widgets.h"

namespace G {

void NewGuideTrigger::Fields(Binder& b) { b.Field(guideId, "guideId"); }

void NewGuideTrigger::Mark(SceneNode& widget, int guideId) {
  const auto trigger = widget.GetOrAdd<NewGuideTrigger>();
  trigger->guideId = guideId;
  // Needed for a marker that was on the widget before: its Created does not run again, so the new
  // id has to be registered from here.
  trigger->RegisterSelf();
}

void NewGuideTrigger::RegisterSelf() {
  if (NewGuideProxy::instance) NewGuideProxy::instance->RegisterTrigger(RefTo(this));
}

void NewGuideTrigger::UnRegisterSelf() const {
  // On destruction the proxy may be gone already, hence the test of instance.
  if (NewGuideProxy::instance) NewGuideProxy::instance->UnRegisterTrigger(*this);
}

void NewGuideTrigger::Enabled() {
  if (!isWaitForActive) return;
  const auto step = Find<NewGuidePo>(guideId);
  if (step->typeParams().empty()) NewGuideProxy::Instance().ActiveTrigger(static_cast<NewGuideType>(step->type()));
}

void NewGuideFinishBtn::Fields(Binder& b) {
  b.Field(guideId, "guideId");
  b.Part(btnFinish, "");
}

void NewGuideFinishBtn::Created() {
  auto& guide = NewGuideProxy::Instance();
  // For a finished step the button is hidden and neither wired nor registered.
  if (guide.IsGuideFinish(guideId)) return Node().SetActive(false);
  Click(btnFinish, [this] { onBtnFinishClick(); });
  guide.AddFinishBtn(RefTo(this));
}

void NewGuideFinishBtn::Disabled() {
  if (NewGuideProxy::instance) NewGuideProxy::instance->RemoveFinishBtn(*this);
}

void NewGuideFinishBtn::onBtnFinishClick() {
  NewGuideView::PassTapOn(Node().Parent(), false);
  Facade::SendNotification(NotificationConstant::CLOSE_NEW_GUIDE_BY_FINISH_BTN, guideId);
}

}  // namespace G
