/*
 * Gives boss tests a common starting role, a short way to feed in a boss's state, and the trial
 * proxy to check against.
 */
#pragma once

#include "config/records/NewItemPo.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/bosses/OwnNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/GiveVip.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "ui/Widgets.h"

namespace G::bosstest {

namespace N = NotificationConstant;
using Texts = std::vector<std::string>;
using Ids = std::vector<int>;

class BossTest : public GameTest {
 protected:
  static constexpr int kGold = 100004;

  BossTest() { GiveRole({.clan = 4, .level = 45}); }

  // hp counts against a fixed maximum of 8, so 4 is half; playerNum is 6 in every report.
  static void Report(int id, int left, int hp = 0, const char* owner = "", const char* killer = "") {
    Receive(msg::S2CBossCD{
        .id = id, .left = left, .killer = killer, .selfHp = hp, .selfMaxHp = 8, .owner = owner, .playerNum = 6});
  }
  // Keeps the order of the cells, so comparing the result checks their order too.
  static Ids ItemsIn(const Ref<SceneNode>& grid) {
    Ids items;
    for (const auto& cell : grid->AllBelow<ItemCell>()) items.push_back(cell->itemPo->id);
    return items;
  }

  BossTrialPoxy& trial = BossTrialPoxy::Instance();
};

}  // namespace G::bosstest
