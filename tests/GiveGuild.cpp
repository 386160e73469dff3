/*
 * Sends the player's guild as the login message, with one skill entry for each pair in the map, so
 * skills arrive sorted by type.
 */
#include "tests/GiveGuild.h"

#include "net/messages/Guild.h"
#include "tests/GameTest.h"

void GiveGuild(const TestGuild& guild) {
  msg::LoginGuildMsg login{.guildId = guild.id,
                           .guildName = guild.name,
                           .guildLevel = guild.level,
                           .applyCount = guild.applicants,
                           .donateCount = guild.donations,
                           .isOpenBox = guild.hasBox,
                           .gold = guild.gold,
                           .type = guild.position,
                           .powers = guild.powers};
  for (const auto& [type, level] : guild.skills) login.guildSkillMsg.push_back({.type = type, .level = level});
  GameTest::Receive(msg::S2CLoginGuild{.loginGuildMsg = engine::New<msg::LoginGuildMsg>(login)});
}

// The same message without a guild record in it tells the client that the player has none.
void TakeGuild() { GameTest::Receive(msg::S2CLoginGuild{}); }
