#pragma once

namespace G {

struct ExperienceMediator {
  static constexpr bool IsExp = true;  // the trail windows show the experience path, not the training path
};

}  // namespace G
