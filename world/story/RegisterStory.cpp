/*
 * Hooks the story code into the program: its clean-up at reset, what it provides, and its two
 * views under their paths.
 */
#include "engine/Engine.h"
#include "framework/Provide.h"
#include "world/story/StoryMgr.h"
#include "world/story/StoryViewMediator.h"
#include "world/story/UIStoryQTEMediator.h"

namespace G {

void RegisterStory() {
  AtReset(&StoryMgr::ForgetAll);
  Provide<StoryViewMediator>();
  Provide<StoryViewProxy>();
  Provide<UIStoryQTEMediator>();
  Register<StoryView>({StoryView::kPath});
  Register<UIStoryQTEView>({UIStoryQTEView::kPath});
}

}  // namespace G
