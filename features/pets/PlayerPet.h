#pragma once

#include "features/pets/Pet.h"

namespace G {

// Not owned; the leader of the battle team; a member of it; owned and outside of it.
enum class PetStatus { Lock = 0, Leader = 1, InBattle = 2, Normal = 3 };

// The player's copy of a pet, owned or not. It keeps the counters of `PetProxy` up to date.
class PlayerPet {
 public:
  explicit PlayerPet(Ptr<Pet> kind) : pet(std::move(kind)) {}

  const Ptr<Pet> pet;
  int star = 1, level = 1, rank = 0;
  int power = 0;  // as the server worked it out
  int exp = 0;    // within the level

  PetStatus status() const { return status_; }
  void SetStatus(PetStatus status);
  bool IsOwned() const { return status_ != PetStatus::Lock; }
  bool IsInTeam() const { return status_ == PetStatus::Leader || status_ == PetStatus::InBattle; }
  bool IsGrown() const { return level != 1 || exp != 0 || rank != 0; }  // a reset would change it
  int PositionInTeam() const;                                           // from 1; -1 when no slot holds it

  std::string name() const { return name_.empty() ? pet->name.Text() : name_; }
  void SetName(std::string name) { name_ = std::move(name); }

  // The places in the list of all pets and in that of the battle page: the lowest first.
  int StatusValue() const;
  int BattleValue() const;

  bool CanUnlock() const { return canUnlock_; }
  bool CanStarUp() const { return canStarUp_; }
  bool CanLevelUp() const { return canLevelUp_; }
  bool CanRankUp() const { return canRankUp_; }
  void SetCanUnlock(bool can);
  void SetCanStarUp(bool can);
  void SetCanLevelUp(bool can);
  void SetCanRankUp(bool can);
  bool IsRedPoint() const { return canUnlock_ || canStarUp_ || canLevelUp_ || canRankUp_; }

  bool isReachMaxLv() const;
  bool isReachMaxRank() const;
  bool isReachMaxStar() const { return star >= pet->maxStar; }
  int GetLvExp(int lv) const;                         // what that level needs; 0 once this pet is at the highest
  static OrderedMap<int, int> GetRankItem(int rank);  // counts by item, for the step from that rank to the next
  Ptr<PetStar> GetPetStar(int star) const;            // or none
  Ptr<PetStar> GetNowPetStar() const { return GetPetStar(star); }

 private:
  static void SetFlag(bool& flag, bool value, int& count);

  PetStatus status_ = PetStatus::Lock;
  std::string name_;
  bool canUnlock_ = false, canStarUp_ = false, canLevelUp_ = false, canRankUp_ = false;
};

}  // namespace G
