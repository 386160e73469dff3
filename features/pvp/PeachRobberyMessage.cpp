/*
 * Handles the server's messages about the peach robbery: sign-up, the team's vote on it, start
 * time, remaining creatures and gathered keys. Times, votes and counts go into the
 * YULActivityBattleProxy instance, while questions go through InvitationProxy and short news
 * through pop-up tips. In a team, the inquiry puts the question to members other than the captain,
 * and their answers come back as vote messages that the model counts. Bind registers the handlers
 * and has to run before these messages arrive.
 */
#include "features/pvp/PeachRobberyMessage.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/helpers/ShownName.h"
#include "config/records/NewMonsterPo.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "features/teams/TeamProxy.h"
#include "framework/Facade.h"
#include "net/CommandManager.h"
#include "net/wire/MessageUtil.h"
#include "net/wire/ProtocolOut.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/dialogs/InvitationProxy.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G::PeachRobberyCommands {
namespace {

namespace N = NotificationConstant;
using Model = YULActivityBattleProxy;

// The message holds a join time in server seconds and the ids of roles that may not join. The time
// is stored in either case, but the names take precedence over the wait in the tip. With a join
// time of 1000 and a server time of 940 the tip says 60; a time already reached shows nothing.
void taoYuanSignup(ByteArray& command) {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  Model::Instance()->reachRobberyJoinTime = command.ReadInt();
  std::string unfit;
  for (const std::int64_t roleId :
       ReadMany(command, command.ReadShort(), [](ByteArray& from) { return from.ReadLong(); })) {
    // Ids that are not in the player's team are passed over, so without a team no names are
    // collected.
    if (team && team->HasMemberRoleID(roleId)) unfit += team->GetMember(roleId)->Name + " ";
  }
  if (!unfit.empty()) return PopTips::ShowPopTips(Localized(21800276) + unfit + Localized(21800277));
  const std::int64_t wait = Model::Instance()->reachRobberyJoinTime - GameApp::getSreverSecond();
  if (wait > 0) PopTips::ShowPopTips(Localized(21800278) + std::to_string(wait) + Localized(21800279));
}

void taoYuanSignupTeamInquiry(ByteArray&) {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  // The captain is not asked, nor is a player without a team.
  if (!team || !team->IsTeamContainSelf() || team->IsCaptainOfTeam()) return;
  BoxSpec box = OkCancelBox(Localized(21800286), Localized(21800287), [] { Model::RequestPeachRobberyVote(true); });
  // Letting the time run out counts as a refusal, so a silent member still sends a vote.
  box.timeoutAction = [] { Model::RequestPeachRobberyVote(false); };
  box.remainTime = 30;
  InvitationProxy::Instance()->Ask(InvitationKind::Vote, box, [] { return TeamProxy::Instance()->HasMyTeam(); });
}

void taoyuanSignupTeamVote(ByteArray& command) {
  // Read into a local because the flag precedes the role id on the wire and the order of reads
  // within one call would be open.
  const bool agree = command.ReadByte() == 1;
  Model::Instance()->CountPeachRobberyVote(command.ReadLong(), agree);
}

// The vote is over by then.
void taoYuanAlert(ByteArray&) {
  // Uses the same invitation kind as the vote question, but sets no action and no time limit.
  InvitationProxy::Instance()->Ask(InvitationKind::Vote, {.title = Localized(21800280), .msg = Localized(21800281)});
}

void taoYuanStartTime(ByteArray& command) { Model::Instance()->reachRobberyStartTime = command.ReadInt(); }

void taoYuanCreature(ByteArray& command) {
  Model::Instance()->peachRobberyCreatureInfo = PeachRobberyCreatureInfo{
      .monsterNum = command.ReadVarint32(), .treasureNum = command.ReadVarint32(), .playerNum = command.ReadVarint32()};
  Facade::SendNotification(N::UI_PEACH_ROBBERY_CREATURE_REF);
}

void taoYuanGatherKey(ByteArray& command) {
  const auto hero = SceneController::CurrentHero();
  if (!hero) return;
  // The wire order is monster, role, name. The name is read only for another player's key, as the
  // player's own tip does without it. An unknown monster leaves the key's name empty, but the tip
  // still appears.
  const auto monster = Find<NewMonsterPo>(command.ReadVarint32());
  const std::string key = monster ? monster->name().Text() : "";
  if (command.ReadLong() == hero->characterVo->roleId) {
    return PopTips::ShowPopTips(Localized(21800282) + key + Localized(21800283));
  }
  PopTips::ShowPopTips(ShownName(command.ReadString()) + Localized(21800284) + key + Localized(21800285));
}

// The sign-up alert is bound to an empty function: the command has a handler, yet nothing happens.
constexpr std::pair<int, void (*)(ByteArray&)> kHandlers[] = {
    {ProtocolOut::CMD_TAOYUAN_SIGNUP_ALERT, [](ByteArray&) {}},
    {ProtocolOut::CMD_TAOYUAN_SIGNUP, &taoYuanSignup},
    {ProtocolOut::CMD_TAOYUAN_ALERT, &taoYuanAlert},
    {ProtocolOut::CMD_TAOYUAN_CREATURE, &taoYuanCreature},
    {ProtocolOut::CMD_TAOYUAN_START_TIME, &taoYuanStartTime},
    {ProtocolOut::CMD_TAOYUAN_GATHER_KEY, &taoYuanGatherKey},
    {ProtocolOut::CMD_TAOYUAN_SIGNUP_TEAM_INQUIRY, &taoYuanSignupTeamInquiry},
    {ProtocolOut::CMD_TAOYUAN_SIGNUP_TEAM_VOTE, &taoyuanSignupTeamVote},
};

}  // namespace
}  // namespace G::PeachRobberyCommands

void Message::PeachRobberyMessage::Bind() {
  for (const auto& [id, handler] : G::PeachRobberyCommands::kHandlers) G::CommandManager::Bind(id, handler);
}
