/*
 * Gives the pet tests their common ground: ids of pets and tokens, a role to begin with, and
 * helpers that feed pet data in as server messages. GivePets and Refresh both go through Wire, so
 * the model is filled by its own message handlers and not by direct writes. Own and Team then read
 * back what came of it.
 */
#pragma once

#include "engine/device/Input.h"
#include "features/pets/PetProxy.h"
#include "net/messages/Pets.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"

namespace G {

// A role whose pets and slots are set as the server sets them. The pets 1 to 6 have five stars each.
class PetsTest : public GameTest {
 protected:
  static constexpr int kFox = 1, kCrane = 2, kMonkey = 3, kTiger = 4, kTurtle = 5, kKirin = 6;
  static constexpr int kFoxToken = 101007, kCraneToken = 106102, kTurtleToken = 106105;
  static constexpr int kSmallPotion = 105634, kBigPotion = 105635, kRankPill = 105636, kCopper = 100002;
  static constexpr int kOutside = 0, kMember = 1, kLeader = 2;

  // The defaults describe a fresh fox outside the team, so a test names just the fields it cares
  // about.
  struct Owned {
    int id = kFox, status = kOutside, position = 0;
    int level = 1, exp = 0, rank = 0, star = 1, power = 0;
    std::string name;
  };

  PetsTest() { GiveRole(); }

  static void GivePets(const std::vector<Owned>& owned) {
    msg::S2CFindPet all;
    for (const auto& one : owned) all.petMsg.push_back(Wire(one));
    Receive(all);
  }
  static void Refresh(const Owned& one) { Receive(msg::S2CRefreshPet{New<msg::PetMsg>(Wire(one))}); }
  // The values are passed by position and must follow the field order of msg::PetMsg.
  static msg::PetMsg Wire(const Owned& one) {
    return {one.id, one.status, one.position, one.level, one.exp, one.rank, one.star, one.power, one.name};
  }

  static void PressBack() {
    // Press and release are both sent, then half a second passes for windows to react.
    for (const bool down : {true, false}) engine::Input::Key(engine::Input::kEscape, down);
    Run(0.5f);
  }

  PlayerPet& Own(int id) { return *model.playerPets().At(id); }
  std::vector<int> Team() const {
    std::vector<int> ids;
    for (const auto& slot : model.teamPets) ids.push_back(slot->petId());
    return ids;
  }

  PetProxy& model = PetProxy::Instance();
};

}  // namespace G
