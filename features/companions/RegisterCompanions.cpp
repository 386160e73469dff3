/*
 * Makes the companion screens and their data known to the rest of the program. Proxies and
 * mediators are provided first, then views, pages and widgets are registered, and last the server
 * commands are tied to their handlers. When a bound command arrives, its handler receives the raw
 * bytes; the island handlers then find their own proxy through Instance() and store what they read
 * there.
 */
#include "features/companions/QTRecruitProxy.h"
#include "features/companions/TorvinDaoProxy.h"
#include "features/companions/TorvinMessage.h"
#include "features/companions/TorvinProxy.h"
#include "features/companions/window/TorvinDaoMediator.h"
#include "features/companions/window/TorvinMediator.h"
#include "features/companions/window/TorvinPages.h"
#include "features/companions/window/TorvinRecruitPage.h"
#include "features/companions/window/TorvinWidgets.h"
#include "framework/Provide.h"
#include "net/CommandManager.h"
#include "net/OpenQuestions.h"
#include "net/wire/ProtocolOut.h"

namespace G {

void RegisterCompanions() {
  Provide<QTRecruitProxy>();
  Provide<TorvinDaoPracticeMediator>();
  Provide<TorvinDaoPracticeProxy>();
  Provide<TorvinDaoProxy>();
  Provide<TorvinGainMediator>();
  Provide<TorvinMediator>();
  Provide<TorvinProxy>();

  Register<JackPot>();
  Register<RoomBtnView>();
  Register<TorvinBookRow>();
  Register<TorvinDaoPracticeView>({TorvinDaoPracticeView::kTemplate});
  Register<TorvinDevourPage>();
  Register<TorvinGainView>({TorvinGainView::kTemplate});
  Register<TorvinLevelPage>();
  Register<TorvinPointsPage>();
  Register<TorvinRebirthPage>();
  Register<TorvinRecruitCard>();
  Register<TorvinRow>();
  Register<TorvinSkillPage>();
  Register<TorvinTrainPage>();
  Register<TorvinView>({TorvinView::kTemplate});
  Register<TorvinWashPage>();
  Register<TxTitleInfo>();
  Register<ZJInfoItem>();

  Message::TorvinMessage::Bind();
  // Every handler bound here by CommandManager is a static method, so its address is a plain
  // function pointer and no proxy object is captured. A handler that becomes a member method can't
  // be bound this way.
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
  // A repeated reply to this command overwrites the points of the rooms it lists and the draw
  // count rather than adding to them, but a set new-room byte shows its tip again.
  AskAnew({ProtocolOut::CMD_KNIGHT_ISLAND_PRE});
}

}  // namespace G
