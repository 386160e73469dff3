/*
 * Turns the server's legacy ranking reply into a `RankVO` and hands it to `RankProxy`, reading the
 * fields strictly in wire order.
 */
#include "features/pvp/RankMessage.h"

#include "features/pvp/RankProxy.h"

namespace Message {

void RankMessage::GetRankList(G::ByteArray& command) {
  // Braced initialisers run left to right, so the order written here is the wire order; moving a
  // field would shift what follows it.
  G::RankVO list{.rankId = command.ReadInt(),
                 .filterId = command.ReadInt(),
                 .myRankDescription = command.ReadInt(),
                 .myScoreDescription = command.ReadLong()};
  for (int left = command.ReadShort(); left > 0; --left) {
    G::RankItemVO row{.rank = command.ReadInt()};
    for (std::string* text : {&row.roleId, &row.camp, &row.name, &row.iconType, &row.iconId, &row.level, &row.sex,
                              &row.rankInfo2, &row.rankInfo3, &row.rankInfo4}) {
      *text = command.ReadString();
    }
    list.rankList.push_back(engine::New<G::RankItemVO>(std::move(row)));
  }
  G::Facade::Proxy<G::RankProxy>()->updateRankList(std::move(list));
}

}  // namespace Message
