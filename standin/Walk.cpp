#include "standin/Walk.h"

#include <cstdio>

#include "boot/RegisterAll.h"
#include "engine/Engine.h"
#include "engine/core/Files.h"
#include "engine/core/Lacks.h"
#include "engine/core/Output.h"
#include "engine/core/Stopwatch.h"
#include "engine/device/PlayWindow.h"
#include "engine/scene/Scene.h"
#include "engine/scene/TemplateFile.h"
#include "resource/bundles/AssetBundleManagerSettings.h"
#include "standin/Album.h"
#include "standin/ChannelHost.h"
#include "standin/StandIn.h"
#include "standin/Tour.h"
#include "standin/VillageRoad.h"
#include "util/Format.h"

// The number runs on through all lists, so the pictures sort in the order of the walk: a third
// station "quest taken" gives road-03-quest-taken.
static void TakePicture(const Album& album, std::string station) {
  static int number = 0;
  std::ranges::replace(station, ' ', '-');
  album.Take(G::Format("road-{0:00}-{1}", ++number, station));
}

static bool Pass(const std::vector<Station>& stations, const Album* album) {
  for (const auto& [name, reach] : stations) {
    bool reached = false;
    // The result is stored inside the guarded call, so a station that ends in an exception stays
    // at false.
    engine::Guard(name, [&] { reached = reach(); });
    std::printf("%s: %s\n", name, reached ? "ok" : "not reached");
    // Seen at once even through a pipe, should the next station hang or crash.
    std::fflush(stdout);
    // Taken before the result is looked at, so a failed station has its picture, too.
    if (album) TakePicture(*album, name);
    if (reached) continue;
    if (!TestPlayer::Message().empty()) std::printf("  %s\n", TestPlayer::Message().c_str());
    return false;
  }
  return true;
}

static bool Find(const std::string& window, TestPlayer& player, const Album* album) {
  const auto isIt = [&](const auto& known) { return engine::Files::NameOf(known.first) == window; };
  // A mistyped name is turned down here, before a whole tour is spent on it.
  if (std::ranges::none_of(engine::TemplateFile::Claimed(), isIt)) {
    std::printf("%s: no window or page has this name\n", window.c_str());
    return false;
  }
  const bool found = Tour(player, album).Find(window);
  std::printf("%s: %s\n", window.c_str(), found ? "ok" : "the tour doesn't come there; the walk of its folder may");
  return found;
}

static bool TakeTour(TestPlayer& player, VillageRoad& village, const Album* album) {
  Tour tour(player, album);
  // The tour needs a role to whom all is open, so its stations are asked for only after the
  // promotion. The report is printed even if either fails.
  const bool whole = Pass({{"all features", [&] { return village.Promote(); }}}, album) && Pass(tour.Stations(), album);
  std::fputs(tour.Report().c_str(), stdout);
  return whole;
}

// Whether there was none.
static bool PrintFlaws(StandIn* standIn) {
  const auto& caught = engine::Output::Caught();
  for (const auto& line : caught) std::printf("caught: %s: %s\n", line.source.c_str(), line.text.c_str());
  const auto lacks = engine::Lacks::Take();
  for (const std::string& lack : lacks) std::printf("the content lacks: %s\n", lack.c_str());
  const std::string unanswered = standIn ? standIn->Ask("unanswered") : "ok";
  if (unanswered != "ok") std::printf("the stand-in has no answer to: %s\n", unanswered.c_str());
  return caught.empty() && lacks.empty() && unanswered == "ok";
}

static void Begin(bool patch) {
  RegisterAll();
  if (patch) G::AssetBundleManagerSettings::GetSettings().LoadMode = G::AssetBundleLoadMode::Server;
  HostChannels();
  // Loaded last, so that the scene finds the classes, the load mode and the channels in place.
  engine::World::LoadScene("first");
}

void Walk::Play() const {
  engine::Engine client({.packed = packed, .persistent = persistent, .invent = true});
  engine::Clock::SetZone({});  // the machine's own
  // Errors are shown as they come, since no PrintFlaws follows here.
  engine::Output::Listen([](const engine::OutputLine& line) {
    if (line.kind == engine::OutputKind::Error)
      std::fprintf(stderr, "%s: %s\n", line.source.c_str(), line.text.c_str());
  });
  engine::PlayWindow window("江湖");
  Begin(patch);
  window.Run(client);
}

bool Walk::Run() const {
  engine::Engine client({.packed = packed, .persistent = persistent, .invent = true});
  Begin(patch);
  if (standIn) standIn->FollowClock();

  TestPlayer player(client);
  Road road(player, login);
  const auto stayOn = [&] {
    // Starts with the station, not with the lambda, so the way there doesn't count.
    const engine::Stopwatch stayed;
    player.KeepRealTime();
    return road.Stay([&] { return stayed.Seconds() >= stay; });
  };
  // If one window is wanted, the road to it leaves no pictures in the album.
  const Album* const ofRoad = window.empty() ? album : nullptr;
  // Real servers keep their own time, and the client must not run ahead of it.
  if (!standIn) player.KeepRealTime();
  bool whole = Pass(road.Boot(), ofRoad);
  whole = whole && Pass(road.ToLogin(patch), ofRoad) && Pass(road.IntoGame(), ofRoad);
  if (!window.empty()) {
    const bool found = whole && Find(window, player, album);
    const bool flawless = PrintFlaws(standIn);
    return found && (flawless || !standIn);
  }
  if (standIn) {
    VillageRoad village(player, road, *standIn);
    whole = whole && Pass(village.Stations(), album) && TakeTour(player, village, album);
  }
  if (stay > 0) whole = whole && Pass({{"stay", stayOn}}, album);
  const bool flawless = PrintFlaws(standIn);
  return whole && (flawless || !standIn);
}
