/*
 * Makes the guild activities known to the framework in one place: the bonfire with its quiz and
 * dice, the boss, the cart, the sign-up and the battle with its rewards. Mediators and proxies
 * come first, then the view, row and data types, then the message bindings, and last a button on
 * the screen's strip. No window is opened here. The battle's mediators do that later, when a
 * notification reaches them, with the same kTemplate constants that are registered here.
 */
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
#include "hud/entries/MainEntry.h"
#include "net/OpenQuestions.h"
#include "ui/Widgets.h"
#include "ui/WindowKind.h"
#include "world/scene/SceneController.h"

namespace G {

void RegisterGuildBattles() {
  // The battle mediators subscribe to their notifications in their constructors, and read what
  // they show from NewGangBattleProxy. A mediator that isn't provided has nobody to construct it
  // here, so its notifications would find no listener.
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

  // Types registered without a template aren't opened by a path. NewGangBattleSceneDetailLoopItem,
  // for one, is a row that its view attaches to the children of a list through Binder::Rows.
  Register<AnswerData>();
  RegisterWindow<FactionAnswerView>(FactionAnswerView::kTemplate, {.atOnce = true});
  // The one window here that also sets stays and a guide rule; the others set atOnce alone.
  RegisterWindow<FactionBonFireView>(FactionBonFireView::kTemplate,
                                     {.atOnce = true, .stays = true, .guide = WindowKind::Guide::GoesOn});
  RegisterWindow<FactionDiceResultView>(FactionDiceResultView::kTemplate, {.atOnce = true});
  Register<FactionDiceView>({FactionDiceView::kTemplate});
  Register<GangBattleGangRankLoopItem>();
  Register<GangBattleLogLoopItemView>();
  Register<GangLingZhu_PlanView>({GangLingZhu_PlanView::kTemplate});
  Register<GangLingzhuBossItemView>();
  Register<GangLingzhuRankItem>();
  // These two are noted by a written path instead of a type's kTemplate. The compiler can't tie
  // the strings to the place that opens the boards, so a renamed template has to be changed here
  // by hand.
  WindowKind::Note("UI/CashCarrier/CashCarrierView", {.atOnce = true});  // the cart's board
  WindowKind::Note("UI/GangWars/GangWars", {.atOnce = true});            // its board
  RegisterWindow<GangLingzhuView>(GangLingzhuView::kTemplate, {.atOnce = true});
  Register<GangLingzhu_BoxView>({GangLingzhu_BoxView::kTemplate});
  Register<GuildWarsView>({GuildWarsView::kTemplate});
  Register<InspireView>({InspireView::kTemplate});
  Register<NewGangBattleGangRankView>({NewGangBattleGangRankView::kTemplate});
  Register<NewGangBattleInfoView>({NewGangBattleInfoView::kTemplate});
  Register<NewGangBattleLogView>({NewGangBattleLogView::kTemplate});
  Register<NewGangBattleMap>();
  Register<NewGangBattleMapItem>();
  Register<NewGangBattleMapView>({NewGangBattleMapView::kTemplate});
  Register<NewGangBattleRewardFamilyItemView>();
  Register<NewGangBattleRewardFamilyView>({NewGangBattleRewardFamilyView::kTemplate});
  Register<NewGangBattleRewardMySelfItemView>();
  Register<NewGangBattleRewardMySelfScoreItemView>();
  Register<NewGangBattleRewardMySelfScoreView>({NewGangBattleRewardMySelfScoreView::kTemplate});
  Register<NewGangBattleRewardMySelfView>({NewGangBattleRewardMySelfView::kTemplate});
  Register<NewGangBattleRewardView>({NewGangBattleRewardView::kTemplate});
  Register<NewGangBattleSceneDetailLoopItem>();
  RegisterWindow<NewGangBattleSceneDetailView>(NewGangBattleSceneDetailView::kTemplate, {.atOnce = true});
  Register<NewGangBattleSceneLoopItem>();
  // Opened on the Main layer as the panel of the running battle, not on the Window layer like the
  // scoreboard, and so registered without window options.
  Register<NewGangBattleSceneView>({NewGangBattleSceneView::kTemplate});
  Register<NewGangBattleSelfRankLoopItem>();
  Register<NewGangBattleSelfRankView>({NewGangBattleSelfRankView::kTemplate});
  RegisterWindow<NewGangBattleView>(NewGangBattleView::kTemplate, {.atOnce = true});

  // Bound after the proxies are provided. Keep that order, so that a handler that reaches for its
  // proxy can find it.
  Message::CashCarrierMessage::Bind();
  Message::FactionBonfireMessage::Bind();
  Message::GuildBattlePreMessage::Bind();
  AskUntilAnswered<msg::C2SFightRecordMsg, msg::C2SSignUpMsg>();

  // The button's path is a lookup key made of node names, so its spelling has to stay as it is in
  // the interface, "BottonBtns" included.
  AddEntry({.strip = EntryStrip::Screen,
            .button = "CenterBottom/ChatBar/Scroll View/BG/BottonBtns/BtnCashCarrier",
            .press = [] { CashCarrierProxy::Instance()->findCashCarrier(); },
            .shows =
                [] {
                  // The scene is tested before its id is read, as there may be none. With the run
                  // in scene 7 the button shows while the current scene's id is 7, and is hidden
                  // in scene 8 or without a scene.
                  const auto scene = SceneController::curScenePo;
                  return scene && CashCarrierProxy::Instance()->SceneOfRun() == scene->id;
                }});
}

}  // namespace G
