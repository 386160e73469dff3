#pragma once

#include <functional>
#include <map>

#include "standin/Sight.h"
#include "standin/StandIn.h"
#include "standin/TestPlayer.h"

namespace G::sweep {

// How a walk behind a tour finds its way about a window, and back to it.
class Hands {
 public:
  using Node = sight::Node;

  explicit Hands(TestPlayer& player) : player_(player) {}

  // In a few long frames: it is frames that cost, not seconds.
  static void Pass(float seconds);
  static bool IsInFront(const Node& window);
  // Closes whatever lies over it.
  void ReturnTo(const Node& window) const;
  // Until the player is back in the scene.
  void LoseLine(StandIn& server) const;

  static std::string WithoutNumbers(std::string text);
  static std::string KindOf(const Node& button) { return WithoutNumbers(sight::PathOf(button)); }
  // Its pages, and the tabs that are on.
  static std::string PageOf(const Node& window);

  // What a window shows: a fact for each part that has one, by its path.
  using Facts = std::map<std::string, std::string>;
  static Facts Read(const Node& window, const std::function<std::string(const engine::SceneNode& part)>& factOf);
  static Facts Compare(const Facts& before, const Facts& after);

 private:
  TestPlayer& player_;
};

}  // namespace G::sweep
