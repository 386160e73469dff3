/*
 * Runs two team battles, the arena and the battlefield, from the search for players to the
 * rewards. A lobby gathers the sides and, when a lineup is complete, starts a match with callbacks
 * for arrival, kills and the end. The callback for the end reads the tallies while the role still
 * has its ground, adds to the role's lasting record, gives honour and sends the results. Daily
 * boxes, tasks, statistics and praise live on in the role's own data, where later requests find
 * them.
 */
#include "config/StaticGroup.h"
#include "config/helpers/BattleScenes.h"
#include "config/records/BattleTaskPo.h"
#include "config/records/SystemParamPo.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "standin/server/Belongings.h"
#include "standin/server/Lobby.h"
#include "standin/server/Today.h"
#include "standin/server/dungeons/Dungeons.h"
#include "standin/server/mail/Mail.h"
#include "standin/server/pvp/Pvp.h"
#include "standin/server/quests/Quests.h"
#include "util/Lists.h"
#include "util/Text.h"

// The activity arena and the MingGuang battlefield.

namespace {

using Kinds = G::YULActivityBattleProxy;

struct Record {
  int score = 0, wins = 0;
  // Wins of the day, which open the boxes; `wins` counts on without regard to days.
  Today<int> won;
  // The numbers of the boxes taken that day, counted from 0.
  Today<std::set<int>> boxes;

  void Fields(auto& f) { f("score", score, "wins", wins, "won", won, "boxes", boxes); }
};
// A type of its own, so that the role holds the arena's record apart from the battlefield's.
struct ArenaRecord : Record {};

struct Order {
  // `id` is the role's own running number for it, by which requests name it; `task` is the row in
  // the tables.
  int id = 0, task = 0, progress = 0;

  void Fields(auto& f) { f("id", id, "task", task, "progress", progress); }
};

struct MingGuangRecord : Record {
  std::vector<Order> orders;
  Today<int> accepted;
  // The last id given to an order. It grows even after orders are erased, so an old id doesn't
  // come to mean another task.
  int newest = 0;

  void Fields(auto& f) {
    Record::Fields(f);
    f("orders", orders, "accepted", accepted, "newest", newest);
  }
};

// Both battles last `kSeconds`, and TellTimes counts back from the end by it. A battle of another
// length would need that changed too.
constexpr int kGoal = 6, kSeconds = 180;

// Sides count from 0 and camps from 1, with 0 for no victor. If a role of side 0 has lost, 2 - 0
// names camp 2; if one of side 1 has lost, 2 - 1 names camp 1.
int CampThatWon(const Role& role, int won) { return won < 0 ? 0 : won == 1 ? SideOf(role) + 1 : 2 - SideOf(role); }

// How long until the first blow, and then until the last.
void TellTimes(Session& session, const Role& role, const std::function<void(Session&, int status, int seconds)>& tell) {
  enum { kCountDown, kStarted };
  const Run& run = role.ground->run;
  if (run.over) return;
  // In milliseconds. If the end is 190000 away, the first blow is 10000 away, and a countdown of
  // 10 seconds is told.
  const std::int64_t begins = run.ends - kSeconds * 1000, wait = begins - Now();
  if (wait <= 0) return tell(session, kStarted, static_cast<int>(run.ends - Now()) / 1000);
  tell(session, kCountDown, static_cast<int>(wait) / 1000);
  // The timer holds the ground itself, so a later ground can't take its address and pass for the
  // same one.
  session.After(static_cast<int>(wait), [&session, &role, ground = role.ground, tell] {
    if (role.ground == ground) tell(session, kStarted, kSeconds);  // else it was left before it began
  });
}

// Whoever has the most kills, and whoever has fallen least.
std::pair<const Role*, const Role*> Best(const Role& role) {
  // There must be at least one tally, as both results are dereferenced. Among equals the first in
  // the list is taken, and one role may be both.
  const auto all = Tallies(role);
  const auto most = std::ranges::max_element(all, {}, [](const auto& one) { return one.second.kills; });
  const auto least = std::ranges::min_element(all, {}, [](const auto& one) { return one.second.deaths; });
  return {most->first, least->first};
}

// The activity arena.

void SendArena(Session& session, Role& role) {
  constexpr std::int16_t kShownAtOnce = 0;
  const auto& record = role.Of<ArenaRecord>();
  session.Answer(ProtocolOut::CMD_ARENA_INFO, Varint{record.score}, Varint{record.wins}, kShownAtOnce);
}

// One for each of the first wins of a day.
void SendBoxes(Session& session, Role& role) {
  enum { kTaken, kReady, kNotYet };
  auto& record = role.Of<ArenaRecord>();
  const auto state = [&](int box) {
    // With two wins, boxes 0 and 1 are ready and box 2 is not yet. A box that was taken shows as
    // taken whatever the wins.
    return record.boxes->contains(box) ? int{kTaken} : *record.won > box ? int{kReady} : int{kNotYet};
  };
  session.Answer(ProtocolOut::CMD_ARENA_BOXINFO, state(0), state(1), state(2));
}

// Indexed by box. Commas part the entries within a prize, so that EndDay can join several prizes
// into one list.
constexpr const char* kPrizes[] = {"100002|5000", "100002|10000,101001|3", "100002|20000,101003|1"};

void OpenBox(Session& session, Role& role, ByteArray& command) {
  auto& record = role.Of<ArenaRecord>();
  const int box = command.ReadInt();
  // The number comes from the client, so its range is checked before it serves as an index.
  if (box < 0 || box >= std::ssize(kPrizes) || *record.won <= box) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Claim gets the day's set along with the prize, as nothing above asks whether the box was taken
  // already.
  if (Claim(session, role, *record.boxes, box, kPrizes[box])) session.Answer(ProtocolOut::CMD_ARENA_OPENBOX);
}

// The boxes that a day's wins have opened, and that he hasn't.
void EndDay(Role& role, const int& won) {
  // If no set is left from that day, no box was taken.
  const auto taken = role.Of<ArenaRecord>().boxes.TakeLast().value_or(std::set<int>());
  std::vector<std::string> left;
  // Wins beyond the number of boxes bring nothing more. With five wins and box 0 taken, the prizes
  // of boxes 1 and 2 are posted.
  for (int box = 0; box < std::min<int>(won, std::size(kPrizes)); ++box) {
    if (!taken.contains(box)) left.emplace_back(kPrizes[box]);
  }
  if (left.empty()) return;
  Post(role, "生死斗奖励", "昨日你尚有胜场宝箱未领，特此送上。", G::text::Join(left, ","));
}

void DescribeArena(Session& session, Role& role) {
  TellTimes(session, role, [](Session& to, int status, int seconds) {
    to.Answer(ProtocolOut::CMD_ARENA_STATUS, Varint{status}, Varint{seconds});
  });
  // The points are sent crosswise, because the points of one side are the deaths of the other.
  const auto [left, right] = role.ground->run.points;
  session.Answer(ProtocolOut::CMD_ARENA_KILL_INFO, Varint{right}, Varint{left});  // how many of a side have died
}

void CountArenaKill(Role& victor, Role&) {
  const auto [left, right] = victor.ground->run.points;
  ShowOn(*victor.ground, Packet(ProtocolOut::CMD_ARENA_KILL_INFO, Varint{right}, Varint{left}));
}

void SettleArena(Session& session, Role& role, int won) {
  constexpr int kForWin = 30, kForLoss = 10, kForKill = 5;
  const int camp = CampThatWon(role, won);
  const auto [fiercest, toughest] = Best(role);
  std::vector<ByteArray> rows;
  // A victor with 3 kills gets 30 + 15 = 45, a loser with as many 10 + 15 = 25. Without a victor
  // `camp` is 0, which matches no side, so both sides get the lesser sum.
  const auto yields = [&](const Role& one, const Tally& tally) {
    return (SideOf(one) + 1 == camp ? kForWin : kForLoss) + tally.kills * kForKill;
  };
  for (const auto& [one, tally] : Tallies(role)) {
    rows.push_back(Bytes(one->id, one->name, Varint{SideOf(*one) + 1}, Varint{one->clan}, Varint{one->level},
                         Varint{tally.kills}, Varint{tally.deaths}, Varint{SideOf(*one) + 1 == camp ? kForWin : 0},
                         Varint{one->gender}, Varint{yields(*one, tally)}));
  }
  const auto [left, right] = role.ground->run.points;
  session.Answer(ProtocolOut::CMD_ARENA_FINISH, Varint{camp}, Varint{right}, Varint{left}, fiercest->id, toughest->id,
                 Short(rows.size()), rows);
  auto& record = role.Of<ArenaRecord>();
  // Only a victory touches the record, while honour is given for a defeat too.
  if (won == 1) {
    record.score += kForWin;
    ++record.wins;
    ++*record.won;
  }
  Give(session, role, kHonour, yields(role, role.Of<Tally>()));
  // Sent after the record has changed, since both messages are worked out from it.
  SendArena(session, role);
  SendBoxes(session, role);
}

// Shared by real matches and practice, which differ in `ended` alone. Practice brings its own, so
// its result leaves score, wins and honour as they were.
void BeginArena(const std::array<std::vector<Role*>, 2>& sides, void (*ended)(Session&, Role&, int won)) {
  BeginMatch({.scene = G::ArenaScene(),
              .seconds = kSeconds,
              .sides = sides,
              .ended = ended,
              .goal = kGoal,
              .arrived = DescribeArena,
              .felled = CountArenaKill});
}

// Whoever holds an errand for it gets to know the arena: at once, against common people, and for nothing.
void Practise(Session& session, Role& role, ByteArray&) {
  constexpr int kErrand = 178;
  constexpr std::size_t kEach = 3;
  if (IsAside(role) || !Has(role, G::ParamInt(kErrand))) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  std::array<std::vector<Role*>, 2> sides{{{&role}, {}}};
  // The other side is filled first, so that there is somebody to fight. Five others make three
  // against three; if just two are found, the role faces both alone.
  for (Role* one : Opponents(role, 2 * kEach - 1)) sides.at(sides.at(1).size() < kEach ? 1 : 0).push_back(one);
  BeginArena(sides, [](Session& its, Role&, int won) {
    its.Answer(ProtocolOut::CMD_MARQUEE_MSG, won == 1 ? "演练得胜" : "演练结束，来日再战");
  });
}

void PractiseRaid(Session& session, Role& role, ByteArray&) {
  constexpr int kErrand = 180, kDungeon = 4102;
  if (IsAside(role) || !Has(role, G::ParamInt(kErrand))) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  EnterDungeon(session, role, kDungeon);
  // Asked again because the role may not have got in; then there is no run of his to mark.
  if (IsAside(role)) role.ground->run.forNothing = true;
}

// `found` and `again` speak to one player, `confirmed` and `refused` to the whole lineup.
// `complete` hands the sides over to a battle, with SettleArena for its end.
Lobby arena({.found =
                 [](const Lineup& lineup, Role& player) {
                   std::vector<ByteArray> rows;
                   for (const Role* one : lineup.All()) {
                     // The player is in the list too, with the camp of each, so that he can tell
                     // friends from foes.
                     rows.push_back(Bytes(one->id, one->name, Varint{one->clan}, Varint{lineup.CampOf(*one)},
                                          Varint{one->gender}));
                   }
                   Tell(player.id, ProtocolOut::CMD_ARENA_START, lineup.id, Short(rows.size()), rows);
                 },
             .confirmed =
                 [](const Lineup& lineup, const Role& ready) {
                   for (const Role* one : lineup.All()) Tell(one->id, ProtocolOut::CMD_ARENA_READY, ready.id);
                 },
             .refused =
                 [](const Lineup& lineup, const Role& by) {
                   for (const Role* one : lineup.All()) Tell(one->id, ProtocolOut::CMD_ARENA_MATCH_CANCELL, by.id);
                 },
             .again = [](const Role& player) { Tell(player.id, ProtocolOut::CMD_ARENA_BEGIN_MATCH); },
             .complete = [](const Lineup& lineup) { BeginArena(lineup.sides, SettleArena); }});

// The MingGuang battlefield.

constexpr int kForKill = 100, kGoalOfCamp = 1000;

void SendMingGuang(Session& session, Role& role) {
  const auto& record = role.Of<MingGuangRecord>();
  session.Answer(ProtocolOut::CMD_MINGGUANG_MYSCORE, Varint{record.score}, Varint{record.wins});
}

G::GamePacket CampScores(const Ground& ground) {
  // Unlike in the arena, the points are not crossed: each camp is shown what it has gained itself.
  const auto [blue, red] = ground.run.points;
  return Packet(ProtocolOut::CMD_MINGGUANG_TOTALSCOREINFO, Short(blue), Short(red), Byte(0), Byte(0));
}

void DescribeMingGuang(Session& session, Role& role) {
  // Camps are told by body, and before the times and scores. On the wire they count from 1.
  for (const auto& [one, tally] : Tallies(role)) {
    session.Answer(ProtocolOut::CMD_MINGGUANG_CAMP, Varint{one->body}, Byte(SideOf(*one) + 1));
  }
  TellTimes(session, role, [](Session& to, int status, int seconds) {
    to.Answer(ProtocolOut::CMD_MINGGUANG_STATUS, Byte(status), Varint{seconds});
  });
  session.Send(CampScores(*role.ground));
}

void CountMingGuangKill(Role& victor, Role&) {
  // 1000 * 8 / 10 = 800, which is eight kills at 100 points.
  constexpr int kNearly = kGoalOfCamp * 8 / 10;
  const Ground& ground = *victor.ground;
  ShowOn(ground, CampScores(ground));
  ShowOn(ground, Packet(ProtocolOut::CMD_MINGGUANG_CONTINUEKILLNUMBROAD, victor.name, Byte(victor.Of<Tally>().streak)));
  // Equality rather than "at least", so that it is told at the eighth kill and not again at the
  // ninth. This works as long as the worth of a kill divides 800.
  if (ground.run.points.at(SideOf(victor)) == kNearly) {
    ShowOn(ground, Packet(ProtocolOut::CMD_MINGGUANG_CAMPSCOREBROAD, Byte(SideOf(victor) + 1)));
  }
}

// Of the last battle, as it stood when the role looked or left. Each row ends in what has been contributed.
struct Statistics {
  // Kept as finished bytes, so that they can be sent when the battle and its fighters are gone.
  std::vector<ByteArray> rows;

  void Note(const Role& role) {
    // A new look replaces the old rows, or fighters would be listed twice.
    rows.clear();
    for (const auto& [one, tally] : Tallies(role)) {
      rows.push_back(Bytes(Byte(one->camp), one->name, Byte(one->clan), Varint{tally.kills}, Varint{tally.assists},
                           Varint{tally.kills * kForKill}));
    }
  }
};

void SendStatistics(Session& session, Role& role, ByteArray&) {
  Statistics& board = role.Of<Statistics>();
  // Without a camp there is no battle to read, so the rows of the last look or of SettleMingGuang
  // stay. They are empty if there was none.
  if (role.camp != 0) board.Note(role);
  const Tally& own = role.Of<Tally>();
  session.Answer(ProtocolOut::CMD_MINGGUANG_INFO_LIST, Varint{own.kills}, Varint{own.assists},
                 Varint{own.kills * kForKill}, Byte(board.rows.size()), board.rows);
}

// Tasks, which go on from one battle to the next.

enum TaskKind { kKills = 1, kWins, kBattles };

void SendTasks(Session& session, Role& role) {
  enum { kOpen, kDone };
  auto& record = role.Of<MingGuangRecord>();
  std::vector<ByteArray> rows;
  for (const Order& order : record.orders) {
    // Worked out from the progress at each sending, so there is no flag to keep in step with it.
    const bool done = order.progress >= G::Find<G::BattleTaskPo>(order.task)->count;
    // The last byte is the place in the list, from 0, as the row itself isn't in `rows` yet.
    rows.push_back(Bytes(Varint{order.id}, Varint{order.task}, Short(order.progress), Byte(done ? kDone : kOpen),
                         Byte(rows.size())));
  }
  session.Answer(ProtocolOut::CMD_MINGGUANG_TASKLIST, Byte(*record.accepted), Byte(rows.size()), rows);
}

// `kNone` answers a task that doesn't exist or can't be had, `kNotNow` one that must wait: for
// another day when accepting, for more progress when claiming.
constexpr std::uint8_t kGranted = 1, kNone = 2, kNotNow = 3;
// Counts what was accepted in a day, not what is held. Dropping or finishing a task doesn't make
// room for another that day.
constexpr int kTasksADay = 3;

void OfferTasks(Session& session, Role& role, ByteArray&) {
  auto& record = role.Of<MingGuangRecord>();
  std::vector<Varint> offers;
  for (const auto task : G::All<G::BattleTaskPo>()) {
    // A task that is held isn't offered, but it returns to the list once it has been finished or
    // dropped.
    if (std::ranges::count(record.orders, task->id, &Order::task) == 0) offers.push_back({task->id});
  }
  if (*record.accepted >= kTasksADay) return session.Answer(ProtocolOut::CMD_MINGGUANG_ACCEPTLIST, kNone);
  session.Answer(ProtocolOut::CMD_MINGGUANG_ACCEPTLIST, kGranted, Byte(offers.size()), offers);
}

void AcceptTask(Session& session, Role& role, ByteArray& command) {
  auto& record = role.Of<MingGuangRecord>();
  const int task = command.ReadInt();
  // The client names the task, so it must exist in the tables; SendTasks and the others use its
  // row without asking. It can't be held twice at once.
  if (!G::Find<G::BattleTaskPo>(task) || std::ranges::count(record.orders, task, &Order::task) > 0) {
    return session.Answer(ProtocolOut::CMD_MINGGUANG_ACCEPTONE, kNone);
  }
  if (*record.accepted >= kTasksADay) return session.Answer(ProtocolOut::CMD_MINGGUANG_ACCEPTONE, kNotNow);
  record.orders.push_back({++record.newest, task});
  // The count is raised as it is sent. The last number is the place of the new order: the second
  // task held is at 1.
  session.Answer(ProtocolOut::CMD_MINGGUANG_ACCEPTONE, kGranted, Byte(++*record.accepted), Varint{record.newest},
                 Varint{task}, Varint{static_cast<int>(record.orders.size()) - 1});
}

void EndTask(Session& session, Role& role, int id, bool rewarded) {
  // Claiming and dropping share all steps, but the client expects the answer under the command
  // that it sent.
  const int answer = rewarded ? ProtocolOut::CMD_MINGGUANG_GETAWARD : ProtocolOut::CMD_MINGGUANG_DROPTASK;
  auto& orders = role.Of<MingGuangRecord>().orders;
  const auto order = std::ranges::find(orders, id, &Order::id);
  if (order == orders.end()) return session.Answer(answer, kNone);
  const auto task = G::Find<G::BattleTaskPo>(order->task);
  // Dropping is allowed at any progress, a reward only at the full count.
  if (rewarded && order->progress < task->count) return session.Answer(answer, kNotNow);
  if (rewarded) Give(session, role, task->award);
  // Erased in both cases, so that one order can't be rewarded twice.
  orders.erase(order);
  session.Answer(answer, kGranted, Varint{id});
}

// Who has praised whom after a battle.
struct Honours {
  // Weak, so that the memory of a battle doesn't keep its ground alive.
  std::weak_ptr<Ground> ground;
  std::map<int, std::int64_t> who;  // by kind
  // Sets of role ids, so that praise from the same role counts once.
  std::map<int, std::set<std::int64_t>> praised;
};
struct LastHonours {
  // Shared with the others who fought there, so each praise adds to one common count. It is null
  // until a battle has been settled.
  std::shared_ptr<Honours> all;
};

// One for all who have fought there.
std::shared_ptr<Honours> HonoursOf(const std::shared_ptr<Ground>& ground) {
  static std::shared_ptr<Honours> newest;
  // The first role to be settled makes it, and those who follow from the same ground get the same
  // one. A ground that is gone locks to null and so doesn't match a living one.
  if (!newest || newest->ground.lock() != ground) newest = std::make_shared<Honours>(Honours{.ground = ground});
  return newest;
}

void SettleMingGuang(Session& session, Role& role, int won) {
  constexpr int kForWin = 30, kForLoss = 10;
  enum { kMostKills = 1, kLeastDeaths };
  // A battle without a victor yields the same as a defeat.
  const int camp = CampThatWon(role, won), gain = won == 1 ? kForWin : kForLoss;
  const auto [fiercest, toughest] = Best(role);
  const auto honour = [](int kind, const Role& one, std::int64_t value) {
    return Bytes(Byte(kind), Byte(SideOf(one) + 1), one.name, Byte(one.clan), Byte(one.gender), value);
  };
  const std::vector rows{honour(kMostKills, *fiercest, fiercest->Of<Tally>().kills),
                         honour(kLeastDeaths, *toughest, toughest->Of<Tally>().deaths)};
  // Taken while the role still stands on the ground, since Praise comes later and has nothing else
  // to go by.
  role.Of<LastHonours>().all = HonoursOf(role.ground);
  role.Of<LastHonours>().all->who = {{kMostKills, fiercest->id}, {kLeastDeaths, toughest->id}};
  // The last chance to note the rows, as SendStatistics can't renew them without a camp.
  role.Of<Statistics>().Note(role);
  const int kills = role.Of<Tally>().kills;
  auto& record = role.Of<MingGuangRecord>();
  record.score += gain;
  record.wins += won == 1;
  for (Order& order : record.orders) {
    const auto task = G::Find<G::BattleTaskPo>(order.task);
    // Kills add their number, a wins task adds 1 or 0, and a battles task adds 1 even for a
    // defeat.
    const int more = task->type == kKills ? kills : task->type == kWins ? int{won == 1} : 1;
    // Held at the count: at 8 of 10, five more kills make 10 and not 13.
    order.progress = std::min(order.progress + more, task->count);
  }
  // A victory with 3 kills gives 30 + 15 = 45 honour. The 300 that is shown as contribution is for
  // display and isn't given.
  Give(session, role, kHonour, gain + kills * 5);
  session.Answer(ProtocolOut::CMD_MINGGUANG_END_RESULT, Varint{gain}, Varint{kills}, Varint{role.Of<Tally>().assists},
                 Varint{kills * kForKill}, Varint{gain + kills * 5});
  session.Answer(ProtocolOut::CMD_MINGGUANG_RANK_RESULT, Byte(camp), Byte(rows.size()), rows);
  SendMingGuang(session, role);
  // After the loop above, so that the client sees the new progress.
  SendTasks(session, role);
}

void Praise(Session& session, Role& role, ByteArray& command) {
  const int kind = command.ReadByte();
  const auto honours = role.Of<LastHonours>().all;
  // Refused before the first battle, for a kind that has no holder, and for praising oneself.
  if (!honours || !honours->who.contains(kind) || honours->who.at(kind) == role.id) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  auto& praised = honours->praised[kind];
  praised.insert(role.id);
  // Praising again isn't refused; it is answered with an unchanged number.
  session.Answer(ProtocolOut::CMD_MINGGUANG_ENDORSE, Byte(kind), Varint{static_cast<int>(praised.size())});
}

void SendPlaces(Session& session, Role& role, ByteArray&) {
  std::vector<ByteArray> rows;
  for (const Role* one : Present(*role.ground)) {
    // Told from the asker's view: whether one is of his camp, and whether it is himself.
    rows.push_back(Bytes(Hundredths(one->place), Byte(one->camp == role.camp), Byte(one == &role)));
  }
  session.Answer(ProtocolOut::CMD_MINGGUANG_GETCAMPLIST_POS, Byte(rows.size()), rows, Byte(0));
}

Lobby mingGuang({.found = [](const Lineup& lineup,
                             Role& player) { Tell(player.id, ProtocolOut::CMD_MINGGUANG_START, lineup.id); },
                 .confirmed =
                     [](const Lineup& lineup, const Role& ready) {
                       // How many of a side have confirmed. Both counts go to the whole lineup
                       // with each confirmation.
                       const auto count = [&](int side) {
                         return Byte(static_cast<int>(std::ranges::count_if(
                             lineup.sides.at(side), [&](const Role* one) { return lineup.ready.contains(one->id); })));
                       };
                       for (const Role* one : lineup.All()) {
                         Tell(one->id, ProtocolOut::CMD_MINGGUANG_READY, ready.id, count(0), count(1));
                       }
                     },
                 .refused =
                     [](const Lineup& lineup, const Role&) {
                       for (const Role* one : lineup.All()) Tell(one->id, ProtocolOut::CMD_MINGGUANG_READY_CANCELL);
                     },
                 .again = [](const Role& player) { Tell(player.id, ProtocolOut::CMD_MINGGUANG_RESTART_MATCH); },
                 .complete =
                     [](const Lineup& lineup) {
                       // `worth` makes a kill count 100 points, so ten kills make up the goal of
                       // 1000.
                       BeginMatch({.scene = G::MingGuangScene(),
                                   .seconds = kSeconds,
                                   .sides = lineup.sides,
                                   .ended = SettleMingGuang,
                                   .goal = kGoalOfCamp,
                                   .worth = kForKill,
                                   .arrived = DescribeMingGuang,
                                   .felled = CountMingGuangKill});
                     }});

// The lobby is a template argument, so one body serves both battles and each use is still a plain
// function. That needs lobbies with static storage.
template <Lobby& lobby, int kAnswer>
void BeginSearch(Session& session, Role& role, ByteArray&) {
  if (lobby.Join(session, role)) session.Answer(kAnswer);
}

template <Lobby& lobby, int kAnswer>
void EndSearch(Session& session, Role& role, ByteArray&) {
  // The role may still be waiting or may be in a lineup by now, so both are undone, and the answer
  // is the same.
  lobby.Leave(role);
  lobby.Refuse(role);  // the match that was found meanwhile
  session.Answer(kAnswer);
}

template <Lobby& lobby>
void Confirm(Session&, Role& role, ByteArray&) {
  lobby.Confirm(role);
}

template <Lobby& lobby>
void Refuse(Session&, Role& role, ByteArray&) {
  lobby.Refuse(role);
}

}  // namespace

void ServeActivityBattle(GameServer& server) {
  using In = ProtocolIn;
  using Out = ProtocolOut;
  server.OnRole(
      {{In::CMD_ARENA_BEGIN_MATCH, BeginSearch<arena, Out::CMD_ARENA_BEGIN_MATCH>},
       {In::CMD_ARENA_END_MATCH, EndSearch<arena, Out::CMD_ARENA_END_MATCH>},
       {In::CMD_ARENA_READY, Confirm<arena>},
       {In::CMD_ARENA_MATCH_CANCELL, Refuse<arena>},
       {In::CMD_ARENA_FAKE, Practise},
       {In::CMD_RAID_FAKE, PractiseRaid},
       {In::CMD_ARENA_BOXINFO, [](Session& session, Role& role, ByteArray&) { SendBoxes(session, role); }},
       {In::CMD_ARENA_OPENBOX, OpenBox},
       {In::CMD_MINGGUANG_BEGIN_MATCH, BeginSearch<mingGuang, Out::CMD_MINGGUANG_BEGIN_MATCH>},
       {In::CMD_MINGGUANG_END_MATCH, EndSearch<mingGuang, Out::CMD_MINGGUANG_END_MATCH>},
       {In::CMD_MINGGUANG_READY, Confirm<mingGuang>},
       {In::CMD_MINGGUANG_READY_CANCELL, Refuse<mingGuang>},
       {In::CMD_MINGGUANG_INFO_LIST, SendStatistics},
       {In::CMD_MINGGUANG_ENDORSE, Praise},
       {In::CMD_MINGGUANG_GETCAMPLIST_POS, SendPlaces},
       {In::CMD_MINGGUANG_TASKLIST, [](Session& session, Role& role, ByteArray&) { SendTasks(session, role); }},
       {In::CMD_MINGGUANG_ACCEPTLIST, OfferTasks},
       {In::CMD_MINGGUANG_ACCEPTONE, AcceptTask},
       {In::CMD_MINGGUANG_GETAWARD,
        [](Session& session, Role& role, ByteArray& command) { EndTask(session, role, command.ReadInt(), true); }},
       {In::CMD_MINGGUANG_DROPTASK,
        [](Session& session, Role& role, ByteArray& command) { EndTask(session, role, command.ReadInt(), false); }}});
  server.OnEntry(SendArena);
  server.Follow(SendBoxes);
  // `won` belongs to the base, so its plain member pointer would name Record. The cast ties it to
  // ArenaRecord, under which the role keeps the arena's wins.
  OnTurn(server, static_cast<Today<int> ArenaRecord::*>(&ArenaRecord::won), EndDay);
  server.OnEntry(SendMingGuang);
  // Lineups hold bare pointers to roles, so one who departs must leave both lobbies, whether he
  // waits or has been matched.
  server.OnDeparture([](Session&, Role& role) {
    for (Lobby* lobby : {&arena, &mingGuang}) {
      lobby->Leave(role);
      lobby->Refuse(role);
    }
  });
}
