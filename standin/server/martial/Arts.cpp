/*
 * Manages a role's martial arts: the books it owns, the slots and meridians that hold them, and
 * the strength they give. The books map has the arts themselves; worn links a slot to a book's id,
 * with 0 for an empty slot, while a meridian in flow carries a copy of its book, which must be
 * renewed when the book grows. Handlers reach the data through ArtsOf, which first opens the slots
 * that clan and level allow, then check, pay, change and answer. The functions that ServeArts
 * registers for strength and passives read the same data without changing it.
 */
#include "standin/server/martial/Arts.h"

#include "config/records/DungeonPo.h"
#include "config/records/EnhancementSuitPo.h"
#include "config/records/MeridiansLevelPo.h"
#include "config/records/MeridiansPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/SkillSeatPo.h"
#include "config/records/WuXueSkillPo.h"
#include "config/records/WuXueStudyPo.h"
#include "config/records/WuXueUnderstandPo.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/martial/WuXueProxy.h"
#include "features/role/StrongerProxy.h"
#include "net/messages/Martial.h"
#include "net/messages/Role.h"
#include "standin/server/Belongings.h"
#include "standin/server/Blows.h"
#include "standin/server/Growth.h"
#include "standin/server/Looks.h"
#include "standin/server/cultivation/Cultivation.h"
#include "standin/server/dungeons/Dungeons.h"
#include "standin/server/martial/Martial.h"
#include "standin/server/quests/Quests.h"
#include "util/Format.h"
#include "util/Lists.h"

namespace {

using engine::New;
using G::Find;
using Place = G::RoleWuXueSlotProxy::ArtPlace;
using Step = G::JingMaiStep;
using namespace msg;

// What everybody begins with, then the clan's own.
std::vector<int> FirstArts(int clan) {
  // Braces make this a list holding one art, not a list of that length. It stands first, so
  // NextArt offers it before the clan's own.
  std::vector arts{281900};
  for (const auto art : G::All<G::WuXueSkillPo>()) {
    if (art->career == clan) arts.push_back(art->id);
  }
  return arts;
}

// The clan's first art that no slot holds: the book that the role has of it, else a new one. 0 when it knows all.
std::int64_t NextArt(Arts& arts, int clan) {
  // Only slots are looked at, not meridians. Any id other than 0 in worn must exist in books, or
  // the lookup throws.
  const auto next = G::FirstWhere(FirstArts(clan), [&](int art) {
    return std::ranges::none_of(
        arts.worn, [&](const auto& slot) { return slot.second != 0 && arts.books.at(slot.second).martialId == art; });
  });
  if (next == 0) return 0;
  const auto own = std::ranges::find(arts.books, next, [](const auto& book) { return book.second.martialId; });
  // A newly made book takes the art's number as its own id as well.
  return own != arts.books.end() ? own->first : (arts.books[next] = {next, next}).id;
}

// Costs of 100 of item 5 and 20 of item 6 become "5|100,6|20", the form that Pay takes and
// RaiseSlots reads back.
std::string Price(const std::vector<G::ConsumptionVo>& costs) {
  std::string price;
  for (const auto& [item, count] : costs) price += G::Format("{0}{1}|{2}", price.empty() ? "" : ",", item, count);
  return price;
}

int OfSlots(const Role& role, int attribute) {
  const Arts& arts = role.Of<Arts>();
  int sum = 0;
  for (const auto seat : G::All<G::SkillSeatPo>()) {
    // Common people gain nothing, nor do seats of another clan or above the role's level. An open
    // slot counts with level 1 even if never raised, so 10 per level gives 10 there and 30 at
    // level 3.
    if (role.common || seat->career != role.clan || seat->needLv > role.level) continue;
    for (const auto& [id, perLevel] : seat->upEffectList()) {
      if (id == attribute) sum += perLevel * arts.LevelOf(seat->seat);
    }
  }
  return sum;
}

// What an attribute gains from the set of all slots, of which a locked one stands at the first level.
int OfSlotSet(const Role& role, int attribute) {
  if (role.common) return 0;
  const Arts& arts = role.Of<Arts>();
  const auto slots = std::views::iota(1, G::RoleWuXueSlotProxy::MAX_WAIGONG_WUXUE_SLOT_COUNT + 1);
  // The weakest slot decides: levels 4, 4 and 2 count as 2, so raising a higher one gains nothing
  // here.
  const int lowest = std::ranges::min(slots | std::views::transform([&](int slot) { return arts.LevelOf(slot); }));
  return OfSteps(G::All<G::SkillEnhancementSuitPo>(), lowest, attribute);
}

int OfMeridians(const Role& role, int attribute) {
  int sum = 0;
  for (const auto& [id, meridian] : role.Of<Arts>().flow) {
    // One row serves all meridians of a grade and level, and the meridian's id picks its gains
    // from it. The pointer is null when the row doesn't have the attribute. The row itself is not
    // tested, so grade and level in flow must exist in the table.
    const auto* gain =
        G::JingMaiProxy::getMeridiansLevelPo(meridian.grade, meridian.level)->GetAttribute(id).Find(attribute);
    if (gain) sum += *gain;
  }
  return sum;
}

// Rows are kept by base id, not by the book's own item number, so the item is looked up first. The
// result is empty when no row fits the art's star level, and callers have to test it.
G::Row<G::WuXueUnderstandPo> StarOf(const MartialSkillMsg& art) {
  const int base = Find<G::NewItemPo>(art.martialId)->baseId;
  return G::FirstWhere(G::All<G::WuXueUnderstandPo>(),
                       [&](const auto& row) { return row->wuxueId == base && row->level == art.starLevelId; });
}

// By itself, by study and by understanding.
int OfBooks(const Role& role, int attribute) {
  constexpr auto& kGrown = G::WuXueProxy::kAttributeIds;
  // The attribute's index in this list is also its index in a star's Attributes. An attribute
  // missing from the list gives the size of the list, and books then add nothing.
  const auto place = std::ranges::find(kGrown, attribute) - kGrown.begin();
  const Arts& arts = role.Of<Arts>();
  if (place == std::ssize(kGrown)) return 0;
  int sum = 0;
  for (const auto& [id, book] : arts.books) {
    // Books on the shelf give no strength.
    if (!arts.IsPlaced(id)) continue;
    const auto star = StarOf(book);
    sum += Part(Find<G::NewItemPo>(book.martialId)->atbExp, attribute) +
           Part(Find<G::WuXueStudyPo>(book.level)->attribute, attribute) + (star ? star->Attributes().at(place) : 0);
  }
  return sum;
}

// Passive skills come from arts in meridians, not from those in slots. They are read from the
// meridian's copy, so an outdated copy would give the skills of the former star.
std::vector<int> InnerSkills(const Role& role) {
  std::vector<int> skills;
  for (const auto& [id, meridian] : role.Of<Arts>().flow) {
    const auto star = meridian.martialSkillMsg ? StarOf(*meridian.martialSkillMsg) : nullptr;
    if (star) skills.insert(skills.end(), star->PassiveSkillIds().begin(), star->PassiveSkillIds().end());
  }
  return skills;
}

// What lies neither in a slot nor in a meridian.
template <class List>
void SendShelf(Session& session, Role& role) {
  // ArtsOf may put books into newly opened slots, so it has to run before the shelf is gathered.
  // The message type is a parameter because the same list goes out as one message on entry and as
  // another later.
  const Arts& arts = ArtsOf(role);
  List shelf;
  for (const auto& [id, book] : arts.books) {
    if (!arts.IsPlaced(id)) shelf.martialSkillMsg.push_back(book);
  }
  session.Answer(shelf);
}

void TellShelf(Session& session, Role& role, const C2SMartialBag&) { SendShelf<S2CMartialBag>(session, role); }

std::vector<MartialSkillPositionMsg> SlotsOf(const Arts& arts) {
  std::vector<MartialSkillPositionMsg> slots;
  for (const auto& [slot, id] : arts.worn) {
    // The level belongs to the slot, not to the book, so it stays when books change places. Empty
    // slots are sent too, with a level but no art.
    slots.push_back({slot, arts.LevelOf(slot)});
    if (id != 0) slots.back().martialSkillMsg = New<MartialSkillMsg>(arts.books.at(id));
  }
  return slots;
}

void SendSlots(Session& session, Role& role) { session.Answer(S2CMartialPosition{SlotsOf(ArtsOf(role))}); }

void ShowArts(const Role& role, S2CFindRoleData& looks) {
  // The reference below may point into this role, so it must live until the end of the function.
  // ArtsOf fills it with the slots and books that clan and level allow.
  Role known{.clan = role.clan, .level = role.level};  // common people own no books, but fight like all of their clan
  const Arts& arts = role.common ? ArtsOf(known) : role.Of<Arts>();
  looks.martialSkillPositionMsg = SlotsOf(arts);
  for (const auto& [id, meridian] : arts.flow) looks.meridianInfo.push_back(meridian);
}

void SendMeridians(Session& session, Role& role) {
  S2CMeridianInfos all;
  for (const auto& [id, meridian] : ArtsOf(role).flow) all.infos.push_back(meridian);
  session.Answer(all);
}

// After a book has gone to another place.
void Rearranged(Session& session, Role& role) {
  SendShelf<S2CMartialBag>(session, role);
  SendMasters(session, role);
  SendStrength(session, role);
  Advance(session, role);
}

// The slots.

void TakeOffArt(Session& session, Role& role, const C2SDownSkillInPosition& asked) {
  Arts& arts = ArtsOf(role);
  const auto slot = arts.worn.find(asked.positionId);
  if (slot == arts.worn.end()) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Set to 0 rather than erased: ArtsOf fills any slot missing from worn, so it would put a book
  // right back. The book stays in books and thus shows up on the shelf.
  slot->second = 0;
  session.Answer(S2CDownSkillInPosition{.positionId = asked.positionId});
  Rearranged(session, role);
}

void PutOnArt(Session& session, Role& role, const C2SAddSkillInPosition& asked) {
  Arts& arts = ArtsOf(role);
  const auto slot = arts.worn.find(asked.positionId);
  if (slot == arts.worn.end() || !arts.books.contains(asked.id)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  // A book lies in one slot at a time. Moving book 7 from slot 2 to slot 4 empties slot 2, and
  // whatever was in slot 4 goes to the shelf.
  for (auto& [position, book] : arts.worn) book = book == asked.id ? 0 : book;
  slot->second = asked.id;
  session.Answer(S2CAddSkillInPosition{.positionId = asked.positionId, .id = asked.id});
  Rearranged(session, role);
}

std::string PriceOfSlot(const Arts& arts, int slot) {
  // The row of the present level holds the price of the next: going from 3 to 4 is paid by row 3.
  const auto row = Find<G::NewLvConfigPo>(arts.LevelOf(slot));
  return Price({{G::ResourcePointType::COPPER, row->skillUpCostSilver},
                {G::ResourcePointType::ENERGY, row->skillUpCostExperience}});
}

// The slot must be open, and the role's own level sets the cap through its row.
bool MayRaise(const Role& role, const Arts& arts, int slot) {
  return arts.worn.contains(slot) && arts.LevelOf(slot) < Find<G::NewLvConfigPo>(role.level)->skillUpMax;
}

void RaiseSlot(Session& session, Role& role, const C2SUpSkillPositionLv& asked) {
  Arts& arts = ArtsOf(role);
  if (!MayRaise(role, arts, asked.positionId)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, PriceOfSlot(arts, asked.positionId))) return;
  // A slot never raised has no entry but counts as 1, so its first raise stores 2.
  const int level = arts.raised[asked.positionId] = arts.LevelOf(asked.positionId) + 1;
  session.Answer(S2CUpSkillPositionLv{.positionId = asked.positionId, .positionLevel = level});
  SendStrength(session, role);
}

// The lowest first, as far as the money goes.
void RaiseSlots(Session& session, Role& role, const C2SAutoUpSkillPositionLv&) {
  Arts& arts = ArtsOf(role);
  // Looks at the holdings without paying, so that running out of money just ends the loop, and
  // what was raised before is still reported.
  const auto canPay = [&](int slot) {
    return std::ranges::all_of(G::ReadEntries<G::ConsumptionVo>(G::Cell(PriceOfSlot(arts, slot))),
                               [&](const auto& cost) { return Held(role, cost.itemId) >= cost.itemCount; });
  };
  // Each slot is reported once, with its final level, however often it rose.
  std::set<int> risen;
  while (true) {
    int lowest = 0;
    for (const auto& [slot, book] : arts.worn) {
      // Among equals the first one met wins. Levels 3, 1, 2 go to 3, 2, 2, then 3, 3, 2, then 3,
      // 3, 3.
      if (MayRaise(role, arts, slot) && (lowest == 0 || arts.LevelOf(slot) < arts.LevelOf(lowest))) lowest = slot;
    }
    // When the lowest can't be paid, the loop stops without trying a higher one.
    if (lowest == 0 || !canPay(lowest)) break;
    Pay(session, role, PriceOfSlot(arts, lowest));
    arts.raised[lowest] = arts.LevelOf(lowest) + 1;
    risen.insert(lowest);
  }
  if (risen.empty()) return session.Refuse(ErrorCode::ERR_ITEM_LACK);
  S2CAutoUpSkillPositionLv told;
  for (const int slot : risen) told.skillPositionLvMsg.push_back({slot, arts.LevelOf(slot)});
  session.Answer(told);
  SendStrength(session, role);
}

// Study and understanding, of arts that lie in a slot or a meridian.

MartialSkillMsg* ArtIn(Arts& arts, int kind, int place) {
  // Returns the book itself, or null for an empty or unknown place. For a meridian, the id of its
  // copy leads back to the book in books, so growth is written to the original and Grown then
  // copies it over.
  if (Place{kind} == Place::Slot) {
    const auto slot = arts.worn.find(place);
    return slot == arts.worn.end() || slot->second == 0 ? nullptr : &arts.books.at(slot->second);
  }
  const auto meridian = arts.flow.find(place);
  const bool holds = meridian != arts.flow.end() && meridian->second.martialSkillMsg;
  return holds ? &arts.books.at(meridian->second.martialSkillMsg->id) : nullptr;
}

// The meridian has a copy of what it holds.
void Grown(Session& session, Role& role, int kind, int place, const MartialSkillMsg& art) {
  if (Place{kind} == Place::Meridian) *ArtsOf(role).flow.at(place).martialSkillMsg = art;
  SendMasters(session, role);
  SendStrength(session, role);
  Advance(session, role);
}

void Study(Session& session, Role& role, const C2SMartialUpLevel& asked) {
  MartialSkillMsg* art = ArtIn(ArtsOf(role), asked.type, asked.pos);
  const auto star = art ? StarOf(*art) : nullptr;
  const int before = art ? art->level : 0;
  // Goes up as far as it can: of 10 levels asked for with means for 3, 3 are gained and reported
  // as a success. The star's openLv is the ceiling until Understand raises the star.
  for (int left = asked.num; star && left > 0 && art->level < star->openLv; --left) {
    const auto next = Find<G::WuXueStudyPo>(art->level + 1);
    // Ends at the last row of the table, or where the role's cultivation is too low for the next
    // level.
    if (!next || CultivationLevel(role) < next->openLv) break;
    // Paid by the row of the present level, before the level goes up.
    if (!Pay(session, role, Price(Find<G::WuXueStudyPo>(art->level)->ListCost()))) break;
    ++art->level;
  }
  if (!art || art->level == before) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  session.Answer(S2CMartialUpLevel{.type = asked.type, .pos = asked.pos, .level = art->level});
  Grown(session, role, asked.type, asked.pos, *art);
}

void Understand(Session& session, Role& role, const C2SMartialUpStar& asked) {
  Arts& arts = ArtsOf(role);
  MartialSkillMsg* art = ArtIn(arts, asked.type, asked.pos);
  const auto star = art ? StarOf(*art) : nullptr;
  // Books handed in must exist and lie on the shelf, which also keeps the growing art itself,
  // being placed, from being used up.
  const auto isFree = [&](std::int64_t id, auto test) {
    const auto book = arts.books.find(id);
    return book != arts.books.end() && !arts.IsPlaced(id) && test(book->second);
  };
  // Understanding opens at the very level where Study stops for this star.
  const bool ripe = star && art->level >= star->openLv;
  const int copies = ripe && star->wuXueCost() ? star->wuXueCost()->itemCount : 0;
  // Sets count different ids, so one book named twice in a list counts once: ids 7 and 7 don't
  // meet a cost of two.
  const bool given =
      ripe && std::ssize(std::set(asked.id1.begin(), asked.id1.end())) == copies &&
      std::ssize(std::set(asked.id2.begin(), asked.id2.end())) == star->cost1 &&
      std::ranges::all_of(asked.id1,
                          [&](std::int64_t id) {
                            // Reading wuXueCost needs no test here: without it the number of
                            // copies is 0, id1 must then be empty, and this never runs.
                            return isFree(id, [&](const MartialSkillMsg& book) {
                              return Find<G::NewItemPo>(book.martialId)->baseId == star->wuXueCost()->itemId;
                            });
                          }) &&
      std::ranges::all_of(asked.id2, [&](std::int64_t id) {
        return isFree(id, [](const MartialSkillMsg& book) { return book.starLevelId == 1; });
      });
  if (!given) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Everything is checked and paid before a book is erased, so a failed payment loses none.
  if (!Pay(session, role, Price(star->ListCost()))) return;
  for (const auto* used : {&asked.id1, &asked.id2}) {
    for (const std::int64_t id : *used) arts.books.erase(id);
  }
  ++art->starLevelId;
  session.Answer(S2CMartialUpStar{.type = asked.type, .pos = asked.pos, .starLevelId = art->starLevelId});
  SendShelf<S2CMartialBag>(session, role);
  Grown(session, role, asked.type, asked.pos, *art);
}

// The meridians.

void OpenMeridian(Session& session, Role& role, const C2SOPenMeridian&) {
  auto& flow = ArtsOf(role).flow;
  // Meridians open in the order of the table: the first row that the role doesn't have yet is
  // next.
  const auto next = G::FirstWhere(G::All<G::MeridiansPo>(), [&](const auto& row) { return !flow.contains(row->id); });
  if (!next) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, next->cost)) return;
  flow[next->id] = {.id = next->id, .grade = 1, .level = 1};
  session.Answer(S2COPenMeridian{next->id});
  session.Answer(flow.at(next->id));
  SendStrength(session, role);
  Advance(session, role);
}

// Out of the bag. Its price has been paid by then, so no pill more is taken.
bool UsePill(Session& session, Role& role, const G::NewItemPo& pill, int) {
  const int held = Held(role, pill.id);
  OpenMeridian(session, role, {});
  // The difference in holdings shows how many pills the price took; after a refusal it is 0. The
  // false below makes Use stop before its own taking and answer, so the answer is sent here.
  const int used = held - Held(role, pill.id);
  if (used > 0) {
    session.Answer(ProtocolOut::CMD_ITEM_USE, std::uint8_t{1}, Varint{pill.id}, std::int64_t{0}, Varint{used});
  }
  return false;
}

void RaiseMeridian(Session& session, Role& role, const C2SMeridianUplevel& asked) {
  S2CMeridianInfo* meridian = Owned(session, ArtsOf(role).flow, asked.id);
  if (!meridian) return;
  // Without a row for the next level, the grade is at its end, and only a break-through leads on.
  if (!G::JingMaiProxy::getMeridiansLevelPo(meridian->grade, meridian->level + 1)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  const auto [item, count] = G::JingMaiProxy::getMeridiansLevelPo(meridian->grade, meridian->level)->CostVo();
  if (!Pay(session, role, item, count)) return;
  ++meridian->level;
  session.Answer(S2CMeridianUplevel{asked.id});
  session.Answer(*meridian);
  // Cultivation is given the same amount as was paid.
  Cultivate(session, role, count);
  SendStrength(session, role);
}

// What is handed in stays with the role until the break-through ends, as it may never pass the challenge.
void BreakThrough(Session& session, Role& role, const C2SMeridianBreak& asked) {
  using enum G::JingMaiProxy::BreakAction;
  S2CMeridianInfo* meridian = Owned(session, ArtsOf(role).flow, asked.id);
  if (!meridian) return;
  const auto row = G::JingMaiProxy::getMeridiansLevelPo(meridian->grade, meridian->level);
  // The level that the role needs stands in the first row of the grade, not in the row of the
  // present level.
  const auto needed = G::JingMaiProxy::getMeridiansLevelPo(meridian->grade, 1)->limitLevel;
  // An empty breakStep3 means that no break-through starts from this level.
  if (row->breakStep3.Empty() || role.level < needed) return session.Refuse(ErrorCode::ERR_LACK_LEVEL);
  // The step can only rise here, so an earlier action sent again doesn't throw away progress.
  const auto reach = [&](Step step) { meridian->step = std::max(meridian->step, static_cast<int>(step)); };
  switch (G::JingMaiProxy::BreakAction{asked.step}) {
    case Start:
      // Remembered for PassChallenge, where several meridians may wait for the same dungeon.
      ArtsOf(role).tried = asked.id;
      reach(Step::Submit);
      break;
    case Submit:
      // Only checked here; Finish pays for it, together with the price of the last step.
      if (Held(role, row->BreakStep2Vo().itemId) < row->BreakStep2Vo().itemCount) {
        return session.Refuse(ErrorCode::ERR_ITEM_LACK);
      }
      reach(Step::Challenge);
      break;
    case Finish:
      // PassChallenge sets this step after the victory, so a grade can't be gained without the
      // fight.
      if (Step{meridian->step} != Step::FinishBreak) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
      // After payment the meridian starts the next grade at level 1 and step 0, and keeps its art.
      if (!Pay(session, role, Price({row->BreakStep2Vo(), row->BreakStep4Vo()}))) return;
      *meridian = {meridian->id, meridian->grade + 1, 1, 0, meridian->martialSkillMsg};
      break;
  }
  session.Answer(S2CMeridianBreak{asked.id, asked.step});
  session.Answer(*meridian);
  SendStrength(session, role);
}

// Several may wait for the same fight: it was for the one that the player began it at.
void PassChallenge(Session& session, Role& role, const G::DungeonPo& dungeon) {
  Arts& arts = ArtsOf(role);
  S2CMeridianInfo* passed = nullptr;
  for (auto& [id, meridian] : arts.flow) {
    const auto row = G::JingMaiProxy::getMeridiansLevelPo(meridian.grade, meridian.level);
    // Either step counts, so the fight may also be won before anything has been submitted.
    const bool waits = Step{meridian.step} == Step::Submit || Step{meridian.step} == Step::Challenge;
    if (!waits || G::text::Int(row->breakStep3, 0) != dungeon.id) continue;
    // The first match stands in until the one last started turns up, which then replaces it. If 1
    // and 3 wait and 3 was started last, 3 passes; if the one started last isn't waiting for this
    // dungeon, 1 does.
    if (!passed || id == arts.tried) passed = &meridian;
  }
  if (!passed) return;
  passed->step = static_cast<int>(Step::FinishBreak);
  session.Answer(*passed);
}

void PutIntoMeridian(Session& session, Role& role, const C2SAddSkillInMeridian& asked) {
  S2CMeridianInfo* meridian = Owned(session, ArtsOf(role).flow, asked.meridianId);
  const auto& books = ArtsOf(role).books;
  const auto book = books.find(asked.id);
  if (!meridian) return;
  // The book has to come from the shelf; one in a slot or another meridian must be taken out
  // first.
  if (book == books.end() || ArtsOf(role).IsPlaced(asked.id)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // A copy goes in. An art that was here before returns to the shelf by itself, as nothing holds
  // its id any longer.
  meridian->martialSkillMsg = New<MartialSkillMsg>(book->second);
  session.Answer(S2CAddSkillInMeridian{asked.meridianId, asked.id});
  session.Answer(*meridian);
  Rearranged(session, role);
}

void TakeFromMeridian(Session& session, Role& role, const C2SDownSkillInMeridian& asked) {
  S2CMeridianInfo* meridian = Owned(session, ArtsOf(role).flow, asked.meridianId);
  if (!meridian) return;
  // Drops just the copy; the book remains in books and is on the shelf again.
  meridian->martialSkillMsg = nullptr;
  session.Answer(S2CDownSkillInMeridian{asked.meridianId});
  Rearranged(session, role);
}

// The last two slots and one meridian are left for the player to fill.
void Teach(Role& role) {
  // Slots 1 to 3 hold the books with those ids. The empty ones are entered as 0 so that ArtsOf
  // won't fill them.
  Arts arts{.worn = {{1, 1}, {2, 2}, {3, 3}, {4, 0}, {5, 0}}};
  std::int64_t id = 0;
  // Ids follow the order of the calls, and the slots above and meridians below refer to them by
  // number, so a call put in between would shift what they hold.
  const auto add = [&](int item, int study, int stars) {
    ++id;
    arts.books[id] = {id, item, study, stars};
  };
  const auto own = FirstArts(role.clan);
  // The clan needs at least one art of its own, or at(1) throws.
  const int first = own.at(1), second = G::At1(own, 3, own.at(1)), third = G::At1(own, 4, own.front());
  add(own.front(), 3, 1);
  add(first, 5, 2);
  add(second, 2, 1);
  add(282001, 3, 1);
  add(282002, 2, 1);
  for (const int copy : {first, second, second, 282001}) add(copy, 0, 0);
  add(third, 4, 1);
  add(281011, 0, 0);
  add(281101, 5, 2);
  add(282002, 2, 1);
  add(282001, 4, 2);
  add(own.back(), 0, 0);
  add(282004, 0, 0);
  const auto book = [&](std::int64_t number) { return New<MartialSkillMsg>(arts.books.at(number)); };
  // In order: id, grade, level, step and art. The books must have been added by now, as they are
  // copied here.
  arts.flow = {{1, {1, 1, 2, 0, book(4)}}, {2, {2, 1, 1, 0, book(5)}}, {3, {3, 1, 3, 0}}};
  // Replaces all the arts that the role had before.
  role.Of<Arts>() = arts;
}

}  // namespace

// A slot without an entry in raised stands at level 1.
int Arts::LevelOf(int slot) const { return std::max(G::ValueOr(raised, slot), 1); }

// Compares book ids, not arts, so a second copy of a worn art still counts as free. Empty slots
// hold 0, so the id passed must not be 0.
bool Arts::IsPlaced(std::int64_t book) const {
  return std::ranges::any_of(worn, [&](const auto& slot) { return slot.second == book; }) ||
         std::ranges::any_of(flow, [&](const auto& meridian) {
           return meridian.second.martialSkillMsg && meridian.second.martialSkillMsg->id == book;
         });
}

// Slots open here on access, not at the moment of levelling up. One that is already in worn is
// left alone, even if the player has emptied it.
Arts& ArtsOf(Role& role) {
  constexpr int kChosen = 3;  // opens empty, for the art that the player chooses in an errand
  Arts& arts = role.Of<Arts>();
  for (const auto seat : G::All<G::SkillSeatPo>()) {
    if (seat->career != role.clan || seat->needLv > role.level || arts.worn.contains(seat->seat)) continue;
    // Each slot is filled before the next is looked at, so NextArt gives them different arts. It
    // yields 0 when none is left, and the slot opens empty.
    arts.worn[seat->seat] = seat->seat == kChosen ? 0 : NextArt(arts, role.clan);
  }
  return arts;
}

void ServeArts(GameServer& server) {
  constexpr int kPill = 120001;
  OnUse(kPill, UsePill);
  server.OnRole(PutOnArt);
  server.OnRole(TakeOffArt);
  server.OnRole(RaiseSlot);
  server.OnRole(RaiseSlots);
  server.OnRole(Study);
  server.OnRole(Understand);
  server.OnRole(OpenMeridian);
  server.OnRole(RaiseMeridian);
  server.OnRole(BreakThrough);
  server.OnRole(PutIntoMeridian);
  server.OnRole(TakeFromMeridian);
  server.OnRole(TellShelf);
  server.OnEntry(SendShelf<S2CMartialBagFrist>);
  server.OnEntry(SendSlots);
  server.OnEntry(SendMeridians);
  server.OnPromotion(Teach);
  // A new level may open slots; SendSlots goes through ArtsOf, which fills them before they are
  // sent.
  OnLevelUp(SendSlots);
  OnAnyVictory(PassChallenge);
  // The levels of single slots and the set of all slots count towards the same kind of power.
  AddStrength(OfSlots, G::PowerType::WAIGONGCAOWEI);
  AddStrength(OfSlotSet, G::PowerType::WAIGONGCAOWEI);
  AddStrength(OfMeridians, G::PowerType::MERIDIAN);
  AddStrength(OfBooks, G::PowerType::MARTIAL);
  AddPassives(InnerSkills);
  OnLook(ShowArts);
}
