#pragma once

#include "framework/ModelProxy.h"

namespace G {

class ByteArray;
struct FriendVO;

// Asks the server about the player whom the action menu is for.
class RoleOperationProxy : public ModelProxy {
 public:
  RoleOperationProxy() : ModelProxy("RoleOperationProxy") {}
  static Ref<RoleOperationProxy> Instance();
  void Reset() override { m_type.clear(); }

  // The type, where the player was picked, comes back with the answer.
  void SendToGetPlayerInfo(std::int64_t playerId, std::string type);
  void ReceivePlayerInfo(const Ptr<FriendVO>& fv) const;
  static void ReceiveDeleteInfo(std::int64_t id);

 private:
  std::string m_type;
};

}  // namespace G
