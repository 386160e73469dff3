/*
 * Shared base for tests of rewards that come with paying. It turns what is on screen into short
 * strings, so that a test can compare a whole row or window with one literal. The derived fixture
 * adds a payment channel and reads back which product was ordered.
 */
#pragma once

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/NewItemPo.h"
#include "config/records/RechargePo.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/recharge/OwnNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "login/channels/HvsdkGameHandler.h"
#include "login/channels/PMSDK.h"
#include "net/messages/Recharge.h"
#include "net/wire/ProtocolIn.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "tests/features/items/CellLooks.h"
#include "ui/UIManager.h"

namespace G::rewardstest {

using looks::Seen;
using Lines = std::vector<std::string>;
namespace N = NotificationConstant;

// What the tests of the rewards for paying share.
class RewardsTest : public GameTest {
 protected:
  RewardsTest() { GiveRole({.level = 30}); }

  // As the window that hosts it does.
  template <class V>
  static Ref<V> OpenPage(std::string_view notification) {
    const auto page = UIManager::ShowUI<V>({.path = V::kTemplate});
    Notify(notification, RefTo(&page->Node()));
    return page;
  }
  // Lets 0.6 seconds of game time pass first so that the red points can catch up; timers in the
  // test move on by as much.
  static bool Lit(int point) {
    Run(0.6f);
    return RedPointMgr::IsRedPointActive(point);
  }
  // A part inside a hidden parent counts as hidden too.
  static std::string Shown(const Ref<SceneNode>& part, const char* word) { return part->ActiveInScene() ? word : ""; }
  static std::string Shown(const Ref<Component>& part, const char* word) { return Shown(RefTo(&part->Node()), word); }
  static std::string Grey(const Ref<Graphic>& part) { return part->GetMaterial() ? " grey" : ""; }
  // Of the cells that show: "101001x5 104003".
  static std::string ItemsOf(const auto& cells) {
    std::string items;
    for (const auto& cell : cells) {
      // Lists keep cells that are switched off, and these would otherwise show up as items.
      if (!cell->Node().ActiveInScene()) continue;
      items += Format("{0}{1}", items.empty() ? "" : " ", cell->itemPo->id);
      // A cell that hides its count gives the bare id, as in "101007 100004x120".
      if (cell->txtItemCount->IsLive()) items += "x" + cell->txtItemCount->GetText();
    }
    return items;
  }
  static std::string ItemsIn(const Ref<SceneNode>& node) { return ItemsOf(node->AllBelow<ItemCellBase>()); }
};

// With a channel to pay through.
class PaidRewardsTest : public RewardsTest {
 protected:
  PaidRewardsTest() { HvsdkGameHandler::Sdk = New<PMSDK>(); }
  ~PaidRewardsTest() override { HvsdkGameHandler::Sdk = {}; }

  // Of the product that was ordered; 0 when none was.
  static int OrderedKey() {
    const auto order = SentCommand(ProtocolIn::CMD_ORDER_CREATE);
    return order ? Find<RechargePo>(order->ReadInt())->KeyID : 0;
  }
};

}  // namespace G::rewardstest
