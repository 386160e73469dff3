#pragma once

#include "util/Names.h"

namespace G {

class CharacterWrap;
class SettingProxy;

// The world as a battle sees it: its fighters, the player's settings, the camera and the stick.
class ActBatSysUtils {
 public:
  // For trying out actions without a server, with the fighters of this list.
  static inline bool debugMode = false;
  static inline std::vector<Ref<CharacterWrap>> charactorList;

  // None where there is none.
  static Ref<CharacterWrap> Leader();               // the hero
  static Ref<CharacterWrap> GetEntityById(int id);  // 0 is the leader
  static Ref<CharacterWrap> GetLivingEntity(int id);
  static Ref<SettingProxy> Setting();
  // The pool's limit for one path, by who causes the effect, if anybody: the hero and bosses have none.
  static int EffectLimit(const Ref<CharacterWrap>& cause);

  static Ref<Camera> GetCurCamera();
  static bool CanShowCamEffect();
  static void ShakeCam(float duration, float strength, int vibrato, float randomness, bool fade);

  static void ResetJoystickState();
  static Vector3 GetExternalInputDir();

  static void stopActEffectSound() { actEffectSoundState = false; }
  static void resumeActEffectSound() { actEffectSoundState = true; }
  static bool getActEffectSoundState() { return actEffectSoundState; }

  static void ForgetAll();  // at the engine's end

 private:
  static inline bool actEffectSoundState = true;
};

}  // namespace G
