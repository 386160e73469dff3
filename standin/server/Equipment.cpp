/*
 * Breaks equipment up for its yield, raises the level of the positions it is worn in, and changes
 * single pieces. Position levels live in the role and stay when a piece is swapped; stars, entries
 * and washed entries live in the piece's stack. Enhance and Improve follow one order: test, pay,
 * change, then send the new state and the role's strength.
 */
#include "net/messages/Equipment.h"

#include <random>

#include "config/records/EquipBasicPo.h"
#include "config/records/EquipEntryPo.h"
#include "config/records/EquipPowerPo.h"
#include "config/records/NewItemPo.h"
#include "features/equipment/EquipProxy.h"
#include "net/ErrorCode.h"
#include "net/wire/ProtocolIn.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Quests.h"

// Equipment is enhanced by its position, and improved piece by piece.

namespace {

using G::ByteArray;
using G::ErrorCode;
using G::Find;

void BreakUp(Session& session, Role& role, ByteArray& command) {
  for (int left = command.ReadShort(); left > 0; --left) {
    const int slot = command.ReadInt();
    const auto found = role.items.find(slot);
    // Slots are handled one by one, so those before a missing one stay broken up, and the closing
    // answer isn't sent.
    if (found == role.items.end()) return session.Refuse(ErrorCode::ERR_ITEM_LACK);
    // Looked up before TakeFrom, which may remove the stack that found points to.
    const auto item = Find<G::NewItemPo>(found->second.item);
    TakeFrom(session, role, slot, found->second.count);
    Give(session, role, item->resolveAward);
  }
  session.Answer(msg::S2CBreakEquipMsg());
}

void SendPositions(Session& session, const Role& role) {
  msg::S2CEquipSlot slots;
  for (int position = 1; position <= std::ssize(role.positions); ++position) {
    // Positions count from 1 in messages and from 0 in the role.
    slots.equipSlot.push_back({.pos = position, .lv = role.positions.at(position - 1)});
  }
  session.Answer(slots);
}

void TellPositions(Session& session, Role& role, const msg::C2SEquipSlot&) { SendPositions(session, role); }

void Enhance(Session& session, Role& role, const msg::C2SEquipSlotEnhance& asked) {
  using Po = G::EquipPowerPo;
  // In the order of the positions: position 3 pays costItem3.
  constexpr std::array kCosts{&Po::costItem1, &Po::costItem2, &Po::costItem3, &Po::costItem4,
                              &Po::costItem5, &Po::costItem6, &Po::costItem7, &Po::costItem8};
  int& level = role.positions.at(asked.pos - 1);
  // The next level needs a row and may not exceed the role's. At role level 10, a position rises
  // from 9 to 10 and is then refused. The price stands in the row of the level it leaves.
  if (!Find<Po>(level + 1) || level >= role.level) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, (*Find<Po>(level)).*kCosts.at(asked.pos - 1))) return;
  ++level;
  SendPositions(session, role);
  SendStrength(session, role);
  Advance(session, role);
}

msg::KvIntInt RollEntry(int tier) {
  // One generator with a fixed seed for all roles, so the rolls come in the same order after each
  // start.
  static std::mt19937 random(12);
  const auto rows = G::All<G::EquipEntryPo>();
  const int entry = rows.at(random() % rows.size())->id;
  // Starts at half of the cap, rounded down: 25 gives 12.
  return {entry, G::EquipProxy::EntryCap({.attrKey = entry}, tier) / 2};
}

void Improve(Session& session, Role& role, const msg::C2SEquipUp& asked) {
  using Step = G::EquipUpType;
  const auto found = role.items.find(asked.idx);
  const auto row = found == role.items.end() ? nullptr : Find<G::EquipBasicPo>(found->second.item);
  if (!row) return session.Refuse(ErrorCode::ERR_ITEM_LACK);
  Stack& piece = found->second;
  // Indexed by the stars the piece has. With 2 it pays ascent3; with 3 it meets the empty cell and
  // is refused below.
  const std::array stars{row->ascent1, row->ascent2, row->ascent3, G::Cell()};
  // Must keep the order of EquipUpType, which is the index. Keep has an empty price and is let
  // through without one.
  const std::array prices{stars.at(piece.star), row->upCost1, row->upCost2, row->costItem1, G::Cell(), row->costItem2};
  const G::Cell price = prices.at(asked.upType);
  if (price.Empty() && asked.upType != Step::Keep) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, price)) return;
  switch (asked.upType) {
    case Step::Star:
      ++piece.star;
      break;
    case Step::Quality:
      piece.item = row->equipId1;
      piece.star = 0;
      // Row still points to the piece's former record, so its level sets the cap.
      piece.entries.push_back(RollEntry(row->lv));
      break;
    case Step::Tier:
      piece.item = row->equipId2;
      break;
    case Step::Wash:
      // Keeps both lists equally long: a washed entry waits at the index of the one it may
      // replace.
      piece.washed.resize(piece.entries.size());
      piece.washed.at(asked.entryIdx) = RollEntry(row->lv);
      break;
    case Step::Keep:
      piece.entries.at(asked.entryIdx) = std::exchange(piece.washed.at(asked.entryIdx), {});
      break;
    case Step::Refine:
      for (auto& entry : piece.entries) {
        // Adds a tenth of the cap without passing it: at a cap of 50, 48 becomes 50 and not 53.
        const int most = G::EquipProxy::EntryCap({.attrKey = entry.key}, row->lv);
        entry.value = std::min(entry.value + most / 10, most);
      }
  }
  session.Answer(
      msg::S2CEquipUp{asked.idx, asked.upType, asked.entryIdx, engine::New<msg::RoleItem>(ItemAt(role, asked.idx))});
  SendStrength(session, role);
}

// The settings together, which the client keeps once it has heard them back. The bag's come one by one and aren't told
// back.
void BreakUpAlone(Session& session, Role&, ByteArray& command) {
  constexpr int kId = G::ProtocolIn::CMD_ITEM_AUTO;
  // The length tells the two kinds apart: exactly one int left is sent back, anything else goes
  // unanswered.
  if (command.innerStream.Left() == sizeof(int)) session.Answer(kId, G::Varint{command.ReadInt()});
}

msg::S2CMingPan TellPlates(const Role&, const msg::C2SMingPan&) { return {}; }

}  // namespace

void ServeEquipment(GameServer& server) {
  server.OnRole({{G::ProtocolIn::CMD_EQUIP_BREAK, BreakUp}, {G::ProtocolIn::CMD_ITEM_AUTO, BreakUpAlone}});
  server.OnRole(Enhance);
  server.OnRole(Improve);
  server.OnRole(TellPlates);
  server.OnRole(TellPositions);
  server.OnEntry([](Session& s, Role& role) { SendPositions(s, role); });
}
