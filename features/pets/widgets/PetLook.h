#pragma once

#include "util/Names.h"

namespace G {

class ExtendImage;
struct Pet;

// The pictures and texts that all pet windows share.
struct PetLook {
  static constexpr int kRenderGroup = 10;  // of all previews, which the pet panel releases as it closes

  static void Frame(const Ref<ExtendImage>& image, const Pet& pet);  // the letters of its quality
  static void Head(const Ref<ExtendImage>& head, const Ref<ExtendImage>& circle, const Pet& pet);
  static std::string Level(int level);
  static std::string TeamPower();  // with what the handbook adds
};

}  // namespace G
