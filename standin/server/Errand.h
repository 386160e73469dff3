#pragma once

// What the stand-in's world consists of, for its server and for the player who walks through it.
namespace errand {

constexpr int kVillage = 201001, kCity = 201003;
constexpr int kStranger = 503;                        // the number of a character
constexpr int kElder = 201001201, kWolf = 201001106;  // the rows of others
// The first quests, in their order. Their table leads on.
constexpr int kGreeting = 5500010, kHerbs = 5500920, kDelivery = 5500930, kHunt = 5500940, kReport = 5500950,
              kDress = 5500960;

// A command of no real server, which this one sends back.
constexpr int kEcho = 32000;

}  // namespace errand
