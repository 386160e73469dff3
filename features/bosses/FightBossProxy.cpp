#include "features/bosses/FightBossProxy.h"

#include "features/bosses/OwnNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/teams/TeamProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"
#include "util/Lists.h"

namespace G {

void FightBossProxy::ClearPmInfos() {
  EnablePmRedPoint = true;
  m_DictFightBossSvo.clear();
  m_DictPmAucSvo.clear();
}

Ptr<FightBossDungeonSvo> FightBossProxy::GetFightBossByDungeonId(int dId) const {
  return ValueOr(m_DictFightBossSvo, dId);
}

FightBossProxy::Auctions FightBossProxy::GetFightBossPmAucList() const {
  auto open = Where(ValuesOf(m_DictPmAucSvo), [](const auto& auction) { return auction->DealSecs == 0; });
  std::ranges::stable_sort(open, std::greater(), [](const auto& auction) { return auction->EndSecs; });
  return open;
}

FightBossProxy::Auctions FightBossProxy::GetFightBossPmAucRecordList(int filtermode) const {
  auto sold = Where(ValuesOf(m_DictPmAucSvo), [filtermode](const auto& auction) {
    if (auction->DealSecs == 0 || auction->RoleId == 0) return false;
    return filtermode == kAll || (filtermode == kMine && auction->IsSelf());
  });
  std::ranges::stable_sort(sold, std::greater(), [](const auto& auction) { return auction->DealSecs; });
  for (int index = 0; const auto& auction : sold) auction->Index = index++;
  return sold;
}

void FightBossProxy::RequestPmInfos() { Request(ProtocolIn::CMD_SERVER_AUC_MSG); }

void FightBossProxy::RequestGoFightInfos() { Request(ProtocolIn::CMD_RAID_GUILD_BOSS2_MSG); }

bool FightBossProxy::RequestGoFightBoss(int dungeonId) {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  if (team && !team->IsCaptainOfTeam()) {
    Tip(22500023);
    return false;
  }
  UIManager::CleanAllUIExcept();
  Request(team ? ProtocolIn::CMD_TEAM_ENTER_RAID : ProtocolIn::CMD_ENTER_RAID, dungeonId);
  return true;
}

void FightBossProxy::RequestPmPay(int aucId, int payNum, const std::string& itemName, int type) {
  if (ResourcePointProxy::Instance()->getPoint(ResourcePointType::GOLDINGOT) < payNum) return Tip(22500027);
  AskFirst(Localized(22500026), Localized(type == 1 ? 22500024 : 22500025, payNum, itemName),
           [=] { Request(ProtocolIn::CMD_SERVER_AUC_PAY, aucId, payNum); });
}

void FightBossProxy::OnResponseFightInfos(const Ptr<FightBossDungeonSvo>& svo) {
  m_DictFightBossSvo[svo->DungeonTemplateId] = svo;
  SendNotification(NotificationConstant::UPDATE_FIGHTBOSS_INFO, svo);
}

}  // namespace G
