/*
 * Answers the guild requests of players from one realm-wide map of guilds. A role holds no link to
 * its guild: GuildOf finds it by searching the member lists, and yields an empty guild of id 0 for
 * whoever is in none. Joining by any path ends in Admit and leaving ends in Drop, which keep
 * applicants, ranks and the map in step. The player who acts is answered through the session,
 * while changes that concern all members go out through TellGuild. Daily counts of donations and
 * help stay with the role.
 */
#include "standin/server/Guild.h"

#include "config/define/SystemParamType.h"
#include "config/records/GuildPowerPo.h"
#include "config/records/StoneroomPo.h"
#include "config/records/SystemParamPo.h"
#include "features/guild/GuildDonateProxy.h"
#include "features/items/ResourcePointType.h"
#include "net/ErrorCode.h"
#include "net/wire/ProtocolIn.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Quests.h"
#include "standin/server/Today.h"
#include "util/Text.h"

namespace {

using engine::New;
using G::ErrorCode;
using namespace msg;

// A lower number is a higher rank, which Drop relies on when it looks for a successor.
constexpr int kLeader = 1, kMember = 4;

// What a member has given today.
struct Charity {
  // Kept with the role and not with the guild, so changing guilds on the same day brings no new
  // allowance.
  Today<int> donations, fragments;

  void Fields(auto& f) { f("donations", donations, "fragments", fragments); }
};

struct Guilds {
  // Each member is an id with a rank: {1} leads, and {} takes the default rank 4.
  std::map<int, Guild> byId{
      {3121, {3121, "听雨阁", "听雨煮酒，不问出身。", "新来的弟兄先认认门。", 2, 5200, {{9003, {1}}, {9007, {}}}}},
      {3122, {3122, "铁血盟", "每晚同守帮会，共抗外敌。", "今晚守城，莫要迟到。", 3, 9800, {{9004, {1}}, {9008, {}}}}}};
  // Raised before use, so the first founded guild gets 3131. It is stored along with the guilds,
  // and the id of an ended guild is not given out again.
  int newest = 3130;

  void Fields(auto& f) { f("byId", byId, "newest", newest); }
};

// A std::map leaves its entries in place, so a Guild& stays valid while other guilds are founded
// or end.
std::map<int, Guild>& All() { return Realm().Of<Guilds>().byId; }

Guild* Find(int id) {
  const auto found = All().find(id);
  return found == All().end() ? nullptr : &found->second;
}

// For a role without a guild this is the shared constant guild of id 0, which must not be written
// to. Check the id, or go through Leads, before changing anything.
Guild& Own(const Role& role) { return const_cast<Guild&>(GuildOf(role)); }

// Needs a member of rank 1 whom Known can resolve, since both results are dereferenced unchecked.
// A guild without members must therefore not reach this.
Role& LeaderOf(const Guild& guild) {
  const auto leads = [](const auto& member) { return member.second.rank == kLeader; };
  return *Known(std::ranges::find_if(guild.members, leads)->first);
}

// Only changed ranks have an entry in the guild; the others fall back on initPower from the table.
// The rank must exist in that table.
int PowersOf(const Guild& guild, int rank) {
  const auto changed = guild.powers.find(rank);
  return changed == guild.powers.end() ? G::Find<G::GuildPowerPo>(rank)->initPower : changed->second;
}

// False, and a refusal, for who isn't the leader.
bool Leads(Session& session, const Role& role) {
  const Guild& guild = GuildOf(role);
  // The id is tested first, because at() would throw on the empty guild.
  if (guild.id != 0 && guild.members.at(role.id).rank == kLeader) return true;
  session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  return false;
}

// Reads the guild afresh, so it must run after the member list has changed: after Admit's
// insertion it finds the new rank, and after Drop's removal it sends the empty answer that stands
// for no guild.
void SendGuild(Session& session, Role& role) {
  const Guild& guild = GuildOf(role);
  if (guild.id == 0) return session.Answer(S2CLoginGuild());
  const int rank = guild.members.at(role.id).rank;
  session.Answer(S2CLoginGuild{New<LoginGuildMsg>(LoginGuildMsg{.guildId = guild.id,
                                                                .guildName = guild.name,
                                                                .guildLevel = guild.level,
                                                                .applyCount = static_cast<int>(guild.applicants.size()),
                                                                .donateCount = *role.Of<Charity>().donations,
                                                                .gold = guild.gold,
                                                                .type = rank,
                                                                .powers = PowersOf(guild, rank)})});
}

void TellGuild(const Guild& guild, const auto&... parts) {
  for (const auto& [id, member] : guild.members) Tell(id, parts...);
}

G::GamePacket CountApplicants(const Guild& guild) {
  return Packet(
      S2CGuildRefresh{.guildParam = GuildParam::APPLY_COUNT, .applyCount = static_cast<int>(guild.applicants.size())});
}

// Does nothing for a role that already has a guild, so a late consent can't put anyone in two.
// Otherwise all open applications of the role are withdrawn, here and elsewhere, before it becomes
// a member.
void Admit(Guild& guild, Role& role, int rank = kMember) {
  if (GuildOf(role).id != 0) return;
  for (auto& [id, other] : All()) other.applicants.erase(role.id);
  guild.members[role.id] = {rank, NowInSeconds()};
  if (const SessionPtr session = Online(role.id)) {
    // Needs the entry made above, as it looks up the rank of the role.
    SendGuild(*session, role);
    Advance(*session, role);
  }
  TellGuild(guild, S2CGuildRefresh{.guildParam = GuildParam::MEMBER_COUNT,
                                   .memberCount = static_cast<int>(guild.members.size())});
}

// The highest of the others leads on. With its last player a guild of players ends.
void Drop(Guild& guild, Role& role) {
  // Read before the removal, as the entry is gone afterwards.
  const bool led = guild.members.at(role.id).rank == kLeader;
  guild.members.erase(role.id);
  if (const SessionPtr session = Online(role.id)) SendGuild(*session, role);
  if (guild.members.empty()) {
    // The guild reference is dead from here on, so callers must not touch it after Drop. Returning
    // also spares the search below an empty list.
    All().erase(guild.id);
    return;
  }
  // The smallest rank number wins, and on a tie the lowest role id, since the map is ordered by
  // id. With 9003 at rank 4 and 9004 and 9007 both at 2, 9004 follows.
  const auto next = std::ranges::min_element(guild.members, {}, [](const auto& member) { return member.second.rank; });
  if (led) {
    next->second.rank = kLeader;
    if (const SessionPtr session = Online(next->first)) SendGuild(*session, *session->role);
  }
}

// The new guild has no members yet. Admit a leader right away, because ListAll looks up the leader
// of every guild.
Guild& Establish(const std::string& name, const std::string& declaration) {
  const int id = ++Realm().Of<Guilds>().newest;
  return All()[id] = {.id = id, .name = name, .declaration = declaration, .notice = "欢迎各位同道！"};
}

// Joining.

void ListAll(Session& session, Role& role, const C2SFindGuildList&) {
  S2CFindGuildList list;
  for (const auto& [id, guild] : All()) {
    // The last value tells whether this role has an application waiting there.
    list.guildSimpleMsg.push_back({id, guild.level, guild.name, static_cast<int>(guild.members.size()),
                                   LeaderOf(guild).name, guild.applicants.contains(role.id)});
  }
  session.Answer(list);
}

void Declare(Session& session, Role&, const C2SFindGuildDeclaration& asked) {
  if (const Guild* guild = Find(asked.guildId)) {
    session.Answer(S2CFindGuildDeclaration{guild->name, guild->declaration, LeaderOf(*guild).id});
  }
}

void Found(Session& session, Role& role, const C2SCreateGuild& asked) {
  constexpr int kParam = G::SystemParamType::Guild_System_Param;
  // The parameter holds the least level at its start and the price at index 1.
  if (GuildOf(role).id != 0 || role.level < G::ParamInt(kParam)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const auto bears = [&](const auto& entry) { return entry.second.name == asked.guildName.Text(); };
  if (std::ranges::any_of(All(), bears)) return session.Refuse(ErrorCode::ERR_CREATE_GANG_NAME_REPEAT);
  // Paying comes after the other checks, so a refused name or level costs nothing, and no guild is
  // made unless the payment succeeds.
  if (!Pay(session, role, G::ResourcePointType::SILVERINGOT, G::ParamInt(kParam, 1))) return;
  Admit(Establish(asked.guildName.Text(), asked.declaration.Text()), role, kLeader);
}

// Looks up the leader's guild when it runs, not when the question was put, so a leader who has
// none by then admits nobody.
void TakeIn(Role& applicant, Role& leader) {
  if (GuildOf(leader).id != 0) Admit(Own(leader), applicant);
}

// In an invitation the member asks and the guest agrees, the reverse of an application, hence the
// swapped roles.
void TakeAlong(Role& member, Role& guest) { TakeIn(guest, member); }

void Apply(Session& session, Role& role, const C2SGuildApplyJoin& asked) {
  if (asked.guildId.empty() || GuildOf(role).id != 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  session.Answer(S2CGuildApplyJoin{.applyType = asked.guildId.size() > 1});
  for (const int id : asked.guildId) {
    Guild* guild = Find(id);
    // Unknown guilds and repeated applications are passed over, so for {3121, 3121} the leader is
    // asked once. Inserting first also lets the count sent to the leader include this applicant.
    if (!guild || !guild->applicants.insert(role.id).second) continue;
    Ask(role, LeaderOf(*guild), CountApplicants(*guild), TakeIn);
  }
}

void ListApplicants(Session& session, Role& role, const C2SFindGuildApplyMember&) {
  S2CFindGuildApplyMember list;
  for (const std::int64_t id : GuildOf(role).applicants) {
    // Ids that no longer lead to a role are left out of the list.
    const Role* one = Known(id);
    if (one) list.guildMemberApplyMsg.push_back({id, one->name, one->level, one->clan, PowerOf(*one)});
  }
  session.Answer(list);
}

void Decide(Session& session, Role& role, const C2SGuildApplyHandle& asked) {
  constexpr int kAccepted = 1;
  if (!Leads(session, role)) return;
  Guild& guild = Own(role);
  for (const std::int64_t id : asked.roleId) {
    // Erasing doubles as the check that the id really applied, so the leader can't bring in
    // someone who never did or who has joined elsewhere since.
    if (guild.applicants.erase(id) == 0 || !Known(id)) continue;
    asked.type == kAccepted ? Admit(guild, *Known(id)) : Tell(id, S2CGuildRefuse{guild.name});
  }
  session.Send(CountApplicants(guild));
}

void Invite(Session& session, Role& role, const C2SInviteJoinGuild& asked) {
  Role* guest = Known(asked.joinRoleId);
  const Guild& guild = GuildOf(role);
  if (!guest || !IsOnline(*guest)) return session.Refuse(ErrorCode::ERR_TARGET_PLAYER_OFFLINE);
  // Any member may invite, not just the leader, but the guest must be free.
  if (guild.id == 0 || GuildOf(*guest).id != 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  Ask(role, *guest, Packet(S2CInviteJoinGuild{role.id, guild.id, role.name, guild.name}), TakeAlong);
}

void AcceptInvitation(Session& session, Role& role, const C2SAcceptInviteJoinGuild& asked) {
  if (!Agree(role, asked.inviteRoleId, TakeAlong)) session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
}

// Members.

void Quit(Session&, Role& role, const C2SQuitGuild&) {
  // Without a guild, Drop would fail on looking up the member.
  if (GuildOf(role).id != 0) Drop(Own(role), role);
}

void SendAway(Session& session, Role& role, const C2SGuildKickOff& asked) {
  // The leader can't send themselves away; that goes through Quit. Drop needs the id to be a
  // member, so this is tested first.
  if (Leads(session, role) && asked.roleId != role.id && GuildOf(role).members.contains(asked.roleId)) {
    Drop(Own(role), *Known(asked.roleId));
  }
}

void SetRank(Session& session, Role& role, const C2SGuildEditMemberType& asked) {
  if (!Leads(session, role)) return;
  Guild& guild = Own(role);
  const auto member = guild.members.find(asked.roleId);
  // The rank must be in the table, since PowersOf dereferences its record.
  if (member == guild.members.end() || !G::Find<G::GuildPowerPo>(asked.type)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  member->second.rank = asked.type;
  const auto tell = [&](std::int64_t id, int rank) {
    TellGuild(guild, S2CGuildRefresh{.guildParam = GuildParam::EDIT_TYPE,
                                     .GuildMemberType = New<GuildMemberType>(GuildMemberType{id, rank})});
  };
  tell(asked.roleId, asked.type);
  // Giving away rank 1 hands over the lead. If leader 100 sets 9007 to 1, 9007 becomes 1 and then
  // 100 becomes 4, and the guild is told of both.
  if (asked.type != kLeader || asked.roleId == role.id) return;
  tell(role.id, guild.members.at(role.id).rank = kMember);
}

void Describe(Session& session, Role& role, const C2SFindGuild&) {
  const Guild& guild = GuildOf(role);
  // Must come before LeaderOf, which can't handle a guild without members.
  if (guild.id == 0) return session.Answer(S2CFindGuild());
  session.Answer(S2CFindGuild{guild.id, guild.level, guild.name, static_cast<int>(guild.members.size()),
                              LeaderOf(guild).name, guild.notice, guild.declaration});
}

void ListMembers(Session& session, Role& role, const C2SFindGuildMember&) {
  constexpr int kHour = 3600;
  S2CFindGuildMember list;
  for (const auto& [id, member] : GuildOf(role).members) {
    const Role* one = Known(id);
    if (!one) continue;
    // Online members carry 0, the others a time one hour ago, whenever they really left.
    list.guildMemberMsg.push_back({id, one->name, member.rank, one->level, one->clan, PowerOf(*one),
                                   IsOnline(*one) ? 0 : NowInSeconds() - kHour, 0, 0, member.joined});
  }
  session.Answer(list);
}

void ListPowers(Session& session, Role& role, const C2SFindGuildType&) {
  S2CFindGuildType list;
  for (const auto rank : G::All<G::GuildPowerPo>()) {
    list.guildTypePowers.push_back({rank->id, PowersOf(GuildOf(role), rank->id)});
  }
  session.Answer(list);
}

void SetPowers(Session& session, Role& role, const C2SGuildTypeEdit& asked) {
  const auto rank = G::Find<G::GuildPowerPo>(asked.type);
  if (!rank || !Leads(session, role)) return;
  Guild& guild = Own(role);
  // Fixed bits stay set and only optional ones can be chosen. With fixed 1, optional 6 and asked
  // 12, the result is 1 | (12 & 6) = 5. From then on PowersOf returns this instead of initPower.
  const int powers = guild.powers[asked.type] = rank->fixedPower | (asked.powers & rank->optionalPower);
  TellGuild(guild, S2CGuildRefresh{.guildParam = GuildParam::EDIT_POWERS,
                                   .GuildTypePowers = New<GuildTypePowers>(GuildTypePowers{asked.type, powers})});
}

// The member pointer selects notice or declaration. Members are told only which text changed, and
// Refresh hands out the words.
void Write(Role& role, GuildParam kind, std::string Guild::*text, const engine::Str& words) {
  Guild& guild = Own(role);
  if (guild.id == 0) return;
  guild.*text = words.Text();
  TellGuild(guild, S2CGuildRefreshType{kind});
}

void Refresh(Session& session, Role& role, const C2SGuildRefresh& asked) {
  const Guild& guild = GuildOf(role);
  session.Answer(
      S2CGuildRefresh{.guildParam = asked.guildParam, .notice = guild.notice, .declaration = guild.declaration});
}

// Donations and help.

void Enter(Guild& guild, const Role& donor, int type) {
  constexpr std::size_t kShown = 30;
  // Types count from 1 and rewards from 0, so type 1 earns Reward(0). The type must have been
  // checked by the caller.
  guild.gold += G::GuildDonateProxy::Reward(type - 1).GuildMoney;
  guild.donations.insert(guild.donations.begin(), {donor.name, type, NowInSeconds()});
  // The minimum makes this cut and never pad: 31 entries become 30, while 5 stay 5. The oldest are
  // at the end and go first.
  guild.donations.resize(std::min(guild.donations.size(), kShown));
  TellGuild(guild, S2CGuildRefresh{.guildParam = GuildParam::GOLD, .gold = guild.gold});
}

void Donate(Session& session, Role& role, const C2SGuildDonate& asked) {
  using Proxy = G::GuildDonateProxy;
  const int kind = asked.type - 1;
  int& count = *role.Of<Charity>().donations;
  // Type 0 would give kind -1, so both ends are checked before kind is used as an index.
  const bool known = kind >= 0 && kind < std::ssize(Proxy::kCurrencies);
  if (GuildOf(role).id == 0 || !known || count >= Proxy::MaxDonateNum()) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  if (!Pay(session, role, Proxy::kCurrencies.at(kind), Proxy::Cost(kind))) return;
  // A reference into the role's record, so this uses up one of today's donations. It comes after
  // Pay, and a failed payment doesn't count.
  ++count;
  Give(session, role, G::ResourcePointType::GAMGCONTRIBUTION, Proxy::Reward(kind).GuildDonate);
  Enter(Own(role), role, asked.type);
  session.Answer(S2CGuildRefresh{.guildParam = GuildParam::DONATE_COUNT, .donateCount = count});
}

S2CGuildDonateList ListDonations(const Role& role, const C2SGuildDonateList&) { return {GuildOf(role).donations}; }

S2CGetGuildHelpList ListPleas(const Role& role, const C2SGetGuildHelpList&) {
  // Works on a copy of the pleas, because ownerNum depends on who is asking and must not be
  // written into the guild.
  S2CGetGuildHelpList list{GuildOf(role).pleas, *role.Of<Charity>().fragments};
  for (auto& plea : list.helpInfoMsg) plea.ownerNum = Held(role, plea.fragId);
  return list;
}

void Help(Session& session, Role& role, const C2SDonorFrag& asked) {
  using Param = G::SystemParamType;
  int& count = *role.Of<Charity>().fragments;
  // Without a guild this is the empty list, where nothing is found, so the request is refused
  // before anything is changed.
  auto& pleas = Own(role).pleas;
  const auto plea = std::ranges::find(pleas, asked.id, &GuildHelpInfoMsg::id);
  const bool may = GuildOf(role).id != 0 && plea != pleas.end() && count < G::ParamInt(Param::GuildHelpNum);
  if (!may) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // The fragment is read from the plea before it is erased, as the iterator is invalid afterwards.
  if (!Pay(session, role, plea->fragId, 1)) return;
  pleas.erase(plea);
  Give(session, role, G::Cell(G::Param(Param::GuildHelpAward)));
  session.Answer(S2CDonorFrag{asked.id, ++count});
}

// One of the common members after the other donates, and asks for a fragment.
void LetMatesLive(Session&, Role& role) {
  // One counter for all calls. It picks the mate and the fragment, and serves as the id by which
  // Help finds the plea.
  static int turn = 0;
  Guild& guild = Own(role);
  std::vector<const Role*> mates;
  for (const auto& [id, member] : guild.members) {
    if (const Role* one = Known(id); one && one->common) mates.push_back(one);
  }
  const auto rooms = G::All<G::StoneroomPo>();
  // Also covers a role without a guild, whose member list is empty, before anything is written.
  if (mates.empty() || rooms.empty()) return;
  // With two mates, turn 1 picks index 1 and turn 2 picks index 0.
  const Role& mate = *mates.at(static_cast<std::size_t>(++turn) % mates.size());
  // Adds the gold and the entry of a type 1 donation without taking payment or counting towards a
  // daily limit.
  Enter(guild, mate, 1);
  const auto asks = [&](const GuildHelpInfoMsg& plea) { return plea.reqRoleName.Text() == mate.name; };
  // A mate has at most one plea open and asks again only after it was answered.
  if (std::ranges::any_of(guild.pleas, asks)) return;
  const auto fragments = G::text::Ints(rooms.front()->fragment, '|', G::text::Bad::Skip);
  const int fragment = fragments.at(static_cast<std::size_t>(turn) % fragments.size());
  guild.pleas.push_back({turn, rooms.front()->id, fragment, false, 0, mate.name});
}

}  // namespace

// Walks through all guilds on each call. The reference is to the live guild and lasts until Drop
// ends it.
const Guild& GuildOf(const Role& role) {
  static const Guild none;
  const auto found =
      std::ranges::find_if(All(), [&](const auto& entry) { return entry.second.members.contains(role.id); });
  return found == All().end() ? none : found->second;
}

void ServeGuild(GameServer& server) {
  server.OnRole(AcceptInvitation);
  server.OnRole(Apply);
  server.OnRole(Decide);
  server.OnRole(Declare);
  server.OnRole(Describe);
  server.OnRole(Donate);
  server.OnRole(Found);
  server.OnRole(Help);
  server.OnRole(Invite);
  server.OnRole(ListAll);
  server.OnRole(ListApplicants);
  server.OnRole(ListDonations);
  server.OnRole(ListMembers);
  server.OnRole(ListPleas);
  server.OnRole(ListPowers);
  server.OnRole(Quit);
  server.OnRole(Refresh);
  server.OnRole(SendAway);
  server.OnRole(SetPowers);
  server.OnRole(SetRank);
  server.OnRole<C2SGetInernalForceInfo>([](Session& s, Role&, const auto&) { s.Answer(S2CGetInernalForceInfo()); });
  server.OnRole<C2SEditGuildNotice>(
      [](Session&, Role& role, const auto& asked) { Write(role, GuildParam::NOTICE, &Guild::notice, asked.notice); });
  server.OnRole<C2SEditGuildDeclaration>([](Session&, Role& role, const auto& asked) {
    Write(role, GuildParam::DECLARATION, &Guild::declaration, asked.declaration);
  });
  server.Hear({G::ProtocolIn::CMD_GUILD_ANSWER_INFO});
  constexpr int kMinute = 60'000;
  server.Every(kMinute, LetMatesLive);
  server.OnEntry(SendGuild);
  server.OnRemoval([](Role& role) {
    // Finished before Drop, which may erase a guild from the very map this loop walks.
    for (auto& [id, guild] : All()) guild.applicants.erase(role.id);
    if (GuildOf(role).id != 0) Drop(Own(role), role);
  });
  // Of some friends, and the player leads it.
  server.OnPromotion([](Role& role) {
    if (GuildOf(role).id != 0) return;
    static constexpr char kName[] = "青云";
    const auto bears = [](const auto& entry) { return entry.second.name == kName; };
    const bool taken = std::ranges::any_of(All(), bears);
    // Guild names are kept unique, as in Found, so a taken name gives way to one built from the
    // name of the role.
    Guild& guild = Establish(taken ? role.name + "阁" : kName, "招人");
    guild.notice = "今晚集合";
    guild.gold = 12'000;
    Admit(guild, role, kLeader);
    // The leader is in by now, and a friend who already has a guild stays there, since Admit
    // passes them over.
    for (const std::int64_t id : {kStudent, std::int64_t{9002}}) Admit(guild, *Known(id));
  });
}
