#include <iostream>

#include "standin/server/Accounts.h"
#include "standin/server/Answers.h"
#include "standin/server/Bag.h"
#include "standin/server/Dungeons.h"
#include "standin/server/Fights.h"
#include "standin/server/Friends.h"
#include "standin/server/GameServer.h"
#include "standin/server/Growth.h"
#include "standin/server/Guilds.h"
#include "standin/server/Letters.h"
#include "standin/server/Pages.h"
#include "standin/server/Pets.h"
#include "standin/server/Quests.h"
#include "standin/server/Scenes.h"
#include "standin/server/Settings.h"
#include "standin/server/Shops.h"
#include "standin/server/Tables.h"
#include "standin/server/Teams.h"
#include "standin/server/Veteran.h"

// The other side of the client, on this machine and on free ports. Writes the port of its pages, then takes a line at a
// time, a setting as "name value" or an order as one word, and answers each with "ok" or what was asked for. Ends with
// its input, so that it never outlives who started it.
int main() {
  LoadTables(std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path() / "packed");
  GameServer game;
  for (const auto serve :
       {ServeAccounts, ServeScenes, ServeQuests, ServeFights, ServeGrowth, ServeBag, ServePets, ServeShops,
        ServeLetters, ServeFriends, ServeTeams, ServeGuilds, ServeDungeons, ServeVeterans, ServeAnswers}) {
    serve(game);
  }
  game.OnOrder("cut", &Session::Close);
  const Pages pages(game.Port());
  std::thread input([&] {
    std::cout << pages.Port() << std::endl;
    for (std::string line; std::getline(std::cin, line);) {
      const auto blank = line.find(' ');
      if (blank != line.npos) Settings::Set(line.substr(0, blank), line.substr(blank + 1));
      std::cout << (blank != line.npos ? "ok" : game.Obey(line)) << std::endl;
    }
    game.Stop();
  });
  game.Run();
  input.join();
}
