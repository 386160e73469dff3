#pragma once

namespace G {

struct ItemVO {
  int refineLv = 0;
  int itemId = 0;
};

}  // namespace G
