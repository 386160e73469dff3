/*
 * Keeps three medicine places for each role, which the client fills and empties, and answers the
 * food and handbook pages with fixed data. ChooseMedicine changes the Medicines held by the role;
 * SendMedicines shows them, both on request and on entry. The handbooks are sent on entry alone,
 * and only to a veteran role.
 */
#include "net/messages/Bag.h"

#include "config/records/SystemParamPo.h"
#include "features/bag/HandbookProxy.h"
#include "net/ErrorCode.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/People.h"

// Medicines, food and the handbook.

namespace {

using G::ByteArray;
using G::ErrorCode;
using G::ProtocolIn;
using G::ProtocolOut;
using G::Varint;

struct Medicines {
  // 0 marks an empty place: the initialiser fills the first and leaves the other two at 0.
  std::array<int, 3> reserve{101001};  // to be drunk in this order

  void Fields(auto& f) { f("reserve", reserve); }
};

void SendMedicines(Session& session, const Role& role) {
  const auto& medicines = role.Of<Medicines>().reserve;
  const std::vector<Varint> reserve(medicines.begin(), medicines.end());
  session.Answer(ProtocolOut::CMD_DRUG_OPNE, reserve, Varint{0}, std::int16_t{0});
}

void ChooseMedicine(Session& session, Role& role, ByteArray& command) {
  const int item = command.ReadInt();
  const bool adds = command.ReadInt() == 1;
  auto& reserve = role.Of<Medicines>().reserve;
  // Adding looks for the first empty place, removing for the item itself. With {101001, 0, 0},
  // adding 7 fills index 1 and is answered as place 2; with all three places full, adding is
  // refused.
  const auto slot = std::ranges::find(reserve, adds ? 0 : item);
  if (slot == reserve.end()) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  *slot = adds ? item : 0;
  session.Answer(ProtocolOut::CMD_DRUG_EQUIP, Varint{static_cast<int>(slot - reserve.begin()) + 1}, Varint{*slot});
}

msg::S2CFood TellDishes(const Role&, const msg::C2SFood&) { return {}; }

// Of each kind some are owned, and one can be raised.
void SendHandbooks(Session& session, Role& role) {
  using Kind = G::HandbookType;
  enum : int { Raisable = 1, Owned };
  if (!role.veteran) return;
  session.Answer(msg::S2CIllustrationList{{{Kind::POE, 60, 1, {{101, 2, Owned}, {102, 1, Raisable}, {103, 1, Owned}}},
                                           {Kind::RIDE, 20, 0, {{201, 1, Owned}}},
                                           {Kind::CLOTH, 20, 0, {{301, 1, Owned}}},
                                           {Kind::WING, 0, 0, {{501, 0, Raisable}}}}});
}

}  // namespace

void ServeBag(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_DRUG_EQUIP, ChooseMedicine},
                 {ProtocolIn::CMD_DRUG_OPNE, [](Session& s, Role& role, auto&) { SendMedicines(s, role); }}});
  server.OnRole(TellDishes);
  server.OnEntry([](Session& s, Role& role) { SendMedicines(s, role); });
  server.OnEntry(SendHandbooks);
}
