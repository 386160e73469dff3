#pragma once

namespace G {

struct ItemVO {
  int refineLv = 0;
};

}  // namespace G
