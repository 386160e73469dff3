#pragma once

#include <source_location>

#include "net/wire/ByteArray.h"

namespace G {

// Which handler takes which legacy command of the server.
class CommandManager {
 public:
  using Handler = void (*)(ByteArray&);

  // To be called by a feature's Register function. A second handler for an id raises.
  static void Bind(int id, Handler handler, std::source_location where = std::source_location::current());
  static bool Takes(int id);
  // From here on commands are delivered.
  static void init();
  // Reads the id and calls its handler. What nobody takes is dropped; what fails is logged and costs only itself.
  static void Deliver(ByteArray& command);
};

}  // namespace G
