#include "ui/helpers/EachMinute.h"

#include <utility>

#include "config/helpers/GameApp.h"
#include "engine/scene/SceneNode.h"
#include "util/EachSecond.h"

namespace G {

void EachMinute(const std::string& timer, const Ref<Component>& page, std::function<void()> fill) {
  // A second after the minute, the state of an activity is sure.
  const auto minute = [] { return (GameApp::getSreverSecond() - 1) / 60; };
  EachSecond(timer, [page, fill = std::move(fill), minute, shown = minute()]() mutable {
    if (page && page->Node().ActiveInScene() && std::exchange(shown, minute()) != minute()) fill();
    return bool(page);
  });
}

}  // namespace G
