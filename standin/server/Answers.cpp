/*
 * Answers requests about rankings, companions, the island, red packets and many other windows,
 * largely with fixed or lightly computed data. Typed messages go through Reply, which sends a
 * ready record or what a function makes of the request and the role; legacy commands read their
 * fields from a ByteArray and write the answer field by field. Some handlers share state in Role:
 * LineUp, LockCompanion and CallCompanion change what Companions shows, and TakeIslandsPrize
 * empties the draws that Island shows. ServeAnswers ties all of it to the server, with empty
 * handlers for requests that get no answer.
 */
#include "standin/server/Answers.h"

#include "config/StaticGroup.h"
#include "config/records/GameSystemPo.h"
#include "features/cultivation/ShenGongProxy.h"
#include "features/items/ResourcePointType.h"
#include "net/ErrorCode.h"
#include "net/messages/Appearance.h"
#include "net/messages/Bag.h"
#include "net/messages/Bosses.h"
#include "net/messages/Cultivation.h"
#include "net/messages/Dungeons.h"
#include "net/messages/Equipment.h"
#include "net/messages/Events.h"
#include "net/messages/Games.h"
#include "net/messages/Guild.h"
#include "net/messages/Mounts.h"
#include "net/messages/Pvp.h"
#include "net/messages/Recharge.h"
#include "net/messages/Role.h"
#include "net/messages/SideDungeons.h"
#include "net/messages/Welfare.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Bag.h"
#include "standin/server/GameServer.h"
#include "standin/server/Growth.h"
#include "standin/server/People.h"
#include "standin/server/Role.h"
#include "util/Format.h"

namespace {

using engine::New;
using namespace msg;
using Points = G::ResourcePointType;

// A function that takes the request and the role is called anew for each request; anything else
// counts as a ready record, copied into the handler and sent as it is. The choice is made at
// compile time from the parameters alone. A computed answer needs a role, and without one nothing
// is sent, while a ready record goes out even then.
template <class Request>
void Reply(GameServer& server, auto answer) {
  server.OnMessage(Request::MessageType, [answer](const SessionPtr& session, const Record& data) {
    if constexpr (std::invocable<decltype(answer), Request, Role>) {
      // When data is null, the function gets a Request with its default values instead.
      if (session->role) session->Answer(answer(data ? *data.As<Request>() : Request(), *session->role));
    } else {
      session->Answer(answer);
    }
  });
}

// The player among those whom one can meet.
S2CFindRankList Ranking(const C2SFindRankList& asked, const Role& role) {
  struct Entry {
    std::int64_t id;
    std::string name;
    int clan, level, power;
  };
  // The role itself goes in first, so the loop below is sure to meet its id and set both selfRank
  // fields.
  std::vector<Entry> entries{{role.id, role.name, role.clan, role.level, PowerOf(role)}};
  for (const Person& one : kPeople)
    entries.push_back({one.id, one.name, one.clan, one.level, static_cast<int>(one.Power())});
  // Highest power first. Equal powers may come in either order, as this sort isn't stable.
  std::ranges::sort(entries, std::greater(), &Entry::power);
  CommonRanks powers;
  LevelRanks levels;
  for (int rank = 0; const auto& [id, name, clan, level, power] : entries) {
    // Only this push raises rank, and it does so before the level row reads it, so both rows of
    // one entry carry the same number.
    powers.commonRank.push_back({++rank, id, name, clan, "", power});
    levels.LevelRank.push_back({rank, id, name, clan, "", level});
    if (id == role.id) powers.selfRank = levels.selfRank = rank;
  }
  powers.selfValue = PowerOf(role);
  levels.selfLevel = role.level;
  // Both tables are sent whatever rankType was asked for; the type is only told back.
  return {.rankType = asked.rankType,
          .commonRanks = New<CommonRanks>(std::move(powers)),
          .levelRanks = New<LevelRanks>(std::move(levels))};
}

S2CChallengeRank ArenaRanking(const C2SChallengeRank& asked, const Role& role) {
  // One row serves as the whole table and as the source of the role's own rank and score, so the
  // two can't disagree.
  const ChallengeRankMsg own{.rank = 1, .roleId = role.id, .name = role.name, .clan = role.clan, .score = 1000};
  return {asked.type, own.rank, own.score, {own}};
}

S2CExpShilianCurInfo Trial(const C2SExpShilianCurInfo& asked, const Role&) {
  return {.curFloor = 1, .clientReceiveStatus = asked.clientReceiveStatus};
}

// The id asked for is told back and the other fields keep their defaults. Lair does the same with
// sceneId.
S2CBossCD Boss(const C2SBossCD& asked, const Role&) { return {.id = asked.id}; }
S2CTorvinBossCDMsg Lair(const C2STorvinBossCDMsg& asked, const Role&) { return {.sceneId = asked.sceneId}; }
S2CMapRefreshLead Leads(const C2SMapRefreshLead& asked, const Role&) { return {asked.type, {{errand::kVillage}}}; }
S2CMonsterRefreshLead Prey(const C2SMonsterRefreshLead& asked, const Role&) {
  constexpr int kChief = 201003861;
  return {asked.tempSceneId, asked.type, {{1, 1, kChief, 3000, 0, 3000}, {1, 2, kChief, 5000, 0, 2000}}};
}

S2CModulePower Power(const C2SModulePower& asked, const Role&) {
  constexpr std::int64_t kAny = 2180;
  return {New<ModulePowerMsg>(asked.modulePowerType, kAny)};
}

S2CFindRoleData Looks(const C2SFindRoleData& asked, const Role& role) {
  const Person* other = Known(asked.roleId);
  // For an id that Known doesn't find, the asking role's model and weapon are sent under the id
  // asked for, and the rest stays at its defaults.
  if (!other) return {.roleId = asked.roleId, .bodylId = role.Model(), .weaponId = role.Weapon()};
  // All is derived from clan and level: someone of clan 3 and level 40 gets body 1003, weapon
  // 1103, a challengeScore of 400 and 80 in each of the five attributes.
  S2CFindRoleData looks{.roleId = other->id,
                        .bodylId = 1000 + other->clan,
                        .weaponId = 1100 + other->clan,
                        .power = other->Power(),
                        .level = other->level,
                        .name = other->name,
                        .career = other->clan,
                        .challengeScore = 10 * other->level};
  for (int attribute = 1; attribute <= 5; ++attribute) looks.attMsg.push_back({attribute, 2 * other->level});
  return looks;
}

S2CZhaocaijinbaoInfo Treasury(const C2SGetZhaocaijinbaoInfo& asked, const Role&) {
  constexpr int kDay = 86'400;
  return {.id = asked.id,
          .luckId = 1,
          .endPlusTime = kDay,
          .chargeValue = 30,
          .shenfulist = {{1, 1}, {2, 0}, {3, 0}},
          .record = {{"路人甲", 1, 1.5f}}};
}

S2CRotatePowerRankNowMsg Race(const C2SRotatePowerRankNowMsg& asked, const Role& role) {
  return {asked.type, 4, 2600, New<RotatePowerFirstMsg>("路人甲", role.clan, 9800)};
}

S2CGetOneSprintServerType Sprint(const C2SGetOneSprintServerType& asked, const Role&) {
  constexpr int kDay = 86'400;
  // The end is always a day after the request, so it moves on with each one. The division comes
  // before the cast because the undivided time would be too large for an int.
  return {.type = asked.type, .endSec = static_cast<int>(Now() / 1000) + kDay};
}

S2CGetOpenServerAppraisal Appraisal(const C2SGetOpenServerAppraisal& asked, const Role&) {
  constexpr int kHours = 70, kWish = 320, kDraws = 12;
  return {kHours, false, New<GetOpenServerAppraisal>(asked.appraisalId, kWish, kDraws, std::vector{2, 1, 0, 0, 0})};
}

void FirstQuestion(const SessionPtr& session, G::ByteArray& command) {
  constexpr G::Varint kZero{0}, kFirst{1}, kQuestions{10}, kUnjudged{-1};
  constexpr std::uint8_t kRuns = 0, kShown = 1;
  // Read only to move past it: the stage is the second number of the command.
  command.ReadInt();
  const G::Varint stage{command.ReadInt()};
  const auto progress = Bytes(kQuestions, kZero, kZero, kFirst, kZero, kZero, Now() / 1000, kZero, "");
  session->Answer(G::ProtocolOut::CMD_ANSWER_EXAM, progress, stage, "五岳之首是？", "泰山", "华山", "衡山", "嵩山",
                  kUnjudged, kRuns, kZero, kShown);
}

// Builds one companion as a record inside the list. Fields are written in the order of the
// arguments and with the width of their types, so the casts and Varint wrappers matter as much as
// the values. Growth, talents and skills are the same for all; state comes from the role's lineUp,
// lockedCompanions and companion.
G::ByteArray Companion(const Role& role, std::int64_t id, const std::string& name, int kind, std::int16_t level) {
  using G::Varint;
  constexpr std::uint8_t kNone = 0, kOne = 1;
  const auto numbers = [](std::initializer_list<int> values) {
    return std::vector<Varint>(values.begin(), values.end());
  };
  const auto growth = Bytes(Varint{120}, Varint{1100}, Varint{5}, "2|0|1|0|2", numbers({12, 8, 9, 7, 10}));
  const auto talents = Bytes(numbers({900, 880, 860, 940, 820, 870}), numbers({640, 610, 590, 700, 560, 600}));
  const auto place = std::ranges::find(role.lineUp, id);
  // Places count from 0, and -1 means not lined up: with a lineUp of {3, 1, 0}, companion 3 gets
  // 0, companion 1 gets 1 and companion 2 gets -1.
  const auto order = static_cast<std::int16_t>(place == role.lineUp.end() ? -1 : place - role.lineUp.begin());
  const std::uint8_t locked = role.lockedCompanions.contains(id), fights = role.companion == id;
  const auto state = Bytes(Varint{0}, locked, order, fights, kNone, kNone, kNone, Varint{0}, kNone);
  const auto skills = Bytes(kOne, Varint{31}, kOne, Varint{41}, kNone);
  // The last number grows with the level: level 12 gives 4000 + 12 * 50 = 4600.
  return Bytes(id, name, Varint{kind}, level, growth, talents, state, skills, std::int64_t{4000 + level * 50});
}

void Companions(Session& session, Role& role, G::ByteArray&) {
  // The role's lineUp, lockedCompanions and companion refer to these ids, so a changed id no
  // longer matches what the role has chosen. Two companions share a name and are told apart by id.
  const std::vector heroes{Companion(role, 1, "阿青", 2, 12), Companion(role, 2, "苦行僧", 3, 1),
                           Companion(role, 3, "苦行僧", 3, 5)};
  session.Answer(G::ProtocolOut::CMD_HERO_LIST, static_cast<std::int16_t>(heroes.size()), heroes);
}

constexpr std::uint8_t kDone = 1;

// The command holds one id for each place, in order, and overwrites the whole line-up. The answer
// repeats what is now stored; it names three places, so a change in the size of lineUp must be
// made here too.
void LineUp(Session& session, Role& role, G::ByteArray& command) {
  for (std::int64_t& place : role.lineUp) place = command.ReadLong();
  session.Answer(G::ProtocolOut::CMD_HERO_LINEUP, kDone, role.lineUp[0], role.lineUp[1], role.lineUp[2]);
}

void LockCompanion(Session& session, Role& role, G::ByteArray& command) {
  const std::int64_t id = command.ReadLong();
  // A toggle: erase returns 1 if the companion was locked, which leaves it unlocked, and 0 if it
  // wasn't, in which case it is inserted.
  const std::uint8_t locked = role.lockedCompanions.erase(id) == 0;
  if (locked) role.lockedCompanions.insert(id);
  session.Answer(G::ProtocolOut::CMD_HERO_LOCK, kDone, id, locked);
}

void CallCompanion(Session& session, Role& role, G::ByteArray& command) {
  const std::int64_t id = command.ReadLong();
  // Calling the companion that already fights sends it away: with companion at 2, a call for 2
  // stores 0, which stands for none, and a call for 3 replaces 2.
  const std::uint8_t fights = role.companion != id;
  role.companion = fights ? id : 0;
  session.Answer(G::ProtocolOut::CMD_HERO_SET_ISFIGHT, kDone, id, fights);
}

// The command isn't read, so each companion gets the same values. Their number goes ahead of them
// in one byte.
void CompanionsStrength(const SessionPtr& session, G::ByteArray&) {
  std::vector<G::Varint> values;
  for (const int value : {12, 8, 9, 7, 10, 2400, 160, 90, 180, 85}) values.push_back({value});
  session->Answer(G::ProtocolOut::CMD_HERO_GETATTRIBUTE, static_cast<std::uint8_t>(values.size()), values);
}

void Island(Session& session, Role& role, G::ByteArray&) {
  constexpr std::uint8_t kNoNewRoom = 0;
  std::vector<G::Varint> fields;  // rooms and points, then the draws
  // Room 1 has 12 points, room 2 has 7 and room 3 has 1. The 3 in the answer below counts these
  // pairs and must change with them.
  for (const int value : {1, 12, 2, 7, 3, 1, role.islandDraws}) fields.push_back({value});
  session.Answer(G::ProtocolOut::CMD_KNIGHT_ISLAND_PRE, std::int16_t{3}, fields, kNoNewRoom);
}

void TakeIslandsPrize(Session& session, Role& role, G::ByteArray& command) {
  constexpr int kCopperPerDraw = 100;
  if (role.islandDraws == 0) return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  // The exchange reads the draws and sets them to 0 in one step: 4 draws give 400 copper, and a
  // second request is refused above. Island is called afterwards so that the client sees the 0.
  Give(session, role, Points::COPPER, kCopperPerDraw * std::exchange(role.islandDraws, 0));
  Island(session, role, command);
}

void IslandsJackpot(const SessionPtr& session, G::ByteArray&) {
  using G::Varint;
  session->Answer(G::ProtocolOut::CMD_KNIGHT_ISLAND_GOLDPOOL, std::int16_t{1}, "路人甲", Varint{800}, Varint{2},
                  Varint{0}, Varint{5200});
}

// Settings that the client keeps once it has heard them back.
template <int id>
void Confirm(const SessionPtr& session, G::ByteArray& command) {
  // The value isn't stored, and the answer goes out under the number of the request. As that
  // number is a template argument, each command gets a plain function of its own to register.
  session->Answer(id, G::Varint{command.ReadInt()});
}

// The equipment's switches together. The bag's come one by one and aren't told back.
void BreakUpAlone(const SessionPtr& session, G::ByteArray& command) {
  constexpr int id = G::ProtocolIn::CMD_ITEM_AUTO;
  // The length tells the two kinds apart, and it must be looked at before Confirm reads the
  // number. Anything but exactly one int is left without an answer.
  if (command.innerStream.Rest().size() == sizeof(int)) Confirm<id>(session, command);
}

S2CRankLikeCount Liked(const C2SRankLike& asked, const Role&) { return {{asked.roleId}}; }

void ArenaBoxes(const SessionPtr& session, G::ByteArray&) {
  constexpr int kTaken = 0, kReady = 1, kNotYet = 2;
  // One box in each state. They are plain ints, not Varints, and so go out at full width.
  session->Answer(G::ProtocolOut::CMD_ARENA_BOXINFO, kTaken, kReady, kNotYet);
}

// The client asks by itself for the boxes of all that is done.
void OpenActivityBox(Session& session, Role& role, G::ByteArray& command) {
  constexpr std::uint8_t kOpen = 1;
  constexpr G::Varint kTaken{1}, kNoExtra{0};
  const auto activity = G::Find<G::GameSystemPo>(command.ReadInt());
  if (!activity) return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  // The set in the role makes the drop a single one: a repeated request inserts nothing and gives
  // nothing, but still gets the answer below.
  if (role.activityBoxes.insert(activity->id).second) Give(session, role, activity->treasureDrop);
  session.Answer(G::ProtocolOut::CMD_ACTIVITY_INFO, std::int16_t{1}, G::Varint{activity->id},
                 G::Varint{activity->recommendTimes}, kOpen, kTaken, kNoExtra);
}

// Whoever is around shares it at once.
void SendRedPacket(Session& session, Role& role, G::ByteArray& command) {
  using G::Varint;
  // Shared by all sessions and counted from 1 anew whenever the server starts. It is raised only
  // after the payment, so an unpaid packet uses up no id.
  static int newest = 0;
  constexpr Varint kZero{0}, kEmpty{2}, kGold{Points::GOLDINGOT};
  // The fields must be read in the order in which they were sent; the declarations of one
  // statement are carried out from left to right, so target comes before kind.
  const auto target = static_cast<std::uint8_t>(command.ReadInt()), kind = static_cast<std::uint8_t>(command.ReadInt());
  // At least 1 share, as gold is divided by it below, and at most as many as there are people, as
  // first(shares) may not reach past the end of kPeople.
  const int gold = command.ReadInt(), shares = std::clamp(command.ReadInt(), 1, static_cast<int>(std::size(kPeople)));
  const std::string words = command.ReadString();
  if (!Pay(session, role, Points::GOLDINGOT, gold)) return;
  // Whole numbers only: 100 gold in 3 shares makes 33 for each taker.
  const Varint id{++newest}, share{gold / shares};
  std::string takers;
  for (const Person& taker : std::span(kPeople).first(shares)) {
    // Takers are joined as name|amount with commas between them, and no comma before the first.
    takers += G::Format("{0}{1}|{2}", takers.empty() ? "" : ",", taker.name, gold / shares);
  }
  const auto first = Bytes(kPeople[0].name, share);
  session.Answer(G::ProtocolOut::CMD_REDPACKET_ADD, words, role.id, kZero, kZero, kZero, id);
  session.Answer(G::ProtocolOut::CMD_REDPACKET_INFO, std::int16_t{1}, target, kind, role.id, role.name, id, kGold,
                 Varint{gold}, first, first, words, words, kEmpty, takers, kZero, kZero, std::int64_t{0});
}

// Reports, and pages whose lists stay as empty as they are.
constexpr int kNoAnswer[] = {G::ProtocolIn::CMD_ANSWER_REQLASTREWARD,
                             G::ProtocolIn::CMD_CAMP_GETCOUNT,
                             G::ProtocolIn::CMD_EXP_ADDREDUCE_SERVERLV,
                             G::ProtocolIn::CMD_GROUP_LIST,
                             G::ProtocolIn::CMD_GUILD_ANSWER_INFO,
                             G::ProtocolIn::CMD_HERO_GETRELIVELIST,
                             G::ProtocolIn::CMD_KNIGHT_ISLAND_SEND_UNLOCKINFO,
                             G::ProtocolIn::CMD_LEVELGIFT_REWARD,
                             G::ProtocolIn::CMD_LIFESKILL_AWARD,
                             G::ProtocolIn::CMD_MAP_BUFF,
                             G::ProtocolIn::CMD_MAP_JUMP,
                             G::ProtocolIn::CMD_MINGGUANG_TASKLIST,
                             G::ProtocolIn::CMD_ONLINE_AWARD_INFO,
                             G::ProtocolIn::CMD_OPENEDSYATEM_SET,
                             G::ProtocolIn::CMD_OPERATING_ACTIVITY_INFO,
                             G::ProtocolIn::CMD_POINT_QUERY,
                             G::ProtocolIn::CMD_RANKLIST,
                             G::ProtocolIn::CMD_ROLE_TITLE_CHECK_IN,
                             G::ProtocolIn::CMD_SERVER_AUC_MSG,
                             G::ProtocolIn::CMD_VIEW_HERO_XILIAN,
                             G::ProtocolIn::CMD_WORLDBOSS_INFO,
                             G::ProtocolIn::CMD_WORLDBOSS_OPENSTATE};

}  // namespace

void ServeAnswers(GameServer& server) {
  Reply<C2SBossCD>(server, Boss);
  Reply<C2SChallengeInfo>(server, S2CChallengeInfo{.challengeCount = 3});
  Reply<C2SChallengeRank>(server, ArenaRanking);
  Reply<C2SExpShilianCurInfo>(server, Trial);
  Reply<C2SFindRoleData>(server, Looks);
  Reply<C2SFindRankList>(server, Ranking);
  Reply<C2SGetInernalForceInfo>(server, S2CGetInernalForceInfo{});
  Reply<C2SGetOpenServerAppraisal>(server, Appraisal);
  Reply<C2SGetOneSprintServerType>(server, Sprint);
  Reply<C2SGetZhaocaijinbaoInfo>(server, Treasury);
  Reply<C2SMapRefreshLead>(server, Leads);
  Reply<C2SMonsterRefreshLead>(server, Prey);
  // Now() is taken once, at registration, so all these answers carry the same time. A time that
  // has to follow the request needs a function, as in Sprint.
  Reply<C2SMartialDaZuoTai>(server, S2CMartialDaZuoTai{.dazuotaiId = 1, .lastTime = Now()});
  Reply<C2SModulePower>(server, Power);
  Reply<C2SMoneyTree>(server, S2CMoneyTree{.isFree = true});
  Reply<C2SShengong>(server, S2CShengong{{{G::ShenGongProxy::FRIST_SHENGONG_TYPE, 1},
                                          {G::ShenGongProxy::FRIST_SHENGONG_TYPE + 1, 0}}});
  Reply<C2STorvinBossCDMsg>(server, Lair);
  // Request and answer are of the same type here, so the handler is registered under the answer's
  // own MessageType.
  Reply<S2CWeekendMsg>(server, S2CWeekendMsg{1, 0, 2, 1, 3, 1});
  Reply<C2SAppearance>(server, S2CAppearance{});
  Reply<C2SFood>(server, S2CFood{});
  Reply<C2SMingPan>(server, S2CMingPan{});
  Reply<C2SHefuPowerRank>(server, S2CHefuPowerRank{});
  Reply<C2SMountHorsemanship>(server, S2CMountHorsemanship{0, 4, 1, 2});
  Reply<C2SMountMaster>(server, S2CMountMaster{{{1, 3}, {2, 1}}});
  Reply<C2SRankLike>(server, Liked);
  Reply<C2SRotatePowerRankNowMsg>(server, Race);
  Reply<C2SRotateTodayPayNowMsg>(server, S2CRotateTodayPayNowMsg{});
  for (const int id : kNoAnswer) server.On(id, [](const SessionPtr&, G::ByteArray&) {});
  server.OnMessage(C2SMartialDaZuoTaiTick::MessageType, [](const SessionPtr&, const Record&) {});
  server.On(G::ProtocolIn::CMD_CHALLENGE_SET, Confirm<G::ProtocolIn::CMD_CHALLENGE_SET>);
  server.On(G::ProtocolIn::CMD_ITEM_AUTO, BreakUpAlone);
  server.On(G::ProtocolIn::CMD_ARENA_BOXINFO, ArenaBoxes);
  server.On(G::ProtocolIn::CMD_ANSWER_MSG_EXAM, FirstQuestion);
  server.On(G::ProtocolIn::CMD_KNIGHT_ISLAND_GOLDPOOL, IslandsJackpot);
  server.On(G::ProtocolIn::CMD_HERO_GETATTRIBUTE, CompanionsStrength);
  // These handlers work on the role and are therefore registered with OnRole, which hands it to
  // them; those given to On get the session alone.
  server.OnRole({{G::ProtocolIn::CMD_HERO_LINEUP, LineUp},
                 {G::ProtocolIn::CMD_HERO_LIST, Companions},
                 {G::ProtocolIn::CMD_HERO_LOCK, LockCompanion},
                 {G::ProtocolIn::CMD_HERO_SET_ISFIGHT, CallCompanion},
                 {G::ProtocolIn::CMD_KNIGHT_ISLAND_DRAW_AWARD, TakeIslandsPrize},
                 {G::ProtocolIn::CMD_KNIGHT_ISLAND_PRE, Island},
                 {G::ProtocolIn::CMD_OPEN_DIVINATION_BOX, OpenActivityBox},
                 {G::ProtocolIn::CMD_REDPACKET_ADD, SendRedPacket}});
  server.On(errand::kEcho, [](const SessionPtr& session, G::ByteArray&) { session->Answer(errand::kEcho); });
}
