/*
 * Keeps the parties, both teams and raid groups, in one map by id, and tells their members of
 * changes. A role is looked up separately for the two kinds and may be in one of each. Admit
 * brings somebody in, Drop takes him out, and Lead makes a captain by moving him to the front of
 * the members; the first two end in Update, which sends the new state, unless Drop finds no player
 * left. Some parties of common people exist from the start, yield their members to players, and
 * are put together again by Reunite.
 */
#include "standin/server/teams/Parties.h"

#include "standin/server/Looks.h"
#include "standin/server/Scenes.h"
#include "standin/server/cultivation/Cultivation.h"
#include "standin/server/guild/Guild.h"
#include "standin/server/teams/Teams.h"

namespace teams {

namespace {

// These are there from the start, of common people who look for others.
constexpr int kLastCommon = 803;
// The first state, never changed: the map below starts as a copy, and Reunite reads here who
// belongs together.
const std::map<int, Party> kCommonParties{{801, {.id = 801, .members = {9006, 9007}}},
                                          {802, {.id = 802, .members = {9008}}},
                                          {803, {.id = 803, .raid = true, .target = 7, .members = {9002, 9003}}}};
std::map<int, Party> parties = kCommonParties;
// Counts up and is never set back, so the first party founded gets 804. An id above kLastCommon
// therefore marks one that a player founded.
int newest = kLastCommon;

// Common people leave a party of their own kind for a player's, and so they do once its players have gone.
bool IsTaken(const Role& role, bool raid) {
  const auto holds = [](const Role* one) { return !one->common && !HasGone(*one); };
  const Party* party = PartyOf(role, raid);
  // A player is taken by any party of that kind, a common person only while a player who hasn't
  // gone is in it. So 9008, alone in 802, is free; he is taken once a player joins, and free again
  // when that player has been away for 60 seconds.
  return party && (!role.common || std::ranges::any_of(MembersOf(party), holds));
}

ByteArray Somebody(const Role& role) {
  // Member and Candidate both begin with these fields, so a change of their order alters both
  // messages.
  return Bytes(role.id, Varint{role.level}, Varint{role.gender}, Varint{role.clan}, Varint{kNoCamp}, role.name,
               GuildOf(role).name);
}

ByteArray Member(const Party& party, const Role& role, bool withScene) {
  const auto rest = Bytes(Varint{SchoolOf(role)}, withScene ? Bytes(Varint{role.scene}) : ByteArray(), HealthOf(role));
  if (party.raid) return Bytes(Somebody(role), rest);
  // Left out for raid groups, as is the last byte. Common people are shown as following, though
  // they aren't among the followers.
  const auto follows = Byte(role.common || party.followers.contains(role.id));
  return Bytes(Somebody(role), follows, rest, Byte(role.Of<Absence>().fromControls));
}

// A snapshot by which TellStandings sees whether something changed. Scene and health aren't in it,
// so they alone don't cause an update.
std::vector<Standing> StandingsOf(const Party& party) {
  std::vector<Standing> all;
  for (const Role* one : MembersOf(&party)) all.push_back({one->level, SchoolOf(*one), GuildOf(*one).id});
  return all;
}

// A team hears of it by the name, and in a raid group only whom it is about.
void Announce(const Party& party, Alert kind, const Role& about) {
  for (const std::int64_t id : party.members) {
    const SessionPtr session = Online(id);
    // Somebody who has left is no longer a member, so in a raid group this tells nobody of his
    // leaving; Drop sends him his own alert.
    if (session && (!party.raid || id == about.id)) session->Send(AlertOf(party, kind, about.name));
  }
}

void ShowCaptain(const Party& party, bool leads) {
  constexpr std::uint8_t kFounded = 1, kDissolved = 3;
  // Reads who is captain at the time of the call, so the old one must be shown before the order of
  // members changes and the new one after. The party must not be empty.
  const Role& captain = *Known(party.Captain());
  if (party.raid) return;
  Show(captain,
       Packet(ProtocolOut::CMD_ORGANIZE_CHANGELEADER, leads ? kFounded : kDissolved, Varint{captain.body}, Varint{0}));
}

// Who is in one applies to no other.
void Withdraw(const Role& role, bool raid) {
  for (auto& [id, party] : parties) {
    if (party.raid == raid) party.applicants.erase(role.id);
  }
}

// Common people accompany the first player of a team.
void Accompany(const Party& team) {
  // Needs a player among the members, since the result is used without a test.
  const auto leader = std::ranges::find_if(team.members, [](std::int64_t id) { return !Known(id)->common; });
  const Role& first = *Known(*leader);
  for (Role* fellow : FellowsOf(first)) {
    if (fellow->ground != first.ground && MayFollow(*fellow, first))
      Settle(*fellow, first.scene, first.place, first.ground);
  }
}

void SendHome(Role& mate) {
  if (mate.common && !IsFighting(mate)) GoHome(mate);
}

}  // namespace

std::map<int, Party>& All() { return parties; }

// The pointer into the map stays good while other parties come and go, but not once this one is
// erased, which Drop may do.
Party* PartyOf(const Role& role, bool raid) {
  const auto found = std::ranges::find_if(parties, [&](const auto& entry) {
    return entry.second.raid == raid && std::ranges::count(entry.second.members, role.id) > 0;
  });
  return found == parties.end() ? nullptr : &found->second;
}

std::vector<Party*> PartiesOf(const Role& role) {
  std::vector<Party*> own{PartyOf(role), PartyOf(role, true)};
  std::erase(own, nullptr);
  return own;
}

// A list of its own, so the party may change while a caller goes through it. Without a party it is
// empty.
std::vector<Role*> MembersOf(const Party* party) {
  std::vector<Role*> members;
  if (!party) return members;
  for (const std::int64_t id : party->members) members.push_back(Known(id));
  return members;
}

bool HasGone(const Role& player) {
  constexpr int kPatience = 60;
  // An absence of 59 seconds is still forgiven, one of 60 is not.
  return !IsOnline(player) && NowInSeconds() - player.Of<Absence>().since >= kPatience;
}

Party* LedBy(Session& session, const Role& role, bool raid) {
  Party* party = PartyOf(role, raid);
  // Having no party and not being its captain are refused alike.
  if (party && party->Captain() == role.id) return party;
  session.Refuse(ErrorCode::ERR_NOT_TEAM_CAPTAIN);
  return nullptr;
}

std::uint8_t HealthOf(const Role& role) {
  // In whole percent: 50 of 200 gives 25, and 1 of 300 gives 0 although he lives. The lower bound
  // of 1 prevents a division by zero, and the result is held to 100.
  return Byte(std::min(role.health * 100 / std::max(Strength(role, kLife), 1), 100));
}

bool StandAgainst(const Role& one, const Role& other) {
  // A camp of 0 stands against nobody, so two without camps on one ground aren't opponents.
  return one.ground == other.ground && one.camp != other.camp && one.camp != 0 && other.camp != 0;
}

// The client takes all of its team for friends, so a member doesn't see those whom he fights just now.
ByteArray Describe(const Party& party, bool withScene, const Role* viewer) {
  std::vector<ByteArray> members;
  for (const std::int64_t id : party.members) {
    const Role& member = *Known(id);
    if (!viewer || !StandAgainst(*viewer, member)) members.push_back(Member(party, member, withScene));
  }
  // The number sent is that of the members described, not of the party: of five with two left out
  // it is 3, which matches the entries that follow.
  return Bytes(Varint{party.id}, Varint{party.target}, Varint{party.lowest}, Varint{party.highest},
               Varint{party.degree}, Varint{Known(party.Captain())->scene}, party.Captain(),
               party.raid ? ByteArray() : Bytes(Varint{party.seeks}), Short(members.size()), members);
}

// The school goes with those who would join a team.
ByteArray Candidate(const Role& role, bool raid) {
  return Bytes(Somebody(role), Varint{role.scene}, raid ? ByteArray() : Bytes(Varint{SchoolOf(role)}));
}

G::GamePacket AlertOf(const Party& party, Alert kind, const std::string& name) {
  return Packet(party.Command(ProtocolOut::CMD_ORGANIZE_ALERT), std::uint8_t{kind}, Varint{party.id}, name);
}

void Update(Party& party) {
  // Remembered before sending, so that TellStandings finds no difference and doesn't send the same
  // again.
  party.told = StandingsOf(party);
  for (const std::int64_t id : party.members) {
    // Described for each member apart, because whom he fights is left out for him.
    Tell(id, party.Command(ProtocolOut::CMD_ORGANIZE_INFO), Describe(party, true, Known(id)));
  }
}

void TellStandings(Session&, Role& role) {
  for (Party* party : PartiesOf(role)) {
    if (party->told != StandingsOf(*party)) Update(*party);
  }
}

void TellOwnParties(Session& session, Role& role) {
  constexpr int kUntilNoticed = 60;  // that the line is dead
  const Absence& absence = role.Of<Absence>();
  for (const auto& [raid, at] : absence.left) {
    // What was sent shortly before the line was known to be dead may not have arrived, so it is
    // repeated. With an absence since 1000, a leaving at 940 or later is told and one at 939
    // isn't. These go out before the descriptions, so the end of an old party doesn't follow the
    // news of its successor.
    if (at >= absence.since - kUntilNoticed) session.Answer(CommandFor(raid, ProtocolOut::CMD_ORGANIZE_LEAVE));
  }
  for (const Party* party : PartiesOf(role)) {
    // Whoever knows the party doesn't learn by its description who leads it. What came later has waited for him.
    const std::optional<int> at = party->handedOver;
    if (at && *at >= absence.since - kUntilNoticed && *at <= absence.since) {
      session.Answer(party->Command(ProtocolOut::CMD_ORGANIZE_TRANSFER_LEADER), party->Captain());
    }
    session.Answer(party->Command(ProtocolOut::CMD_ORGANIZE_INFO), Describe(*party, true, &role));
    for (const Role* member : MembersOf(party)) {
      const int presence =
          IsOnline(*member) ? ProtocolOut::CMD_ORGANIZE_ROLE_ONLINE : ProtocolOut::CMD_ORGANIZE_ROLE_OFFLINE;
      session.Answer(party->Command(presence), member->id, member->name);
    }
  }
}

void TellOffer(const Role& role, int first, int second, int third) {
  // Read from the role, so a change of the offer must be made before the call, as Admit does.
  const Varint stands{role.Of<Offer>().stands};
  Tell(role.id, ProtocolOut::CMD_ORGANIZE_HELP_AUTO, stands, Varint{first}, Varint{second}, Varint{third});
  Tell(role.id, ProtocolOut::CMD_ORGANIZE_ROLE_AUTO, Varint{first}, stands);
}

// Doesn't look whether he is in such a party already, so the caller must have made sure. The
// reference holds until the party is erased.
Party& Found(Session& session, Role& role, bool raid) {
  Withdraw(role, raid);
  Party& party = parties[++newest];
  party = {.id = newest, .raid = raid, .members = {role.id}};
  session.Answer(party.Command(ProtocolOut::CMD_ORGANIZE_CREATE), Describe(party, false));
  session.Send(AlertOf(party, Founded, role.name));
  ShowCaptain(party, true);
  return party;
}

// A client that knows the party hears by nothing else who leads it now.
void Lead(Party& party, std::int64_t id) {
  const auto place = std::ranges::find(party.members, id);
  if (place == party.members.end()) return;
  ShowCaptain(party, false);
  // Brings him to the front and keeps the order of the rest: with 3 to lead, 1, 2, 3, 4 becomes 3,
  // 1, 2, 4.
  std::rotate(party.members.begin(), place, place + 1);
  party.followers.erase(id);
  // TellOwnParties compares this with the absence, for those whose line was dying at the time.
  party.handedOver = NowInSeconds();
  ShowCaptain(party, true);
  const auto tell = [raid = party.raid](Session& session, Role& role) {  // whoever hears it late, who leads by then
    // Looked up when the message is delivered, since the party may be gone by then; nothing is
    // said in that case.
    const Party* own = PartyOf(role, raid);
    if (own) session.Answer(own->Command(ProtocolOut::CMD_ORGANIZE_TRANSFER_LEADER), own->Captain());
  };
  for (Role* member : MembersOf(&party)) TellSurely(*member, tell);
}

void Drop(Party& party, Role& role, bool removed) {
  // Asked before the erasing, after which somebody else would be captain.
  const bool led = party.Captain() == role.id;
  if (led) ShowCaptain(party, false);
  std::erase(party.members, role.id);
  party.followers.erase(role.id);
  role.Of<Offer>().helps = false;
  role.Of<Absence>().left[party.raid] = NowInSeconds();
  Tell(role.id, party.Command(ProtocolOut::CMD_ORGANIZE_LEAVE));
  TellSurely(role, AlertOf(party, removed ? Removed : Left, role.name));
  if (!party.raid) SendHome(role);
  // The longest in line among the players takes over; common people don't lead on.
  const auto next = std::ranges::find_if(party.members, [](std::int64_t id) { return !Known(id)->common; });
  if (next == party.members.end()) {
    for (Role* mate : MembersOf(&party)) {
      if (!party.raid) SendHome(*mate);
    }
    // A party that was there from the start stays with its common members, one that a player
    // founded ends here. The caller's reference may be dead after this. If A and B have 9008 in
    // team 804 and A leaves, B leads; when B leaves too, 9008 goes home and 804 is erased.
    if (party.members.empty() || party.id > kLastCommon) parties.erase(party.id);
    return;
  }
  if (led) Lead(party, *next);
  Update(party);
  Announce(party, Left, role);
}

std::optional<Alert> ObstacleTo(const Party& party, const Role& role) {
  if (party.IsFull()) return Full;
  // A fight keeps somebody out of a team, but not out of a raid group.
  const bool taken = IsTaken(role, party.raid) || (!party.raid && IsFighting(role));
  return taken ? std::optional(HasOne) : std::nullopt;
}

void Admit(Party& party, Role& role) {
  // Taken off first, so the application is used up even if an obstacle turns him away.
  party.applicants.erase(role.id);
  if (ObstacleTo(party, role)) return;
  Withdraw(role, party.raid);
  // Players with a party were stopped above, so this moves common people out of theirs. Dropping
  // them may erase that party, which leaves references to others in the map intact.
  if (Party* own = PartyOf(role, party.raid)) Drop(*own, role, false);
  party.members.push_back(role.id);
  // Common people would never set out.
  if (!party.raid && !role.common && Known(party.Captain())->common) Lead(party, role.id);
  Update(party);
  Announce(party, Joined, role);
  if (party.raid) return;
  // The offer ends on joining a team, and he is told only if it stood.
  if (std::exchange(role.Of<Offer>().stands, false)) TellOffer(role);
  Accompany(party);
}

void Reunite(Session&, Role&) {
  for (const auto& [id, first] : kCommonParties) {
    const auto kept = parties.find(id);
    // A party in which a player is stays as it is. A kept one with common people alone is filled
    // up again below.
    if (kept != parties.end() && !std::ranges::all_of(MembersOf(&kept->second), &Role::common)) continue;
    auto members = first.members;
    std::erase_if(members, [&](std::int64_t one) {
      // Who is in another party of the same kind isn't called back: with 9006 in 804, party 801
      // returns with 9007 alone.
      const Party* party = PartyOf(*Known(one), first.raid);
      return party && party->id != first.id;
    });
    // Creates the party if it is gone, otherwise keeps the present one with its other fields, and
    // sets the members in both cases. If nobody is free, nothing happens.
    if (!members.empty()) parties.try_emplace(id, first).first->second.members = members;
  }
}

}  // namespace teams
