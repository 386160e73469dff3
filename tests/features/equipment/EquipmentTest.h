/*
 * Common ground for the equipment tests: item ids, a compact description of a piece, and a fixture
 * that signs on a level 30 role and feeds server messages to the client. A test describes a Piece,
 * Give turns it into an item message, and the proxies and views react as they would to the server.
 * Constants and helpers here are shared by several suites, so changing a value shifts expectations
 * in them.
 */
#pragma once

#include "config/records/EquipBuildPo.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "features/items/ItemProxy.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointMgr.h"
#include "net/messages/Equipment.h"
#include "net/messages/Items.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/GiveTables.h"
#include "tests/OpenFeature.h"
#include "util/Format.h"
#include "util/IdNumberVo.h"

namespace G::equipment_test {

constexpr int kCopper = 100002, kStone = 102001, kOre = 102002, kCrystal = 102003;
constexpr int kRuby1 = 103001, kRuby2 = 103006, kRuby3 = 103004, kSapphire1 = 103003;
constexpr int kGreenSword = 104001, kWhiteClothes = 104002, kRedSword = 104003, kGreenHat = 104009,
              kFinestLeggings = 104005;
constexpr int kOrangeRing = 104006, kRedRing = 104007, kHigherRing = 104008;
constexpr int kArms = 1, kClothes = 2, kRing = 6;

// A piece as the server sends it.
struct Piece {
  using Pairs = std::vector<msg::KvIntInt>;
  // The slot also tells where a piece is. The tests use 3000 plus the position for worn pieces,
  // such as 3006 for a ring, numbers from 2001 for the warehouse and small numbers for the bag.
  int id = 0, slot = 0, star = 0;
  Pairs base, entries, washed;

  // Implicit, so that pieces can stand directly in a message's item list. Entries are sent twice:
  // appended to the base values in attr, and alone in curEntry. Washed results that are not yet
  // accepted travel in tmpEntry.
  operator msg::RoleItem() const {
    Pairs all = base;
    all.insert(all.end(), entries.begin(), entries.end());
    return {.itemId = id, .idx = slot, .num = 1, .star = star, .attr = all, .curEntry = entries, .tmpEntry = washed};
  }
};

class EquipmentTest : public GameTest {
 protected:
  EquipmentTest() { GiveRole({.level = 30}); }

  static Ptr<ItemVO> Give(const Piece& piece) {
    // The message does not set isClear, so it adds or replaces one slot and leaves the others as
    // they are.
    Receive(msg::S2CItemList{.item = {piece}});
    return ItemProxy::Instance()->GetItemByIndex(piece.slot);
  }
  // Each pair is a socket number, counted from 1, and what it holds. The level travels in the same
  // message, so leaving lv out reports the position as level 0.
  static void Inlay(int position, Piece::Pairs gems, int lv = 0) {
    Receive(msg::S2CEquipSlot{.equipSlot = {{.pos = position, .lv = lv, .gem = std::move(gems)}}});
  }
  // A weapon of another school, leggings of the own, and rings for all.
  static void GiveRecipes() {
    // The second recipe has two products weighted 2|1, which the recipe page shows as about 66.7%
    // and 33.3%. Its 6 crystals against the 30 of the leggings let a test afford one and not the
    // other.
    GiveTable<EquipBuildPo>(R"([1, 6, 1, 0, "102003|20,102002|8", "104008", "100"],
                               [2, 6, 0, 0, "102003|6", "104006|104007", "2|1"],
                               [3, 1, 0, 2, "102003|4", "104003", "100"],
                               [4, 3, 0, 1, "102003|30", "104005", "100"])");
  }
  static void ClearFloors(int floors) { DragonTowerProxy::Instance().SetNowFinishTower(floors); }
  static bool IsRed(int point) { return RedPointChecker::CheckPoint(point); }

  // "102001x2 102002x4"
  static std::string Listed(const std::vector<IdNumberVo>& amounts) {
    std::string text;
    for (const auto& [id, num] : amounts) text += Format(text.empty() ? "{0}x{1}" : " {0}x{1}", id, num);
    return text;
  }
};

}  // namespace G::equipment_test
