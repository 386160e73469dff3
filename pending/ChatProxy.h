/*
 * Takes chat lines, item and resource gains and drop broadcasts without storing or showing them.
 * Reset does nothing, so the map of received items keeps its entries until other code clears it.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace engine {
// Named only inside Ref, so a declaration is enough.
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

  void receiveChat(int type, std::int64_t roleID, const std::string& roleName, int faction,
                   const std::string& msgContent, int status, int roleLV, int roleClan, int gender, const Str& datas,
                   int chatShowType, int decoPhotoId, int decoPopId) {}
  void receiveExtraExp(const std::string& total, const std::string& serverLvAddValue,
                       const std::string& doubleAddValue) {}
  // Empty for every key, so callers must cope with having no sprites.
  List<Ref<Sprite>> getListSprite(std::string_view /*key*/) const { return {}; }
  void receiveGetItemChat(const Ptr<ItemVO>& /*vo*/, int /*num*/) {}
  void receiveResourceChat(int /*resourceId*/, int /*num*/) {}
  void dropBroadcast(int /*channel*/, const std::vector<msg::KvIntInt>& /*rewards*/, const std::string& /*name*/,
                     const std::string& /*content*/, std::int64_t /*role*/, const Ptr<ItemVO>& /*vo*/) {}

  // Assigning with [] under a key that is already there replaces its text.
  std::map<std::string, std::string> dicReceiveItemVoJasonStr;
};

}  // namespace G
