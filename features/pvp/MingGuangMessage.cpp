/*
 * Turns the server's messages about one battlefield into shared state and on-screen tips. A
 * typical handler reads its fields from the ByteArray in wire order, stores them in the
 * YULActivityBattleProxy instance and only then sends a notification, so that listeners find the
 * new values in place; the broadcasts show a tip and store nothing. Replies about accepting,
 * dropping or being rewarded for tasks begin with a result byte, which IsGranted reads before the
 * payload. Swapping two reads would give both fields the wrong data. Bind passes the handler table
 * to CommandManager, which must happen before these messages can reach the handlers.
 */
#include "features/pvp/MingGuangMessage.h"

#include "config/StaticGroup.h"
#include "config/helpers/ShownName.h"
#include "config/records/BattleQiZhiPo.h"
#include "config/records/NewMonsterPo.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/TipKillStreak.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "framework/Facade.h"
#include "net/CommandManager.h"
#include "net/wire/MessageUtil.h"
#include "net/wire/ProtocolOut.h"
#include "ui/Widgets.h"
#include "ui/dialogs/TipByCode.h"

namespace G::MingGuangCommands {
namespace {

namespace N = NotificationConstant;
using Model = YULActivityBattleProxy;

// Reads a one-byte count and then that many varint ids. The count is an argument, so it has been
// read before ReadMany starts on the elements.
std::vector<int> ReadIds(ByteArray& command) {
  return ReadMany(command, command.ReadByte(), [](ByteArray& from) { return from.ReadVarint32(); });
}

// Enters the same queue as MingGuangRestartMatch; the two differ only in the notification, which
// lets listeners tell a first search from a renewed one.
void MingGuangBeginMatch(ByteArray&) {
  Model::EnterQueue(Model::kMingGuang);
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_MINGGUANG_START_MATCHING);
}

// LeaveQueues takes no kind, so the notification has to name the kind whose matching ended.
void MingGuangEndMatch(ByteArray&) {
  Model::LeaveQueues();
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_CANCEL_MATCHING, G::MatchingKind{Model::kMingGuang});
}

void MingGuangRestartMatch(ByteArray&) {
  Model::EnterQueue(Model::kMingGuang);
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_MING_GUANG_RESTASRT_MATCH);
}

void MingGuangStart(ByteArray& command) { Model::Instance()->BeginReadyCheck(Model::kMingGuang, command.ReadLong()); }

// The role id comes first on the wire and so is read first, although it is used last. Both camp
// counts are stored before the notification goes out, so a listener that gets the role id can
// already read them.
void MingGuangReady(ByteArray& command) {
  const std::int64_t roleId = command.ReadLong();
  Model::Instance()->lanNum = command.ReadByte();
  Model::Instance()->hongNum = command.ReadByte();
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_MINGGUANG_READY, roleId);
}

void MingGuangReadyCancell(ByteArray&) { Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_CLOSE_MATCHING_UI); }

void MingGuangMyScore(ByteArray& command) {
  Model::Instance()->hszd_score = command.ReadVarint32();
  Model::Instance()->hszd_winnum = command.ReadVarint32();
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_HSZD_REFRESH_INFO);
}

// The status goes into a local first because C++ leaves the order in which function arguments are
// evaluated open; two reads inside one call could come out swapped. MingGuangCamp does the same
// with its rid.
void MingGuangStatus(ByteArray& command) {
  const int status = command.ReadByte();
  Model::Instance()->ArenaStatus(Model::kMingGuang, status, command.ReadVarint32());
}

void MingGuangCamp(ByteArray& command) {
  const int rid = command.ReadVarint32();
  Model::Instance()->MingGuangCamp(rid, command.ReadByte());
}

void MingGuangTotalScoreInfo(ByteArray& command) {
  // Initialisers inside braces run from left to right, unlike function arguments, so several reads
  // may stand in one expression here. The order of the fields is therefore the wire order: both
  // scores as shorts, then both captures as bytes. The other braced reads in these handlers rely
  // on the same rule.
  Model::Instance()->battle.curMingGuangInfo = {.camp1score = command.ReadShort(),
                                                .camp2score = command.ReadShort(),
                                                .camp1capture = command.ReadByte(),
                                                .camp2capture = command.ReadByte()};
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_REFRESH_HSZD_INFO);
}

void MingGuangInfoList(ByteArray& command) {
  // The three totals come ahead of the counted rows and are not part of them. The notification
  // waits until both parts are stored, so listeners do not see new totals beside old rows.
  Model::Instance()->battle.curMingGuangListInfo = {
      .killnum = command.ReadVarint32(), .assist = command.ReadVarint32(), .contrib = command.ReadVarint32()};
  Model::Instance()->battle.mingGuangList = ReadMany(command, command.ReadByte(), [](ByteArray& from) {
    return MingGuangListInfo{.camp = from.ReadByte(),
                             .name = from.ReadString(),
                             .clan = from.ReadByte(),
                             .killnum = from.ReadVarint32(),
                             .assist = from.ReadVarint32(),
                             .contrib = from.ReadVarint32()};
  });
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_REFRESH_HSZD_LIST_INFO);
}

// Two counted lists follow each other in one message: the points with their coordinates and flags,
// then bare ids. The second can only be found by reading the first to its end. Both replace what
// the model held, so an empty list clears the old entries.
void MingGuangGetCampListPos(ByteArray& command) {
  Model::Instance()->battle.miniMapPointList = ReadMany(command, command.ReadByte(), [](ByteArray& from) {
    return MiniMapPointInfo{.x = from.ReadVarint32(),
                            .y = from.ReadVarint32(),
                            .z = from.ReadVarint32(),
                            .isTeam = from.ReadByte(),
                            .isSelf = from.ReadByte()};
  });
  Model::Instance()->battle.miniMapQiZhiList = ReadIds(command);
  Facade::SendNotification(N::REFRESH_MGZD_MINI_MAP_DATA);
}

// Replaces the list of honours for the finished battle. The message carries no praise count, so
// the rows keep the default until MingGuangEndorse fills it in by type.
void MingGuangRankResult(ByteArray& command) {
  Model::Instance()->battle.winHSZDCamp = command.ReadByte();
  Model::Instance()->battle.mingGuangWinList = ReadMany(command, command.ReadByte(), [](ByteArray& from) {
    return MingGuangResultInfo{.type = from.ReadByte(),
                               .camp = from.ReadByte(),
                               .name = from.ReadString(),
                               .clan = from.ReadByte(),
                               .gender = from.ReadByte(),
                               .value = from.ReadLong()};
  });
  Model::Instance()->isGoOnMatchHSZD = true;
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_FINISH_INFO, Model::kMingGuang);
}

void MingGuangEndResult(ByteArray& command) {
  Model::Instance()->battle.mingGuangEndInfo = {.mingguangScore = command.ReadVarint32(),
                                                .killnum = command.ReadVarint32(),
                                                .assist = command.ReadVarint32(),
                                                .contrib = command.ReadVarint32(),
                                                .battleScore = command.ReadVarint32()};
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_REFRESH_HSZD_SELF_ACCOUNT_INFO);
}

// Carries a new total for one type of honour, not an increment: a message with type 2 and number 7
// sets praise to 7 on the rows of type 2, whatever stood there before. If no row has that type,
// the list stays as it is, but the two current values are still stored and announced. It relies on
// MingGuangRankResult having filled the list.
void MingGuangEndorse(ByteArray& command) {
  Model::Instance()->curEndorseType = command.ReadByte();
  Model::Instance()->curEndorseNum = command.ReadVarint32();
  for (auto& honour : Model::Instance()->battle.mingGuangWinList) {
    if (honour.type == Model::Instance()->curEndorseType) honour.praise = Model::Instance()->curEndorseNum;
  }
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_REFRESH_HSZD_ENDORSE_INFO);
}

// Its broadcasts.

std::string ColouredCamp(int camp) {
  // Only kBlue gets the blue colour; any other camp value falls through to red.
  return Format("<color={0}>{1}</color>", camp == Model::kBlue ? "#23d4fe" : "#FF0000", Model::CampName(camp));
}

std::string Green(const Str& name) { return Format("<color=#00FF00>{0}</color>", name); }

// The name precedes the streak on the wire, so it is read into a local first. With an empty name
// nothing is shown and the streak byte stays unread.
void MingGuangContinueKillNumbroad(ByteArray& command) {
  const std::string name = command.ReadString();
  if (!name.empty()) TipKillStreak(command.ReadByte(), name);
}

void MingGuangCampScorebroad(ByteArray& command) {
  PopTips::ShowPopTips(ColouredCamp(command.ReadByte()) + Localized(22500111));
}

void MingGuangCapturebroad(ByteArray& command) {
  const bool byPlayer = command.ReadByte() == 1;
  // Read even when no player made the capture, since the ids behind the name would otherwise be
  // read from the wrong place.
  const std::string player = Green(ShownName(command.ReadString()));
  const auto treasure = Find<NewMonsterPo>(command.ReadVarint32());
  // A treasure that the table lacks becomes an empty text and the notice is still shown, whereas a
  // missing flag record ends the handler, because the wording itself comes from that record.
  const std::string camp = ColouredCamp(command.ReadByte()), object = treasure ? Green(treasure->name()) : "";
  const auto flag = Find<BattleQiZhiPo>(command.ReadVarint32());
  if (!flag) return;
  Str notice = byPlayer ? flag->notice1 : flag->notice2;
  KLocalization::GetLocalStringByStringParm(notice);
  // The two wordings number their placeholders differently. With a player, {0} is the camp, {1}
  // the player and {2} the object; without one, {0} is the object and {1} the camp. The texts in
  // the table have to match this order.
  PopTips::ShowPopTips(byPlayer ? Format(notice, camp, player, object) : Format(notice, object, camp));
}

// Its tasks.

// Ends the wait for a reply, and tells the player of a refusal.
bool IsGranted(ByteArray& command, std::initializer_list<std::pair<int, int>> refusals) {
  constexpr int kGranted = 1;
  Model::HideNetwork();
  // Takes exactly one byte, so on success the caller goes on with the payload right behind it. On
  // a refusal the callers return without reading further and leave the model as it was.
  const int result = command.ReadByte();
  // Runs for a granted request too; none of the callers lists a text for code 1.
  TipByCode(result, refusals);
  return result == kGranted;
}

void AnnounceTasks() {
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_TASK_REDPOING_INFO);
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_TASK_DATA);
}

// This reply has no result byte, so it ends the wait itself instead of going through IsGranted. It
// replaces the whole task list, while MingGuangAcceptOne adds to it and the award and drop replies
// remove from it.
void MingGuangTaskList(ByteArray& command) {
  Model::HideNetwork();
  Model::Instance()->taskTimes = command.ReadByte();
  Model::Instance()->mingGuangTaskList = ReadMany(command, command.ReadByte(), [](ByteArray& from) {
    return MingGuangTaskInfo{.id = from.ReadVarint32(),
                             .taskid = from.ReadVarint32(),
                             .progress = from.ReadShort(),
                             .state = from.ReadByte(),
                             .index = from.ReadByte()};
  });
  AnnounceTasks();
}

void MingGuangAcceptList(ByteArray& command) {
  if (!IsGranted(command, {{2, 22500112}})) return;
  Model::Instance()->acceptList = ReadIds(command);
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_ACCEPT_TASK_DATA);
}

void MingGuangAcceptOne(ByteArray& command) {
  if (!IsGranted(command, {{2, 22500113}, {3, 22500114}})) return;
  Model::Instance()->taskTimes = command.ReadByte();
  // A newly accepted task arrives without progress and state, so those two keep the defaults of
  // the struct. The task is appended without a check for one with the same id.
  Model::Instance()->mingGuangTaskList.push_back(
      {.id = command.ReadVarint32(), .taskid = command.ReadVarint32(), .index = command.ReadVarint32()});
  AnnounceTasks();
}

void MingGuangGetAward(ByteArray& command) {
  if (!IsGranted(command, {{2, 22500113}, {3, 22500115}})) return;
  const int id = command.ReadVarint32();
  // The task is removed before the notification, so the listeners that receive the id look at a
  // list already updated. MingGuangDropTask keeps the same order. Neither of them changes
  // taskTimes.
  Model::Instance()->RemoveMingGuangTask(id);
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_GET_TASK_AWARD, id);
}

void MingGuangDropTask(ByteArray& command) {
  if (!IsGranted(command, {{2, 22500113}})) return;
  const int id = command.ReadVarint32();
  Model::Instance()->RemoveMingGuangTask(id);
  Facade::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_DROPTASK, id);
}

// Pairs a command id with its handler. A new handler takes effect only once it has an entry here,
// because Bind registers nothing else. The order of the entries does not follow the order in which
// messages arrive.
constexpr std::pair<int, void (*)(ByteArray&)> kHandlers[] = {
    {ProtocolOut::CMD_MINGGUANG_BEGIN_MATCH, &MingGuangBeginMatch},
    {ProtocolOut::CMD_MINGGUANG_END_MATCH, &MingGuangEndMatch},
    {ProtocolOut::CMD_MINGGUANG_READY, &MingGuangReady},
    {ProtocolOut::CMD_MINGGUANG_READY_CANCELL, &MingGuangReadyCancell},
    {ProtocolOut::CMD_MINGGUANG_MYSCORE, &MingGuangMyScore},
    {ProtocolOut::CMD_MINGGUANG_START, &MingGuangStart},
    {ProtocolOut::CMD_MINGGUANG_STATUS, &MingGuangStatus},
    {ProtocolOut::CMD_MINGGUANG_CAMP, &MingGuangCamp},
    {ProtocolOut::CMD_MINGGUANG_TOTALSCOREINFO, &MingGuangTotalScoreInfo},
    {ProtocolOut::CMD_MINGGUANG_INFO_LIST, &MingGuangInfoList},
    {ProtocolOut::CMD_MINGGUANG_RANK_RESULT, &MingGuangRankResult},
    {ProtocolOut::CMD_MINGGUANG_END_RESULT, &MingGuangEndResult},
    {ProtocolOut::CMD_MINGGUANG_ENDORSE, &MingGuangEndorse},
    {ProtocolOut::CMD_MINGGUANG_CONTINUEKILLNUMBROAD, &MingGuangContinueKillNumbroad},
    {ProtocolOut::CMD_MINGGUANG_CAMPSCOREBROAD, &MingGuangCampScorebroad},
    {ProtocolOut::CMD_MINGGUANG_CAPTUREBROAD, &MingGuangCapturebroad},
    {ProtocolOut::CMD_MINGGUANG_TASKLIST, &MingGuangTaskList},
    {ProtocolOut::CMD_MINGGUANG_GETAWARD, &MingGuangGetAward},
    {ProtocolOut::CMD_MINGGUANG_ACCEPTLIST, &MingGuangAcceptList},
    {ProtocolOut::CMD_MINGGUANG_ACCEPTONE, &MingGuangAcceptOne},
    {ProtocolOut::CMD_MINGGUANG_DROPTASK, &MingGuangDropTask},
    {ProtocolOut::CMD_MINGGUANG_GETCAMPLIST_POS, &MingGuangGetCampListPos},
    {ProtocolOut::CMD_MINGGUANG_RESTART_MATCH, &MingGuangRestartMatch},
};

}  // namespace
}  // namespace G::MingGuangCommands

void Message::MingGuangMessage::Bind() {
  for (const auto& [id, handler] : G::MingGuangCommands::kHandlers) G::CommandManager::Bind(id, handler);
}
