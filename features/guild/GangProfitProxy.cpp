/*
 * Tracks the guild's progress count in each activity and works out which dividend steps it has
 * reached. A request goes out with the role's guild id, the message reader decodes the reply into
 * a map, and ReceiveGDPValue merges that map and notifies listeners. The queries then compare the
 * stored counts with the thresholds in the GuildDividendPo table.
 */
#include "features/guild/GangProfitProxy.h"

#include "config/StaticGroup.h"
#include "config/records/GameSystemPo.h"
#include "config/records/GuildDividendPo.h"
#include "features/guild/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/EmberFacade.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Lists.h"

namespace G {

Ref<GangProfitProxy> GangProfitProxy::Instance() { return EmberFacade::Proxy<GangProfitProxy>(); }

void GangProfitProxy::SendToServerGetGDPValue() { Request(ProtocolIn::CMD_GUILD_TASK_DIVIDEND_LIST, MyRole().guildId); }

void GangProfitProxy::ReceiveGDPValue(const std::map<int, int>& gpdValueDic) {
  // Even an empty reply creates the map, which is how CheckIfCanGet tells "no progress" from "no
  // reply yet".
  if (!m_gpdValueDic) m_gpdValueDic.emplace();
  // A new count replaces the old one; it isn't added to it.
  for (const auto& [activity, count] : gpdValueDic) (*m_gpdValueDic)[activity] = count;
  SendNotification(NotificationConstant::FACTION_GANG_VALUE_RECEIVED);
}

std::vector<int> GangProfitProxy::CheckIfCanGet(int id) const {
  if (!m_gpdValueDic) {
    DebugUtil::log("静态表 m_gpdValueDic 为空，请检查！", DebugUtil::INFO);
    return {};
  }
  const auto steps = Where(All<GuildDividendPo>(), [&](auto row) { return row->gameSystemId == id; });
  if (steps.empty()) DebugUtil::log(Format("没有找到ID为{0}的数据", id), DebugUtil::INFO);
  std::vector<int> reached;
  for (const auto step : steps) {
    // Reaching the threshold exactly is enough: with steps at 10, 20 and 30, a count of 20 yields
    // the first two.
    if (step->taskConditionNum <= ValueOr(*m_gpdValueDic, id)) reached.push_back(step->id);
  }
  return reached;
}

// Steps add up: if the two reached steps award 5 and 8, the result is 13. Before the first reply
// it is 0.
int GangProfitProxy::GenerateBaseValue(int id) const {
  int sum = 0;
  for (const int step : CheckIfCanGet(id)) sum += Find<GuildDividendPo>(step)->awardDividend;
  return sum;
}

std::string GangProfitProxy::GetName(int id) {
  if (const auto activity = Find<GameSystemPo>(id)) return activity->name().Text();
  DebugUtil::log(Format("静态数据表 GameSystem 不包含 id 为{0}的数据，请策划同志检查!", id), DebugUtil::INFO);
  return {};
}

}  // namespace G

void Message::GangProfitMessage::LoadPlayerEquipInfo(G::ByteArray& command) {
  std::map<int, int> counts;
  for (int left = command.ReadShort(); left > 0; --left) {
    // The activity must be read in its own statement before the count, as both come from the same
    // stream. If an activity is repeated, its last count wins.
    const int activity = command.ReadVarint32();
    counts[activity] = command.ReadVarint32();
  }
  G::GangProfitProxy::Instance()->ReceiveGDPValue(counts);
}
