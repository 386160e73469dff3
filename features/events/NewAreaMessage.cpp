#include "features/events/NewAreaMessage.h"

#include "features/events/NewAreaProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "net/wire/ByteArray.h"

namespace Message {

void NewAreaMessage::OnResponse7RankInfo(G::ByteArray& command) {
  const int model = command.ReadVarint32(), weapon = command.ReadVarint32();
  const int wing = command.ReadVarint32(), dress = command.ReadVarint32();
  const int day = command.ReadVarint32();
  const int count = command.ReadShort();
  std::vector<G::Ptr<G::Rank7SVO>> places;
  for (int rank = 1; rank <= count; ++rank) {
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
