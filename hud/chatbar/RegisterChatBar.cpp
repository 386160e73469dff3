/*
 * Provides the chat bar's mediator and registers the three views of the bar.
 */
#include "framework/Provide.h"
#include "hud/chatbar/ActivityGroupView.h"
#include "hud/chatbar/MainChatBarMediator.h"

namespace G {

void RegisterChatBar() {
  Provide<MainChatBarMediator>();
  Register<ActivityGroupItemView>();
  Register<ActivityGroupView>();
  Register<MainChatBarView>();
}

}  // namespace G
