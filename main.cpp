#include <cstdio>

#include "engine/Engine.h"
#include "engine/Output.h"
#include "engine/Scene.h"
#include "framework/GameFsm.h"
#include "framework/RegisterAll.h"

// The road that the client walks, a line for each stage.
struct Stage {
  int event;  // that ends it
  const char* name;
};
static constexpr Stage stages[] = {
    {G::GameFsm::MANAGER_SCENE_LOADED, "main scene"},
    {G::GameFsm::ASSETBUNDLE_MANAGER_READY, "content checked"},
    {G::GameFsm::ASSETBUNDLE_LOADED, "tables and texts"},
    {G::GameFsm::PROTOCOL_READY, "ready for the login"},
};

int main() {
  engine::Output::Echo(true);
  engine::Engine client({.invent = true});
  RegisterAll();
  engine::World::LoadScene("startScene");
  for (const Stage& stage : stages) {
    const bool reached = client.RunUntil([&] { return G::GameFsm::LastEvent() >= stage.event; }, 60);
    std::printf("%s: %s\n", stage.name, reached ? "reached" : "not reached");
    if (!reached) return 1;
  }
  return engine::Output::Caught().empty() ? 0 : 1;
}
