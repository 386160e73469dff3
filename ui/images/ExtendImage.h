#pragma once

#include "engine/widgets/Image.h"
#include "util/Names.h"

namespace G {

// Shows sprites out of atlases, the one asked for last. Switched off until the first one has come.
class ExtendImage : public Image {
 public:
  void SetSprite(std::string_view atlasName, std::string_view sprName, bool isSetNativeSize = false,
                 Type imageType = Type::Simple);
  void SetSprite(std::string_view atlasName, std::string_view sprName, std::function<void()> _callback);
  using Image::SetSprite;
  void SetIsNeedEnable(bool value) { IsNeedEnable = value; }
  // Switched off it stays so, also when a sprite comes later.
  void SetShown(bool on);

  bool IsNeedDisable = true;  // until a sprite comes
  bool IsNeedEnable = true;   // when one comes

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  void Load(std::string_view atlasName, std::string_view sprName, std::function<void()> shown);

  int requests_ = 0, answered_ = 0;  // the latest ones
};

}  // namespace G
