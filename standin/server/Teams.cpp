/*
 * Keeps the teams and answers the players' commands about them. Teams live in one map, and a
 * role's team is found by searching the members, the first of whom is the captain. Handlers read a
 * command's fields in the order they were sent, then change the team and tell its members.
 * Requests that need consent go through Ask, and later Agree, with TakeIn, ComeAlong or HandOver
 * as the step to run. Founding aside, members come in through Admit and go through Drop, which may
 * erase the team, so its pointer must not be used afterwards.
 */
#include "standin/server/Teams.h"

#include "net/ErrorCode.h"
#include "net/messages/Teams.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Friends.h"
#include "standin/server/Growth.h"
#include "standin/server/Guild.h"
#include "standin/server/Scenes.h"

namespace {

using G::ByteArray;
using G::ErrorCode;
using G::ProtocolIn;
using G::ProtocolOut;
using G::Varint;

constexpr Varint kNone{0};
constexpr std::uint8_t kNo = 0;
constexpr std::size_t kPlaces = 5;

struct Team {
  int id = 0;
  int target = 1, lowest = 1, highest = kHighestLevel, degree = 1;
  std::vector<std::int64_t> members;  // the captain first
  std::set<std::int64_t> applicants, followers;
};

// Two are there from the start, of common people who look for others.
constexpr int kLastCommon = 802;
// A map, so a Team's address holds while other teams come and go; ComeAlong counts on that.
std::map<int, Team> teams{{801, {.id = 801, .members = {9006, 9007}}}, {802, {.id = 802, .members = {9008}}}};
// Rises before each founding, so the first new team is 803 and no number is used twice.
int newestTeam = kLastCommon;

// Searches the members of team after team. The first match will do, as Admit and the callers of
// Found keep a role to one team.
Team* OwnTeam(const Role& role) {
  const auto found = std::ranges::find_if(
      teams, [&](const auto& entry) { return std::ranges::count(entry.second.members, role.id) > 0; });
  return found == teams.end() ? nullptr : &found->second;
}

// None, and a refusal, for whoever doesn't lead one.
Team* LedTeam(Session& session, const Role& role) {
  Team* team = OwnTeam(role);
  if (team && team->members.front() == role.id) return team;
  session.Refuse(ErrorCode::ERR_NOT_TEAM_CAPTAIN);
  return nullptr;
}

// The records of members and of people who might become some.

ByteArray Somebody(const Role& role) {
  return Bytes(role.id, Varint{role.level}, Varint{role.gender}, Varint{role.clan}, Varint{1}, role.name,
               GuildOf(role).name);
}

ByteArray Member(const Team& team, const Role& role, bool withScene) {
  // The floor of 1 keeps the next line from dividing by zero. Health 150 of 200 then gives 75
  // percent, and more than full is cut to 100.
  const int most = std::max(Strength(role, kLife), 1);
  const auto health = static_cast<std::uint8_t>(std::min(role.health * 100 / most, 100));
  // Common people count as following without being in the set.
  const auto follows = static_cast<std::uint8_t>(role.common || team.followers.contains(role.id));
  return Bytes(Somebody(role), follows, kNone, withScene ? Bytes(Varint{role.scene}) : ByteArray(), health, kNo);
}

ByteArray Describe(const Team& team, bool withScene) {
  std::vector<ByteArray> members;
  for (const std::int64_t id : team.members) members.push_back(Member(team, *Known(id), withScene));
  // The captain's scene and id are taken from the first member, so the team must not be empty.
  return Bytes(Varint{team.id}, Varint{team.target}, Varint{team.lowest}, Varint{team.highest}, Varint{team.degree},
               Varint{Known(team.members.front())->scene}, team.members.front(), kNone,
               static_cast<std::int16_t>(members.size()), members);
}

// What the members are told.

void TellTeam(const Team& team, const auto&... parts) {
  for (const std::int64_t id : team.members) Tell(id, parts...);
}

void Update(const Team& team) { TellTeam(team, ProtocolOut::CMD_ORGANIZE_INFO, Describe(team, true)); }

// The values go out as they are, so order and gaps matter: Left is 3, Removed 4, Applied 7,
// HasTeam 10.
enum Alert : std::uint8_t { Founded = 1, Joined, Left, Removed, Full = 6, Applied, Invited = 9, HasTeam, Refused = 12 };

G::GamePacket AlertOf(Alert kind, int team, const std::string& name) {
  return Packet(ProtocolOut::CMD_ORGANIZE_ALERT, std::uint8_t{kind}, Varint{team}, name);
}

void ShowCaptain(const Role& role, bool leads) {
  constexpr std::uint8_t kFounded = 1, kDissolved = 3;
  Show(role, Packet(ProtocolOut::CMD_ORGANIZE_CHANGELEADER, leads ? kFounded : kDissolved, Varint{role.body}, kNone));
}

// Coming and going.

Team& Found(Session& session, Role& role) {
  // Callers must first make sure that the role has no team. The team starts with default settings;
  // Form sets its own afterwards.
  Team& team = teams[++newestTeam];
  team.id = newestTeam;
  team.members = {role.id};
  session.Answer(ProtocolOut::CMD_ORGANIZE_CREATE, Describe(team, false));
  session.Send(AlertOf(Founded, team.id, role.name));
  ShowCaptain(role, true);
  return team;
}

void Admit(Team& team, Role& role) {
  // Before the check, so an application is used up even when the team is full or the role already
  // has one.
  team.applicants.erase(role.id);
  if (team.members.size() == kPlaces || OwnTeam(role)) return;
  team.members.push_back(role.id);
  Update(team);
  for (const std::int64_t id : team.members) {
    if (const SessionPtr session = Online(id)) session->Send(AlertOf(Joined, team.id, role.name));
  }
  // Common members go where the first other member is. One must exist by now, as the result is
  // dereferenced as it stands.
  const auto leader = std::ranges::find_if(team.members, [](std::int64_t id) { return !Known(id)->common; });
  const Role& first = *Known(*leader);
  for (Role* fellow : FellowsOf(first)) {
    if (fellow->ground != first.ground) Settle(*fellow, first.scene, first.place, first.ground);
  }
}

void Lead(Team& team, std::int64_t id) {
  const auto place = std::ranges::find(team.members, id);
  if (place == team.members.end()) return;
  // Before the rotation, while the old captain is still at the front.
  ShowCaptain(*Known(team.members.front()), false);
  // Moves the chosen one to the front and keeps the others' order: A, B, C, D with C chosen
  // becomes C, A, B, D.
  std::rotate(team.members.begin(), place, place + 1);
  ShowCaptain(*Known(id), true);
  TellTeam(team, ProtocolOut::CMD_ORGANIZE_TRANSFER_LEADER, id);
}

void Drop(Team& team, Role& role, bool removed) {
  // Asked before the erasure, which would put another at the front.
  const bool led = team.members.front() == role.id;
  if (led) ShowCaptain(role, false);
  std::erase(team.members, role.id);
  team.followers.erase(role.id);
  if (const SessionPtr session = Online(role.id)) {
    session->Answer(ProtocolOut::CMD_ORGANIZE_LEAVE);
    session->Send(AlertOf(removed ? Removed : Left, team.id, role.name));
  }
  if (role.common) GoHome(role);
  // The first who isn't common can take over; with none left, the others go home.
  const auto next = std::ranges::find_if(team.members, [](std::int64_t id) { return !Known(id)->common; });
  if (next == team.members.end()) {
    for (const std::int64_t id : team.members) GoHome(*Known(id));
    // The two first teams outlive their players: 801 stays with 9006 and 9007 once a player who
    // joined has left. An empty team goes in any case, so front() can be used on the teams in the
    // map.
    if (team.members.empty() || team.id > kLastCommon) teams.erase(team.id);
    return;
  }
  // Before Update, so that the description names the new captain.
  if (led) Lead(team, *next);
  Update(team);
  // The rest are told Left even if the captain sent the role away.
  for (const std::int64_t id : team.members) {
    if (const SessionPtr session = Online(id)) session->Send(AlertOf(Left, team.id, role.name));
  }
}

// What is agreed to.

void TakeIn(Role& applicant, Role& captain) {
  // The one who asked comes first, here as in ComeAlong and HandOver. The team is looked up anew,
  // as it may be gone since the application.
  if (Team* team = OwnTeam(captain)) Admit(*team, applicant);
}

void ComeAlong(Role& inviter, Role& guest) {
  Team* team = OwnTeam(inviter);
  if (!team) return;
  // Out of the old team first, since Admit turns away whoever has one.
  if (Team* other = OwnTeam(guest); other && other != team) Drop(*other, guest, false);
  Admit(*team, guest);
}

void HandOver(Role& member, Role& captain) {
  constexpr int kAgreed = 1;
  Team* team = OwnTeam(captain);
  // Either may have left since the request; then nothing is handed over.
  if (!team || team != OwnTeam(member)) return;
  Lead(*team, member.id);
  Tell(member.id, ProtocolOut::CMD_ORGANIZE_CHANGE_LEADER, Varint{kAgreed});
}

// What the players do.

void Set(Team& team, ByteArray& command) {
  team.target = command.ReadInt();
  team.lowest = command.ReadInt();
  team.highest = command.ReadInt();
  team.degree = command.ReadInt();
}

void Form(Session& session, Role& role, ByteArray& command) {
  if (OwnTeam(role)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  Team& team = Found(session, role);
  Set(team, command);
  // Found has already sent the team with its defaults, so the chosen settings need another
  // message.
  Update(team);
}

void ChangeTarget(Session& session, Role& role, ByteArray& command) {
  // Not used, but read so that Set starts at the target.
  command.ReadInt();
  Team* team = LedTeam(session, role);
  if (!team) return;
  Set(*team, command);
  Update(*team);
}

// Out of one's own will, or sent away by the captain.
void Leave(Session& session, Role& role, ByteArray& command) {
  command.ReadInt();
  command.ReadInt();
  const std::int64_t id = command.ReadLong();
  if (id == role.id || id == 0) {
    if (Team* team = OwnTeam(role)) return Drop(*team, role, false);
    return session.Answer(ProtocolOut::CMD_ORGANIZE_LEAVE);
  }
  Team* team = LedTeam(session, role);
  if (team && std::ranges::count(team->members, id) > 0) Drop(*team, *Known(id), true);
}

void Apply(Session& session, Role& role, ByteArray& command) {
  constexpr std::uint8_t kApplications = 1;
  const auto found = teams.find(command.ReadInt());
  if (found == teams.end() || OwnTeam(role)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  Team& team = found->second;
  if (team.members.size() == kPlaces) return session.Send(AlertOf(Full, team.id, role.name));
  team.applicants.insert(role.id);
  session.Send(AlertOf(Applied, team.id, role.name));
  // Laid out like the answer of ListApplicants, with a count of one.
  const auto list = Packet(ProtocolOut::CMD_ORGANIZE_APPLY_LIST, kApplications, Varint{team.id}, std::int16_t{1},
                           Somebody(role), Varint{role.scene}, kNone);
  Ask(role, *Known(team.members.front()), list, TakeIn);
}

void ListApplicants(Session& session, Role& role, ByteArray&) {
  constexpr std::uint8_t kApplications = 1;
  const Team* team = LedTeam(session, role);
  if (!team) return;
  std::vector<ByteArray> people;
  for (const std::int64_t id : team->applicants) {
    // Known must find each applicant, which is why ServeTeams takes a removed role out of the
    // applicants of every team.
    people.push_back(Bytes(Somebody(*Known(id)), Varint{Known(id)->scene}, kNone));
  }
  session.Answer(ProtocolOut::CMD_ORGANIZE_APPLY_LIST, kApplications, Varint{team->id},
                 static_cast<std::int16_t>(people.size()), people);
}

void ClearApplicants(Session& session, Role& role, ByteArray& command) {
  Team* team = LedTeam(session, role);
  // A byte tells how many ids follow. Whoever leads no team has none of them read.
  for (int left = command.ReadByte(); team && left > 0; --left) team->applicants.erase(command.ReadLong());
}

// An application by the captain, or an invitation by whoever got it.
void Accept(Session& session, Role& role, ByteArray& command) {
  constexpr int kApplication = 1;
  // Four fields in fixed order: team, applicant, kind, inviter. All are read, though the kind
  // decides which of the two people counts.
  const auto found = teams.find(command.ReadInt());
  const std::int64_t applicant = command.ReadLong();
  const bool isApplication = command.ReadInt() == kApplication;
  const std::int64_t inviter = command.ReadLong();
  // The team id serves this check alone; who joins which team is settled by the roles in TakeIn
  // and ComeAlong.
  if (found != teams.end() && found->second.members.size() == kPlaces) {
    return session.Send(AlertOf(Full, found->first, role.name));
  }
  const bool agreed = isApplication ? Agree(role, applicant, TakeIn) : Agree(role, inviter, ComeAlong);
  if (!agreed) session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
}

// Whoever invites without a team leads a new one.
void Invite(Session& session, Role& role, ByteArray& command) {
  constexpr std::uint8_t kInvitation = 2;
  command.ReadInt();
  Role* guest = Known(command.ReadLong());
  if (!guest || !IsOnline(*guest)) return session.Refuse(ErrorCode::ERR_TARGET_PLAYER_OFFLINE);
  const Team* own = OwnTeam(role);
  // Founds a team only once the guest is known to be online.
  const int id = own ? own->id : Found(session, role).id;
  // Common guests may be in another team, as ComeAlong takes them out of it.
  if (Team* other = OwnTeam(*guest); other && !guest->common) return session.Send(AlertOf(HasTeam, id, guest->name));
  session.Send(AlertOf(Invited, id, guest->name));
  const auto invitation = Packet(ProtocolOut::CMD_ORGANIZE_APPLY_LIST, kInvitation, Varint{id}, std::int16_t{1},
                                 Somebody(role), Varint{role.scene}, kNone);
  Ask(role, *guest, invitation, ComeAlong);
}

void Decline(Session&, Role& role, const msg::C2STeamRefuse& asked) {
  const SessionPtr inviter = Online(asked.otherRoleId);
  if (asked.type == 1 && inviter) inviter->Send(AlertOf(Refused, 0, role.name));
}

// Strangers fill the team, whether it looks for players or calls for robots.
void FillUp(Session& session, Role& role, ByteArray&) {
  Team* team = OwnTeam(role);
  if (!team) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const int id = team->id;
  for (Role* other : Others(role)) {
    if (!other->common || !IsOnline(*other) || RelationTo(role, *other) != Relation::None) continue;
    if (Team* their = OwnTeam(*other); their && their->id != id) Drop(*their, *other, false);
    // Admit skips whoever is already in and stops at five, so a team of two takes in three at
    // most.
    Admit(teams.at(id), *other);
  }
}

// One of those that look for others is found.
void Match(Session&, Role& role, ByteArray& command) {
  if (command.ReadInt() == 0 || OwnTeam(role)) return;
  for (auto& [id, team] : teams) {
    // Teams come in order of id, so 801 is tried before 802. The first with room and a common
    // captain ends the search.
    if (team.members.size() < kPlaces && Known(team.members.front())->common) return Admit(team, role);
  }
}

// Who follows, walks after the captain by itself.
void Follow(Session&, Role& role, ByteArray& command) {
  constexpr std::uint8_t kOn = 1;
  const bool follows = command.ReadByte() == kOn;
  Team* team = OwnTeam(role);
  if (!team) return;
  // From the captain this is a call to the others: each is told to follow, whatever the byte says,
  // and the set of followers stays as it is.
  if (team->members.front() == role.id) {
    for (const std::int64_t id : team->members) {
      if (id != role.id) Tell(id, ProtocolOut::CMD_ORGANIZE_FOLLOW, kOn);
    }
    return;
  }
  if (!follows) team->followers.erase(role.id);
  if (follows) team->followers.insert(role.id);
  Update(*team);
}

void TellPlace(Session& session, Role&, ByteArray& command) {
  const Role* other = Known(command.ReadLong());
  // Someone unknown or on no ground gets four zeros, in place of scene, x, z and the ground's uid.
  if (!other || !other->ground) return session.Answer(ProtocolOut::CMD_MAP_QUERY_POS, kNone, kNone, kNone, kNone);
  session.Answer(ProtocolOut::CMD_MAP_QUERY_POS, Varint{other->scene}, Hundredth(other->place.x),
                 Hundredth(other->place.z), Varint{other->ground->uid});
}

void ChooseCaptain(Session& session, Role& role, ByteArray& command) {
  if (Team* team = LedTeam(session, role)) Lead(*team, command.ReadLong());
}

void AskForCaptaincy(Session& session, Role& role, ByteArray&) {
  Team* team = OwnTeam(role);
  if (!team) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  Ask(role, *Known(team->members.front()), Packet(ProtocolOut::CMD_ORGANIZE_CHANGE_LEADER_APPLY, kNone, role.id),
      HandOver);
}

void AnswerForCaptaincy(Session& session, Role& role, ByteArray& command) {
  constexpr Varint kRefused{0};
  const bool agrees = command.ReadInt() != 0;
  const Team* team = LedTeam(session, role);
  if (!team) return;
  // A copy, because HandOver reorders the members through Lead. The answer names no asker, so
  // agreeing tries each member until Agree succeeds, while refusing tells everyone but the
  // captain.
  for (const std::int64_t id : std::vector(team->members)) {
    if (agrees && Agree(role, id, HandOver)) return;
    if (!agrees && id != role.id) Tell(id, ProtocolOut::CMD_ORGANIZE_CHANGE_LEADER, kRefused);
  }
}

// Lists.

void ListAll(Session& session, Role&, ByteArray& command) {
  constexpr std::uint8_t kNearby = 0, kOthers = 1;
  std::vector<ByteArray> described;
  // Both kinds get the same teams; only the byte in front differs.
  for (const auto& [id, team] : teams) described.push_back(Describe(team, false));
  session.Answer(ProtocolOut::CMD_ORGANIZE_LIST, command.ReadInt() == 0 ? kNearby : kOthers,
                 static_cast<std::int16_t>(described.size()), described);
}

void ListPeople(Session& session, const Role& role, int command, const auto& head, auto wanted) {
  std::vector<ByteArray> people;
  for (const Role* other : Others(role)) {
    if (IsOnline(*other) && wanted(*other)) people.push_back(Bytes(Somebody(*other), Varint{other->scene}));
  }
  session.Answer(command, head, static_cast<std::int16_t>(people.size()), people);
}

void ListNearby(Session& session, Role& role, ByteArray&) {
  ListPeople(session, role, ProtocolOut::CMD_ORGANIZE_ROLE_LIST, ByteArray(),
             [&](const Role& other) { return RelationTo(role, other) == Relation::None; });
}

void ListFriends(Session& session, Role& role, ByteArray& command) {
  constexpr int kFriends = 1;
  const int kind = command.ReadInt();
  ListPeople(session, role, ProtocolOut::CMD_ORGANIZE_GETROLELIST, static_cast<std::uint8_t>(kind),
             [&](const Role& other) {
               if (kind == kFriends) return RelationTo(role, other) == Relation::Friend;
               // Guild 0 is none, so two people without one aren't guild mates.
               return GuildOf(role).id != 0 && GuildOf(role).id == GuildOf(other).id;
             });
}

void TellTeamId(Session& session, Role&, ByteArray& command) {
  const std::int64_t id = command.ReadLong();
  const Role* other = Known(id);
  const Team* team = other ? OwnTeam(*other) : nullptr;
  // 0 stands for no team or an unknown role.
  session.Answer(ProtocolOut::CMD_ORGANIZE_REQUEST_TEAMID, id, Varint{team ? team->id : 0});
}

void DescribeLooks(Session& session, Role& role, ByteArray& command) {
  const std::int64_t id = command.ReadLong();
  const Role* other = Known(id);
  // An unknown id gets the asker's own looks, under the id asked for.
  const Role& shown = other ? *other : role;
  session.Answer(ProtocolOut::CMD_ORGANIZE_QUERY_MODEL, id, Varint{shown.Model()}, Varint{shown.Weapon()}, kNone,
                 kNone);
}

// A member goes on where it was left.
void Return(Session& session, Role& role) {
  const Team* team = OwnTeam(role);
  if (!team) return;
  // The one who returns gets the whole team; after that the members get just the id and name.
  session.Answer(ProtocolOut::CMD_ORGANIZE_INFO, Describe(*team, true));
  TellTeam(*team, ProtocolOut::CMD_ORGANIZE_ROLE_ONLINE, role.id, role.name);
}

void GoAway(Session&, Role& role) {
  // Going offline keeps the place in the team; removal is what drops the role.
  if (const Team* team = OwnTeam(role)) TellTeam(*team, ProtocolOut::CMD_ORGANIZE_ROLE_OFFLINE, role.id, role.name);
}

void TellPlaces(Session& session, Role& role) {
  for (const Role* other : TeamOf(role)) {
    if (other != &role) {
      session.Answer(ProtocolOut::CMD_ORGANIZE_ROLE_POS, other->id, Hundredths(other->place), Varint{other->scene});
    }
  }
}

}  // namespace

// The captain first and the role itself among them; empty without a team.
std::vector<Role*> TeamOf(const Role& role) {
  std::vector<Role*> members;
  if (const Team* team = OwnTeam(role)) {
    for (const std::int64_t id : team->members) members.push_back(Known(id));
  }
  return members;
}

bool LeadsTeam(const Role& role) {
  const Team* team = OwnTeam(role);
  return team && team->members.front() == role.id;
}

// Common members belong to one player at a time, the first who isn't common; anyone else gets an
// empty list. Of P, c, Q, d, with c and d common, P gets both and Q none.
std::vector<Role*> FellowsOf(const Role& role) {
  std::vector<Role*> team = TeamOf(role);
  const auto first = std::ranges::find(team, false, &Role::common);
  if (first == team.end() || *first != &role) return {};
  std::erase_if(team, [](const Role* one) { return !one->common; });
  return team;
}

void ServeTeams(GameServer& server) {
  constexpr int kGlance = 2000;
  server.OnRole({{ProtocolIn::CMD_MAP_QUERY_POS, TellPlace},
                 {ProtocolIn::CMD_ORGANIZE_ACCEPT, Accept},
                 {ProtocolIn::CMD_ORGANIZE_APPLY, Apply},
                 {ProtocolIn::CMD_ORGANIZE_APPLY_LIST, ListApplicants},
                 {ProtocolIn::CMD_ORGANIZE_AUTO, FillUp},
                 {ProtocolIn::CMD_ORGANIZE_CHANGE_LEADER, AnswerForCaptaincy},
                 {ProtocolIn::CMD_ORGANIZE_CHANGE_LEADER_APPLY, AskForCaptaincy},
                 {ProtocolIn::CMD_ORGANIZE_CLEAR_APPLY, ClearApplicants},
                 {ProtocolIn::CMD_ORGANIZE_CREATE, Form},
                 {ProtocolIn::CMD_ORGANIZE_FOLLOW, Follow},
                 {ProtocolIn::CMD_ORGANIZE_GETROLELIST, ListFriends},
                 {ProtocolIn::CMD_ORGANIZE_HELP_AUTO, Match},
                 {ProtocolIn::CMD_ORGANIZE_INVITE, Invite},
                 {ProtocolIn::CMD_ORGANIZE_LEAVE, Leave},
                 {ProtocolIn::CMD_ORGANIZE_LIST, ListAll},
                 {ProtocolIn::CMD_ORGANIZE_NEARBY_ROLE, ListNearby},
                 {ProtocolIn::CMD_ORGANIZE_QUERY_MODEL, DescribeLooks},
                 {ProtocolIn::CMD_ORGANIZE_REQUEST_TEAMID, TellTeamId},
                 {ProtocolIn::CMD_ORGANIZE_ROBOT_ROLE, FillUp},
                 {ProtocolIn::CMD_ORGANIZE_SET, ChangeTarget},
                 {ProtocolIn::CMD_ORGANIZE_TRANSFER_LEADER, ChooseCaptain}});
  server.OnRole(Decline);
  server.Hear({ProtocolIn::CMD_GROUP_LIST, ProtocolIn::CMD_ORGANIZE_ROLE_LEAVE});
  server.OnEntry(Return);
  server.OnDeparture(GoAway);
  server.OnRemoval([](Role& role) {
    // Goes through the map before Drop, which may erase a team from it.
    for (auto& [id, team] : teams) team.applicants.erase(role.id);
    if (Team* team = OwnTeam(role)) Drop(*team, role, false);
  });
  server.Every(kGlance, TellPlaces);
}
