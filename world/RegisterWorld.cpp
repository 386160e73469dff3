#include "world/combat/TweenEffectController.h"

namespace G {

void RegisterWorld() { engine::Register<TweenEffectController>("TweenEffectController"); }

}  // namespace G
