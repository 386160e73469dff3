#pragma once

#include "tests/GameTest.h"

namespace G::sweep {

// The whole client with a role in a scene and every feature open. No fixture, since one test may need several in turn.
class Client : public GameTest {
 public:
  // The first guide leads into the hall, whatever a walk is about.
  enum class Guide { Off, On };

  Client() { Enter(Guide::Off); }

  static bool InGame();
  // From wherever it is, by way of the login screen.
  static void ComeBack(Guide guide);
  static void KillHero();

 private:
  static void Enter(Guide guide);
  void TestBody() override {}
};

}  // namespace G::sweep
