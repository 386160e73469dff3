/*
 * Gives tests of the study pages common ground: it shows a page, finds the row of one book by its
 * uId, and reads texts, counts and visibility out of the scene. The helpers are static and hold no
 * state, so a result tells how the scene stood at the moment of the call.
 */
#pragma once

#include "features/martial/study/StudyPanel.h"
#include "features/martial/study/UnderstandPanel.h"
#include "features/martial/study/WuXueUnderstandChoosMediator.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "tests/GiveItem.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "tests/features/martial/MartialTest.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/widgets/ConsumptionCell.h"

class StudyTest : public MartialTest {
 protected:
  using Texts = std::vector<std::string>;

  // Loads a page that no tab leads to, and hands it over.
  template <class Page>
  static engine::Ref<Page> Host(std::string_view show) {
    G::UIManager::ShowUIAsync({.path = Page::kTemplate});
    const auto page = View<Page>();
    // The notification carries the page's node, so the page has to be loaded and found before it
    // is sent.
    Notify(show, engine::RefTo(&page->Node()));
    return page;
  }
  // The row that shows a book; none when there is none.
  template <class Cell>
  static engine::Ref<Cell> RowOf(std::int64_t id) {
    // Settling first gives rows that are drawn late a chance to be found.
    Settle();
    for (const auto& cell : engine::World::FindAll<Cell>()) {
      if (cell->vo && cell->vo->uId == id) return cell;
    }
    return {};
  }
  static Texts Lines(const engine::Ref<engine::SceneNode>& parent) {
    Texts lines;
    for (const auto& text : parent->AllBelow<engine::Text>()) lines.push_back(text->GetText());
    return lines;
  }
  static std::string Count(const engine::Ref<G::ConsumptionCell>& cell) {
    return cell->Node().Find("txtNum")->Get<engine::Text>()->GetText();
  }
  static bool Shown(const engine::Ref<engine::Component>& part) { return part->Node().ActiveInScene(); }
  static void Cultivate(int level) { Receive(msg::S2CXiuWeiFrist{.levelId = level}); }
};
