#include "features/events/operating/OperateBanner.h"

#include "engine/assets/Texture.h"
#include "engine/scene/SceneNode.h"
#include "util/DebugUtil.h"

namespace G {

void OperateBanner::downloadBanner(const std::string& address) {
  Node().SetActive(false);
  _www = {};
  if (activityTextureDic.contains(address)) return ShowPicture(activityTextureDic.at(address));
  // The address is the server's, and any other would name a file of the device.
  if (!engine::Web::IsRemote(address)) return;
  DebugUtil::log("url:" + address, DebugUtil::INFO);
  _www = engine::Web::Get(address);
  _www->WhenDone([this, address] {
    const auto picture = _www->Error().empty() ? _www->Picture() : nullptr;
    if (picture) ShowPicture(activityTextureDic[address] = picture);
  });
}

void OperateBanner::ShowPicture(const Ref<Texture>& picture) {
  SetTexture(picture);
  NativeSize();
  Node().SetActive(true);
}

}  // namespace G
