#include "features/welfare/ChengZhangProxy.h"
#include "features/welfare/DarksteelRewardProxy.h"
#include "features/welfare/EveryDayGiftProxy.h"
#include "features/welfare/EveryDayTaskFinishRewardProxy.h"
#include "features/welfare/FourteenDayProxy.h"
#include "features/welfare/LevelFundProxy.h"
#include "features/welfare/LoginRewardProxy.h"
#include "features/welfare/OpenServerGiftProxy.h"
#include "features/welfare/OpenServerOnlyBuyProxy.h"
#include "features/welfare/OpenServerRankProxy.h"
#include "features/welfare/SevenDayTargetProxy.h"
#include "features/welfare/SprintProxy.h"
#include "features/welfare/darksteel/DarksteelMediator.h"
#include "features/welfare/darksteel/DarksteelRewardMediator.h"
#include "features/welfare/darksteel/DarksteelTaskMediator.h"
#include "features/welfare/darksteel/DarksteelTaskProxy.h"
#include "features/welfare/fourteendays/FourteenDayLeaves.h"
#include "features/welfare/fourteendays/FourteenDayMediator.h"
#include "features/welfare/fourteendays/FourteenDayView.h"
#include "features/welfare/funds/FundMessage.h"
#include "features/welfare/growth/ChengZhangBtn.h"
#include "features/welfare/growth/ChengZhangMessage.h"
#include "features/welfare/offers/OpenServerGiftMediator.h"
#include "features/welfare/offers/OpenServerOnlyBuyMediator.h"
#include "features/welfare/sevenrank/SevenRankMediator.h"
#include "features/welfare/sevenrank/SevenRankPanel.h"
#include "features/welfare/sevenrank/SevenRankRewardMediator.h"
#include "features/welfare/sprint/OpenServerRankMediator.h"
#include "features/welfare/sprint/OpenServerRankView.h"
#include "features/welfare/sprint/SprintPanelMediator.h"
#include "features/welfare/sprint/SprintRaceMediator.h"
#include "features/welfare/sprint/SprintRaceView.h"
#include "features/welfare/targets/SevenDayTargetCellList.h"
#include "features/welfare/targets/SevenDayTargetMediator.h"
#include "features/welfare/targets/SevenDayTargetView.h"
#include "features/welfare/themedays/EveryDayGiftMediator.h"
#include "features/welfare/themedays/EveryDayTaskFinishRewardMediator.h"
#include "framework/Provide.h"
#include "hud/redpoints/RedPointChecker.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"

namespace G {

void RegisterWelfare() {
  Provide<ChengZhangProxy>();
  Provide<DarksteelMediator>();
  Provide<DarksteelRewardMediator>();
  Provide<DarksteelRewardProxy>();
  Provide<DarksteelTaskMediator>();
  Provide<DarksteelTaskProxy>();
  Provide<EveryDayGiftMediator>();
  Provide<EveryDayGiftProxy>();
  Provide<EveryDayTaskFinishRewardMediator>();
  Provide<EveryDayTaskFinishRewardProxy>();
  Provide<FourteenDayMediator>();
  Provide<FourteenDayProxy>();
  Provide<LevelFundProxy>();
  Provide<LoginRewardProxy>();
  Provide<OpenServerGiftMediator>();
  Provide<OpenServerGiftProxy>();
  Provide<OpenServerOnlyBuyMediator>();
  Provide<OpenServerOnlyBuyProxy>();
  Provide<OpenServerRankMediator>();
  Provide<OpenServerRankProxy>();
  Provide<SevenDayTargetMediator>();
  Provide<SevenDayTargetProxy>();
  Provide<SevenRankMediator>();
  Provide<SevenRankRewardMediator>();
  Provide<SprintLevelMediator>();
  Provide<SprintPanelMediator>();
  Provide<SprintPowerMediator>();
  Provide<SprintProxy>();

  Register<ChengZhangBtn>("ChengZhangBtn");
  Register<DarksteelRewardItemCellView>("DarksteelRewardItemCellView");
  Register<DarksteelRewardItemView>("DarksteelRewardItemView");
  Register<DarksteelRewardView>("DarksteelRewardView", {DarksteelRewardView::kTemplate});
  Register<DarksteelTaskItemView>("DarksteelTaskItemView");
  Register<DarksteelTaskView>("DarksteelTaskView", {DarksteelTaskView::kTemplate});
  Register<DarksteelView>("DarksteelView", {DarksteelView::kTemplate});
  Register<EveryDayGiftItemView>("EveryDayGiftItemView");
  Register<EveryDayGiftView>("EveryDayGiftView", {EveryDayGiftView::kTemplate});
  Register<EveryDayTaskFinishRewardItemView>("EveryDayTaskFinishRewardItemView");
  Register<EveryDayTaskFinishRewardView>("EveryDayTaskFinishRewardView", {EveryDayTaskFinishRewardView::kTemplate});
  Register<FourteenDayItemView>("FourteenDayItemView");
  Register<FourteenDaySignView>("FourteenDaySignView");
  Register<FourteenDayView>("FourteenDayView", {FourteenDayView::kTemplate});
  Register<OpenServerGiftItem>("OpenServerGiftItem");
  Register<OpenServerGiftView>("OpenServerGiftView", {OpenServerGiftView::kTemplate});
  Register<OpenServerOnlyBuyItem>("OpenServerOnlyBuyItem");
  Register<OpenServerOnlyBuyView>("OpenServerOnlyBuyView", {OpenServerOnlyBuyView::kTemplate});
  Register<OpenServerRankItem>("OpenServerRankItem");
  Register<OpenServerRankView>("OpenServerRankView", {OpenServerRankView::kTemplate});
  Register<SevenDayTargetCell>("SevenDayTargetCell");
  Register<SevenDayTargetCellList>("SevenDayTargetCellList");
  Register<SevenDayTargetTaskItemCell>("SevenDayTargetTaskItemCell");
  Register<SevenDayTargetView>("SevenDayTargetView", {SevenDayTargetView::kTemplate});
  Register<SevenRankContentItem>("SevenRankContentItem");
  Register<SevenRankMenuItem>("SevenRankMenuItem");
  Register<SevenRankPanel>("SevenRankPanel", {SevenRankPanel::kTemplate});
  Register<SevenRankRewardPanel>("SevenRankRewardPanel", {SevenRankRewardPanel::kTemplate});
  Register<SprintItem>("SprintItem");
  Register<SprintLevelView>("SprintLevelView", {SprintLevelView::kTemplate});
  Register<SprintPanelView>("SprintPanelView", {SprintPanelView::kTemplate});
  Register<SprintPowerView>("SprintPowerView", {SprintPowerView::kTemplate});
  Register<SrRSubItem>("SrRSubItem");

  CommandManager::Bind(ProtocolOut::CMD_FINISH_TASK, &Message::ChengZhangMessage::CMD_FINISH_TASK);
  CommandManager::Bind(ProtocolOut::CMD_FINISH_TASK_ONE, &Message::ChengZhangMessage::CMD_FINISH_TASK_ONE);
  CommandManager::Bind(ProtocolOut::CMD_FOUND_AWARD_GET, &Message::FundMessage::CMD_FOUND_AWARD_GET);
  CommandManager::Bind(ProtocolOut::CMD_FOUND_INFO, &Message::FundMessage::CMD_FOUND_INFO);
  CommandManager::Bind(ProtocolOut::CMD_GET_TASKREWARD, &Message::ChengZhangMessage::CMD_GET_TASKREWARD);
  CommandManager::Bind(ProtocolOut::CMD_REWADBOX_INFO, &Message::ChengZhangMessage::CMD_REWADBOX_INFO);
  CommandManager::Bind(ProtocolOut::CMD_SUBSTASKS_INFO, &Message::ChengZhangMessage::CMD_SUBSTASKS_INFO);

  RedPointChecker::Add(RedPointType::DARKSTEEL, [] { return DarksteelRewardProxy::Instance().IsRedPoint(); });
  RedPointChecker::Add(RedPointType::EVERY_DAY_GIFT, [] { return EveryDayGiftProxy::Instance().IsRedPoint(); });
  RedPointChecker::Add(RedPointType::EVERY_DAY_TASK_FINISH_REWARD,
                       [] { return EveryDayTaskFinishRewardProxy::Instance().IsRedPoint(); });
  RedPointChecker::Add(RedPointType::FOURTEENDAY, [] { return FourteenDayProxy::Instance().IsReward(); });
  RedPointChecker::Add(RedPointType::SPRINT_LEVEL,
                       [] { return SprintProxy::Instance().IsShowRed(SprintProxy::SPRINT_LEVEL_TYPE); });
  RedPointChecker::Add(RedPointType::SPRINT_OPEN_SERVER,
                       [] { return OpenServerRankProxy::Instance().HaveRewardsUntake(); });
  RedPointChecker::Add(RedPointType::SPRINT_POWER,
                       [] { return SprintProxy::Instance().IsShowRed(SprintProxy::SPRINT_POWER_TYPE); });
}

}  // namespace G
