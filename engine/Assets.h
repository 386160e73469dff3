#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <typeinfo>

#include "engine/Asset.h"

namespace engine {

// Built-in resources by path without extension.
class Assets {
 public:
  // None when missing. A SceneNode is a template, to be copied.
  template <class T>
  static Ref<T> Load(std::string_view path) {
    return Ref<T>(dynamic_cast<T*>(Find(path, typeid(T)).Get()));
  }
  // The text of a built-in file, if there is one.
  static std::optional<std::string> ResourceText(std::string_view path);

 private:
  static Ref<Object> Find(std::string_view path, const std::type_info& type);
};

}  // namespace engine
