#include "ui/RenderTextureKit.h"

namespace G {

void RegisterUi() { engine::Register<RenderTextureKit>("RenderTextureKit"); }

}  // namespace G
