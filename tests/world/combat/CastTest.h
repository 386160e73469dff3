/*
 * Prepares the fights that other tests build on: a hero facing along z, wolves to fight, and
 * shorthands to read a character's act or turn and to send a cast as the server would. Spot turns
 * yard metres into the server's numbers, so (1, 6) becomes 50100 and 50600.
 */
#pragma once

#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/world/combat/YardFightTest.h"
#include "world/actions/ActController.h"
#include "world/combat/SkillItem.h"

namespace G {

// The hero of the first career in its yard, looking along z, and wolves that can fight.
class CastTest : public YardFightTest {
 protected:
  using enum ActionID;

  static constexpr int kSlash = 301001, kWave = 301011, kField = 301012, kWhirl = 301013, kDodge = 300026;
  static constexpr int kBite = 309001, kQuake = 309011;

  CastTest() {
    hero->SetYaw(0);
    // Drops what was sent while the scene was set up, so that a test sees its own messages alone.
    ForgetSent();
  }

  Ref<Character> Wolf(float x, float z) {
    // Ids count up from 5001, so several wolves in one test don't clash.
    return Fighter({.id = ++lastWolf_, .at = At(x, z), .speed = 4, .hp = 100, .maxHp = 100})->actor;
  }

  static int Id(const Ref<Character>& character) { return character->characterVo->id; }
  static float Yaw(const Ref<Character>& character) { return character->Node().Transform().Euler().y; }
  static ActionID Playing(const Ref<Character>& character) {
    const auto act = character->ActCtrl()->curAction;
    // The value max stands for no act at all.
    return act ? act->actionId : max;
  }
  static Ptr<SkillItem> Skill(const Ref<Character>& of, int id) { return of->ActCtrl()->GetBindSkill(id, false); }

  // A point of the yard as the server writes it.
  static ByteArray Spot(int x, int z) { return Bytes(Varint{50000 + x * 100}, Varint{50000 + z * 100}); }
  // Names exactly one target. The caster's new place is the yard's origin unless the test gives
  // another.
  static void ServerCast(const Ref<Character>& caster, int skill, const Ref<Character>& target, const ByteArray& aim,
                         const ByteArray& newPlace = Spot(0, 0)) {
    Receive(ProtocolOut::CMD_MAP_ATK, Varint{Id(caster)}, std::int16_t{1}, Varint{Id(target)}, aim, Varint{skill},
            newPlace);
  }

 private:
  int lastWolf_ = 5000;
};

}  // namespace G
