/*
 * Handles two kinds of state that a role carries: numbered stages with entries drawn by weight,
 * and personality values that unlock buffs to wear. ServePersonality ties the handlers to their
 * commands and to entry, and adds OfStages to what makes up the role's strength. A stage is begun,
 * drawn anew and kept through ChangeStage, which ends in SendStage and SendStrength. Which buffs
 * are unlocked isn't stored: IsUnlocked works it out from the values whenever buffs are listed,
 * put on or checked after a reset.
 */
#include "standin/server/role/Personality.h"

#include "config/Entries.h"
#include "config/records/CharacterEffectPo.h"
#include "config/records/CharacterPo.h"
#include "config/records/RoleStepAtbPo.h"
#include "standin/server/Dice.h"
#include "standin/server/Growth.h"
#include "standin/server/Listed.h"
#include "util/Lists.h"

namespace {

using G::Find;

// Stages, each with entries that are drawn, and drawn anew until the role keeps them.

struct Stage {
  int draws = 0;
  // Only what is kept counts in OfStages. What is drawn is an offer, which the next draw replaces.
  std::vector<int> kept, drawn;

  void Fields(auto& f) { f("draws", draws, "kept", kept, "drawn", drawn); }
};

struct Stages {
  std::map<int, Stage> all;

  void Fields(auto& f) { f("all", all); }
};

// One dice serves all roles and stages, so each draw moves it on for the next. The weights stand
// in the order of the rows, so the index that comes back picks its row. A stage without rows gives
// an empty list.
std::vector<int> DrawEntry(int stage) {
  static Dice dice(7);
  const auto rows = G::Where(G::All<G::RoleStepAtbPo>(), [stage](const auto& row) { return row->step == stage; });
  std::vector<int> weights;
  for (const auto& row : rows) weights.push_back(row->weight);
  if (rows.empty()) return {};
  return {rows.at(dice.ByWeight(weights))->id};
}

void SendStage(Session& session, const Role& role, int number) {
  const Stage& stage = role.Of<Stages>().all.at(number);
  session.Answer(ProtocolOut::CMD_STAGE_INFO, std::int16_t{1}, Byte(number), Varint{stage.draws}, Listed(stage.kept),
                 Listed(stage.drawn));
}

enum class StageDeed { Begin, Draw, Keep };

template <StageDeed kDeed>
void ChangeStage(Session& session, Role& role, ByteArray& command) {
  const int number = command.ReadByte();
  auto& stages = role.Of<Stages>().all;
  const bool begun = stages.contains(number), next = number == std::ssize(stages) + 1;
  // Stages begin in order, without gaps: with two begun, only number 3 passes. The draw here only
  // tests whether the stage has rows, and its result is dropped. The other deeds need a stage that
  // is begun, so the lookup below adds a new one only for Begin.
  if (kDeed == StageDeed::Begin ? !next || DrawEntry(number).empty() : !begun) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  Stage& stage = stages[number];
  if constexpr (kDeed == StageDeed::Begin) {
    stage.kept = DrawEntry(number);
  } else if constexpr (kDeed == StageDeed::Draw) {
    ++stage.draws;
    stage.drawn = DrawEntry(number);
  } else if (!stage.drawn.empty()) {
    // The offer is emptied as it is taken over, so keeping twice changes nothing more, though it
    // is still answered.
    stage.kept = std::exchange(stage.drawn, {});
  }
  SendStage(session, role, number);
  SendStrength(session, role);
}

int OfStages(const Role& role, int attribute) {
  int sum = 0;
  for (const auto& [number, stage] : role.Of<Stages>().all) {
    for (const int entry : stage.kept) sum += Part(Find<G::RoleStepAtbPo>(entry)->atbExp, attribute);
  }
  return sum;
}

// The personality, and the buffs that it unlocks.

struct Personality {
  std::map<int, int> values;  // by kind
  std::set<int> worn;

  void Fields(auto& f) { f("values", values, "worn", worn); }
};

bool IsUnlocked(const Role& role, const G::CharacterEffectPo& buff) {
  // The sign of a need picks its side: 30 is met by 30 or more, -20 by -20 or less. A buff without
  // needs is unlocked.
  return std::ranges::all_of(G::ReadEntries<G::Reward>(buff.needCharacter), [&](const auto& need) {
    const int value = G::ValueOr(role.Of<Personality>().values, need.itemId);
    return need.itemNum > 0 ? value >= need.itemNum : value <= need.itemNum;
  });
}

void SendPersonality(Session& session, Role& role) {
  const Personality& own = role.Of<Personality>();
  std::vector<Varint> values;
  // The values go out without their kinds, so their order, that of the table, is what tells them
  // apart.
  for (const auto kind : G::All<G::CharacterPo>()) values.push_back({G::ValueOr(own.values, kind->id)});
  session.Answer(ProtocolOut::CMD_CHARACTER_INFO, values);
  std::vector<int> unlocked;
  for (const auto buff : G::All<G::CharacterEffectPo>()) {
    if (IsUnlocked(role, *buff)) unlocked.push_back(buff->id);
  }
  session.Answer(ProtocolOut::CMD_CHARACTER_ALL_BUFF, Listed(unlocked));
  session.Answer(ProtocolOut::CMD_CHARACTER_BUFF_INFO, Listed(own.worn));
}

void WearPersonality(Session& session, Role& role, ByteArray& command) {
  constexpr int kPlaces = 4;
  const auto buff = Find<G::CharacterEffectPo>(command.ReadInt());
  const bool wear = command.ReadInt() != 0;
  auto& worn = role.Of<Personality>().worn;
  // The size is checked before the insertion, so four is the most that can be worn. Taking off
  // asks only that the buff exists.
  if (!buff || (wear && (!IsUnlocked(role, *buff) || worn.size() >= kPlaces))) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  wear ? void(worn.insert(buff->id)) : void(worn.erase(buff->id));
  session.Answer(ProtocolOut::CMD_CHARACTER_BUFF_INFO, Listed(worn));
}

void ResetPersonality(Session& session, Role& role, ByteArray& command) {
  Personality& own = role.Of<Personality>();
  own.values.erase(command.ReadInt());
  // This has to follow the erasure, since IsUnlocked reads the values. The row is there for each
  // worn buff, because WearPersonality looks it up before it adds one.
  std::erase_if(own.worn, [&](int buff) { return !IsUnlocked(role, *Find<G::CharacterEffectPo>(buff)); });
  SendPersonality(session, role);
}

}  // namespace

void ServePersonality(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_CHARACTER_BUFF_INFO, WearPersonality},
                 {ProtocolIn::CMD_CHARACTER_RESET, ResetPersonality},
                 {ProtocolIn::CMD_STAGE_ACTIVE, ChangeStage<StageDeed::Begin>},
                 {ProtocolIn::CMD_STAGE_WASH, ChangeStage<StageDeed::Draw>},
                 {ProtocolIn::CMD_STAGE_WASH_SAVE, ChangeStage<StageDeed::Keep>}});
  server.OnEntry(SendPersonality);
  server.OnEntry([](Session& s, Role& role) {
    for (const auto& [number, stage] : role.Of<Stages>().all) SendStage(s, role, number);
  });
  AddStrength(OfStages);
}
