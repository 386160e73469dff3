#include <iostream>

#include "standin/server/Accounts.h"
#include "standin/server/GameServer.h"
#include "standin/server/Ledger.h"
#include "standin/server/Pages.h"
#include "standin/server/People.h"
#include "standin/server/Refusals.h"
#include "standin/server/Settings.h"
#include "standin/server/Tables.h"

// Each stands in the file of its name, a feature's in the folder of that name.
using Serve = void(GameServer& server);
Serve ServeAccounts, ServeScenes, ServeWorld, ServeFights, ServeGrowth;
Serve ServeActivities, ServeAppearance, ServeBag, ServeBosses, ServeChat, ServeCircle, ServeCompanions,
    ServeCultivation, ServeDungeons, ServeEquipment, ServeEvents, ServeFriends, ServeGames, ServeGifts, ServeGuild,
    ServeGuildBattles, ServeHud, ServeItems, ServeMail, ServeMartial, ServeMounts, ServePets, ServePvp, ServeQuests,
    ServeRecharge, ServeRole, ServeShop, ServeSideDungeons, ServeTeams, ServeWelfare;

static constexpr Serve* kAll[] = {
    // What the features stand on.
    ServeAccounts, ServeScenes, ServeWorld, ServeFights, ServeGrowth,
    // The features.
    ServeActivities, ServeAppearance, ServeBag, ServeBosses, ServeChat, ServeCircle, ServeCompanions, ServeCultivation,
    ServeDungeons, ServeEquipment, ServeEvents, ServeFriends, ServeGames, ServeGifts, ServeGuild, ServeGuildBattles,
    ServeHud, ServeItems, ServeMail, ServeMartial, ServeMounts, ServePets, ServePvp, ServeQuests, ServeRecharge,
    ServeRole, ServeShop, ServeSideDungeons, ServeTeams, ServeWelfare};

// The other side of the client, on this machine and on free ports. Writes the port of its pages, then takes a line at a
// time, a setting as "name value" or an order as one word, and answers each with "ok" or what was asked for. Ends with
// its input, so that it never outlives who started it. Given a file, it keeps there all that lasts.
int main(int argc, char** argv) try {
  const auto build = std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path();
  LoadTables(build / "packed");
  LoadAttacks(build.parent_path() / "content");
  GameServer game;
  for (const auto serve : kAll) serve(game);
  game.OnOrder("cut", &Session::Close);
  game.OnOrder("retell", [&](Session& session, Role& role) { game.Welcome(session, role); });
  game.OnQuestion("unanswered", [&](Session&) { return game.Unanswered(); });
  game.OnQuestion("refused", [](Session&) { return TakeRefused(); });
  game.OnQuestion("twice", [](Session&) { return Ledger::TakeTwice(); });
  if (argc > 1) LoadWorld(argv[1]);
  SettlePeople();
  const Pages pages(game.Port());
  std::thread input([&] {
    std::cout << pages.Port() << std::endl;
    for (std::string line; std::getline(std::cin, line);) {
      const auto blank = line.find(' ');
      if (line.starts_with("pass ")) {
        game.Pass(std::stod(line.substr(blank)));
      } else if (line.starts_with("zone ")) {
        game.SetZone(std::stoi(line.substr(blank)));
      } else if (blank != line.npos) {
        Settings::Set(line.substr(0, blank), line.substr(blank + 1));
      }
      std::cout << (blank != line.npos ? "ok" : game.Obey(line)) << std::endl;
    }
    game.Stop();
  });
  game.Run();
  input.join();
  SaveWorld();
} catch (const std::exception& error) {
  std::cerr << "stand-in: " << error.what() << std::endl;
  return 1;
}
