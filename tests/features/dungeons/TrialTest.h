/*
 * Gives the trial tests their player and turns widgets into short strings, so that one comparison
 * covers a whole row or grid. Each text goes through Seen(), and Items() and AllSeen() join the
 * pieces with spaces.
 */
#pragma once

#include "config/records/NewItemPo.h"
#include "engine/canvas/Canvas.h"
#include "engine/scene/TemplateFile.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemIconCell.h"
#include "hud/redpoints/RedPointMgr.h"
#include "net/messages/Dungeons.h"
#include "tests/features/dungeons/DungeonTest.h"
#include "tests/features/items/CellLooks.h"
#include "ui/UIManager.h"
#include "ui/dialogs/MessageBoxView.h"

namespace G::dungeontest {

using looks::Seen;

class TrialTest : public DungeonTest {
 protected:
  // Runs after the DungeonTest constructor, so this level and power replace whatever that one set.
  TrialTest() { GiveRole({.level = 45, .power = 2500}); }

  // A widget by itself, with its parts made as in any template that holds it.
  template <class Widget>
  static Ref<Widget> Panel() {
    const std::string name(ShortName<Widget>());
    // For NineTowersInfo the template reads {"": {"NineTowersInfo": {}}}. The copy goes into the
    // Game layer, and the prototype may be destroyed only once it is made.
    auto& prototype = TemplateFile::Build(Json::Parse("{\"\": {\"" + name + "\": {}}}"), name, name);
    const auto panel =
        SceneNode::Copy(RefTo(&prototype), RefTo(&UIManager::GetCanvasLayer(CanvasLayerOption::Game)->Node()));
    DestroyNow(RefTo(&prototype));
    return panel->template Get<Widget>();
  }

  // The shown ones: "100002x500 101001x2".
  template <class Cell>
  static std::string Items(const std::vector<Ref<Cell>>& cells) {
    Texts items;
    for (const auto& cell : cells) {
      if (cell->Node().ActiveInScene()) items.push_back(Format("{0}x{1}", cell->itemPo->id, Seen(cell->txtItemCount)));
    }
    return text::Join(items, " ");
  }
  static std::string Items(const Ref<SceneNode>& grid) { return Items(grid->AllBelow<ItemCell>()); }

  static int Lit(const std::vector<Ref<SceneNode>>& marks) {
    // Counts a mark's own switch, so one under a hidden parent still counts; Items() asks for
    // ActiveInScene() instead.
    return static_cast<int>(std::ranges::count_if(marks, [](const auto& mark) { return mark->Active(); }));
  }
  template <class Widget>
  static std::string AllSeen(const std::vector<Ref<Widget>>& widgets) {
    Texts seen;
    for (const auto& widget : widgets) seen.push_back(Seen(widget));
    return text::Join(seen, " ");
  }
  static void Agree() { Press(View<MessageBoxView>()->btnOk); }
};

}  // namespace G::dungeontest
