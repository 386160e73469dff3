#pragma once

#include "engine/motion/Ease.h"
#include "util/Names.h"

namespace G {

class Character;
class StoryController;
struct StoryActionPo;

// Carries out one row of a story: reads its places, finds its actor and starts what its kind asks for.
class StoryAction {
 public:
  // How the story goes on when the row is the last of its step.
  enum class Next { AfterWait, AtOnce, OnSignal };

  StoryAction(StoryController& player, const StoryActionPo& row);

  // Never raises: a row that fails is reported, and no signal is awaited of it.
  Next Run();

 private:
  using Handler = void (StoryAction::*)();

  static Handler HandlerOf(std::string_view actType);
  static Vector3 Place(std::string_view text);
  static std::optional<Vector3> PlaceIfAny(std::string_view text);
  static std::vector<Vector3> Places(std::string_view text);  // empty unless there are two or more
  static Ref<Character> FindActor(std::string_view actorId);
  void Log() const;
  void Prepare();
  Ref<Character> MakeDouble() const;

  // Actors, effects, objects and sounds.
  void RoleCreate();
  void RoleShow();
  void RoleClean();
  void RoleWait();
  void RoleFindRoad();
  void RoleToPoint();
  void RoleToPath();
  void RoleTurn();
  void RoleAnimation();
  void RoleJump();
  void RoleGhost();
  void RoleEvent();
  void HeroToPoint();
  void EffectAdd();
  void EffectRemove();
  void EffectToPoint();
  void ObjPlay();
  void ObjShow();
  void PlayMusic();
  void BgmVolume();
  void AddPet();
  void RefMonster();

  // Camera and screen.
  void FadeIn();
  void FadeOut();
  void FadeInWhite();
  void FadeOutWhite();
  void Vibration();
  void Vague() {}  // this client has no such effect
  void CamCreate();
  void CamPosition();
  void CamRotate();
  void CamMoveLookPos();
  void CamView();
  void CamPath();
  void FlyAlong(const std::vector<Vector3>& points) const;
  void CamMotionPath();
  void CamInitView();

  // Flow.
  void Lock();
  void Unlock();
  void EnterScene();
  void EnterDungeon();
  void Talk();
  void TextInput();
  void Delay() {}
  void ShowLogo();
  void SlowMotion();
  void ShowUI();
  void Pause() { next = Next::OnSignal; }
  void OpenAutoBattle();
  void ShowEvent();
  void Timeline();

  StoryController& player;
  const StoryActionPo& row;
  const float time;
  const Ease ease;
  Ref<Character> character;
  Vector3 slot, angle;
  Ref<SceneNode> lookObj;
  Next next = Next::AfterWait;
};

}  // namespace G
