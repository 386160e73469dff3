#pragma once

#include "ui/BaseUIView.h"

namespace engine {
class Button;
class TextureImage;
class VideoPlayer;
}  // namespace engine

namespace G {

// The opening film over the whole screen. It starts by itself.
class OpenMVView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/OpenMV/OpenMVView";

  Ref<Button> btnClose;  // hidden until the film is tapped
  Ref<VideoPlayer> media;
  Ref<TextureImage> videoSurface;  // hidden until there is a picture

  void ShowVideoSurface(bool value);

 protected:
  void Fields(Binder& b) override;
  void Created() override;
};

}  // namespace G
