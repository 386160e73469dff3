/*
 * Holds each role's main errand and his other quests, counts what he does for them and pays when
 * they are complete. Deeds arrive through Advance, from the server's own events or from
 * TakeReport, and go through Count, which stores the progress and calls Finish when a quest
 * needn't be handed in. Submit and Choose lead to Finish on the player's request. Finish pays,
 * starts what follows and calls Advance again, so one deed can complete several quests in a row.
 * These steps change the list of quests, so loops that may finish one go over a copy.
 */
#include "standin/server/quests/Quests.h"

#include <numeric>

#include "config/records/EquipBasicPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/SelectNodePo.h"
#include "features/items/ItemProxy.h"
#include "features/quests/FlyShoes.h"
#include "net/messages/Quests.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Pay.h"
#include "standin/server/Scenes.h"
#include "standin/server/Tables.h"
#include "standin/server/Today.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/dungeons/Trials.h"
#include "standin/server/equipment/Equipment.h"
#include "standin/server/friends/Friends.h"
#include "standin/server/guild/Guild.h"
#include "standin/server/mail/Mail.h"
#include "standin/server/martial/Arts.h"
#include "standin/server/martial/Martial.h"
#include "standin/server/pets/Pets.h"
#include "standin/server/pvp/Pvp.h"
#include "standin/server/quests/Fortunes.h"
#include "standin/server/teams/Teams.h"
#include "util/Lists.h"

namespace {

using G::TaskType;
using Deed = G::TaskFinishCondi;

struct Errand {
  int quest = 0, done = 0;      // how often its deed is done
  int rounds = 0;               // of its ring, today
  // Left out of Fields, unlike the others.
  std::int64_t readsUntil = 0;  // before that it isn't paid for what was done earlier

  // Most callers use the row unchecked, so a stored quest must exist in the table.
  G::Row<G::NewTaskPo> Row() const { return G::Find<G::NewTaskPo>(quest); }
  void Fields(auto& f) { f("quest", quest, "done", done, "rounds", rounds); }
};

struct Errands {
  Errand main{errand::kGreeting};  // its quest is 0 when the main line is over
  std::vector<Errand> others;
  // rounds counts the quests finished today, givenUp those dropped; together they choose the next
  // one in TakeUp.
  Today<std::map<int, int>> rounds, givenUp;  // by type
  Today<bool> raid;

  void Fields(auto& f) {
    // The main errand is written out as its quest and count, without its rounds.
    f("quest", main.quest, "done", main.done, "others", others, "rounds", rounds, "givenUp", givenUp, "raid", raid);
  }
};

// A copy, with the main errand first if there is one. Its counts are those of this moment, so
// whoever changes an errand looks it up again by its id.
std::vector<Errand> AllOf(const Role& role) {
  const auto& errands = role.Of<Errands>();
  std::vector<Errand> all = errands.others;
  if (errands.main.quest != 0) all.insert(all.begin(), errands.main);
  return all;
}

// The pointer leads into the role's own list and is good until a quest is added or removed. The
// test for 0 keeps a finished main line from being found as a quest.
Errand* ErrandOf(Role& role, int quest) {
  auto& errands = role.Of<Errands>();
  if (quest != 0 && errands.main.quest == quest) return &errands.main;
  const auto found = std::ranges::find(errands.others, quest, &Errand::quest);
  return found == errands.others.end() ? nullptr : &*found;
}

// What is counted as it is there at the moment, and counts once the quest is handed in.
std::optional<int> Present(const Role& role, const G::NewTaskPo& quest) {
  const Deed deed{quest.taskCondition};
  // Cut to what is needed, since Submit compares for equality: with 8 held and 5 wanted this gives
  // 5.
  if (deed == Deed::SubmitItem) return std::min(Held(role, quest.para1), quest.taskCondtionNum);
  if (deed == Deed::WuXueCollect) return std::min(CountCollected(role, quest), quest.taskCondtionNum);
  // Nothing means that the errand's own count holds.
  return {};
}

// The number to show and to compare, whichever way the quest is counted.
int Done(const Role& role, const Errand& errand) { return Present(role, *errand.Row()).value_or(errand.done); }

// What the role has done at any time, where that counts.
int Reached(const Role& role, const G::NewTaskPo& quest) {
  const auto worn = [](const auto& entry) {
    return G::ItemProxy::ContainerOf(entry.first) == G::ItemProxy::Container::Worn;
  };
  switch (Deed{quest.taskCondition}) {
    case Deed::WearArmor:
    case Deed::PutOnXEquipmentsBeyondLevelY:
      return static_cast<int>(std::ranges::count_if(role.items, worn));
    case Deed::StrengthenXEquipmentBeyondLevelY:
      return static_cast<int>(std::ranges::count_if(role.positions, [&](int level) { return level >= quest.para1; }));
    case Deed::EquipStrengthenLevel:
      return std::ranges::max(role.positions);
    case Deed::RoleLevel:
      return role.level;
    case Deed::FriendNum:
      return CountFriends(role);
    case Deed::JoinGuild:
      // Becomes 1 or 0, so a need of one is met by being in a guild.
      return GuildOf(role).id != 0;
    case Deed::Pet:
      return CountPets(role);
    case Deed::PetLevelNum:
      return HighestPet(role);
    case Deed::FinishShimen:  // who has done all of today's can do no more
      return (*role.Of<Errands>().rounds)[static_cast<int>(TaskType::Shi)];
    case Deed::ArenaNum:  // the same
      // All or nothing: the need itself once no fights are left today, and before that 0.
      return ArenaFightsLeft(role) == 0 ? quest.taskCondtionNum : 0;
    case Deed::EmbedXGemBeyondLevelY:
      return CountInlaid(role);
    case Deed::JingMaiTypeAllLevel:
      return std::accumulate(role.Of<Arts>().flow.begin(), role.Of<Arts>().flow.end(), 0,
                             [](int sum, const auto& meridian) { return sum + meridian.second.level; });
    case Deed::DragonTower:
      return HighestFloor(role);
    default:
      // Other deeds are counted as they happen, and Count ignores a 0.
      return 0;
  }
}

// The whole list goes out each time, so a single call is enough after several changes.
void SendQuests(Session& session, Role& role) {
  constexpr Varint kZero{0}, kRunning{1};
  std::vector<ByteArray> list;
  for (const Errand& errand : AllOf(role)) {
    list.push_back(
        Bytes(Varint{errand.quest}, kZero, Varint{Done(role, errand)}, kRunning, Varint{errand.rounds}, kZero));
  }
  session.Answer(ProtocolOut::CMD_TASK_LIST, Short(list.size()), list);
}

constexpr int kRing = 10;  // as many quests follow each other by themselves

// The most that can be finished in a day: 100 for the guild's, 20 for Shi, 10 for WuZhengRing and
// one for any other type.
int RoundsOf(TaskType type) {
  if (type == TaskType::GuildDaily) return 100;
  return type == TaskType::Shi ? 2 * kRing : type == TaskType::WuZhengRing ? kRing : 1;
}

// Quests of the hero's growth stay until the player hands them in.
bool IsHandedIn(const G::NewTaskPo& quest) {
  const TaskType type{quest.taskType};
  static const std::set kAlone{TaskType::Practice, TaskType::Darksteel, TaskType::Carnival};
  // Depends on the order of TaskType: whatever stands from EXPERIENCE on waits for the player,
  // except the three types above. Collecting arts waits in every type, because it is counted as of
  // the moment.
  return (type >= TaskType::EXPERIENCE && !kAlone.contains(type)) || Deed{quest.taskCondition} == Deed::WuXueCollect;
}

// Called in the order in which OnFinished and OnDeed added them, for every role.
std::vector<void (*)(Session& session, Role& role, int quest)> finished;
std::vector<void (*)(Session& session, Role& role, Deed deed)> counters;

// The next quest of that type, while today has one.
bool TakeUp(Session& session, Role& role, TaskType type) {
  auto& errands = role.Of<Errands>();
  const int rounds = (*errands.rounds)[static_cast<int>(type)];
  // Both ends of the level range are included.
  const auto fits = [&](G::Row<G::NewTaskPo> row) {
    return TaskType{row->taskType} == type && role.level >= row->minLv && role.level <= row->maxLv;
  };
  const auto rows = G::Where(G::All<G::NewTaskPo>(), fits);
  const bool busy =
      std::ranges::any_of(errands.others, [=](const Errand& one) { return TaskType{one.Row()->taskType} == type; });
  // One quest of a type at a time, so Finish has to drop the old one before it asks for the next.
  if (rows.empty() || busy || rounds >= RoundsOf(type)) return false;
  // A quest given up moves the choice on without using up a round. With 5 rows, 3 rounds done and
  // 1 given up it is place 4; with 2 given up it wraps to 0.
  const int next = rounds + (*errands.givenUp)[static_cast<int>(type)];
  // Shi has two rings a day, and the number shown starts again in the second: after 13 rounds it
  // is 3. The daily limit still goes by the full count.
  errands.others.push_back({rows.at(next % rows.size())->id, 0, type == TaskType::Shi ? rounds % kRing : rounds});
  SendQuests(session, role);
  return true;
}

template <TaskType kType>
void Ask(Session& session, Role& role, ByteArray&) {
  if (TakeUp(session, role, kType)) return;
  // Tells a used-up day from the other reasons, such as a level that doesn't fit or a quest still
  // held.
  const bool doneToday = (*role.Of<Errands>().rounds)[static_cast<int>(kType)] >= RoundsOf(kType);
  session.Refuse(doneToday ? ErrorCode::ERR_ACTIVITY_MAX_TIMES : ErrorCode::ERR_CONDITION_FAIL);
}

// Asking while such a quest is held isn't refused but answered with yes. After a failed attempt
// the client gets both the refusal from Ask and a no.
template <TaskType kType, int kReply>
void AskAndHear(Session& session, Role& role, ByteArray& command) {
  const auto holds = [&] {
    return std::ranges::any_of(role.Of<Errands>().others,
                               [](const Errand& one) { return TaskType{one.Row()->taskType} == kType; });
  };
  if (!holds()) Ask<kType>(session, role, command);
  session.Answer(kReply, Varint{holds()});
}

// Removes from the other quests alone, though the client is told in any case. For the main errand
// Finish has already put the next one in its place.
void Drop(Session& session, Role& role, int quest) {
  auto& errands = role.Of<Errands>();
  std::erase_if(errands.others, [=](const Errand& one) { return one.quest == quest; });
  session.Answer(ProtocolOut::CMD_TASK_DEL, Varint{quest});
}

std::string AwardOf(const Role& role, const G::NewTaskPo& quest) {
  return WithShare(role, quest.taskAwardId, pay::ShareOf(TaskType{quest.taskType}));
}

// Only a captain is given a team's errand, so whoever has gone along is paid with him.
void PayMates(const Role& captain, const G::NewTaskPo& quest) {
  for (Role* mate : TeamOf(captain)) {
    // Paid are those who are online and on the captain's ground, without the captain himself, whom
    // Finish pays.
    const SessionPtr session = mate == &captain || mate->ground != captain.ground ? nullptr : Online(mate->id);
    if (!session) continue;
    // It costs a mate one of his own rounds, so being led and leading share one daily limit.
    int& rounds = (*mate->Of<Errands>().rounds)[quest.taskType];
    if (rounds >= RoundsOf(TaskType{quest.taskType})) continue;
    ++rounds;
    Give(*session, *mate, AwardOf(*mate, quest));
    CountActivity(*session, *mate, quest.HuoDongID);
  }
}

// What is done before it is asked for is paid a moment later, so that the player reads for what.
constexpr int kMoment = 8000;

// Looks whether the new main errand is already fulfilled. If so, it comes back when the text has
// been read; if not, the waiting time is lifted so that progress counts at once.
void AwaitReader(Session& session, Role& role) {
  Errand& main = role.Of<Errands>().main;
  const bool done = main.quest != 0 && Reached(role, *main.Row()) >= main.Row()->taskCondtionNum;
  if (!done) return void(main.readsUntil = 0);
  // Set later than readsUntil and for the same span, so that time has passed when Advance looks at
  // it.
  session.After(kMoment, [&session, &role] { Advance(session, role); });
}

void Finish(Session& session, Role& role, int id) {
  auto& errands = role.Of<Errands>();
  const auto quest = G::Find<G::NewTaskPo>(id);
  const TaskType type{quest->taskType};
  const bool leadsOn = id == errands.main.quest;
  // The next errand is in place before anything is paid. Without a follower the quest becomes 0,
  // which ends the main line.
  if (leadsOn) errands.main = {.quest = G::text::Int(quest->activeTasks, 0), .readsUntil = Now() + kMoment};
  Drop(session, role, id);
  Give(session, role, AwardOf(role, *quest));
  if (leadsOn) AwaitReader(session, role);
  CountActivity(session, role, quest->HuoDongID);
  // These types belong to no ring, so no round is counted and none follows by itself.
  if (type == TaskType::MainLine || type == TaskType::Branch || type == TaskType::Carnival || IsHandedIn(*quest)) {
    SendQuests(session, role);
  } else {
    if (type == TaskType::WuZhengRing) PayMates(role, *quest);
    // The increment stands first so that it happens for every type, before the test for Shi can
    // cut the expression short. Shi pauses when the count reaches 10 and 20, and the player has to
    // ask for the next ring.
    const bool pauses = ++(*errands.rounds)[quest->taskType] % kRing == 0 && type == TaskType::Shi;
    const bool goesOn = !pauses && TakeUp(session, role, type);
    // TakeUp has sent the list itself if it succeeded.
    if (!goesOn) SendQuests(session, role);
    constexpr Varint kTaken{1};  // at which a captain sets out, but not from a fight that he has elsewhere
    if (goesOn && type == TaskType::WuZhengRing && !IsAside(role)) {
      session.Answer(ProtocolOut::CMD_ACC_WUZHENG, kTaken);
    }
  }
  for (const auto tell : finished) tell(session, role, id);
  // Comes after the round is counted, for quests that ask for finished Shi rounds.
  if (type == TaskType::Shi) Advance(session, role, Deed::FinishShimen, 0);
  // May finish further quests that are already fulfilled and so come back here. The new main
  // errand is held back by readsUntil.
  Advance(session, role);
}

// Takes the new total, not an addition. A total that is no higher changes nothing, so progress
// never falls, and a quest that is gone by now is passed over.
void Count(Session& session, Role& role, int quest, int done) {
  Errand* errand = ErrandOf(role, quest);
  if (!errand || done <= errand->done) return;
  const auto row = errand->Row();
  if (errand->done == row->taskCondtionNum && IsHandedIn(*row)) return;  // it waits for the player
  // With 3 needed, a total of 5 is stored as 3, which the comparisons for equality rely on.
  errand->done = std::min(done, row->taskCondtionNum);
  // The pointer must not be used after this, as Finish removes the errand.
  if (errand->done == row->taskCondtionNum && !IsHandedIn(*row)) return Finish(session, role, quest);
  SendQuests(session, role);
}

// Never touches the main errand. It also works for a role who is offline; then the quests go
// without a message. The condition is asked once for each errand, so it may collect something on
// the way, as EndErrands does.
void EndWhere(Role& role, auto ends) {
  const SessionPtr session = Online(role.id);
  std::erase_if(role.Of<Errands>().others, [&](const Errand& errand) {
    const bool over = ends(errand);
    if (over && session) session->Answer(ProtocolOut::CMD_TASK_DEL, Varint{errand.quest});
    return over;
  });
}

// The quest that he has begun is the first of the new day's ring.
void BeginRings(Role& role, const std::map<int, int>&) {
  // This is the number shown with a quest; a held one from round 7 would otherwise carry it into
  // the new day.
  for (Errand& errand : role.Of<Errands>().others) errand.rounds = 0;
  if (const SessionPtr session = Online(role.id)) SendQuests(*session, role);
}

// Whom or what it is about stands where the role does.
bool IsThere(const Role& role, const G::NewTaskPo& quest) {
  constexpr float kEarshot = 6;
  const Deed deed{quest.taskCondition};
  // For a view it is enough to be in the scene.
  if (deed == Deed::ViewScene || deed == Deed::ViewSceneAndPlayAni) return role.scene == quest.para1;
  // A thing to collect is itself the target; otherwise it is whoever the quest ends with.
  const int row = deed == Deed::Collect ? quest.para1 : quest.endNpcId;
  const bool goesAlong = deed == Deed::Esort;  // to wherever the way ends
  // A quest that names nobody can be reported from anywhere. For an escort the target must stand
  // in the same scene, at any distance.
  return row == 0 || std::ranges::any_of(PlacedIn(role.scene), [&](const Placed& one) {
           return one.row == row && (goesAlong || Distance(one.place, role.place) < kEarshot);
         });
}

// What the client alone can tell.
void TakeReport(Session& session, Role& role, ByteArray& command) {
  // Deeds outside this list, such as kills, aren't taken from the client's word.
  constexpr std::array kTold{
      Deed::Story,     Deed::OpenNpcMenu,         Deed::ViewScene,      Deed::ViewSceneAndPlayAni,
      Deed::Collect,   Deed::QuestionAnswering,   Deed::PlaySmallGame,  Deed::UseBagItem,
      Deed::Esort,     Deed::MarryTakePhotoShare, Deed::UseFourJumpfly, Deed::LearnJumpfly,
      Deed::MakeChoice};
  const Deed deed{command.ReadInt()};
  const int of = command.ReadInt();
  // The first entry is null while no fortune is under way, hence the test inside the search.
  std::vector<G::Row<G::NewTaskPo>> quests{FortuneQuest(role)};
  for (const Errand& errand : AllOf(role)) quests.push_back(errand.Row());
  const bool told = std::ranges::count(kTold, deed) > 0 && std::ranges::any_of(quests, [&](const auto& quest) {
                      return quest && Deed{quest->taskCondition} == deed && quest->para1 == of && IsThere(role, *quest);
                    });
  // A report that fits no quest is dropped without a refusal.
  if (!told) return;
  // The thing collected pays its own drop, apart from any award of the quest.
  if (deed == Deed::Collect) Give(session, role, G::Find<G::NewMonsterPo>(of)->monsterDrop);
  Advance(session, role, deed, of);
}

void Submit(Session& session, Role& role, ByteArray& command) {
  const int id = command.ReadInt();
  const Errand* errand = ErrandOf(role, id);
  const auto quest = errand ? errand->Row() : nullptr;
  // A quest that asks for items can be handed in whatever its type, because the payment below
  // shows whether it is fulfilled.
  const bool gives = quest && Deed{quest->taskCondition} == Deed::SubmitItem;
  const bool done = quest && IsHandedIn(*quest) && Done(role, *errand) == quest->taskCondtionNum;
  // Without a quest both flags are false, so the row isn't touched by IsThere.
  if (!(gives || done) || !IsThere(role, *quest)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // The items are taken first, and if that fails the quest stays as it is.
  if (!gives || Pay(session, role, quest->para1, quest->taskCondtionNum)) Finish(session, role, id);
}

void Accept(Session& session, Role& role, ByteArray& command) {
  const int id = command.ReadInt();
  const auto quest = G::Find<G::NewTaskPo>(id);
  // Other types are handed out by their rings or by the server and can't be accepted here.
  const bool open = quest && TaskType{quest->taskType} == TaskType::Branch && role.level >= quest->minLv;
  if (!open || ErrandOf(role, id)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  role.Of<Errands>().others.push_back({id});
  SendQuests(session, role);
}

void GiveUp(Session& session, Role& role, ByteArray& command) {
  const int id = command.ReadInt();
  const Errand* errand = ErrandOf(role, id);
  if (!errand || errand->Row()->canGiveUp != 1) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Read before Drop, which makes the pointer invalid. The higher count lets TakeUp offer the next
  // row instead of the same one.
  ++(*role.Of<Errands>().givenUp)[errand->Row()->taskType];
  Drop(session, role, id);
}

// One of the arts that the quest offers to the role's clan.
void Choose(Session& session, Role& role, const msg::C2STaskSelectNode& asked) {
  const auto node = G::FirstWhere(G::All<G::SelectNodePo>(), [&](auto row) { return row->taskId == asked.taskId; });
  const Errand* errand = ErrandOf(role, asked.taskId);
  bool offered = false;
  if (node && errand && Deed{errand->Row()->taskCondition} == Deed::MutiSelect) {
    // Groups are parted by commas, and within a group the clan comes first and then the items;
    // clan 0 stands for everybody. With "0|11,2|21|22" clan 2 may choose 11, 21 or 22, and clan 1
    // just 11.
    G::text::EachPiece(node->selectItem.Text(), ',', [&](std::string_view group) {
      const auto numbers = G::text::Ints(group, '|');
      const bool fits = numbers.at(0) == 0 || numbers.at(0) == role.clan;
      // The clan's number is skipped so that it can't be chosen as an item, and the |= keeps a
      // match from an earlier group.
      offered |= fits && std::ranges::count(numbers | std::views::drop(1), asked.param1) > 0;
    });
  }
  if (!offered) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  Give(session, role, asked.param1, 1);
  Finish(session, role, asked.taskId);
}

// Follows the main line to the quest that names no next one. The line in the table must not lead
// back into itself, or this wouldn't end.
int LastErrand() {
  int quest = errand::kGreeting;
  const auto next = [&] { return G::text::Int(G::Find<G::NewTaskPo>(quest)->activeTasks, 0); };
  while (next() != 0) quest = next();
  return quest;
}

struct EarlierGear {
  bool complete = false;

  void Fields(auto& f) { f("complete", complete); }
};

// Beasts are made for whoever has what the main errands give. Those of an earlier world gave less, so whoever comes
// from there finds the best of each kind in a letter, unless he has something as good.
void CompleteGear(Session&, Role& role) {
  // The exchange stands first, so a veteran is marked as well, and each role is looked at once.
  if (std::exchange(role.Of<EarlierGear>().complete, true) || role.veteran) return;
  std::map<int, G::Row<G::NewItemPo>> gear;  // by where it is worn
  // Walks over the errands that he has finished, up to the current one and without it; with the
  // main line over it goes to the end.
  for (int quest = errand::kGreeting; quest != 0 && quest != role.Of<Errands>().main.quest;) {
    const auto row = G::Find<G::NewTaskPo>(quest);
    for (const auto& [id, count] : G::ReadEntries<G::Reward>(row->taskAwardId)) {
      const auto item = G::Find<G::NewItemPo>(id);
      // A later errand's piece replaces an earlier one of the same kind, and gear above his level
      // is left out.
      if (G::Find<G::EquipBasicPo>(id) && item->lv <= role.level) gear[item->subType] = item;
    }
    quest = G::text::Int(row->activeTasks, 0);
  }
  // Whatever he has counts, worn or not: a piece of the same kind with at least that level strikes
  // it from the letter.
  for (const auto& [slot, stack] : role.items) {
    const auto held = G::Find<G::EquipBasicPo>(stack.item) ? G::Find<G::NewItemPo>(stack.item) : nullptr;
    const auto same = held ? gear.find(held->subType) : gear.end();
    if (same != gear.end() && held->lv >= same->second->lv) gear.erase(same);
  }
  std::vector<std::string> missing;
  // Pieces 301 and 405 become "301|1,405|1", the form in which awards are written.
  for (const auto& [kind, item] : gear) missing.push_back(std::to_string(item->id) + "|1");
  if (missing.empty()) return;
  Post(role, "补发装备", "你从前办妥的差事，如今添了装备，随信补上。", G::text::Join(missing, ","));
}

// The stronghold fills again each day. What a veteran sees is the same on all of them.
void CallToRaid(Session& session, Role& role) {
  constexpr int kRaid = 5501450;
  const bool fits = !role.veteran && role.level >= G::Find<G::NewTaskPo>(kRaid)->minLv;
  // The day is marked only when he fits, so someone who reaches the level later today is still
  // called by OnLevelUp.
  if (!fits || std::exchange(*role.Of<Errands>().raid, true)) return;
  // A quest left from an earlier day isn't added twice by HandOut, so its count is set back here.
  if (Errand* last = ErrandOf(role, kRaid)) last->done = 0;
  HandOut(session, role, {kRaid});
}

// How far the novice guide has come.
struct Lessons {
  int next = 1;

  void Fields(auto& f) { f("next", next); }
};

// The client's word is taken as it is, and given back to it at the next login.
void Learn(Session&, Role& role, const msg::C2SLeading& learned) { role.Of<Lessons>().next = learned.nodeId; }

// To where a quest goes on, for a pair of shoes.
void Fly(Session& session, Role& role, ByteArray& command) {
  const int quest = command.ReadInt(), scene = command.ReadInt();
  const int x = command.ReadInt(), y = command.ReadInt(), z = command.ReadInt();
  if (!ErrandOf(role, quest) || IsAside(role)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Paid after the checks and before any movement, so without shoes nothing happens.
  if (!Pay(session, role, G::FlyShoes::FLY_SHOES_ID, 1)) return;
  session.Answer(ProtocolOut::CMD_FLYSHOES_INFO, Now());
  // The client sends hundredths: 1250 becomes 12.5.
  const engine::Vector3 place = engine::Vector3(x, y, z) / 100;
  // Within the scene he lands on the very spot; the step aside below is for a change of scene.
  if (scene == role.scene) return MoveTo(role, place);
  constexpr engine::Vector3 kBeside{1.5f, 0, -1.5f};  // whoever is there
  GoTo(role, scene, place + kBeside);
}

}  // namespace

int CurrentQuest(const Role& role) { return role.Of<Errands>().main.quest; }

// Quests already held keep their progress, and the list is sent even if nothing was added.
void HandOut(Session& session, Role& role, const std::vector<int>& quests) {
  for (const int quest : quests) {
    if (!ErrandOf(role, quest)) role.Of<Errands>().others.push_back({quest});
  }
  SendQuests(session, role);
}

// Nothing is paid, and neither the rounds nor the quests given up are counted.
void TakeBack(Session& session, Role& role, int quest) { Drop(session, role, quest); }

// Ends the quests whether complete or not and returns the awards of the complete ones, joined by
// commas, without giving them. It is empty if none was complete.
std::string EndErrands(Role& role, const std::vector<int>& quests) {
  std::vector<std::string> pay;
  EndWhere(role, [&](const Errand& errand) {
    const bool ends = std::ranges::count(quests, errand.quest) > 0;
    if (ends && errand.done >= errand.Row()->taskCondtionNum) pay.push_back(AwardOf(role, *errand.Row()));
    return ends;
  });
  return G::text::Join(pay, ",");
}

void EndGuildErrands(Role& role) {
  EndWhere(role, [](const Errand& errand) {
    const TaskType type{errand.Row()->taskType};
    // A range of the enumeration, so a type placed between these two is ended as well.
    return type >= TaskType::GuildDaily && type <= TaskType::GuildTask14;
  });
}

void DoErrands(Session& session, Role& role) {
  // A quest that follows in a ring isn't in the copy and so stays undone. The main errand isn't
  // among them either.
  for (const Errand& errand : std::vector(role.Of<Errands>().others)) {
    Count(session, role, errand.quest, errand.Row()->taskCondtionNum);
  }
}

void OnFinished(void (*tell)(Session& session, Role& role, int quest)) { finished.push_back(tell); }

void OnDeed(void (*count)(Session& session, Role& role, Deed deed)) { counters.push_back(count); }

bool Has(const Role& role, int quest) { return std::ranges::count(AllOf(role), quest, &Errand::quest) > 0; }

// Compares the object exactly, so a quest for any monster, with 0 as its object, isn't found by a
// certain monster.
bool IsAskedFor(const Role& role, Deed deed, int of) {
  return std::ranges::any_of(AllOf(role), [=](const Errand& errand) {
    const auto quest = errand.Row();
    return Deed{quest->taskCondition} == deed && quest->para1 == of;
  });
}

// True just while the quest is held; once it has been finished and removed the answer is no.
bool IsDone(const Role& role, int quest) {
  return std::ranges::any_of(AllOf(role), [&](const Errand& errand) {
    return errand.quest == quest && Done(role, errand) >= errand.Row()->taskCondtionNum;
  });
}

void Advance(Session& session, Role& role, Deed deed, int of) {
  for (const Errand& errand : AllOf(role)) {
    const auto quest = errand.Row();
    // A kill quest whose object is 0 accepts every monster.
    const bool any = deed == Deed::KillMonster && quest->para1 == 0;
    if (Deed{quest->taskCondition} == deed && (any || quest->para1 == of))
      Count(session, role, errand.quest, errand.done + 1);
  }
  // Fortunes and the listeners hear of the deed even if no quest here asked for it.
  AdvanceFortune(session, role, deed, of);
  for (const auto count : counters) count(session, role, deed);
}

// For changes of state instead of single deeds: it compares each quest with what the role has
// reached by now.
void Advance(Session& session, Role& role) {
  bool shown = false;
  for (const Errand& errand : AllOf(role)) {
    // What is counted as of the moment isn't stored, so Count wouldn't notice a change, and the
    // list is sent again to show it.
    shown |= Present(role, *errand.Row()).has_value();
    if (Now() >= errand.readsUntil) Count(session, role, errand.quest, Reached(role, *errand.Row()));
  }
  if (shown) SendQuests(session, role);
}

void ServeQuests(GameServer& server) {
  server.OnRole({
      {ProtocolIn::CMD_ACC_PVP, AskAndHear<TaskType::XuanShang, ProtocolOut::CMD_ACC_PVP>},
      {ProtocolIn::CMD_ACC_WUZHENG, AskAndHear<TaskType::WuZhengRing, ProtocolOut::CMD_ACC_WUZHENG>},
      {ProtocolIn::CMD_ACC_ZHURONGZHENHUO, AskAndHear<TaskType::ZhuRongZhenHuo, ProtocolOut::CMD_ACC_ZHURONGZHENHUO>},
      // No quest of this world has such a duel.
      {ProtocolIn::CMD_ENTER_FAKE_PVP, [](Session& s, Role&, auto&) { s.Refuse(ErrorCode::ERR_CONDITION_FAIL); }},
      {ProtocolIn::CMD_GUILDRING_ACC, Ask<TaskType::GuildDaily>},
      {ProtocolIn::CMD_ROLE_FLY, Fly},
      {ProtocolIn::CMD_TASK_ACCEPT, Accept},
      {ProtocolIn::CMD_TASK_CANCEL, GiveUp},
      {ProtocolIn::CMD_TASK_LIST, [](Session& s, Role& role, auto&) { SendQuests(s, role); }},
      {ProtocolIn::CMD_TASK_NOTIFY, TakeReport},
      {ProtocolIn::CMD_TASK_SHIMEN, Ask<TaskType::Shi>},
      {ProtocolIn::CMD_TASK_SUBMIT, Submit},
      {ProtocolIn::CMD_VENTURE_TASK_NOTIFY, TakeReport},  // behind it comes which answer was given
  });
  // Finishes the current main errand with its award, whatever has been done of it.
  server.OnOrder("errand", [](Session& s, Role& role) {
    if (const int quest = CurrentQuest(role)) Finish(s, role, quest);
  });
  server.OnRole(Choose);
  server.OnRole(Learn);
  // Later the client may be further.
  server.OnLogin([](Session& s, Role& role) { s.Answer(msg::S2CLeading{role.veteran ? 0 : role.Of<Lessons>().next}); });
  server.OnLogin(CompleteGear);
  // Runs when the day's rounds start anew, so that held quests follow them.
  OnTurn(server, &Errands::rounds, BeginRings);
  server.OnDay(CallToRaid);
  OnLevelUp(CallToRaid);
  server.OnArrival(SendQuests);
  server.OnEntry(AwaitReader);  // who has left while he read
  // Puts the role at the last main errand without paying for those in between.
  server.OnPromotion([](Role& role) { role.Of<Errands>().main = {LastErrand()}; });
  ServeFortunes(server);
}
