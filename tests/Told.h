#pragma once

#include <string>

#include "net/wire/Record.h"

namespace msg {
struct Layout;
}

// Notes each value that the server tells the client, for ./test: tools/constants.py lists what never varies. That is
// mostly something which the stand-in knows and doesn't tell.
class Told {
 public:
  Told();  // once the client's modules are there
  ~Told();

  // What it tells a client that is nothing but a line.
  static void HearMessage(int id, const msg::Record& data);

 private:
  static void HearRead(std::string_view bytes);
  static void HearRecord(const std::string& name, const msg::Layout& layout, const char* record);
};
