#include "features/mounts/ChoiceRow.h"
#include "features/mounts/HorseProxy.h"
#include "features/mounts/HunShiProxy.h"
#include "features/mounts/QTRecruitProxy.h"
#include "features/mounts/SoulStoneExchangeProxy.h"
#include "features/mounts/SoulStoneFindRewardProxy.h"
#include "features/mounts/SoulStoneProxy.h"
#include "features/mounts/SoulstoneTipContentHandler.h"
#include "features/mounts/TorvinDaoProxy.h"
#include "features/mounts/TorvinMessage.h"
#include "features/mounts/TorvinProxy.h"
#include "features/mounts/companions/TorvinDaoMediator.h"
#include "features/mounts/companions/TorvinMediator.h"
#include "features/mounts/companions/TorvinPages.h"
#include "features/mounts/companions/TorvinRecruitPage.h"
#include "features/mounts/companions/TorvinWidgets.h"
#include "features/mounts/horse/HorseControlMediator.h"
#include "features/mounts/horse/HorseGradeMediator.h"
#include "features/mounts/horse/HorseMasterMediator.h"
#include "features/mounts/horse/HorseMediator.h"
#include "features/mounts/horse/HorseRows.h"
#include "features/mounts/horse/HorseSelectMediator.h"
#include "features/mounts/stones/HunShiDecomposeMediator.h"
#include "features/mounts/stones/HunShiExchangeMediator.h"
#include "features/mounts/stones/HunShiInlayMediator.h"
#include "features/mounts/stones/HunShiItem.h"
#include "features/mounts/stones/HunShiMediator.h"
#include "features/mounts/stones/HunShiSearchMediator.h"
#include "features/mounts/stones/SoulStoneMediator.h"
#include "features/mounts/widgets/HorseShowModelView.h"
#include "framework/Provide.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointType.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"

namespace G {

void RegisterMounts() {
  Provide<HorseControlMediator>();
  Provide<HorseGradeMediator>();
  Provide<HorseMasterAllMediator>();
  Provide<HorseMasterMediator>();
  Provide<HorseMediator>();
  Provide<HorsePanelMediator>();
  Provide<HorseProxy>();
  Provide<HorseSelectMediator>();
  Provide<HunShiDecomposeMediator>();
  Provide<HunShiExchangeMediator>();
  Provide<HunShiInlayMediator>();
  Provide<HunShiMediator>();
  Provide<HunShiProxy>();
  Provide<HunShiSearchMediator>();
  Provide<QTRecruitProxy>();
  Provide<SoulStoneExchangeProxy>();
  Provide<SoulStoneFindRewardProxy>();
  Provide<SoulStoneMediator>();
  Provide<SoulStoneProxy>();
  Provide<TorvinDaoPracticeMediator>();
  Provide<TorvinDaoPracticeProxy>();
  Provide<TorvinDaoProxy>();
  Provide<TorvinGainMediator>();
  Provide<TorvinMediator>();
  Provide<TorvinProxy>();

  Register<ChoiceRow>("ChoiceRow");
  Register<HorseControlView>("HorseControlView", {HorseControlView::kTemplate});
  Register<HorseGradeLoopItem>("HorseGradeLoopItem");
  Register<HorseGradeView>("HorseGradeView", {HorseGradeView::kTemplate});
  Register<HorseMasterAll>("HorseMasterAll", {HorseMasterAll::kTemplate});
  Register<HorseMasterItem>("HorseMasterItem");
  Register<HorseMasterLoopItem>("HorseMasterLoopItem");
  Register<HorseMasterView>("HorseMasterView", {HorseMasterView::kTemplate});
  Register<HorseModelView>("HorseModelView");
  Register<HorsePanelView>("HorsePanelView", {HorsePanelView::kTemplate});
  Register<HorseSelectLoopItem>("HorseSelectLoopItem");
  Register<HorseSelectView>("HorseSelectView", {HorseSelectView::kTemplate});
  Register<HorseShowModelView>("HorseShowModelView");
  Register<HorseStepRow>("HorseStepRow");
  Register<HorseView>("HorseView", {HorseView::kTemplate});
  Register<HunShiBookGroupItem>("HunShiBookGroupItem");
  Register<HunShiDecomposeView>("HunShiDecomposeView", {HunShiDecomposeView::kTemplate});
  Register<HunShiDrawButton>("HunShiDrawButton");
  Register<HunShiExchangeView>("HunShiExchangeView", {HunShiExchangeView::kTemplate});
  Register<HunShiHole>("HunShiHole");
  Register<HunShiIcon>("HunShiIcon");
  Register<HunShiInlayView>("HunShiInlayView", {HunShiInlayView::kTemplate});
  Register<HunShiItem>("HunShiItem");
  Register<HunShiLevelUpPanel>("HunShiLevelUpPanel");
  Register<HunShiSearchRewardView>("HunShiSearchRewardView");
  Register<HunShiSearchView>("HunShiSearchView", {HunShiSearchView::kTemplate});
  Register<HunShiView>("HunShiView", {HunShiView::kTemplate});
  Register<JackPot>("JackPot");
  Register<RoomBtnView>("RoomBtnView");
  Register<SoulStoneCell>("SoulStoneCell");
  Register<SoulStoneView>("SoulStoneView", {SoulStoneView::kTemplate});
  Register<SoulStoneExchangeItemView>("SoulStoneExchangeItemView");
  Register<SoulStoneFindRewardGetInfoView>("SoulStoneFindRewardGetInfoView");
  Register<TorvinBookRow>("TorvinBookRow");
  Register<TorvinDaoPracticeView>("TorvinDaoPracticeView", {TorvinDaoPracticeView::kTemplate});
  Register<TorvinDevourPage>("TorvinDevourPage");
  Register<TorvinGainRow>("TorvinGainRow");
  Register<TorvinGainView>("TorvinGainView", {TorvinGainView::kTemplate});
  Register<TorvinLevelPage>("TorvinLevelPage");
  Register<TorvinPointsPage>("TorvinPointsPage");
  Register<TorvinRebirthPage>("TorvinRebirthPage");
  Register<TorvinRecruitCard>("TorvinRecruitCard");
  Register<TorvinRecruitPage>("TorvinRecruitPage");
  Register<TorvinRow>("TorvinRow");
  Register<TorvinSkillPage>("TorvinSkillPage");
  Register<TorvinTrainPage>("TorvinTrainPage");
  Register<TorvinView>("TorvinView", {TorvinView::kTemplate});
  Register<TorvinWashPage>("TorvinWashPage");
  Register<TxTitleInfo>("TxTitleInfo");
  Register<ZJInfoItem>("ZJInfoItem");

  PropTip::AddContent<HunShiTipContentHandler>(TipContent::HunShi);
  PropTip::AddContent<SoulstoneTipContentHandler>(TipContent::Soulstone);

  SoulStoneProxy::BindReplies();
  Message::TorvinMessage::Bind();
  CommandManager::Bind(ProtocolOut::CMD_KNIGHT_ISLAND_SEND_UNLOCKINFO, &TorvinDaoProxy::OnResponseSendUnLockinfo);
  CommandManager::Bind(ProtocolOut::CMD_KNIGHT_ISLAND_SEND_UNLOCKED, &TorvinDaoProxy::OnResponseUnLock);
  CommandManager::Bind(ProtocolOut::CMD_KNIGHT_ISLAND_SEND_CANUNLOCK, &TorvinDaoProxy::OnResponseCanLock);
  CommandManager::Bind(ProtocolOut::CMD_KNIGHT_ISLAND_PRE, &TorvinDaoPracticeProxy::GetTorvinDaoInfo);
  CommandManager::Bind(ProtocolOut::CMD_KNIGHT_ISLAND_DRAW, &TorvinDaoPracticeProxy::GetPracticeResult);
  CommandManager::Bind(ProtocolOut::CMD_KNIGHT_ISLAND_GOLDPOOL, &TorvinDaoPracticeProxy::GetJackpotInfo);
  CommandManager::Bind(ProtocolOut::CMD_HERO_RECRUIT_INFO, &QTRecruitProxy::OnResponseHeroRecruitInfo);
  CommandManager::Bind(ProtocolOut::CMD_HERO_RECRUIT, &QTRecruitProxy::OnResponseHeroRecruit);
  CommandManager::Bind(ProtocolOut::CMD_TAIXUAN_INFO, &QTRecruitProxy::OnResponseTxInfo);
  CommandManager::Bind(ProtocolOut::CMD_TAIXAUN_UP, &QTRecruitProxy::OnResponseTxUp);
  CommandManager::Bind(ProtocolOut::CMD_OTHER_TAIXUAN_INFO, &QTRecruitProxy::OnResponseOtherTxInfo);
  CommandManager::Bind(ProtocolOut::CMD_LIMITRECRUIT_INFO, &QTRecruitProxy::OnResponseLimitRecInfo);
  CommandManager::Bind(ProtocolOut::CMD_LIMITRECRUIT_GETAWARD, &QTRecruitProxy::OnResponseLimitRecGetAward);

  RedPointChecker::Add(RedPointType::HORSE_SELECT, [] { return HorseProxy::Instance().CanHorseActive(); });
  RedPointChecker::Add(RedPointType::HORSE_SKILL, [] { return HorseProxy::Instance().CanHorseLvUp(); });
  RedPointChecker::Add(RedPointType::HORSE_MASTER, [] { return HorseProxy::Instance().CanHorseMaster(); });
  RedPointChecker::Add(RedPointType::HORSE_LEVELUP, [] { return HorseProxy::Instance().IsShowRedPointOfHorseGrade(); });
  for (const int point : {RedPointType::HUNSHI, RedPointType::HUNSHI_INLAY}) {
    RedPointChecker::Add(point, [] { return HunShiProxy::Instance().InlayIsRedPoint(); });
  }
}

}  // namespace G
