#pragma once

namespace G {

class RemoteCtrl {
 public:
  float CurPlaySpeed() const { return 1; }
};

}  // namespace G
