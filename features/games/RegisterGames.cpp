#include "features/games/AppraisalProxy.h"
#include "features/games/LuckDrawProxy.h"
#include "features/games/LuckyChanceProxy.h"
#include "features/games/LuckyRoundTableMessage.h"
#include "features/games/LuckyRoundTableProxy.h"
#include "features/games/QuestionnaireProxy.h"
#include "features/games/appraisal/AppraisalMediator.h"
#include "features/games/appraisal/goLuckyDraw.h"
#include "features/games/luckdraw/LuckDrawMediator.h"
#include "features/games/luckychance/LuckyChanceMediator.h"
#include "framework/Provide.h"
#include "hud/redpoints/RedPointChecker.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"

namespace G {

static void RegisterDraws() {
  Provide<AppraisalMediator>();
  Provide<AppraisalProxy>();
  Provide<LuckDrawMediator>();
  Provide<LuckDrawProxy>();
  Provide<LuckyChanceMediator>();
  Provide<LuckyChanceProxy>();
  Provide<LuckyRoundTableProxy>();
  Provide<QuestionnaireProxy>();

  Register<AppraisalItemView>("AppraisalItemView");
  Register<AppraisalRewardItem>("AppraisalRewardItem");
  Register<AppraisalView>("AppraisalView", {AppraisalView::kTemplate});
  Register<goLuckyDraw>("goLuckyDraw");
  Register<JinbaoshenfuItem>("JinbaoshenfuItem");
  Register<LuckDrawRecordItem>("LuckDrawRecordItem");
  Register<LuckDrawView>("LuckDrawView", {LuckDrawView::kTemplate});
  Register<LuckyChanceAwardItem>("LuckyChanceAwardItem");
  Register<LuckyChanceView>("LuckyChanceView", {LuckyChanceView::kTemplate});

  using Message::LuckyRoundTableMessage;
  CommandManager::Bind(ProtocolOut::CMD_LUCKYWHEEL_INFO, &LuckyRoundTableMessage::CMD_LUCKYWHEEL_INFO);
  CommandManager::Bind(ProtocolOut::CMD_LUCKYWHEEL_START, &LuckyRoundTableMessage::CMD_LUCKYWHEEL_START);

  RedPointChecker::Add(RedPointType::APPRAISAL, [] { return AppraisalProxy::Instance().IsRed(); });
  RedPointChecker::Add(RedPointType::LUCKDRAW_SHENFU, [] { return LuckDrawProxy::Instance().IsShenfuAward(); });
}

void RegisterGames() { RegisterDraws(); }

}  // namespace G
