/*
 * Connects botting to the framework: provides its mediator and proxy, registers the view's
 * template, and adds a chat bar button that shows while the hero is in the area.
 */
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "world/WorldNotes.h"
#include "world/botting/BotMediator.h"
#include "world/botting/BotProxy.h"

namespace G {

void RegisterBotting() {
  Provide<BotMediator>();
  Provide<BotProxy>();
  Register<BotView>({BotView::kTemplate});

  namespace N = NotificationConstant;
  AddEntry({.strip = EntryStrip::Screen,
            .button = "CenterBottom/ChatBar/Scroll View/BG/BottonBtns/BtnBot",
            .press = Sends(N::SHOW_BOT_VIEW),
            .shows = [] { return BotProxy::Instance()->inBotArea(); }});
}

}  // namespace G
