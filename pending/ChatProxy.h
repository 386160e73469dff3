#pragma once

#include "framework/ModelProxy.h"

namespace engine {
class Sprite;
}

namespace msg {
struct KvIntInt;
}

namespace G {

struct ItemVO;

class ChatProxy : public ModelProxy {
 public:
  ChatProxy() : ModelProxy("ChatProxy") {}
  void Reset() override {}

  void receiveExtraExp(const std::string& total, const std::string& serverLvAddValue,
                       const std::string& doubleAddValue) {}
  List<Ref<Sprite>> getListSprite(std::string_view /*key*/) const { return {}; }
  void receiveGetItemChat(const Ptr<ItemVO>& /*vo*/, int /*num*/) {}
  void receiveResourceChat(int /*resourceId*/, int /*num*/) {}
  void dropBroadcast(int /*channel*/, const std::vector<msg::KvIntInt>& /*rewards*/, const std::string& /*name*/,
                     const std::string& /*content*/, std::int64_t /*role*/, const Ptr<ItemVO>& /*vo*/) {}

  std::map<std::string, std::string> dicReceiveItemVoJasonStr;
};

}  // namespace G
