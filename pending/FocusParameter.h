/*
 * Bundles a view, tab and role id; tab and role start at -1, view at 0.
 */
#pragma once

#include <cstdint>

namespace G {

struct FocusParameter {
  int m_view = 0;
  int m_tab = -1;
  std::int64_t m_roleId = -1;
};

}  // namespace G
