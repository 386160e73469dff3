// The tables of pets and their lists.
#include "features/pets/PetProxy.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/NewPetPo.h"
#include "config/records/NewPetStarPo.h"
#include "features/items/ItemProxy.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Lists.h"

namespace G {

// The last level number before the first whose row has nothing more for pets.
static int LastPetStep(bool (*isBlank)(const NewLvConfigPo&)) {
  const auto rows = All<NewLvConfigPo>();
  const auto blank = FirstWhere(rows, [=](Row<NewLvConfigPo> row) { return isBlank(*row); });
  // The step before the first blank row is the last usable one: a first blank at id 101 gives 100.
  // With no blank row the table's last id counts.
  return blank ? blank->id - 1 : rows.back()->id;
}

// Drops what belongs to the player but keeps `pets_` and both maxima, which come from the config
// tables. The counters are zeroed after the pets and slots that feed them have been replaced.
// Zeroing the owned count first already turns the battle red point off, so the two calls after it
// can't flip it again.
void PetProxy::Reset() {
  playerPets_.clear();
  isListed_ = areSlotsKnown_ = false;
  leaderIndex = 0;
  teamPets = FreshTeam();
  unlockRedCount = starUpRedCount = levelUpRedPoint = rankUpRedPoint = unlockPosRedCount = 0;
  SetUnlockPlayerPetCount(0);
  SetUnlockPosCount(0);
  SetEquipPosCount(0);
  EndDraw();
}

const OrderedMap<int, Ptr<Pet>>& PetProxy::pets() {
  if (pets_.empty()) createPets();
  return pets_;
}

const OrderedMap<int, Ptr<PlayerPet>>& PetProxy::playerPets() {
  // An empty map means "not built", so the first call after `Reset` makes fresh copies.
  if (playerPets_.empty()) createPlayerPets();
  return playerPets_;
}

Ptr<Pet> PetProxy::FindPet(int id) {
  const auto* found = pets().Find(id);
  return found ? *found : nullptr;
}

Ptr<PlayerPet> PetProxy::FindPlayerPet(int id) {
  const auto* found = playerPets().Find(id);
  return found ? *found : nullptr;
}

void PetProxy::createPets() {
  OrderedMap<int, Ptr<Pet>> made;  // a broken row leaves no half of a table
  for (const auto row : All<NewPetPo>()) made.Add(row->id, New<Pet>(*row));
  // Stars are attached to pets already in `made`, so this pass has to follow the one over the
  // pets.
  for (const auto row : All<NewPetStarPo>()) {
    if (const auto* pet = made.Find(row->newPetId)) {
      (*pet)->AddPetStar(New<PetStar>(*row));
    } else {
      // A star row for an unknown pet is logged and skipped, and the rest still loads.
      DebugUtil::log(Format("没有这个宠物！newPetId:{0}", row->newPetId), DebugUtil::ERROR);
    }
  }
  pets_ = std::move(made);
}

void PetProxy::createPlayerPets() {
  for (const auto& [id, pet] : pets()) playerPets_.Add(id, New<PlayerPet>(pet));
}

int PetProxy::maxLevel() {
  // The blank test differs from that of the rank, so the two maxima may end at different rows of
  // the same table.
  if (maxLevel_ == 0) maxLevel_ = LastPetStep([](const NewLvConfigPo& row) { return row.newPetLv == 0; });
  return maxLevel_;
}

int PetProxy::maxRank() {
  const auto isBlank = [](const NewLvConfigPo& row) {
    return row.newPetAdvanced.Empty() || row.newPetAdvanced.Text() == "0";
  };
  if (maxRank_ == 0) maxRank_ = LastPetStep(isBlank);
  return maxRank_;
}

PetAttributes PetProxy::GetAttribute(Cell attributes) {
  PetAttributes values;
  for (const auto& entry : StringUtil::BuildIdNumberVoList(attributes)) values.Add(entry->id, entry->num);
  return values;
}

int PetProxy::GetParcelItmCount(int itemId) { return ItemProxy::Instance()->GetParcelItemNumByID(itemId); }

OrderedMap<int, int> PetProxy::GetParcelUnlockItems() {
  OrderedMap<int, int> counts;
  for (const auto& stack : ItemProxy::Instance()->GetParcelItemList()) {
    if (stack->subType != static_cast<int>(CommonEnum::PropSubType::PetUnlockItem)) continue;
    // One item may fill several stacks, so they are summed: stacks of 3 and 5 give 3, then 8.
    const int* before = counts.Find(stack->itemId);
    counts.Set(stack->itemId, stack->num + (before ? *before : 0));
  }
  return counts;
}

PetProxy::PlayerPets PetProxy::GetPlayerPetListSort(int petId, int& panelIndex) {
  auto list = ValuesOf(playerPets());
  // The negated quality puts higher quality first within a status. The id settles ties, since this
  // sort isn't stable.
  std::ranges::sort(list, {}, [](const Ptr<PlayerPet>& own) {
    return std::tuple(own->StatusValue(), -static_cast<int>(own->pet->quality), own->pet->id);
  });
  panelIndex = PlaceOf(list, [=](const PlayerPet& own) { return petId < 0 ? own.CanUnlock() : own.pet->id == petId; });
  return list;
}

PetProxy::PlayerPets PetProxy::GetPlayerPetListBattleSort(int petId, int& panelIndex) {
  auto list = Where(ValuesOf(playerPets()), &PlayerPet::IsOwned);
  std::ranges::sort(list, {}, [](const Ptr<PlayerPet>& own) {
    // Both quality and power are negated, so the stronger of two pets of equal quality comes
    // first.
    return std::tuple(own->BattleValue(), -static_cast<int>(own->pet->quality), -own->power, own->pet->id);
  });
  panelIndex = PlaceOf(list, [=](const PlayerPet& own) { return own.pet->id == petId; });
  return list;
}

std::vector<Ptr<Pet>> PetProxy::GetPetSort() {
  auto list = ValuesOf(pets());
  // Being stable, the sort leaves pets of equal quality in table order.
  std::ranges::stable_sort(list, std::greater(), &Pet::quality);
  return list;
}

int PetProxy::PlaceOf(const PlayerPets& list, const std::function<bool(const PlayerPet&)>& test) {
  const auto found = std::ranges::find_if(list, test, &Ptr<PlayerPet>::operator*);
  // No match gives 0, the same as a match in the first row, so a caller can't tell the two apart.
  return found == list.end() ? 0 : static_cast<int>(found - list.begin());
}

}  // namespace G
