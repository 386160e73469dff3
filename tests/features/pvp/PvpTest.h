/*
 * Gives the player-versus-player tests a common role, a settable clock and helpers that turn
 * widgets into short strings. The role is created in the constructor, before a test's own body
 * runs, so a test may replace it later. The string helpers skip or mark hidden parts, which lets
 * one comparison cover both text and visibility.
 */
#pragma once

#include "config/helpers/GameApp.h"
#include "config/records/NewItemPo.h"
#include "engine/assets/Sprite.h"
#include "engine/widgets/LoopList.h"
#include "features/items/widgets/ItemCell.h"
#include "net/messages/Pvp.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MessageBoxView.h"

namespace G {

// A role that is old enough for every mode.
class PvpTest : public GameTest {
 protected:
  static constexpr std::int64_t kMe = TestRole::kId;
  static constexpr int kWednesday = 3, kSaturday = 6;

  PvpTest() { GiveRole({.clan = 2, .level = 60}); }

  static void SetTime(int hour, int minute, int second = 0, int weekDay = kWednesday) {
    // kNow stands for Wednesday at 12:00. Saturday at 20:00 is 3 * 24 + 20 - 12 = 80 hours later,
    // and earlier times give a negative offset.
    const std::int64_t hours = (weekDay - kWednesday) * 24 + hour - 12;
    GameApp::SetCurrentTime(kNow + ((hours * 60 + minute) * 60 + second) * 1000);
  }

  static bool Shown(const Ref<SceneNode>& part) { return part->ActiveInScene(); }
  static bool Shown(const Ref<Component>& part) { return part->Node().ActiveInScene(); }
  // The texts, with a dash for each that is hidden.
  static std::string Line(std::initializer_list<Ref<Text>> texts) {
    std::string line;
    // A text that is shown but empty leaves two spaces in a row, which tells it apart from a
    // hidden one.
    for (const auto& text : texts) line += (line.empty() ? "" : " ") + (Shown(text) ? text->GetText() : "-");
    return line;
  }
  static std::string SpriteOf(const Ref<Image>& image) {
    // A sprite may arrive some frames late, so this waits up to a second for it. A dash means that
    // none came.
    return Until([&] { return bool(image->GetSprite()); }, 1) ? image->GetSprite()->name : "-";
  }
  // "item:count" for each cell that is shown.
  static std::string Rewards(const std::vector<Ref<ItemCell>>& cells) {
    std::string line;
    for (const auto& cell : cells) {
      if (Shown(cell)) line += Format("{0}:{1} ", cell->itemPo->id, cell->txtItemCount->GetText());
    }
    return line;
  }
  template <class Cell>
  static Ref<Cell> CellOf(const Ref<LoopList>& list, int i) {
    return list->Cells().at(i)->Get<Cell>();
  }
};

}  // namespace G
