/*
 * Answers clients that ask which parties they could join and which people they could invite.
 * Parties come from All(), people from Others() by way of ListPeople, to which each caller gives
 * its own test. No party is changed here; what is kept is the target last browsed, in the player's
 * Offer, which the search for teams reads later.
 */
#include "standin/server/friends/Friends.h"
#include "standin/server/guild/Guild.h"
#include "standin/server/teams/Parties.h"

// Whom one can join and invite.

namespace teams {

namespace {

bool IsNear(const Role& role, const Role& other) { return other.ground == role.ground; }

template <bool raid>
void ListAll(Session& session, Role& role, ByteArray& command) {
  constexpr std::uint8_t kNearby = 0, kOthers = 1;
  bool nearby = false;
  if constexpr (!raid) {
    Offer& offer = role.Of<Offer>();
    // IsSearch compares this and the time with the next offer: target 1 alone counts as a search
    // only if its teams were listed within the last 4 seconds.
    offer.browses = command.ReadInt();
    offer.browsedAt = NowInSeconds();
    nearby = offer.browses == kNearby;
  }
  std::vector<ByteArray> described;
  for (const auto& [id, party] : All()) {
    // A party is where its captain is: the places of the other members don't count.
    if (party.raid == raid && (!nearby || IsNear(role, *Known(party.Captain())))) {
      described.push_back(Describe(party, false));
    }
  }
  session.Answer(CommandFor(raid, ProtocolOut::CMD_ORGANIZE_LIST), nearby ? kNearby : kOthers, Short(described.size()),
                 described);
}

void ListPeople(Session& session, const Role& role, int command, const auto& head, auto wanted) {
  std::vector<ByteArray> people;
  for (const Role* other : Others(role)) {
    if (IsOnline(*other) && wanted(*other)) people.push_back(Candidate(*other, true));
  }
  session.Answer(command, head, Short(people.size()), people);
}

void ListNearby(Session& session, Role& role, ByteArray&) {
  ListPeople(session, role, ProtocolOut::CMD_ORGANIZE_ROLE_LIST, ByteArray(), [&](const Role& other) {
    const Party* team = PartyOf(other);
    // Whoever has no team passes; the last test leaves out only those in the role's own team.
    return IsNear(role, other) && RelationTo(role, other) != Relation::Black && (!team || team != PartyOf(role));
  });
}

template <bool raid>
void ListFriends(Session& session, Role& role, ByteArray& command) {
  constexpr int kFriends = 1;
  const int kind = command.ReadInt();
  ListPeople(session, role, CommandFor(raid, ProtocolOut::CMD_ORGANIZE_GETROLELIST), Byte(kind),
             [&](const Role& other) {
               if (kind == kFriends) return RelationTo(role, other) == Relation::Friend;
               // Without the test for 0, people without a guild would count as fellows of one
               // another.
               return GuildOf(role).id != 0 && GuildOf(role).id == GuildOf(other).id;
             });
}

void TellTeamId(Session& session, Role&, ByteArray& command) {
  constexpr int kNoTeam = -1;
  const std::int64_t id = command.ReadLong();
  const Role* other = Known(id);
  const Party* team = other ? PartyOf(*other) : nullptr;
  // An unknown id and a role without a team both get -1.
  session.Answer(ProtocolOut::CMD_ORGANIZE_REQUEST_TEAMID, id, Varint{team ? team->id : kNoTeam});
}

}  // namespace

void ServeLists(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_ORGANIZE_GETROLELIST, ListFriends<false>},
                 {CommandFor(true, ProtocolIn::CMD_ORGANIZE_GETROLELIST), ListFriends<true>},
                 {ProtocolIn::CMD_ORGANIZE_LIST, ListAll<false>},
                 {CommandFor(true, ProtocolIn::CMD_ORGANIZE_LIST), ListAll<true>},
                 {ProtocolIn::CMD_ORGANIZE_NEARBY_ROLE, ListNearby},
                 {ProtocolIn::CMD_ORGANIZE_REQUEST_TEAMID, TellTeamId}});
}

}  // namespace teams
