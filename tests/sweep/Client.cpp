/*
 * Sets up a role with goods and open features in a scene, by feeding the client what a server
 * would send, and can do so again by way of the login screen.
 */
#include "tests/sweep/Client.h"

#include "net/NetworkProxy.h"
#include "net/messages/Quests.h"
#include "net/wire/ProtocolOut.h"
#include "standin/TestPlayer.h"
#include "tests/EnterScene.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/OpenFeature.h"

namespace G::sweep {

void Client::Enter(Guide guide) {
  GiveRole({.level = 60, .guildId = 1, .guild = "青云", .power = 5000});
  // Received before the scene is entered, so that the guide is already off when the main screen
  // comes.
  if (guide == Guide::Off) Receive(msg::S2CLeading{0});
  EnterScene();
  Appear({});
  OpenAllFeatures();
  // Enough of some costs and not of others.
  GiveBagCells(50);
  for (const int point : {100001, 100002, 100003, 100004}) GivePoint(point, 100'000);
  for (const int item : {101001, 102001, 102002, 103001}) GiveItem(item, 99);
  GiveItem(104001);
}

bool Client::InGame() {
  // The engine is asked first, so that nothing else is looked up once it has ended.
  return !engine::Engine::Current().Ended() && NetworkProxy::Instance().connected() && !TestPlayer::SeesLogin();
}

void Client::ComeBack(Guide guide) {
  LogOut();
  SignIn();
  Enter(guide);
}

void Client::KillHero() {
  constexpr Varint kHero{TestScene::kHeroUid};
  // The hero's fall to 0 and the death are two messages, and the death comes second.
  Receive(ProtocolOut::CMD_MAP_HP, kHero, Varint{0}, Varint{0});
  Receive(ProtocolOut::CMD_MAP_DIE, kHero, Varint{TestCharacter().id}, "");
}

}  // namespace G::sweep
