/*
 * Handles what a player asks about pets: gaining, feeding, promoting, placing, renaming, resetting
 * and drawing prizes. ServePets ties the handlers to the server. A handler that changes a pet
 * finds it in `role.pets`, checks the request, lets Pay take the price, and only then changes the
 * pet and sends it back through SendPet, which also sends the role's strength. Who leads is kept
 * apart, in `role.leader`, with 0 for nobody, and SendLeader reports it.
 */
#include "standin/server/Pets.h"

#include <random>

#include "config/records/NewItemPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/NewPetChouPo.h"
#include "config/records/NewPetPo.h"
#include "config/records/NewPetStarPo.h"
#include "config/records/SystemParamPo.h"
#include "net/ErrorCode.h"
#include "net/messages/Pets.h"
#include "standin/server/Bag.h"
#include "standin/server/GameServer.h"
#include "standin/server/Growth.h"
#include "standin/server/Quests.h"
#include "standin/server/Role.h"
#include "standin/server/Tables.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace {

using engine::New;
using G::ErrorCode;
using G::Find;
using namespace msg;

// Quality 3, level 10 and star 2 give 120 + 120 + 160 = 400.
int PowerOf(int id, const Pet& pet) { return Find<G::NewPetPo>(id)->quality * 40 + pet.level * 12 + pet.star * 80; }

PetMsg Describe(const Role& role, int id) {
  enum : int { Outside, Member, Leader };
  const Pet& pet = role.pets.at(id);
  // Leading outranks having a place: the leader is sent as 2, not as 1.
  const int status = id == role.leader ? Leader : pet.position > 0 ? Member : Outside;
  return {id, status, pet.position, pet.level, pet.exp, pet.grade, pet.star, PowerOf(id, pet), pet.name};
}

void SendPet(Session& session, const Role& role, int id) {
  session.Answer(S2CRefreshPet{New<PetMsg>(Describe(role, id))});
  SendStrength(session, role);
}

void SendLeader(Session& session, const Role& role) {
  const auto leader = role.pets.find(role.leader);
  if (leader == role.pets.end()) return session.Answer(S2CPlayerPetRefresh{errand::kHero, 0, "", 0});
  session.Answer(S2CPlayerPetRefresh{errand::kHero, leader->first, leader->second.name, leader->second.star});
}

// None, and a refusal, when the role has no such pet.
Pet* Owned(Session& session, Role& role, int id) {
  const auto found = role.pets.find(id);
  if (found != role.pets.end()) return &found->second;
  session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  return nullptr;
}

// Gives nothing when the table has no such row, which is how AddStar knows the highest star.
G::Row<G::NewPetStarPo> StarOf(int pet, int star) {
  return G::FirstWhere(G::All<G::NewPetStarPo>(),
                       [=](const auto& row) { return row->newPetId == pet && row->starlevel == star; });
}

void Join(Session& session, Role& role, const C2SPetActive& asked) {
  const auto pet = G::FirstWhere(G::All<G::NewPetPo>(), [&](const auto& row) { return row->itemId == asked.itemId; });
  if (!pet || role.pets.contains(pet->id)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, asked.itemId, 1)) return;
  // Has to be read before the pet is added. It also serves as the place: the first pet gets place
  // 1 and leads, later ones get 0, outside.
  const bool first = role.pets.empty();
  role.pets[pet->id] = {.position = first};
  if (first) role.leader = pet->id;
  SendPet(session, role, pet->id);
  session.Answer(S2CPetActive{asked.itemId});
  if (first) SendLeader(session, role);
  Advance(session, role);
}

void Feed(Session& session, Role& role, const C2SPetUpLevel& asked) {
  const auto food = Find<G::NewItemPo>(asked.itemId);
  Pet* pet = Owned(session, role, asked.petId);
  if (!pet || !food || food->useValue2 == 0 || asked.itemCount < 1) return;
  if (!Pay(session, role, asked.itemId, asked.itemCount)) return;
  pet->exp += food->useValue2 * asked.itemCount;
  // A row holds what it takes to leave its level. If levels 1 and 2 ask for 100 and 150, a new pet
  // fed 300 reaches level 3 and keeps 50. The climb ends where the row is missing or asks for
  // nothing; what is left stays as experience.
  for (auto row = Find<G::NewLvConfigPo>(pet->level); row && row->newPetLv > 0 && pet->exp >= row->newPetLv;
       row = Find<G::NewLvConfigPo>(pet->level)) {
    pet->exp -= row->newPetLv;
    ++pet->level;
  }
  SendPet(session, role, asked.petId);
  Advance(session, role);
}

void Promote(Session& session, Role& role, const C2SPetUpGrade& asked) {
  Pet* pet = Owned(session, role, asked.petId);
  // A row's price is that for reaching its grade, which is why RefundOf adds up rows 1 to the
  // present grade. A price of 0 can't be bought.
  const auto row = pet ? Find<G::NewLvConfigPo>(pet->grade + 1) : nullptr;
  if (!row || row->newPetAdvanced.Text() == "0") return;
  if (!Pay(session, role, row->newPetAdvanced)) return;
  ++pet->grade;
  SendPet(session, role, asked.petId);
}

void AddStar(Session& session, Role& role, const C2SPetUpStar& asked) {
  Pet* pet = Owned(session, role, asked.petId);
  if (!pet) return;
  const auto next = StarOf(asked.petId, pet->star + 1);
  if (!next) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, next->needCost) || !Pay(session, role, next->needItem)) return;
  ++pet->star;
  SendPet(session, role, asked.petId);
}

// Pet 0 empties the place.
void Place(Session& session, Role& role, const C2SPetUpDownPos& asked) {
  if (asked.position < 1 || asked.position > role.petPlaces) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  Pet* coming = asked.petId == 0 ? nullptr : Owned(session, role, asked.petId);
  if (asked.petId != 0 && !coming) return;
  for (auto& [id, pet] : role.pets) {
    if (pet.position != asked.position || id == asked.petId) continue;
    pet.position = 0;
    // The lead passes on before the old pet is sent, so it goes out as outside. If pet 5 leads
    // from place 1 and pet 7 is put there, 5 gets place 0 and 7 leads; with pet 0 instead, nobody
    // leads.
    if (role.leader == id) role.leader = asked.petId;
    SendPet(session, role, id);
  }
  if (coming) {
    coming->position = asked.position;
    if (role.leader == 0) role.leader = asked.petId;
    SendPet(session, role, asked.petId);
  }
  SendLeader(session, role);
}

void Lead(Session& session, Role& role, const C2SPetSetLearder& asked) {
  const auto inPlace = [&](const auto& entry) { return entry.second.position == asked.position; };
  const auto next = std::ranges::find_if(role.pets, inPlace);
  if (next == role.pets.end()) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const int before = std::exchange(role.leader, next->first);
  // Both pets are sent, as the status of both changes. There is no former one when nobody led.
  if (role.pets.contains(before)) SendPet(session, role, before);
  SendPet(session, role, role.leader);
  SendLeader(session, role);
}

void OpenPlace(Session& session, Role& role, const C2SPetUnlock& asked) {
  constexpr int kPricesParam = 571;
  const auto prices = G::ReadEntries<G::Reward>(G::Cell(G::Param(kPricesParam)));
  // Places open in order, and the list of prices also limits their number. With 2 open, only place
  // 3 can be asked for, and its price has index 2.
  if (asked.position != role.petPlaces + 1 || asked.position > std::ssize(prices)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  const auto& [item, count] = prices.at(role.petPlaces);
  if (!Pay(session, role, item, count)) return;
  ++role.petPlaces;
  session.Answer(S2CPetUnlock{asked.position});
}

// What was fed comes back as the plainest food, and all that the grades took.
std::vector<AwardMsg> RefundOf(int id, const Pet& pet) {
  const int food = G::text::Ints(Find<G::NewPetPo>(id)->costItem, '|').front();
  // Adds the price of the levels climbed to the experience left over. Level 3 with 50 left, after
  // levels of 100 and 150, makes 300, or 3 pieces of a food worth 100; a remainder that doesn't
  // fill a piece is dropped.
  int fed = pet.exp;
  for (int level = 1; level < pet.level; ++level) fed += Find<G::NewLvConfigPo>(level)->newPetLv;
  std::map<int, int> counts{{food, fed / Find<G::NewItemPo>(food)->useValue2}};
  for (int grade = 1; grade <= pet.grade; ++grade) {
    const auto price = G::ReadEntries<G::Reward>(Find<G::NewLvConfigPo>(grade)->newPetAdvanced);
    for (const auto& [item, count] : price) counts[item] += count;
  }
  std::vector<AwardMsg> refund;
  for (const auto& [item, count] : counts) {
    if (count > 0) refund.push_back({item, count});
  }
  return refund;
}

void TellRefund(Session& session, Role& role, const C2SGetPetResetItem& asked) {
  const Pet* pet = Owned(session, role, asked.petId);
  // Reckoned by the same function as in Reset, so what is announced is what comes back.
  if (pet) session.Answer(S2CGetPetResetItem{asked.petId, RefundOf(asked.petId, *pet)});
}

void Reset(Session& session, Role& role, const C2SPetReset& asked) {
  Pet* pet = Owned(session, role, asked.petId);
  // HasRoom is asked before Pay, so a refusal there costs nothing.
  if (!pet || !HasRoom(session, role) || !Pay(session, role, Find<G::NewPetPo>(asked.petId)->resetItem)) return;
  for (const AwardMsg& back : RefundOf(asked.petId, *pet)) {
    Give(session, role, back.itemId, static_cast<int>(back.count));
  }
  // Must follow the refund, which is reckoned from these values. Star, name and place stay.
  pet->level = 1;
  pet->exp = pet->grade = 0;
  SendPet(session, role, asked.petId);
}

void Rename(Session& session, Role& role, const C2SPetSetName& asked) {
  Pet* pet = Owned(session, role, asked.petId);
  if (!pet || !Pay(session, role, kBrush, 1)) return;
  pet->name = asked.name.Text();
  session.Answer(S2CPetSetName{asked.petId, asked.name});
  if (asked.petId == role.leader) SendLeader(session, role);
}

// The free one, when it is due.
bool TakeFree(FreeSummons& free, int most, int interval) {
  const int now = static_cast<int>(Now() / 1000);
  // With `last` at 1000 and an interval of 600, the next free one is due from 1600 on, as long as
  // the count is below `most`.
  if (free.count >= most || free.last + interval > now) return false;
  free = {free.count + 1, now};
  return true;
}

// Common ones for copper, better ones for a charm. Each has a pool of prizes, and every tenth better one is a contract.
void Summon(Session& session, Role& role, const C2SPetRecruit& asked) {
  constexpr int kCommon = 1, kBetter = 2, kRound = 10;
  constexpr int kContractParam = 562, kFirstPriceParam = 563, kFreeParam = 565, kFirstIntervalParam = 566;
  // The seed is fixed, so the random numbers are the same after each start; all roles draw from
  // this one sequence.
  static std::mt19937 random(11);
  const bool better = asked.type == kBetter;
  if ((asked.type != kCommon && !better) || asked.count < 1 || asked.count > kRound) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  std::vector<G::Row<G::NewPetChouPo>> pool;
  std::vector<int> weights;
  // Both lists share their index: what `pick` draws by weight is a position in the pool.
  for (const auto prize : G::All<G::NewPetChouPo>()) {
    if (prize->type != asked.type) continue;
    pool.push_back(prize);
    weights.push_back(prize->weight);
  }
  if (!HasRoom(session, role)) return;
  // `better` counts as 0 or 1 here and so picks parameter 563 or 564. One of a series is free: ten
  // cost nine, while a single one costs one.
  const int price = kFirstPriceParam + better, paid = std::max(asked.count - 1, 1);
  FreeSummons& free = better ? role.freeBetter : role.freeCommon;
  // For better ones the limit lies one above the count, so the interval alone holds them back.
  const int most = better ? free.count + 1 : G::ParamInt(kFreeParam);
  // A series is always paid for. A single one first tries TakeFree, which marks the free one as
  // used, and Pay is called only when none is due.
  if ((asked.count > 1 || !TakeFree(free, most, G::ParamInt(kFirstIntervalParam + better))) &&
      !Pay(session, role, G::ParamInt(price), G::ParamInt(price, 1) * paid)) {
    return;
  }
  S2CPetRecruit drawn{.type = asked.type, .count = asked.count};
  std::discrete_distribution<std::size_t> pick(weights.begin(), weights.end());
  for (int i = 0; i < asked.count; ++i) {
    const auto prize = pool.at(pick(random));
    // Common ones don't raise `summons`, as the left side ends the test. The count runs on from
    // one request to the next: from 7, a series of five makes its third prize the contract, in
    // place of what was drawn from the pool.
    const bool contract = better && ++role.summons % kRound == 0;
    drawn.awardMsg.push_back(contract ? AwardMsg{G::ParamInt(kContractParam), 1}
                                      : AwardMsg{prize->itemId, prize->itemNum});
    Give(session, role, drawn.awardMsg.back().itemId, static_cast<int>(drawn.awardMsg.back().count));
  }
  drawn.commonRecruitLastTime = role.freeCommon.last;
  drawn.commonRecruitCount = role.freeCommon.count;
  drawn.seniorRecruitLastTime = role.freeBetter.last;
  drawn.seniorRecruitAwardCount = role.summons % kRound;
  drawn.seniorRecruitSum = role.summons;
  session.Answer(drawn);
}

void TellPowers(Session& session, Role& role, const C2SFindPetPower&) {
  S2CFindPetPower powers;
  for (const auto& [id, pet] : role.pets) powers.petPowerMsg.push_back({id, PowerOf(id, pet)});
  session.Answer(powers);
}

}  // namespace

void SendPets(Session& session, const Role& role) {
  S2CFindPet all;
  for (const auto& [id, pet] : role.pets) all.petMsg.push_back(Describe(role, id));
  session.Answer(all);
  // With two places open, the five values are 1, 1, 0, 0, 0.
  const auto open = [&](int position) { return int{role.petPlaces >= position}; };
  // The 10 here must stay equal to kRound in Summon, which reports the same remainder after a
  // draw.
  session.Answer(S2CPetInfo{open(1), open(2), open(3), open(4), open(5), role.freeCommon.last, role.freeCommon.count,
                            role.freeBetter.last, role.summons % 10, role.summons});
}

void ServePets(GameServer& server) {
  server.OnRole(AddStar);
  server.OnRole(Feed);
  server.OnRole(Join);
  server.OnRole(Lead);
  server.OnRole(OpenPlace);
  server.OnRole(Place);
  server.OnRole(Promote);
  server.OnRole(Rename);
  server.OnRole(Reset);
  server.OnRole(Summon);
  server.OnRole(TellPowers);
  server.OnRole(TellRefund);
  // SendPets takes no request, so the message type has to be named here.
  server.OnRole<C2SFindPet>([](Session& s, Role& role, const auto&) { SendPets(s, role); });
}
