#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// A layout file makes a window of its node by this: before the darkened scene, which it keeps from touches, with a
// panel and a title on top.
class WindowFrame : public engine::Component {
 public:
  // The part behind all others, which shows the paper and the bar for the title.
  static constexpr char kPanel[] = "WindowPanel";
  static constexpr float kTitle = 48;  // the height of that bar

  std::string title;  // none: the code shows one

  // Makes its parts, when the template is built.
  void Lay() const;

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
