#include <cstdio>

#include "engine/Engine.h"
#include "engine/Output.h"
#include "engine/Scene.h"
#include "framework/RegisterAll.h"

int main() {
  engine::Output::Echo(true);
  engine::Engine client({});
  RegisterAll();
  engine::World::LoadScene("Nothing");
  const bool opened = client.RunUntil([] { return bool(engine::World::Loaded("Nothing")); }, 60);
  std::printf("scene: %s\n", opened ? "opened" : "not opened");
  return opened && engine::Output::Caught().empty() ? 0 : 1;
}
