/*
 * Serves guilds that live inside each role: role.guild is the role's own copy, and nothing is
 * shared between players. Two fixed guilds can be joined at once, without anybody's consent, and
 * any other guild a role has is one it founded and leads. So Find on the guild's id decides
 * between member and leader throughout. Founding and joining both pass through Enter, which stores
 * the guild, sends it and then calls Advance.
 */
#include "standin/server/Guilds.h"

#include "config/define/SystemParamType.h"
#include "config/records/SystemParamPo.h"
#include "features/items/ResourcePointType.h"
#include "net/ErrorCode.h"
#include "net/messages/Guild.h"
#include "net/wire/ProtocolIn.h"
#include "standin/server/Bag.h"
#include "standin/server/GameServer.h"
#include "standin/server/People.h"
#include "standin/server/Quests.h"
#include "standin/server/Role.h"

namespace {

using engine::New;
using namespace msg;

// What is known of a guild that can be joined; its leader is given by id and looked up through
// Known.
struct Open {
  int id;
  const char *name, *declaration;
  std::int64_t leader;
};
// The ids follow errand::kGuild, which is the id of a founded guild, so the two kinds can't be
// confused.
constexpr Open kOpen[] = {{errand::kGuild + 1, "听雨阁", "听雨煮酒，不问出身。", 9003},
                          {errand::kGuild + 2, "铁血盟", "每晚同守帮会，共抗外敌。", 9004}};
constexpr int kLeader = errand::kGuildLeader, kMember = 4;

// Null for a founded guild as well as for none, so callers that must tell these apart check for id
// 0 themselves.
const Open* Find(int id) {
  const auto guild = std::ranges::find(kOpen, id, &Open::id);
  return guild == std::end(kOpen) ? nullptr : guild;
}

std::string LeaderOf(const Role& role) {
  const Open* joined = Find(role.guild.id);
  return joined ? Known(joined->leader)->name : role.name;
}

// The guild must be stored first, because SendGuild reads it from the role.
void Enter(Session& session, Role& role, Guild guild) {
  role.guild = std::move(guild);
  SendGuild(session, role);
  Advance(session, role);
}

void ListAll(Session& session, Role& role, const C2SFindGuildList&) {
  S2CFindGuildList list;
  for (const Open& guild : kOpen) {
    // Nobody's application ever waits here, so the last value is false. Founded guilds aren't
    // listed.
    list.guildSimpleMsg.push_back({guild.id, 1, guild.name, 1, Known(guild.leader)->name, false});
  }
  session.Answer(list);
}

void Declare(Session& session, Role&, const C2SFindGuildDeclaration& asked) {
  if (const Open* guild = Find(asked.guildId)) {
    session.Answer(S2CFindGuildDeclaration{guild->name, guild->declaration, guild->leader});
  }
}

void Found(Session& session, Role& role, const C2SCreateGuild& asked) {
  constexpr int kParam = G::SystemParamType::Guild_System_Param;
  if (role.guild.id != 0 || role.level < G::ParamInt(kParam)) return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  // Taken only after guild and level have been checked, and before anything is founded.
  if (!Pay(session, role, G::ResourcePointType::SILVERINGOT, G::ParamInt(kParam, 1))) return;
  // Every founded guild has the same id, which works because each is kept in its own role.
  Enter(session, role, {errand::kGuild, asked.guildName.Text(), asked.declaration.Text(), "欢迎各位同道！"});
}

void Apply(Session& session, Role& role, const C2SGuildApplyJoin& asked) {
  // Only the first guild asked for counts. The test for an empty list comes first, as front()
  // needs an element.
  const Open* guild = asked.guildId.empty() ? nullptr : Find(asked.guildId.front());
  if (!guild || role.guild.id != 0) return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  Enter(session, role, {guild->id, guild->name, guild->declaration, "新来的弟兄先认认门。"});
}

void Quit(Session& session, Role& role, const C2SQuitGuild&) {
  // Back to the default guild of id 0, for which SendGuild sends the empty answer.
  role.guild = {};
  SendGuild(session, role);
}

void Describe(Session& session, Role& role, const C2SFindGuild&) {
  const Guild& guild = role.guild;
  // A joined guild counts two members, its leader and this role; a founded one has only its
  // founder.
  session.Answer(
      S2CFindGuild{guild.id, 1, guild.name, Find(guild.id) ? 2 : 1, LeaderOf(role), guild.notice, guild.declaration});
}

void ListMembers(Session& session, Role& role, const C2SFindGuildMember&) {
  const Open* joined = Find(role.guild.id);
  // The role comes first, and in a joined guild the leader follows. A founder is already listed as
  // the leader, so no second entry is added.
  S2CFindGuildMember list{{{role.id, role.name, joined ? kMember : kLeader, role.level, role.clan}}};
  if (joined) {
    const Person& leader = *Known(joined->leader);
    list.guildMemberMsg.push_back({leader.id, leader.name, kLeader, leader.level, leader.clan, leader.Power()});
  }
  session.Answer(list);
}

// The text is a field of the role's own guild, so an edit reaches no other player. The answer
// names only the kind, and Refresh supplies the words.
void Write(Session& session, GuildParam kind, std::string& text, const engine::Str& words) {
  text = words.Text();
  session.Answer(S2CGuildRefreshType{kind});
}

void Refresh(Session& session, Role& role, const C2SGuildRefresh& asked) {
  session.Answer(S2CGuildRefresh{
      .guildParam = asked.guildParam, .notice = role.guild.notice, .declaration = role.guild.declaration});
}

}  // namespace

void SendGuild(Session& session, const Role& role) {
  constexpr int kAllPowers = 31;
  // Must precede the test below, since Find fails for id 0 too and would make a role without a
  // guild a leader.
  if (role.guild.id == 0) return session.Answer(S2CLoginGuild());
  const bool leads = !Find(role.guild.id);
  session.Answer(S2CLoginGuild{New<LoginGuildMsg>(LoginGuildMsg{.guildId = role.guild.id,
                                                                .guildName = role.guild.name,
                                                                .guildLevel = 1,
                                                                .type = leads ? kLeader : kMember,
                                                                .powers = leads ? kAllPowers : 0})});
}

void ServeGuilds(GameServer& server) {
  server.OnRole(Apply);
  server.OnRole(Declare);
  server.OnRole(Describe);
  server.OnRole(Found);
  server.OnRole(ListAll);
  server.OnRole(ListMembers);
  server.OnRole(Quit);
  server.OnRole(Refresh);
  server.OnRole<C2SEditGuildNotice>(
      [](Session& s, Role& role, const auto& asked) { Write(s, GuildParam::NOTICE, role.guild.notice, asked.notice); });
  server.OnRole<C2SEditGuildDeclaration>([](Session& s, Role& role, const auto& asked) {
    Write(s, GuildParam::DECLARATION, role.guild.declaration, asked.declaration);
  });
  // The bonfire burns in the evening, and here it is noon.
  server.OnRole({{G::ProtocolIn::CMD_GUILDFIRE_ENTER_LAND,
                  [](Session& s, Role&, auto&) { s.Refuse(G::ErrorCode::ERR_ENTER_BONFIRE_FIRE); }}});
  // Joining is immediate and ranks can't be edited here, so applicants and powers are answered
  // with empty lists.
  server.OnRole<C2SFindGuildApplyMember>([](Session& s, Role&, const auto&) { s.Answer(S2CFindGuildApplyMember()); });
  server.OnRole<C2SFindGuildType>([](Session& s, Role&, const auto&) { s.Answer(S2CFindGuildType()); });
}
