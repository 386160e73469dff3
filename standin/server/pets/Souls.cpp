/*
 * Keeps a role's awakened souls by id and serves the requests that wake, feed and teach them.
 * Feeding raises levels until a skill falls due; teaching that skill lets feeding go on, so the
 * two take turns. A request is checked first, then paid, and after that the soul changes and the
 * whole list and the strength are sent anew. The strength draws on the levels and on the skills
 * taught, and two of these skills also sway blows by chance.
 */
#include "standin/server/pets/Souls.h"

#include "config/records/NewItemPo.h"
#include "config/records/PassiveSkillPo.h"
#include "config/records/SoulLevelPo.h"
#include "config/records/SoulPo.h"
#include "features/pets/SoulProxy.h"
#include "net/messages/Pets.h"
#include "standin/server/Belongings.h"
#include "standin/server/Dice.h"
#include "standin/server/Growth.h"
#include "util/Lists.h"

// Warrior souls are awakened, fed, and taught a skill before they grow on.

namespace {

using G::Find;
using namespace msg;

struct Soul {
  int level = 1, exp = 0;
  // Skills of this level or lower count as taught, so one number holds them all; 0 means none yet.
  int skill = 0;  // the level of the last skill that it was taught

  void Fields(auto& f) { f("level", level, "exp", exp, "skill", skill); }
};

struct WarriorSouls {
  std::map<int, Soul> awake;

  void Fields(auto& f) { f("awake", awake); }
};

void SendSouls(Session& session, Role& role) {
  S2CWarriorSoulList all;
  for (const auto& [id, soul] : role.Of<WarriorSouls>().awake) {
    all.warriorSoul.push_back({id, soul.level, soul.exp, soul.skill});
  }
  session.Answer(all);
}

int OfSouls(const Role& role, int attribute) {
  int sum = 0;
  for (const auto& [id, soul] : role.Of<WarriorSouls>().awake) {
    sum += Part(G::SoulProxy::GetBasicAttributeByQuality(soul.level, Find<G::SoulPo>(id)->quality), attribute);
  }
  return sum;
}

int OfSoulSkills(const Role& role) {
  int power = 0;
  for (const auto& [id, soul] : role.Of<WarriorSouls>().awake) {
    for (const auto& skill : G::SoulProxy::Skills(Find<G::SoulPo>(id))) {
      if (skill.level <= soul.skill) power += Find<G::PassiveSkillPo>(skill.id)->power;
    }
  }
  return power;
}

// One soul with the skill is enough, and several don't add up.
bool HasTaught(const Role& role, int skill) {
  return std::ranges::any_of(role.Of<WarriorSouls>().awake, [skill](const auto& entry) {
    const auto& [id, soul] = entry;
    return std::ranges::any_of(G::SoulProxy::Skills(Find<G::SoulPo>(id)),
                               [&](const auto& taught) { return taught.id == skill && taught.level <= soul.skill; });
  });
}

int ByChance(const Role& role, int skill) {
  constexpr int kSeldom = 5, kPercent = 20;
  // Static, so all roles and both skills draw from one sequence. It is thrown only for a role that
  // was taught the skill.
  static Dice dice(23);
  return HasTaught(role, skill) && dice(1, kSeldom) == 1 ? kPercent : 0;
}

// The skill that it must learn now, counted from 1; 0 for none.
int SkillToLearn(const G::SoulPo& row, const Soul& soul) {
  // Say the skills stand at levels 10 and 20. A soul of level 10 with `skill` 0 must learn number
  // 1; once `skill` is 10 the answer is 0 until it reaches level 20.
  int number = 0;
  for (const auto& skill : G::SoulProxy::Skills(G::Row<G::SoulPo>(&row))) {
    ++number;
    if (skill.level <= soul.level && skill.level > soul.skill) return number;
  }
  return 0;
}

void Awaken(Session& session, Role& role, const C2SWarriorSoulOpen& asked) {
  auto& awake = role.Of<WarriorSouls>().awake;
  const auto row = Find<G::SoulPo>(asked.warriorSoulId);
  // A soul that isn't awake fails its gate whatever the level asked, and a row without gates
  // passes.
  const auto hasGrown = [&](const G::SoulLevelGate& other) {
    const auto found = awake.find(other.id);
    return found != awake.end() && found->second.level >= other.level;
  };
  if (!row || awake.contains(row->id) ||
      !std::ranges::all_of(G::ReadEntries<G::SoulLevelGate>(row->unLockSoul), hasGrown)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  // Payment comes last among the conditions, so that a refused request costs nothing.
  if (!Pay(session, role, row->typeValue)) return;
  awake[row->id] = {};
  SendSouls(session, role);
  SendStrength(session, role);
}

void Feed(Session& session, Role& role, const C2SWarriorSoulUp& asked) {
  Soul* soul = Owned(session, role.Of<WarriorSouls>().awake, asked.warriorSoulId);
  if (!soul) return;
  // Null while a skill is due or when no higher level exists. It reads the soul afresh, so it must
  // be called again after each level.
  const auto next = [&] {
    const bool waits = SkillToLearn(*Find<G::SoulPo>(asked.warriorSoulId), *soul) > 0;
    return waits ? nullptr : Find<G::SoulLevelPo>(soul->level + 1);
  };
  const bool isFood = std::ranges::count(G::SoulProxy::kExpItems, asked.upByItemId) > 0 && asked.upByItemCount > 0;
  if (!isFood || !next()) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, asked.upByItemId, asked.upByItemCount)) return;
  soul->exp += Find<G::NewItemPo>(asked.upByItemId)->useValue2 * asked.upByItemCount;
  // With 270 exp and rows that ask 100 and then 150, it gains two levels and keeps 20. If a skill
  // falls due after the first, it stops there and keeps 170 for a later feeding.
  for (auto row = next(); row && soul->exp >= row->Exp; row = next()) {
    soul->exp -= row->Exp;
    ++soul->level;
  }
  SendSouls(session, role);
  SendStrength(session, role);
}

void Teach(Session& session, Role& role, const C2SWarriorSoulSkillOpen& asked) {
  Soul* soul = Owned(session, role.Of<WarriorSouls>().awake, asked.warriorSoulId);
  if (!soul) return;
  const auto row = Find<G::SoulPo>(asked.warriorSoulId);
  const int number = SkillToLearn(*row, *soul);
  if (number == 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // In the order of the skills, since `number` counts both from 1.
  const G::Cell prices[] = {row->unLockSkill1, row->unLockSkill2, row->unLockSkill3, row->unLockSkill4};
  if (!Pay(session, role, G::At1(prices, number, G::Cell()))) return;
  // The level is kept, not the number, because the other functions compare levels.
  soul->skill = G::SoulProxy::GetSkillId(row, number).level;
  SendSouls(session, role);
  SendStrength(session, role);
}

}  // namespace

int SoulsInBlow(const Role& role) { return ByChance(role, 410751); }
int SoulsAgainstBlow(const Role& role) { return ByChance(role, 410752); }

void ServeSouls(GameServer& server) {
  server.OnRole(Awaken);
  server.OnRole(Feed);
  server.OnRole(Teach);
  server.OnEntry(SendSouls);
  AddStrength(OfSouls, kPowerOfSouls, OfSoulSkills);
  server.OnPromotion([](Role& role) {
    // Replaces whatever was awake, so that soul 1 alone is left.
    role.Of<WarriorSouls>() = {.awake = {{1, {.level = 2, .exp = 90, .skill = 2}}}};
    for (const Stack& stack : {Stack{109002, 30}, Stack{109005, 20}}) {
      role.items[FreeSlot(role, Container::Bag)] = stack;
    }
  });
}
