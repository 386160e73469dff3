#pragma once

#include "config/define/CommonEnum.h"
#include "framework/Note.h"

namespace G {

// What is done with an item of certain sub-kinds. `Item` is what the actions get to know of it.
template <class Item>
struct KindRule {
  using Action = std::function<void(const Item&)>;

  std::vector<CommonEnum::PropSubType> kinds;
  Action act;
  int feature = 0;  // which must be open

  static Action Notify(const auto& name, auto... body) {
    return [=](const Item&) { NoteSender::SendNotification(name, body...); };
  }
  // The first that names the sub-kind, or none.
  static const KindRule* Of(int subType, const std::vector<KindRule>& rules) {
    const auto names = [=](const KindRule& rule) {
      return std::ranges::count(rule.kinds, static_cast<CommonEnum::PropSubType>(subType)) > 0;
    };
    const auto found = std::ranges::find_if(rules, names);
    return found == rules.end() ? nullptr : &*found;
  }
};

}  // namespace G
