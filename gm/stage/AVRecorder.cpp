#include "gm/stage/AVRecorder.h"

#include "engine/assets/Texture.h"
#include "engine/core/Files.h"
#include "engine/device/App.h"
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "util/Format.h"

namespace G {

void AVRecorder::Frame() {
  const bool recording = !Stoped;
  if (Input::KeyPressed('c')) Stoped = !Stoped;  // first, so that it stops even while the pictures can't be written
  if (!recording) return;
  Files::Write(Format("{0}/Screenshots/capture{1}.png", Files::FolderOf(App::Data()), frameNum++),
               Device::Capture()->Png());
}

}  // namespace G
