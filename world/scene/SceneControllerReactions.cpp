// The part of SceneController that does what other features ask for over the message bus.
#include "features/chat/ChatVO.h"
#include "features/teams/TeamProxy.h"
#include "framework/MessagerMgr.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "util/Text.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/Hero.h"
#include "world/characters/RobotController.h"
#include "world/combat/CharacterWrap.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"
#include "world/story/StoryController.h"

namespace G {

// Answers messages from the bus for team, chat, followers and the hero's looks. The handlers that
// need a value take the first entry of paramList through FirstMsgArgument, which gives an empty
// Any if there are no arguments. Most of the work is then passed on to the hero, a headbar or
// RobotController; followToPlayer also changes the order that the path functions share.
static Any FirstMsgArgument(const Ptr<MsgArgs>& args) {
  return args && !args->paramList.empty() ? args->paramList.front() : Any();
}

void SceneController::stopStory(const Any&, const Ptr<MsgArgs>&) {
  if (const auto story = StoryController::instance) story->stopStory();
}

void SceneController::OnCheckFollowCaptain(const Any&, const Ptr<MsgArgs>& args) {
  if (!hero) return;
  // Reset before checkFollowCaptain, so that the check doesn't start from the scene noted earlier.
  captainSceneId = -1;
  const bool concernsHero = FirstMsgArgument(args).As<bool>();
  if (concernsHero) hero->checkFollowCaptain();
  CharacterMgr::resetRolesInfoBar();
  CharacterWrap::RefreshAllIdentityType();  // who has joined or left the team
}

void SceneController::receiveChat(const Any&, const Ptr<MsgArgs>& args) {
  constexpr int kBubbleSeconds = 5;
  // An argument of another type becomes null here, and a line without a present speaker is dropped
  // silently.
  const auto line = FirstMsgArgument(args).Try<Ptr<ChatVO>>().value_or(nullptr);
  const auto speaker = line ? getCharacterByRoleId(line->senderId) : nullptr;
  if (speaker && speaker->characterInfoBar)
    speaker->characterInfoBar->ShowChatMsg(line->message, kBubbleSeconds, 0, {});
}

void SceneController::npcFollowPlayer(const Any&, const Ptr<MsgArgs>& args) {
  if (!curScenePo || curScenePo->type != SceneType::Field) return;
  const auto npcs = FirstMsgArgument(args).Try<std::string>();
  // "12|15" gives 12 and 15, and a part that is no number counts as 0. Without a string the list
  // is empty.
  RobotController::AddRobotNpc(npcs ? text::Ints(*npcs, '|', text::Bad::Zero) : std::vector<int>());
}

void SceneController::clearFollowNpc(const Any&, const Ptr<MsgArgs>&) { RobotController::ClearAllRobotNpc(); }

void SceneController::followToPlayer(const Any&, const Ptr<MsgArgs>& args) {
  // Has to come first, because NewOrder sets followRoleId to 0.
  NewOrder();
  followRoleId = FirstMsgArgument(args).As<std::int64_t>();
  TeamProxy::QueryPos(followRoleId);
}

void SceneController::onChangeAvatar(const Any&, const Ptr<MsgArgs>&) {
  if (hero) hero->resetHeroMaterial();
}

void SceneController::onShowIconByName(const Any&, const Ptr<MsgArgs>& args) {
  if (!hero || !hero->characterInfoBar) return;
  hero->characterInfoBar->ShowIconByName("wine_2", FirstMsgArgument(args).As<bool>());
}

}  // namespace G
