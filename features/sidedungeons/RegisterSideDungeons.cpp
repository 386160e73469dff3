#include "features/sidedungeons/TorvinBossProxy.h"
#include "features/sidedungeons/companionboss/TorvinBossBattleMediator.h"
#include "features/sidedungeons/companionboss/TorvinBossDropTabs.h"
#include "features/sidedungeons/companionboss/TorvinBossMediator.h"
#include "features/sidedungeons/companionboss/TorvinBossPanelMediator.h"
#include "features/sidedungeons/companionboss/TorvinBossRows.h"
#include "framework/Provide.h"

namespace G {

void RegisterSideDungeons() {
  Provide<TorvinBossBattleMediator>();
  Provide<TorvinBossEquipLogMediator>();
  Provide<TorvinBossMediator>();
  Provide<TorvinBossPanelMediator>();
  Provide<TorvinBossProxy>();
  Provide<TorvinBossWaitGetMediator>();
  Provide<TorvinBossWaitRedeemMediator>();

  Register<TorvinBossBattleView>("TorvinBossBattleView", {TorvinBossBattleView::kTemplate});
  Register<TorvinBossCDItem>("TorvinBossCDItem");
  Register<TorvinBossDamageItem>("TorvinBossDamageItem");
  Register<TorvinBossDropItem>("TorvinBossDropItem");
  Register<TorvinBossEquipLogView>("TorvinBossEquipLogView", {TorvinBossEquipLogView::kTemplate});
  Register<TorvinBossItem>("TorvinBossItem");
  Register<TorvinBossLogItem>("TorvinBossLogItem");
  Register<TorvinBossPanelView>("TorvinBossPanelView", {TorvinBossPanelView::kTemplate});
  Register<TorvinBossView>("TorvinBossView", {TorvinBossView::kTemplate});
  Register<TorvinBossWaitGetView>("TorvinBossWaitGetView", {TorvinBossWaitGetView::kTemplate});
  Register<TorvinBossWaitRedeemView>("TorvinBossWaitRedeemView", {TorvinBossWaitRedeemView::kTemplate});
}

}  // namespace G
