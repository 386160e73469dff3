/*
 * Lets a role give items to another, within daily limits counted on both sides. Present checks the
 * limits, takes the items from the giver, and only then books them for both and hands them over.
 * The two queries tell the client beforehand whether the other is a friend and how much has been
 * given and received today.
 */
#include "config/Entries.h"
#include "config/records/NewItemPo.h"
#include "config/records/SystemParamPo.h"
#include "standin/server/Belongings.h"
#include "standin/server/Today.h"
#include "standin/server/circle/Circle.h"
#include "standin/server/friends/Friends.h"

// Gifts from one to another, who come closer by them.

namespace {

// Each role keeps both sides: what it gave, and what it received from anyone.
struct Presents {
  Today<std::map<int, int>> given, received;  // by item

  void Fields(auto& f) { f("given", given, "received", received); }
};

// How many of it one may give and receive in a day; popularity knows no limit.
struct GiftLimit {
  int item, given, received;
};

bool IsOverLimit(Role& role, Role& other, int item, int count) {
  constexpr int kLimitsParam = 176;
  // An item without an entry has no limit. Reaching a limit is allowed: with 8 given of 10,
  // another 2 pass and 3 don't.
  return std::ranges::any_of(G::ReadEntries<GiftLimit>(G::Param(kLimitsParam)), [&](const GiftLimit& limit) {
    return limit.item == item && ((*role.Of<Presents>().given)[item] + count > limit.given ||
                                  (*other.Of<Presents>().received)[item] + count > limit.received);
  });
}

// Common people are the friends of whoever is theirs.
bool Likes(const Role& other, const Role& role) {
  // For a player it is the receiver's own view of the giver that counts, so a one-sided friendship
  // may not be enough.
  return (other.common ? RelationTo(role, other) : RelationTo(other, role)) == Relation::Friend;
}

void TellWhetherFriend(Session& session, Role& role, ByteArray& command) {
  const Role* other = Known(command.ReadLong());
  if (!other) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  session.Answer(ProtocolOut::CMD_FRIEND_IS_HISFRIEND, other->id, std::uint8_t{Likes(*other, role)});
}

// How many have been given and received so far.
void TellCounts(Session& session, Role& role, ByteArray& command) {
  Role* other = Known(command.ReadLong());
  const int item = command.ReadInt();
  if (!other) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  session.Answer(ProtocolOut::CMD_FRIEND_ITEM_PLUS, other->id, Varint{item}, Short((*role.Of<Presents>().given)[item]),
                 Short((*other->Of<Presents>().received)[item]));
}

void Present(Session& session, Role& role, ByteArray& command) {
  const int item = command.ReadInt(), count = command.ReadInt();
  Role* other = Known(command.ReadLong());
  const auto row = G::Find<G::NewItemPo>(item);
  // A count below 1 has to stop here, or it would lower the day's counts.
  if (!other || other == &role || !row || count < 1) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (IsOverLimit(role, *other, item, count)) return session.Refuse(ErrorCode::ERR_ITEM_SEND_SURPASS);
  // The last thing that can fail. Nothing is booked before it, so a failed payment leaves both
  // counts as they were.
  if (!Pay(session, role, item, count)) return;
  (*role.Of<Presents>().given)[item] += count;
  (*other->Of<Presents>().received)[item] += count;
  KeepGift(*other, role, item, count);
  // Closeness grows with the number given: a value of 5 and a count of 3 make 15. Without
  // friendship the gift still arrives.
  if (Likes(*other, role)) GrowCloser(role, *other, row->useValue2 * count);
  TellSurely(*other, Packet(ProtocolOut::CMD_ITEM_FZONE_RECEIVE, Varint{item}, Varint{count}, role.name));
}

}  // namespace

void ServeGifts(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_FRIEND_IS_HISFRIEND, TellWhetherFriend},
                 {ProtocolIn::CMD_FRIEND_ITEM_COST, Present},
                 {ProtocolIn::CMD_FRIEND_ITEM_PLUS, TellCounts}});
}
