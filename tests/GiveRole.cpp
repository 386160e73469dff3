/*
 * Sends the hero's data, level and attributes as the server's commands; GiveRole comes first,
 * since the level is addressed to the current hero.
 */
#include "tests/GiveRole.h"

#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"
#include "world/scene/SceneController.h"

void GiveRole(const TestRole& role) {
  using G::Varint;
  constexpr int kHealth = 1000;
  constexpr Varint zero{0};
  const auto byte = [](int value) { return static_cast<std::uint8_t>(value); };
  // Six zeros, sent as one argument in the middle of the command.
  const auto place = GameTest::Bytes(zero, zero, zero, zero, zero, zero);
  GameTest::Receive(G::ProtocolOut::CMD_PLAYER_INFO, role.id, Varint{GameTest::kUserId}, role.name, byte(role.gender),
                    byte(role.clan), byte(role.camp), zero, Varint{role.level}, Varint{role.title}, Varint{kHealth},
                    role.exp, place, role.guildId, role.guild, GameTest::kNow);
  // With a power of 0 nothing is sent, so a second GiveRole doesn't reset an earlier power.
  if (role.power != 0) GameTest::Receive(G::ProtocolOut::CMD_ROLE_ALLPOWER, role.power);
}

void GiveLevel(int level) {
  GameTest::Receive(G::ProtocolOut::CMD_PLAYER_LEVEL, G::Varint{G::SceneController::curUid}, G::Varint{level});
}

void GiveAttributes(std::initializer_list<std::pair<int, int>> values) {
  std::vector<G::ByteArray> entries;
  for (const auto& [id, value] : values) {
    // The id has one byte, so it must lie within 0 to 255; 256 would arrive as 0.
    entries.push_back(GameTest::Bytes(static_cast<std::uint8_t>(id), G::Varint{value}));
  }
  GameTest::Receive(G::ProtocolOut::CMD_PLAYER_ATTR, static_cast<std::int16_t>(entries.size()), entries);
}
