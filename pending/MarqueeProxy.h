/*
 * Entry point for marquee text; it takes the content and returns at once.
 */
#pragma once

#include "util/Names.h"

namespace G {

class MarqueeProxy {
 public:
  static void ResposeMarqueemsg(const std::string& /*content*/) {}
};

}  // namespace G
