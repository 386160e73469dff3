/*
 * Shows a picture by its URL, from a list shared by all such images if it is there and otherwise
 * from the web. The list runs from the longest unseen to the latest.
 */
#include "ui/images/NetImage.h"

#include "engine/Engine.h"
#include "engine/assets/Texture.h"

namespace G {

std::vector<NetImage::Kept>& NetImage::Pictures() {
  static engine::EngineStatic<std::vector<Kept>> pictures;
  return *pictures;
}

void NetImage::SetUrl(std::string_view url) {
  // Dropped even when the picture is known, so that an older request can't replace it later.
  request_ = {};
  auto& pictures = Pictures();
  const auto known =
      std::find_if(pictures.begin(), pictures.end(), [&](const Kept& picture) { return picture.url == url; });
  if (known != pictures.end()) {
    // Moves the picture to the end: A B C with B asked for becomes A C B.
    std::rotate(known, known + 1, pictures.end());
    return ShowPicture(pictures.back().picture);
  }
  request_ = engine::Web::Get(url);
  request_->WhenDone([this, url = std::string(url)] {
    const auto picture = request_->Error().empty() ? request_->Picture() : nullptr;
    // On failure the shown picture stays and nothing is kept, so the next call asks the web again.
    if (!picture) return;
    auto& pictures = Pictures();
    if (pictures.size() >= kMostKept) pictures.erase(pictures.begin());
    pictures.push_back({url, picture});
    ShowPicture(picture);
  });
}

void NetImage::ShowPicture(const Ref<Texture>& picture) {
  SetTexture(picture);
  NativeSize();
}

}  // namespace G
