#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// A tool for authors: goes through the pictures of a folder and reports when it is done.
class SpriteAtlasAssetConfigCreater : public Component {
 public:
  std::string m_FolderPath;  // below the application's data

  void Generate() { StartRoutine(ListPictures()); }
  const std::vector<std::string>& Pictures() const { return pictures_; }  // the names of the files, sorted

 protected:
  void Fields(Binder& b) override;

 private:
  Routine ListPictures();

  std::vector<std::string> pictures_;
};

}  // namespace G
