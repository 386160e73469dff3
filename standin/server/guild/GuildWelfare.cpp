/*
 * Members give to their guild and get something back: donations raise its gold, gold raises its
 * level, the level limits which skills they can study, and chests and fragments are shared out.
 * Requests that cost something check first, then take payment, then change the state and tell
 * those concerned. Guild keeps what is common, such as pleas, gifts and chests, while Charity and
 * GuildSkills are kept with the role. AddGold and AddChest also serve code outside, and a timer
 * lets common members donate, give and ask.
 */
#include "config/Entries.h"
#include "config/define/SystemParamType.h"
#include "config/records/GuildBoxPo.h"
#include "config/records/InternalForcePo.h"
#include "config/records/StoneroomPo.h"
#include "config/records/SystemParamPo.h"
#include "features/guild/GangPowerProxy.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GuildDonateProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/role/StrongerProxy.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/guild/Guild.h"
#include "standin/server/mail/Mail.h"
#include "standin/server/recharge/Payments.h"
#include "standin/server/sidedungeons/SideDungeons.h"
#include "util/Lists.h"
#include "util/Text.h"

// What a guild and its members do for each other.

namespace {

using engine::New;
using Param = G::SystemParamType;
using namespace msg;

// What a member has given and asked for today.
struct Charity {
  Today<int> donations, fragments, pleas;

  void Fields(auto& f) { f("donations", donations, "fragments", fragments, "pleas", pleas); }
};

// The levels that it has learnt, by type.
struct GuildSkills {
  std::map<int, int> levels;

  void Fields(auto& f) { f("levels", levels); }
};

void KeepNewest(auto& records, auto record) {
  constexpr std::size_t kShown = 50;
  records.insert(records.begin(), std::move(record));
  // The newest is in front, so a 51st record drops off the end; min keeps a shorter list from
  // being filled up.
  records.resize(std::min(records.size(), kShown));
}

// Donations.

void Enter(Guild& guild, const Role& donor, int type) {
  // type counts from 1 and rewards from 0. Nothing is paid here: Donate does that before, while
  // common members enter theirs free of charge. The donor must be a member.
  const int money = G::GuildDonateProxy::Reward(type - 1).GuildMoney;
  *guild.members.at(donor.id).gold += money;
  KeepNewest(guild.donations, GuildDonateMsg{donor.name, type, NowInSeconds()});
  AddGold(guild, money);
}

// Common leaders make officials of those who give.
void Thank(Guild& guild, const Role& donor) {
  using Rank = G::GangPosition;
  const bool common = std::ranges::any_of(guild.members, [](const auto& entry) {
    return entry.second.rank == Rank::GANG_LEADER && Known(entry.first)->common;
  });
  // Only a plain member is raised, so whoever already has a rank keeps it, and a leader who plays
  // decides for himself.
  if (common && guild.members.at(donor.id).rank == Rank::MEMBER) Appoint(guild, donor.id, Rank::OFFICIAL);
}

void TellDonations(Session& session, Role& role) {
  session.Answer(S2CGuildRefresh{.guildParam = GuildParam::DONATE_COUNT, .donateCount = *role.Of<Charity>().donations});
}

void Donate(Session& session, Role& role, const C2SGuildDonate& asked) {
  using Proxy = G::GuildDonateProxy;
  Guild* guild = OwnGuild(session, role);
  if (!guild) return;
  const int kind = asked.type - 1;
  int& count = *role.Of<Charity>().donations;
  if (kind < 0 || kind >= std::ssize(Proxy::kCurrencies) || count >= Proxy::MaxDonateNum()) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  // Pay may fail, and then the day's count and the guild stay as they were. kind must have been
  // found in range before, as it is used as an index.
  if (!Pay(session, role, Proxy::kCurrencies.at(kind), Proxy::Cost(kind))) return;
  ++count;
  Give(session, role, G::ResourcePointType::GAMGCONTRIBUTION, Proxy::Reward(kind).GuildDonate);
  Enter(*guild, role, asked.type);
  TellDonations(session, role);
  Thank(*guild, role);
}

S2CGuildDonateList ListDonations(const Role& role, const C2SGuildDonateList&) { return {GuildOf(role).donations}; }

// Levels and skills.

void Rise(Session& session, Role& role, const C2SGuildUpLv&) {
  Guild* guild = OwnGuild(session, role, G::GangPowerProxy::POWER_GUILD_LEVEL_UP);
  if (!guild) return;
  const auto costs = G::GuildBuildingItem(G::GuildBuildingItem::kMainHall).CostGolds();
  // costs starts with the price of leaving level 1. With 9 prices a guild of level 9 pays the last
  // one, and at level 10 there is none left.
  if (guild->level > std::ssize(costs) || guild->gold < costs.at(guild->level - 1)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  // Taken before the level goes up, for the index depends on it.
  AddGold(*guild, -costs.at(guild->level - 1));
  ++guild->level;
  TellGuild(*guild, S2CGuildRefresh{.guildParam = GuildParam::GUILD_LV, .guildLv = guild->level});
}

G::Row<G::InternalForcePo> SkillRow(int type, int level) {
  constexpr int kRowsOfType = 10'000;
  // The id packs both numbers: type 3 at level 12 is row 30012.
  return G::Find<G::InternalForcePo>(type * kRowsOfType + level);
}

void Study(Session& session, Role& role, const C2SGuildSkillUp& asked) {
  const Guild* guild = OwnGuild(session, role);
  if (!guild) return;
  // A skill not learnt yet gets level 0 here, and a row for that level must exist, since it holds
  // the price of the first step.
  int& level = role.Of<GuildSkills>().levels[asked.type];
  const auto now = SkillRow(asked.type, level), next = SkillRow(asked.type, level + 1);
  const auto limit = G::GangProxy::SkillLimit(guild->level);
  if (!now || !next || asked.type > limit.Value0 || next->lv > limit.Value1) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  if (!Pay(session, role, now->lvUpCost)) return;
  ++level;
  session.Answer(S2CGuildSkillRefresh{New<GuildSkillMsg>(GuildSkillMsg{asked.type, level})});
  // Comes after the level has gone up, because OfSkills works out its bonuses from the levels.
  SendStrength(session, role);
}

int OfSkills(const Role& role, int attribute) {
  int sum = 0;
  for (const auto& [type, level] : role.Of<GuildSkills>().levels) {
    const auto row = SkillRow(type, level);
    // An entry may be there for a type without a row, as Study makes one before it checks.
    if (!row) continue;
    // With "1|0|50,2|0|30", attribute 2 gets 30. Several bonuses to one attribute add up, and the
    // kind isn't looked at.
    G::text::EachPiece(row->effectParam.Text(), ',', [&](std::string_view bonus) {
      const auto numbers = G::text::Ints(bonus, '|');  // attribute, kind, value
      if (numbers.at(0) == attribute) sum += numbers.at(2);
    });
  }
  return sum;
}

// Chests.

// Whose share still waits. Chests from before his joining are none of his.
bool Waits(const GuildChest& chest, const Role& role) {
  const int lasts = G::Find<G::GuildBoxPo>(chest.kind)->lifeTime;
  const bool isHis = chest.made >= GuildOf(role).members.at(role.id).joined;
  // made and lifeTime are in seconds: a chest of 1,000 that lasts 600 waits until 1,599. One made
  // in the very second he joined is his.
  return isHis && !chest.taken.contains(role.id) && chest.made + lasts > NowInSeconds();
}

bool HasChest(const Role& role) {
  return std::ranges::any_of(GuildOf(role).chests, [&](const auto& chest) { return Waits(chest, role); });
}

// The last one runs out, and one may come while he has no line.
void TellChest(Session& session, Role& role) {
  if (!MyGuild(role)) return;
  session.Answer(S2CGuildRefresh{.guildParam = GuildParam::IS_OPEN_BOX, .isOpenBox = HasChest(role)});
}

void ListChests(Session& session, Role& role, const C2SFindGuildBox&) {
  S2CFindGuildBox list;
  const Guild& guild = GuildOf(role);
  for (const auto& [giver, count] : guild.luck) list.guildBoxRankMsg.push_back({giver, count});
  for (const GuildChest& chest : guild.chests) {
    if (Waits(chest, role)) list.guildBoxMsg.push_back({chest.kind, chest.giver, chest.made});
  }
  session.Answer(list);
}

void OpenChests(Session& session, Role& role, const C2SGetGuildBox&) {
  Guild* guild = OwnGuild(session, role);
  // Room is asked for once, before all the chests, and not again for each.
  if (!guild || !HasRoom(session, role)) return;
  S2CGetGuildBox opened;
  for (GuildChest& chest : guild->chests) {
    if (!Waits(chest, role)) continue;
    // The chest stays in the list for the others; his id marks it as emptied for him alone.
    chest.taken.insert(role.id);
    const auto& award = G::Find<G::GuildBoxPo>(chest.kind)->award;
    Give(session, role, award);
    opened.guildBoxMsg.push_back({chest.kind, chest.giver, chest.made});
    for (const auto& [item, count] : G::ReadEntries<G::Reward>(award)) {
      opened.guildBoxMsg.back().itemRewardMsg.push_back({item, count});
    }
  }
  session.Answer(opened);
}

// Help with fragments of the stone rooms.

int PleasLeft(const Role& role) { return G::ParamInt(Param::GuildHelpMeNum) - *role.Of<Charity>().pleas; }

Role* PleaderOf(const Guild& guild, const GuildHelpInfoMsg& plea) {
  // Found by id, so that an asker with a new name is still found; ListPleas then shows that name.
  const auto pleader = guild.pleaders.find(plea.id);
  if (pleader == guild.pleaders.end()) return KnownByName(plea.reqRoleName.Text());  // it was saved without
  return Known(pleader->second);                                                     // none once the role is gone
}

S2CGetGuildHelpList ListPleas(const Role& role, const C2SGetGuildHelpList&) {
  const Guild& guild = GuildOf(role);
  S2CGetGuildHelpList list{guild.pleas, *role.Of<Charity>().fragments};
  for (auto& plea : list.helpInfoMsg) {
    // Filled in for the viewer: how many of the fragment he holds himself.
    plea.ownerNum = Held(role, plea.fragId);
    if (const Role* pleader = PleaderOf(guild, plea)) plea.reqRoleName = pleader->name;
  }
  return list;
}

std::vector<int> FragmentsOf(const G::StoneroomPo& room) {
  return G::text::Ints(room.fragment, '|', G::text::Bad::Skip);
}

S2CGetStoneRoomListMsg ListRooms(const Role& role, const C2SGetStoneRoomListMsg&) {
  S2CGetStoneRoomListMsg list{.helpReqNum = *role.Of<Charity>().pleas};
  for (const auto room : G::All<G::StoneroomPo>()) {
    // Counts kinds and not pieces: three of one fragment and none of another make 1.
    const auto owned = std::ranges::count_if(FragmentsOf(*room), [&](int id) { return Held(role, id) > 0; });
    list.stoneInfo.push_back({room->id, HasDelved(role, room->id), static_cast<int>(owned)});
  }
  return list;
}

bool AsksFor(const Role& role, int fragment) {
  const Guild& guild = GuildOf(role);
  return std::ranges::any_of(
      guild.pleas, [&](const auto& plea) { return plea.fragId == fragment && PleaderOf(guild, plea) == &role; });
}

S2CGetStoneFragListMsg ListFragments(const Role& role, const C2SGetStoneFragListMsg& asked) {
  S2CGetStoneFragListMsg list{.stoneId = asked.stoneId};
  const auto room = G::Find<G::StoneroomPo>(asked.stoneId);
  // An unknown room is answered with an empty list.
  for (const int id : room ? FragmentsOf(*room) : std::vector<int>()) {
    list.fragInfo.push_back({id, Held(role, id), AsksFor(role, id)});
  }
  return list;
}

void Plead(Guild& guild, const Role& role, int room, int fragment) {
  // The number is raised first and the second line uses it as the key: after plea 7 both get 8.
  // New pleas go to the end, so the oldest is in front, which LetMatesLive relies on.
  guild.pleas.push_back({++guild.newestPlea, room, fragment, HasDelved(role, room), 0, role.name});
  guild.pleaders[guild.newestPlea] = role.id;
}

void AskForFragment(Session& session, Role& role, const C2SReqStoneFrag& asked) {
  Guild* guild = OwnGuild(session, role);
  const auto room = G::Find<G::StoneroomPo>(asked.stoneId);
  if (!guild) return;
  const bool known = room && std::ranges::count(FragmentsOf(*room), asked.fragId) > 0;
  if (!known || PleasLeft(role) <= 0 || AsksFor(role, asked.fragId)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  Plead(*guild, role, asked.stoneId, asked.fragId);
  session.Answer(S2CReqStoneFrag{asked.stoneId, asked.fragId, ++*role.Of<Charity>().pleas});
  // Each one online gets a list of his own, as what he holds and has given differs from the
  // others.
  for (const auto& [id, member] : guild->members) {
    if (const SessionPtr other = Online(id)) other->Answer(ListPleas(*other->role, {}));
  }
}

// Who is away finds it in a letter.
void HandOver(Guild& guild, const Role& donor, GuildHelpInfoMsg plea) {
  // plea is a copy, and the asker is looked up before anything is erased, as his entry is gone
  // afterwards. If the role no longer exists, the plea still goes, but no gift is recorded.
  Role* asker = PleaderOf(guild, plea);
  std::erase_if(guild.pleas, [&](const auto& one) { return one.id == plea.id; });
  guild.pleaders.erase(plea.id);
  if (!asker) return;
  KeepNewest(guild.gifts, DonorRecordMsg{NowInSeconds(), donor.name, asker->name, plea.stoneId, plea.fragId});
  // Common members get the record alone and not the fragment.
  if (asker->common) return;
  if (const SessionPtr session = Online(asker->id)) {
    Give(*session, *asker, plea.fragId, 1);
    session->Answer(ListPleas(*asker, {}));
    return TellFragment(*session, *asker, plea.fragId);
  }
  Post(*asker, "帮会互助", donor.name + "送来了你求助的石室残片。", std::to_string(plea.fragId) + "|1");
}

void Help(Session& session, Role& role, const C2SDonorFrag& asked) {
  Guild* guild = OwnGuild(session, role);
  if (!guild) return;
  int& count = *role.Of<Charity>().fragments;
  const auto plea = std::ranges::find(guild->pleas, asked.id, &GuildHelpInfoMsg::id);
  if (plea == guild->pleas.end()) return session.Refuse(ErrorCode::ERR_GUILDHELP_ID);  // somebody was quicker
  if (PleaderOf(*guild, *plea) == &role) return session.Refuse(ErrorCode::ERR_GUILDHELP_UNMYSELF);
  if (count >= G::ParamInt(Param::GuildHelpNum)) return session.Refuse(ErrorCode::ERR_GUILDHELP_GIVE);
  // The fragment itself is the price, so he must hold one.
  if (!Pay(session, role, plea->fragId, 1)) return;
  TellFragment(session, role, plea->fragId);
  // The plea is erased in this call, so the iterator mustn't be read afterwards; the answer takes
  // the id from asked.
  HandOver(*guild, role, *plea);
  Give(session, role, G::Cell(G::Param(Param::GuildHelpAward)));
  session.Answer(S2CDonorFrag{asked.id, ++count});
}

S2CGetDonorRecord ListGifts(const Role& role, const C2SGetDonorRecord&) { return {GuildOf(role).gifts}; }

// One of the common members after the other donates, gives to whoever has asked longest, or asks for something.
void LetMatesLive(Session&, Role& role) {
  // Shared by all guilds and kept between calls. With 4 mates, turn 5 becomes 6 and chooses index
  // 2.
  static int turn = 0;
  Guild* guild = MyGuild(role);
  const auto rooms = G::All<G::StoneroomPo>();
  if (!guild || rooms.empty()) return;
  std::vector<const Role*> mates;
  for (const auto& [id, member] : guild->members) {
    if (const Role* one = Known(id); one && one->common) mates.push_back(one);
  }
  if (mates.empty()) return;
  const Role& mate = *mates.at(static_cast<std::size_t>(++turn) % mates.size());
  Enter(*guild, mate, 1);
  const auto ofPlayer = [&](const auto& plea) {
    const Role* asker = PleaderOf(*guild, plea);
    return asker && !asker->common;
  };
  // Pleas of common members are passed over, so that their gifts go to those who play.
  const auto plea = std::ranges::find_if(guild->pleas, ofPlayer);
  if (plea != guild->pleas.end()) return HandOver(*guild, mate, *plea);
  // A mate whose plea is still open doesn't add another.
  if (std::ranges::any_of(guild->pleaders, [&](const auto& one) { return one.second == mate.id; })) return;
  const auto fragments = FragmentsOf(*rooms.front());
  // The same number chooses the fragment, so that the requests vary: turn 7 with 4 fragments gives
  // index 3.
  Plead(*guild, mate, rooms.front()->id, fragments.at(static_cast<std::size_t>(turn) % fragments.size()));
}

}  // namespace

void DescribeWelfare(const Role& role, LoginGuildMsg& login) {
  login.donateCount = *role.Of<Charity>().donations;
  login.isOpenBox = HasChest(role);
  for (const auto& [type, level] : role.Of<GuildSkills>().levels) login.guildSkillMsg.push_back({type, level});
}

void AddGold(Guild& guild, int gold) {
  // gold may be negative, as in Rise, and isn't checked here; whoever takes gold must first see
  // that there is enough.
  guild.gold += gold;
  TellGuild(guild, S2CGuildRefresh{.guildParam = GuildParam::GOLD, .gold = guild.gold});
}

void AddChest(Guild& guild, int kind, const std::string& giver) {
  constexpr int kMostParam = 643;
  ++guild.luck[giver];
  guild.chests.push_back({.kind = kind, .made = NowInSeconds(), .giver = giver});
  // One chest is added at a time, so one is dropped at most. The oldest goes, even if some haven't
  // opened it.
  if (std::ssize(guild.chests) > G::ParamInt(kMostParam)) guild.chests.erase(guild.chests.begin());
  // The same for everybody, as nobody has opened the new chest yet.
  TellGuild(guild, S2CGuildRefresh{.guildParam = GuildParam::IS_OPEN_BOX, .isOpenBox = true});
}

void ServeGuildWelfare(GameServer& server) {
  constexpr int kMinute = 60'000;
  server.OnRole(AskForFragment);
  server.OnRole(Donate);
  server.OnRole(Help);
  server.OnRole(ListChests);
  server.OnRole(ListDonations);
  server.OnRole(ListFragments);
  server.OnRole(ListGifts);
  server.OnRole(ListPleas);
  server.OnRole(ListRooms);
  server.OnRole(OpenChests);
  server.OnRole(Rise);
  server.OnRole(Study);
  server.OnRole<C2SGetInernalForceInfo>([](Session& s, Role&, const auto&) { s.Answer(S2CGetInernalForceInfo()); });
  for (const auto tell : {TellDonations, TellChest}) server.Follow(tell);
  server.Every(kMinute, LetMatesLive);
  AddStrength(OfSkills, G::PowerType::INTERNALFORCE_ALL);
  server.OnPromotion([](Role& role) { Pack(role, {{126101, 2}, {126102, 1}, {126201, 1}}); });
  OnPayment([](Session&, Role& role, const G::RechargePo&) {
    constexpr int kOfPayment = 2;
    if (Guild* guild = MyGuild(role)) AddChest(*guild, kOfPayment, role.name);
  });
}
