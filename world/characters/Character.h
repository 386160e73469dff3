#pragma once

#include "engine/space/Nav.h"
#include "util/Cell.h"
#include "world/characters/BaseObject.h"
#include "world/characters/CharacterVo.h"
#include "world/effects/EffectSlot.h"
#include "world/states/CharacterStatus.h"

namespace engine {
struct DetailSwitcher;
}

namespace G {

class ActController;
class BatController;
class CharacterFsm;
class CharacterInfoBar;
class CharacterWrap;
class ISynchrMachine;
class MotionGhostEffect;
class MovableComp;

// Anybody who stands in a scene: the server's record, a model, the machines that drive them and a bar above the head.
// `SceneNodeFactory` makes the kinds. The model comes later; until then, whatever needs it does nothing.
class Character : public BaseObject {
 public:
  static constexpr float kTurnSeconds = 0.2f;  // of a walker

  // Given by the factory. Not every kind has every part.
  Ptr<CharacterVo> characterVo;  // a mount shares that of its rider
  Ref<Collider> m_collider;
  Ref<MovableComp> movableComp;
  Ref<NavAgent> navMeshAgent;
  Ref<AudioSource> audioSource;
  Ptr<CharacterWrap> characterWrap;
  float petHeight = 0;  // of the model above the ground

  // They come with the model.
  Ref<SceneNode> modelObj;
  Ref<Animator> animator;
  Ref<Renderer> meshRendere;
  Ref<DetailSwitcher> lodSwitcher;
  Ref<CharacterInfoBar> characterInfoBar;
  std::function<void(const Ref<Character>&)> LoadOkCallback;  // told once, by a player
  bool IsLoadOk = false;

  Ptr<CharacterFsm> _fsm;             // the body, from the first activation to the disposal
  Ptr<CharacterFsm> aiFms;            // the mind of the hero and of followers
  Ptr<ISynchrMachine> synchrMachine;  // of the hero and its mount
  bool isInit = false, hasDestroyed = false;
  bool visibel = true;
  bool isViolent = false;  // a monster in its rage
  float hurtTime = 0;      // of the last flash of a hit

  // Movement.
  bool isMove = false;
  bool posInvalid = false;  // a player without ground under its feet
  float moveSpeed = 5;
  int moveType = CharacterMoveType::MOVE_DIRECT;
  int moveSubType = CharacterAnimationSubType::RUN;
  Vector3 moveDirect, targetPoint;
  List<Vector3> FindPath;  // the corners still to walk; none without a path
  Vector3 nextPos;         // the first of them

  // Effects that it wears.
  Ref<SceneNode> dustEffect, shadow;
  Ref<MotionGhostEffect> motionGhostEffect;
  bool isShowShadow = true;

  // This one as a kind of character, or none.
  template <class Kind>
  Ref<Kind> As() {
    return dynamic_cast<Kind*>(this);
  }
  bool IsLocal() const;  // the hero, or its mount
  Vector3 Position() const { return Node().Transform().Position(); }
  void SetPosition(Vector3 position) { Node().Transform().SetPosition(position); }
  void SetYaw(float degrees);
  void TurnTo(Vector3 point, float seconds);  // stays upright
  // Both are none for who doesn't fight, and before the model has come.
  Ptr<ActController> ActCtrl() const;
  Ptr<BatController> BatCtrl() const;

  // Life.
  int currentStatus() const;
  void ChangeStatus(int type, bool isReset = false, int param = 0);
  void Die() override;
  void ClearCharacter();  // takes a corpse out of the scene; those of players stay
  void Dispose() override;
  virtual void Violent(bool /*bol*/) {}
  // Who it is on a stage without a server; none in the game.
  virtual std::optional<int> StageIdentity() const { return {}; }

  // Looks.
  virtual void AddModelObj(const Ref<SceneNode>& model, bool isCamera);
  void SetVisibel(bool shown);
  void PlayAnimation(std::string_view animationName, float transitionDuration);
  void AddCharacterInfoBar();
  void DisposeCharacterInfo();
  void Rename(const std::string& name);  // in its record and on its bar
  void SetTitleName(const std::string& name);
  void SetWuXueLevel(int level, bool IsSet);

  // Orders to move. With isSyn the server hears of those of the hero.
  void SetSpeed(float speed);
  virtual void FindRoad(Vector3 targetPos, int type = 0) { RunToPoint(targetPos, false, type); }
  virtual void RunToPoint(Vector3 targetPos, bool isSyn = false, int type = 0);
  Vector3 HeadFor(double bearing, float reach);  // sets its direction, and answers the point that far along
  void ChangeMoveStatus();                       // the stick takes over
  void RunStop(bool isSyn);

  // One frame of a move.
  void RunToDirect();
  bool IsFindRoadOver(bool isCheck);  // walks on, unless it is only to check

  // The ground.
  bool IsOverGround() const;
  void ResetRealPoint();                                                // stands it there, upright and at its own size
  void SetTargetPosByRay(float targetX, float targetY, float targetZ);  // the record's position, from hundredths
  static Vector3 GetTargetPosByRay(Vector3 pos);                        // the lowest floor below; zero without one

  // Hit points and floating numbers.
  void ChangeHp(int hp, int changeValue, int senderUid, int damageType);
  void DoPopUpHp(int type, int changeHp, int effectType, int leaderId);
  void DoPopUpBuff(int id, int type);
  void SetHpBarShow(bool shown);

  // Effects.
  void AddDustEffect(int resId) { ShowDust(resId, false, false); }  // hidden until it runs
  void AddRoleShadow(bool shown);
  void AddGhost();
  void PlayGhost(float ghostDelay, float showTime, Color defaultColor);
  void PlayDodgeGhost();
  void StopGhost();
  void DoChangeTrailEffect();
  void SetRoleShader(std::string_view shaderName);
  void SetAlphaEffect(bool inAlpha);
  void PlayDissolveEffect();
  void SetSaiYanEffect(int level);  // the glow of a buff; 0 ends it
  void SetStarEffect(std::string_view textureName, Vector2 size, Color color = Color::White);
  void CloseStarEffect();
  void SetColorChangeEffect(std::string_view textureName, Color colorR, Color colorG, Color colorB);
  void CloseColorChangeEffect();
  // The parent keeps one of each effect, to play it again.
  static void playRoleEffect(int resId, const Ref<SceneNode>& parent);
  static void stopRoleEffect(int resId, const Ref<SceneNode>& parent);

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Started() override { Init(); }
  void Frame() override;
  void Destroyed() override { DisposeCharacterInfo(); }

  void Init();
  void UpdateBaseFsm();
  void UpdateAiFsm();
  bool IsUnderWay() const;     // it was, when the server announced it
  void ScaleModel(Cell size);  // unless that is no number

  // Both take the place of the dust.
  void AddGlint(int resId) { ShowDust(resId, false, true); }
  void AddAura(int resId) { ShowDust(resId, true, true); }
  void RemoveDustEffect() { dustSlot_.Clear(); }

  // The bubble on its bar.
  bool IsFreeToSpeak() const;
  bool Say(const Str& line, float seconds, int headOffset = 0);  // false when nothing is shown

 private:
  void ShowDust(int resId, bool flat, bool atOnce);
  static constexpr float kCorpseSeconds = 2;
  static constexpr float kFloatEndHeight = 0.5f;  // of the point that floating numbers are given as their end

  struct HpSource;
  void ShowHpNumber(const HpSource& source, int changeValue, int damageType);
  void ShowBossBar(const HpSource& source, int changeValue);
  void ShowOwnHp(const HpSource& source, int changeValue);
  float ModelHeight() const;
  Vector2 OnScreen(float height) const;  // the point that far above its feet

  void FillInfoBar();
  void FillNpcInfoBar();
  void ShowCompanion(bool shown);
  void ClearMonster(int deathExpression);

  bool FindsPaths() const;
  bool WalkToTarget();
  bool AvoidDeadEnd();
  void GlideToTarget();
  void DriveCart(const Ref<NavAgent>& agent);
  void Move(Vector3 targetPos);
  void CheckPath();
  void CheckPathList();
  Vector3 OnGround(Vector3 point) const;  // at its own height where there is none

  void Paint(int& order, std::string_view textureName, std::function<void(Material&, const Ref<Texture>&)> apply);

  EffectSlot dustSlot_, shadowSlot_;
  Ref<SceneNode> handL, handR;
  int starOrder_ = 0, colorOrder_ = 0;  // count the changes of these layers

  float aiTime = 0;     // when the mind last ran
  NavPath navMeshPath;  // kept for its memory
};

}  // namespace G
