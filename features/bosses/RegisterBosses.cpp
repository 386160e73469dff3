#include "features/bosses/BossTrialPoxy.h"
#include "features/bosses/trial/BossTrialItem.h"
#include "features/bosses/trial/BossTrialMediator.h"
#include "features/bosses/trial/BossTrialNeiMenMediator.h"
#include "features/bosses/trial/BossTrialTeQuanMediator.h"
#include "features/bosses/trial/FieldBossPages.h"
#include "features/bosses/trial/FloorBossPages.h"
#include "features/bosses/trial/RevivalTipSettingMediator.h"
#include "features/bosses/widgets/BossRevivalTip.h"
#include "framework/Provide.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointType.h"

namespace G {

void RegisterBosses() {
  Provide<BossTrialChuEMediator>();
  Provide<BossTrialJiangHuMediator>();
  Provide<BossTrialKuaFuMediator>();
  Provide<BossTrialMediator>();
  Provide<BossTrialNeiMenMediator>();
  Provide<BossTrialPoxy>();
  Provide<BossTrialStateMediator>();
  Provide<BossTrialTeQuanMediator>();
  Provide<BossTrialWorldMediator>();
  Provide<RevivalTipSettingMediator>();

  Register<BossGroupToggle>("BossGroupToggle");
  Register<BossRevivalTip>("BossRevivalTip", {BossRevivalTip::kTemplate});
  Register<BossTrialChuEView>("BossTrialChuEView", {BossTrialChuEView::kTemplate});
  Register<BossTrialItem>("BossTrialItem");
  Register<BossTrialJiangHuView>("BossTrialJiangHuView", {BossTrialJiangHuView::kTemplate});
  Register<BossTrialKuaFuView>("BossTrialKuaFuView", {BossTrialKuaFuView::kTemplate});
  Register<BossTrialNeiMenView>("BossTrialNeiMenView", {BossTrialNeiMenView::kTemplate});
  Register<BossTrialStateView>("BossTrialStateView", {BossTrialStateView::kTemplate});
  Register<BossTrialTeQuanView>("BossTrialTeQuanView", {BossTrialTeQuanView::kTemplate});
  Register<BossTrialView>("BossTrialView", {BossTrialView::kTemplate});
  Register<BossTrialWorldView>("BossTrialWorldView", {BossTrialWorldView::kTemplate});
  Register<RevivalTipSettingRow>("RevivalTipSettingRow");
  Register<RevivalTipSettingView>("RevivalTipSettingView", {RevivalTipSettingView::kTemplate});

  RedPointChecker::Add(RedPointType::BOSS_TRIAL, [] { return BossTrialPoxy::Instance().ShowRedPoint(); });
}

}  // namespace G
