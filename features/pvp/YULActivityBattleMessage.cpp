/*
 * Reads the legacy commands of the activity arena, the MingGuang battlefield and the peach
 * robbery. `Bind` connects each command number in `kHandlers` to a function, which takes the
 * fields off the `ByteArray` in wire order, usually stores them in the shared
 * `YULActivityBattleProxy`, and then notifies the windows. Since reading moves through the
 * payload, the order of reads is part of the protocol. Some handlers stop early and leave the rest
 * unread, on a refusal for instance.
 */
#include "features/pvp/YULActivityBattleMessage.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/BattleQiZhiPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/SystemParamPo.h"
#include "features/pvp/TipKillStreak.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "features/teams/TeamProxy.h"
#include "framework/Facade.h"
#include "framework/NotificationConstant.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/dialogs/TipByCode.h"
#include "util/Text.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G::BattlefieldCommands {
namespace {

namespace N = NotificationConstant;
using Model = YULActivityBattleProxy;

Model& Battles() { return *Model::Instance(); }

// Many notes have no body, hence the empty default.
void Say(std::string_view name, Any body = {}) { Facade::SendNotification(name, std::move(body)); }

// Calls `read` once per row, front to back, and takes the row type from its result. A count of
// zero or below gives an empty list. The count is an argument, so it is taken from the payload
// before the first row.
auto ReadRows(int count, auto read) {
  std::vector<decltype(read())> rows;
  for (; count > 0; --count) rows.push_back(read());
  return rows;
}

std::vector<int> ReadIds(ByteArray& command) {
  return ReadRows(command.ReadByte(), [&] { return command.ReadVarint32(); });
}

// For commands that need a handler but whose payload is of no interest.
void Ignore(ByteArray&) {}

// Shared by both kinds of battle. The team id is stored first, then the matching window is told
// the kind, and the ready note comes last.
void BeginReadyCheck(int kind, std::int64_t teamId) {
  Battles().curTeamId = teamId;
  Say(N::UI_YULACTIVITY_PANEL_BATTLE_MATCHING_UI, kind);
  Say(N::UI_YULACTIVITY_PANEL_BATTLE_READY_UI);
}

// The activity arena.

void ArenaBeginMatch(ByteArray&) { Say(N::UI_YULACTIVITY_PANEL_BATTLE_START_MATCHING); }

// The MingGuang battlefield sends the same note, so the body tells which queue has ended.
void ArenaEndMatch(ByteArray&) { Say(N::UI_YULACTIVITY_PANEL_BATTLE_CANCEL_MATCHING, Model::kArena); }

void ArenaStart(ByteArray& command) {
  // The team id precedes the list on the wire, so it is kept in a local until the ready check
  // begins. The list is stored before that, so the windows find it filled.
  const std::int64_t teamId = command.ReadLong();
  Battles().matchingTeamList = ReadRows(command.ReadShort(), [&] {
    return TeamInfo{.roleId = command.ReadLong(),
                    .name = command.ReadString(),
                    .clan = command.ReadVarint32(),
                    .camp = command.ReadVarint32(),
                    .gender = command.ReadVarint32()};
  });
  BeginReadyCheck(Model::kArena, teamId);
}

// The body is the id of the role that is ready, and nothing is stored.
void ArenaReady(ByteArray& command) { Say(N::UI_YULACTIVITY_PANEL_BATTLE_READY, command.ReadLong()); }

void ArenaMatchCancell(ByteArray& command) { Say(N::UI_YULACTIVITY_PANEL_BATTLE_CANCEL_READY, command.ReadLong()); }

void ArenaInfo(ByteArray& command) {
  constexpr int kShowAtOnce = 0;
  Battles().ssd_score = command.ReadVarint32();
  Battles().ssd_winnum = command.ReadVarint32();
  // The shown score may lag behind the real one. If 120 is on show and 150 arrives with a 0 behind
  // it, 150 is shown at once; with another value 120 stays, while `ssd_score` is 150 either way.
  if (command.ReadShort() == kShowAtOnce) Battles().ssd_show_score = Battles().ssd_score;
  Say(N::UI_YULACTIVITY_PANEL_BATTLE_SSD_REFRESH_INFO);
}

void ArenaStatus(ByteArray& command) {
  // Read into a local first, because C++ does not fix the order in which the arguments of a call
  // are evaluated. With both reads inside the call, status and the value behind it could be
  // swapped.
  const int status = command.ReadVarint32();
  Battles().ArenaStatus(Model::kArena, status, command.ReadVarint32());
}

void ArenaKillInfo(ByteArray& command) {
  Battles().leftDieNum = command.ReadVarint32();
  Battles().rightDieNum = command.ReadVarint32();
  Say(N::UI_YULACTIVITY_PANEL_BATTLE_REFRESH_INFO);
}

void ArenaFinish(ByteArray& command) {
  constexpr int kArenaScene = 93;
  // The summary comes before the rows on the wire, so it is read first, but stored after them.
  const ArenaFinishInfo result{.winCamp = command.ReadVarint32(),
                               .leftDieNum = command.ReadVarint32(),
                               .rightDieNum = command.ReadVarint32(),
                               .hunId = command.ReadLong(),
                               .shenId = command.ReadLong()};
  Battles().arenaFinishList = ReadRows(command.ReadShort(), [&] {
    TeamInfo row{.roleId = command.ReadLong(), .name = command.ReadString()};
    // The remaining fields are varints in the order of this list. The camp comes before the clan
    // here, the reverse of `ArenaStart`, so the two row readers cannot be merged as they are.
    for (int* field : {&row.camp, &row.clan, &row.lv, &row.kill, &row.die, &row.award, &row.gender, &row.zhangong}) {
      *field = command.ReadVarint32();
    }
    return row;
  });
  Battles().arenaFinishInfo = result;
  const auto scene = SceneController::curScenePo;
  // The flag is raised only if the player's current scene is the one named by the system
  // parameter. Without a scene, or in a different one, it keeps its value; it is not cleared here.
  if (scene && text::TryInt(Param(kArenaScene)) == scene->id) Battles().isGoOnMatchSSD = true;
  Say(N::UI_YULACTIVITY_PANEL_BATTLE_FINISH_INFO, Model::kArena);
}

void ArenaBoxInfo(ByteArray& command) {
  // Three numbers without a count. The braces guarantee that they are read from left to right.
  Battles().boxInfoList = {command.ReadInt(), command.ReadInt(), command.ReadInt()};
  Say(N::UI_YULACTIVITY_PANEL_BATTLE_BOX_INFO);
}

void ArenaOpenBox(ByteArray&) { Battles().ArenaOpenBox(); }

void ArenaEvent(ByteArray& command) { Say(N::BATTLE_ARENA_EVENT, command.ReadVarint32()); }

// The MingGuang battlefield.

void MingGuangBeginMatch(ByteArray&) { Say(N::UI_YULACTIVITY_PANEL_BATTLE_MINGGUANG_START_MATCHING); }

void MingGuangEndMatch(ByteArray&) { Say(N::UI_YULACTIVITY_PANEL_BATTLE_CANCEL_MATCHING, Model::kMingGuang); }

void MingGuangRestartMatch(ByteArray&) { Say(N::UI_YULACTIVITY_PANEL_BATTLE_MING_GUANG_RESTASRT_MATCH); }

// Unlike the arena's start, this command brings no team list, just the id.
void MingGuangStart(ByteArray& command) { BeginReadyCheck(Model::kMingGuang, command.ReadLong()); }

void MingGuangReady(ByteArray& command) {
  // The role id comes first on the wire but is needed last, for the note. Both counts are stored
  // before that note goes out.
  const std::int64_t roleId = command.ReadLong();
  Battles().lanNum = command.ReadByte();
  Battles().hongNum = command.ReadByte();
  Say(N::UI_YULACTIVITY_PANEL_BATTLE_MINGGUANG_READY, roleId);
}

// Carries no role id, so it closes the matching window as a whole, where the arena reports who
// cancelled.
void MingGuangReadyCancell(ByteArray&) { Say(N::UI_YULACTIVITY_PANEL_BATTLE_CLOSE_MATCHING_UI); }

void MingGuangMyScore(ByteArray& command) {
  Battles().hszd_score = command.ReadVarint32();
  Battles().hszd_winnum = command.ReadVarint32();
  Say(N::UI_YULACTIVITY_PANEL_BATTLE_HSZD_REFRESH_INFO);
}

void MingGuangStatus(ByteArray& command) {
  // A byte here, but a varint in `ArenaStatus`. The local fixes the read order for the same reason
  // as there.
  const int status = command.ReadByte();
  Battles().ArenaStatus(Model::kMingGuang, status, command.ReadVarint32());
}

void MingGuangCamp(ByteArray& command) {
  // The id has to be read before the camp, so it is not read inside the call.
  const int rid = command.ReadVarint32();
  Battles().MingGuangCamp(rid, command.ReadByte());
}

void MingGuangTotalScoreInfo(ByteArray& command) {
  // Fields come in pairs by camp: both scores as shorts, then both captures as bytes. The whole
  // record is replaced, so nothing of the previous state remains.
  Battles().curMingGuangInfo = {.camp1score = command.ReadShort(),
                                .camp2score = command.ReadShort(),
                                .camp1capture = command.ReadByte(),
                                .camp2capture = command.ReadByte()};
  Say(N::UI_YULACTIVITY_PANEL_BATTLE_REFRESH_HSZD_INFO);
}

void MingGuangInfoList(ByteArray& command) {
  // The player's own figures stand before the list and have no name or camp with them.
  Battles().curMingGuangListInfo = {
      .killnum = command.ReadVarint32(), .assist = command.ReadVarint32(), .contrib = command.ReadVarint32()};
  Battles().mingGuangList = ReadRows(command.ReadByte(), [&] {
    return MingGuangListInfo{.camp = command.ReadByte(),
                             .name = command.ReadString(),
                             .clan = command.ReadByte(),
                             .killnum = command.ReadVarint32(),
                             .assist = command.ReadVarint32(),
                             .contrib = command.ReadVarint32()};
  });
  Say(N::UI_YULACTIVITY_PANEL_BATTLE_REFRESH_HSZD_LIST_INFO);
}

void MingGuangGetCampListPos(ByteArray& command) {
  // Two lists follow each other, players' points first and flag ids second, each with its own
  // count in a byte. The map is told once both are in place.
  Battles().miniMapPointList = ReadRows(command.ReadByte(), [&] {
    return MiniMapPointInfo{.x = command.ReadVarint32(),
                            .y = command.ReadVarint32(),
                            .z = command.ReadVarint32(),
                            .isTeam = command.ReadByte(),
                            .isSelf = command.ReadByte()};
  });
  Battles().miniMapQiZhiList = ReadIds(command);
  Say(N::REFRESH_MGZD_MINI_MAP_DATA);
}

void MingGuangRankResult(ByteArray& command) {
  Battles().winHSZDCamp = command.ReadByte();
  // The rows bring no praise count, which `MingGuangEndorse` fills in later.
  Battles().mingGuangWinList = ReadRows(command.ReadByte(), [&] {
    return MingGuangResultInfo{.type = command.ReadByte(),
                               .camp = command.ReadByte(),
                               .name = command.ReadString(),
                               .clan = command.ReadByte(),
                               .gender = command.ReadByte(),
                               .value = command.ReadLong()};
  });
  // Raised without looking at the scene, unlike the arena's flag.
  Battles().isGoOnMatchHSZD = true;
  Say(N::UI_YULACTIVITY_PANEL_BATTLE_FINISH_INFO, Model::kMingGuang);
}

void MingGuangEndResult(ByteArray& command) {
  // A record of its own, apart from the result list, with its own notification.
  Battles().mingGuangEndInfo = {.mingguangScore = command.ReadVarint32(),
                                .killnum = command.ReadVarint32(),
                                .assist = command.ReadVarint32(),
                                .contrib = command.ReadVarint32(),
                                .battleScore = command.ReadVarint32()};
  Say(N::UI_YULACTIVITY_PANEL_BATTLE_REFRESH_HSZD_SELF_ACCOUNT_INFO);
}

void MingGuangEndorse(ByteArray& command) {
  Battles().curEndorseType = command.ReadByte();
  Battles().curEndorseNum = command.ReadVarint32();
  // The number is a total that replaces the old one. If type 2 arrives with 5, a row of type 2
  // that had 4 now has 5, and rows of other types keep theirs. Before a result list has come, just
  // the two current values are stored.
  for (auto& honour : Battles().mingGuangWinList) {
    if (honour.type == Battles().curEndorseType) honour.praise = Battles().curEndorseNum;
  }
  Say(N::UI_YULACTIVITY_PANEL_BATTLE_REFRESH_HSZD_ENDORSE_INFO);
}

// Its broadcasts.

std::string ColouredCamp(int camp) {
  // Whatever is not the blue camp is coloured red.
  return Format("<color={0}>{1}</color>", camp == Model::kBlue ? "#23d4fe" : "#FF0000", Model::CampName(camp));
}

std::string Green(const Str& name) { return Format("<color=#00FF00>{0}</color>", name); }

void MingGuangContinueKillNumbroad(ByteArray& command) {
  const std::string name = command.ReadString();
  // The kill count is read only when there is a name. `TipKillStreak` has texts from four kills on
  // and caps the number at 8, so 12 kills show the same text as 8.
  if (!name.empty()) TipKillStreak(command.ReadByte(), name);
}

void MingGuangCampScorebroad(ByteArray& command) {
  PopTips::ShowPopTips(ColouredCamp(command.ReadByte()) + Localized(22500111));
}

void MingGuangCapturebroad(ByteArray& command) {
  // The payload runs: by a player or not, player, treasure, camp, flag. The player's name is read
  // even when it will not be used, because the later fields stand behind it.
  const bool byPlayer = command.ReadByte() == 1;
  const std::string player = Green(command.ReadString());
  const auto treasure = Find<NewMonsterPo>(command.ReadVarint32());
  // An unknown treasure leaves an empty text, and the notice is still shown.
  const std::string camp = ColouredCamp(command.ReadByte()), object = treasure ? Green(treasure->name()) : "";
  const auto flag = Find<BattleQiZhiPo>(command.ReadVarint32());
  // The wording comes from the flag's row, so without that row there is nothing to show.
  if (!flag) return;
  Str notice = byPlayer ? flag->notice1 : flag->notice2;
  KLocalization::GetLocalStringByStringParm(notice);
  // The two wordings number their places differently: the player's takes camp, player and object,
  // the other one object and then camp.
  PopTips::ShowPopTips(byPlayer ? Format(notice, camp, player, object) : Format(notice, object, camp));
}

// Its tasks.

// Ends the wait for a reply, and tells the player of a refusal.
bool IsGranted(ByteArray& command, std::initializer_list<std::pair<int, int>> refusals) {
  constexpr int kGranted = 1;
  // Comes before the result is looked at, so the wait ends on a refusal too.
  Model::HideNetwork();
  const int result = command.ReadByte();
  // Called for a granted request as well; the callers list texts for refusals from 2 up and none
  // for 1.
  TipByCode(result, refusals);
  // The result byte is now consumed, so on true the caller goes on with the field behind it.
  return result == kGranted;
}

// For changes to the task list: the red point is told first, then the windows that show the data.
// Call it after the list has been changed.
void AnnounceTasks() {
  Say(N::UI_YULACTIVITY_PANEL_BATTLE_TASK_REDPOING_INFO);
  Say(N::UI_YULACTIVITY_PANEL_BATTLE_TASK_DATA);
}

void MingGuangTaskList(ByteArray& command) {
  // This reply has no result byte, so it ends the wait itself instead of going through
  // `IsGranted`.
  Model::HideNetwork();
  Battles().taskTimes = command.ReadByte();
  Battles().mingGuangTaskList = ReadRows(command.ReadByte(), [&] {
    return MingGuangTaskInfo{.id = command.ReadVarint32(),
                             .taskid = command.ReadVarint32(),
                             .progress = command.ReadShort(),
                             .state = command.ReadByte(),
                             .index = command.ReadByte()};
  });
  AnnounceTasks();
}

void MingGuangAcceptList(ByteArray& command) {
  if (!IsGranted(command, {{2, 22500112}})) return;
  // The ids on offer replace the previous ones; the tasks already accepted are a separate list.
  Battles().acceptList = ReadIds(command);
  Say(N::UI_YULACTIVITY_PANEL_BATTLE_ACCEPT_TASK_DATA);
}

void MingGuangAcceptOne(ByteArray& command) {
  if (!IsGranted(command, {{2, 22500113}, {3, 22500114}})) return;
  Battles().taskTimes = command.ReadByte();
  // Adds to the list instead of replacing it. Progress and state are not sent, so they keep their
  // defaults, and the index is a varint here but a byte in `MingGuangTaskList`.
  Battles().mingGuangTaskList.push_back(
      {.id = command.ReadVarint32(), .taskid = command.ReadVarint32(), .index = command.ReadVarint32()});
  AnnounceTasks();
}

void MingGuangGetAward(ByteArray& command) {
  if (!IsGranted(command, {{2, 22500113}, {3, 22500115}})) return;
  const int id = command.ReadVarint32();
  // Removed before the note, so a window that redraws on it no longer finds the task. The id
  // travels as the body because the entry is gone by then.
  Battles().RemoveMingGuangTask(id);
  Say(N::UI_YULACTIVITY_PANEL_BATTLE_GET_TASK_AWARD, id);
}

void MingGuangDropTask(ByteArray& command) {
  if (!IsGranted(command, {{2, 22500113}})) return;
  const int id = command.ReadVarint32();
  // The same order as for an award, but the note tells that the task was given up.
  Battles().RemoveMingGuangTask(id);
  Say(N::UI_YULACTIVITY_PANEL_BATTLE_DROPTASK, id);
}

// The peach robbery.

void taoYuanSignup(ByteArray& command) {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  // Stored before anything can end the function, so the time is kept even when the signup is
  // turned down.
  Battles().reachRobberyJoinTime = command.ReadInt();
  std::string unfit;
  for (const std::int64_t roleId : ReadRows(command.ReadShort(), [&] { return command.ReadLong(); })) {
    // Ids of roles outside the player's team are passed over, and without a team no name is
    // collected at all.
    if (team && team->HasMemberRoleID(roleId)) unfit += team->GetMember(roleId)->Name + " ";
  }
  // A message with names ends here, so the waiting time is not announced as well.
  if (!unfit.empty()) return PopTips::ShowPopTips(Localized(21800276) + unfit + Localized(21800277));
  // With a join time of 1000 and a server time of 940 the player is told 60. A time that has
  // passed or is just reached gives no message.
  const std::int64_t wait = Battles().reachRobberyJoinTime - GameApp::getSreverSecond();
  if (wait > 0) PopTips::ShowPopTips(Localized(21800278) + std::to_string(wait) + Localized(21800279));
}

void taoYuanSignupTeamInquiry(ByteArray&) {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  // The question is for ordinary members: a player without a team, outside its member list or
  // leading it is not asked.
  if (!team || !team->IsTeamContainSelf() || team->IsCaptainOfTeam()) return;
  BoxSpec box = OkCancelBox(Localized(21800286), Localized(21800287), [] { Model::RequestPeachRobberyVote(true); });
  // Letting the time run out sends a vote against, so the vote is not left open by a player who
  // does not react.
  box.timeoutAction = [] { Model::RequestPeachRobberyVote(false); };
  box.remainTime = 30;
  MessageBox::Show(box);
}

void taoyuanSignupTeamVote(ByteArray& command) {
  // The vote stands before the role id on the wire, but the call takes them the other way round,
  // so it is read first.
  const bool agree = command.ReadByte() == 1;
  Battles().CountPeachRobberyVote(command.ReadLong(), agree);
}

void taoYuanAlert(ByteArray&) { MessageBox::Show({.title = Localized(21800280), .msg = Localized(21800281)}); }

// Stored without a notification; whoever needs the start time has to read it from the model.
void taoYuanStartTime(ByteArray& command) { Battles().reachRobberyStartTime = command.ReadInt(); }

void taoYuanCreature(ByteArray& command) {
  Battles().peachRobberyCreatureInfo = PeachRobberyCreatureInfo{
      .monsterNum = command.ReadVarint32(), .treasureNum = command.ReadVarint32(), .playerNum = command.ReadVarint32()};
  Say(N::UI_PEACH_ROBBERY_CREATURE_REF);
}

void taoYuanGatherKey(ByteArray& command) {
  const auto hero = SceneController::CurrentHero();
  // Without a hero the ids cannot be compared, so the message is dropped.
  if (!hero) return;
  const auto monster = Find<NewMonsterPo>(command.ReadVarint32());
  const std::string key = monster ? monster->name().Text() : "";
  // The gatherer's name follows the role id and is read just for someone else; the hero gets a
  // text of his own without it.
  if (command.ReadLong() == hero->characterVo->roleId) {
    return PopTips::ShowPopTips(Localized(21800282) + key + Localized(21800283));
  }
  PopTips::ShowPopTips(command.ReadString() + Localized(21800284) + key + Localized(21800285));
}

// The one place that ties numbers to the handlers above, so a new handler has no effect until it
// is listed. The order of the entries does not matter to the lookup by number.
constexpr std::pair<int, void (*)(ByteArray&)> kHandlers[] = {
    {ProtocolOut::CMD_TAOYUAN_SIGNUP_ALERT, &Ignore},
    {ProtocolOut::CMD_TAOYUAN_SIGNUP, &taoYuanSignup},
    {ProtocolOut::CMD_TAOYUAN_ALERT, &taoYuanAlert},
    {ProtocolOut::CMD_TAOYUAN_CREATURE, &taoYuanCreature},
    {ProtocolOut::CMD_TAOYUAN_START_TIME, &taoYuanStartTime},
    {ProtocolOut::CMD_TAOYUAN_GATHER_KEY, &taoYuanGatherKey},
    {ProtocolOut::CMD_TAOYUAN_SIGNUP_TEAM_INQUIRY, &taoYuanSignupTeamInquiry},
    {ProtocolOut::CMD_TAOYUAN_SIGNUP_TEAM_VOTE, &taoyuanSignupTeamVote},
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
    {ProtocolOut::CMD_PVP_FINISH, &Ignore},
    {ProtocolOut::CMD_ARENA_EVENT, &ArenaEvent},
};

}  // namespace
}  // namespace G::BattlefieldCommands

void Message::YULActivityBattleMessage::Bind() {
  // The table sits in an unnamed namespace, yet can be named through the enclosing one within this
  // source. The handlers fetch the model when they run, so binding does not need it yet.
  for (const auto& [id, handler] : G::BattlefieldCommands::kHandlers) G::CommandManager::Bind(id, handler);
}
