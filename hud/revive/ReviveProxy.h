#pragma once

#include "framework/Facade.h"

namespace G {

class ByteArray;

// The hero's death, and what the server has said of the ways back. The server decides whether a way is taken.
class ReviveProxy : public ModelProxy {
 public:
  static constexpr int kUnknown = -1;

  static Ref<ReviveProxy> Instance() { return Facade::Proxy<ReviveProxy>(); }
  ReviveProxy() : ModelProxy("ReviveProxy") {}
  void Reset() override;

  int m_freeNum = kUnknown;    // free revives left
  int m_reviveNum = kUnknown;  // those left in this scene
  int m_itemNum = kUnknown;
  std::optional<std::string> killer;  // by name; empty for a monster, none for the hero himself
  bool m_roleDied = false;

  void ReceiveNums(int freeNum, int reviveNum, int itemNum);
  static void SendToRevive(int way);
  static void DoRoleRevive(int isRevive);
};

}  // namespace G

namespace Message {

struct ReviveMessage {
  static void ReceiveReviveInfo(G::ByteArray& command);
  static void ReceiveResult(G::ByteArray& command);
};

}  // namespace Message
