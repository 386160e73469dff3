/*
 * Receives the events of a character's animation clips and passes them on: action events to the
 * character's action controller, camera events to the story that is playing.
 */
#include "world/actions/CharacterEvent.h"

#include "config/define/MsgType.h"
#include "engine/motion/Animator.h"
#include "framework/MessagerMgr.h"
#include "world/actions/ActController.h"
#include "world/characters/Character.h"
#include "world/story/StoryController.h"
#include "world/story/StoryMgr.h"

namespace G {

void CharacterEvent::Fields(Binder& b) {
  b.Op("actionEventHandler", &CharacterEvent::actionEventHandler);
  b.Op("cameraPath", &CharacterEvent::cameraPath);
}

void CharacterEvent::actionEventHandler(const ClipEvent& evt) {
  // Without a character or an action controller the event is dropped.
  if (const auto acts = _me ? _me->ActCtrl() : nullptr) acts->ProcessEvents(evt);
}

void CharacterEvent::cameraPath(const std::string& param) {
  if (!StoryMgr::isPlayingCG) return;
  // This word is reserved, so no camera path can bear it as a name.
  if (param == "finished") return MessagerMgr::getInstance().sendMessage(RefTo(this), MsgType::STORY_NEXT);
  if (const auto story = StoryController::instance) story->playCameraPath(param);
}

}  // namespace G
