/*
 * Keeps the guilds of the realm and serves joining, leaving, ranks, powers and texts. Whoever
 * joins passes through Admit and whoever leaves through Drop, which keep members, applications and
 * clients in step; later changes of rank go through Appoint. Membership is stored in the guilds
 * alone, so GuildOf searches them for a role. Handlers fetch the guild through OwnGuild, which
 * also sends the refusal. Much of the code relies on each guild having a leader, so founding,
 * leaving and handing over must each end with one.
 */
#include "standin/server/guild/Guild.h"

#include "config/define/SystemParamType.h"
#include "config/records/GuildPowerPo.h"
#include "config/records/SystemParamPo.h"
#include "features/guild/GangPowerProxy.h"
#include "features/guild/GangVO.h"
#include "features/items/ResourcePointType.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Scenes.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/circle/RedPackets.h"
#include "standin/server/quests/Quests.h"

namespace {

using engine::New;
using Rank = G::GangPosition;
using Right = G::GangPowerProxy;
using namespace msg;

struct Guilds {
  // Filled in the order of Guild's fields, so moving a field there changes what these rows mean.
  // Members given as {} take the default rank and, like the leaders here, have no time of joining.
  std::map<int, Guild> byId{
      {3121, {3121, "听雨阁", "听雨煮酒，不问出身。", "新来的弟兄先认认门。", 2, 5200, {{9003, {1}}, {9007, {}}}}},
      {3122, {3122, "铁血盟", "每晚同守帮会，共抗外敌。", "今晚守城，莫要迟到。", 3, 9800, {{9004, {1}}, {9008, {}}}}}};
  // Above the ids of the first guilds. It is raised before use, so the first new guild gets 3131.
  int newest = 3130;

  void Fields(auto& f) { f("byId", byId, "newest", newest); }
};

std::map<int, Guild>& All() { return Realm().Of<Guilds>().byId; }

// Throws for whoever is in no guild, so callers make sure of the membership first.
int RankOf(const Role& role) { return GuildOf(role).members.at(role.id).rank; }

Role& LeaderOf(const Guild& guild) {
  const auto leads = [](const auto& member) { return member.second.rank == Rank::GANG_LEADER; };
  // Neither the search nor the lookup is tested: a guild without a leader, or with one who is no
  // longer known, would break this.
  return *Known(std::ranges::find_if(guild.members, leads)->first);
}

// The guild keeps just the ranks it has changed; the others follow the table, which must have a
// row for them.
int PowersOf(const Guild& guild, int rank) {
  const auto changed = guild.powers.find(rank);
  return changed == guild.powers.end() ? G::Find<G::GuildPowerPo>(rank)->initPower : changed->second;
}

// When a client has left.
struct Farewell {
  int at = 0;

  void Fields(auto& f) { f("at", at); }
};

// In seconds. Common people who are away have been so for days.
int AwayFor(const Role& role) {
  constexpr int kDays = 4 * 24 * 3600;
  // 0 stands for being online, so whoever has left counts as away for at least 1 second, even
  // within the second of leaving. For common people it is 345600.
  return IsOnline(role) ? 0 : role.common ? kDays : std::max(NowInSeconds() - role.Of<Farewell>().at, 1);
}

void SendGuild(Session& session, Role& role) {
  const Guild& guild = GuildOf(role);
  // The empty message tells the client that it has no guild. Drop counts on this after taking the
  // member out.
  if (guild.id == 0) return session.Answer(S2CLoginGuild());
  const int rank = RankOf(role);
  const auto login = New<LoginGuildMsg>(LoginGuildMsg{.guildId = guild.id,
                                                      .guildName = guild.name,
                                                      .guildLevel = guild.level,
                                                      .applyCount = static_cast<int>(guild.applicants.size()),
                                                      .gold = guild.gold,
                                                      .type = rank,
                                                      .powers = PowersOf(guild, rank)});
  DescribeWelfare(role, *login);
  session.Answer(S2CLoginGuild{login});
}

void CountMembers(const Guild& guild) {
  TellGuild(guild, S2CGuildRefresh{.guildParam = GuildParam::MEMBER_COUNT,
                                   .memberCount = static_cast<int>(guild.members.size())});
}

// Returned rather than sent, as it answers the player's own client and also goes along with an
// application to the leader.
S2CGuildRefresh CountApplicants(const Guild& guild) {
  return {.guildParam = GuildParam::APPLY_COUNT, .applyCount = static_cast<int>(guild.applicants.size())};
}

void TellApplicants(Session& session, Role& role) {
  if (const Guild& guild = GuildOf(role); guild.id != 0) session.Answer(CountApplicants(guild));
}

bool IsFull(const Guild& guild) {
  return std::ssize(guild.members) >= G::ParamInt(G::SystemParamType::GuildMembersLimit);
}

// The common way in. It tests again what callers may have tested, since a question can be answered
// long after it was asked. It gives no sign of refusing, so a caller who needs to know looks at
// the members afterwards.
void Admit(Guild& guild, Role& role, int rank = Rank::MEMBER) {
  if (GuildOf(role).id != 0 || IsFull(guild)) return;
  // Applications elsewhere lapse too, so no other guild still lists somebody who has found a
  // place.
  for (auto& [id, other] : All()) other.applicants.erase(role.id);
  // Must come before the messages, as SendGuild finds the guild and the rank through this entry.
  guild.members[role.id] = {rank, NowInSeconds()};
  if (const SessionPtr session = Online(role.id)) {
    SendGuild(*session, role);
    ListRedPackets(*session, role);
    TellGuildHours(*session);
    Advance(*session, role);
  }
  CountMembers(guild);
}

// The highest of the others leads on. With its last member a guild ends.
void Drop(Guild& guild, Role& role) {
  // Read before the member is erased, as RankOf would throw afterwards.
  const bool led = RankOf(role) == Rank::GANG_LEADER;
  guild.members.erase(role.id);
  // After the erasure, so that the client is told it has no guild.
  if (const SessionPtr session = Online(role.id)) SendGuild(*session, role);
  if (role.ground && role.ground->guild == guild.id) GoBack(role);
  EndGuildErrands(role);
  // An empty guild has no successor to look for. Once it is erased the reference is dead, so
  // callers mustn't touch the guild after Drop.
  if (guild.members.empty()) {
    All().erase(guild.id);
    return;
  }
  // The smallest rank is the highest: of 3, 2 and 4 the 2 follows. Among equals it is the one with
  // the lowest id, as the map is sorted by it.
  const auto next = std::ranges::min_element(guild.members, {}, [](const auto& member) { return member.second.rank; });
  if (led) Appoint(guild, next->first, Rank::GANG_LEADER);
  CountMembers(guild);
}

// The new guild has no members yet. The caller must admit a leader at once, or LeaderOf would find
// nobody.
Guild& Establish(const std::string& name, const std::string& declaration) {
  const int id = ++Realm().Of<Guilds>().newest;
  return All()[id] = {.id = id, .name = name, .declaration = declaration, .notice = "欢迎各位同道！"};
}

// Joining.

void ListAll(Session& session, Role& role, const C2SFindGuildList&) {
  S2CFindGuildList list;
  for (const auto& [id, guild] : All()) {
    list.guildSimpleMsg.push_back({id, guild.level, guild.name, static_cast<int>(guild.members.size()),
                                   LeaderOf(guild).name, guild.applicants.contains(role.id)});
  }
  session.Answer(list);
}

void Declare(Session& session, Role&, const C2SFindGuildDeclaration& asked) {
  if (const Guild* guild = KnownGuild(asked.guildId)) {
    session.Answer(S2CFindGuildDeclaration{guild->name, guild->declaration, LeaderOf(*guild).id});
  }
}

void Found(Session& session, Role& role, const C2SCreateGuild& asked) {
  constexpr int kParam = G::SystemParamType::Guild_System_Param;
  // The same parameter holds the level needed, as its first value, and the price, as its second.
  if (GuildOf(role).id != 0 || role.level < G::ParamInt(kParam)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const auto bears = [&](const auto& entry) { return entry.second.name == asked.guildName.Text(); };
  if (std::ranges::any_of(All(), bears)) return session.Refuse(ErrorCode::ERR_CREATE_GANG_NAME_REPEAT);
  // Paid last, when level, membership and name have passed, so that a refusal for these costs
  // nothing.
  if (!Pay(session, role, G::ResourcePointType::SILVERINGOT, G::ParamInt(kParam, 1))) return;
  Admit(Establish(asked.guildName.Text(), asked.declaration.Text()), role, Rank::GANG_LEADER);
}

// Runs when the leader agrees. By then the guild may have ended or the leader left it, and nothing
// happens.
void TakeIn(Role& applicant, Role& leader) {
  if (Guild* guild = MyGuild(leader)) Admit(*guild, applicant);
}

// Here the member has asked and the guest agrees, the other way round than with an application, so
// the two change places for TakeIn.
void TakeAlong(Role& member, Role& guest) {
  TakeIn(guest, member);
  const Guild* guild = MyGuild(member);
  // Admit may have turned the guest away, as when the guild has filled up meanwhile; the news goes
  // out only for a real member.
  if (!guild || !guild->members.contains(guest.id)) return;
  TellSurely(member, Packet(ProtocolOut::CMD_MARQUEE_MSG, guest.name + "加入了帮会"));
}

void Apply(Session& session, Role& role, const C2SGuildApplyJoin& asked) {
  if (asked.guildId.empty() || GuildOf(role).id != 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  session.Answer(S2CGuildApplyJoin{.applyType = asked.guildId.size() > 1});
  for (const int id : asked.guildId) {
    Guild* guild = KnownGuild(id);
    // Unknown guilds are passed over, and so are those that already have the application, so the
    // leader isn't asked twice.
    if (!guild || !guild->applicants.insert(role.id).second) continue;
    Ask(role, LeaderOf(*guild), Packet(CountApplicants(*guild)), TakeIn);
  }
}

void ListApplicants(Session& session, Role& role, const C2SFindGuildApplyMember&) {
  S2CFindGuildApplyMember list;
  for (const std::int64_t id : GuildOf(role).applicants) {
    const Role* one = Known(id);
    if (one) list.guildMemberApplyMsg.push_back({id, one->name, one->level, one->clan, PowerOf(*one)});
  }
  session.Answer(list);
}

void Decide(Session& session, Role& role, const C2SGuildApplyHandle& asked) {
  constexpr int kAccepted = 1;
  Guild* guild = OwnGuild(session, role, Right::POWER_MANAGE_APPLY);
  if (!guild) return;
  for (const std::int64_t id : asked.roleId) {
    // Tested anew for each one, since every admission may take the last place. Those who come
    // after the break stay on the list.
    if (asked.type == kAccepted && IsFull(*guild)) {
      session.Refuse(ErrorCode::ERR_GANG_MAX);
      break;
    }
    // Taking the application off the list also proves that there was one. An id sent twice, or
    // admitted elsewhere meanwhile, is skipped.
    if (guild->applicants.erase(id) == 0 || !Known(id)) continue;
    asked.type == kAccepted ? Admit(*guild, *Known(id)) : TellSurely(*Known(id), Packet(S2CGuildRefuse{guild->name}));
  }
}

void Invite(Session& session, Role& role, const C2SInviteJoinGuild& asked) {
  constexpr int kPatience = 20'000;
  Role* guest = Known(asked.joinRoleId);
  if (!guest || !IsOnline(*guest)) return session.Refuse(ErrorCode::ERR_TARGET_PLAYER_OFFLINE);
  const Guild* guild = OwnGuild(session, role, Right::POWER_MANAGE_APPLY);
  if (!guild) return;
  if (GuildOf(*guest).id != 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  Ask(role, *guest, Packet(S2CInviteJoinGuild{role.id, guild->id, role.name, guild->name}), TakeAlong);
  // Nobody says no: the question only goes.
  session.After(kPatience, [&session, id = role.id, guest = guest->id] {
    const Role* silent = Known(guest);
    // Silence means that the guest has no guild and this very invitation is still open. The ids
    // are looked up again, as either role may have changed since.
    if (!silent || GuildOf(*silent).id != 0 || !IsAsked(*silent, id, TakeAlong)) return;
    session.Answer(ProtocolOut::CMD_MARQUEE_MSG, silent->name + "没有回应你的入帮邀请");
  });
}

void Accept(Session& session, Role& role, std::int64_t host) {
  // Agreeing runs TakeAlong, and fails when this host has no open invitation to the role.
  if (!Agree(role, host, TakeAlong)) session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
}

void AcceptInvitation(Session& session, Role& role, const C2SAcceptInviteJoinGuild& asked) {
  Accept(session, role, asked.inviteRoleId);
}

void AcceptByCode(Session& session, Role& role, ByteArray& command) {
  // The first number isn't used, but must be read to get to the host's id behind it.
  command.ReadLong();
  Accept(session, role, command.ReadLong());
}

// Members.

void Quit(Session&, Role& role, const C2SQuitGuild&) {
  if (Guild* guild = MyGuild(role)) Drop(*guild, role);
}

void SendAway(Session& session, Role& role, const C2SGuildKickOff& asked) {
  Guild* guild = OwnGuild(session, role, Right::POWER_KICK_MEMBER);
  if (!guild) return;
  const auto member = guild->members.find(asked.roleId);
  // The member's rank must be lower, thus a larger number: a 2 can send away a 3 or 4, but not
  // another 2 nor himself.
  if (member == guild->members.end() || member->second.rank <= RankOf(role)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  Drop(*guild, *Known(asked.roleId));
}

// A smaller rank is a higher one. Only the leader gives his own away.
void SetRank(Session& session, Role& role, const C2SGuildEditMemberType& asked) {
  Guild* guild = OwnGuild(session, role, Right::POWER_SET_POSITION);
  if (!guild) return;
  const int own = RankOf(role);
  const auto member = guild->members.find(asked.roleId);
  const auto position = G::Find<G::GuildPowerPo>(asked.type);
  const bool below = member != guild->members.end() && member->second.rank > own;
  // How many hold the wanted rank now, to be held against the number of places in the table.
  const auto holders =
      std::ranges::count(guild->members, asked.type, [](const auto& entry) { return entry.second.rank; });
  const bool handsOver = own == Rank::GANG_LEADER && asked.type == own;
  // Apart from the handover, the new rank must lie below one's own and have a place left. A rank
  // with 2 places and 2 holders is refused.
  if (!below || !position || !(handsOver || (asked.type > own && holders < position->maxNum))) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  // The old leader steps down first, so there are never two. Between these calls there is none, so
  // nothing that needs LeaderOf may come in between.
  if (handsOver) Appoint(*guild, role.id, Rank::MEMBER);
  Appoint(*guild, asked.roleId, asked.type);
}

bool HasDeputy(const Guild& guild) {
  return std::ranges::any_of(guild.members,
                             [](const auto& entry) { return entry.second.rank == Rank::GANG_DEPUTY_LEADER; });
}

// Of a leader who doesn't come any more. Without a deputy an official may do it.
void Impeach(Session& session, Role& role, const C2SGuildImpeach&) {
  constexpr int kLongestAbsenceParam = 649;
  Guild* guild = OwnGuild(session, role);
  if (!guild) return;
  // With a deputy in the guild, an official's rank is too low for this.
  const int lowest = HasDeputy(*guild) ? Rank::GANG_DEPUTY_LEADER : Rank::OFFICIAL;
  Role& leader = LeaderOf(*guild);
  // An absence of exactly the limit isn't enough. A leader who is online counts as 0 seconds away.
  if (RankOf(role) > lowest || AwayFor(leader) <= G::ParamInt(kLongestAbsenceParam)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  Appoint(*guild, leader.id, Rank::MEMBER);
  Appoint(*guild, role.id, Rank::GANG_LEADER);
  session.Answer(S2CGuildImpeach());
}

void Describe(Session& session, Role& role, const C2SFindGuild&) {
  const Guild& guild = GuildOf(role);
  if (guild.id == 0) return session.Answer(S2CFindGuild());
  const Role& leader = LeaderOf(guild);
  session.Answer(S2CFindGuild{guild.id, guild.level, guild.name, static_cast<int>(guild.members.size()), leader.name,
                              guild.notice, guild.declaration, AwayFor(leader), HasDeputy(guild)});
}

void ListMembers(Session& session, Role& role, const C2SFindGuildMember&) {
  constexpr int kDay = 24 * 3600;
  // At a world age of 3 this lies 259200 seconds back. It stands in for members whose time of
  // joining is 0.
  const int founded = NowInSeconds() - WorldAge() * kDay;  // the first guilds, with the world
  S2CFindGuildMember list;
  for (const auto& [id, member] : GuildOf(role).members) {
    const Role* one = Known(id);
    if (!one) continue;
    // The client gets a moment, not a duration: 0 for whoever is here, otherwise the time of
    // leaving.
    const int away = AwayFor(*one);
    list.guildMemberMsg.push_back({id, one->name, member.rank, one->level, one->clan, PowerOf(*one),
                                   away == 0 ? 0 : NowInSeconds() - away, *member.gold, *member.tasks,
                                   member.joined == 0 ? founded : member.joined});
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

S2CGuildRefresh TellPowers(const Guild& guild, int rank) {
  return {.guildParam = GuildParam::EDIT_POWERS,
          .GuildTypePowers = New<GuildTypePowers>(GuildTypePowers{rank, PowersOf(guild, rank)})};
}

void SetPowers(Session& session, Role& role, const C2SGuildTypeEdit& asked) {
  Guild* guild = OwnGuild(session, role);
  const auto rank = G::Find<G::GuildPowerPo>(asked.type);
  if (!guild) return;
  if (!rank || RankOf(role) != Rank::GANG_LEADER) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // The fixed powers stay whatever is asked, and of the rest only the optional ones are taken.
  // With 1 fixed and 6 optional, asking for 12 gives 1 | (12 & 6) = 5.
  guild->powers[asked.type] = rank->fixedPower | (asked.powers & rank->optionalPower);
  TellGuild(*guild, TellPowers(*guild, asked.type));
}

// Serves both the notice and the declaration; the pointer to the member says which is written.
void Write(Session& session, Role& role, GuildParam kind, std::string Guild::*text, const engine::Str& words) {
  Guild* guild = OwnGuild(session, role, Right::POWER_SET_NOTICE);
  if (!guild) return;
  guild->*text = words.Text();
  // The members hear just which text has changed. The words themselves come from Refresh.
  TellGuild(*guild, S2CGuildRefreshType{kind});
}

void Refresh(Session& session, Role& role, const C2SGuildRefresh& asked) {
  // Whoever is in no guild gets the empty one, and with it empty texts.
  const Guild& guild = GuildOf(role);
  session.Answer(
      S2CGuildRefresh{.guildParam = asked.guildParam, .notice = guild.notice, .declaration = guild.declaration});
}

// Of some friends, and the player leads it.
void FoundAmongFriends(Role& role) {
  if (GuildOf(role).id != 0) return;
  static constexpr char kName[] = "青云";
  const auto bears = [](const auto& entry) { return entry.second.name == kName; };
  const bool taken = std::ranges::any_of(All(), bears);
  Guild& guild = Establish(taken ? role.name + "阁" : kName, "招人");
  guild.notice = "今晚集合";
  // Notice and gold are set before the leader is admitted, as Admit sends the guild to the client.
  guild.gold = 12'000;
  Admit(guild, role, Rank::GANG_LEADER);
  for (const std::int64_t id : {kStudent, std::int64_t{9002}}) {
    Admit(guild, *Known(id));
    // One chest of each of two kinds from both friends, so four in all.
    for (int kind = 1; kind <= 2; ++kind) AddChest(guild, kind, Known(id)->name);
  }
}

}  // namespace

const std::map<int, Guild>& EachGuild() { return All(); }

// Looks through the guilds one by one. The first find is the right one, as Admit takes nobody who
// is already in a guild.
const Guild& GuildOf(const Role& role) {
  static const Guild none;
  const auto found =
      std::ranges::find_if(All(), [&](const auto& entry) { return entry.second.members.contains(role.id); });
  return found == All().end() ? none : found->second;
}

Guild* KnownGuild(int id) {
  const auto found = All().find(id);
  return found == All().end() ? nullptr : &found->second;
}

// Having none works out as well: the id is then 0, which no guild in the map has.
Guild* MyGuild(const Role& role) { return KnownGuild(GuildOf(role).id); }

Guild* OwnGuild(Session& session, const Role& role) {
  Guild* guild = MyGuild(role);
  if (!guild) session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  return guild;
}

Guild* OwnGuild(Session& session, const Role& role, int right) {
  Guild* guild = OwnGuild(session, role);
  // A missing guild has been refused by the call above, so it is passed on without a second
  // refusal.
  if (!guild || Right::Holds(PowersOf(*guild, RankOf(role)), right)) return guild;
  session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  return nullptr;
}

// The id must be a member's, as at() throws otherwise. All hear of the new rank, then the one
// concerned gets the powers that go with it. Places and rights are for the caller to check.
void Appoint(Guild& guild, std::int64_t id, int rank) {
  guild.members.at(id).rank = rank;
  TellGuild(guild, S2CGuildRefresh{.guildParam = GuildParam::EDIT_TYPE,
                                   .GuildMemberType = New<GuildMemberType>(GuildMemberType{id, rank})});
  Tell(id, TellPowers(guild, rank));
}

void ServeGuild(GameServer& server) {
  server.OnRole(AcceptInvitation);
  server.OnRole(Apply);
  server.OnRole(Decide);
  server.OnRole(Declare);
  server.OnRole(Describe);
  server.OnRole(Found);
  server.OnRole(Impeach);
  server.OnRole(Invite);
  server.OnRole(ListAll);
  server.OnRole(ListApplicants);
  server.OnRole(ListMembers);
  server.OnRole(ListPowers);
  server.OnRole(Quit);
  server.OnRole(Refresh);
  server.OnRole(SendAway);
  server.OnRole(SetPowers);
  server.OnRole(SetRank);
  server.OnRole({{ProtocolIn::CMD_GUILD_ACCEPT_JOIN_INVITATION, AcceptByCode}});
  server.OnRole<C2SEditGuildNotice>([](Session& session, Role& role, const auto& asked) {
    Write(session, role, GuildParam::NOTICE, &Guild::notice, asked.notice);
  });
  server.OnRole<C2SEditGuildDeclaration>([](Session& session, Role& role, const auto& asked) {
    Write(session, role, GuildParam::DECLARATION, &Guild::declaration, asked.declaration);
  });
  server.OnEntry(SendGuild);
  server.Follow(TellApplicants);
  server.OnDeparture([](Session&, Role& role) { role.Of<Farewell>().at = NowInSeconds(); });
  server.OnRemoval([](Role& role) {
    // A removed role mustn't remain as applicant or leader, since LeaderOf expects to find the
    // role. Drop comes after the loop because it may erase a guild from the very map that is
    // walked here.
    for (auto& [id, guild] : All()) guild.applicants.erase(role.id);
    if (Guild* guild = MyGuild(role)) Drop(*guild, role);
  });
  server.OnPromotion(FoundAmongFriends);
  ServeGuildWelfare(server);
  ServeGuildTasks(server);
  ServeGuildBoss(server);
  ServeGuildQuiz(server);
}
