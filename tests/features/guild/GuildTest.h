/*
 * Gives guild tests a player with a role, short ways to the guild proxies, and readers for what
 * lists, labels, dialogs and red points show. Guild data comes in as server messages, as in
 * GiveMembers, so the tests go through the same handlers as the game.
 */
#pragma once

#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "features/guild/GangMemberProxy.h"
#include "features/guild/GangMessageProxy.h"
#include "features/guild/GangPowerProxy.h"
#include "features/guild/GangProxy.h"
#include "features/guild/OwnNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "net/messages/Guild.h"
#include "tests/GameTest.h"
#include "tests/GiveGuild.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "tests/hud/main/Overheard.h"
#include "ui/dialogs/MessageBoxView.h"
#include "util/Format.h"
#include "util/MaskWord.h"
#include "util/Text.h"

namespace G::guildtest {

namespace Said = NotificationConstant;
using msg::GuildParam;

class GuildTest : public GameTest {
 protected:
  GuildTest() { GiveRole(); }

  static GangProxy& Gang() { return *GangProxy::Instance(); }
  static GangMemberProxy& Members() { return GangMemberProxy::Instance(); }
  static GangPowerProxy& Rights() { return GangPowerProxy::Instance(); }
  static Ref<MessageBoxView> Box() { return View<MessageBoxView>(); }

  static bool Lit(int point) {
    // Time passes first, so that a red point refreshed with a delay has reached its state.
    Run(0.6f);
    return RedPointMgr::IsRedPointActive(point);
  }
  // The rows that a list shows, from the top.
  template <class Item>
  static std::vector<Ref<Item>> RowsOf(const Ref<Component>& list) {
    auto rows = list->Node().AllBelow<Item>();
    // Nodes need not stand in screen order, so the rows are sorted by their list index.
    std::ranges::sort(rows, {}, [](const auto& row) { return row->DRect().Index; });
    return rows;
  }
  static std::string Line(const auto&... labels) { return text::Join({labels->GetText()...}, " "); }
  static void LoadSensitiveWords() {
    // Waits until a known word is masked, which shows that the list is loaded. A failed ASSERT
    // leaves this function alone, and the calling test runs on.
    ASSERT_TRUE(Until([] { return MaskWord::Instance().BlMaskWords("外挂"); }));
  }
  static void GiveMembers(std::vector<msg::GuildMemberMsg> members) {
    Receive(msg::S2CFindGuildMember{.guildMemberMsg = std::move(members)});
  }
};

}  // namespace G::guildtest
