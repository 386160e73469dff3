/*
 * Decodes the server's list of boxes and swaps it in whole for the old one; an id without an entry
 * still counts as shown.
 */
#include "features/items/TreasureBoxProxy.h"

#include "net/wire/ByteArray.h"

namespace G {

bool TreasureBoxProxy::checkBoxShow(int id) const {
  const auto box = std::ranges::find(list, id, &TreasureBoxVO::id);
  return box == list.end() || box->finishState == 0;
}

}  // namespace G

namespace Message {

void TreasureBoxMessage::getTreasureBoxList(G::ByteArray& command) {
  std::vector<G::TreasureBoxVO> boxes;
  for (int left = command.ReadVarint32(); left > 0; --left) {
    // Braces evaluate left to right, so the reads keep the message's order.
    boxes.push_back(
        {.id = command.ReadVarint32(), .count = command.ReadVarint32(), .finishState = command.ReadVarint32()});
  }
  G::TreasureBoxProxy::Instance()->putData(std::move(boxes));
}

}  // namespace Message
