#include "config/RegisterConfig.h"

#include "config/LanguageProxy.h"
#include "config/NewItemProxy.h"
#include "config/define/MainUIAddtionType.h"
#include "engine/Engine.h"
#include "framework/Provide.h"

namespace G {

void RegisterConfig() {
  Provide<LanguageProxy>();
  Provide<NewItemProxy>();
  engine::AtReset(MainUIAddtionType::Reset);
}

}  // namespace G
