#pragma once

#include <map>

#include "framework/Note.h"
#include "util/Names.h"
#include "util/RateGate.h"

namespace G {

class ActController;
class ActState;
class CharacterWrap;
class LocalCtrl;
class SkillItem;

// Fights for the player: picks a skill and a target, walks into range, casts, and begins again. Where it keeps finding
// nobody, it walks from one group of the map's monsters to the next.
class AutoBattleController : public Object, public NoteSender {
 public:
  explicit AutoBattleController(const Ref<LocalCtrl>& client);

  void Start();
  void Update(float deltaTime);
  void TakeOver();  // the hero may be on a walk that the player has ordered
  void Exit();      // "ROLE_BATTLEFINISH" follows when the act that plays has ended
  void setSkillList();
  bool IsOnItsWay() const { return _enable && _state == State::Moving && !GivesWay(); }
  static bool FindsFoes();     // from where the hero stands, once it begins
  static void ForgetFarFoe();  // to whom the hero would run back from where he has been led

 private:
  enum class State { Searching, Moving, InBattle };

  static constexpr float MOVING_TIME_LIMIT = 0.5f, SEARCH_WAIT_LIMIT_TIME = 0.1f, IDLE_WAIT_LIMIT_TIME = 0.2f;
  static constexpr int SEARCH_FAILED_COUNT_LIMIT = 12;
  static constexpr float NEAR_MAP_POINT = 64;  // a squared distance
  static constexpr float RANGE_RATIO = 0.5f;   // of a squared range
  static constexpr float NEARBY = 20;

  bool GivesWay() const;  // to what the player has ordered
  void WalkTo(Vector3 goal);

  CharacterWrap& Owner() const;
  float DistanceSqrTo(Vector3 point) const;
  bool IsWithin(float ratio) const;  // of the chosen skill's squared range from the target
  Ptr<ActState> Prepared(int actionId) const;
  bool SceneHasEnemy(float within = -1) const;  // negative: anywhere
  static bool IsOperating();

  void GiveMindBack() const;
  void Search(float deltaTime);
  bool WantsRage() const;
  bool HasChosenFoe() const;  // the player himself
  void SelectSkill();
  bool TrySkill(const Ptr<SkillItem>& skill, bool isAttack);
  bool SearchTarget(const SkillItem& skill);

  bool IsOnFoot();
  void BeginMove(bool walked = false);  // already, as near as the ground allows
  void Move(float deltaTime);

  void BeginBattle();
  void OnAttackStart();
  void OnSkillStart(const SkillItem& skill);
  std::function<void()> SearchAgain();
  void Fight(float deltaTime);

  void LoadMapPoints();
  static bool RoamsHere();
  static float Sight();
  void CheckMapPoint();
  void WalkToNextMapPoint();
  int NearestMapPoint() const;

  const Ref<LocalCtrl> _client;
  const Ref<ActController> _actCtrl;
  bool _enable = false;
  State _state = State::Searching;

  std::vector<Ptr<SkillItem>> _skills;  // in the order of their slots
  Ptr<ActState> _attackAct;             // opens the combo; may be none
  Ptr<SkillItem> _willSkill;
  bool _isAttackTurn = true;  // that skill is the basic attack

  Vector3 _curTargetPos;        // zero: none
  Vector3 _walkGoal;            // of its own last walk
  bool isWaypointMove = false;  // it only walks there to look again
  int _searchFailedCount = 0;
  RateGate _dismount;
  float _searchElapse = 0, _movingElapse = 0, _idleElapse = 0, _skillMoveElapse = 0;

  int _curSceneId = 0;
  std::map<int, Vector3> _mapPointList;
  int _mapPointIndex = 0;  // of the one reached last
};

}  // namespace G
