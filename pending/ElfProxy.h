#pragma once

namespace G {

class ElfProxy {
 public:
  static void OpenUIByID(int /*id*/) {}
};

}  // namespace G
