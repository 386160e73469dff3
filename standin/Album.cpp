#include "standin/Album.h"

#include "engine/assets/Texture.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/core/Files.h"
#include "engine/device/Device.h"
#include "ui/UIManager.h"

Album::Album(std::string folder) : folder_(std::move(folder)) { engine::Files::Write(folder_ + "/index.html", ""); }

void Album::Take(const std::string& name) const {
  engine::Files::Write(folder_ + "/" + name + ".png", engine::Device::Capture()->Png());
}

void Album::Take(const std::string& name, const engine::SceneNode& window) const {
  std::vector<std::pair<engine::Ref<engine::FadeGroup>, float>> faded;
  for (const auto& view : G::UIManager::rootCanvas()->Node().AllBelow<G::BaseUIView>()) {
    const auto& node = view->Node();
    const auto canvas = engine::Canvas::Of(node);
    const bool windows = canvas && canvas->Order() >= static_cast<int>(G::CanvasLayerOption::Game);
    if (!windows || node.IsBelow(window) || window.IsBelow(node)) continue;
    const auto group = view->canvasGroup();
    faded.emplace_back(group, std::exchange(group->alpha, 0.0f));
  }
  Take(name);
  for (const auto& [group, alpha] : faded) group->alpha = alpha;
}
