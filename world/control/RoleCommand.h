#pragma once

#include "framework/Facade.h"
#include "util/Names.h"

namespace G {

class BatController;
class Character;
class Hero;
class RoleControlProxy;

// Turns the inputs of the main screen into what the hero does. Without a hero they do nothing.
class RoleCommand : public Command {
 public:
  RoleCommand();
  void Execute(const Note& note) override;

  static int NextPkMode(int ePk);

 private:
  static constexpr float kAutoBattleDelay = 0.5f;

  // The stick.
  void onMoveStart();
  void onMove(Vector2 vect2);
  void onMoveEnd();
  void heroStopMove();
  static double BearingOf(Vector2 stick);
  void Steer(Character& mover, int bearing);
  void ReportTarget(Character& mover);

  // Jumps.
  void jumpValidate();
  void jumpSend();
  void onJumpMove(Vector2 vect2);

  void changeHorseValidate();
  bool MayChangeHorse() const;

  // Fighting.
  void switchAutoBattleValidate(float delay);
  void BeginAutoBattle(float delay);
  void EndAutoBattle(float delay);
  void switchAutoBattle(bool isAuto, float delay, bool byScene = false);
  void SetAutoAttack(void (BatController::*order)());
  void setStopAutoAttack(const std::string& reason);
  void setSkillList();
  void sendSkill(int behaviorType);
  void changeBattleMode();

  const Ref<RoleControlProxy> proxy;
  const Ref<Hero> hero;
};

}  // namespace G
