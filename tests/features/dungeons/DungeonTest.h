/*
 * Sets the common stage for the dungeon tests: a level 12 player, two possible team-mates, dungeon
 * ids, and helpers that play the server's messages. Enter loads the scene first and reports the
 * dungeon after it, so that the report finds the scene in place; End closes a run with a result
 * and an award text.
 */
#pragma once

#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/OwnNotes.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveTeam.h"
#include "tests/Heard.h"
#include "tests/hud/main/Overheard.h"
#include "ui/Widgets.h"

// Commands stand as numbers here: the server knows them by nothing else.
namespace G::dungeontest {

namespace N = NotificationConstant;
using Short = std::int16_t;
using Texts = std::vector<std::string>;

inline constexpr std::int64_t kMe = TestRole::kId, kYi = 7'000'000'002, kBing = 7'000'000'003;
inline const TestMember me, yi{.id = kYi, .name = "乙", .level = 25, .clan = 4}, bing{.id = kBing, .name = "丙"};

class DungeonTest : public GameTest {
 protected:
  static constexpr int kFort = 4101, kSolo = 4102, kStars = 4103, kDreamland = 4105, kBossTrial = 4106;
  static constexpr int kScene = 204011, kTeam = 40;

  DungeonTest() { GiveRole({.level = 12}); }

  // The time is what remains, in milliseconds; 90'500 first reads 01:29 on the panel.
  static void Report(int dungeon, int milliseconds = 90'500, int state = 1) {
    Receive(ProtocolOut::CMD_RAID_INFO, Varint{dungeon}, Varint{milliseconds}, Varint{state});
  }
  static void Enter(int dungeon) {
    EnterScene({.id = kScene});
    Report(dungeon);
  }
  static void End(int dungeon, int result, const std::string& award = "") {
    Receive(ProtocolOut::CMD_RAID_FINISH, Varint{dungeon}, Varint{result}, award, Varint{77});
  }
};

}  // namespace G::dungeontest
