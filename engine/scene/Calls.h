#pragma once

#include <optional>
#include <string_view>

namespace engine {

class Component;

// Delayed and repeating calls of declared operations.
class Calls {
 public:
  // Without an interval the call is made once.
  static void Add(Component& target, std::string_view operation, float first, std::optional<float> interval);
  static bool Has(const Component& target, std::string_view operation);  // no name: any call
  static void Stop(const Component& target, std::string_view operation);
  static void Step();
  static void Clear();
};

}  // namespace engine
