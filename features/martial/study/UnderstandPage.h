#pragma once

#include "features/martial/study/UnderstandPanel.h"
#include "hud/unlock/Window_ID.h"
#include "ui/BaseUIView.h"

namespace G {

// A page for understanding alone. Without an art that has a star it points to where arts are placed.
struct UnderstandPage : BaseUIView {
  Ref<SceneNode> goGoto, effectRoot;
  Ref<Button> btnGoto;
  Ref<Text> txtGoto;

  void Fields(Binder& b) override;
  void Enabled() override;
  virtual UnderstandPanel& Section() const = 0;
  void Bind(Window_ID assembly);
  void ShowArt(const PlacedArt& placed);
};

}  // namespace G
