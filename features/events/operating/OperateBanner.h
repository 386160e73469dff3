#pragma once

#include "engine/device/Web.h"
#include "engine/widgets/TextureImage.h"
#include "util/Names.h"

namespace G {

// The picture of an activity, hidden until it has come from the web. Pictures are kept as long as the window is.
class OperateBanner : public TextureImage {
 public:
  void downloadBanner(const std::string& address);

 private:
  void ShowPicture(const Ref<Texture>& picture);

  Ptr<engine::WebRequest> _www;  // without its handle it is cut off
  std::map<std::string, Ref<Texture>> activityTextureDic;
};

}  // namespace G
