#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/Json.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

struct SpriteAssetInfor {
  int ID = 0;
  std::string name, sprite;  // the sprite by its path

  void Fields(engine::JsonFields& f) {
    f("ID", ID);
    f("name", name);
    f("sprite", sprite);
  }
};

// A list of sprites put together by hand.
struct EGUISpriteAsset : Asset {
  std::vector<SpriteAssetInfor> listSpriteAssetInfor;

  void Fields(engine::JsonFields& f) { f("listSpriteAssetInfor", listSpriteAssetInfor); }
};

// Shows another sprite of its list every 0.3 seconds, on the image beside it.
class ChangeEGUISprite : public Component {
 public:
  Ref<EGUISpriteAsset> usa;

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  float fTime = 0;
};

}  // namespace G
