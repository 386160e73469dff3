#pragma once

#include "world/characters/Character.h"

namespace G {

struct HeroPo;

// A companion or a fighting pet, beside its owner.
class Knight : public Character {
 public:
  Row<HeroPo> heroPo;  // of a companion, from its first frame

  void AddModelObj(const Ref<SceneNode>& model, bool isCamera) override;

 protected:
  void Enabled() override { frame = 0; }
  void Started() override;
  void Frame() override;
  void Disabled() override;

 private:
  bool IsOurs() const;
  void AddQualityEffect();
  void UpdateChatMsg();
  void UpdateVisibel();

  int frame = 0;              // since it is back, while its animator still rests
  float talkTime = 0;         // when its last word ended
  bool ownerUnseen_ = false;  // and it was hidden for that
};

}  // namespace G
