/*
 * Lets a role give items to another, up to a daily limit, and answers what the client asks about
 * friendship and that limit. Present checks the gift, takes the payment, counts it, brings the two
 * closer and tells the receiver. Left derives the remaining allowance from the same count for
 * Present and TellLimits.
 */
#include "config/records/NewItemPo.h"
#include "net/ErrorCode.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Belongings.h"
#include "standin/server/Friends.h"
#include "standin/server/Today.h"

// Gifts from one to another, who come closer by them.

namespace {

using G::ErrorCode;
using G::ProtocolIn;
using G::ProtocolOut;
using G::Varint;

constexpr int kMostADay = 99;

struct Presents {
  // The key holds no receiver, so the limit spans them all: 60 of an item to one and 39 to another
  // use up the day.
  Today<std::map<int, int>> given;  // by item

  void Fields(auto& f) { f("given", given); }
};

std::int16_t Left(const Role& role, int item) {
  const auto given = *role.Of<Presents>().given;
  const auto found = given.find(item);
  return static_cast<std::int16_t>(kMostADay - (found == given.end() ? 0 : found->second));
}

void TellWhetherFriend(Session& session, Role& role, G::ByteArray& command) {
  const Role* other = Known(command.ReadLong());
  if (!other) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const std::uint8_t isFriend = RelationTo(*other, role) == Relation::Friend;
  session.Answer(ProtocolOut::CMD_FRIEND_IS_HISFRIEND, other->id, isFriend);
}

void TellLimits(Session& session, Role& role, G::ByteArray& command) {
  const std::int64_t id = command.ReadLong();
  const int item = command.ReadInt();
  session.Answer(ProtocolOut::CMD_FRIEND_ITEM_PLUS, id, Varint{item}, Left(role, item), std::int16_t{kMostADay});
}

void Present(Session& session, Role& role, G::ByteArray& command) {
  const int item = command.ReadInt(), count = command.ReadInt();
  Role* other = Known(command.ReadLong());
  const auto row = G::Find<G::NewItemPo>(item);
  // A count below 1 must stop here, as a negative one would pass the limit and lower the tally.
  if (!other || other == &role || !row || count < 1) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (count > Left(role, item)) return session.Refuse(ErrorCode::ERR_ITEM_SEND_SURPASS);
  // The tally is raised only after payment, so a failed one costs no allowance.
  if (!Pay(session, role, item, count)) return;
  (*role.Of<Presents>().given)[item] += count;
  // The larger of the two values counts: 0 and 5 with 3 items bring 15.
  GrowCloser(role, *other, std::max(row->useValue, row->useValue2) * count);
  Tell(other->id, ProtocolOut::CMD_ITEM_FZONE_RECEIVE, Varint{item}, Varint{count}, role.name);
}

}  // namespace

void ServeGifts(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_FRIEND_IS_HISFRIEND, TellWhetherFriend},
                 {ProtocolIn::CMD_FRIEND_ITEM_COST, Present},
                 {ProtocolIn::CMD_FRIEND_ITEM_PLUS, TellLimits}});
}
