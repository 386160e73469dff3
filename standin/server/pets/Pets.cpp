/*
 * Runs a role's pets: gaining and raising them, placing them in a team with one leader, summoning
 * prizes and exchanging contracts for points. All of it lives in the role's Kennel, where pets are
 * keyed by the id of their kind, so a role has at most one of each. Handlers check, charge by Pay,
 * change the Kennel and then call SendPet, which also renews the handbook and the strength.
 * SendLeader follows when the pet that others see may have changed. Pets in the team add
 * attributes and skill power, while those outside only show what they would add.
 */
#include "standin/server/pets/Pets.h"

#include "config/Entries.h"
#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/NewPetChouPo.h"
#include "config/records/NewPetPo.h"
#include "config/records/NewPetStarPo.h"
#include "config/records/PassiveSkillPo.h"
#include "config/records/SystemParamPo.h"
#include "features/bag/HandbookProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/StrongerProxy.h"
#include "net/messages/Pets.h"
#include "net/messages/Role.h"
#include "standin/server/Belongings.h"
#include "standin/server/Dice.h"
#include "standin/server/Growth.h"
#include "standin/server/Looks.h"
#include "standin/server/Scenes.h"
#include "standin/server/Today.h"
#include "standin/server/bag/Bag.h"
#include "standin/server/pets/Souls.h"
#include "standin/server/quests/Quests.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "util/Text.h"

namespace {

using engine::New;
using G::Find;
using namespace msg;

struct Pet {
  int level = 1, exp = 0, grade = 0, star = 1;
  // 0 for a pet outside the team.
  int position = 0;  // in the team, from 1
  std::string name;

  void Fields(auto& f) {
    f("level", level, "exp", exp, "grade", grade, "star", star, "position", position, "name", name);
  }
};

struct Draws {
  // A paid draw leaves it alone, so the wait for the next free one runs from the last free one.
  int last = 0;  // when one was free, in seconds
  Today<int> free, all;

  void Fields(auto& f) { f("last", last, "free", free, "all", all); }
};

struct Kennel {
  std::map<int, Pet> pets;
  int leader = 0;  // that follows; 0 for none
  // The first place is open from the start, which Join relies on when it puts the first pet there.
  std::set<int> places{1};
  Draws common, better;
  // Never set back by a draw, as its remainder by ten decides when a contract is due.
  int summons = 0;  // better ones ever

  void Fields(auto& f) {
    f("pets", pets, "leader", leader, "places", places, "common", common, "better", better, "summons", summons);
  }
};

// None when the pet has no such star, which AddStar takes as the sign that the highest is reached.
G::Row<G::NewPetStarPo> StarOf(int pet, int star) {
  return G::FirstWhere(G::All<G::NewPetStarPo>(),
                       [=](const auto& row) { return row->newPetId == pet && row->starlevel == star; });
}

// What the client promises before a pet is raised.
int AttributeOf(int id, const Pet& pet, int attribute) {
  const auto row = Find<G::NewPetPo>(id);
  const int basic = Part(row->basicAttribute, attribute);
  // An attribute that the pet lacks at the start stays 0, whatever its level, grade or star would
  // add.
  if (basic == 0) return 0;
  // Level 1 already counts one step, while grade 0 adds nothing. A basic 100, 10 for each level at
  // level 12, 50 for each grade at grade 2 and 30 from the star make 100 + 120 + 100 + 30 = 350.
  return basic + Part(row->lvUpAttribute, attribute) * pet.level + Part(row->advancedAttribute, attribute) * pet.grade +
         Part(StarOf(id, pet.star)->attribute, attribute);
}

int PowerOfSkills(const Role& role, int id, const Pet& pet) {
  const auto skill = [](int row) { return Find<G::PassiveSkillPo>(row)->power; };
  const auto star = StarOf(id, pet.star);
  // The leader's skill counts only for the pet that leads now, so a change of leader alters the
  // power of two pets. Both skills of the star must have rows.
  return skill(star->defaultSkill) + (role.Of<Kennel>().leader == id ? skill(star->leaderSkill) : 0);
}

// Of one outside the team, what it would add.
int PowerOf(const Role& role, int id, const Pet& pet) {
  float power = 0;
  // Going through the basic attributes is enough, as AttributeOf gives 0 for the others. The sum
  // is kept as a fraction and made whole once at the end, so that rounding doesn't add up.
  for (const auto& [attribute, value] : G::ReadEntries<G::Reward>(Find<G::NewPetPo>(id)->basicAttribute)) {
    power += G::RoleAttributeType::GetRate(attribute, role.clan) * static_cast<float>(AttributeOf(id, pet, attribute));
  }
  return G::ToInt(power) + PowerOfSkills(role, id, pet);
}

int OfPets(const Role& role, int attribute) {
  int sum = 0;
  for (const auto& [id, pet] : role.Of<Kennel>().pets) sum += pet.position > 0 ? AttributeOf(id, pet, attribute) : 0;
  return sum;
}

// Kept apart from OfPets because skills bring power without belonging to an attribute. Both count
// the team only.
int OfSkills(const Role& role) {
  int power = 0;
  for (const auto& [id, pet] : role.Of<Kennel>().pets) power += pet.position > 0 ? PowerOfSkills(role, id, pet) : 0;
  return power;
}

PetMsg Describe(const Role& role, int id) {
  enum : int { Outside, Member, Leader };
  const Kennel& kennel = role.Of<Kennel>();
  const Pet& pet = kennel.pets.at(id);
  // The leader is tested first, as it has a place in the team as well and would otherwise pass for
  // a member. The pet has to be owned, or at throws above.
  const int status = id == kennel.leader ? Leader : pet.position > 0 ? Member : Outside;
  return {id, status, pet.position, pet.level, pet.exp, pet.grade, pet.star, PowerOf(role, id, pet), pet.name};
}

void SendPet(Session& session, const Role& role, int id) {
  // Call this after the change is complete, since power and status are worked out from the Kennel
  // at this moment.
  session.Answer(S2CRefreshPet{New<PetMsg>(Describe(role, id))});
  SendHandbook(session, role, G::HandbookType::POE);
  SendStrength(session, role);
}

// Tells all who see the role which pet follows it.
void SendLeader(const Role& role) {
  // With no leader the follower is an empty one, and that is sent too, so that the former pet
  // doesn't stay in sight.
  const Follower pet = FollowerOf(role);
  Show(role, Packet(S2CPlayerPetRefresh{role.body, pet.id, pet.name, pet.star}));
}

void Join(Session& session, Role& role, const C2SPetActive& asked) {
  const auto pet = G::FirstWhere(G::All<G::NewPetPo>(), [&](const auto& row) { return row->itemId == asked.itemId; });
  Kennel& kennel = role.Of<Kennel>();
  if (!pet || kennel.pets.contains(pet->id)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, asked.itemId, 1)) return;
  // Must be read before the pet is added. As a number it is also the position: 1 for the first pet
  // and 0, outside the team, for later ones.
  const bool first = kennel.pets.empty();
  kennel.pets[pet->id] = {.position = first};
  if (first) kennel.leader = pet->id;
  SendPet(session, role, pet->id);
  session.Answer(S2CPetActive{asked.itemId});
  if (first) SendLeader(role);
  Advance(session, role);
}

void Feed(Session& session, Role& role, const C2SPetUpLevel& asked) {
  const auto food = Find<G::NewItemPo>(asked.itemId);
  Pet* pet = Owned(session, role.Of<Kennel>().pets, asked.petId);
  if (!pet || !food || food->useValue2 == 0 || asked.itemCount < 1) return;
  if (!Pay(session, role, asked.itemId, asked.itemCount)) return;
  pet->exp += food->useValue2 * asked.itemCount;
  // The row of a level holds what it takes to leave it. With 100 for level 1 and 150 for level 2,
  // a pet with 270 reaches level 3 and keeps 20. At a level without a need it stops, and the rest
  // stays in exp.
  for (auto row = Find<G::NewLvConfigPo>(pet->level); row && row->newPetLv > 0 && pet->exp >= row->newPetLv;
       row = Find<G::NewLvConfigPo>(pet->level)) {
    pet->exp -= row->newPetLv;
    ++pet->level;
  }
  SendPet(session, role, asked.petId);
  Advance(session, role);
}

void Promote(Session& session, Role& role, const C2SPetUpGrade& asked) {
  Pet* pet = Owned(session, role.Of<Kennel>().pets, asked.petId);
  // The price of a grade stands in the row of that grade, so grade 0 pays by row 1. RefundOf
  // counts on the same rows.
  const auto row = pet ? Find<G::NewLvConfigPo>(pet->grade + 1) : nullptr;
  if (!row || row->newPetAdvanced.Text() == "0") return;
  if (!Pay(session, role, row->newPetAdvanced)) return;
  ++pet->grade;
  SendPet(session, role, asked.petId);
}

void AddStar(Session& session, Role& role, const C2SPetUpStar& asked) {
  Pet* pet = Owned(session, role.Of<Kennel>().pets, asked.petId);
  if (!pet) return;
  // The next star only has to exist, as the price is read from the row of the present one.
  if (!StarOf(asked.petId, pet->star + 1)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const auto star = StarOf(asked.petId, pet->star);
  const std::string price = G::Format("{0},{1}", star->needCost, star->needItem);
  if (!Pay(session, role, G::Cell(price))) return;
  ++pet->star;
  SendPet(session, role, asked.petId);
  if (asked.petId == role.Of<Kennel>().leader) SendLeader(role);
}

// To the pet that takes the leader's place, else to the first of the others.
void PassLead(Session& session, Role& role, int successor) {
  Kennel& kennel = role.Of<Kennel>();
  kennel.leader = successor;
  // A successor is already coming to the team, and Place sends it afterwards, so only a pet chosen
  // here is sent from here.
  if (successor != 0) return;
  int first = 0;
  for (const auto& [id, pet] : kennel.pets) {
    // The lowest occupied place wins, not the lowest id. Place has already set the leaving pet to
    // 0, so it can't be chosen again. With nobody left the leader stays 0.
    if (pet.position > 0 && (first == 0 || pet.position < first)) first = pet.position, kennel.leader = id;
  }
  if (kennel.leader != 0) SendPet(session, role, kennel.leader);
}

// Pet 0 empties the place.
void Place(Session& session, Role& role, const C2SPetUpDownPos& asked) {
  Kennel& kennel = role.Of<Kennel>();
  // Place 0 is never among the open ones. That matters below, where 0 would match all pets outside
  // the team.
  if (!kennel.places.contains(asked.position)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  Pet* coming = asked.petId == 0 ? nullptr : Owned(session, role.Of<Kennel>().pets, asked.petId);
  if (asked.petId != 0 && !coming) return;
  for (auto& [id, pet] : kennel.pets) {
    // The coming pet is passed over, so placing it where it already stands doesn't make it lose
    // the lead.
    if (pet.position != asked.position || id == asked.petId) continue;
    pet.position = 0;
    if (kennel.leader == id) PassLead(session, role, asked.petId);
    SendPet(session, role, id);
  }
  if (coming) {
    // Its former place, if it had one, is left empty: the pets don't swap, and the one that was
    // here goes outside.
    coming->position = asked.position;
    // The first pet to enter an empty team leads it.
    if (kennel.leader == 0) kennel.leader = asked.petId;
    SendPet(session, role, asked.petId);
  }
  SendLeader(role);
}

void Lead(Session& session, Role& role, const C2SPetSetLearder& asked) {
  const auto inPlace = [&](const auto& entry) { return entry.second.position == asked.position; };
  Kennel& kennel = role.Of<Kennel>();
  const auto next = std::ranges::find_if(kennel.pets, inPlace);
  if (next == kennel.pets.end()) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const int before = std::exchange(kennel.leader, next->first);
  // Both pets are sent, as status and leader skill change for each. There may have been no leader
  // before, which the lookup covers.
  if (kennel.pets.contains(before)) SendPet(session, role, before);
  SendPet(session, role, kennel.leader);
  SendLeader(role);
}

void OpenPlace(Session& session, Role& role, const C2SPetUnlock& asked) {
  constexpr int kPricesParam = 571;
  const auto prices = G::ReadEntries<G::Reward>(G::Cell(G::Param(kPricesParam)));
  auto& places = role.Of<Kennel>().places;
  // Only places that have a price can be opened, and they can be opened in any order. Place 3 is
  // paid by the third entry, at index 2.
  if (places.contains(asked.position) || asked.position < 1 || asked.position > std::ssize(prices)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  const auto& [item, count] = prices.at(asked.position - 1);
  if (!Pay(session, role, item, count)) return;
  places.insert(asked.position);
  session.Answer(S2CPetUnlock{asked.position});
}

// What was fed comes back as the plainest food, and all that the grades took.
std::vector<AwardMsg> RefundOf(int id, const Pet& pet) {
  const int food = G::text::Ints(Find<G::NewPetPo>(id)->costItem, '|').front();
  int fed = pet.exp;
  // Adds up what each level passed has taken, on top of the present exp. A pet at level 3 with 20
  // left, after needs of 100 and 150, was fed 270.
  for (int level = 1; level < pet.level; ++level) fed += Find<G::NewLvConfigPo>(level)->newPetLv;
  // Whole pieces only: 270 at 50 a piece gives 5 back, and the remaining 20 are lost. What stars
  // cost is not part of the refund.
  std::map<int, int> counts{{food, fed / Find<G::NewItemPo>(food)->useValue2}};
  for (int grade = 1; grade <= pet.grade; ++grade) {
    const auto price = G::ReadEntries<G::Reward>(Find<G::NewLvConfigPo>(grade)->newPetAdvanced);
    // Grades may ask for the same item, so counts are added up by item, and one entry for each is
    // given back.
    for (const auto& [item, count] : price) counts[item] += count;
  }
  std::vector<AwardMsg> refund;
  for (const auto& [item, count] : counts) {
    if (count > 0) refund.push_back({item, count});
  }
  return refund;
}

void TellRefund(Session& session, Role& role, const C2SGetPetResetItem& asked) {
  // Uses the same sum as Reset, so that the client is told what a reset would give at this moment.
  const Pet* pet = Owned(session, role.Of<Kennel>().pets, asked.petId);
  if (pet) session.Answer(S2CGetPetResetItem{asked.petId, RefundOf(asked.petId, *pet)});
}

void Reset(Session& session, Role& role, const C2SPetReset& asked) {
  Pet* pet = Owned(session, role.Of<Kennel>().pets, asked.petId);
  // A pet that was neither fed nor promoted has nothing to give back, so it is refused before
  // anything is charged.
  if (pet && pet->level == 1 && pet->exp == 0 && pet->grade == 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!pet || !HasRoom(session, role) || !Pay(session, role, Find<G::NewPetPo>(asked.petId)->resetItem)) return;
  // Has to come before the level, exp and grade are cleared, as the refund is worked out from
  // them. Star, name and place are kept.
  for (const AwardMsg& back : RefundOf(asked.petId, *pet)) {
    Give(session, role, back.itemId, static_cast<int>(back.count));
  }
  pet->level = 1;
  pet->exp = pet->grade = 0;
  SendPet(session, role, asked.petId);
}

void Rename(Session& session, Role& role, const C2SPetSetName& asked) {
  Pet* pet = Owned(session, role.Of<Kennel>().pets, asked.petId);
  if (!pet || !Pay(session, role, kBrush, 1)) return;
  pet->name = asked.name.Text();
  session.Answer(S2CPetSetName{asked.petId, asked.name});
  // Others see only the pet that follows, so only a new name for that one is shown to them.
  if (asked.petId == role.Of<Kennel>().leader) SendLeader(role);
}

// The free one, when it is due.
bool TakeFree(Draws& draws, int most, int interval) {
  // Both limits must hold: fewer than the most allowed, and the interval over since the last free
  // one. Only success changes the counters, so a caller may try this first and charge when it
  // fails.
  if (*draws.free >= most || draws.last + interval > NowInSeconds()) return false;
  ++*draws.free;
  draws.last = NowInSeconds();
  return true;
}

// Common ones for copper, better ones for a charm. Each has a pool of prizes, and every tenth better one is a contract.
void Summon(Session& session, Role& role, const C2SPetRecruit& asked) {
  constexpr int kCommon = 1, kBetter = 2, kRound = 10;
  constexpr int kContractParam = 562, kFirstPriceParam = 563, kFreeParam = 565, kFirstIntervalParam = 566,
                kGiftParam = 572;
  static Dice dice(11);
  const bool better = asked.type == kBetter;
  if ((asked.type != kCommon && !better) || asked.count < 1 || asked.count > kRound) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  std::vector<G::Row<G::NewPetChouPo>> pool;
  std::vector<int> weights;
  for (const auto prize : G::All<G::NewPetChouPo>()) {
    if (prize->type != asked.type) continue;
    pool.push_back(prize);
    weights.push_back(prize->weight);
  }
  if (!HasRoom(session, role)) return;
  // Adding the flag picks the parameter: 563 for common ones, 564 for better ones. From two on,
  // one is not charged: ten cost 9 and two cost 1, while a single one costs 1.
  const int price = kFirstPriceParam + better, paid = std::max(asked.count - 1, 1);
  Kennel& kennel = role.Of<Kennel>();
  Draws& draws = better ? kennel.better : kennel.common;
  // For better ones the limit is always one above the count, so only the interval holds them back.
  const int most = better ? *draws.free + 1 : G::ParamInt(kFreeParam);
  // The count is tested first, so that a draw of several never uses up the free one. Payment is
  // asked for only when no free draw was taken.
  if ((asked.count > 1 || !TakeFree(draws, most, G::ParamInt(kFirstIntervalParam + better))) &&
      !Pay(session, role, G::ParamInt(price), G::ParamInt(price, 1) * paid)) {
    return;
  }
  S2CPetRecruit drawn{.type = asked.type, .count = asked.count};
  for (int i = 0; i < asked.count; ++i) {
    const auto prize = pool.at(dice.ByWeight(weights));
    // Only better ones move the counter, and it runs on across requests: with 7 before, the third
    // of the next draw is the tenth and becomes a contract. That contract replaces the prize
    // drawn.
    const bool contract = better && ++kennel.summons % kRound == 0;
    drawn.awardMsg.push_back(contract ? AwardMsg{G::ParamInt(kContractParam), 1}
                                      : AwardMsg{prize->itemId, prize->itemNum});
    Give(session, role, drawn.awardMsg.back().itemId, static_cast<int>(drawn.awardMsg.back().count));
  }
  if (better) Give(session, role, G::ParamInt(kGiftParam), G::ParamInt(kGiftParam, 1) * asked.count);
  *draws.all += asked.count;
  // The counters of both types are sent whichever was drawn, so they must be read after all
  // changes.
  drawn.commonRecruitLastTime = kennel.common.last;
  drawn.commonRecruitCount = *kennel.common.free;
  drawn.seniorRecruitLastTime = kennel.better.last;
  drawn.seniorRecruitAwardCount = kennel.summons % kRound;
  drawn.seniorRecruitSum = kennel.summons;
  drawn.commonEverydayCount = *kennel.common.all;
  drawn.seniorEverydayCount = *kennel.better.all;
  session.Answer(drawn);
}

// Contracts become the points that others are exchanged for: all that are named, or none. The pet that an errand asks
// for stays within reach.
void Decompose(Session& session, Role& role, const C2SPetDecompose& asked) {
  const auto isSpare = [&](const DecomposePet& one) {
    const auto contract = Find<G::NewItemPo>(one.itemId);
    // While an errand asks for a pet, contracts for pets that the role doesn't have yet are held
    // back. Those for pets it owns can still go.
    const bool wanted = contract && IsAskedFor(role, G::TaskFinishCondi::Pet, 0) &&
                        !role.Of<Kennel>().pets.contains(contract->useValue);
    return contract && contract->subType == G::CommonEnum::PropSubType::PetUnlockItem && one.count > 0 && !wanted &&
           Held(role, one.itemId) >= one.count;
  };
  // Everything is checked before the first contract is taken, so one wrong entry refuses the whole
  // list.
  if (!std::ranges::all_of(asked.decomposePet, isSpare)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  for (const DecomposePet& one : asked.decomposePet) {
    if (!Pay(session, role, one.itemId, one.count)) return;
    const auto [point, each] = G::ReadEntry<G::Reward>(Find<G::NewItemPo>(one.itemId)->resolveAward);
    Give(session, role, point, each * one.count);
  }
  session.Answer(S2CPetDecompose{asked.decomposePet});
}

void Exchange(Session& session, Role& role, const C2SPetExchange& asked) {
  const auto pet = Find<G::NewPetPo>(asked.petId);
  if (!pet || pet->exchangeCost.Empty() || role.level < pet->exchangeLimit) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  if (!HasRoom(session, role) || !Pay(session, role, pet->exchangeCost)) return;
  // What is given is the item and not the pet itself, which joins only when Join uses that item
  // up.
  Give(session, role, pet->itemId, 1);
  session.Answer(S2CPetExchange{asked.petId});
}

void TellPowers(Session& session, Role& role, const C2SFindPetPower&) {
  S2CFindPetPower powers;
  // The power of pets outside the team is included, so that they can be compared with those in it.
  for (const auto& [id, pet] : role.Of<Kennel>().pets) powers.petPowerMsg.push_back({id, PowerOf(role, id, pet)});
  session.Answer(powers);
}

S2CFindPet Pets(const Role& role, const C2SFindPet&) {
  S2CFindPet all;
  for (const auto& [id, pet] : role.Of<Kennel>().pets) all.petMsg.push_back(Describe(role, id));
  return all;
}

S2CPetInfo PlacesAndDraws(const Role& role, const C2SPetInfo&) {
  const Kennel& kennel = role.Of<Kennel>();
  const auto open = [&](int position) { return int{kennel.places.contains(position)}; };
  // The values are matched by position, so their order must follow the fields of S2CPetInfo. The
  // round of 10 must agree with kRound in Summon, or the client would see a different count after
  // a draw than on asking.
  return {open(1),
          open(2),
          open(3),
          open(4),
          open(5),
          kennel.common.last,
          *kennel.common.free,
          kennel.better.last,
          kennel.summons % 10,
          kennel.summons,
          *kennel.common.all,
          *kennel.better.all};
}

// Each day begins with free ones.
void TellDraws(Session& session, Role& role) { session.Answer(PlacesAndDraws(role, {})); }

}  // namespace

Follower FollowerOf(const Role& role) {
  const Kennel& kennel = role.Of<Kennel>();
  const auto leader = kennel.pets.find(kennel.leader);
  // A leader of 0 is not found among the pets either, so no leader and no pets both give an empty
  // follower.
  return leader == kennel.pets.end() ? Follower() : Follower{leader->first, leader->second.name, leader->second.star};
}

static void ShowPets(const Role& role, S2CFindRoleData& looks) {
  if (role.common) {  // who owns none, but wouldn't live alone
    const auto pets = G::All<G::NewPetPo>();
    // The id of the role picks the pet, so the same role shows the same one each time as long as
    // the table doesn't change.
    looks.petInfoMsg.push_back({pets.at(static_cast<std::size_t>(role.id) % pets.size())->id, 1});
  }
  const Kennel& kennel = role.Of<Kennel>();
  std::vector<std::pair<int, Pet>> pets(kennel.pets.begin(), kennel.pets.end());
  // False sorts before true, so the leader comes first, then the rest of the team, then those
  // outside. Within a group the order of ids stays, as the sort is stable.
  std::ranges::stable_sort(
      pets, {}, [&](const auto& entry) { return std::pair(entry.first != kennel.leader, entry.second.position == 0); });
  for (const auto& [id, pet] : pets) {
    looks.petInfoMsg.push_back({id, pet.star});
    // Adds one for each pet in the team. Together with the order above it tells how many pets at
    // the head of the list are in it.
    looks.petPos += pet.position > 0;
  }
}

int CountPets(const Role& role) { return static_cast<int>(role.Of<Kennel>().pets.size()); }

int HighestPet(const Role& role) {
  int highest = 0;
  for (const auto& [id, pet] : role.Of<Kennel>().pets) highest = std::max(highest, pet.level);
  return highest;
}

// Each star of the leader brings one percent, and so does each of the team.
PetAid AidOfPets(const Role& role) {
  const Kennel& kennel = role.Of<Kennel>();
  // The leader counts in both sums when it has a place in the team. A leader with 2 stars and a
  // member with 1 give 2 for dealt and 3 for spared.
  PetAid aid{.dealt = PetStars(role, kennel.leader)};
  for (const auto& [id, pet] : kennel.pets) aid.spared += pet.position > 0 ? pet.star : 0;
  return aid;
}

// Gives 0 for a pet that isn't owned, so a leader of 0 can be passed without a check.
int PetStars(const Role& role, int pet) {
  const auto& pets = role.Of<Kennel>().pets;
  const auto found = pets.find(pet);
  return found == pets.end() ? 0 : found->second.star;
}

void ServePets(GameServer& server) {
  ServeSouls(server);
  server.OnRole(AddStar);
  server.OnRole(Decompose);
  server.OnRole(Exchange);
  server.OnRole(Feed);
  server.OnRole(Join);
  server.OnRole(Lead);
  server.OnRole(OpenPlace);
  server.OnRole(Pets);
  server.OnRole(Place);
  server.OnRole(PlacesAndDraws);
  server.OnRole(Promote);
  server.OnRole(Rename);
  server.OnRole(Reset);
  server.OnRole(Summon);
  server.OnRole(TellPowers);
  server.OnRole(TellRefund);
  server.OnEntry([](Session& s, Role& role) { s.Answer(Pets(role, {})); });
  server.OnDay(TellDraws);
  AddStrength(OfPets, G::PowerType::PET_ALL, OfSkills);
  OnLook(ShowPets);
  server.OnPromotion([](Role& role) {
    // Leader, positions and open places have to agree: pet 1 leads from place 1, pet 2 has place
    // 2, and pet 3 waits outside while place 3 is open and empty.
    role.Of<Kennel>() = {
        .pets = {{1, {.level = 12, .grade = 2, .star = 2, .position = 1}}, {2, {.level = 5, .position = 2}}, {3, {}}},
        .leader = 1,
        .places = {1, 2, 3}};
    role.points[G::ResourcePointType::PET_EXCHANGE_POINT] = 250;
    // The role already has pet 1, so Join refuses these two. They can go to Decompose even while
    // an errand asks for a pet.
    Pack(role, {{Find<G::NewPetPo>(1)->itemId, 2}});
  });
}
