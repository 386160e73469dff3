#pragma once

#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "net/ReconnectProxy.h"
#include "standin/VillageRoad.h"
#include "tests/StandInTest.h"
#include "tests/standin/SameFoes.h"
#include "tests/standin/SecondPlayer.h"
#include "ui/UIManager.h"
#include "ui/dialogs/PopTips.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G::roadtest {

// The client, the stand-in, and a player who knows the stations of ./run.
class WholeRoad : public StandInTest {
 protected:
  WholeRoad() {
    const auto node = engine::SceneNode::Make("SameFoes");
    // Without this the node would go with the scene in which it was made, and SameFoes with it.
    node->KeepAcrossScenes();
    node->Add<SameFoes>()->server = &standIn;
  }

  // Walks the stations in order and stops at the first that isn't reached, so a failure names the
  // earliest one and the later ones aren't tried.
  static testing::AssertionResult Pass(std::span<const Station> stations) {
    for (const auto& [name, reach] : stations) {
      if (!reach()) return testing::AssertionFailure() << name << " isn't reached. " << TestPlayer::Message();
    }
    return testing::AssertionSuccess();
  }
  bool ReachLogin() { return Pass(road.ToLogin(false)); }
  bool LogOut() {
    ReconnectProxy::Instance().BackLogin();
    return player.Wait(TestPlayer::SeesLogin);
  }

  // The role of another player who comes into sight, or 0.
  std::int64_t Meet(int body) {
    const auto seen = [body] { return SceneController::Instance()->getCharacter(body); };
    // The wait only tells that the character is there, so it is looked up once more for its role.
    // A body that doesn't show up in time gives 0.
    return player.Wait([&] { return bool(seen()); }) ? seen()->characterVo->roleId : 0;
  }

  // Asks the other player into the team, who says yes.
  bool TeamUp(SecondPlayer& other, std::int64_t id) {
    const auto teams = TeamProxy::Instance();
    teams->RequestInvite(0, id);
    if (!player.HearEcho()) return false;  // it is written in the next frame
    const auto invitation = other.Await(ProtocolOut::CMD_ORGANIZE_APPLY_LIST);
    // The leading byte is read only to get to the number behind it, which goes back in the answer.
    invitation->ReadByte();
    constexpr int kInvitation = 2;
    other.Send(ProtocolIn::CMD_ORGANIZE_ACCEPT, invitation->ReadVarint32(), id, kInvitation, MyRole().roleid);
    // The other's yes reaches this client by way of the server, so the team is waited for.
    return player.Wait([&] { return teams->IsInMyTeam(id); });
  }

  // Inserting a key that a set already holds gives false, and that is how a double shows. Tips,
  // and views that UIManager doesn't have under their asset name, may occur several times.
  static void ExpectNothingTwice() {
    std::set<std::string> windows;
    for (const auto& view : engine::World::FindAll<BaseUIView>()) {
      const bool isWindow = UIManager::GetUI(view->uiAssetName()) && !view->Node().Get<Poptip>();
      EXPECT_TRUE(!isWindow || windows.insert(view->uiAssetName()).second) << view->uiAssetName();
    }
    std::set<int> characters;
    for (const auto& character : engine::World::FindAll<Character>()) {
      EXPECT_TRUE(characters.insert(character->characterVo->id).second) << character->characterVo->id;
    }
    // Bars are compared by number alone: a character may lack one, but more bars than characters
    // means a double or a leftover.
    EXPECT_LE(engine::World::FindAll<CharacterInfoBar>().size(), characters.size());
    EXPECT_FALSE(TestPlayer::Sees("RootLoginView") || TestPlayer::SeesRoles());
  }

  // Members are built in the order of their declaration, and the village is handed the road, so
  // the road stays first.
  Road road{player, {.account = "player"}};
  VillageRoad village{player, road, standIn};
};

}  // namespace G::roadtest
