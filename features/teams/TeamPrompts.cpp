#include "features/teams/TeamPrompts.h"

#include "config/define/ChatType.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/ChatVO.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "framework/Note.h"
#include "hud/HudNotes.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/helpers/Localized.h"
#include "world/scene/SceneController.h"

namespace G {

BoxSpec TeamPrompts::Question(const std::string& text, std::function<void()> yes) {
  return OkCancelBox("", text, std::move(yes));
}

void TeamPrompts::OnScreen(const std::string& name, int textId) {
  const auto line = New<ChatVO>();
  line->message = name + Localized(textId);
  line->chatShowType = ChatType::CHAT_SHOW_TYPE_PRUE_TEXT;
  NoteSender::SendNotification(NotificationConstant::CHAT_ON_SCREEN_SHOW, line);
}

void TeamPrompts::ShowFollowing(bool shown) {
  NoteSender::SendNotification(shown ? NotificationConstant::SEND_TO_OPEN_ARTS_DYNAMIC_PROMPT_VIEW
                                     : NotificationConstant::SEND_TO_CLOSE_ARTS_DYNAMIC_PROMPT_VIEW,
                               nullptr, "FollowCaptain");
}

void TeamPrompts::ShowMatching(MatchingKind kind) {
  constexpr std::array kBusySceneTypes{2, 5, 11, 12, 14};
  const auto scene = SceneController::curScenePo;
  if (SceneController::isInDungeon || (scene && std::ranges::count(kBusySceneTypes, scene->type) > 0)) return;
  NoteSender::SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_MATCHING_UI, kind);
}

void TeamPrompts::HideMatching() {
  NoteSender::SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_CANCEL_MATCHING, MatchingKind::Team);
}

}  // namespace G
