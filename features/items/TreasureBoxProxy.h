#pragma once

#include "framework/EmberFacade.h"

namespace G {

class ByteArray;

struct TreasureBoxVO {
  int id = 0;
  int count = 0;
  int finishState = 0;  // 0: not yet finished
};

// The player's treasure boxes, as the server last sent them.
class TreasureBoxProxy : public ModelProxy {
 public:
  static Ref<TreasureBoxProxy> Instance() { return EmberFacade::Proxy<TreasureBoxProxy>(); }
  TreasureBoxProxy() : ModelProxy("TreasureBoxProxy") {}
  void Reset() override { list.clear(); }

  std::vector<TreasureBoxVO> list;

  void putData(std::vector<TreasureBoxVO> data) { list = std::move(data); }
  bool checkBoxShow(int id) const;  // until it is finished
};

}  // namespace G

namespace Message {

struct TreasureBoxMessage {
  static void getTreasureBoxList(G::ByteArray& command);
};

}  // namespace Message
