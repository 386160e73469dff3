#pragma once

#include "framework/ModelProxy.h"
#include "util/OrderedMap.h"

namespace G {

// What the player's personal card needs: the record, the home towns to choose from, and the way to the server.
class PersonalInfoViewProxy : public ModelProxy {
 public:
  PersonalInfoViewProxy() : ModelProxy("PersonalInfoViewProxy") {}
  void Reset() override;

  void SendToLoadPerInfo();
  void CreateMapping();
  static void SendToUpdatePerInfo(const std::string& info, const std::string& thanks);

  OrderedMap<std::string, std::vector<std::string>> m_cityDic;  // by province; empty until it is built
};

}  // namespace G
