#pragma once

#include "config/records/ScenePo.h"
#include "engine/scene/Component.h"
#include "util/Names.h"
#include "util/OrderedMap.h"
#include "world/characters/AutoFindVo.h"
#include "world/scene/TeleportSceneVo.h"

namespace engine {
enum class LoadSceneMode;
}

namespace G {

class BulletTime;
class Character;
class CharacterWrap;
class Hero;
class NPC;
class SceneDeployEntitiesPo;
struct CharacterVo;
struct MsgArgs;
struct TransmitPo;

// A place where the novice guide acts. One that the hero reaches is the body of "OPEN_SKILL_IN_NEWBIE".
struct NovicePos {
  Vector3 Position;
  int Radius = 0, SceneId = 0, Trigger = 0, id = 0;
};

// Owns the scene that the hero stands in: its record, its characters, the selected target and the path under way.
// The first map brings it along, and it outlives all later ones.
class SceneController : public Component {
 public:
  using SearchResults = std::vector<CharacterWrap*>;  // for the length of one operation

  static constexpr float SelectedDistance = 2;  // a tap on a person also means those who stand this near
  static constexpr std::size_t MaxSelected = 4;

  static Ref<SceneController> Instance() { return instance; }  // none before the first map
  static Ref<Hero> CurrentHero();                              // none without a controller, too

  static inline int curUid = 0;  // of the hero's character
  static inline int curMapUid = 0;
  static inline Row<ScenePo> curScenePo;  // set when the change to it begins
  static inline Ptr<SceneDeployEntitiesPo> sceneDeployEntitiesPo;
  static inline bool isLoadingScene = false;                      // from the teleport order to the end of its load
  static inline bool isMapReady = false;                          // the server was told so, and its answer is due
  static inline std::optional<TeleportSceneVo> nextLoadingScene;  // waits for both
  static inline bool loadingFinished = false;
  static inline bool cameBack = false;  // on a new line, to where the hero was when the old one was lost
  static inline bool isInDungeon = false;
  static inline bool reloadScene = false;  // the running load is the client's own idea
  static inline Ptr<AutoFindVo> autoFindVo;
  static inline Row<TransmitPo> targetTransmitPo;
  static inline int sceneState = 0;  // a `SceneState`
  static inline std::map<std::string, float> S_NpcVoiceTimeCache;

  std::vector<Row<TransmitPo>> sceneTransmitList;
  std::vector<std::pair<Vector3, Ref<SceneNode>>> sceneTransmitSceneNodeDic;  // the marker at each place
  OrderedMap<int, Ref<Character>> objDic;                                     // by id, the hero included
  Ref<Hero> hero;
  int lastAttackUid = 0;  // while it is in the scene, no other target is picked automatically
  int folllowUid = 0, captainSceneId = -1;
  std::int64_t followRoleId = 0;  // of the player whom the hero looks for
  bool rayCastUI = false;         // the pointer went down on a window
  bool rayIsMove = false;         // the pointer went down on the scene, and hasn't moved the hero or the camera yet
  bool heroIsMove = true;         // a tap on the ground may do so
  Ref<BulletTime> bulletTime;
  Ref<Character> selectCharacter, selectCharacter2;  // picked by hand, and automatically
  std::string maxDamagePlayer;                       // at the world boss
  int monsterTemplateId = 0;                         // of the chest or collection that was tapped last

  // Characters. Look-ups answer none when nothing matches.
  Ref<Character> getCharacter(int id) const;
  Ref<NPC> GetChracter(int templateId) const;  // chests and collections too
  Ref<Character> getCharacterByRoleId(std::int64_t roleId) const;
  Ref<Character> getCharacterByName(std::string_view name) const;
  Ref<NPC> getNpcByTemplateID(int templateID) const;
  void addCharacter(const Ref<Character>& character);  // a taken id keeps its character
  void delCharacter(int id);
  void setNpcVisiable(int templateID, bool vis);
  static bool RenameHero(const std::string& name);  // false without a hero

  // The look of the scene.
  static std::string_view GetCurCameraView();
  void setHaloFlareState(bool visible);
  static void checkDisplayQuality();
  void HideOrShowSceneTransmit(bool isValue);

  // Changes of scene.
  // An order waits while the one before is under way; only the newest does. An unknown scene is ignored.
  static void TeleportScene(const TeleportSceneVo& sceneVo);
  static void ChangeSceneByType(int curState, int sceneId);
  static void loadSceneFinished();
  static bool RunParkedTeleport();  // false when none waits, or its turn has not come
  static void RequestCreatures();   // the server is to announce the hero and all others again
  static void clearSceneAllRes();
  static void ForgetTeleports();  // those loading, parked or unanswered, when the session that ordered them is over
  static void ForgetScene();      // at a logout
  static void ForgetAll();        // at the engine's end

  // The hero's arrival.
  void onHeroEnter(const Ptr<CharacterVo>& characterVo, Vector3 position, Vector3 rotation);
  void addSceneItemList();
  static void SetHeroDirOnEnterNewScene();
  void delayDoAction(bool watered);  // watered: a sound has announced the arrival

  // Targets.
  int autoSelectRange();
  void AutoSelectTarget();
  bool ManualSelectTarget();  // the next enemy outward
  // A negative range has no limit. Types and filters are sets of `IdentityType`.
  void GetSearchTargetsList(const CharacterWrap& caster, SearchResults& results, int internalType, float searchRange,
                            int searchFilter, bool withDead = false) const;
  void setSelectTarget(Ref<Character> character, bool isFriend = false, bool autoSelect = false,
                       bool autoBattle = false);
  void ClearSelectEffect(bool isFirned);

  // Taps.
  void rayControl();
  static bool canCollet(const Ref<Character>& character);
  static void AddAvailableNpc(std::vector<Ptr<CharacterVo>>& list, const Ptr<CharacterVo>& npc);
  void PlayClickGroundEffect(Vector3 vec);

  // Orders to the hero, by the player or by what befalls him. Whoever means to do something with him later forgets it
  // at the next one: what can't be ended here is bound by `UntilNextOrder`. The path has ends of its own, as it may
  // lead through several scenes.
  static void NewOrder(int leadsTo = 0);  // the bar of a teleport to that scene goes on
  static std::function<void()> UntilNextOrder(std::function<void()> act);  // then nothing
  static void CallOffAim();        // of a skill whose button is held, which other orders leave alone
  static void CallOffOperation();  // of the box with the bar
  static void StopForStory();
  static void ForgetQuest(int taskId);  // the hero is on no way for it any more

  // Paths.
  static void autoFindRoad(AutoFindVo path);  // over to its scene first
  static void ClosePathBanner();
  void resetHeroMove();
  void heroRunStop();
  void cancelHeroAllAction();
  List<Vector3> getHeroFindPath() const;  // none without a hero, too

  // At the end of a path.
  void findFoadFinished();
  static void collectionFinished(int targetUid, int taskId);
  static void diggingFinished(int targetUid, int taskId);
  static bool IsSameCollectionObjectAtHSZD(int id);  // true when the hero's camp may not collect that template here

  // Transmit points. Look-ups answer the first of the table that fits, or none.
  static std::vector<Row<TransmitPo>> getSceneTransmitPos(int sceneId);
  Row<TransmitPo> getSceneFirstTransmitPo() const;
  Row<TransmitPo> toTransmitPoBySceneId(int targetSceneId);  // one that the hero can walk to; it is remembered
  void CheckHerTransmitPos();

  // Teleports. A map uid other than 0 names an instance of the scene.
  static void doEnterScene(int sceneId, int taskId, int mapUid);  // after the progress bar
  static void SendTeleportScene(int sceneId, int taskId);         // at once

  // Kinds of scenes.
  static bool isKuafuBattle();
  static bool isDeathFight();
  static bool isArenaScene() { return isDeathFight() || isKuafuBattle(); }

  // Appends the numbers of "3|5" that the list lacks.
  static List<int> GetListByString(std::string_view msg, List<int> list);

  void dropTreasure(const Ref<Character>& character, const std::string& treasureInfo);

 protected:
  void Created() override;
  void Enabled() override { Listen(true); }
  void Started() override;
  void FixedFrame() override;
  void Frame() override;
  void Disabled() override { Listen(false); }

 private:
  void Listen(bool on);
  void OnSceneLoaded(const Ref<Scene>& scene, LoadSceneMode mode);
  void CheckNovicePoints();
  void PlaceHaloFlare();
  template <class Test>
  Ref<Character> FirstCharacter(Test test) const;

  static void LeaveScene(int sceneType);
  static bool CanSwapTo(const ScenePo& scene);
  void SwapTo(Row<ScenePo> scene);
  void initHero(const Ptr<CharacterVo>& characterVo, Vector3 position, Vector3 rotation);
  void addShadowProjector();
  void addTransmitList();
  void preLoadUI();
  void SettleHero();
  void CheckMainQuest();

  Ref<Character> NearestEnemy(float beyondSqr);
  void ShowRing(const Ref<Character>& character, bool isFriend);

  void ReadPointer();
  std::vector<Ref<Character>> GroupAround(const Character& tapped) const;
  void TapPerson(const Character& tapped);
  bool TapCreature(const Ref<Character>& tapped);
  void TapGround(Vector3 point);

  static void LookUpGoal(AutoFindVo& path);
  void ResumePath();
  void FollowPath();

  void Greet(const AutoFindVo& path);
  void MeetFollowedPlayer();
  void Collect(const AutoFindVo& path);
  int TakeCollected(Ptr<CharacterVo> vo, int taskId);
  void FireCollectionEvent(const CharacterVo& vo, int event);
  void OpenNoviceWay();

  Row<TransmitPo> GetNearestTransmitPo() const;
  Row<TransmitPo> getTargetSceneTransmitPo(int targetSceneId) const;
  bool IsHidden(const TransmitPo& point) const;
  void transmitScene(Row<TransmitPo> point);
  void transmitJiangHu(Row<TransmitPo> point);
  void BeginTeleport(int sceneId, int taskId, int mapUid);
  void TeleportWithinScene(Row<TransmitPo> point);

  // What others ask for over the message bus.
  void stopStory(const Any& sender, const Ptr<MsgArgs>& args);
  void OnCheckFollowCaptain(const Any& sender, const Ptr<MsgArgs>& args);
  void onMainUIComplete(const Any& sender, const Ptr<MsgArgs>& args);
  void receiveChat(const Any& sender, const Ptr<MsgArgs>& args);
  void npcFollowPlayer(const Any& sender, const Ptr<MsgArgs>& args);
  void followToPlayer(const Any& sender, const Ptr<MsgArgs>& args);
  void clearFollowNpc(const Any& sender, const Ptr<MsgArgs>& args);
  void onChangeAvatar(const Any& sender, const Ptr<MsgArgs>& args);
  void onShowIconByName(const Any& sender, const Ptr<MsgArgs>& args);

  static inline Ref<SceneController> instance;

  Ref<SceneNode> _haloFlare, _shadowProjector;
  Ref<SceneNode> selectEnemyEffect, selectFriendEffect, m_clickEffect;
  bool _isPreLoadPetUI = false, _isPreLoadSkillUI = false;
  int orders_ = 0;  // to the hero to go somewhere or to stop; counts them
  int _autoSelectRange = 0;
  float _autoSelectDuration = 0;                      // since the last pass
  List<NovicePos> m_triggerPosList, m_novicePosList;  // none until they are needed
};

}  // namespace G
