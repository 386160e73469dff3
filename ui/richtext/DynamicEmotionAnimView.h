#pragma once

#include "engine/core/Values.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// Plays the frames of an emotion on the image beside it, for ever.
class DynamicEmotionAnimView : public Component {
 public:
  static constexpr char kTemplate[] = "UI/DynamicEmotion/DynamicEmotionTemplate";

  void setSprite(const List<Ref<Sprite>>& list);  // an empty one changes nothing

 protected:
  void Fields(Binder& b) override;
  void Started() override;
  void Frame() override;

 private:
  Ref<Image> image;
  List<Ref<Sprite>> listSprite;
  std::size_t index = 0;  // of the next frame
  float fTime = 0;
};

}  // namespace G
