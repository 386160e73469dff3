#pragma once

#include "engine/device/Input.h"
#include "net/wire/ProtocolIn.h"
#include "tests/GameTest.h"
#include "util/BuildingConfig.h"

// A debug build with a keyboard.
class OperatorTest : public GameTest {
 protected:
  OperatorTest() { G::BuildingConfig::isDebug = true; }

  static void Hit(std::initializer_list<int> keys) {
    for (const int key : keys) engine::Input::Key(key, true);
    Settle();
    for (const int key : keys) engine::Input::Key(key, false);
    Settle();
  }

  // The operator's commands since the last call, between semicolons. All else of their bytes is checked.
  static std::string Commands() {
    Settle();
    std::string all;
    while (const auto sent = SentCommand(G::ProtocolIn::CMD_GM_MSG)) {
      EXPECT_EQ(sent->ReadInt(), 1011);
      EXPECT_EQ(sent->ReadLong(), 0);
      all += (all.empty() ? "" : ";") + sent->ReadString();
      EXPECT_EQ(sent->ReadInt(), 0);
      EXPECT_EQ(sent->Position(), sent->Length());
    }
    return all;
  }
};
