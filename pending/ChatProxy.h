#pragma once

#include "framework/ModelProxy.h"

namespace engine {
class Sprite;
}

namespace G {

class ChatProxy : public ModelProxy {
 public:
  ChatProxy() : ModelProxy("ChatProxy") {}
  void Reset() override {}

  void receiveExtraExp(const std::string& total, const std::string& serverLvAddValue,
                       const std::string& doubleAddValue) {}
  List<Ref<Sprite>> getListSprite(std::string_view /*key*/) const { return {}; }

  std::map<std::string, std::string> dicReceiveItemVoJasonStr;
};

}  // namespace G
