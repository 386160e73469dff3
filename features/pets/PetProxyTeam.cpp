// The battle team, the red points and the gates of the pet features.
#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/SystemParamPo.h"
#include "features/bag/HandbookProxy.h"
#include "features/equipment/PowerProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetProxy.h"
#include "features/pets/PetSummonProxy.h"
#include "framework/Facade.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "util/Text.h"

namespace G {

std::array<Ptr<TeamPet>, PetProxy::kTeamSize> PetProxy::FreshTeam() {
  std::array<Ptr<TeamPet>, kTeamSize> slots;
  // The generator runs once for each slot, so the slots get five separate objects. Filling the
  // array with one pointer would make all positions share a single slot.
  std::ranges::generate(slots, [] { return New<TeamPet>(); });
  return slots;
}

// Adds back the 1 that `ApplyStatus` took off. Until a leader is known the index is 0, which gives
// slot 1; an index outside the team gives null.
Ptr<TeamPet> PetProxy::leaderPet() const { return At1(teamPets, leaderIndex + 1, nullptr); }

int PetProxy::FirstPosition(const std::function<bool(const TeamPet&)>& test) const {
  // Searches upwards, so the lowest matching position wins.
  for (int position = 1; position <= kTeamSize; ++position) {
    if (test(*At1(teamPets, position))) return position;
  }
  return TeamPet::kNone;
}

int PetProxy::GetFirstEmptyPos() const {
  return FirstPosition([](const TeamPet& slot) { return !slot.isLock() && !slot.pet(); });
}

int PetProxy::TeamPower() const {
  int power = 0;
  for (const auto& slot : teamPets) {
    if (const auto member = slot->pet()) power += member->power;
  }
  return power;
}

int PetProxy::MaxPowerNormalPetId() {
  Ptr<PlayerPet> strongest;
  for (const auto& [id, own] : playerPets()) {
    // `Normal` means owned but outside the team. The strict comparison keeps the pet that comes
    // first in the table when powers are equal.
    if (own->status() == PetStatus::Normal && (!strongest || own->power > strongest->power)) strongest = own;
  }
  return strongest ? strongest->pet->id : TeamPet::kNone;
}

int PetProxy::getHandbookPowerNow() { return HandbookProxy::Instance().PowerNow(HandbookType::POE); }

void PetProxy::CreateTeamPetCondition() {
  using Needs = TeamPet::Needs;
  constexpr int kLevels = 560, kMeridians = 561, kPrices = 571;
  // The order of the fields is the order of the numbers in an entry. Reading stops at the first
  // parameter that falls short, and what was read before it stays in the slots.
  const bool read = ReadNeeds(kLevels, {&Needs::lv}) &&
                    ReadNeeds(kMeridians, {&Needs::jingMaiCount, &Needs::jingMaiLv}) &&
                    ReadNeeds(kPrices, {&Needs::resourceItemId, &Needs::resourceNumber});
  if (!read) DebugUtil::log("配置出错", DebugUtil::INFO);
}

// The parameter has an entry for each slot, and that a number for each field. False where it falls short.
bool PetProxy::ReadNeeds(int param, std::initializer_list<int TeamPet::Needs::*> fields) {
  const auto entries = StringUtil::SplitToList1(Param(param).Text());
  // Surplus entries are ignored; only too few count as an error.
  if (entries.size() < teamPets.size()) return false;
  for (int position = 1; position <= kTeamSize; ++position) {
    const auto& numbers = At1(entries, position);
    if (numbers.size() < fields.size()) return false;
    auto number = numbers.begin();
    // Pairs numbers with fields by place: an entry with 3 and 10 read for the meridians sets
    // `jingMaiCount` to 3 and `jingMaiLv` to 10.
    for (const auto field : fields) At1(teamPets, position)->needs.*field = text::Int(*number++);
  }
  return true;
}

void PetProxy::SetTeamCount(int& counter, int count) {
  // Stores the count first, because the update reads the members. An unchanged count costs no
  // update.
  if (std::exchange(counter, count) != count) updateIsPetCanBattleRedValue();
}

void PetProxy::updateIsPetCanBattleRedValue() {
  // Needs both a free open slot and a pet outside the team. With 3 open slots and 2 filled, 2
  // owned pets give false and 3 give true.
  const bool red = openSlots_ > filledSlots_ && ownedPets_ > filledSlots_;
  // Listeners hear only of a flip, not of each recount.
  if (std::exchange(canBattleRed_, red) == red) return;
  Facade::SendNotification(NotificationConstant::REFRESH_PET_BATTLE_RED_POINT);
}

void PetProxy::UpdatePosUnlockRedPoint() {
  // Open slots are set to false here as well, which clears the point of a slot that has just been
  // unlocked.
  for (const auto& slot : teamPets) slot->SetUnlockRed(slot->isLock() && slot->CanUnlock());
}

void PetProxy::UpdateUnlockStarUpRedPoint(PlayerPet& playerPet) {
  // One token in the bag is enough. The two points exclude each other: this one needs a pet that
  // isn't owned, the next one a pet that is.
  playerPet.SetCanUnlock(!playerPet.IsOwned() && GetParcelItmCount(playerPet.pet->itemId) > 0);
  playerPet.SetCanStarUp(playerPet.IsOwned() && !playerPet.isReachMaxStar() && CanPayNextStar(playerPet));
}

void PetProxy::UpdateLevelUpRedPoint(PlayerPet& playerPet) {
  // The test for the highest level comes before the one for experience, so a finished pet is never
  // asked what its next level costs.
  playerPet.SetCanLevelUp(playerPet.IsInTeam() && !playerPet.isReachMaxLv() && CanFillLevel(playerPet));
}

void PetProxy::UpdateRankUpRedPoint(PlayerPet& playerPet) {
  const auto isHeld = [](const auto& cost) { return GetParcelItmCount(cost.first) >= cost.second; };
  playerPet.SetCanRankUp(playerPet.IsInTeam() && !playerPet.isReachMaxRank() &&
                         std::ranges::all_of(PlayerPet::GetRankItem(playerPet.rank), isHeld));
}

void PetProxy::UpdateRedPoints(PlayerPet& playerPet) {
  UpdateUnlockStarUpRedPoint(playerPet);
  UpdateLevelUpRedPoint(playerPet);
  UpdateRankUpRedPoint(playerPet);
}

bool PetProxy::CanPayNextStar(const PlayerPet& playerPet) {
  const auto star = playerPet.GetNowPetStar();
  // The star is checked first, so a pet without one answers false before its costs are read. Item
  // and resource must both suffice.
  return star && GetParcelItmCount(star->needItem.id) >= star->needItem.num &&
         ResourcePointProxy::Instance()->getPoint(star->needResource.id) >= star->needResource.num;
}

bool PetProxy::CanFillLevel(const PlayerPet& playerPet) {
  // 64 bits, because a count times its value can pass the range of `int`: 50,000 potions worth
  // 100,000 each make 5,000,000,000.
  std::int64_t exp = playerPet.exp;
  for (const int potion : playerPet.pet->levelUpItem) {
    exp += std::int64_t{GetParcelItmCount(potion)} * Find<NewItemPo>(potion)->useValue2;
  }
  // Asks whether all held potions together would fill the level: 50 experience and 3 potions worth
  // 100 reach a need of 350, but not one of 351.
  return exp >= playerPet.GetLvExp(playerPet.level);
}

bool PetProxy::IsPetAttributeRed() const {
  if (!IsSystemOpen() || !IsSystemOpenAttribute()) return false;
  // Activation and level need only the two gates above, while rank and star each have a gate of
  // their own.
  return unlockRedCount + levelUpRedPoint > 0 || (IsSystemOpenRankUp() && rankUpRedPoint > 0) ||
         (IsSystemOpenStarUp() && starUpRedCount > 0);
}

bool PetProxy::IsPetBattleRed() const {
  return IsSystemOpen() && IsSystemOpenBattle() && (unlockPosRedCount > 0 || canBattleRed_);
}

bool PetProxy::IsPetSummonRed() {
  // One kind of summon with a red point is enough.
  return IsSystemOpen() && IsSystemOpenSummon() &&
         std::ranges::any_of(ValuesOf(PetSummonProxy::Instance().Summons()), &PetSummon::isRedPoint);
}

// The outer gate: each of the three page red points above asks it before the gate of its own page.
bool PetProxy::IsSystemOpen() { return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_NEW_PET); }

bool PetProxy::IsSystemOpenAttribute() {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_NEW_PET_INFO);
}

bool PetProxy::IsSystemOpenBattle() {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_NEW_PET_BATTLE);
}

bool PetProxy::IsSystemOpenSummon() {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_NEW_PET_SUMMON);
}

// `UpdateRankUpRedPoint` doesn't ask this gate, so pets are marked even while it is closed.
// `IsPetAttributeRed` applies it when the point is to be shown.
bool PetProxy::IsSystemOpenRankUp() {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_NEW_PET_RANK_UP);
}

// Works like the rank gate: it holds back the star count in `IsPetAttributeRed`, not the marking
// of single pets.
bool PetProxy::IsSystemOpenStarUp() {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_NEW_PET_STAR_UP);
}

}  // namespace G
