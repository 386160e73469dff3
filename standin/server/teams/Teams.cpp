#include "standin/server/teams/Teams.h"

#include "config/records/SystemParamPo.h"
#include "config/records/TeamPo.h"
#include "net/messages/Teams.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Looks.h"
#include "standin/server/Scenes.h"
#include "standin/server/Today.h"
#include "standin/server/appearance/Appearance.h"
#include "standin/server/cultivation/Cultivation.h"
#include "standin/server/dungeons/Dungeons.h"
#include "standin/server/friends/Friends.h"
#include "standin/server/guild/Guild.h"

namespace {

constexpr Varint kNone{0};
constexpr int kRaid = 500;  // the commands of raid groups are those of teams, so much higher

// What members read of each other, but for life and place, which are told all the time.
struct Standing {
  int level, school, guild;

  bool operator==(const Standing&) const = default;
};

// A team, or a raid group: a larger party beside it.
struct Party {
  int id = 0;
  bool raid = false;
  int target = 1, lowest = 1, highest = kHighestLevel, degree = 1;
  std::vector<std::int64_t> members;  // the captain first
  std::set<std::int64_t> applicants, followers;
  bool seeks = false;   // more members
  bool parted = false;  // some fight each other
  std::vector<Standing> told;

  std::int64_t Captain() const { return members.front(); }
  bool Fits(const Role& role) const { return role.level >= lowest && role.level <= highest; }
  bool IsFull() const { return members.size() >= (raid ? 20u : 5u); }
  int Command(int ofTeam) const { return raid ? ofTeam + kRaid : ofTeam; }
};

// These are there from the start, of common people who look for others.
constexpr int kLastCommon = 803;
const std::map<int, Party> kCommonParties{{801, {.id = 801, .members = {9006, 9007}}},
                                          {802, {.id = 802, .members = {9008}}},
                                          {803, {.id = 803, .raid = true, .target = 7, .members = {9002, 9003}}}};
std::map<int, Party> parties = kCommonParties;
int newest = kLastCommon;

// What a player has said to teams in general.
struct Offer {
  bool stands = false;  // to join any that looks for members
  int target = 0;
  bool searches = false;  // for a team with this target, rather than to help whoever needs it
  bool helps = false;     // the one that it has led to
  Today<int> helped;
  bool away = false;                // from the controls
  std::set<std::int64_t> unwanted;  // whose invitations are refused until the logout
  // While the line is down: the replies that are owed for parties left meanwhile, and who led the others before.
  std::set<int> unheard;
  std::map<int, std::int64_t> captains;
  int leftAt = 0;                  // in seconds
  int browses = 0, browsedAt = 0;  // the target whose teams were listed last

  void Fields(auto& f) { f("helped", helped); }
};

template <bool raid = false>
Party* PartyOf(const Role& role) {
  const auto found = std::ranges::find_if(parties, [&](const auto& entry) {
    return entry.second.raid == raid && std::ranges::count(entry.second.members, role.id) > 0;
  });
  return found == parties.end() ? nullptr : &found->second;
}

std::vector<Role*> MembersOf(const Party* party) {
  std::vector<Role*> members;
  if (!party) return members;
  for (const std::int64_t id : party->members) members.push_back(Known(id));
  return members;
}

// None, and a refusal, for whoever doesn't lead one.
template <bool raid = false>
Party* LedBy(Session& session, const Role& role) {
  Party* party = PartyOf<raid>(role);
  if (party && party->Captain() == role.id) return party;
  session.Refuse(ErrorCode::ERR_NOT_TEAM_CAPTAIN);
  return nullptr;
}

// Common people leave a party of their own kind for a player's.
template <bool raid = false>
bool IsTaken(const Role& role) {
  const Party* party = PartyOf<raid>(role);
  return party && (!role.common || std::ranges::any_of(MembersOf(party), std::logical_not(), &Role::common));
}

// The records of members and of people who might become some.

ByteArray Somebody(const Role& role) {
  return Bytes(role.id, Varint{role.level}, Varint{role.gender}, Varint{role.clan}, Varint{kNoCamp}, role.name,
               GuildOf(role).name);
}

std::uint8_t HealthOf(const Role& role) {
  return Byte(std::min(role.health * 100 / std::max(Strength(role, kLife), 1), 100));
}

ByteArray Member(const Party& party, const Role& role, bool withScene) {
  const auto rest = Bytes(Varint{SchoolOf(role)}, withScene ? Bytes(Varint{role.scene}) : ByteArray(), HealthOf(role));
  if (party.raid) return Bytes(Somebody(role), rest);
  const auto follows = Byte(role.common || party.followers.contains(role.id));
  return Bytes(Somebody(role), follows, rest, Byte(role.Of<Offer>().away));
}

bool StandAgainst(const Role& one, const Role& other) {
  return one.ground == other.ground && one.camp != other.camp && one.camp != 0 && other.camp != 0;
}

// The client takes all of its team for friends, so a member doesn't see those whom he fights just now.
ByteArray Describe(const Party& party, bool withScene, const Role* viewer = nullptr) {
  std::vector<ByteArray> members;
  for (const std::int64_t id : party.members) {
    const Role& member = *Known(id);
    if (!viewer || !StandAgainst(*viewer, member)) members.push_back(Member(party, member, withScene));
  }
  return Bytes(Varint{party.id}, Varint{party.target}, Varint{party.lowest}, Varint{party.highest},
               Varint{party.degree}, Varint{Known(party.Captain())->scene}, party.Captain(),
               party.raid ? ByteArray() : Bytes(Varint{party.seeks}), Short(members.size()), members);
}

// What the members are told.

void TellParty(const Party& party, int ofTeam, const auto&... parts) {
  for (const std::int64_t id : party.members) Tell(id, party.Command(ofTeam), parts...);
}

std::vector<Standing> StandingsOf(const Party& party) {
  std::vector<Standing> all;
  for (const Role* one : MembersOf(&party)) all.push_back({one->level, SchoolOf(*one), GuildOf(*one).id});
  return all;
}

void Update(Party& party) {
  party.told = StandingsOf(party);
  for (const std::int64_t id : party.members) {
    Tell(id, party.Command(ProtocolOut::CMD_ORGANIZE_INFO), Describe(party, true, Known(id)));
  }
}

enum Alert : std::uint8_t {
  Founded = 1,
  Joined,
  Left,
  Removed,
  GroupDissolved,
  Full = 6,
  Applied,
  Invited = 9,
  HasOne,
  WrongLevel,
  Refused,
  Dissolved
};

G::GamePacket AlertOf(const Party& party, Alert kind, const std::string& name) {
  return Packet(party.Command(ProtocolOut::CMD_ORGANIZE_ALERT), std::uint8_t{kind}, Varint{party.id}, name);
}

// A team hears of it by the name, and in a raid group only whom it is about.
void Announce(const Party& party, Alert kind, const Role& about) {
  for (const std::int64_t id : party.members) {
    const SessionPtr session = Online(id);
    if (session && (!party.raid || id == about.id)) session->Send(AlertOf(party, kind, about.name));
  }
}

void ShowCaptain(const Party& party, bool leads) {
  constexpr std::uint8_t kFounded = 1, kDissolved = 3;
  const Role& captain = *Known(party.Captain());
  if (party.raid) return;
  Show(captain,
       Packet(ProtocolOut::CMD_ORGANIZE_CHANGELEADER, leads ? kFounded : kDissolved, Varint{captain.body}, kNone));
}

void TellOffer(const Role& role, int first = 0, int second = 0, int third = 0) {
  const Varint stands{role.Of<Offer>().stands};
  Tell(role.id, ProtocolOut::CMD_ORGANIZE_HELP_AUTO, stands, Varint{first}, Varint{second}, Varint{third});
  Tell(role.id, ProtocolOut::CMD_ORGANIZE_ROLE_AUTO, Varint{first}, stands);
}

// Coming and going.

// Who is in one applies to no other.
void Withdraw(const Role& role, bool raid) {
  for (auto& [id, party] : parties) {
    if (party.raid == raid) party.applicants.erase(role.id);
  }
}

template <bool raid>
Party& Found(Session& session, Role& role) {
  Withdraw(role, raid);
  Party& party = parties[++newest];
  party = {.id = newest, .raid = raid, .members = {role.id}};
  session.Answer(party.Command(ProtocolOut::CMD_ORGANIZE_CREATE), Describe(party, false));
  session.Send(AlertOf(party, Founded, role.name));
  ShowCaptain(party, true);
  return party;
}

// Common people accompany the first player of a team.
void Accompany(const Party& team) {
  const auto leader = std::ranges::find_if(team.members, [](std::int64_t id) { return !Known(id)->common; });
  const Role& first = *Known(*leader);
  for (Role* fellow : FellowsOf(first)) {
    if (fellow->ground != first.ground && MayFollow(*fellow, first))
      Settle(*fellow, first.scene, first.place, first.ground);
  }
}

void Lead(Party& party, std::int64_t id) {
  const auto place = std::ranges::find(party.members, id);
  if (place == party.members.end()) return;
  ShowCaptain(party, false);
  std::rotate(party.members.begin(), place, place + 1);
  party.followers.erase(id);
  ShowCaptain(party, true);
  TellParty(party, ProtocolOut::CMD_ORGANIZE_TRANSFER_LEADER, id);
}

void Drop(Party& party, Role& role, bool removed) {
  const bool led = party.Captain() == role.id;
  if (led) ShowCaptain(party, false);
  std::erase(party.members, role.id);
  party.followers.erase(role.id);
  role.Of<Offer>().helps = false;
  if (const SessionPtr session = Online(role.id)) {
    session->Answer(party.Command(ProtocolOut::CMD_ORGANIZE_LEAVE));
    session->Send(AlertOf(party, removed ? Removed : Left, role.name));
  } else {
    role.Of<Offer>().unheard.insert(party.Command(ProtocolOut::CMD_ORGANIZE_LEAVE));
  }
  if (role.common && !party.raid) GoHome(role);
  const auto next = std::ranges::find_if(party.members, [](std::int64_t id) { return !Known(id)->common; });
  if (next == party.members.end()) {
    for (const std::int64_t id : party.members) {
      if (!party.raid) GoHome(*Known(id));
    }
    if (party.members.empty() || party.id > kLastCommon) parties.erase(party.id);
    return;
  }
  if (led) Lead(party, *next);
  Update(party);
  Announce(party, Left, role);
}

// What keeps somebody out, whoever of the two has asked.
std::optional<Alert> ObstacleTo(const Party& party, const Role& role) {
  if (party.IsFull()) return Full;
  return (party.raid ? IsTaken<true>(role) : IsTaken(role)) ? std::optional(HasOne) : std::nullopt;
}

void Admit(Party& party, Role& role) {
  party.applicants.erase(role.id);
  if (ObstacleTo(party, role)) return;
  Withdraw(role, party.raid);
  if (Party* own = party.raid ? PartyOf<true>(role) : PartyOf(role)) Drop(*own, role, false);
  party.members.push_back(role.id);
  // Common people would never set out.
  if (!party.raid && !role.common && Known(party.Captain())->common) Lead(party, role.id);
  Update(party);
  Announce(party, Joined, role);
  if (party.raid) return;
  if (std::exchange(role.Of<Offer>().stands, false)) TellOffer(role);
  Accompany(party);
}

// What is agreed to.

template <bool raid>
void TakeIn(Role& applicant, Role& captain) {
  if (Party* party = PartyOf<raid>(captain)) Admit(*party, applicant);
}

template <bool raid>
void ComeAlong(Role& inviter, Role& guest) {
  if (Party* party = PartyOf<raid>(inviter)) Admit(*party, guest);
}

void HandOver(Role& member, Role& captain) {
  constexpr int kAgreed = 1;
  Party* team = PartyOf(captain);
  if (!team || team != PartyOf(member)) return;
  Lead(*team, member.id);
  Tell(member.id, ProtocolOut::CMD_ORGANIZE_CHANGE_LEADER, Varint{kAgreed});
}

// What the players do.

void Set(Party& party, ByteArray& command) {
  party.target = command.ReadInt();
  party.lowest = command.ReadInt();
  party.highest = command.ReadInt();
  party.degree = command.ReadInt();
}

template <bool raid>
void Form(Session& session, Role& role, ByteArray& command) {
  if (PartyOf<raid>(role)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  Party& party = Found<raid>(session, role);
  Set(party, command);
  Update(party);
}

template <bool raid>
void ChangeTarget(Session& session, Role& role, ByteArray& command) {
  command.ReadInt();
  Party* party = LedBy<raid>(session, role);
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
  if (id == role.id || id == 0) {
    if (Party* party = PartyOf<raid>(role)) return Drop(*party, role, false);
    return session.Answer(ProtocolOut::CMD_ORGANIZE_LEAVE + (raid ? kRaid : 0));
  }
  Party* party = LedBy<raid>(session, role);
  if (party && std::ranges::count(party->members, id) > 0) Drop(*party, *Known(id), true);
}

// The school goes with those who would join a team.
ByteArray Candidate(const Role& role, bool raid) {
  return Bytes(Somebody(role), Varint{role.scene}, raid ? ByteArray() : Bytes(Varint{SchoolOf(role)}));
}

G::GamePacket Letter(const Party& party, bool invitation, const std::vector<ByteArray>& people) {
  constexpr std::uint8_t kApplications = 1, kInvitation = 2;
  return Packet(party.Command(ProtocolOut::CMD_ORGANIZE_APPLY_LIST), invitation ? kInvitation : kApplications,
                Varint{party.id}, Short(people.size()), people);
}

template <bool raid>
void Apply(Session& session, Role& role, ByteArray& command) {
  const auto found = parties.find(command.ReadInt());
  if (found == parties.end() || found->second.raid != raid || PartyOf<raid>(role)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  Party& party = found->second;
  if (const auto obstacle = ObstacleTo(party, role)) return session.Send(AlertOf(party, *obstacle, role.name));
  party.applicants.insert(role.id);
  session.Send(AlertOf(party, Applied, role.name));
  Ask(role, *Known(party.Captain()), Letter(party, false, {Candidate(role, raid)}), TakeIn<raid>);
}

template <bool raid>
void ListApplicants(Session& session, Role& role, ByteArray&) {
  const Party* party = LedBy<raid>(session, role);
  if (!party) return;
  std::vector<ByteArray> people;
  for (const std::int64_t id : party->applicants) people.push_back(Candidate(*Known(id), raid));
  session.Send(Letter(*party, false, people));
}

template <bool raid>
void ClearApplicants(Session& session, Role& role, ByteArray& command) {
  Party* party = LedBy<raid>(session, role);
  for (int left = command.ReadByte(); party && left > 0; --left) party->applicants.erase(command.ReadLong());
}

// An application by the captain, or an invitation by whoever got it.
template <bool raid>
void Accept(Session& session, Role& role, ByteArray& command) {
  constexpr int kApplication = 1;
  const auto found = parties.find(command.ReadInt());
  const std::int64_t applicant = command.ReadLong();
  const bool isApplication = command.ReadInt() == kApplication;
  const std::int64_t inviter = command.ReadLong();
  if (found == parties.end()) {
    return session.Send(AlertOf({.raid = raid}, raid ? GroupDissolved : Dissolved, role.name));
  }
  const Role* joins = isApplication ? Known(applicant) : &role;
  const auto obstacle = joins ? ObstacleTo(found->second, *joins) : std::nullopt;
  if (obstacle) return session.Send(AlertOf(found->second, *obstacle, joins->name));
  // Another may have led when the applicant asked.
  if (isApplication && found->second.Captain() == role.id && found->second.applicants.contains(applicant)) {
    return Admit(found->second, *Known(applicant));
  }
  const bool invited = !isApplication && std::ranges::count(found->second.members, inviter) > 0;
  if (!invited || !Agree(role, inviter, ComeAlong<raid>)) session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
}

// Whoever invites without a team leads a new one.
template <bool raid>
void Invite(Session& session, Role& role, ByteArray& command) {
  command.ReadInt();
  Role* guest = Known(command.ReadLong());
  if (!guest || !IsOnline(*guest)) return session.Refuse(ErrorCode::ERR_TARGET_PLAYER_OFFLINE);
  const Party* own = PartyOf<raid>(role);
  const Party& party = own ? *own : Found<raid>(session, role);
  const auto tell = [&](Alert kind) { session.Send(AlertOf(party, kind, guest->name)); };
  if (const auto obstacle = ObstacleTo(party, *guest)) return tell(*obstacle);
  if (!party.Fits(*guest)) return tell(WrongLevel);
  if (guest->Of<Offer>().unwanted.contains(role.id)) return tell(Refused);
  tell(Invited);
  Ask(role, *guest, Letter(party, true, {Candidate(role, raid)}), ComeAlong<raid>);
}

void Decline(Session&, Role& role, const msg::C2STeamRefuse& asked) {
  std::set<std::int64_t>& unwanted = role.Of<Offer>().unwanted;
  asked.type == 1 ? void(unwanted.insert(asked.otherRoleId)) : void(unwanted.erase(asked.otherRoleId));
}

template <bool raid>
void ChooseCaptain(Session& session, Role& role, ByteArray& command) {
  if (Party* party = LedBy<raid>(session, role)) Lead(*party, command.ReadLong());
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
  for (const std::int64_t id : std::vector(team->members)) {
    if (agrees && Agree(role, id, HandOver)) return;
    if (!agrees && Decline(role, id, HandOver)) Tell(id, ProtocolOut::CMD_ORGANIZE_CHANGE_LEADER, kRefused);
  }
}

// Strangers and players who look for each other.

// One who is in no player's team.
Role* StrangerFor(const Party& team, const Role& role) {
  const auto others = Others(role);
  const auto found = std::ranges::find_if(others, [&](const Role* other) {
    return other->common && IsOnline(*other) && team.Fits(*other) && RelationTo(role, *other) == Relation::None &&
           !ObstacleTo(team, *other);
  });
  return found == others.end() ? nullptr : *found;
}

bool TakeStranger(const Role& role) {
  Party& team = *PartyOf(role);
  Role* stranger = StrangerFor(team, role);
  if (!stranger) return false;
  Admit(team, *stranger);
  return true;
}

// They come at once when the captain calls for help.
void FillUp(Session& session, Role& role, ByteArray&) {
  if (!PartyOf(role)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  while (TakeStranger(role)) {
  }
}

void Seek(Session& session, Role& role, ByteArray& command) {
  command.ReadInt();
  Party* team = LedBy(session, role);
  if (!team) return;
  team->seeks = command.ReadInt() != 0;
  Update(*team);
}

bool Suits(const Party& team, const Role& role) {
  const Offer& offer = role.Of<Offer>();
  const bool wanted = team.seeks && (!offer.searches || offer.target == team.target);
  return !team.raid && !team.IsFull() && team.Fits(role) &&
         (wanted || (!offer.searches && Known(team.Captain())->common));
}

// Whoever finds no team for his target leads one himself, to which strangers come.
void Gather(Session& session, Role& role) {
  Offer& offer = role.Of<Offer>();
  if (!offer.searches) return;
  offer.stands = false;
  Party& team = Found<false>(session, role);
  team.target = offer.target;
  if (const auto target = G::Find<G::TeamPo>(offer.target)) team.lowest = target->showMinLv;
  team.seeks = true;
  Update(team);
  TellOffer(role);
}

// Players find each other first: a stranger comes only when nobody else offers to.
void Match(Session& session, Role& role) {
  const Party* own = PartyOf(role);
  const auto others = Others(role);
  const auto offers = [](const Role* other) { return other->Of<Offer>().stands && IsOnline(*other); };
  const bool seeks = own && own->seeks && own->Captain() == role.id;
  if (seeks && std::ranges::none_of(others, offers)) TakeStranger(role);
  Offer& offer = role.Of<Offer>();
  if (!offer.stands) return;
  std::vector<Party*> open;
  for (auto& [id, party] : parties) {
    if (Suits(party, role)) open.push_back(&party);
  }
  if (open.empty()) return Gather(session, role);
  Admit(**std::ranges::max_element(open, {}, &Party::seeks), role);
  offer.helps = !offer.searches;
}

// Common people who have left a player's team go back to their own.
void Reunite(Session&, Role&) {
  for (const auto& [id, first] : kCommonParties) {
    const auto kept = parties.find(id);
    if (kept != parties.end() && !std::ranges::all_of(MembersOf(&kept->second), &Role::common)) continue;
    auto members = first.members;
    std::erase_if(members, [&](std::int64_t one) {
      const Party* party = first.raid ? PartyOf<true>(*Known(one)) : PartyOf(*Known(one));
      return party && party->id != first.id;
    });
    if (!members.empty()) parties.try_emplace(id, first).first->second.members = members;
  }
}

// The client offers its help by three switches. A search names its target in place of the first, and comes from the
// window that lists the teams for it again and again.
bool IsSearch(const Offer& offer, int first, int second, int third) {
  constexpr int kSwitchedOn = 1, kLately = 4;
  if (first == 0 || second != 0 || third != 0) return false;
  return first != kSwitchedOn || (offer.browses == first && NowInSeconds() - offer.browsedAt <= kLately);
}

// To join others.
void MakeOffer(Session& session, Role& role, ByteArray& command) {
  Offer& offer = role.Of<Offer>();
  offer.stands = command.ReadInt() != 0 && !PartyOf(role);
  offer.target = command.ReadInt();
  const int second = command.ReadInt(), third = command.ReadInt();
  offer.searches = IsSearch(offer, offer.target, second, third);
  TellOffer(role, offer.target, second, third);
  Match(session, role);
}

void CountHelp(Session& session, Role& role, const G::DungeonPo&) {
  constexpr int kMost = 295, kReward = 290;
  Offer& offer = role.Of<Offer>();
  if (!offer.helps || *offer.helped >= G::ParamInt(kMost)) return;
  session.Answer(ProtocolOut::CMD_ORGANIZE_HELP_NUM, Varint{++*offer.helped});
  Give(session, role, G::Param(kReward));
}

// Who follows, walks after the captain by itself. A captain calls the others, and has nobody to stop following.
void Follow(Session&, Role& role, ByteArray& command) {
  constexpr std::uint8_t kOn = 1;
  const bool follows = command.ReadByte() == kOn;
  Party* team = PartyOf(role);
  if (!team) return;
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
  if (!other || !other->ground || !MayFollow(role, *other))
    return session.Answer(ProtocolOut::CMD_MAP_QUERY_POS, kNone, kNone, kNone, kNone);
  session.Answer(ProtocolOut::CMD_MAP_QUERY_POS, Varint{other->scene}, Hundredth(other->place.x),
                 Hundredth(other->place.z), Varint{other->ground->uid});
}

// Whether the player is at the controls.
void HearPresence(Session&, Role& role, ByteArray& command) {
  const int state = command.ReadInt();
  const Party* team = PartyOf(role);
  if (std::exchange(role.Of<Offer>().away, state == 0) == (state == 0) || !team) return;
  TellParty(*team, ProtocolOut::CMD_ORGANIZE_ROLE_LEAVE, Varint{state}, role.id);
}

// Lists.

bool IsNear(const Role& role, const Role& other) { return other.ground == role.ground; }

template <bool raid>
void ListAll(Session& session, Role& role, ByteArray& command) {
  constexpr std::uint8_t kNearby = 0, kOthers = 1;
  bool nearby = false;
  if constexpr (!raid) {
    Offer& offer = role.Of<Offer>();
    offer.browses = command.ReadInt();
    offer.browsedAt = NowInSeconds();
    nearby = offer.browses == kNearby;
  }
  std::vector<ByteArray> described;
  for (const auto& [id, party] : parties) {
    if (party.raid == raid && (!nearby || IsNear(role, *Known(party.Captain())))) {
      described.push_back(Describe(party, false));
    }
  }
  session.Answer(ProtocolOut::CMD_ORGANIZE_LIST + (raid ? kRaid : 0), nearby ? kNearby : kOthers,
                 Short(described.size()), described);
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
    return IsNear(role, other) && RelationTo(role, other) != Relation::Black && (!team || team != PartyOf(role));
  });
}

template <bool raid>
void ListFriends(Session& session, Role& role, ByteArray& command) {
  constexpr int kFriends = 1;
  const int kind = command.ReadInt();
  ListPeople(session, role, ProtocolOut::CMD_ORGANIZE_GETROLELIST + (raid ? kRaid : 0), Byte(kind),
             [&](const Role& other) {
               if (kind == kFriends) return RelationTo(role, other) == Relation::Friend;
               return GuildOf(role).id != 0 && GuildOf(role).id == GuildOf(other).id;
             });
}

void TellTeamId(Session& session, Role&, ByteArray& command) {
  constexpr int kNoTeam = -1;
  const std::int64_t id = command.ReadLong();
  const Role* other = Known(id);
  const Party* team = other ? PartyOf(*other) : nullptr;
  session.Answer(ProtocolOut::CMD_ORGANIZE_REQUEST_TEAMID, id, Varint{team ? team->id : kNoTeam});
}

G::GamePacket LooksOf(const Role& role) {
  const Clothes worn = ClothesOf(role);
  return Packet(ProtocolOut::CMD_ORGANIZE_QUERY_MODEL, role.id, Varint{worn.body}, Varint{worn.weapon},
                Varint{worn.wings}, Varint{worn.bodyDress});
}

void DescribeLooks(Session& session, Role&, ByteArray& command) {
  if (const Role* shown = Known(command.ReadLong())) session.Send(LooksOf(*shown));
}

// A member goes on where it was left.
void TellPresence(const Role& role, int ofTeam) {
  for (const Party* party : {PartyOf(role), PartyOf<true>(role)}) {
    if (party) TellParty(*party, ofTeam, role.id, role.name);
  }
}

void TellOwnParties(Session& session, const Role& role) {
  for (const Party* party : {PartyOf(role), PartyOf<true>(role)}) {
    if (!party) continue;
    session.Answer(party->Command(ProtocolOut::CMD_ORGANIZE_INFO), Describe(*party, true, &role));
    for (const Role* member : MembersOf(party)) {
      const int presence =
          IsOnline(*member) ? ProtocolOut::CMD_ORGANIZE_ROLE_ONLINE : ProtocolOut::CMD_ORGANIZE_ROLE_OFFLINE;
      session.Answer(party->Command(presence), member->id, member->name);
    }
  }
}

// A short cut of the line changes nothing, but nobody waits long for a captain who stays away.
void ReplaceCaptain(Session&, Role& role) {
  constexpr int kPatience = 60;
  for (Party* party : {PartyOf(role), PartyOf<true>(role)}) {
    if (!party) continue;
    const Role& captain = *Known(party->Captain());
    const bool away = !captain.common && !IsOnline(captain);
    if (away && NowInSeconds() - captain.Of<Offer>().leftAt >= kPatience) Lead(*party, role.id);
  }
}

void Depart(Session&, Role& role) {
  role.Of<Offer>().leftAt = NowInSeconds();
  for (const Party* party : {PartyOf(role), PartyOf<true>(role)}) {
    if (party) role.Of<Offer>().captains[party->id] = party->Captain();
  }
  TellPresence(role, ProtocolOut::CMD_ORGANIZE_ROLE_OFFLINE);
}

void Return(Session& session, Role& role) {
  Offer& offer = role.Of<Offer>();
  offer.stands = false;
  offer.unwanted.clear();
  offer.unheard.clear();
  offer.captains.clear();
  TellOwnParties(session, role);
  TellPresence(role, ProtocolOut::CMD_ORGANIZE_ROLE_ONLINE);
}

void Resume(Session& session, Role& role) {
  Offer& offer = role.Of<Offer>();
  for (const int left : std::exchange(offer.unheard, {})) session.Answer(left);
  TellOwnParties(session, role);
  for (const auto& [id, captain] : std::exchange(offer.captains, {})) {
    const auto party = parties.find(id);
    if (party == parties.end() || party->second.Captain() == captain) continue;
    session.Answer(party->second.Command(ProtocolOut::CMD_ORGANIZE_TRANSFER_LEADER), party->second.Captain());
  }
  TellPresence(role, ProtocolOut::CMD_ORGANIZE_ROLE_ONLINE);
}

void TellScene(Session&, Role& role) {
  Party* team = PartyOf(role);
  if (!team) return;
  TellParty(*team, ProtocolOut::CMD_ORGANIZE_ROLE_ENTERSCENE, role.id, Varint{role.scene});
  const auto fights = [&](const Role* member) { return StandAgainst(role, *member); };
  const bool parted = std::ranges::any_of(MembersOf(team), fights);
  if (std::exchange(team->parted, parted) || parted) Update(*team);
}

void TellPlaces(Session& session, Role& role) {
  for (const Role* other : TeamOf(role)) {
    if (other == &role) continue;
    session.Answer(ProtocolOut::CMD_ORGANIZE_ROLE_POS, other->id, Hundredths(other->place), Varint{other->scene});
    session.Answer(ProtocolOut::CMD_ORGANIZE_ROLE_HP, other->id, HealthOf(*other));
  }
}

void TellStandings(Session&, Role& role) {
  for (Party* party : {PartyOf(role), PartyOf<true>(role)}) {
    if (party && party->told != StandingsOf(*party)) Update(*party);
  }
}

void ForgetRole(Role& role) {
  for (auto& [id, party] : parties) party.applicants.erase(role.id);
  for (Party* party : {PartyOf(role), PartyOf<true>(role)}) {
    if (party) Drop(*party, role, false);
  }
}

// What both kinds of parties are asked for.
template <bool raid>
void ServeParties(GameServer& server) {
  const auto on = [&](int ofTeam, GameServer::Deed deed) { server.OnRole({{ofTeam + (raid ? kRaid : 0), deed}}); };
  on(ProtocolIn::CMD_ORGANIZE_ACCEPT, Accept<raid>);
  on(ProtocolIn::CMD_ORGANIZE_APPLY, Apply<raid>);
  on(ProtocolIn::CMD_ORGANIZE_APPLY_LIST, ListApplicants<raid>);
  on(ProtocolIn::CMD_ORGANIZE_CLEAR_APPLY, ClearApplicants<raid>);
  on(ProtocolIn::CMD_ORGANIZE_CREATE, Form<raid>);
  on(ProtocolIn::CMD_ORGANIZE_GETROLELIST, ListFriends<raid>);
  on(ProtocolIn::CMD_ORGANIZE_INVITE, Invite<raid>);
  on(ProtocolIn::CMD_ORGANIZE_LEAVE, Leave<raid>);
  on(ProtocolIn::CMD_ORGANIZE_LIST, ListAll<raid>);
  on(ProtocolIn::CMD_ORGANIZE_SET, ChangeTarget<raid>);
  on(ProtocolIn::CMD_ORGANIZE_TRANSFER_LEADER, ChooseCaptain<raid>);
}

}  // namespace

std::vector<Role*> TeamOf(const Role& role) { return MembersOf(PartyOf(role)); }
void ShowTeamLooks(const Role& role) {
  for (const Role* member : TeamOf(role)) {
    if (const SessionPtr session = Online(member->id)) session->Send(LooksOf(role));
  }
}

bool IsAlly(const Role& role, const Role& other) {
  const Party* team = PartyOf(role);
  return team && team == PartyOf(other) && !StandAgainst(role, other);
}
std::vector<Role*> RaidOf(const Role& role) { return MembersOf(PartyOf<true>(role)); }

bool LeadsTeam(const Role& role) {
  const Party* team = PartyOf(role);
  return team && team->Captain() == role.id;
}

std::vector<Role*> FellowsOf(const Role& role) {
  std::vector<Role*> team = TeamOf(role);
  const auto first = std::ranges::find(team, false, &Role::common);
  if (first == team.end() || *first != &role) return {};
  std::erase_if(team, [](const Role* one) { return !one->common; });
  return team;
}

void ServeTeams(GameServer& server) {
  constexpr int kGlance = 2000;
  ServeParties<false>(server);
  ServeParties<true>(server);
  server.OnRole({{ProtocolIn::CMD_MAP_QUERY_POS, TellPlace},
                 {ProtocolIn::CMD_ORGANIZE_AUTO, Seek},
                 {ProtocolIn::CMD_ORGANIZE_CHANGE_LEADER, AnswerForCaptaincy},
                 {ProtocolIn::CMD_ORGANIZE_CHANGE_LEADER_APPLY, AskForCaptaincy},
                 {ProtocolIn::CMD_ORGANIZE_FOLLOW, Follow},
                 {ProtocolIn::CMD_ORGANIZE_HELP_AUTO, MakeOffer},
                 {ProtocolIn::CMD_ORGANIZE_NEARBY_ROLE, ListNearby},
                 {ProtocolIn::CMD_ORGANIZE_QUERY_MODEL, DescribeLooks},
                 {ProtocolIn::CMD_ORGANIZE_REQUEST_TEAMID, TellTeamId},
                 {ProtocolIn::CMD_ORGANIZE_ROBOT_ROLE, FillUp},
                 {ProtocolIn::CMD_ORGANIZE_ROLE_LEAVE, HearPresence}});
  server.OnRole(Decline);
  server.Follow([](Session& session, Role& role) {
    session.Answer(ProtocolOut::CMD_ORGANIZE_HELP_NUM, Varint{*role.Of<Offer>().helped});
  });
  server.OnEntry(Return);
  server.OnArrival(TellScene);
  server.OnDeparture(Depart);
  server.OnReturn(Resume);
  server.OnRemoval(ForgetRole);
  for (const auto look : {TellPlaces, TellStandings, ReplaceCaptain, Reunite, Match}) server.Every(kGlance, look);
  OnAnyVictory(CountHelp);
}
