#pragma once

#include "engine/motion/AnimatorController.h"
#include "world/actions/PoseEffect.h"

namespace G {

enum class ControllerType { None, Charactor, Monster };
enum class SkilllIndicatorType { none, pointSelecter, dirSelecter, fanSelecter, lockTarget };

// When another action may follow, as bits.
struct InterruptConditionType {
  static constexpr int input = 1, cd = 2, range = 4, inair = 8, touchGround = 16, hittarget = 32, targetdead = 64;
};

enum class ActionEventType {
  fireHit,
  stateOpen,
  stateClose,
  interruptOpen,
  interruptClose,
  setLash,
  addSceneNode = 8,
  addSound,
  cameraStyle,
  cameraShake,
  warning,
  broadCastShake,
};

// An action that may cut into another. Moments are ten-thousandths of the animation.
struct ActionInterruptData {
  int id = 0;
  std::string name;
  ActionID actionId = ActionID::idle00;
  int beginTime = 0, endTime = 10000;
  int switchConditions = 0;  // bits of `InterruptConditionType`

  void Fields(JsonFields& f);
};

// As the author wrote it down. What fires are the events of the clip.
struct ActionEventData {
  int id = 0;
  std::string name;
  int begginTime = 0;
  ActionEventType eventType = ActionEventType::stateOpen;
  std::string strParam;
  int intParam = 0;

  void Fields(JsonFields& f);
};

// An attack that an action can deliver.
struct BindAttackInfo {
  int id = 0;
  int bindAttackId = 0;  // a skill
  int attackRange = 0;
  std::string overrideEffect;
  std::vector<int> bindDelay;

  void Fields(JsonFields& f);
};

// How one action plays. Lengths are centimetres.
struct ActionData {
  ActionID actionId = ActionID::idle00;
  std::string name;
  ActionID autoLinkActionID = ActionID::idle02;
  std::string animStateName;  // both follow from the id
  NameHash animHash;
  Curve animCurve;            // a factor of the speed along the animation
  float forceAnimLength = 1;  // above 1 it loops
  int animLength = 0;
  int level = 0;  // outside its windows only a higher one cuts it
  bool alwaysCanBeInterrupt = false;
  std::int16_t velocity = 0, rotaSpeed = 0;  // under the stick; 0 forbids it
  int chaseDistance = 0, range = 500;
  SkilllIndicatorType indicatorType = SkilllIndicatorType::none;
  std::vector<ActionInterruptData> interrupts;
  std::vector<ActionEventData> events;
  std::vector<BindAttackInfo> bindAttacks;
  std::vector<PoseEffect> poseEventDatas;

  // For the server and the authors.
  std::string animName, animResPath;
  std::int16_t animSpeed = 100, fsmState = 0;
  bool ignoreGravity = false, canHurt = true, rotateOnHit = true, lookTarget = false, autoFindTarget = true;
  int castFinishTime = 0;

  void Fields(JsonFields& f);
};

// The actions of one kind of fighter, loaded on first use and shared by all of that kind.
class ActionConfig {
 public:
  int roleId = 0;
  ControllerType roleType = ControllerType::None;
  std::string animControllerPath;
  int attackInterval = 200;  // milliseconds between basic attacks under a held stick
  std::vector<Ptr<ActionData>> datas;
  int attackActCount = 0;  // steps of the combo

  static Ptr<ActionConfig> GetCfg(int roleId);  // none while its text is missing or malformed
  // Plain records of the given actions, or of all, under a free id. `Find` doesn't know them.
  static Ptr<ActionConfig> AddTempCfg(const std::vector<ActionID>& actions);
  static Ptr<ActionConfig> AddTempCfg();

  Ptr<ActionData> Find(ActionID id) const;  // the last of that id, or none
  std::string AnimControllerPath();         // in today's folders
  friend bool operator==(const ActionConfig& a, const ActionConfig& b) { return a.roleId == b.roleId; }
  void Fields(JsonFields& f);
  void BuildIndex();  // once, after the load: for `Find` and the combo

 private:
  std::map<ActionID, Ptr<ActionData>> actionDic;
};

}  // namespace G

template <>
struct std::hash<G::ActionConfig> {
  std::size_t operator()(const G::ActionConfig& config) const { return config.roleId; }
};
