/*
 * Runs the waves of a realm and the choice of boxes between them. EndWave lays a row of boxes
 * after every fifth wave and holds back the next wave until the row closes. Until then players
 * pick through OpenBox, while Watch looks in every second, chooses for those who haven't and tells
 * each client once when lids open and when the row is over. Players in one realm share its Row,
 * found by the uid of their ground.
 */
#include <array>

#include "config/Entries.h"
#include "features/dungeons/DungeonType.h"
#include "features/items/ResourcePointType.h"
#include "features/sidedungeons/ShenYinMiJingProxy.h"
#include "standin/server/Belongings.h"
#include "standin/server/Dice.h"
#include "standin/server/dungeons/Dungeons.h"
#include "standin/server/sidedungeons/SideDungeons.h"
#include "util/Format.h"

// The hidden realm: waves of beasts, and after every fifth five boxes, of which each player opens one.

namespace {

using Kind = G::ShenYinMiJingVo;

constexpr int kWaves = 20, kWavesToBoxes = 5, kBoxes = 5;
constexpr int kOpen = 12'000, kShown = 4000;  // milliseconds for the choice, and with all lids open

struct Box {
  int kind = Kind::kItem;
  G::Reward content;
  // The id of the role that took it, and 0 while the box is free.
  std::int64_t taker = 0;

  std::string Text() const { return kind == Kind::kPoor ? "" : G::Format("{0}|{1}", content.itemId, content.itemNum); }
};

struct Row {
  int wave = 0;  // after which it was laid
  std::array<Box, kBoxes> boxes;
  // Points in time, not durations: a row laid at 100,000 reveals at 112,000 and closes at 116,000.
  std::int64_t reveals = 0, closes = 0;
  std::set<std::int64_t> revealed, closed;  // whose clients know
};

std::map<int, Row> rows;  // by realm, the last of each

void Lay(Row& row, int wave) {
  static Dice dice(6);
  // A whole new Row also empties the sets of told clients, so the next boxes are announced afresh.
  // The contents are the same each time and only their places change.
  row = {.wave = wave,
         .boxes{{{Kind::kRich, {G::ResourcePointType::COPPER, 5000}},
                 {Kind::kItem, {101001, 5}},
                 {Kind::kItem, {102001, 3}},
                 {Kind::kItem, {G::ResourcePointType::COPPER, 800}},
                 {Kind::kPoor, {}}}},
         .reveals = Now() + kOpen,
         .closes = Now() + kOpen + kShown};
  dice.Shuffle(row.boxes);
}

Row* RowAt(const Role& role) {
  const auto found = role.ground ? rows.find(role.ground->uid) : rows.end();
  return found == rows.end() ? nullptr : &found->second;
}

bool HasTaken(const Role& role, const Row& row) { return std::ranges::count(row.boxes, role.id, &Box::taker) > 0; }

void Take(Session& session, Role& role, Row& row, int slot) {
  // Checks nothing itself: callers must make sure that the slot is free and the role has no box
  // yet.
  Box& box = row.boxes.at(slot);
  box.taker = role.id;
  Give(session, role, box.content.itemId, box.content.itemNum);
  Show(role, Packet(ProtocolOut::CMD_MYSTERY_BOXMESSAGE, role.name, Short(slot), box.Text(), box.kind));
}

// For whoever hasn't chosen.
void TakeLeft(Session& session, Role& role, Row& row) {
  if (HasTaken(role, row)) return;
  const auto left = std::ranges::find(row.boxes, 0, &Box::taker);
  // With more players than boxes the last ones find none free and go without.
  if (left != row.boxes.end()) Take(session, role, row, static_cast<int>(left - row.boxes.begin()));
}

void TellLeft(Session& session, const Row& row) {
  std::vector<ByteArray> left;
  for (std::int16_t slot = 0; slot < kBoxes; ++slot) {
    const Box& box = row.boxes.at(slot);
    if (box.taker == 0) left.push_back(Bytes(slot, box.Text(), box.kind));
  }
  session.Answer(ProtocolOut::CMD_MYSTERY_LEFTBOX, static_cast<int>(left.size()), left);
}

void Watch(Session& session, Role& role) {
  constexpr int kSecond = 1000;  // before the lids open
  Row* row = RowAt(role);
  if (!row) return;
  // The choice is made a second ahead, so that the boxes still without a taker are settled before
  // TellLeft lists them. Within one call it must also stay in front of that.
  if (Now() >= row->reveals - kSecond && Now() < row->closes) TakeLeft(session, role, *row);
  // The insertion succeeds only the first time, which keeps this to one message for each client.
  if (Now() >= row->reveals && row->revealed.insert(role.id).second) TellLeft(session, *row);
  if (Now() >= row->closes && row->closed.insert(role.id).second) {
    session.Answer(ProtocolOut::CMD_MYSTERY_CHOSEBOX_END);
  }
}

// Waves.

int Wave(const Role& role) { return role.ground->run.stage + 1; }

void TellWave(Session& session, Role& role) {
  session.Answer(ProtocolOut::CMD_MYSTERY_GET_MAPID, Varint{role.ground->uid});
  session.Answer(ProtocolOut::CMD_MYSTERYWAVE_START, Short(Wave(role)));
}

void EndWave(Session& session, Role& role) {
  // Wave counts from 1 but this message from 0, so the fifth wave is sent as 4.
  session.Answer(ProtocolOut::CMD_MYSTERYWAVE_END, Short(Wave(role) - 1));
  if (Wave(role) % kWavesToBoxes != 0) return;
  Row& row = rows[role.ground->uid];
  // The first player to get here lays the row; the others find its wave already set and share it.
  if (row.wave != Wave(role)) Lay(row, Wave(role));
  if (Now() >= row.closes) TakeLeft(session, role, row);  // his line was down while the others chose
  // After the twentieth wave there is no next one to hold back.
  if (Wave(role) < kWaves) role.ground->run.next = row.closes;
}

void EndRealm(Session& session, Role& role, bool won) {
  TellEnd(session, role, won);
  // The last boxes are laid here, after the end has been told.
  if (won) EndWave(session, role);
}

void OpenBox(Session& session, Role& role, ByteArray& command) {
  command.ReadInt();
  const int slot = command.ReadShort();
  Row* row = RowAt(role);
  const bool open = row && Now() < row->reveals && slot >= 0 && slot < kBoxes && row->boxes.at(slot).taker == 0;
  // The first test also covers a missing row, so HasTaken is never given a null one.
  if (!open || HasTaken(role, *row)) return session.Answer(ProtocolOut::CMD_MYSTERY_CHOSEBOX_ERROR);
  Take(session, role, *row, slot);
}

}  // namespace

void ServeHiddenRealm(GameServer& server) {
  constexpr int kSecond = 1000;
  AddKind(G::DungeonType::HiddenRealm, {.stages = kWaves, .arrived = TellWave, .cleared = EndWave, .ended = EndRealm});
  server.OnRole({{ProtocolIn::CMD_MYSTERY_CHOSEBOX, OpenBox}});
  server.Every(kSecond, Watch);
}
