/*
 * Brings prompt notifications to the prompt window, which may still be loading. A request is
 * queued in waiting_, and the callback of view.Keep hands the whole queue to OpenPrompt once the
 * view is there.
 */
#include "hud/notices/ArtsDynamicPromptMediator.h"

#include "features/teams/TeamProxy.h"
#include "hud/HudNotes.h"

namespace G {

ArtsDynamicPromptMediator::ArtsDynamicPromptMediator() : WindowMediator("ArtsDynamicPromptMediator") {
  On(NotificationConstant::SEND_TO_OPEN_ARTS_DYNAMIC_PROMPT_VIEW, &ArtsDynamicPromptMediator::SendToOpenView);
  On(NotificationConstant::SEND_TO_CLOSE_ARTS_DYNAMIC_PROMPT_VIEW, &ArtsDynamicPromptMediator::SendToCloseView);
}

void ArtsDynamicPromptMediator::SendToOpenView(const Str& map, const Str& type) {
  waiting_.push_back({type.Text(), map.Text()});
  view.Keep({.path = ArtsDynamicPromptView::kPath, .layer = CanvasLayerOption::Dynamic},
            [this](ArtsDynamicPromptView& v, bool fresh) {
              // The last one may have gone with the windows of a login.
              if (fresh && TeamProxy::FollowsCaptain()) v.OpenPrompt(ArtsDynamicPromptView::FollowCaptain, "");
              // Empties the queue while taking it, so that the next request does not open the same
              // prompts again.
              for (const auto& [type, mapName] : std::exchange(waiting_, {})) v.OpenPrompt(type, mapName);
            });
}

void ArtsDynamicPromptMediator::SendToCloseView(const Str&, const Str& type) {
  // Otherwise a prompt closed during loading would still open afterwards.
  std::erase_if(waiting_, [&](const Prompt& prompt) { return prompt.type == type; });
  if (view) view->ClosePrompt(type.Text());
}

}  // namespace G
