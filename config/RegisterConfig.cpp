/*
 * Provides the two modules of configuration and has static state cleared at an engine reset, since
 * it would otherwise outlive it.
 */
#include "config/RegisterConfig.h"

#include "config/LanguageProxy.h"
#include "config/NewItemProxy.h"
#include "config/define/MainUIAddtionType.h"
#include "config/helpers/GameApp.h"
#include "engine/Engine.h"
#include "framework/Provide.h"

namespace G {

void RegisterConfig() {
  Provide<LanguageProxy>();
  Provide<NewItemProxy>();
  engine::AtReset(MainUIAddtionType::Reset);
  // These are static members that no module owns, so each is set back by hand.
  engine::AtReset([] {  // what a server has told
    GameApp::serverClientDiff = 0;
    GameApp::m_HeatSendTime = GameApp::PING = 0;
    GameApp::pingCount = GameApp::serverLv = GameApp::serverDayAt0 = GameApp::serverDayAt5 = 0;
  });
}

}  // namespace G
