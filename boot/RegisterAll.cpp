/*
 * Calls the Register function of each folder, so that the framework knows the client's windows,
 * components, proxies and mediators before a scene needs them. RegisterBoot does this for the boot
 * folder itself and is local to the file; the others are defined in their own folders. RegisterAll
 * stands outside the namespace, hence the prefix on each call.
 */
#include "boot/RegisterAll.h"

#include "boot/GameReadyProxy.h"
#include "boot/LoadingProxy.h"
#include "boot/LoadingSceneMediator.h"
#include "boot/LoadingSceneView.h"
#include "boot/MainLoop.h"
#include "boot/OpenMVMediator.h"
#include "boot/Startup.h"
#include "boot/YULStartup.h"
#include "config/RegisterConfig.h"
#include "framework/Provide.h"
#include "ui/WindowKind.h"

namespace G {

// Declared here rather than in a header for each folder, so a name without a definition shows up
// only when linking. RegisterConfig is not in the list because its header declares it.
void RegisterActions();
void RegisterActivities();
void RegisterAppearance();
void RegisterBag();
void RegisterBosses();
void RegisterBotting();
void RegisterBuffs();
void RegisterCamera();
void RegisterChat();
void RegisterChatBar();
void RegisterCircle();
void RegisterCombat();
void RegisterCompanions();
void RegisterControl();
void RegisterCultivation();
void RegisterDialogs();
void RegisterDungeons();
void RegisterEffects();
void RegisterEntries();
void RegisterEquipment();
void RegisterEvents();
void RegisterFriends();
void RegisterGames();
void RegisterGifts();
void RegisterGm();
void RegisterGuild();
void RegisterGuildBattles();
void RegisterHeadBars();
void RegisterItems();
void RegisterLogin();
void RegisterMail();
void RegisterMainScreen();
void RegisterMaps();
void RegisterMartial();
void RegisterMounts();
void RegisterNet();
void RegisterNotices();
void RegisterPets();
void RegisterPreviews();
void RegisterPvp();
void RegisterQuests();
void RegisterRecharge();
void RegisterRedPoints();
void RegisterResource();
void RegisterRevive();
void RegisterRole();
void RegisterScene();
void RegisterShop();
void RegisterSideDungeons();
void RegisterSkillBar();
void RegisterStory();
void RegisterTeams();
void RegisterUi();
void RegisterUnlock();
void RegisterUtil();
void RegisterWelfare();
void RegisterWorld();

// Components and views are registered with the engine by type, the views together with their
// template path. Proxies and mediators go through Provide. A new boot class of either sort needs
// its line here.
static void RegisterBoot() {
  RegisterWindow<LoadingSceneView>(LoadingSceneView::kTemplate, {.atOnce = true});
  engine::Register<MainLoop>();
  engine::Register<OpenMVView>({OpenMVView::kTemplate});
  engine::Register<Startup>();
  engine::Register<YULStartup>();
  Provide<GameReadyProxy>();
  Provide<LoadingProxy>();
  Provide<LoadingSceneMediator>();
  Provide<OpenMVMediator>();
}

}  // namespace G

// One line for each folder's Register function, sorted.
void RegisterAll() {
  // The order follows the alphabet, not what depends on what: the boot folder comes long before
  // the net folder, though GameReadyProxy uses ReconnectProxy. So no Register function may count
  // on another having run. A new folder needs both a declaration above and a call here; without
  // the call it still compiles, but its types stay unknown.
  G::RegisterActions();
  G::RegisterActivities();
  G::RegisterAppearance();
  G::RegisterBag();
  G::RegisterBoot();
  G::RegisterBosses();
  G::RegisterBotting();
  G::RegisterBuffs();
  G::RegisterCamera();
  G::RegisterChat();
  G::RegisterChatBar();
  G::RegisterCircle();
  G::RegisterCombat();
  G::RegisterCompanions();
  G::RegisterConfig();
  G::RegisterControl();
  G::RegisterCultivation();
  G::RegisterDialogs();
  G::RegisterDungeons();
  G::RegisterEffects();
  G::RegisterEntries();
  G::RegisterEquipment();
  G::RegisterEvents();
  G::RegisterFriends();
  G::RegisterGames();
  G::RegisterGifts();
  G::RegisterGm();
  G::RegisterGuild();
  G::RegisterGuildBattles();
  G::RegisterHeadBars();
  G::RegisterItems();
  G::RegisterLogin();
  G::RegisterMail();
  G::RegisterMainScreen();
  G::RegisterMaps();
  G::RegisterMartial();
  G::RegisterMounts();
  G::RegisterNet();
  G::RegisterNotices();
  G::RegisterPets();
  G::RegisterPreviews();
  G::RegisterPvp();
  G::RegisterQuests();
  G::RegisterRecharge();
  G::RegisterRedPoints();
  G::RegisterResource();
  G::RegisterRevive();
  G::RegisterRole();
  G::RegisterScene();
  G::RegisterShop();
  G::RegisterSideDungeons();
  G::RegisterSkillBar();
  G::RegisterStory();
  G::RegisterTeams();
  G::RegisterUi();
  G::RegisterUnlock();
  G::RegisterUtil();
  G::RegisterWelfare();
  G::RegisterWorld();
}
