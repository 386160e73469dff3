#include <iostream>

#include "standin/server/Accounts.h"
#include "standin/server/GameServer.h"
#include "standin/server/Pages.h"
#include "standin/server/Settings.h"

// The other side of the client, on this machine and on free ports. Writes the port of its pages, then takes settings,
// "name value" a line, and answers each with "ok". Ends with its input, so that it never outlives who started it.
int main() {
  GameServer game;
  ServeAccounts(game);
  const Pages pages(game.Port());
  std::thread input([&] {
    std::cout << pages.Port() << std::endl;
    for (std::string line; std::getline(std::cin, line);) {
      const auto blank = line.find(' ');
      Settings::Set(line.substr(0, blank), line.substr(blank + 1));
      std::cout << "ok" << std::endl;
    }
    game.Stop();
  });
  game.Run();
  input.join();
}
