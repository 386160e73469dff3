/*
 * Gives components a hook for each frame and one for about each second, and sends guide triggers
 * as notifications. Frame calls UpdateInternal before it adds up the time, so the hook for the
 * second runs after it in the same frame.
 */
#include "ui/widgets/ExScriptlet.h"

#include "engine/scene/Clock.h"
#include "features/quests/QuestNotes.h"
#include "framework/Note.h"
#include "ui/images/RenderTextureKit.h"

namespace G {

void ExNoviceTrigger::Fields(Binder& b) {
  b.Field(Trigger, "Trigger");
  b.Field(SecDelayInvoke, "SecDelayInvoke");
}

void ExScriptlet::Frame() {
  UpdateInternal();
  time_ += Clock::DeltaTime();
  if (time_ < 1) return;
  UpdatePerSecond();
  time_ = 0;
}

void ExScriptlet::SendNoviceTrigger(const Ref<ExNoviceTrigger>& trigger) {
  // The id is copied, so the delayed action doesn't need the component any more.
  RenderTextureKit::GetInstance()->DoDelayAction([id = trigger->Trigger] { SendNoviceTrigger(id); },
                                                 trigger->SecDelayInvoke);
}

void ExScriptlet::SendNoviceTrigger(int trigger) {
  NoteSender::SendNotification(NotificationConstant::START_DO_NOVICE, trigger);
  engine::Output::Write(engine::OutputKind::Info, "SendNoviceTrigger " + std::to_string(trigger));
}

}  // namespace G
