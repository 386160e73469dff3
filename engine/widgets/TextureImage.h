#pragma once

#include "engine/canvas/Graphic.h"

namespace engine {

class Texture;

// Shows a texture as it is.
class TextureImage : public Graphic {
 public:
  const Ref<Texture>& GetTexture() const { return texture_; }
  void SetTexture(const Ref<Texture>& texture);
  const Rect& Uv() const { return uv_; }
  void SetUv(const Rect& uv);

  // Takes the size of the picture; without one nothing changes.
  void NativeSize();
  void OnPopulateMesh(UiMesh& toFill) override;

 protected:
  void Fields(Binder& b) override;

 private:
  Ref<Texture> texture_;
  Rect uv_{0, 0, 1, 1};
};

}  // namespace engine
