#pragma once

#include "util/Cell.h"
#include "util/IdNumberVo.h"
#include "util/OrderedMap.h"

namespace G {

struct NewPetPo;
struct NewPetStarPo;

enum class PetQuality { B = 3, A = 4, S = 5, SS = 6, SSS = 7 };

using PetAttributes = OrderedMap<int, int>;  // values by attribute id

// How a pet's model is filmed for a preview, and how high it floats.
struct PetCameraParam {
  Vector3 position, rotation;
  float size = 0;         // half the height seen
  float uiHeight = 0;     // by which a lowered preview moves down
  float sceneHeight = 0;  // by which the follower's model is lifted

  // "x,y,z|x,y,z|size|uiHeight|sceneHeight"; the heights may be left out.
  static PetCameraParam Parse(Cell camera);
};

// What a pet has at one star, and what the next one costs.
struct PetStar {
  explicit PetStar(const NewPetStarPo& row);

  int petId, star;
  PetAttributes starUpAttribtues;
  int leaderSkill, passiveSkill;  // rows of the passive skills
  Str leaderSkillDes, passiveSkillDes;
  IdNumberVo needItem, needResource;

  const Str& Description(bool ofLeaderSkill) const { return ofLeaderSkill ? leaderSkillDes : passiveSkillDes; }
};

// A kind of pet as the tables give it. A text that breaks its format raises.
struct Pet {
  static constexpr int kBeyond = -1;  // stands for values above the highest level, rank or star

  explicit Pet(const NewPetPo& row);
  void AddPetStar(const Ptr<PetStar>& petStar);  // the first of a star holds

  PetAttributes GetPetAttribute(int lv, int rank, int star) const;
  PetAttributes GetMaxAttribute() const;
  // With the skills that the player's pet gives from its place in the team.
  int GetPower(int level, int rank, int star) const;
  int GetMaxPower() const;

  int id;
  PetQuality quality;
  Str name, descripe;
  int itemId;  // the token that activates it
  PetAttributes basicAttributes, levelUpAttributes, rankUpAttributes;
  int modelId;
  std::string icon;
  PetCameraParam listCameraPosition;
  std::vector<int> levelUpItem;  // its experience potions
  IdNumberVo getItemResource;    // the price in the exchange
  int getItemLimitLv;            // and the role level that it asks
  IdNumberVo resetItem;
  OrderedMap<int, Ptr<PetStar>> petStars;
  int maxStar = -1;

 private:
  bool IsBeyond(int level, int rank, int star) const;
  int SkillPower(const PetStar& star) const;
};

}  // namespace G
