/*
 * Carries out what clients ask of teams and raid groups, and tells members about each other.
 * Handlers that serve both kinds are templates: the raid flag picks the party and, through
 * CommandFor, the number of the command. What needs another's consent goes through Ask together
 * with a deed (TakeIn, ComeAlong or HandOver), and Agree or Decline settles it later, so the deeds
 * look everything up afresh. The parties themselves live in All() and change through Found, Admit,
 * Lead and Drop. The functions after the namespace let the rest of the server ask about teams, and
 * ServeTeams binds it all.
 */
#include "standin/server/teams/Teams.h"

#include "net/messages/Teams.h"
#include "standin/server/Looks.h"
#include "standin/server/Scenes.h"
#include "standin/server/appearance/Appearance.h"
#include "standin/server/teams/Parties.h"

namespace teams {

namespace {

constexpr Varint kNone{0};

// Whose invitations are refused until the logout.
struct Unwanted {
  std::set<std::int64_t> inviters;
};

// What is agreed to.

template <bool raid>
void TakeIn(Role& applicant, Role& captain) {
  // Time may pass between question and consent, so the captain's party is looked up only now; if
  // he has none any more, nothing happens.
  if (Party* party = PartyOf(captain, raid)) Admit(*party, applicant);
}

template <bool raid>
void ComeAlong(Role& inviter, Role& guest) {
  // The party is the one the inviter is in by now. He needn't lead it.
  if (Party* party = PartyOf(inviter, raid)) Admit(*party, guest);
}

void HandOver(Role& member, Role& captain) {
  constexpr int kAgreed = 1;
  Party* team = PartyOf(captain);
  // Either may have left or changed teams since the question. The test for null comes first, as
  // two roles without a team would otherwise compare equal.
  if (!team || team != PartyOf(member)) return;
  Lead(*team, member.id);
  TellSurely(member, Packet(ProtocolOut::CMD_ORGANIZE_CHANGE_LEADER, Varint{kAgreed}));
}

// What the players do.

void Set(Party& party, ByteArray& command) {
  // The command holds these four in just this order, for a new party as for a changed one.
  // Whatever stands before them must have been read already.
  party.target = command.ReadInt();
  party.lowest = command.ReadInt();
  party.highest = command.ReadInt();
  party.degree = command.ReadInt();
}

template <bool raid>
void Form(Session& session, Role& role, ByteArray& command) {
  // Refused only for a second party of the same kind: a team and a raid group can be held side by
  // side.
  if (PartyOf(role, raid)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  Party& party = Found(session, role, raid);
  Set(party, command);
  Update(party);
}

template <bool raid>
void ChangeTarget(Session& session, Role& role, ByteArray& command) {
  // Read only to get past it, to the four values that Set takes.
  command.ReadInt();
  Party* party = LedBy(session, role, raid);
  if (!party) return;
  Set(*party, command);
  Update(*party);
}

// Out of one's own will, or sent away by the captain.
template <bool raid>
void Leave(Session& session, Role& role, ByteArray& command) {
  command.ReadInt();
  command.ReadInt();
  const std::int64_t id = command.ReadLong();
  // Both 0 and one's own id mean leaving; any other id means sending that member away, which takes
  // a captain.
  if (id == role.id || id == 0) {
    if (Party* party = PartyOf(role, raid)) return Drop(*party, role, false);
    // Whoever is in no party still gets the answer to leaving, so that a client which believes
    // otherwise can catch up.
    return session.Answer(CommandFor(raid, ProtocolOut::CMD_ORGANIZE_LEAVE));
  }
  Party* party = LedBy(session, role, raid);
  // The id comes from the client, so it must be among the members before it is looked up and
  // dropped.
  if (party && std::ranges::count(party->members, id) > 0) Drop(*party, *Known(id), true);
}

G::GamePacket Letter(const Party& party, bool invitation, const std::vector<ByteArray>& people) {
  constexpr std::uint8_t kApplications = 1, kInvitation = 2;
  // Applications and invitations share one packet; the byte after the command tells the client
  // which of them the people are.
  return Packet(party.Command(ProtocolOut::CMD_ORGANIZE_APPLY_LIST), invitation ? kInvitation : kApplications,
                Varint{party.id}, Short(people.size()), people);
}

template <bool raid>
void Apply(Session& session, Role& role, ByteArray& command) {
  const auto found = All().find(command.ReadInt());
  // The id could name a party of the other kind, so its kind is compared with that of the command.
  if (found == All().end() || found->second.raid != raid || PartyOf(role, raid)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  Party& party = found->second;
  if (const auto obstacle = ObstacleTo(party, role)) return session.Send(AlertOf(party, *obstacle, role.name));
  // A set, so applying again doesn't list anyone twice. The captain is sent this one applicant
  // now, and the whole list when he asks for it.
  party.applicants.insert(role.id);
  session.Send(AlertOf(party, Applied, role.name));
  Ask(role, *Known(party.Captain()), Letter(party, false, {Candidate(role, raid)}), TakeIn<raid>);
}

template <bool raid>
void ListApplicants(Session& session, Role& role, ByteArray&) {
  const Party* party = LedBy(session, role, raid);
  if (!party) return;
  std::vector<ByteArray> people;
  // Each id can be looked up, since ForgetRole takes a removed role off all these lists.
  for (const std::int64_t id : party->applicants) people.push_back(Candidate(*Known(id), raid));
  session.Send(Letter(*party, false, people));
}

template <bool raid>
void ClearApplicants(Session& session, Role& role, ByteArray& command) {
  Party* party = LedBy(session, role, raid);
  // A count comes first, then that many ids. For whoever doesn't lead, the loop ends before it
  // reads an id. An id that isn't listed changes nothing.
  for (int left = command.ReadByte(); party && left > 0; --left) party->applicants.erase(command.ReadLong());
}

// An application by the captain, or an invitation by whoever got it.
template <bool raid>
void Accept(Session& session, Role& role, ByteArray& command) {
  constexpr int kApplication = 1;
  const auto found = All().find(command.ReadInt());
  const std::int64_t applicant = command.ReadLong();
  const bool isApplication = command.ReadInt() == kApplication;
  const std::int64_t inviter = command.ReadLong();
  if (found == All().end()) {
    // The party is gone, so an empty one stands in for it: its raid flag is enough to choose the
    // command of the right kind.
    return session.Send(AlertOf({.raid = raid}, raid ? GroupDissolved : Dissolved, role.name));
  }
  // Who would come in: the applicant if a captain answers, or else the one who answers an
  // invitation.
  const Role* joins = isApplication ? Known(applicant) : &role;
  const auto obstacle = joins ? ObstacleTo(found->second, *joins) : std::nullopt;
  if (obstacle) return session.Send(AlertOf(found->second, *obstacle, joins->name));
  // Another may have led when the applicant asked.
  if (isApplication && found->second.Captain() == role.id && found->second.applicants.contains(applicant)) {
    return Admit(found->second, *Known(applicant));
  }
  // ComeAlong leads into the party the inviter is in now, so he must still be a member of the one
  // named here. Agree is only tried if he is; an application that got this far is refused.
  const bool invited = !isApplication && std::ranges::count(found->second.members, inviter) > 0;
  if (!invited || !Agree(role, inviter, ComeAlong<raid>)) session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
}

// Whoever invites without a team leads a new one, once it is sure that the guest can come: he may have asked first.
template <bool raid>
void Invite(Session& session, Role& role, ByteArray& command) {
  constexpr int kPatience = 20'000;
  command.ReadInt();
  Role* guest = Known(command.ReadLong());
  if (!guest || !IsOnline(*guest)) return session.Refuse(ErrorCode::ERR_TARGET_PLAYER_OFFLINE);
  const Party* own = PartyOf(role, raid);
  // A copy, or an empty party with the default range of levels, on which the guest is tried.
  // Founding the real one first would leave the inviter alone in a new party after each refusal.
  const Party wanted = own ? *own : Party{.raid = raid};
  const auto refuse = [&](Alert kind) { session.Send(AlertOf(wanted, kind, guest->name)); };
  if (const auto obstacle = ObstacleTo(wanted, *guest)) return refuse(*obstacle);
  if (!wanted.Fits(*guest)) return refuse(WrongLevel);
  if (guest->Of<Unwanted>().inviters.contains(role.id)) return refuse(Refused);
  const Party& party = own ? *own : Found(session, role, raid);
  session.Send(AlertOf(party, Invited, guest->name));
  Ask(role, *guest, Letter(party, true, {Candidate(role, raid)}), ComeAlong<raid>);
  // Nobody says no: the window only goes.
  session.After(kPatience, [&session, id = role.id, guest = guest->id] {
    const Role* silent = Known(guest);
    // Once the question is settled there is nothing to report; the message is for an invitation
    // still open.
    if (!silent || !IsAsked(*silent, id, ComeAlong<raid>)) return;
    const Party* joined = PartyOf(*silent, raid);  // he may have come by himself
    if (joined && std::ranges::count(joined->members, id) > 0) return;
    session.Answer(ProtocolOut::CMD_MARQUEE_MSG, silent->name + "没有回应你的组队邀请");
  });
}

void Decline(Session&, Role& role, const msg::C2STeamRefuse& asked) {
  std::set<std::int64_t>& unwanted = role.Of<Unwanted>().inviters;
  // Type 1 refuses this inviter from now on, any other type lifts that. The casts are needed
  // because insert and erase return different types, which the two branches of a conditional can't
  // have.
  asked.type == 1 ? void(unwanted.insert(asked.otherRoleId)) : void(unwanted.erase(asked.otherRoleId));
}

template <bool raid>
void ChooseCaptain(Session& session, Role& role, ByteArray& command) {
  if (Party* party = LedBy(session, role, raid)) Lead(*party, command.ReadLong());
}

void AskForCaptaincy(Session& session, Role& role, ByteArray&) {
  Party* team = PartyOf(role);
  if (!team) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  Role& captain = *Known(team->Captain());
  if (!IsOnline(captain)) return Lead(*team, role.id);  // else nobody could set out until he is back
  Ask(role, captain, Packet(ProtocolOut::CMD_ORGANIZE_CHANGE_LEADER_APPLY, kNone, role.id), HandOver);
}

void AnswerForCaptaincy(Session& session, Role& role, ByteArray& command) {
  constexpr Varint kRefused{0};
  const bool agrees = command.ReadInt() != 0;
  const Party* team = LedBy(session, role);
  if (!team) return;
  // The answer doesn't name who asked, so each member is tried in order. The first with an open
  // question becomes captain; a refusal goes to all who asked. The list is copied because HandOver
  // changes who stands first in it.
  for (const std::int64_t id : std::vector(team->members)) {
    if (agrees && Agree(role, id, HandOver)) return;
    // This Decline is the counterpart of Agree, not the handler above with the same name.
    if (agrees || !Decline(role, id, HandOver)) continue;
    TellSurely(*Known(id), Packet(ProtocolOut::CMD_ORGANIZE_CHANGE_LEADER, kRefused));
  }
}

// Who follows, walks after the captain by itself. A captain calls the others, and has nobody to stop following.
void Follow(Session&, Role& role, ByteArray& command) {
  constexpr std::uint8_t kOn = 1;
  const bool follows = command.ReadByte() == kOn;
  Party* team = PartyOf(role);
  if (!team) return;
  // For a captain the command is a call to the others: switching it on is passed on to them,
  // switching it off does nothing.
  if (team->Captain() == role.id) {
    for (const std::int64_t id : team->members) {
      if (id != role.id && follows) Tell(id, ProtocolOut::CMD_ORGANIZE_FOLLOW, kOn);
    }
    return;
  }
  if (!follows) team->followers.erase(role.id);
  if (follows) team->followers.insert(role.id);
  Update(*team);
}

void TellPlace(Session& session, Role& role, ByteArray& command) {
  const Role* other = Known(command.ReadLong());
  // Four zeros stand for no place: for an unknown role, one on no ground, or one whom the asker
  // may not follow.
  if (!other || !other->ground || !MayFollow(role, *other))
    return session.Answer(ProtocolOut::CMD_MAP_QUERY_POS, kNone, kNone, kNone, kNone);
  session.Answer(ProtocolOut::CMD_MAP_QUERY_POS, Varint{other->scene}, Hundredth(other->place.x),
                 Hundredth(other->place.z), Varint{other->ground->uid});
}

// Whether the player is at the controls.
void HearPresence(Session&, Role& role, ByteArray& command) {
  const int state = command.ReadInt();
  const Party* team = PartyOf(role);
  // The exchange comes first, so the state is kept even without a team. Members hear only of
  // changes: after a first 0 has been told, a second 0 finds true already stored and stops here.
  if (std::exchange(role.Of<Absence>().fromControls, state == 0) == (state == 0) || !team) return;
  TellParty(*team, ProtocolOut::CMD_ORGANIZE_ROLE_LEAVE, Varint{state}, role.id);
}

// A member goes on where it was left.
void TellPresence(const Role& role, int ofTeam) {
  for (const Party* party : PartiesOf(role)) TellParty(*party, ofTeam, role.id, role.name);
}

void ReplaceCaptain(Session&, Role& role) {
  for (Party* party : PartiesOf(role)) {
    // Only a player who has gone is replaced, by whichever member's turn comes first. Common
    // people keep the lead.
    const Role& captain = *Known(party->Captain());
    if (!captain.common && HasGone(captain)) Lead(*party, role.id);
  }
}

void Depart(Session&, Role& role) {
  // The role stays in its parties; only the time is noted and the members are told. Thus Return
  // finds the same parties again.
  role.Of<Absence>().since = NowInSeconds();
  TellPresence(role, ProtocolOut::CMD_ORGANIZE_ROLE_OFFLINE);
}

void Return(Session& session, Role& role) {
  TellOwnParties(session, role);
  TellPresence(role, ProtocolOut::CMD_ORGANIZE_ROLE_ONLINE);
}

void TellScene(Session&, Role& role) {
  Party* team = PartyOf(role);
  if (!team) return;
  TellParty(*team, ProtocolOut::CMD_ORGANIZE_ROLE_ENTERSCENE, role.id, Varint{role.scene});
  const auto fights = [&](const Role* member) { return StandAgainst(role, *member); };
  const bool parted = std::ranges::any_of(MembersOf(team), fights);
  // Keeps the former state, since the end of a fight matters as much as its start. From true to
  // false the members get an update and then the captain's id; from false to true the update
  // alone; if it stays false, nothing.
  const bool was = std::exchange(team->parted, parted);
  if (was || parted) Update(*team);
  // Clients put whoever comes back at the end, but the captain first.
  if (was && !parted) TellParty(*team, ProtocolOut::CMD_ORGANIZE_TRANSFER_LEADER, team->Captain());
}

void TellPlaces(Session& session, Role& role) {
  for (const Role* other : TeamOf(role)) {
    if (other == &role) continue;
    session.Answer(ProtocolOut::CMD_ORGANIZE_ROLE_POS, other->id, Hundredths(other->place), Varint{other->scene});
    session.Answer(ProtocolOut::CMD_ORGANIZE_ROLE_HP, other->id, HealthOf(*other));
  }
}

void ForgetRole(Role& role) {
  // Applications go too, for parties it never joined: a captain who opened his list would
  // otherwise look up a role that no longer exists.
  for (auto& [id, party] : All()) party.applicants.erase(role.id);
  for (Party* party : PartiesOf(role)) Drop(*party, role, false);
}

G::GamePacket LooksOf(const Role& role) {
  const Clothes worn = ClothesOf(role);
  return Packet(ProtocolOut::CMD_ORGANIZE_QUERY_MODEL, role.id, Varint{worn.body}, Varint{worn.weapon},
                Varint{worn.wings}, Varint{worn.bodyDress});
}

void DescribeLooks(Session& session, Role&, ByteArray& command) {
  if (const Role* shown = Known(command.ReadLong())) session.Send(LooksOf(*shown));
}

// What both kinds of parties are asked for.
template <bool raid>
void ServeParties(GameServer& server) {
  // Binds a deed to the team's number or, for raid groups, to the number 500 higher.
  const auto on = [&](int ofTeam, GameServer::Deed deed) { server.OnRole({{CommandFor(raid, ofTeam), deed}}); };
  on(ProtocolIn::CMD_ORGANIZE_ACCEPT, Accept<raid>);
  on(ProtocolIn::CMD_ORGANIZE_APPLY, Apply<raid>);
  on(ProtocolIn::CMD_ORGANIZE_APPLY_LIST, ListApplicants<raid>);
  on(ProtocolIn::CMD_ORGANIZE_CLEAR_APPLY, ClearApplicants<raid>);
  on(ProtocolIn::CMD_ORGANIZE_CREATE, Form<raid>);
  on(ProtocolIn::CMD_ORGANIZE_INVITE, Invite<raid>);
  on(ProtocolIn::CMD_ORGANIZE_LEAVE, Leave<raid>);
  on(ProtocolIn::CMD_ORGANIZE_SET, ChangeTarget<raid>);
  on(ProtocolIn::CMD_ORGANIZE_TRANSFER_LEADER, ChooseCaptain<raid>);
}

}  // namespace

}  // namespace teams

std::vector<Role*> TeamOf(const Role& role) { return teams::MembersOf(teams::PartyOf(role)); }
std::vector<Role*> RaidOf(const Role& role) { return teams::MembersOf(teams::PartyOf(role, true)); }

void ShowTeamLooks(const Role& role) {
  for (const Role* member : TeamOf(role)) {
    // Members without a session are passed over.
    if (const SessionPtr session = Online(member->id)) session->Send(teams::LooksOf(role));
  }
}

bool IsAlly(const Role& role, const Role& other) {
  const teams::Party* team = teams::PartyOf(role);
  // The test for null keeps two roles without a team from being allies, as both would have the
  // same null pointer.
  return team && team == teams::PartyOf(other) && !teams::StandAgainst(role, other);
}

bool LeadsTeam(const Role& role) {
  const teams::Party* team = teams::PartyOf(role);
  return team && team->Captain() == role.id;
}

std::vector<Role*> FellowsOf(const Role& role) {
  std::vector<Role*> team = TeamOf(role);
  // The first player in the order of members has all the common people; everybody else gets none.
  // In a team of player A, common x, player B and common y, A gets x and y, and B gets nobody.
  const auto first = std::ranges::find(team, false, &Role::common);
  if (first == team.end() || *first != &role) return {};
  std::erase_if(team, [](const Role* one) { return !one->common; });
  return team;
}

bool IsAwayWithPlayer(const Role& common) {
  return std::ranges::any_of(TeamOf(common), [&](const Role* one) {
    // All of this must hold for one and the same player: on the same ground, aside there, and not
    // gone for good.
    return !one->common && one->ground == common.ground && IsAside(*one) && !teams::HasGone(*one);
  });
}

void ServeTeams(GameServer& server) {
  using namespace teams;
  ServeParties<false>(server);
  ServeParties<true>(server);
  server.OnRole({{ProtocolIn::CMD_MAP_QUERY_POS, TellPlace},
                 {ProtocolIn::CMD_ORGANIZE_CHANGE_LEADER, AnswerForCaptaincy},
                 {ProtocolIn::CMD_ORGANIZE_CHANGE_LEADER_APPLY, AskForCaptaincy},
                 {ProtocolIn::CMD_ORGANIZE_FOLLOW, Follow},
                 {ProtocolIn::CMD_ORGANIZE_QUERY_MODEL, DescribeLooks},
                 {ProtocolIn::CMD_ORGANIZE_ROLE_LEAVE, HearPresence}});
  server.OnRole(Decline);
  // Emptied at login, so refusals last from one login to the next.
  server.OnLogin([](Session&, Role& role) { role.Of<Unwanted>() = {}; });
  server.OnEntry(Return);
  server.OnArrival(TellScene);
  server.OnDeparture(Depart);
  server.OnRemoval(ForgetRole);
  // Each of these runs for one role at a time and looks up its parties itself, so it must cope
  // with a role that has none.
  for (const auto look : {TellPlaces, TellStandings, ReplaceCaptain, Reunite}) server.Every(kGlance, look);
  ServeSearch(server);
  ServeLists(server);
}
