/*
 * Turns the server's arena messages into changes of YULActivityBattleProxy and notes for the
 * windows. Bind registers the handlers of one table by message id. A handler reads its fields in
 * the order they were sent, stores what has to last, and then sends a note or calls the model. The
 * reads move through a shared buffer, so changing their order or leaving one out shifts the values
 * after it.
 */
#include "features/pvp/ActivityArenaMessage.h"

#include "config/helpers/BattleScenes.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "framework/Facade.h"
#include "net/CommandManager.h"
#include "net/wire/MessageUtil.h"
#include "net/wire/ProtocolOut.h"
#include "world/scene/SceneController.h"

namespace G::ActivityArenaCommands {
namespace {

namespace N = NotificationConstant;
using Model = YULActivityBattleProxy;

void ArenaBeginMatch(ByteArray&) {
  // The queue is entered before the note goes out, so its listeners already find the player
  // waiting.
  Model::EnterQueue(Model::kArena);
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_START_MATCHING);
}

void ArenaEndMatch(ByteArray&) {
  Model::LeaveQueues();
  // The body names the wait that has ended.
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_CANCEL_MATCHING, G::MatchingKind{Model::kArena});
}

void ArenaStart(ByteArray& command) {
  const std::int64_t teamId = command.ReadLong();
  // Initializers in braces run from left to right, so the order of the fields here is the order on
  // the wire.
  Model::Instance()->matchingTeamList = ReadMany(command, command.ReadShort(), [](ByteArray& from) {
    return TeamInfo{.roleId = from.ReadLong(),
                    .name = from.ReadString(),
                    .clan = from.ReadVarint32(),
                    .camp = from.ReadVarint32(),
                    .gender = from.ReadVarint32()};
  });
  // Comes after the team list is stored, so that the list is complete when the ready check begins.
  Model::Instance()->BeginReadyCheck(Model::kArena, teamId);
}

void ArenaReady(ByteArray& command) {
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_READY, command.ReadLong());
}

void ArenaMatchCancell(ByteArray& command) {
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_CANCEL_READY, command.ReadLong());
}

void ArenaInfo(ByteArray& command) {
  constexpr int kShowAtOnce = 0;
  Model::Instance()->ssd_score = command.ReadVarint32();
  Model::Instance()->ssd_winnum = command.ReadVarint32();
  // Only a zero here moves the shown score along with the real one. With any other value
  // ssd_show_score keeps the old number while ssd_score already has the new one.
  if (command.ReadShort() == kShowAtOnce) Model::Instance()->ssd_show_score = Model::Instance()->ssd_score;
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_SSD_REFRESH_INFO);
}

void ArenaStatus(ByteArray& command) {
  // Read into a local first, because C++ doesn't fix the order in which the arguments of a call
  // are evaluated.
  const int status = command.ReadVarint32();
  Model::Instance()->ArenaStatus(Model::kArena, status, command.ReadVarint32());
}

void ArenaKillInfo(ByteArray& command) {
  Model::Instance()->battle.leftDieNum = command.ReadVarint32();
  Model::Instance()->battle.rightDieNum = command.ReadVarint32();
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_REFRESH_INFO);
}

void ArenaFinish(ByteArray& command) {
  // These totals come before the fighters' rows, so they have to be read first, although they are
  // stored after them.
  const ArenaFinishInfo result{.winCamp = command.ReadVarint32(),
                               .leftDieNum = command.ReadVarint32(),
                               .rightDieNum = command.ReadVarint32(),
                               .hunId = command.ReadLong(),
                               .shenId = command.ReadLong()};
  Model::Instance()->battle.arenaFinishList = ReadMany(command, command.ReadShort(), [](ByteArray& from) {
    TeamInfo row{.roleId = from.ReadLong(), .name = from.ReadString()};
    // The eight numbers arrive in this order, which is not that of TeamInfo's use in ArenaStart:
    // there the clan comes before the camp.
    for (int* field : {&row.camp, &row.clan, &row.lv, &row.kill, &row.die, &row.award, &row.gender, &row.zhangong}) {
      *field = from.ReadVarint32();
    }
    return row;
  });
  Model::Instance()->battle.arenaFinishInfo = result;
  const auto scene = SceneController::curScenePo;
  // Set only while the player stands in the arena's scene. A finish that arrives elsewhere, or
  // with no scene, leaves the flag as it was.
  if (scene && ArenaScene() == scene->id) Model::Instance()->isGoOnMatchSSD = true;
  // Sent last, so that the windows find both the list and the totals in place.
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_FINISH_INFO, Model::kArena);
}

void ArenaBoxInfo(ByteArray& command) {
  // The braces keep the three reads in order.
  Model::Instance()->boxInfoList = {command.ReadInt(), command.ReadInt(), command.ReadInt()};
  Model::Instance()->TellBoxes();
}

void ArenaOpenBox(ByteArray&) { Model::Instance()->ArenaOpenBox(); }

void ArenaEvent(ByteArray& command) { Facade::SendNotification(N::BATTLE_ARENA_EVENT, command.ReadVarint32()); }

// Pairs message ids with handlers. A new message needs only a function and a row here.
// CMD_PVP_FINISH has an empty handler, so it is accepted and changes nothing.
constexpr std::pair<int, void (*)(ByteArray&)> kHandlers[] = {
    {ProtocolOut::CMD_ARENA_START, &ArenaStart},
    {ProtocolOut::CMD_ARENA_READY, &ArenaReady},
    {ProtocolOut::CMD_ARENA_BEGIN_MATCH, &ArenaBeginMatch},
    {ProtocolOut::CMD_ARENA_END_MATCH, &ArenaEndMatch},
    {ProtocolOut::CMD_ARENA_INFO, &ArenaInfo},
    {ProtocolOut::CMD_ARENA_STATUS, &ArenaStatus},
    {ProtocolOut::CMD_ARENA_MATCH_CANCELL, &ArenaMatchCancell},
    {ProtocolOut::CMD_ARENA_KILL_INFO, &ArenaKillInfo},
    {ProtocolOut::CMD_ARENA_FINISH, &ArenaFinish},
    {ProtocolOut::CMD_ARENA_BOXINFO, &ArenaBoxInfo},
    {ProtocolOut::CMD_ARENA_OPENBOX, &ArenaOpenBox},
    {ProtocolOut::CMD_PVP_FINISH, [](ByteArray&) {}},
    {ProtocolOut::CMD_ARENA_EVENT, &ArenaEvent},
};

}  // namespace
}  // namespace G::ActivityArenaCommands

void Message::ActivityArenaMessage::Bind() {
  for (const auto& [id, handler] : G::ActivityArenaCommands::kHandlers) G::CommandManager::Bind(id, handler);
}
