#pragma once

namespace G {

class CharacterMgr {
 public:
  static void setRoleShowNum(int /*type*/, int /*showNum*/) {}
};

}  // namespace G
