/*
 * Holds pre-battle kill and final-match records, and is found through the Facade rather than a
 * local static. Both record pointers start empty.
 */
#pragma once

#include "framework/Facade.h"
#include "framework/ModelProxy.h"

namespace G {

struct GuildBattlePreKillInfoVo {
  int campKiller = 0, teamKillNum = 0, continueKillNum = 0;
  std::string playerName1, playerName2;
  int clan1 = 0, sex1 = 0, clan2 = 0, sex2 = 0;
};

struct GuildBattleFinalPKInfoVo {};

class GuildBattlePreProxy : public ModelProxy {
 public:
  // The constructor and Instance() share this key; if they used different strings, the lookup
  // would miss the proxy.
  static constexpr char NAME[] = "GangProxyGuildBattlePreProxy";
  GuildBattlePreProxy() : ModelProxy(NAME) {}
  static Ref<GuildBattlePreProxy> Instance() {
    // dynamic_cast yields null when the stored proxy is null or of another type, and the caller
    // then gets an empty Ref.
    return Ref<GuildBattlePreProxy>(dynamic_cast<GuildBattlePreProxy*>(Facade::RetrieveProxy(NAME).Get()));
  }
  void Reset() override {}
  void sendWaitEnter() {}
  void sendFinalWaitEnter() {}
  Ptr<GuildBattlePreKillInfoVo> guildBattlePreKillInfoVo;
  Ptr<GuildBattleFinalPKInfoVo> guildBattleFinalPKInfoVo;
};

}  // namespace G
