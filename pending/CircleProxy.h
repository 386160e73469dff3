#pragma once

#include "util/Names.h"

namespace G {

struct SendConCernRequestVO {
  std::int64_t myRoleId = 0;
  std::string myServerId, oppositeId, oppositeServerId;
};

class CircleProxy {
 public:
  static void SendConcernRequest(const SendConCernRequestVO&) {}
  static void SendCancelConcernRequest(const SendConCernRequestVO&) {}
  static inline std::string circleUrl;
  static std::string press(const std::string& inputBytes) { return inputBytes; }
};

}  // namespace G
