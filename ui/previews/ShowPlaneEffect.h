#pragma once

#include "engine/scene/Binder.h"
#include "ui/effects/UiEffect.h"

namespace G {

// Plays an effect beside a preview: at the place for weapons, or at that for everything else.
class ShowPlaneEffect : public Component {
 public:
  void DisplayEffect(std::string_view name, bool isWeapon) {
    UiEffect(isWeapon ? weaponPosition : effectPosition, name);
  }

 protected:
  void Fields(Binder& b) override {
    b.Part(effectPosition, "EffectPos");
    b.Part(weaponPosition, "WeaponPos");
  }

 private:
  Ref<SceneNode> effectPosition, weaponPosition;
};

}  // namespace G
