#pragma once

#include "boot/RegisterAll.h"
#include "engine/scene/Clock.h"
#include "engine/scene/Scene.h"
#include "standin/ChannelHost.h"
#include "standin/StandIn.h"
#include "standin/TestPlayer.h"
#include "tests/EngineTest.h"

// The client as far as it boots without a server, against the stand-in in a process of its own.
class StandInTest : public EngineTest {
 protected:
  explicit StandInTest(const std::string& channelKey = "YUL")
      : EngineTest({.invent = true}), standIn("build/packed", Folder() + "/packed", channelKey) {
    // The client draws its lots by the hour at which it begins: so each run goes alike.
    constexpr std::int64_t kBegin = 1'715'745'600'000;
    engine::Clock::SetUtc(kBegin);
    std::filesystem::copy("content", Folder() + "/content",
                          std::filesystem::copy_options::recursive | std::filesystem::copy_options::overwrite_existing);
    RegisterAll();
    HostChannels();
    standIn.FollowClock();
    engine::World::LoadScene("first");
    player.Wait([] { return bool(engine::World::Loaded("mainScene")); });
  }

  StandIn standIn;
  TestPlayer player{engine_};
};
