#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class ExtendImage;

// A row of up to five stars. More stars than fit make the next tier, whose pictures are others.
class Star : public Component {
 public:
  static constexpr int kLowestItemQuality = 5;  // that shows stars

  // isYoyo: the last one blinks. isHide: those that are not reached are hidden, not dark.
  void SetStar(int star, bool isYoyo = false, bool isHide = false);
  void EndPikaPika() { _tween.Kill(); }
  // In the colours of an item's quality.
  void SetItemStar(int star, int quality);

 protected:
  void Fields(Binder& b) override;

 private:
  int RankNum() const;

  std::vector<Ref<ExtendImage>> _list;
  engine::Tween _tween;
};

// Three stars in the colour of a quality.
class StarLevelItem : public Component {
 public:
  void ShowStar(int quality, int starlevel);

 protected:
  void Fields(Binder& b) override;

 private:
  std::vector<Ref<ExtendImage>> stars_;
};

// The three star images of a martial-art book, which its widget holds.
struct ThreeStars {
  using Images = std::vector<Ref<ExtendImage>>;

  static void Arrange(SceneNode& row);  // side by side in the middle, at their own sizes
  static void Show(const Images& stars, int tier, int count, bool native = false);
  static void Hide(const Images& stars);
};

}  // namespace G
