#pragma once

#include "world/characters/NPC.h"

namespace G {

// An actor of a wedding procession. Some are cars with a rider, and of those some take the camera and the hero along.
class WeddingCar : public NPC {
 public:
  void SetPlayerFollower() { follow = true; }
  Routine PlayerRideRun();  // puts the rider into the saddle with whatever moves it has

 protected:
  void Started() override;
  void Frame() override;
  void Disabled() override { ReSet(); }

 private:
  static constexpr float kRetry = 0.2f;  // seconds

  struct Car {
    int id, rider;
    bool isFocus;
    float riderHeight;
    const char* ridingFlag;
    int clan;
    bool teleports;
  };

  void StartDemonstration();
  void RideHorse(const Ref<SceneNode>& model);
  void LoadAnimator();
  void TakeFocus();
  void UpdateCamPos() const;
  void ReSet();
  Routine HorseRun();
  Routine PlayRideHorse();

  const Car* car_ = nullptr;  // none for those who walk
  Ref<SceneNode> player;      // the rider
  Ref<AnimatorController> animatorOverride;
  bool follow = false;  // the hero walks after it
};

}  // namespace G
