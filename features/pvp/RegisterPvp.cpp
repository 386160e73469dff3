#include "features/pvp/DeathFightProxy.h"
#include "features/pvp/KuafuBattleProxy.h"
#include "features/pvp/crossserver/CrossServerPanelMediator.h"
#include "features/pvp/crossserver/KuafuBattleInfoMediator.h"
#include "features/pvp/crossserver/KuafuBattleMediator.h"
#include "features/pvp/crossserver/KuafuBattleMobaiMediator.h"
#include "features/pvp/crossserver/KuafuBattleRankMediator.h"
#include "features/pvp/trial/DeathFightInfoMediator.h"
#include "features/pvp/trial/DeathFightItems.h"
#include "features/pvp/trial/DeathFightMatchMediator.h"
#include "features/pvp/trial/DeathFightMediator.h"
#include "features/pvp/trial/DeathFightReadyMediator.h"
#include "features/pvp/trial/DeathFightResultMediator.h"
#include "framework/Provide.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointType.h"
#include "pending/ApperanceModelView.h"

namespace G {

void RegisterPvp() {
  Provide<CrossServerPanelMediator>();
  Provide<DeathFightInfoMediator>();
  Provide<DeathFightMatchMediator>();
  Provide<DeathFightMediator>();
  Provide<DeathFightProxy>();
  Provide<DeathFightReadyMediator>();
  Provide<DeathFightResultMediator>();
  Provide<KuafuBattleInfoMediator>();
  Provide<KuafuBattleMediator>();
  Provide<KuafuBattleMobaiMediator>();
  Provide<KuafuBattleProxy>();
  Provide<KuafuBattleRankMediator>();

  Register<ApperanceModelView>("ApperanceModelView");
  Register<CrossServerLoopItem>("CrossServerLoopItem");
  Register<CrossServerPanelView>("CrossServerPanelView", {CrossServerPanelView::kTemplate});
  Register<DeathFightDailyItem>("DeathFightDailyItem");
  Register<DeathFightInfoView>("DeathFightInfoView", {DeathFightInfoView::kTemplate});
  Register<DeathFightKillItem>("DeathFightKillItem");
  Register<DeathFightMatchView>("DeathFightMatchView", {DeathFightMatchView::kTemplate});
  Register<DeathFightReadySlot>("DeathFightReadySlot");
  Register<DeathFightReadyView>("DeathFightReadyView", {DeathFightReadyView::kTemplate});
  Register<DeathFightResultSlot>("DeathFightResultSlot");
  Register<DeathFightResultView>("DeathFightResultView", {DeathFightResultView::kTemplate});
  Register<DeathFightRewardItem>("DeathFightRewardItem");
  Register<DeathFightView>("DeathFightView", {DeathFightView::kTemplate});
  Register<KuafuBattleGangRankItem>("KuafuBattleGangRankItem");
  Register<KuafuBattleInfoScoreItem>("KuafuBattleInfoScoreItem");
  Register<KuafuBattleInfoView>("KuafuBattleInfoView", {KuafuBattleInfoView::kTemplate});
  Register<KuafuBattleMobaiItem>("KuafuBattleMobaiItem");
  Register<KuafuBattleMobaiView>("KuafuBattleMobaiView", {KuafuBattleMobaiView::kTemplate});
  Register<KuafuBattlePlayerRankItem>("KuafuBattlePlayerRankItem");
  Register<KuafuBattlePowerRankItem>("KuafuBattlePowerRankItem");
  Register<KuafuBattleRankView>("KuafuBattleRankView", {KuafuBattleRankView::kTemplate});
  Register<KuafuBattleView>("KuafuBattleView", {KuafuBattleView::kTemplate});

  RedPointChecker::Add(RedPointType::CROSS_SERVER_DEATH_FIGHT, [] { return DeathFightProxy::Instance().isRed(); });
}

}  // namespace G
