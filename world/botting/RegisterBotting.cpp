#include "framework/Provide.h"
#include "world/botting/BotMediator.h"
#include "world/botting/BotProxy.h"

namespace G {

void RegisterBotting() {
  Provide<BotMediator>();
  Provide<BotProxy>();
  Register<BotView>({BotView::kTemplate});
}

}  // namespace G
