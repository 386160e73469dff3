#include "features/guildbattles/CashCarrierMessage.h"
#include "features/guildbattles/CashCarrierProxy.h"
#include "features/guildbattles/FactionBonfireMessage.h"
#include "features/guildbattles/FactionBonfireProxy.h"
#include "features/guildbattles/GuildBattlePreMessage.h"
#include "features/guildbattles/GuildBattlePreProxy.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/guildbattles/battle/NewGangBattleDetailMediator.h"
#include "features/guildbattles/battle/NewGangBattleMapMediator.h"
#include "features/guildbattles/battle/NewGangBattleSceneMediator.h"
#include "features/guildbattles/bonfire/FactionBonfireMediator.h"
#include "features/guildbattles/boss/GangLingZhuMediator.h"
#include "features/guildbattles/boss/GangLingZhu_BoxMediator.h"
#include "features/guildbattles/boss/GangLingzhu_planmedaitor.h"
#include "features/guildbattles/boss/InspireViewMediator.h"
#include "features/guildbattles/cart/CashCarrierMediator.h"
#include "features/guildbattles/signup/GangBattleLists.h"
#include "features/guildbattles/signup/NewGangBattleMediator.h"
#include "features/guildbattles/signup/NewGangBattleRewardMediator.h"
#include "features/guildbattles/signup/NewGangBattleRewardPages.h"
#include "features/guildbattles/wars/GuildWarsMediator.h"
#include "framework/Provide.h"
#include "ui/Widgets.h"
#include "ui/WindowKind.h"

namespace G {

void RegisterGuildBattles() {
  Provide<CashCarrierMediator>();
  Provide<CashCarrierProxy>();
  Provide<FactionBonfireMediator>();
  Provide<FactionBonfireProxy>();
  Provide<GangLingZhuMediator>();
  Provide<GangLingZhu_BoxMediator>();
  Provide<GangLingzhu_planmedaitor>();
  Provide<GuildBattlePreProxy>();
  Provide<GuildWarsMediator>();
  Provide<InspireViewMediator>();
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

  Register<AnswerData>("AnswerData");
  Register<FactionAnswerView>("FactionAnswerView", {FactionAnswerView::kTemplate});
  RegisterWindow<FactionBonFireView>("FactionBonFireView", FactionBonFireView::kTemplate, {.stays = true});
  Register<FactionDiceResultView>("FactionDiceResultView", {FactionDiceResultView::kTemplate});
  Register<FactionDiceRow>("FactionDiceRow");
  Register<FactionDiceView>("FactionDiceView", {FactionDiceView::kTemplate});
  Register<GangBattleGangRankLoopItem>("GangBattleGangRankLoopItem");
  Register<GangBattleLogLoopItemView>("GangBattleLogLoopItemView");
  Register<GangLingZhu_PlanView>("GangLingZhu_PlanView", {GangLingZhu_PlanView::kTemplate});
  Register<GangLingzhuBossItemView>("GangLingzhuBossItemView");
  Register<GangLingzhuRankItem>("GangLingzhuRankItem");
  Register<GangLingzhuView>("GangLingzhuView", {GangLingzhuView::kTemplate});
  Register<GangLingzhu_BoxView>("GangLingzhu_BoxView", {GangLingzhu_BoxView::kTemplate});
  Register<GuildWarsView>("GuildWarsView", {GuildWarsView::kTemplate});
  Register<InspireView>("InspireView", {InspireView::kTemplate});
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

  Message::CashCarrierMessage::Bind();
  Message::FactionBonfireMessage::Bind();
  Message::GuildBattlePreMessage::Bind();
}

}  // namespace G
