#pragma once

#include "engine/widgets/LoopList.h"
#include "net/messages/Welfare.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GiveItem.h"
#include "tests/GiveQuest.h"
#include "tests/features/recharge/RewardsTest.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"

namespace G::rewardstest {

// What the tests of the reward tracks share.
class TracksTest : public PaidRewardsTest {
 protected:
  static constexpr int kJade = 100003, kGold = 100004;

  // A line for each row of a list that shows.
  template <class Item>
  static Lines RowsOf(const Ref<Component>& list, auto describe) {
    Lines lines;
    for (const auto& row : list->Node().AllBelow<Item>()) lines.push_back(describe(*row));
    return lines;
  }
  template <class Item>
  static Ref<Item> RowOf(const Ref<Component>& list, int i) {
    return list->Node().AllBelow<Item>().at(i);
  }
  // Which of the nodes show: "02".
  static std::string StatesOf(const std::vector<Ref<SceneNode>>& nodes) {
    std::string shown;
    for (std::size_t i = 0; i < nodes.size(); ++i) shown += nodes.at(i)->Active() ? std::to_string(i) : "";
    return shown;
  }
};

}  // namespace G::rewardstest
