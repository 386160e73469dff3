#include "tests/GiveVip.h"

#include "net/messages/Recharge.h"
#include "tests/GameTest.h"

void GiveVip(int level) {
  // The list of packs makes the client read its table of levels, also where no main screen has asked for it.
  GameTest::Receive(msg::S2CVipLvPackageList{});
  GameTest::Receive(msg::S2CVipLvUp{.lv = level});
}
