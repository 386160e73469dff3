#pragma once

#include <span>

#include "util/Names.h"

namespace G {

// The labels of a window that never change, out of a static table.
class FixedLabels {
 public:
  struct Label {
    const char* path;
    int textId;
    const char* suffix = "";
    const char* argument = "";  // for the "{0}" of a text that others fill with more
  };

  explicit FixedLabels(std::span<const Label> table) : table_(table), texts_(table.size()) {}
  void Fields(Binder& b);
  void Show() const;

 private:
  std::span<const Label> table_;
  std::vector<Ref<Text>> texts_;
};

}  // namespace G
