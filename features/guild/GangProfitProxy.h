#pragma once

#include "framework/ModelProxy.h"

namespace G {

class ByteArray;

// How far the guild has come in each activity, and the dividend that this earns its members.
class GangProfitProxy : public ModelProxy {
 public:
  GangProfitProxy() : ModelProxy("GangProfitProxy") {}
  static Ref<GangProfitProxy> Instance();
  void Reset() override { m_gpdValueDic.reset(); }

  static void SendToServerGetGDPValue();
  void ReceiveGDPValue(const std::map<int, int>& gpdValueDic);  // other activities keep their counts

  // By the activity's id.
  std::vector<int> CheckIfCanGet(int id) const;  // the rows whose threshold is reached
  int GenerateBaseValue(int id) const;           // the sum of their dividends
  static std::string GetName(int id);

 private:
  std::optional<std::map<int, int>> m_gpdValueDic;  // none before the first reply
};

}  // namespace G

namespace Message {

struct GangProfitMessage {
  static void LoadPlayerEquipInfo(G::ByteArray& command);
};

}  // namespace Message
