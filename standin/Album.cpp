/*
 * Saves pictures of the screen as PNG files in a folder, with an index page that links them. The
 * page is written when the album is made, so an unusable folder shows up at once, and again at its
 * end, when the new pictures are there. Take for one window hides other views during the capture
 * and then restores their alpha.
 */
#include "standin/Album.h"

#include <cstring>
#include <filesystem>

#include "engine/assets/Texture.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/core/Fault.h"
#include "engine/core/Files.h"
#include "engine/device/Device.h"
#include "ui/UIManager.h"
#include "util/Format.h"

Album::Album(std::string folder) : folder_(std::move(folder)) { WriteIndex(); }

Album::~Album() {
  // An exception that left the destructor would end the program, so the last write runs inside
  // Guard.
  engine::Guard("album", [this] { WriteIndex(); });
}

// Of all that lies there: several runs may fill one folder.
void Album::WriteIndex() const {
  const auto counted = [](const std::string& a, const std::string& b) {  // 2 before 10
    return strverscmp(a.c_str(), b.c_str()) < 0;
  };
  std::set<std::string, decltype(counted)> names(counted);
  // directory_iterator raises when the folder doesn't exist.
  if (std::filesystem::exists(folder_)) {
    for (const auto& file : std::filesystem::directory_iterator(folder_)) {
      if (file.path().extension() == ".png") names.insert(file.path().stem());
    }
  }
  std::string page = R"(<!doctype html><meta charset="utf-8"><title>Pictures</title>
<style>body{background:#2d2723;color:#fff4df;font:16px sans-serif}
figure{display:inline-block;margin:8px}img{width:480px;display:block}a{color:inherit}</style>
)";
  for (const std::string& name : names) {
    page += G::Format("<figure><a href=\"{0}.png\"><img loading=\"lazy\" src=\"{0}.png\">{0}</a></figure>\n", name);
  }
  engine::Files::Write(folder_ + "/index.html", page);
}

void Album::Take(const std::string& name) const {
  engine::Files::Write(folder_ + "/" + name + ".png", engine::Device::Capture()->Png());
}

void Album::Take(const std::string& name, const engine::SceneNode& window) const {
  std::vector<std::pair<engine::Ref<engine::FadeGroup>, float>> faded;
  for (const auto& view : G::UIManager::rootCanvas()->Node().AllBelow<G::BaseUIView>()) {
    const auto& node = view->Node();
    const auto canvas = engine::Canvas::Of(node);
    const bool windows = canvas && canvas->Order() >= static_cast<int>(G::CanvasLayerOption::Game);
    // Views without a canvas, or with one ordered before Game, stay in the picture. So do the
    // parts of the window and the views that hold it, as fading a holder would fade the window
    // too.
    if (!windows || node.IsBelow(window) || window.IsBelow(node) || node.Name() == "NaviView") continue;
    const auto group = view->canvasGroup();
    faded.emplace_back(group, std::exchange(group->alpha, 0.0f));
  }
  Take(name);
  for (const auto& [group, alpha] : faded) group->alpha = alpha;
}
