#pragma once

#include "engine/device/Web.h"
#include "engine/widgets/TextureImage.h"
#include "util/Names.h"

namespace G {

// Shows a picture of the web. Pictures seen lately are kept.
class NetImage : public TextureImage {
 public:
  void SetUrl(std::string_view url);

 private:
  static constexpr std::size_t kMostKept = 100;
  struct Kept {
    std::string url;
    Ref<Texture> picture;
  };
  static std::vector<Kept>& Pictures();  // the last one seen lies at the end
  void ShowPicture(const Ref<Texture>& picture);

  Ptr<engine::WebRequest> request_;  // a new one ends that before it
};

}  // namespace G
