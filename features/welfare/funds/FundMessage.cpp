/*
 * Decodes two server messages and hands each to the proxy of the level fund or of the login
 * reward. The reads follow the order on the wire, and a wrong kind or flag is logged before a
 * proxy is touched.
 */
#include "features/welfare/funds/FundMessage.h"

#include "config/StaticGroup.h"
#include "config/records/MutualFundPo.h"
#include "features/welfare/FundTrack.h"
#include "features/welfare/LevelFundProxy.h"
#include "features/welfare/LoginRewardProxy.h"
#include "net/wire/ByteArray.h"
#include "util/DebugUtil.h"
#include "util/Text.h"

namespace Message {

using G::FundTrack;

void FundMessage::CMD_FOUND_INFO(G::ByteArray& command) {
  const int kind = command.ReadVarint32();
  const int bought = command.ReadVarint32();
  const bool isFund = kind == FundTrack::kLevelFund;
  if (!isFund && kind != FundTrack::kLoginReward) return LogError("基金奖励类型错误");
  if (bought != 0 && bought != 1) return LogError(isFund ? "基金购买类型错误" : "聚宝盆购买类型错误");
  const bool active = bought == 1;
  // The list of taken rewards is read only after a purchase.
  const auto taken = active ? G::text::Ints(command.ReadString(), ',', G::text::Bad::Skip) : std::vector<int>();
  if (isFund) return G::LevelFundProxy::Instance().responseFundInfos(active, taken);
  // The last number follows the list, so it must be read after it. Without a purchase it isn't
  // read and the flag counts as true.
  G::LoginRewardProxy::Instance().responseLoginRewardInfo(active, !active || command.ReadVarint32() == 1, taken);
}

void FundMessage::CMD_FOUND_AWARD_GET(G::ByteArray& command) {
  const auto po = G::Find<G::MutualFundPo>(command.ReadVarint32());
  if (!po) return LogError("基金数据未找到");
  // The message carries only an id; the kind comes from the config record.
  if (po->Typa == FundTrack::kLevelFund) return G::LevelFundProxy::Instance().responseTakeFund(po->id);
  if (po->Typa == FundTrack::kLoginReward) return G::LoginRewardProxy::Instance().responseTakeLoginReward(po->id);
  LogError("基金数据类型错误");
}

void FundMessage::LogError(const char* text) { G::DebugUtil::log(text, G::DebugUtil::ERROR); }

}  // namespace Message
