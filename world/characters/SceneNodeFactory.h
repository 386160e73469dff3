#pragma once

#include "util/Names.h"

namespace G {

class Character;
class FlyShoes;
class Hero;
class Horse;
class Knight;
class Monster;
class NPC;
class NewPet;
class PatrolNPC;
class Player;
class Robot;
class WeddingCar;
struct CharacterVo;
struct ModelVariable;
struct NewMonsterPo;
struct ResourcePo;
struct RobotPo;

// Makes the characters of a scene, and loose models for windows and effects. Callers put characters into the scene's
// table themselves. Callbacks run inside the call or later, and never for what could not be loaded.
class SceneNodeFactory {
 public:
  using Vo = Ptr<CharacterVo>;
  using Made = std::function<void(const Ref<SceneNode>& instance)>;

  // Active, on the ground and still without a model. None without the record or the row.
  static Ref<Player> createRole(const Vo& characterVo, Vector3 pos, Quaternion qua = {});
  static Ref<NPC> createNpc(const Vo& characterVo, Row<NewMonsterPo> monsterPo, Vector3 pos, Quaternion qua = {});
  static Ref<Monster> createMonster(const Vo& characterVo, Row<NewMonsterPo> monsterPo, Vector3 pos,
                                    Quaternion qua = {});
  static Ref<Knight> createKnight(const Vo& characterVo, Vector3 pos, Quaternion qua = {}, float height = 0);
  static Ref<Robot> createRobot(const Vo& characterVo, Row<RobotPo> robotPo, Vector3 pos, Quaternion qua = {});
  static Ref<WeddingCar> createWeddingCar(const Vo& characterVo, Row<NewMonsterPo> monsterPo, Vector3 pos,
                                          Quaternion qua = {});
  static Ref<PatrolNPC> createPatrolNPC(const Vo& characterVo, Row<NewMonsterPo> monsterPo, Vector3 pos,
                                        Quaternion qua = {});
  static Ref<NewPet> createNewPet(const Vo& characterVo);  // at the origin, until it finds its master

  // These load their own models. Hero and mount stay inactive until then.
  static Ref<Hero> createHero(const Vo& characterVo, Vector3 pos, Quaternion qua, bool setCameraTarget);
  // While the rider lives it is called back, with none when the model fails.
  static void createHorse(const Vo& characterVo, int resourceId, Vector3 pos, Quaternion qua,
                          const Ref<Player>& targetHero, std::function<void(const Ref<Horse>& horse)> callback);
  static Ref<Character> createStoryRole(int cgId, const Vo& characterVo, std::string_view modelId, Vector3 pos,
                                        Quaternion qua, std::string_view otherValue,
                                        std::function<void(int cgId)> callback);
  static void loadModel(const Vo& characterVo, const Ref<Character>& character);
  // Puts a copy of a loaded model on a character; false when there is none, or the character has gone.
  static bool AttachModel(const Ref<Character>& character, const Ref<Object>& asset, bool isCamera = false);

  // NPCs that walk for a quest. They are listed until they arrive, or the hero enters a scene.
  static Ref<PatrolNPC> addPatrolNPC(int npcId, int taskId);
  static bool getPatrolingState(int taskId);
  static void addPatroling(int npcId, int taskId);
  static void delPatroling(int npcId, int taskId);

  static int getDefaultDressId(int clan);  // 0 for an unknown one
  // A row may name two others in place of a model: for men, and for women. None when that one is no number.
  static std::optional<int> ModelOfGender(int modelAvatar, int gendar);
  static bool isWeddingNPC(int id);
  static bool isWeddingCar(int id);

  // Models for windows. One whose view has gone meanwhile is dropped.
  static void createUIRole(int modelAvatar, int clan, int gendar, Vector3 pos, Quaternion qua, Made callback,
                           std::function<void()> failed = {});
  static void createUIRole(const Ptr<ModelVariable>& mv, std::function<void(const Ptr<ModelVariable>&)> callback,
                           const Ref<Component>& view);
  static void creatTemplate(int resId, Made callback, std::function<void()> failed = {});

  // What characters wear.
  // The weapon's own row, or the rows that it names in place of a model. Empty when one of them is missing.
  static std::vector<Row<ResourcePo>> PartsOfWeapon(int resId);
  static void createWeapon(int resId, int index, std::function<void(const Ref<SceneNode>& weapon, int index)> callback);
  static void createWing(int resId, Made callback);
  static std::array<int, 4> GetFaceIds(int faceId);  // its digits, the units first
  static void UpdateFaceByIndex(int dressId, int matIndex, int faceId, const Ref<SceneNode>& model);

  // Under the scene's root of particles.
  static void createEffect(int resId, Made callback);
  static void createEffect(std::string_view folderPath, std::string_view fileName, Made callback,
                           std::function<void()> failed = {});

  static Ref<FlyShoes> AddFlyShoeObj(const Ref<SceneNode>& parent);
  // The first renderer with bones at or below a node, shown or not; or none.
  static Ref<Renderer> SkinOf(const Ref<SceneNode>& model);
};

}  // namespace G
