#pragma once

#include "ui/BaseUIView.h"

namespace G {

// The window below all others that holds what floats over the scene: head bars, numbers and hints.
class CharacterInfoLayer : public BaseUIView {
 public:
  static constexpr char kPath[] = "UI/HeadInfoView/CharacterInfoLayer";

  static Ref<CharacterInfoLayer> GetInfoLayer();  // none while it isn't open

  Ref<SceneNode> cacheLayer, hurtNumberLayer, headInfoLayer, buffLayer, plantLayer;

 protected:
  void Fields(Binder& b) override;

 private:
  static inline Ref<CharacterInfoLayer> infoLayer;
};

}  // namespace G
