/*
 * Answers the requests to dissolve or restore books and to raise or reset suits, and works out the
 * strength and the collections that follow from the placed books. ServeMartial hooks the handlers
 * up; they check a request against the role's Arts and Suits first, then change them and answer.
 * The bonuses aren't stored: OfMasters and OfSuits sum them from that state whenever they are
 * called, so the suit handlers call SendStrength after a change. GiveBooks and GiveForGood bring
 * new books in and differ only in whether a book may be dissolved on arrival.
 */
#include "standin/server/martial/Martial.h"

#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/SystemParamPo.h"
#include "config/records/WuXueAchievementPo.h"
#include "config/records/WuXueCollectPo.h"
#include "config/records/WuXueSkillPo.h"
#include "config/records/WuXueStudyPo.h"
#include "config/records/WuXueSuitPo.h"
#include "config/records/WuXueUnderstandPo.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/role/StrongerProxy.h"
#include "net/messages/Martial.h"
#include "net/messages/Role.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Looks.h"
#include "standin/server/events/Events.h"
#include "standin/server/martial/Arts.h"
#include "standin/server/quests/Quests.h"
#include "util/Lists.h"
#include "util/Text.h"

// Books of martial arts: how they are found, resolved and restored. The ladders and suits that the placed ones climb.

namespace {

using engine::New;
using G::Find;
using namespace msg;

// The number itself goes into the message, so the values must stay as they are. Grown stands for
// any change to a book that is kept: Restore sends it too, though the book has lost its levels.
enum class Change { Added = 1, Grown = 2, Gone = 3 };

struct Finds {
  bool resolved = false;  // at once

  void Fields(auto& f) { f("resolved", resolved); }
};

// The message gets a copy of its own, so it doesn't depend on the entry in the map, which may
// change or go.
void Tell(Session& session, Change change, const MartialSkillMsg& book) {
  session.Answer(S2CMartialRefresh{static_cast<int>(change), New<MartialSkillMsg>(book)});
}

void GiveAll(Session& session, Role& role, const F::Cells* items) {
  for (const auto& [item, count] : G::ReadEntries<G::Reward>(items)) Give(session, role, item, count);
}

// Study and stars are looked up by the base of a book, not by its item. The item needs a row, as
// the result of Find isn't checked.
int BaseOf(const MartialSkillMsg& book) { return Find<G::NewItemPo>(book.martialId)->baseId; }

std::int64_t AddBook(Session& session, Role& role, int item) {
  auto& books = ArtsOf(role).books;
  // The map is sorted, so its last key is the highest: after 1, 2 and 5 comes 6. Ids start at 1,
  // which leaves 0 free for an empty slot. They are unique among the books owned at one time only:
  // once 5 is gone, the next is 3.
  const std::int64_t id = books.empty() ? 1 : books.rbegin()->first + 1;
  const auto row = Find<G::NewItemPo>(item);
  books[id] = {id, item, row->useValue3, row->useValue2};
  Tell(session, Change::Added, books[id]);
  session.Answer(S2CMartialAlert{item});
  return id;
}

// What study has cost comes back.
void Dissolve(Session& session, Role& role, std::int64_t id) {
  // The book must exist, because an empty node has nothing to read; the callers see to that. It is
  // moved out of the map first, since its base and level are still needed for the awards.
  const MartialSkillMsg book = ArtsOf(role).books.extract(id).mapped();
  Tell(session, Change::Gone, book);
  GiveAll(session, role, Find<G::WuXueSkillPo>(BaseOf(book))->resolve);
  GiveAll(session, role, Find<G::WuXueStudyPo>(book.level)->resolveAward);
}

void Resolve(Session& session, Role& role, const C2SMartialResolve& asked) {
  const Arts& arts = ArtsOf(role);
  // A set drops ids that were sent twice. Otherwise the second Dissolve of the same id would look
  // for a book that is already gone.
  const std::set<std::int64_t> ids(asked.id.begin(), asked.id.end());
  // All the books are checked before the first is dissolved, so a single one that is missing,
  // placed or has stars refuses the whole request and nothing is lost. An empty list passes and is
  // simply answered.
  const bool free = std::ranges::all_of(ids, [&](std::int64_t id) {
    const auto book = arts.books.find(id);
    return book != arts.books.end() && book->second.starLevelId == 0 && !arts.IsPlaced(id);
  });
  if (!free) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  for (const std::int64_t id : ids) Dissolve(session, role, id);
  session.Answer(S2CMartialResolve{asked.id});
}

void Restore(Session& session, Role& role, const C2SMartialReduction& asked) {
  Arts& arts = ArtsOf(role);
  const auto found = arts.books.find(asked.id);
  const bool grown = found != arts.books.end() && found->second.level + found->second.starLevelId > 0;
  if (!grown || arts.IsPlaced(asked.id)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // The old values are kept aside, because the entry is reset before the costs are worked out from
  // them.
  const MartialSkillMsg spent = found->second;
  found->second = {.id = spent.id, .martialId = spent.martialId};
  Tell(session, Change::Grown, found->second);
  GiveAll(session, role, Find<G::WuXueStudyPo>(spent.level)->resolveAward);
  for (const auto star : G::All<G::WuXueUnderstandPo>()) {
    // A row holds the price of the step up from its level. A book with 2 stars gets back the rows
    // of levels 0 and 1, but not that of level 2, which was never paid.
    if (star->wuxueId != BaseOf(spent) || star->level >= spent.starLevelId) continue;
    // Books may be among the cost. GiveForGood keeps them even if resolving is switched on.
    for (const auto& [item, count] : G::ReadEntries<G::Reward>(star->cost)) GiveForGood(session, role, item, count);
  }
  session.Answer(S2CMartialReduction{asked.id});
}

// This touches no book that is already owned. GiveBooks reads the setting when the next one
// arrives.
void SetResolving(Session& session, Role& role, const C2SMartialResolveStatus& asked) {
  role.Of<Finds>().resolved = asked.status;
  session.Answer(S2CMartialResolveStatus{asked.status});
}

// The ladders.

struct Sums {
  int stars = 0, study = 0;
};

// Only placed books count. A book's level is the key of a study row, and the level that is summed
// is the one written in that row.
Sums SumsOf(const Role& role) {
  const Arts& arts = role.Of<Arts>();
  Sums sums;
  for (const auto& [id, book] : arts.books) {
    if (!arts.IsPlaced(id)) continue;
    sums.stars += book.starLevelId;
    sums.study += Find<G::WuXueStudyPo>(book.level)->level;
  }
  return sums;
}

int OfMasters(const Role& role, int attribute) {
  constexpr int kStars = 1;
  const Sums sums = SumsOf(role);
  std::map<int, G::Row<G::WuXueAchievementPo>> reached;  // by ladder
  for (const auto rung : G::All<G::WuXueAchievementPo>()) {
    // A later rung replaces an earlier one, so the rows of a ladder must come in rising order.
    // With rungs at 10, 20 and 30 and a sum of 25, the one at 20 remains, and it alone gives its
    // bonus.
    if (rung->para <= (rung->type == kStars ? sums.stars : sums.study)) reached[rung->type] = rung;
  }
  int sum = 0;
  for (const auto& [ladder, rung] : reached) sum += Part(rung->attribute, attribute);
  return sum;
}

// The suits.

constexpr int kPositions = 4;

// A place that was never raised or has been reset has no entry. Ranks that are stored start at 1
// and have a row in the table, which OfSuits and ResetSuit rely on.
struct Suits {
  std::map<std::array<int, 3>, int> ranks;  // by type, subtype and position

  void Fields(auto& f) { f("ranks", ranks); }
};

// The result is empty if there is no such row. RaiseSuit takes that as the end of the ranks.
G::Row<G::WuXueSuitPo> SuitRow(int type, int subType, int rank) {
  return G::FirstWhere(G::All<G::WuXueSuitPo>(), [=](const auto& row) {
    return row->type == type && row->subType == subType && row->rank == rank;
  });
}

// Some arts of enough stars, in the slots or in the meridians.
bool HoldsArts(Role& role, G::Cell condition) {
  constexpr int kOuter = 101;
  // The condition has three numbers: where, how many and how many stars. "101|3|2" asks for three
  // books of at least 2 stars in the slots; another first number asks for books that are placed
  // but not in a slot.
  const auto wanted = G::text::Ints(condition, '|');
  const Arts& arts = ArtsOf(role);
  const auto isPlaced = [&](std::int64_t id) {
    const bool worn = std::ranges::any_of(arts.worn, [id](const auto& slot) { return slot.second == id; });
    return wanted.at(0) == kOuter ? worn : !worn && arts.IsPlaced(id);
  };
  return wanted.at(1) <= std::ranges::count_if(arts.books, [&](const auto& entry) {
           return entry.second.starLevelId >= wanted.at(2) && isPlaced(entry.first);
         });
}

void RaiseSuit(Session& session, Role& role, const C2SWuxueSuitActiveUp& asked) {
  constexpr int kSecondTypeParam = 579;
  auto& ranks = role.Of<Suits>().ranks;
  const std::array place{asked.type, asked.subType, asked.pos};
  const int rank = G::ValueOr(ranks, place) + 1;
  const auto next = SuitRow(asked.type, asked.subType, rank);
  const bool open = asked.type == 1 || role.level >= G::ParamInt(kSecondTypeParam);
  // The position has to be checked before At1 picks a condition by it, and the row before its
  // conditions are read.
  if (!next || !open || asked.pos < 1 || asked.pos > kPositions) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const std::array conditions{next->openCondition1, next->openCondition2, next->openCondition3, next->openCondition4};
  if (!HoldsArts(role, G::At1(conditions, asked.pos))) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Payment comes after all the other checks, so a refused request costs nothing, and before the
  // rank is stored.
  if (!Pay(session, role, next->cost)) return;
  ranks[place] = rank;
  session.Answer(S2CWuxueSuitActiveUp{asked.type, asked.subType, asked.pos, rank});
  SendStrength(session, role);
}

// What it has cost comes back.
void ResetSuit(Session& session, Role& role, const C2SWuxueSuitReset& asked) {
  auto& ranks = role.Of<Suits>().ranks;
  const auto found = ranks.find({asked.type, asked.subType, asked.pos});
  if (found == ranks.end()) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Each rank was paid for separately, so rank 3 gives back the costs of the rows 3, 2 and 1.
  for (int rank = found->second; rank > 0; --rank) Give(session, role, SuitRow(asked.type, asked.subType, rank)->cost);
  ranks.erase(found);
  session.Answer(S2CWuxueSuitReset{asked.type, asked.subType, asked.pos, 0});
  SendStrength(session, role);
}

// All four suits are listed, even those without a single piece, and each has its four positions in
// order.
S2CWuxueSuit SuitsOf(const Role& role) {
  S2CWuxueSuit all;
  const auto& ranks = role.Of<Suits>().ranks;
  for (const int type : {1, 2}) {
    for (const int subType : {1, 2}) {
      const auto rank = [&](int pos) { return G::ValueOr(ranks, std::array{type, subType, pos}); };
      all.wuxueSuitMsg.push_back({type, subType, rank(1), rank(2), rank(3), rank(4)});
    }
  }
  return all;
}

void SendSuits(Session& session, Role& role) { session.Answer(SuitsOf(role)); }

void ShowSuits(const Role& role, S2CFindRoleData& looks) { looks.wuxueSuitMsg = SuitsOf(role).wuxueSuitMsg; }

// Each position has its own bonus. So many pieces of a suit bring that of the lowest rank among them.
int OfSuits(const Role& role, int attribute) {
  std::map<std::array<int, 2>, std::vector<int>> suits;
  int sum = 0;
  for (const auto& [place, rank] : role.Of<Suits>().ranks) {
    sum += Part(SuitRow(place.at(0), place.at(1), rank)->attribute, attribute);
    suits[{place.at(0), place.at(1)}].push_back(rank);
  }
  for (auto& [suit, ranks] : suits) {
    // With the highest rank first, the rank at place n is the lowest of the best n pieces. Ranks
    // 3, 2, 2 and 1 bring the bonus of rank 2 for two pieces, rank 2 for three and rank 1 for
    // four.
    std::ranges::sort(ranks, std::greater());
    for (int pieces = 2; pieces <= std::ssize(ranks); ++pieces) {
      const auto row = SuitRow(suit.at(0), suit.at(1), G::At1(ranks, pieces));
      // Two pieces use the first attribute and four the third. RaiseSuit allows no more than four
      // positions, so the index stays within the array.
      sum += Part(std::array{row->suitAttribute1, row->suitAttribute2, row->suitAttribute3}.at(pieces - 2), attribute);
    }
  }
  return sum;
}

// The placed arts that a collection counts. The first slot's doesn't: everybody begins with it.
std::vector<int> Collected(const Role& role, const G::NewTaskPo& collection) {
  const int kind = G::text::Int(collection.para3, 0), stars = G::text::Int(collection.para2, 0);
  const Arts& arts = role.Of<Arts>();
  // If nothing lies in the fixed slot this is 0, which no book has as its id, and so none is left
  // out.
  const std::int64_t fixed = G::ValueOr(arts.worn, G::RoleWuXueSlotProxy::kFixedSlot);
  std::vector<int> collected;
  for (const auto& [id, book] : arts.books) {
    const bool fits = Find<G::NewItemPo>(book.martialId)->subType == kind && book.starLevelId >= stars &&
                      Find<G::WuXueStudyPo>(book.level)->level >= collection.para1;
    if (fits && id != fixed && arts.IsPlaced(id)) collected.push_back(book.martialId);
  }
  return collected;
}

struct Collections {
  ThisTime<std::map<int, std::vector<int>>> arts;  // what each was completed with
  ThisTime<bool> begun;

  void Fields(auto& f) { f("collected", arts, "begun", begun); }
};

// Two periods take turns.
int CollectionPeriod() { return EventNumber() % 2 + 1; }

void SendCollections(Session& session, Role& role) {
  if (!HasEvents(role)) return;
  S2CWuXueCollectFinishTask complete;
  for (const auto row : G::All<G::WuXueCollectPo>()) {
    const auto collection = Find<G::NewTaskPo>(row->taskId);
    const auto collected = Collected(role, *collection);
    // The list is replaced only while enough arts are placed. If a collection needs three and one
    // of them is taken off later, the three that completed it are still kept and sent.
    auto& arts = (*role.Of<Collections>().arts)[collection->id];
    if (std::ssize(collected) >= collection->taskCondtionNum) arts = collected;
    complete.infoMsg.push_back({collection->id, arts});
  }
  session.Answer(complete);
  session.Answer(
      S2CWuXueCollectPeriod{.period = CollectionPeriod(), .plusTime = static_cast<int>((EventEnd() - Now()) / 1000)});
}

void OpenCollections(Session& session, Role& role) {
  std::vector<int> quests;
  for (const auto row : G::All<G::WuXueCollectPo>()) {
    if (row->period == CollectionPeriod()) {
      quests.push_back(row->taskId);
    } else if (Has(role, row->taskId)) {
      TakeBack(session, role, row->taskId);
    }
  }
  // The exchange sets the mark and reads the old one in a single step, so the quests are handed
  // out once even if this runs again.
  if (!std::exchange(*role.Of<Collections>().begun, true)) HandOut(session, role, quests);
  SendCollections(session, role);
}

void CloseCollections(Session& session, Role&) { session.Answer(S2CWuXueCollectPeriod{}); }

void CollectAll(Role& role, Unclaimed& left) {
  // Rows that weren't earned are added as well, marked as such. A quest of the other period
  // doesn't count even if it is done.
  for (const auto row : G::All<G::WuXueCollectPo>()) {
    const bool earned = row->period == CollectionPeriod() && IsDone(role, row->taskId);
    left.Add({}, row->id, earned, Find<G::NewTaskPo>(row->taskId)->taskAwardId);
  }
}

void TellMasters(Session& session, Role& role) {
  const Sums sums = SumsOf(role);
  session.Answer(S2CMartialAchievement{sums.stars, sums.study});
}

}  // namespace

void GiveBooks(Session& session, Role& role, int item, int count) {
  for (; count > 0; --count) {
    // Books come one by one, each with an id of its own. The player is told of a book before it is
    // dissolved again; one that arrives with stars is kept.
    const std::int64_t id = AddBook(session, role, item);
    if (role.Of<Finds>().resolved && ArtsOf(role).books.at(id).starLevelId == 0) Dissolve(session, role, id);
  }
}

void GiveForGood(Session& session, Role& role, int item, int count) {
  // Anything but a book takes the usual way. Books go straight to AddBook and so pass by the check
  // in GiveBooks.
  if (Find<G::NewItemPo>(item)->type != G::CommonEnum::ItemType::WuXue) return Give(session, role, item, count);
  for (; count > 0; --count) AddBook(session, role, item);
}

void SendMasters(Session& session, Role& role) {
  TellMasters(session, role);
  SendCollections(session, role);
}

int CountCollected(const Role& role, const G::NewTaskPo& collection) {
  return static_cast<int>(Collected(role, collection).size());
}

void ServeMartial(GameServer& server) {
  server.OnRole(Resolve);
  server.OnRole(Restore);
  server.OnRole(SetResolving);
  server.OnRole(RaiseSuit);
  server.OnRole(ResetSuit);
  server.OnEntry(TellMasters);
  server.OnEntry(SendSuits);
  server.OnEntry(
      [](Session& session, Role& role) { session.Answer(S2CMartialResolveStatus{role.Of<Finds>().resolved}); });
  server.OnPromotion([](Role& role) {
    constexpr int kFirstSoul = 120101, kSecondSoul = 120102;  // for the suits
    role.Of<Cellar>().bagRows += 2;                           // its bag would be full
    // The free slot is looked up anew for each soul, after the one before has been put in, so they
    // don't land in the same slot.
    for (const int soul : {kFirstSoul, kSecondSoul}) role.items[FreeSlot(role, Container::Bag)] = {soul, 40};
  });
  AddEvents({OpenCollections, [](Session&, Role&) {}, CloseCollections, nullptr, CollectAll});
  AddStrength(OfMasters, G::PowerType::MARTIAL_ALL);
  AddStrength(OfSuits, G::PowerType::WUXUESUIT_ALL);
  OnLook(ShowSuits);
}
