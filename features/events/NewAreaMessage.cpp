/*
 * Decodes the server's commands field by field and hands the results to the proxy, which stores
 * them and sends the notifications. The reads follow the wire order, so moving one shifts the
 * fields after it. Whether the activity list and the ranking have entries is kept as flags on the
 * proxy.
 */
#include "features/events/NewAreaMessage.h"

#include "features/events/NewAreaProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/wire/ByteArray.h"
#include "ui/dialogs/PopTips.h"

namespace Message {

// The id leads the record. For one without a row SetId raises, which ends the command while the
// entries before it are already stored.
static G::NewAreaProxy::Activity ReadNewAreaActivity(G::ByteArray& command) {
  const auto vo = G::New<G::NewAreaActivitySVO>();
  vo->SetId(command.ReadVarint32());
  vo->ActivityId = command.ReadVarint32();
  for (int* number : {&vo->StartTime, &vo->EndTime, &vo->LastTime, &vo->Param0, &vo->Param1, &vo->Param2})
    *number = command.ReadVarint32();
  for (std::string* list : {&vo->Params, &vo->Param3, &vo->Param4, &vo->Param5}) *list = command.ReadString();
  return vo;
}

void NewAreaMessage::OnResponseAreaActivitys(G::ByteArray& command) {
  const auto area = G::NewAreaProxy::Instance();
  const int count = command.ReadShort();
  for (int i = 0; i < count; ++i) area->OnResponseAreaActivity(ReadNewAreaActivity(command));
  if (count > 0) area->OnResponseAreaActivitys();
  // The exchange yields the old flag while it stores the new one, so the counter moves just when
  // the list turns from empty to filled or back, not on each refresh.
  if (std::exchange(area->isInRechargeActivity, count > 0) != (count > 0)) {
    ++G::SystemOpenProxy::Instance()->StateChangeTime;
  }
}

void NewAreaMessage::OnResponseLuckyDraw(G::ByteArray& command) {
  const int usedCount = command.ReadVarint32(), type = command.ReadVarint32();
  G::NewAreaProxy::Instance()->OnResponseLuckDraw(usedCount, type);
}

void NewAreaMessage::OnResponseGetRewrad(G::ByteArray&) {
  G::Tip(21800144);
  G::NewAreaProxy::Instance()->OnResponseGetAward();
}

void NewAreaMessage::investFundBuy(G::ByteArray&) { G::Tip(21800216); }

void NewAreaMessage::OnResponse7RankInfo(G::ByteArray& command) {
  const int model = command.ReadVarint32(), weapon = command.ReadVarint32();
  const int wing = command.ReadVarint32(), dress = command.ReadVarint32();
  const int day = command.ReadVarint32();
  const int count = command.ReadShort();
  std::vector<G::Ptr<G::Rank7SVO>> places;
  for (int rank = 1; rank <= count; ++rank) {
    // Braced initializers are evaluated from left to right, so the fields must stay in wire order.
    // The rank isn't read: it is the position in the list, from 1.
    G::Rank7SVO place{.Day = day,
                      .RoleId = command.ReadLong(),
                      .Name = command.ReadString(),
                      .Level = command.ReadVarint32(),
                      .Clan = command.ReadVarint32(),
                      .Value = command.ReadString(),
                      .State = command.ReadVarint32(),
                      .Rank = rank};
    place.IsSelf = place.RoleId == G::MyRole().roleid;
    places.push_back(G::New<G::Rank7SVO>(std::move(place)));
  }
  const auto area = G::NewAreaProxy::Instance();
  area->OnResponse7RankInfo(day, G::NewAreaProxy::Ranking(std::move(places)), model, weapon, wing, dress);
  area->isInSevenDay = count > 0;
}

}  // namespace Message
