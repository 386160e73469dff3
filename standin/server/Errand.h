#pragma once

// What the stand-in's world consists of, for its server and for the player who walks through it.
namespace errand {

constexpr int kVillage = 201001, kCity = 201003;
constexpr int kHero = 500, kElder = 501, kWolf = 502, kStranger = 503;  // the ids of the characters
constexpr int kGreeting = 5500910, kHunt = 5500920, kReport = 5500930;  // the quests, in their order
constexpr int kPotion = 101001;                                         // what the wolf leaves

// A veteran leads a guild.
constexpr int kGuild = 3120, kGuildLeader = 1;
constexpr char kGuildName[] = "青云";

// A command of no real server, which this one sends back.
constexpr int kEcho = 32000;

}  // namespace errand
