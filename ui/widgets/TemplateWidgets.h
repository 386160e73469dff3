#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// For window templates; no code asks for them.

// The player's ingots, the icon moved up to their amount.
class Text_Item : public Component {
 public:
  void PositionChange();

 protected:
  void Fields(Binder& b) override;

 private:
  Ref<Text> yuanbao, yuanbao_Lock;
  Ref<Image> yuanbao_image;
};

// Scales the effects below it as the screen is wider or narrower than the windows were made for.
class UIParticleScale : public Component {
 protected:
  void Created() override;
  void Started() override;

 private:
  struct ScaleData {
    Ref<SceneNode> transform;
    Vector3 beginScale;
  };
  std::vector<ScaleData> scaleDatas;
};

// Plays a film on the picture beside it.
class PlayVideoOnPanex : public Component {
 public:
  std::string format = ".mp4", videoName;

  std::string GetFilePath() const;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Started() override;
  void Frame() override;

 private:
  Ref<engine::VideoPlayer> videoPlayer;
  Ref<TextureImage> rawImage;
  Ref<engine::AudioSource> sound_;
};

}  // namespace G
