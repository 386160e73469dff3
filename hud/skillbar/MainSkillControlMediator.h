#pragma once

#include "hud/skillbar/MainSkillControlView.h"
#include "net/Asked.h"
#include "ui/Window.h"
#include "util/IdNumberVo.h"
#include "util/RateGate.h"
#include "world/scene/SceneController.h"

namespace G {

// Turns the buttons of the skill bar into casts, attacks, jumps and drinks, and tells them when they are locked or
// cooling down. A button of a skill is named by its behaviour, as in `SkillProxy`.
class MainSkillControlMediator : public WindowMediator<MainSkillControlView> {
 public:
  MainSkillControlMediator();

  void hideSkillMiniInPos(Vector2 position);

 private:
  void Attach(const Ref<SceneNode>& panel);
  void bindEvent();
  void BindMainAttack();
  void bindSkill(int behaviour);
  void BindKeys();
  void OnToggled(bool shown);
  void OnMainScreenOpen();
  void showBtns(int feature);
  void OnNovicePoint(const NovicePos& point);

  // Skills.
  static bool IsDisguised(bool withTip);
  static bool IsSkillOpen();
  static Ref<Hero> GroundedHero();  // none in a jump, and before it can fight
  Ref<Hero> HeroOnFoot();           // none when he rides: then he gets off
  void OnMountChanged() { dismount_.Forget(); }
  static void MarkOwnAct();
  void skillOnClick(int behaviour, bool onlyPointDown);
  void OnCast(int behaviour, int skill);
  static void skillOnDrag(int behaviour, Vector2 thumb, bool cancel);
  void setSKillMiniData(int skill, bool value);
  void OnCooldown(const Ptr<IdValueVO<int, int>>& started);
  void showReleaseSKill(int behaviour, int skill);
  void OnCooledDown(int behaviour);

  // The other buttons.
  void skillMainOnClick(bool stopLast);
  void HoldMainAttack();
  static void jumpOnClick();
  static void switchOnClick();

  // Rage.
  void RefreshRage();
  void OnRage();
  void ReleaseRage();

  // Locks.
  void RefreshLocksAndRage();
  void refreshAllSkillLock();
  void OnBuffs();
  void showLockSkill(bool isLockSkill);
  static bool IsFreeCast(int behaviour);

  // The potion.
  void AskForBottles();
  void updateBottle(const List<int>& equipped);
  void addHPOnClick();
  void DrinkIfLow();
  void requestUseHPBottle();
  void ShowBottleTip();

  RateGate pulse_;  // of the held attack button
  Asked<> dismount_;
};

}  // namespace G
