#pragma once

#include "util/OrderedMap.h"
#include "world/actions/ActState.h"

namespace engine {
struct ClipEvent;
}

namespace G {

class Character;

// Plays the actions of one fighter, one at a time, and hands each the events of its clip. Which one is to play is
// decided by the battle controllers.
class ActController : public Object {
 public:
  // Of a character whose model has come. Without a configuration it has no actions.
  explicit ActController(const Ref<CharacterWrap>& owner);

  Ptr<ActionConfig> actionCfg;   // never none
  float moveAttackInterval = 0;  // seconds
  OrderedMap<int, Ptr<SkillItem>> bindSkills;
  Ptr<ActState> curAction;                // playing, or played last; none outside the battle state
  ActionID inPrepareAct = ActionID::max;  // waits for a turn to end
  bool autoPlayLink = false;              // the combo goes on by itself
  bool ignoreSpeedCurve = true;
  std::string exitAnim = "Idle";  // follows the battle state

  const Ref<CharacterWrap>& Owner() const { return _owner; }
  Ref<Animator> cacheAnimator() const;
  bool IsPlayer() const;

  Ptr<ActState> GetActionById(ActionID id) const;
  // With `set`, the skill's action delivers this skill from now on.
  Ptr<SkillItem> GetBindSkill(int skillId, bool set);
  void InitBindSkills(int skillId, ActionID bindActId);

  // Whatever the interrupt rules say. No act: the fighter goes idle. False when the act refuses to start.
  bool InternalChangeAct(Ptr<ActState> act, const ActState::Callback& onActPlay = {}, bool legacyPlay = false);
  void TickAction();
  void OnExitBattleState(float blendTime = 0.1f);
  void ProcessEvents(const ClipEvent& evt);

  void SetActSpeed(float speed);
  void PlayActSound(std::string_view path);  // "folder\name", for the hero alone

 private:
  void EquipCharacter();
  void Enter(const Ptr<ActState>& act);

  Ref<CharacterWrap> _owner;
  Ref<Character> _character;
  std::map<ActionID, Ptr<ActState>> _actionsDicByActId;
  std::map<int, Ptr<ActState>> _actionsDicByAnimhash;
  Ref<AudioSource> actSoundSources;
};

}  // namespace G
