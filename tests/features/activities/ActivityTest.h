/*
 * Gives tests of activities their own table rows, the server's packets about counts, openings and
 * closings, and a clock set by weekday and hour. The rows replace the table and reset the hall, so
 * they are given before the packets that build on them.
 */
#pragma once

#include "config/helpers/GameApp.h"
#include "config/records/GameSystemPo.h"
#include "features/activities/YULActivityProxy.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "tests/GiveTables.h"
#include "util/Format.h"
#include "util/Text.h"

// With a role of level 30, on a Wednesday at noon.
class ActivityTest : public GameTest {
 protected:
  using Hall = G::YULActivityProxy;
  using Byte = std::uint8_t;

  static constexpr int kName = 13600001;
  static constexpr int kTuesday = 2, kWednesday = 3, kFriday = 5, kSunday = 7;

  // The defaults make a row for one player, on any day and at any hour, from level 1, so a test
  // names just what matters to it. Designated initializers have to follow this order of fields.
  struct Activity {
    int id = 5104;
    std::string days, times;
    int page = 1, position = 0;
    std::string stars;
    int level = 1, recommended = 0, most = 0, players = 1, npc = 0, target = 0;
    std::string box;
    int livePoints = 0;
    std::string icon, award;
    int tag = 0, calendar = 0;
  };
  // GiveCounts unpacks the fields by position; swapping two of them here would send each in the
  // other's place.
  struct Count {
    int id = 0, num = 0, open = 0, box = 0, rewards = 0;
  };

  ActivityTest() { GiveRole({.level = 30}); }

  // In place of the content's.
  static void GiveActivities(const std::vector<Activity>& activities) {
    std::vector<std::string> rows;
    for (const Activity& a : activities) {
      // Each Format call counts its placeholders from 0 again, and the three parts join into one
      // row whose values are told apart by position. Strings are quoted here but not escaped, so
      // they may not contain quotes.
      rows.push_back(G::Format(R"([{0},{1},"{2}","{3}","{4}",0,"",{5},{6},"{7}","",0,0,)", a.id, int{kName}, a.icon,
                               a.days, a.times, a.page, a.position, a.stars) +
                     G::Format(R"({0},0,{1},{2},{3},0,{4},{5},"{6}",{7},{8},0,0,0,"{9}",)", a.level, a.tag,
                               a.recommended, a.livePoints, a.most, a.players, a.award, a.npc, a.target, a.box) +
                     G::Format(R"(0,0,0,"","",0,"",{0}])", a.calendar));
    }
    Hall::Instance()->Reset();
    GiveTable<G::GameSystemPo>(G::text::Join(rows, ","));
  }

  static void GiveCounts(const std::vector<Count>& counts) {
    std::vector<G::ByteArray> entries;
    for (const auto [id, num, open, box, rewards] : counts) {
      entries.push_back(Bytes(G::Varint{id}, G::Varint{num}, Byte(open), G::Varint{box}, G::Varint{rewards}));
    }
    Receive(G::ProtocolOut::CMD_ACTIVITY_INFO, static_cast<std::int16_t>(entries.size()), entries);
  }

  static void Open(int id) { Receive(G::ProtocolOut::CMD_ACTIVITY_OPEN, G::Varint{id}); }
  static void Close(int id) { Receive(G::ProtocolOut::CMD_ACTIVITY_CLOSE, G::Varint{id}); }

  static void SetTime(int hour, int minute, int second = 0, int weekDay = kWednesday) {
    // Tuesday 9:00 gives -24 + 9 - 12 = -27 hours from noon; hour 24 runs on into the next day.
    const std::int64_t hours = (weekDay - kWednesday) * 24 + hour - 12;
    G::GameApp::SetCurrentTime(kNow + ((hours * 60 + minute) * 60 + second) * 1000);
  }

  static std::vector<int> IdsOf(const auto& records) {
    std::vector<int> ids;
    for (const auto& record : records) ids.push_back(record->id);
    return ids;
  }
};
