/*
 * Pictures a feature's windows while a walk goes on, in files named after the feature and the
 * window. Look passes over windows that fade and counts, by name, the steps at which it has seen
 * the others. That count and the amount of text and live images decide when a picture is due.
 */
#include "tests/sweep/Pictures.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/core/Files.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "ui/UIManager.h"

namespace G::sweep {

Pictures::Pictures(const char* folder, std::string_view feature)
    : album_(folder), feature_(engine::Files::NameOf(feature)) {}

static std::size_t CountContent(const SceneNode& window) {
  const auto texts = window.AllBelow<engine::Text>();
  const auto images = window.AllBelow<engine::Image>();
  return static_cast<std::size_t>(
      std::ranges::count_if(texts, [](const auto& text) { return !text->GetText().empty(); }) +
      std::ranges::count_if(images, [](const auto& image) { return image->IsLive(); }));
}

// A window on its way in or out shows what lies behind it.
static bool Fades(const SceneNode& window) {
  for (const SceneNode* node = &window; node; node = node->Parent().Get()) {
    if (const auto group = node->Get<engine::FadeGroup>(); group && group->alpha < 1) return true;
  }
  return false;
}

void Pictures::Look(const std::set<std::string>& windows) {
  constexpr int kSettled = 3;
  for (const auto& view : UIManager::rootCanvas()->Node().AllBelow<BaseUIView>()) {
    const std::string& name = view->uiAssetName();
    if (!windows.contains(name) || Fades(view->Node())) continue;
    Window& window = windows_[name];
    const std::size_t held = CountContent(view->Node());
    const std::string file = feature_ + "-" + name;
    // The picture of step 3 bears the same name as that of step 1 and starts the comparison anew.
    if (++window.steps == 1 || window.steps == kSettled) {
      album_.Take(file + "-1", view->Node());
      window.held = window.most = held;
    } else if (held > window.most + window.most / 8) {
      // After a most of 16 it takes 19, as 16 + 16 / 8 is 18. Below 8 the eighth is 0 and one more
      // is enough.
      album_.Take(file + "-2", view->Node());
      window.most = held;
    }
  }
}

}  // namespace G::sweep
