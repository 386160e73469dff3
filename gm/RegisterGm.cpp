#include "framework/Provide.h"
#include "gm/SettingProxy.h"

namespace G {

void RegisterGm() { Provide<SettingProxy>(); }

}  // namespace G
