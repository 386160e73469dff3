/*
 * Serves a daily race, an exchange of collected words and the hunt for wanted monsters, and brings
 * in the draws and quizzes when it is set up. A race goes from StartRace through PassRunner, once
 * for each runner in order, to FinishRace, which pays and updates the realm's record, while
 * EndRace cancels races that outlast their hours. Words drop in LeaveWord and are traded in
 * ExchangeWords, both of which go by the rows that WordRows finds open. Kills reach the words and
 * the wanted through OnKill.
 */
#include "net/messages/Games.h"

#include "config/Entries.h"
#include "config/records/GameSystemPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "config/records/WordCollectPo.h"
#include "features/activities/ActivityId.h"
#include "features/games/ParkourProxy.h"
#include "features/games/SsFeQdActivityProxy.h"
#include "features/games/WordCollectProxy.h"
#include "features/items/ResourcePointType.h"
#include "standin/server/Beasts.h"
#include "standin/server/Belongings.h"
#include "standin/server/Dice.h"
#include "standin/server/Growth.h"
#include "standin/server/Pay.h"
#include "standin/server/Scenes.h"
#include "standin/server/Today.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/games/Draws.h"
#include "standin/server/games/Games.h"
#include "standin/server/games/Quizzes.h"
#include "util/DateTime.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Text.h"

// The race, the collection of words and the wanted bandits.

namespace {

using G::ActivityId;
using G::Find;
using G::ParkourInfoVO;
using G::ParkourVO;
using namespace msg;

// The race from one of the city's people to the next

struct Course {
  // Next is the index of the runner to be met, and so also the number already passed. A course
  // with a start but no end is still being run.
  int next = 0, began = 0, ended = 0;  // seconds; 0 for never

  void Fields(auto& f) { f("next", next, "began", began, "ended", ended); }
};

struct ParkourRuns {
  // Both courses are kept side by side, as the master's one is judged by the time on the normal
  // one.
  Today<std::map<int, Course>> courses;  // by kind
  Today<int> running;                    // which, also once it has ended: a client that missed that still shows it

  void Fields(auto& f) { f("courses", courses, "running", running); }
};

struct ParkourRecords {
  struct Best {
    std::string name;
    // 0 means that there is no record yet, so it must not be compared as a time.
    int seconds = 0;

    void Fields(auto& f) { f("name", name, "seconds", seconds); }
  };
  // Holds players' times only. Those of the common people are worked out anew in RecordOf.
  std::map<int, Best> byCourse;

  void Fields(auto& f) { f("byCourse", byCourse); }
};

std::vector<int> Runners(int course) {
  using Param = G::SystemParamType;
  // Any kind but the normal one reads the master's list, so the kind has to be checked before.
  const bool normal = course == ParkourVO::kNormalRun;
  return G::text::Ints(G::Param(normal ? Param::PARKOUR_NORMAL_NPC : Param::PARKOUR_MARSTER_NPC), '|');
}

// Common people run, too, as the ranking tells.
ParkourRecords::Best RecordOf(int course) {
  // A copy, so that the common people's times compared below do not get into the stored record.
  auto best = Realm().Of<ParkourRecords>().byCourse[course];
  for (const auto& one : People()) {
    const int took = one->common ? RaceTime(*one, course) : 0;
    if (took > 0 && (best.seconds == 0 || took < best.seconds)) best = {one->name, took};
  }
  return best;
}

// Rank and reward are filled in only by FinishRace; other callers leave them at 0 and empty.
void TellRaces(Session& session, Role& role, int rank = 0, const std::string& reward = {}) {
  std::vector<ByteArray> courses;
  for (const int kind : {ParkourVO::kNormalRun, ParkourVO::kMasterRun}) {
    const Course& own = (*role.Of<ParkourRuns>().courses)[kind];
    const auto best = RecordOf(kind);
    // The start is tested first, as a course that was not begun also has no end.
    const int status = own.began == 0 ? 0 : own.ended == 0 ? ParkourInfoVO::kRunning : ParkourInfoVO::kFinished;
    courses.push_back(Bytes(Varint{kind}, Varint{own.began}, Varint{own.ended}, Varint{own.next}, Varint{status},
                            best.name, Varint{best.seconds}));
  }
  // The number of courses goes ahead of them, and the order of the values is the message's format.
  session.Answer(ProtocolOut::CMD_PARKOUR_INFO, Short(courses.size()), courses, Varint{*role.Of<ParkourRuns>().running},
                 Varint{rank}, reward);
}

// 0 when nothing is in the way. The master's course is for those who are quick on the normal one.
int ObstacleToRace(Role& role, int kind) {
  constexpr int kQuickParam = 307;
  auto& courses = *role.Of<ParkourRuns>().courses;
  // Stays valid when courses[kind] below adds an entry, as a map does not move its elements.
  const Course& normal = courses[ParkourVO::kNormalRun];
  // Must come before courses[kind], which would otherwise store a course for any number a client
  // sends.
  if (kind != ParkourVO::kNormalRun && kind != ParkourVO::kMasterRun) return ErrorCode::ERR_CONDITION_FAIL;
  if (!IsUnderWay(ActivityId::kParkour)) return ErrorCode::ERR_ACTIVITY_UN_OPEN;
  // Only a finished course is barred for the day. One still being run may be started again.
  if (courses[kind].ended != 0) return ErrorCode::ERR_PARKOUR_FINISHED;
  if (kind == ParkourVO::kNormalRun) return 0;
  if (normal.ended == 0) return ErrorCode::ERR_PARKOUR_NORMAL_UNFINISHED;
  // The limit itself still counts as quick: with a limit of 300, a run from 1000 to 1300 opens the
  // master's course and one to 1301 does not.
  return normal.ended - normal.began > G::ParamInt(kQuickParam) ? ErrorCode::ERR_PARKOUR_NORMAL_TIME_FAIL : 0;
}

void StartRace(Session& session, Role& role, ByteArray& command) {
  constexpr std::uint8_t kStarted = 1;
  const int kind = command.ReadInt();
  // A number other than 0 is the error to send. Past this point the course is replaced as a whole,
  // so starting again also forgets the runners already passed.
  if (const int obstacle = ObstacleToRace(role, kind)) return session.Refuse(obstacle);
  (*role.Of<ParkourRuns>().courses)[kind] = {.began = NowInSeconds()};
  *role.Of<ParkourRuns>().running = kind;
  TellRaces(session, role);
  session.Answer(ProtocolOut::CMD_PARKOUR_START, kStarted);
}

void FinishRace(Session& session, Role& role, int kind, Course& course) {
  constexpr int kExperience = 12'000, kCopper = 3'000;
  // Set first, because RaceTime reads it for this role, too, when the ranking is counted below.
  course.ended = NowInSeconds();
  const int took = course.ended - course.began;
  auto& best = Realm().Of<ParkourRecords>().byCourse[kind];
  // An equal time does not replace the record, so whoever ran it first keeps it.
  if (best.seconds == 0 || took < best.seconds) best = {role.name, took};
  // Counts only those strictly faster, so the role does not count himself and equals share a rank:
  // with two faster he is third.
  const auto faster = std::ranges::count_if(People(), [=](const auto& one) {  // as the ranking lists them
    const int other = RaceTime(*one, kind);
    return other > 0 && other < took;
  });
  // The kind serves as a factor: a kind of 2 makes 24000 and 6000 before WithShare gets the text.
  // The same text is then given and shown.
  const auto reward =
      WithShare(role, G::Format("100001|{0},100002|{1}", kExperience * kind, kCopper * kind), pay::kRace * kind);
  Give(session, role, reward);
  TellRaces(session, role, static_cast<int>(faster) + 1, reward);
  CountActivity(session, role, ActivityId::kParkour);
}

void PassRunner(Session& session, Role& role, ByteArray& command) {
  constexpr std::uint8_t kPassed = 1;
  // The runner must be read even when the race is ignored below, as both numbers are checked
  // together.
  const int kind = command.ReadInt(), runner = command.ReadInt();
  if (kind != *role.Of<ParkourRuns>().running || kind == ParkourVO::kNoRun) return;  // he just talks
  Course& course = (*role.Of<ParkourRuns>().courses)[kind];
  // Running still names the course after its end. Without this test, next would lie past the last
  // runner and at() would throw.
  if (course.ended != 0) return;
  const auto runners = Runners(kind);
  // The runners have to be met in the order of the list; another one is refused and leaves the
  // progress as it was.
  if (runners.at(course.next) != runner) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  session.Answer(ProtocolOut::CMD_PARKOUR_NEXT, kPassed);
  // In a list of 5, passing the last one raises next from 4 to 5, which ends the race. FinishRace
  // then sends the state itself, with rank and reward.
  if (++course.next == std::ssize(runners)) return FinishRace(session, role, kind, course);
  TellRaces(session, role);
}

// With the hours, as the last judge then lets nobody pass.
void EndRace(Session& session, Role& role) {
  // Called every second, so the cheap tests come first and most calls end at one of them.
  auto& [courses, running] = role.Of<ParkourRuns>();
  if (*running == ParkourVO::kNoRun) return;
  Course& course = (*courses)[*running];
  if (course.ended != 0) return;
  const auto opening = OpeningNow(ActivityId::kParkour);
  // The opening is in milliseconds and the start in seconds: one that begins at 7200000 keeps a
  // race begun at 7200 or later. A race left from an earlier opening is dropped even if a new one
  // is under way.
  if (opening && course.began >= opening->begins / 1000) return;
  // Clears the start and the progress as well, so the course counts as never run and may be
  // started in a later opening.
  course = {};
  *running = ParkourVO::kNoRun;
  TellRaces(session, role);
  session.Answer(ProtocolOut::CMD_MARQUEE_MSG, "时辰已到，未完成的竞速不计成绩");
}

void AskRaces(Session& session, Role& role, ByteArray&) { TellRaces(session, role); }

// The words that beasts leave while they are collected

struct Words {
  // Not tied to a day or week, so a row's limit holds for as long as the role keeps this.
  std::map<int, int> exchanged;  // by row

  void Fields(auto& f) { f("exchanged", exchanged); }
};

// Clients count a day more until five in the morning.
std::vector<G::Row<G::WordCollectPo>> WordRows() {
  // The difference of the two day counts makes up for that extra day: with calendar day 10 and
  // game day 9 it adds 1 to the opening date. Both ends of a row's span belong to it.
  const int day = OpenDate() + CalendarDay() - GameDay();
  return G::Where(G::All<G::WordCollectPo>(),
                  [=](const auto& row) { return row->openTime <= day && day <= row->closeTime; });
}

void TellWords(Session& session, Role& role) {
  S2CWordCollectList list;
  for (const auto& [row, times] : role.Of<Words>().exchanged) list.wordCollect.push_back({row, times});
  session.Answer(list);
}

void ExchangeWords(Session& session, Role& role, const C2SWordCollectBuy& asked) {
  // Searches only the open rows, so a row whose time is over is refused like one that does not
  // exist.
  const auto row = G::FirstWhere(WordRows(), [&](const auto& one) { return one->id == asked.wordCollectId; });
  if (!row) return session.Refuse(ErrorCode::ERR_ACTIVITY_UN_OPEN);
  int& times = role.Of<Words>().exchanged[row->id];
  // One exchange at a time. A row with a count of 0 has no limit.
  if (asked.num != 1 || (row->count > 0 && times >= row->count)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const auto words = G::WordCollectProxy::GetCostItemInfo(*row);
  const auto has = [&](const G::Reward& word) { return Held(role, word.itemId) >= word.itemNum; };
  // All words are checked before the first is paid, so a missing one does not cost the player the
  // others.
  if (!std::ranges::all_of(words, has)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Also before paying, as the words would be gone while the reward found no place.
  if (!HasRoom(session, role)) return;
  for (const auto& [word, count] : words) Pay(session, role, word, count);
  Give(session, role, row->reward);
  ++times;
  TellWords(session, role);
}

void LeaveWord(Session& session, Role& role, const G::NewMonsterPo&) {
  constexpr int kOneIn = 4;
  static Dice dice(5);
  // A set, so a word needed by several rows is not more likely to drop than the rest.
  std::set<int> words;
  for (const auto& row : WordRows()) {
    for (const auto& word : G::WordCollectProxy::GetCostItemInfo(*row)) words.insert(word.itemId);
  }
  // The roll goes over four times as many numbers as there are words, and only the low ones hit:
  // with 5 words it runs up to 20 and a word drops below 5. With no open row the count is 0 and
  // nothing drops.
  const int count = static_cast<int>(words.size()), word = dice(0, count * kOneIn);
  if (word < count) Give(session, role, *std::next(words.begin(), word), 1);
}

// The wanted, who stand where all can meet them

int KindOfLead(const G::NewMonsterPo& row) {
  using Leads = G::SsFeQdActivityProxy;
  // The monster's game system decides which page of leads it belongs to. Monsters of other systems
  // get kNone, which CountWanted uses to pass over them.
  if (row.gameSystemId == ActivityId::kFaE) return Leads::GetTypeByIndex(Leads::Page::SsFe);
  return row.gameSystemId == ActivityId::kDaoBaoQiangDao ? Leads::GetTypeByIndex(Leads::Page::Qd) : Leads::kNone;
}

S2CMapRefreshLead TellMaps(const Role&, const C2SMapRefreshLead& asked) {
  // A set, so a map with several of the wanted is listed once.
  std::set<int> maps;
  for (const auto row : G::All<G::NewMonsterPo>()) {
    if (KindOfLead(*row) == asked.type) maps.insert(row->sceneId);
  }
  S2CMapRefreshLead leads{asked.type};
  for (const int map : maps) leads.mapCatalog.push_back({map});
  return leads;
}

S2CMonsterRefreshLead TellWanted(const Role&, const C2SMonsterRefreshLead& asked) {
  S2CMonsterRefreshLead leads{asked.tempSceneId, asked.type};
  const auto ground = CommonGround(asked.tempSceneId);
  for (const Creature& one : ground->creatures) {
    // Those lying dead are left out, as are creatures of the other kind. Each creature's row must
    // exist in the monster table, since it is read without a test.
    if (one.health == 0 || KindOfLead(*Find<G::NewMonsterPo>(one.row)) != asked.type) continue;
    leads.monsterCatalog.push_back({ground->uid, one.id, one.row, Hundredth(one.place.x).value,
                                    Hundredth(one.place.y).value, Hundredth(one.place.z).value});
  }
  return leads;
}

S2CMapIsJoin LetIn(const Role& role, const C2SMapIsJoin& asked) {
  const auto scene = Find<G::ScenePo>(asked.tempSceneId);
  // An unknown scene lets nobody in. The level is that of the scene asked for, while the map's id
  // is only sent back.
  return {asked.mapId, scene && role.level >= scene->mapLv};
}

// Whoever punishes the wicked helps their victims.
void CountWanted(Session& session, Role& role, const G::NewMonsterPo& prey) {
  if (KindOfLead(prey) == G::SsFeQdActivityProxy::kNone) return;
  // Past the recommended number a kill brings neither reward nor count: with 10 recommended, it
  // still pays while DoneToday gives 9.
  if (DoneToday(role, prey.gameSystemId) >= Find<G::GameSystemPo>(prey.gameSystemId)->recommendTimes) return;
  constexpr int kHonour = 10;
  Give(session, role, G::ResourcePointType::CHIVALROUS, kHonour);
  Give(session, role, G::ResourcePointType::SEAL, kHonour);
  CountActivity(session, role, prey.gameSystemId);
  // Kills for one of the two systems count for a second activity as well.
  if (prey.gameSystemId == ActivityId::kFaE) CountActivity(session, role, ActivityId::kShangShan);
}

}  // namespace

// Common people are as quick as they are strong.
int RaceTime(const Role& role, int course) {
  constexpr int kSlowest = 120;
  // At level 50 this gives 70 for course 1 and 140 for course 2. From level 120 on it is 0 or
  // less, which callers take as no time at all and leave out.
  if (role.common) return (kSlowest - role.level) * course;
  // Reads without adding an entry, as the role is const here. A course that was not run or not
  // finished gives 0.
  const Course run = G::ValueOr(*role.Of<ParkourRuns>().courses, course);
  return run.ended == 0 ? 0 : run.ended - run.began;
}

void ServeGames(GameServer& server) {
  constexpr int kSecond = 1000;
  ServeDraws(server);
  ServeQuizzes(server);
  server.OnRole(ExchangeWords);
  server.OnRole(LetIn);
  server.OnRole(TellMaps);
  server.OnRole(TellWanted);
  OnKill(CountWanted);
  OnKill(LeaveWord);
  server.OnRole({{ProtocolIn::CMD_PARKOUR_INFO, AskRaces},
                 {ProtocolIn::CMD_PARKOUR_NEXT, PassRunner},
                 {ProtocolIn::CMD_PARKOUR_START, StartRace}});
  // Wrapped because TellRaces has two more parameters, and their defaults are lost when a function
  // is passed by name.
  server.OnDay([](Session& session, Role& role) { TellRaces(session, role); });
  server.Every(kSecond, EndRace);
  server.OnEntry(TellWords);
  server.OnPromotion([](Role& role) { Pack(role, {{108601, 4}, {108602, 5}, {108603, 3}, {108604, 6}}); });
}
