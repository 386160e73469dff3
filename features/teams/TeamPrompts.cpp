/*
 * Stateless helpers through which the team code addresses the player. Question only builds a box
 * with an empty title and leaves showing it to the caller; the others send a notification at once
 * and keep no record of what is shown.
 */
#include "features/teams/TeamPrompts.h"

#include "features/chat/ChatNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "framework/Note.h"
#include "hud/HudNotes.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/helpers/Localized.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"

namespace G {

BoxSpec TeamPrompts::Question(const std::string& text, std::function<void()> yes) {
  return OkCancelBox("", text, std::move(yes));
}

void TeamPrompts::OnScreen(const std::string& name, int textId) {
  NoteSender::SendNotification(NotificationConstant::CHAT_ON_SCREEN_SHOW, FlyingLine{name + Localized(textId)});
}

void TeamPrompts::ShowFollowing(bool shown) {
  NoteSender::SendNotification(shown ? NotificationConstant::SEND_TO_OPEN_ARTS_DYNAMIC_PROMPT_VIEW
                                     : NotificationConstant::SEND_TO_CLOSE_ARTS_DYNAMIC_PROMPT_VIEW,
                               nullptr, "FollowCaptain");
}

void TeamPrompts::ShowMatching(MatchingKind kind) {
  constexpr std::array kBusySceneTypes{2, 5, 11, 12, 14};
  const auto scene = SceneController::curScenePo;
  // Without a current scene only the dungeon flag can hold the panel back, because both scene
  // tests need the scene object.
  if (SceneController::isInDungeon || (scene && std::ranges::count(kBusySceneTypes, scene->type) > 0)) return;
  if (scene && SceneState::OfScene() != SceneState::OpenWorld) return;  // it would lie over a fight to its end
  NoteSender::SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_MATCHING_UI, kind);
}

void TeamPrompts::HideMatching() {
  // The kind goes along when hiding too, so the message names the team search and not a battle's
  // queue.
  NoteSender::SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_CANCEL_MATCHING, MatchingKind::Team);
}

}  // namespace G
