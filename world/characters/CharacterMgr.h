#pragma once

#include "util/OrderedMap.h"
#include "util/Singleton.h"

namespace G {

class Character;
class NewPet;
struct CharacterVo;

// Turns the server's records into characters of the scene and loads their models one at a time, nearest first.
// Decides how many of the others are shown.
class CharacterMgr : public Singleton<CharacterMgr> {
 public:
  using PetCallBack = std::function<void(const Ref<NewPet>&)>;

  static CharacterMgr& getInstance() { return Instance(); }

  bool isShowOtherRoles = true;  // outlives the scene
  OrderedMap<int, Ref<Character>> treasureBoxs;

  // Nothing comes of a taken id, of an unknown row or kind, or of players and their followers in too great a crowd.
  void addInScene(const Ptr<CharacterVo>& characterVo, const PetCallBack& petCallBack = {});
  static void delSceneCharacter(int id);
  void removeAllRoles(bool isRemoveSelf);  // but for collection points

  // The models still to load.
  void update();
  void queueLoadCharacter();
  void clearQueueList();
  Ptr<CharacterVo> checkListCharacter(int uid) const;

  // Who is shown.
  void setRolesVisibel(bool visibel, int ignoreType = -1);
  static void setRoleShowNum(int type, int showNum);
  static void setRolesNameVisibel(bool visibel);
  static void resetRolesInfoBar();
  static void checkPlayerNum();  // from time to time: all but the first few players go to a cheaper layer

  // Counts of the others whose model has come.
  static bool isGetNumByType(int type);  // whether the player's limit counts that kind
  static int getCharacterNum();
  static int getRoleNumByType(int type);

  // Over the ground. None, and the zero vector, when there is nobody.
  static Ref<Character> getNearbyCharacter(Vector3 targetPos, int type, float dis);
  static Vector3 getNearbyEnemy(Vector3 targetPos);
  std::vector<Ref<Character>> getTreasureBoxMap() const;

  // The resource that is shown for an avatar in a dress.
  static int ParseAvatarAndDressId(int avatar, int dressId);

 private:
  void ModelLoaded(const Ref<Character>& character, const Ref<Object>& asset);
  static void ShareOutPlaces();

  std::vector<Ref<Character>> listCharacter;  // those that wait for their model
  bool isLoading = false;
};

}  // namespace G
