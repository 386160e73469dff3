/*
 * Makes the program's classes known before they are needed: components by name, some with the path
 * of their view, and data models, modules and mediators through Provide. RegisterAll is the entry
 * point and calls one function for each folder. It has to run before the facades are used, as they
 * make their objects from what was handed in.
 */
#include "framework/RegisterAll.h"

#include "config/RegisterConfig.h"
#include "framework/Console.h"
#include "framework/ConsoleWindow.h"
#include "framework/GameReadyProxy.h"
#include "framework/LoadingProxy.h"
#include "framework/LoadingSceneMediator.h"
#include "framework/LoadingSceneView.h"
#include "framework/MainLoop.h"
#include "framework/OpenMVMediator.h"
#include "framework/Provide.h"
#include "framework/Startup.h"
#include "framework/YULStartup.h"

namespace G {

void RegisterGm();
void RegisterLogin();
void RegisterNet();
void RegisterResource();
void RegisterUi();
void RegisterUtil();
void RegisterWorld();

static void RegisterFramework() {
  engine::Register<Console>("Console");
  engine::Register<ConsoleWindow>("ConsoleWindow");
  engine::Register<LoadingSceneView>("LoadingSceneView", {"UI/Loading/LoadingSceneView"});
  engine::Register<MainLoop>("MainLoop");
  // The same path that OpenMVMediator::showView opens; change both together.
  engine::Register<OpenMVView>("OpenMVView", {"Template/OpenMV/OpenMVView"});
  engine::Register<Startup>("Startup");
  engine::Register<YULStartup>("YULStartup");
  // Provide chooses the facade by base class while compiling, so the calls look alike for modules,
  // data models and mediators.
  Provide<GameReadyProxy>();
  Provide<LoadingProxy>();
  Provide<LoadingSceneMediator>();
  Provide<OpenMVMediator>();
}

}  // namespace G

// One line for each folder's Register function, sorted.
void RegisterAll() {
  G::RegisterConfig();
  G::RegisterFramework();
  G::RegisterGm();
  G::RegisterLogin();
  G::RegisterNet();
  G::RegisterResource();
  G::RegisterUi();
  G::RegisterUtil();
  G::RegisterWorld();
}
