#include "features/bosses/BossFirstKillProxy.h"
#include "features/bosses/BossNotes.h"
#include "features/bosses/BossRewardProxy.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/bosses/FightBossMessage.h"
#include "features/bosses/FightBossProxy.h"
#include "features/bosses/fight/BossInspireMediator.h"
#include "features/bosses/fight/BossShowMediator.h"
#include "features/bosses/guild/BossTipMediator.h"
#include "features/bosses/guild/FightBossMediator.h"
#include "features/bosses/rewards/BossFirstKillMediator.h"
#include "features/bosses/rewards/BossRewardMediator.h"
#include "features/bosses/trial/BossTrialItem.h"
#include "features/bosses/trial/BossTrialMediator.h"
#include "features/bosses/trial/BossTrialNeiMenMediator.h"
#include "features/bosses/trial/BossTrialTeQuanMediator.h"
#include "features/bosses/trial/FieldBossPages.h"
#include "features/bosses/trial/FloorBossPages.h"
#include "features/bosses/trial/RevivalTipSettingMediator.h"
#include "features/bosses/widgets/BossRevivalTip.h"
#include "features/bosses/widgets/TopBossInfo.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/CommandManager.h"
#include "net/OpenQuestions.h"
#include "net/wire/ProtocolOut.h"
#include "ui/WindowKind.h"

namespace G {

void RegisterBosses() {
  Provide<BossFirstKillMediator>();
  Provide<BossFirstKillProxy>();
  Provide<BossInspireMediator>();
  Provide<BossRewardMediator>();
  Provide<BossRewardProxy>();
  Provide<BossShowMediator>();
  Provide<BossTipMediator>();
  Provide<BossTrialChuEMediator>();
  Provide<BossTrialJiangHuMediator>();
  Provide<BossTrialKuaFuMediator>();
  Provide<BossTrialMediator>();
  Provide<BossTrialNeiMenMediator>();
  Provide<BossTrialPoxy>();
  Provide<BossTrialStateMediator>();
  Provide<BossTrialTeQuanMediator>();
  Provide<BossTrialWorldMediator>();
  Provide<FightBossMediator>();
  Provide<FightBossProxy>();
  Provide<RevivalTipSettingMediator>();

  Register<BossFirstKillItem>();
  Register<BossFirstKillView>({BossFirstKillView::kTemplate});
  Register<BossInspireView>({BossInspireView::kTemplate});
  Register<BossRevivalTip>({BossRevivalTip::kTemplate});
  Register<BossRewardView>({BossRewardView::kTemplate});
  Register<BossShowView>({BossShowView::kTemplate});
  RegisterWindow<BossTipsView>(BossTipsView::kTemplate, {.atOnce = true});
  Register<BossTrialChuEView>({BossTrialChuEView::kTemplate});
  Register<BossTrialItem>();
  Register<BossTrialJiangHuView>({BossTrialJiangHuView::kTemplate});
  Register<BossTrialKuaFuView>({BossTrialKuaFuView::kTemplate});
  Register<BossTrialNeiMenView>({BossTrialNeiMenView::kTemplate});
  Register<BossTrialStateView>({BossTrialStateView::kTemplate});
  Register<BossTrialTeQuanView>({BossTrialTeQuanView::kTemplate});
  RegisterWindow<BossTrialView>(BossTrialView::kTemplate, {.closedBy = NotificationConstant::CLOSE_BOSS_TRIAL});
  Register<BossTrialWorldView>({BossTrialWorldView::kTemplate});
  Register<RevivalTipSettingView>({RevivalTipSettingView::kTemplate});
  Register<TopBossInfo>();

  using Message::FightBossMessage;
  CommandManager::Bind(ProtocolOut::CMD_RAID_GUILD_BOSS2_MSG, &FightBossMessage::OnResponseGuildBossInfos);
  CommandManager::Bind(ProtocolOut::CMD_SERVER_AUC_MSG, &FightBossMessage::OnResponseServerAucMsg);
  CommandManager::Bind(ProtocolOut::CMD_SERVER_AUC_PAY, &FightBossMessage::OnResponseServerAucPay);
  AskAnew<msg::C2SBossCD>();

  AddRedPoint({.id = RedPointType::BOSS_FIRST_KILL,
               .parent = RedPointType::NEW_SERVER,
               .feature = OpenSystemType::OPEN_SYSTEM_BOSS_FIRST_KILL,
               .lit = [] { return BossFirstKillProxy::Instance().IsRed(); },
               .turn = 1});
  AddRedPoint({.id = RedPointType::BOSSREWARD,
               .parent = RedPointType::NEW_SERVER,
               .feature = OpenSystemType::OPEN_SYSTEM_BOSSREWARD,
               .lit = [] { return BossRewardProxy::Instance().IsRedPoint(); },
               .turn = 1});
  AddRedPoint({.id = RedPointType::BOSS_TRIAL, .feature = OpenSystemType::OPEN_SYSTEM_BOSS, .lit = [] {
                 return BossTrialPoxy::Instance().ShowRedPoint();
               }});

  namespace N = NotificationConstant;
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnBoss",
            .press = Sends(N::OPEN_BOSS_TRIAL),
            .sound = "ui_banghui",
            .feature = OpenSystemType::OPEN_SYSTEM_BOSS,
            .lit = [] { return BossTrialPoxy::Instance().ShowRedPoint(); }});
}

}  // namespace G
