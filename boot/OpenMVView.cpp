#include "boot/OpenMVView.h"

#include "engine/motion/VideoPlayer.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/TextureImage.h"
#include "ui/helpers/SoundUtil.h"

namespace G {

void OpenMVView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "CloseButton");
  b.Part(media, "MediaPlayer");
  b.Part(videoSurface, "VideoSurface");
}

void OpenMVView::Created() {
  BaseUIView::Created();
  // Without the film there is nothing to tap, and nothing that ends.
  if (!media->Open("torvin.mp4")) btnClose->Node().SetActive(true);
  media->mute = !SoundUtil::isOpenMusic(1);
  media->Play();
}

void OpenMVView::ShowVideoSurface(bool value) {
  videoSurface->SetTexture(media->Picture());
  videoSurface->Node().SetActive(value);
}

}  // namespace G
