#pragma once

#include <map>

#include "util/Names.h"

namespace G {

class NewPet;
struct CharacterVo;
struct NewPetPo;

// Gives the players of the scene their followers. That of a master has the master's id, negated.
class NewPetController {
 public:
  // Pet 0 takes the follower away. The same pet again gets its new name and stars. Nothing comes of an unknown pet, in
  // a scene that bars pets, or of another player's at the lowest picture quality.
  static void AddOrUpdateNewPet(int characterId, int petId, const std::string& name, int star);
  static void RemoveNewPet(int characterId);
  static void ClearPlayerPets(bool isRemoveSelfPet);  // forgets them; the caller deletes the characters
  static void SetHeroPetStar(int star);
  static int heroId();  // 0 without a hero

 private:
  static Ref<NewPet> FollowerOf(int characterId);
  static void SetStar(NewPet& follower, int star);
  static std::string NameOf(const NewPetPo& row, const std::string& given);
  static bool MayShowFor(int characterId);
  static Ptr<CharacterVo> buildPetCharacterVo(int characterId, int petId, const std::string& name, int star);
  static void CallBackPlayerPets(const Ref<NewPet>& pet);

  static inline std::map<int, Ref<NewPet>> playerPetDic;  // by master
};

}  // namespace G
