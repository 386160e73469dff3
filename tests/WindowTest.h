#pragma once

#include "boot/RegisterAll.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Ui.h"
#include "engine/scene/Scene.h"
#include "engine/widgets/Text.h"
#include "framework/GameFacade.h"
#include "tests/EngineTest.h"
#include "ui/UIManager.h"

// The main scene with its window root, and all that the client registers.
class WindowTest : public EngineTest {
 protected:
  explicit WindowTest(engine::EngineOptions options = {}) : EngineTest(std::move(options)) {
    std::filesystem::copy("content", Folder() + "/content",
                          std::filesystem::copy_options::recursive | std::filesystem::copy_options::overwrite_existing);
    RegisterAll();
    engine::World::LoadScene("mainScene");
    engine_.Step();
    G::GameFacade::Instance();  // now, or its language would replace the texts that a test gives
  }

  // Until nothing is on its way.
  void Settle() {
    EXPECT_TRUE(engine_.RunUntil([] { return !G::UIManager::IsLoadingUI(); }, 5));
  }
  // The text of a window, or "-" when it isn't there.
  static std::string TextAt(std::string_view window, std::string_view path) {
    const auto view = G::UIManager::GetUI(window);
    const auto text = view ? view->Find<engine::Text>(path) : nullptr;
    return text ? text->GetText() : "-";
  }
  static bool Click(std::string_view window, std::string_view path) {
    const auto view = G::UIManager::GetUI(window);
    return view && engine::Ui::Click(view->Find(path));
  }
  // The names of the windows shown on a layer, back to front.
  static std::string Shown(G::CanvasLayerOption layer = G::CanvasLayerOption::Game) {
    std::string names;
    for (const auto& window : G::UIManager::GetCanvasLayer(layer)->Node().Children()) {
      if (window->Active()) names += (names.empty() ? "" : " ") + window->Name();
    }
    return names;
  }
};
