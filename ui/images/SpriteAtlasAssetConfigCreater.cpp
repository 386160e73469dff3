/*
 * Collects the names of the .png files directly inside one folder, in a routine that Generate
 * starts and that replaces the previous list.
 */
#include "ui/images/SpriteAtlasAssetConfigCreater.h"

#include <filesystem>

#include "engine/core/Files.h"
#include "engine/core/Output.h"
#include "engine/device/App.h"
#include "engine/scene/Binder.h"

namespace G {

void SpriteAtlasAssetConfigCreater::Fields(Binder& b) {
  b.Field(m_FolderPath, "m_FolderPath");
  b.Op("Generate", &SpriteAtlasAssetConfigCreater::Generate);
}

Routine SpriteAtlasAssetConfigCreater::ListPictures() {
  pictures_.clear();
  const std::string folder = engine::Files::Inside(engine::App::Data(), m_FolderPath);
  for (const auto& file : std::filesystem::directory_iterator(folder)) {
    if (file.path().extension() == ".png") pictures_.push_back(file.path().filename());
  }
  // The directory iterator promises no order, so sorting is what makes the list the same each
  // time.
  std::ranges::sort(pictures_);
  co_await EndOfFrame();
  engine::Output::Write(engine::OutputKind::Info, "OK");
}

}  // namespace G
