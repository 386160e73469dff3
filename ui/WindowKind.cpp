/*
 * Keeps what is special about windows under the last part of their path; an unregistered window
 * gets the defaults.
 */
#include "ui/WindowKind.h"

#include "engine/core/Files.h"

namespace G {

std::map<std::string, WindowKind, std::less<>>& WindowKind::All() {
  // Created on first use, so registration during static initialisation finds it ready.
  static std::map<std::string, WindowKind, std::less<>> kinds;
  return kinds;
}

WindowKind WindowKind::Of(std::string_view window) {
  const auto known = All().find(window);
  return known == All().end() ? WindowKind() : known->second;
}

void WindowKind::Note(std::string_view path, const WindowKind& kind) {
  All().insert_or_assign(std::string(engine::Files::NameOf(path)), kind);
}

}  // namespace G
