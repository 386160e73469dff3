#include "standin/server/Growth.h"

#include <ranges>

#include "config/Entries.h"
#include "config/define/RoleType.h"
#include "config/records/EquipBasicPo.h"
#include "config/records/EquipPowerPo.h"
#include "config/records/LifeSkillsPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewPetPo.h"
#include "config/records/OpenSystemPo.h"
#include "config/records/SkillSeatPo.h"
#include "config/records/WuXueSkillPo.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/ErrorCode.h"
#include "net/messages/Cultivation.h"
#include "net/messages/Items.h"
#include "net/messages/Martial.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Bag.h"
#include "standin/server/Fights.h"
#include "standin/server/GameServer.h"
#include "standin/server/Role.h"
#include "standin/server/Tables.h"
#include "util/Lists.h"

namespace {

using G::Find;
using G::ProtocolOut;
using G::Varint;
using Feature = G::OpenSystemType;
using Container = G::ItemProxy::Container;

constexpr int kExperience = G::ResourcePointType::EXPERIENCE;

// Those without a row of their own, by the level that opens them.
constexpr std::pair<int, int> kFeatures[] = {
    {Feature::OPEN_SYSTEM_MAIN_UI_CENTERBOTTOM, 1},
    {Feature::OPEN_SYSTEM_TASK, 1},
    {Feature::OPEN_SYSTEM_FRIEND_MAIL, 1},
    {Feature::OPEN_SYSTEM_BUSINESS, 1},
    {Feature::OPEN_SYSTEM_BUSINESS_MAIN, 1},
    {Feature::OPEN_SYSTEM_BUSINESS_ITEM_MALL, 1},
    {Feature::OPEN_SYSTEM_STORE, 1},
    {Feature::OPEN_SYSTEM_STORE_MAIN, 1},
    {Feature::OPEN_SYSTEM_WAREHOUSE, 1},
    {Feature::OPEN_SYSTEM_MADICINE, 1},
    {Feature::OPEN_SYSTEM_TEAM, 2},
    {Feature::OPEN_SYSTEM_RANK, 3},
    {Feature::OPEN_SYSTEM_POWER, 4},
    {Feature::OPEN_SYSTEM_ROLE_POWERUP, 4},
    {Feature::OPEN_SYSTEM_NEW_PET, 5},
    {Feature::OPEN_SYSTEM_NEW_PET_INFO, 5},
    {Feature::OPEN_SYSTEM_NEW_PET_BATTLE, 5},
    {Feature::OPEN_SYSTEM_NEW_PET_SUMMON, 5},
    {Feature::OPEN_SYSTEM_NEW_PET_RANK_UP, 5},
    {Feature::OPEN_SYSTEM_NEW_PET_STAR_UP, 5},
    {Feature::OPEN_SYSTEM_CALLROBOT, 5},
    {Feature::OPEN_SYSTEM_HORSESELECT, 8},
    {Feature::OPEN_SYSTEM_JOINGANG, 20},
    {Feature::OPEN_SYSTEM_CREATEGANG, 20},
    {Feature::OPEN_SYSTEM_GUILD_MAIN, 20},
    {Feature::OPEN_SYSTEM_GUILD_MEMBER, 20},
};

std::vector<int> OpenAt(auto test) {
  std::vector<int> open;
  for (const auto& [feature, level] : kFeatures) {
    if (test(level)) open.push_back(feature);
  }
  for (const auto row : G::All<G::OpenSystemPo>()) {
    if (test(row->openLv)) open.push_back(row->id);
  }
  return open;
}

int Part(G::Cell attributes, int wanted) {
  int sum = 0;
  for (const auto& [id, value] : G::ReadEntries<G::Reward>(attributes)) sum += id == wanted ? value : 0;
  return sum;
}

int OfEquipment(const Role& role, int attribute) {
  using Po = G::EquipPowerPo;
  constexpr std::array kGains{&Po::awakeAtb1, &Po::awakeAtb2, &Po::awakeAtb3, &Po::awakeAtb4,
                              &Po::awakeAtb5, &Po::awakeAtb6, &Po::awakeAtb7, &Po::awakeAtb8};
  int sum = 0;
  for (const auto& [slot, stack] : role.items) {
    if (G::ItemProxy::ContainerOf(slot) != Container::Worn) continue;
    const int position = Find<G::NewItemPo>(stack.item)->subType - 1;
    sum += OfPiece(stack, attribute) + Part((*Find<Po>(role.positions.at(position))).*kGains.at(position), attribute);
  }
  return sum;
}

int OfPets(const Role& role, int attribute) {
  int sum = 0;
  for (const auto& [id, pet] : role.pets) {
    const auto row = Find<G::NewPetPo>(id);
    if (pet.position > 0) {
      sum += Part(row->basicAttribute, attribute) + Part(row->lvUpAttribute, attribute) * (pet.level - 1);
    }
  }
  return sum;
}

struct Base {
  int attribute, first, each;  // and what each further level adds
};

int OfLevel(std::span<const Base> bases, int attribute, int level) {
  const auto base = std::ranges::find(bases, attribute, &Base::attribute);
  return base->first + base->each * (level - 1);
}

// What everybody begins with, then the clan's own.
std::vector<int> ArtsOf(int clan) {
  std::vector arts{281900};
  for (const auto art : G::All<G::WuXueSkillPo>()) {
    if (art->career == clan) arts.push_back(art->id);
  }
  return arts;
}

// Those that were taken off.
void SendShelf(Session& session, const Role& role) {
  const auto arts = ArtsOf(role.clan);
  msg::S2CMartialBag shelf;
  for (std::size_t i = 0; i < std::min(arts.size(), role.arts.size()); ++i) {
    const int art = arts.at(i);
    const bool worn = std::ranges::count(role.arts | std::views::values, art) > 0;
    if (!worn) shelf.martialSkillMsg.push_back({art, art});
  }
  session.Answer(shelf);
}

void TakeOffArt(Session& session, Role& role, const msg::C2SDownSkillInPosition& asked) {
  const auto slot = role.arts.find(asked.positionId);
  if (slot == role.arts.end()) return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  slot->second = 0;
  session.Answer(msg::S2CDownSkillInPosition{.positionId = asked.positionId});
  SendShelf(session, role);
}

void PutOnArt(Session& session, Role& role, const msg::C2SAddSkillInPosition& asked) {
  const auto slot = role.arts.find(asked.positionId);
  const auto arts = ArtsOf(role.clan);
  const int art = static_cast<int>(asked.id);
  if (slot == role.arts.end() || std::ranges::count(arts, art) == 0) {
    return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  }
  slot->second = art;
  session.Answer(msg::S2CAddSkillInPosition{.positionId = asked.positionId, .id = asked.id});
  SendShelf(session, role);
}

void LearnCraft(Session& session, Role& role, G::ByteArray& command) {
  constexpr std::uint8_t kLearned = 1;
  const int kind = command.ReadByte();
  const auto craft = G::FirstWhere(G::All<G::LifeSkillsPo>(),
                                   [&](const auto& row) { return row->tab == kind && !role.crafts.contains(row->id); });
  if (!craft) return session.Refuse(G::ErrorCode::ERR_HAVESKILL);
  role.crafts.insert(craft->id);
  session.Answer(ProtocolOut::CMD_LIFESKILL_NEW, kLearned);
  SendCrafts(session, role);
}

void UseCraft(Session& session, Role& role, G::ByteArray& command) {
  const int kind = command.ReadInt();
  const auto craft = G::FirstWhere(G::All<G::LifeSkillsPo>(),
                                   [&](const auto& row) { return row->tab == kind && role.crafts.contains(row->id); });
  if (!craft) return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  if (!HasRoom(session, role)) return;
  Give(session, role, craft->itemId, 1);
  session.Answer(ProtocolOut::CMD_LIFESKILL_USE, Varint{craft->itemId});
}

}  // namespace

int OfPiece(const Stack& piece, int attribute) {
  constexpr int kWhole = 10'000;
  const auto row = Find<G::EquipBasicPo>(piece.item);
  const int stars = row ? G::At1(std::array{row->attribute1, row->attribute2, row->attribute3}, piece.star, 0) : 0;
  return Part(Find<G::NewItemPo>(piece.item)->atbExp, attribute) * (kWhole + stars) / kWhole;
}

int Strength(const Role& role, int attribute) {
  constexpr Base kBases[] = {{kLife, 200, 40}, {kAttack, 24, 6}, {kDefence, 4, 2}};
  return OfLevel(kBases, attribute, role.level) + OfEquipment(role, attribute) + OfPets(role, attribute);
}

int StrengthOf(const Creature& creature, int attribute) {
  constexpr Base kBases[] = {{kLife, 40, 25}, {kAttack, 12, 5}, {kDefence, 1, 2}};
  const auto row = Find<G::NewMonsterPo>(creature.row);
  if (row->npcType != G::RoleType::MONSTER && row->monsterType != G::RoleType::MONSTER) return 0;
  const int own = Part(row->batAttrExp, attribute);
  return own > 0 ? own : OfLevel(kBases, attribute, row->lv);
}

int PowerOf(const Role& role) {
  return Strength(role, kLife) / 4 + (Strength(role, kAttack) + Strength(role, kDefence)) * 5;
}

void SendStrength(Session& session, const Role& role) {
  constexpr int kTalents = 5, kOuterAttack = 7, kOuterDefence = 8;  // the talents are the first attributes
  const int life = Strength(role, kLife), attack = Strength(role, kAttack), defence = Strength(role, kDefence);
  std::map<int, int> values{{kLife, life}, {kOuterAttack, attack}, {kOuterDefence, defence}, {kAttack, attack}};
  values[kDefence] = defence;
  for (int talent = 1; talent <= kTalents; ++talent) values[talent] = 8 + role.level * 2;
  std::vector<G::ByteArray> attributes;
  for (const auto& [id, value] : values) attributes.push_back(Bytes(static_cast<std::uint8_t>(id), Varint{value}));
  session.Answer(ProtocolOut::CMD_PLAYER_ATTR, static_cast<std::int16_t>(attributes.size()), attributes);
  session.Answer(ProtocolOut::CMD_ROLE_ALLPOWER, std::int64_t{PowerOf(role)});
}

void GiveExperience(Session& session, Role& role, int gain) {
  int& held = role.points[kExperience];
  held += gain;
  const int before = role.level;
  for (auto row = Find<G::NewLvConfigPo>(role.level); row && held >= row->exp;
       row = Find<G::NewLvConfigPo>(role.level)) {
    held -= row->exp;
    ++role.level;
  }
  session.Answer(msg::S2CPointMsg{kExperience, held, gain, 0});
  if (role.level == before) return;
  SendArts(session, role);
  session.Answer(ProtocolOut::CMD_PLAYER_LEVEL, Varint{errand::kHero}, Varint{role.level});
  SendStrength(session, role);
  Heal(session, role, Strength(role, kLife));
  constexpr int kOpen = 1;
  for (const int id : OpenAt([&](int level) { return level > before && level <= role.level; })) {
    session.Answer(ProtocolOut::CMD_OPENEDSYATEM_SET, id, kOpen);
  }
}

void SendFeatures(Session& session, const Role& role) {
  const auto features = OpenAt([&](int level) { return level <= role.level; });
  session.Answer(ProtocolOut::CMD_OPENEDSYATEM_INFO, static_cast<int>(features.size()), features);
}

void SendArts(Session& session, Role& role) {
  const auto arts = ArtsOf(role.clan);
  msg::S2CMartialPosition slots;
  for (const auto seat : G::All<G::SkillSeatPo>()) {
    if (seat->career != role.clan || seat->needLv > role.level) continue;
    const int art = role.arts.try_emplace(seat->seat, G::At1(arts, seat->seat, 0)).first->second;
    msg::MartialSkillPositionMsg slot{seat->seat, role.level};
    if (art != 0) slot.martialSkillMsg = engine::New<msg::MartialSkillMsg>(art, art);
    slots.martialSkillPositionMsg.push_back(slot);
  }
  session.Answer(slots);
}

void SendCrafts(Session& session, const Role& role) {
  constexpr Varint kZero{0}, kLevel{1};
  constexpr std::int16_t kOne = 1;  // a count
  std::vector<G::ByteArray> crafts;
  for (const int id : role.crafts) {
    crafts.push_back(Bytes(Varint{Find<G::LifeSkillsPo>(id)->tab}, kLevel, kZero, kZero, kOne, Varint{id}));
  }
  session.Answer(ProtocolOut::CMD_LIFESKILL_PRE, static_cast<std::int16_t>(crafts.size()), crafts);
}

void ServeGrowth(GameServer& server) {
  server.OnRole({{G::ProtocolIn::CMD_LIFESKILL_NEW, LearnCraft}, {G::ProtocolIn::CMD_LIFESKILL_USE, UseCraft}});
  server.OnRole(PutOnArt);
  server.OnRole(TakeOffArt);
}
