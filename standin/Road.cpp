/*
 * Leads a player from the first scene to the main screen in named stations, whose closures drive
 * the client and tell whether their goal was reached. The closures hold on to the Road, so it must
 * outlive the lists it hands out. Answers that a server may refuse are awaited through
 * AwaitAdmission, which also ends on a refusal box or when the client gives up the line. Return
 * and Stay build on the same waits after a loss, and run the stations of IntoGame again when the
 * client has landed at the login.
 */
#include "standin/Road.h"

#include "config/KLocalization.h"
#include "engine/scene/Scene.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "login/HttpRequestServerListProxy.h"
#include "login/UserProxy.h"
#include "net/NetNotes.h"
#include "net/NetworkProxy.h"
#include "resource/bundles/AssetBundleManager.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"
#include "world/characters/Hero.h"
#include "world/combat/GameCDMgr.h"
#include "world/scene/SceneController.h"

using G::Facade;

namespace {

bool Connected() { return G::NetworkProxy::Instance().connected(); }
bool Reconnecting() { return G::GameCDMgr::getInstance().checkGameCD(G::GameCDMgr::ReconnectCheck); }
bool SeesBox() { return !TestPlayer::Message().empty(); }

// Hears the client give up a server that can't be reached or doesn't take the role.
class GivingUp : public G::Mediator {
 public:
  // The facade is given this very object, so the destructor has to take it out again.
  GivingUp() : Mediator("GivingUp") {
    On(G::NotificationConstant::DISCONNECT, &GivingUp::Hear);
    Facade::RegisterMediator(*this);
  }
  ~GivingUp() override { Facade::RemoveMediator(MediatorName()); }

  // Isn't reset once set, so a new wait needs a new object.
  bool heard = false;

 private:
  void Hear() { heard = true; }
};

}  // namespace

std::vector<Station> Road::Boot() {
  std::vector<Station> stations;
  for (const char* scene : {"first", "startScene", "mainScene"}) {
    // The name is copied into both closures as a pointer to a literal, which stays valid after the
    // loop.
    stations.push_back({scene, [=, this] { return player_.Wait([=] { return bool(engine::World::Loaded(scene)); }); }});
  }
  return stations;
}

std::vector<Station> Road::ToLogin(bool patch) {
  const auto patched = [] { return bool(G::AssetBundleManager::GetLoadedAssetBundle("config_bundle_yul.bundle")); };
  // A message box ends the wait early. The second look at the bundle then tells success from a box
  // that stopped the patch.
  const auto patching = [=, this] { return player_.Wait([=] { return patched() || SeesBox(); }) && patched(); };
  std::vector<Station> stations{{"server list", [this] { return AwaitServerList(); }},
                                {"login screen", [this] { return player_.Wait(TestPlayer::SeesLogin); }}};
  if (patch) stations.insert(stations.begin(), {"patch", patching});
  return stations;
}

std::vector<Station> Road::IntoGame() {
  const auto user = [] { return Facade::Proxy<G::UserProxy>(); };
  const auto signIn = [=, this] {
    // Taken before the press: when signing in again, the user data of the last time is still
    // there, and only a change from it counts as an answer.
    const auto before = user()->userPo;
    const auto accepted = [&] { return user()->userPo != before; };
    // A line that the server closes without an answer can only lead back to the login.
    return player_.SignIn(login_.account, login_.password) &&
           AwaitAdmission([&] { return accepted() || Reconnecting(); }) && accepted();
  };
  return {
      {"account", signIn},
      {"role screen", [this] { return player_.Wait(TestPlayer::SeesRoles); }},
      {"role", [this] { return EnterWithRole(); }},
      {"scene", [this] { return AwaitEntry([] { return bool(G::SceneController::CurrentHero()); }); }},
      {"main screen", [this] { return AwaitEntry(TestPlayer::SeesGame); }},
  };
}

// Before the login only one box leads on: OK on it asks for the list again.
bool Road::AwaitServerList() {
  constexpr int kTries = 3, kAskAgain = 21800415;
  const auto listed = [] {
    const auto servers = Facade::Proxy<G::HttpRequestServerListProxy>();
    return servers && servers->serverInfoVOs() && !servers->serverInfoVOs()->empty();
  };
  // Run frame after frame until the box has gone, or the next round would count the same box as
  // another failure.
  const auto pressOk = [] {
    TestPlayer::ClearWay();
    return !SeesBox();
  };
  // With three tries, OK is pressed for the first and the second box; the third ends the attempt.
  // A wait that runs out ends the loop as well.
  for (int tries = 1; player_.Wait([&] { return listed() || SeesBox(); }); ++tries) {
    if (listed()) return true;
    const bool leadsOn = TestPlayer::Message() == G::KLocalization::GetLocalString(kAskAgain).Text();
    if (!leadsOn || tries == kTries || !player_.Wait(pressOk)) break;
  }
  return false;
}

// A refusal is a box over a closed line, unless it only tells of the loss. The box comes a frame before the line is
// down.
bool Road::Refused() {
  constexpr int kFramesToRead = 3, kNoServer = 21801063, kLineLost = 21900140;
  const auto tells = [](int id) { return TestPlayer::Message() == G::KLocalization::GetLocalString(id).Text(); };
  const int frame = engine::Clock::FrameCount();
  if (!SeesBox()) {
    frameWithoutBox_ = frame;
    return false;
  }
  // With the line down, a box is a refusal unless its text is one of these three, which accompany
  // a mere loss.
  if (!Connected()) return !tells(kNoServer) && !tells(kLineLost) && TestPlayer::Message() != "Connect Failed";
  // A box over a live line is pressed away only after it has stood for a few frames, which leaves
  // a refusal time to close the line. If frame 100 was the last without a box, frame 103 still
  // waits (3 is not more than 3) and frame 104 presses OK.
  if (frame - frameWithoutBox_ > kFramesToRead) TestPlayer::ClearWay();
  return false;
}

bool Road::AwaitAdmission(const TestPlayer::Test& reached) {
  // Made anew for this wait, so that an earlier loss of the line doesn't end it.
  const GivingUp givingUp;
  bool admitted = false;
  // The goal is asked first, so it wins over a refusal in the same frame. The result of the wait
  // itself is of no use here, as it is true for a refusal too; `admitted` keeps what was reached.
  player_.Wait([&] { return (admitted = reached()) || givingUp.heard || Refused(); });
  return admitted;
}

bool Road::AwaitEntry(const TestPlayer::Test& reached) {
  // Being back at the login ends the wait but isn't the goal, hence the second question. The test
  // must therefore bear being asked more than once.
  return AwaitAdmission([&] { return reached() || TestPlayer::SeesLogin(); }) && reached();
}

bool Road::PickRole() {
  constexpr char kWindow[] = "SelectRoleView";
  const auto& roles = Facade::Proxy<G::UserProxy>()->userPo->listRoleBriefVo;
  const auto named = G::FirstWhere(roles, [&](const auto& role) { return role->roleName().Text() == login_.role; });
  // The buttons of the grid are named by role id. Without a role of the wanted name the first is
  // taken, and at() throws on an empty list, so this is for an account that has a role.
  const std::string slot = "LeftGrid/" + std::to_string((named ? named : roles.at(0))->roleId);
  // The request leaves when the indicator goes.
  return player_.Press(kWindow, slot) && player_.Wait(TestPlayer::SeesRoles) &&
         player_.Press(kWindow, "Button_Enter") &&
         player_.Wait([] { return !TestPlayer::Sees("ActivityIndicatorView"); });
}

bool Road::EnterWithRole() {
  constexpr char kCreation[] = "CreateRoleView";
  // Kept from before the press, since the window may be gone by the time the answer is judged.
  const bool creates = TestPlayer::Sees(kCreation);
  if (!(creates ? player_.Press(kCreation, "Image_Branch/Button_CreateRole") : PickRole())) return false;
  // A role that isn't made is only told of by a tip.
  const auto old = engine::World::FindAll<G::Poptip>();
  // Tips that were already up before the wait don't count as an answer.
  const auto isNew = [&](const auto& tip) { return std::ranges::count(old, tip) == 0; };
  const auto entered = [] { return G::MyRole().roleid != 0; };
  const auto answered = [&] {
    return entered() || (creates && std::ranges::any_of(engine::World::FindAll<G::Poptip>(), isNew));
  };
  // A new tip ends the wait as well, but only a role id means that the role is in.
  return AwaitEntry(answered) && entered();
}

bool Road::SignInAgain() {
  // Stops at the first station that fails, as the later ones begin where it should have ended.
  return std::ranges::all_of(IntoGame(), [](const Station& station) { return station.reach(); });
}

bool Road::Return() {
  // The client lets up to 20 seconds pass before it tries.
  if (!player_.Wait([] { return Reconnecting() || Connected() || TestPlayer::SeesLogin(); })) return false;
  if (!AwaitAdmission([] { return TestPlayer::SeesGame() || TestPlayer::SeesLogin(); })) return false;
  // Either the client found its own way back, or it stands at the login and has to go through all
  // stations again.
  return TestPlayer::SeesGame() || SignInAgain();
}

bool Road::Stay(const TestPlayer::Test& over) {
  constexpr float kLeg = 2;  // seconds
  // The direction flips after each leg (1, -1, 1, ...), so the hero stays near where he began.
  for (float side = 1; !over(); side = -side) {
    if (Refused() || (TestPlayer::SeesLogin() && !SignInAgain())) return false;
    // Fixed for the whole leg. When it changes, the leg ends and the loop decides afresh whether
    // to walk, wait or sign in.
    const bool playing = TestPlayer::SeesGame();
    const float turn = engine::Clock::RealTime() + kLeg;
    const auto legOver = [&] {
      return over() || Refused() || TestPlayer::SeesGame() != playing || engine::Clock::RealTime() >= turn;
    };
    const auto push = [side] { return engine::Vector2(side, 0); };
    // Without the game in sight the leg is just waited out. A refusal ends the leg too, and the
    // check at the top of the loop then turns it into a failure.
    if (!(playing ? player_.Steer(push, legOver) : player_.Wait(legOver))) return false;
  }
  return true;
}
