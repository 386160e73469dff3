/*
 * Keeps a role's titles, state level and preferences, and puts together what others see when they
 * look at it. ServeRole ties the handlers to commands, entry, level-ups and a timer, and then sets
 * up personality and ranks as well. Titles come from an item, a level or a comparison with all
 * people; whichever way, they pass through GrantTitle, except those set on promotion. Handlers
 * change the role first and build the message afterwards, because the messages read the role's
 * present state. Owned titles and the state level also add to the role's attributes through
 * OfTitles and OfState.
 */
#include "net/messages/Role.h"

#include "config/records/NewItemPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/StateLevelPo.h"
#include "config/records/TitelPo.h"
#include "features/guild/GangVO.h"
#include "features/items/ResourcePointType.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/StateLvProxy.h"
#include "features/role/StrongerProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Looks.h"
#include "standin/server/Scenes.h"
#include "standin/server/Tables.h"
#include "standin/server/guild/Guild.h"
#include "standin/server/recharge/Payments.h"
#include "standin/server/role/Personality.h"
#include "standin/server/role/Ranks.h"

// The role's own pages, and what others see of them.

namespace {

using engine::New;
using G::Find;
using namespace msg;

constexpr std::uint8_t kNo = 0, kYes = 1;

// Titles. Each is granted under the number of its row.

struct Titles {
  std::set<int> owned, unseen;
  // 0 stands for no title.
  int worn = 0;

  void Fields(auto& f) { f("owned", owned, "unseen", unseen, "worn", worn); }
};

ByteArray Describe(const Role& role, int title) {
  const auto row = Find<G::TitelPo>(title);
  const int unseen = role.Of<Titles>().unseen.contains(title);
  return Bytes(Varint{title}, role.id, Varint{title}, Varint{row->quality}, Varint{unseen}, Now(), std::int64_t{0},
               TextOf(row->nameId));
}

std::int64_t PowerOfTitle(const Role& role, int title) {
  return G::RoleAttributeType::GetBattlePower(Find<G::TitelPo>(title)->attribute, role.clan);
}

void SendTitles(Session& session, Role& role) {
  std::vector<ByteArray> titles;
  for (const int title : role.Of<Titles>().owned) {
    titles.push_back(Bytes(Describe(role, title), PowerOfTitle(role, title)));
  }
  session.Answer(ProtocolOut::CMD_TITLE_INFO, Short(titles.size()), titles);
}

// Call it after the change, since it reads the worn and unseen titles from the role. With both
// flags at kNo it tells only of a change in what is worn. The title needs a row in the table.
G::GamePacket TitleNews(const Role& role, int title, std::uint8_t added, std::uint8_t removed = kNo) {
  return Packet(ProtocolOut::CMD_TITLE_ATTR, Describe(role, title), added, removed, Varint{role.Of<Titles>().worn},
                TextOf(Find<G::TitelPo>(title)->nameId), PowerOfTitle(role, title));
}

void GrantTitle(Session& session, Role& role, int title) {
  role.Of<Titles>().owned.insert(title);
  role.Of<Titles>().unseen.insert(title);
  session.Send(TitleNews(role, title, kYes));
  SendStrength(session, role);
}

void TakeTitle(Session& session, Role& role, int title) {
  Titles& own = role.Of<Titles>();
  // A title that isn't owned ends here without a message, so HonourTheFirst can call this each
  // time for whoever leads no guild.
  if (own.owned.erase(title) == 0) return;
  own.unseen.erase(title);
  // A lost title can't stay worn, and this comes before the news so that the news already carries
  // 0.
  if (own.worn == title) own.worn = 0;
  const auto news = TitleNews(role, title, kNo, kYes);
  session.Send(news);
  ShowOthers(role, news);
  SendStrength(session, role);
}

bool UseForTitle(Session& session, Role& role, const G::NewItemPo& item, int) {
  // A title that is already owned is refused, and false tells the caller that the item had no
  // effect.
  if (role.Of<Titles>().owned.contains(item.useValue)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL), false;
  GrantTitle(session, role, item.useValue);
  return true;
}

// The first one comes at a level where no errand leads the hero: it would cover what that asks for.
void GrantFirstTitle(Session& session, Role& role) {
  constexpr int kFirst = 1, kLevel = 4;
  // Reaching level 4 or any later one will do, so a role that skips a level still gets it. Honour
  // keeps it from coming twice.
  if (role.level >= kLevel) Honour(session, role, kFirst);
}

int WealthOf(const Role& role) {
  constexpr int kEachLevel = 10'000;  // common people have none to show
  // For common people the wealth is made up from the level: level 30 counts as 300,000.
  return role.common ? role.level * kEachLevel : Held(role, G::ResourcePointType::COPPER);
}

// Whoever is the first of all, or of a guild.
void HonourTheFirst(Session& session, Role& role) {
  constexpr int kStrongest = 3, kLeader = 7, kRichest = 8;
  if (role.veteran || !IsOpen(role, G::OpenSystemType::OPEN_SYSTEM_RANK)) return;
  const auto isFirst = [&](auto value) {
    // Only a greater value stands in the way, so equals share the honour: with powers of 900, 900
    // and 800 the first two both get it. The role's own place among the people does no harm
    // either.
    return std::ranges::none_of(People(), [&](const auto& other) { return value(*other) > value(role); });
  };
  const Guild& guild = GuildOf(role);
  if (isFirst([](const Role& one) { return PowerOf(one); })) Honour(session, role, kStrongest);
  if (isFirst(WealthOf)) Honour(session, role, kRichest);
  // The guild's number is tested first, because at() throws for a role that isn't among the
  // members. Unlike the other two titles, which stay once granted, this one is taken back when the
  // lead is lost.
  const bool leads = guild.id != 0 && guild.members.at(role.id).rank == G::GangPosition::GANG_LEADER;
  leads ? Honour(session, role, kLeader) : TakeTitle(session, role, kLeader);
}

void ShowWorn(Session& session, const Role& role, int changed) {
  const auto news = TitleNews(role, changed, kNo);
  session.Send(news);
  ShowOthers(role, news);
}

void WearTitle(Session& session, Role& role, ByteArray& command) {
  const int title = command.ReadInt();
  if (!role.Of<Titles>().owned.contains(title)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  role.Of<Titles>().worn = title;
  ShowWorn(session, role, title);
}

void TakeOffTitle(Session& session, Role& role, ByteArray& command) {
  const int title = command.ReadInt();
  // Without the test for 0, a command with 0 would match a role that wears nothing, and the news
  // would look for a title of that number.
  if (title == 0 || role.Of<Titles>().worn != title) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  role.Of<Titles>().worn = 0;
  ShowWorn(session, role, title);
}

void SeeTitles(Session& session, Role& role, ByteArray&) {
  role.Of<Titles>().unseen.clear();
  session.Answer(ProtocolOut::CMD_TITLE_CHECK);
}

int OfTitles(const Role& role, int attribute) {
  int sum = 0;
  // All owned titles count, whether worn or not.
  for (const int title : role.Of<Titles>().owned) sum += Part(Find<G::TitelPo>(title)->attribute, attribute);
  return sum;
}

// The state level begins when its page opens.

struct State {
  int level = 1;

  void Fields(auto& f) { f("level", level); }
};

int OfState(const Role& role, int attribute) {
  // While the page is closed StateLevel gives 0, and a level without a row adds nothing.
  const auto row = Find<G::StateLevelPo>(StateLevel(role));
  return row ? Part(row->attribute, attribute) : 0;
}

void SendState(Session& session, Role& role) {
  if (const int level = StateLevel(role); level > 0) session.Answer(S2CRoleLv2Up{level});
}

void RaiseState(Session& session, Role& role, const C2SRoleLv2Up&) {
  const int level = StateLevel(role);
  if (level == 0 || !Find<G::StateLevelPo>(level + 1)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // The price stands in the row of the level that is left: going from 3 to 4 costs the stateExp of
  // row 3. Paying comes after the other checks, so nothing is taken for a step that doesn't exist.
  if (!Pay(session, role, G::ResourcePointType::STATE_EXP, Find<G::NewLvConfigPo>(level)->stateExp)) return;
  role.Of<State>().level = level + 1;
  SendState(session, role);
  SendStrength(session, role);
}

// What the role prefers.

struct Preferences {
  std::map<int, int> values;

  void Fields(auto& f) { f("values", values); }
};

void Prefer(Session&, Role& role, const C2SRoleConfig& asked) {
  // Merges into what is noted: keys that aren't sent keep their values, and of a key sent twice
  // the last one counts.
  for (const auto& pair : asked.config) role.Of<Preferences>().values[pair.key] = pair.value;
}

void SendPreferences(Session& session, Role& role) {
  S2CRoleConfig all{.isClear = true};
  for (const auto& [key, value] : role.Of<Preferences>().values) all.config.push_back({key, value});
  session.Answer(all);
}

// The world, and the help for those who are behind it.

void TellWorldLevel(Session& session, Role& role) {
  // Only the part above 100 is sent: a bonus of 150 goes out as 50.
  const int day = WorldAge(), bonus = G::StateLvProxy::BonusOf(role.level, day) - 100;
  session.Answer(ProtocolOut::CMD_EXP_ADDREDUCE_SERVERLV, Short(day), Short(G::StateLvProxy::LimitOn(day)),
                 Byte(bonus));
}

void TellBuffs(Session&, Role& role, ByteArray& command) {
  // Asked about any other body, it stays silent.
  if (command.ReadInt() == role.body) TellSpurt(role);
}

// What others see.

std::vector<View> views;

S2CFindRoleData Looks(const Role& role, const C2SFindRoleData& asked) {
  const Role* known = Known(asked.roleId);
  // For an unknown id the asker's own looks are sent, under the id that was asked for.
  const Role& other = known ? *known : role;
  const Guild& guild = GuildOf(other);
  const WornTitle title = TitleOf(other);
  S2CFindRoleData looks{.roleId = asked.roleId,
                        .bodylId = other.Model(),
                        .weaponId = other.Weapon(),
                        .titleId = title.row,
                        .titleName = title.name,
                        .power = PowerOf(other),
                        .level = other.level,
                        .name = other.name,
                        .career = other.clan,
                        .guildName = guild.name,
                        .lv2 = StateLevel(other),
                        .vipLv = VipLevel(other),
                        .fieldMap = asked.fieldMap};
  if (guild.id != 0) looks.guildTitle = guild.members.at(other.id).rank;
  for (const auto& [id, value] : AttributesOf(other)) looks.attMsg.push_back({id, value});
  // The views run last, in the order in which OnLook added them, so they find the other fields
  // filled and may change them.
  for (const auto view : views) view(other, looks);
  return looks;
}

S2CModulePower Power(const Role& role, const C2SModulePower& asked) {
  return {New<ModulePowerMsg>(asked.modulePowerType, PowerOf(role, asked.modulePowerType))};
}

}  // namespace

// 0 means that the page isn't open yet, whatever level is noted. Read the level through this
// rather than from State, which starts at 1.
int StateLevel(const Role& role) {
  return IsOpen(role, G::OpenSystemType::OPEN_SYSTEM_STATELV) ? role.Of<State>().level : 0;
}

void OnLook(View view) { views.push_back(view); }

WornTitle TitleOf(const Role& role) {
  // With nothing worn there is no row, and the result is an empty WornTitle.
  const auto row = Find<G::TitelPo>(role.Of<Titles>().worn);
  return row ? WornTitle{row->id, TextOf(row->nameId)} : WornTitle();
}

// Does nothing for an owned title, so it can be called again and again without marking the title
// unseen or sending news once more.
void Honour(Session& session, Role& role, int title) {
  if (!role.Of<Titles>().owned.contains(title)) GrantTitle(session, role, title);
}

void ServeRole(GameServer& server) {
  constexpr int kTitleItem = 217003;
  OnUse(kTitleItem, UseForTitle);
  server.OnRole(Looks);
  server.OnRole(Power);
  server.OnRole(Prefer);
  server.OnRole(RaiseState);
  server.OnRole(
      {{ProtocolIn::CMD_EXP_ADDREDUCE_SERVERLV, [](Session& s, Role& role, auto&) { TellWorldLevel(s, role); }},
       {ProtocolIn::CMD_MAP_BUFF, TellBuffs},
       {ProtocolIn::CMD_ROLE_TITLE_CHECK_IN, SeeTitles},
       {ProtocolIn::CMD_ROLE_TITLE_LOAD, WearTitle},
       {ProtocolIn::CMD_ROLE_TITLE_UNLOAD, TakeOffTitle}});
  for (const auto tell : {SendTitles, SendPreferences}) server.OnEntry(tell);
  for (const auto tell : {SendState, TellWorldLevel}) server.Follow(tell);
  OnLevelUp(GrantFirstTitle);
  // The time is in milliseconds, so this runs once a minute.
  server.Every(60'000, HonourTheFirst);
  AddStrength(OfTitles, G::PowerType::TITLE_ALL);
  AddStrength(OfState);
  server.OnPromotion([](Role& role) {
    // Replaces all titles the role had: 1 and 5 are owned, 1 is worn and 5 is still unseen. No
    // session is at hand here, so nothing is sent.
    role.Of<Titles>() = {.owned = {1, 5}, .unseen = {5}, .worn = 1};
    role.Of<State>().level = 6;
  });
  ServePersonality(server);
  ServeRanks(server);
}
