#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/guildbattles/battle/NewGangBattleDetailMediator.h"
#include "features/guildbattles/battle/NewGangBattleMapMediator.h"
#include "features/guildbattles/battle/NewGangBattleSceneMediator.h"
#include "features/guildbattles/signup/GangBattleLists.h"
#include "features/guildbattles/signup/NewGangBattleMediator.h"
#include "features/guildbattles/signup/NewGangBattleRewardMediator.h"
#include "features/guildbattles/signup/NewGangBattleRewardPages.h"
#include "framework/Provide.h"
#include "ui/Widgets.h"

namespace G {

void RegisterGuildBattles() {
  Provide<NewGangBattleDetailMediator>();
  Provide<NewGangBattleGangRankMediator>();
  Provide<NewGangBattleInfoMediator>();
  Provide<NewGangBattleLogMediator>();
  Provide<NewGangBattleMapMediator>();
  Provide<NewGangBattleMediator>();
  Provide<NewGangBattleProxy>();
  Provide<NewGangBattleRewardFamilyMediator>();
  Provide<NewGangBattleRewardMediator>();
  Provide<NewGangBattleRewardMySelfScoreMediator>();
  Provide<NewGangBattleRewardMyselfMediator>();
  Provide<NewGangBattleSceneMediator>();
  Provide<NewGangBattleSelfRankMediator>();

  Register<GangBattleGangRankLoopItem>("GangBattleGangRankLoopItem");
  Register<GangBattleLogLoopItemView>("GangBattleLogLoopItemView");
  Register<NewGangBattleGangRankView>("NewGangBattleGangRankView", {NewGangBattleGangRankView::kTemplate});
  Register<NewGangBattleInfoView>("NewGangBattleInfoView", {NewGangBattleInfoView::kTemplate});
  Register<NewGangBattleLogView>("NewGangBattleLogView", {NewGangBattleLogView::kTemplate});
  Register<NewGangBattleMap>("NewGangBattleMap");
  Register<NewGangBattleMapItem>("NewGangBattleMapItem");
  Register<NewGangBattleMapView>("NewGangBattleMapView", {NewGangBattleMapView::kTemplate});
  Register<NewGangBattleRewardFamilyItemView>("NewGangBattleRewardFamilyItemView");
  Register<NewGangBattleRewardFamilyView>("NewGangBattleRewardFamilyView", {NewGangBattleRewardFamilyView::kTemplate});
  Register<NewGangBattleRewardMySelfItemView>("NewGangBattleRewardMySelfItemView");
  Register<NewGangBattleRewardMySelfScoreItemView>("NewGangBattleRewardMySelfScoreItemView");
  Register<NewGangBattleRewardMySelfScoreView>("NewGangBattleRewardMySelfScoreView",
                                               {NewGangBattleRewardMySelfScoreView::kTemplate});
  Register<NewGangBattleRewardMySelfView>("NewGangBattleRewardMySelfView", {NewGangBattleRewardMySelfView::kTemplate});
  Register<NewGangBattleRewardView>("NewGangBattleRewardView", {NewGangBattleRewardView::kTemplate});
  Register<NewGangBattleSceneDetailLoopItem>("NewGangBattleSceneDetailLoopItem");
  Register<NewGangBattleSceneDetailView>("NewGangBattleSceneDetailView", {NewGangBattleSceneDetailView::kTemplate});
  Register<NewGangBattleSceneLoopItem>("NewGangBattleSceneLoopItem");
  Register<NewGangBattleSceneView>("NewGangBattleSceneView", {NewGangBattleSceneView::kTemplate});
  Register<NewGangBattleSelfRankLoopItem>("NewGangBattleSelfRankLoopItem");
  Register<NewGangBattleSelfRankView>("NewGangBattleSelfRankView", {NewGangBattleSelfRankView::kTemplate});
  Register<NewGangBattleView>("NewGangBattleView", {NewGangBattleView::kTemplate});
}

}  // namespace G
