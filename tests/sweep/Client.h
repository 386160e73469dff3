#pragma once

#include "tests/GameTest.h"

namespace G::sweep {

// The whole client with a role in a scene and every feature open. No fixture, since one test may need several in turn.
class Client : public GameTest {
 public:
  Client() { Enter(); }

  static bool InGame();
  // From wherever it is, by way of the login screen.
  static void ComeBack();
  static void KillHero();

 private:
  static void Enter();
  void TestBody() override {}
};

}  // namespace G::sweep
