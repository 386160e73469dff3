/*
 * Answers whether there is a guild; the reply is false.
 */
#pragma once

namespace G {

class GangProxy {
 public:
  static bool haveGuild() { return false; }
};

}  // namespace G
