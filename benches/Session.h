/*
 * Plays five minutes of a game, with the server's messages delivered by hand and the client's
 * requests read back. Each minute changes the scene, fights six wolves, exchanges chat lines and
 * opens a fifth of the window jumps, then runs on until the minute is over. The steps count what
 * really took effect, and Check throws at the end if the counts fall short. They start at zero
 * with the object and must match exactly, so a Session is good for one Play.
 */
#pragma once

#include "benches/Bench.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Ui.h"
#include "features/chat/ChatProxy.h"
#include "hud/unlock/WindowJumps.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/TestPlayer.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveChat.h"
#include "tests/GiveItem.h"
#include "ui/UIManager.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G::soakbench {

// Player and server from one login to the next. Characters and speakers never come twice, as on a real server.
class Session {
 public:
  static constexpr int kMinutes = 5;

  void Play() {
    const float start = Clock::RealTime();
    for (int minute = 0; minute < kMinutes; ++minute) {
      // Minutes 0, 2 and 4 go to the village, 1 and 3 to the city, so that each teleport within a
      // session changes the scene.
      Teleport(minute % 2 == 0 ? TestScene::kVillage : TestScene::kCity);
      Fight();
      Chat();
      OpenWindows(minute);
      // Waits for a mark counted from the start, so that delays don't add up: if the second
      // minute's steps are done after 95 s, it runs 25 s more, up to 120.
      GameTest::Run(start + 60.f * static_cast<float>(minute + 1) - Clock::RealTime());
      RaiseCaught();
    }
    Check();
  }

 private:
  static constexpr int kWolves = 6, kLines = 30;  // a minute
  static constexpr int kHealth = 1000, kBlow = 400;
  static constexpr Varint kHero{TestScene::kHeroUid};

  static int NewId() {
    // Static, so the numbers go on through later sessions. The first one given out is 1001.
    static int last = 1000;
    return ++last;
  }

  static void Cast(const TestCharacter& caster, int target, int skill) {
    // Positions travel as whole hundredths: 12.5 becomes 1250. The caster's own spot fills both
    // places in the message.
    const auto spot = GameTest::Bytes(Varint{ToInt(caster.at.x * 100)}, Varint{ToInt(caster.at.z * 100)});
    GameTest::Receive(ProtocolOut::CMD_MAP_ATK, Varint{caster.id}, std::int16_t{1}, Varint{target}, spot, Varint{skill},
                      spot);
  }

  // Tells the client of a blow; left is the health that remains after it, out of kHealth.
  static void Hurt(Varint target, Varint caster, int left, int skill) {
    constexpr Varint kPlainHit{1};
    GameTest::Receive(ProtocolOut::CMD_MAP_DAMAGE, target, caster, Varint{left}, Varint{kHealth}, Varint{kBlow},
                      kPlainHit, Varint{skill});
  }

  // The skill that the client has asked for.
  static int Strike() {
    Ptr<ByteArray> request;
    // Each try clicks again and then looks for the request, which the assignment keeps for the
    // reading below.
    const auto asked = [&] {
      engine::Ui::Click(UIManager::GetUI("MainView")->Find("RightBottom/SkillControl/Root/Skill/BtnSkillMain"));
      return bool(request = GameTest::SentCommand(ProtocolIn::CMD_MAP_ATK));
    };
    if (!GameTest::Until(asked)) throw Fault("the hero doesn't strike");
    // The skill is the second number, so the first has to be read past.
    request->ReadInt();
    return request->ReadInt();
  }

  void Teleport(int scene) {
    const auto before = SceneController::CurrentHero();
    // Adds one only if entering gave another hero object than before.
    loads_ += EnterScene({.id = scene}) != before;
  }

  void Fight() {
    constexpr int kPelt = 102001;
    for (int i = 0; i < kWolves; ++i) {
      const Vector3 here = SceneController::CurrentHero()->Position();
      // Drawn ahead of the wolf's, because the helper uses the same number in its id, name and
      // roleId.
      const int id = NewId();
      const TestCharacter wolf{.id = NewId(), .at = here + Vector3::Right}, helper{.id = id,
                                                                                   .kind = RoleType::PLAYER,
                                                                                   .at = here + Vector3::Forward,
                                                                                   .name = Format("路人{0}", id),
                                                                                   .roleId = id,
                                                                                   .clan = 2};
      Appear(helper);
      Kill(wolf, helper);
      // The pelt and both characters go again within the round, so that rounds don't pile up
      // things that would pass for growth of the client.
      TakeItem(GiveItem(kPelt));
      Disappear({wolf.id, helper.id});
    }
  }

  void Kill(const TestCharacter& wolf, const TestCharacter& helper) {
    constexpr int kDart = 302001, kBite = 309001;
    const auto seen = Appear(wolf);
    // With 1000 health and blows of 400, left runs through 600, 200 and -200, so three blows kill.
    // The last is sent as 0.
    for (int left = kHealth - kBlow; left > -kBlow; left -= kBlow) {
      Cast(wolf, kHero.value, kBite);
      // The hero is hit in each round but told the same 600, so his health doesn't run out over a
      // session.
      Hurt(kHero, Varint{wolf.id}, kHealth - kBlow, kBite);
      Cast(helper, wolf.id, kDart);
      // Strike is an argument here, so the damage is only sent once the client has asked for the
      // attack, and with the skill that it asked for.
      Hurt(Varint{wolf.id}, kHero, std::max(left, 0), Strike());
    }
    GameTest::Receive(ProtocolOut::CMD_MAP_DIE, Varint{wolf.id}, kHero, "");
    // The character from Appear is kept to see its status change; a wolf that doesn't reach DIE in
    // time isn't counted.
    kills_ += GameTest::Until([&] { return seen->currentStatus() == CharacterStatusType::DIE; }, 1);
  }

  void Chat() {
    constexpr int kChannels[] = {ChatType::CHAT_TYPE_CHANNEL_WORLD, ChatType::CHAT_TYPE_CHANNEL_CURRENT,
                                 ChatType::CHAT_TYPE_CHANNEL_GUILD};
    const auto chat = ChatProxy::Instance();
    // The three channels take turns, so each gets ten lines a minute.
    for (int i = 0; i < kLines; ++i) {
      const int id = NewId();
      const std::string text = Format("第{0}次问：有人一起组队吗？", id);
      GiveChat(
          {.channel = kChannels[i % std::size(kChannels)], .text = text, .sender = id, .name = Format("侠{0}", id)});
      // The sender's id is new for each line, so finding it at the end of the list proves that
      // this very line was filed.
      lines_ += !chat->chatPoList.empty() && chat->chatPoList.back()->senderId == id;
    }
    // The player's own answer goes the other way, and counts if a chat command was sent by the
    // time things have settled.
    chat->sendChat(Format("我来，{0}", NewId()), ChatType::CHAT_TYPE_CHANNEL_GUILD, true, 0, true);
    GameTest::Settle();
    answers_ += bool(GameTest::SentCommand(ProtocolIn::CMD_GM_MSG));
  }

  // This minute's share of all jumps.
  void OpenWindows(int minute) {
    constexpr float kLook = 0.5f;
    const auto jumps = WindowJumps::Ids();
    // Minute 2 takes jumps 2, 7, 12 and so on, so the five minutes together cover each jump once.
    for (std::size_t i = minute; i < jumps.size(); i += kMinutes) {
      const auto before = ShownWindows();
      WindowJumps::Run(jumps.at(i), {});
      GameTest::Run(kLook);
      // A jump counts once, however many windows it opens, if a view is shown that wasn't there
      // before.
      opened_ +=
          std::ranges::any_of(ShownWindows(), [&](const auto& view) { return !std::ranges::count(before, view); });
      TestPlayer::ClearWay();  // which may open the next one
      GameTest::Settle();
      // Clears what the jump left, so that its windows aren't in the next jump's list of views
      // shown before.
      UIManager::CleanAllUIExcept();
      GameTest::Settle();
    }
  }

  static std::vector<Ref<BaseUIView>> ShownWindows() { return UIManager::rootCanvas()->Node().AllBelow<BaseUIView>(); }

  // A client that did nothing wouldn't grow either. Some jumps end in a tip, or wait for the server.
  void Check() const {
    // A full session has 5 scenes, 30 wolves, 150 lines and 5 answers. Only the windows have
    // leeway: more than half of the jumps must show one.
    if (loads_ == kMinutes && kills_ == kMinutes * kWolves && lines_ == kMinutes * kLines && answers_ == kMinutes &&
        opened_ > std::ssize(WindowJumps::Ids()) / 2) {
      return;
    }
    throw Fault(Format("only {0} scenes loaded, {1} wolves killed, {2} lines filed, {3} sent and {4} windows opened",
                       loads_, kills_, lines_, answers_, opened_));
  }

  int loads_ = 0, kills_ = 0, lines_ = 0, answers_ = 0, opened_ = 0;
};

}  // namespace G::soakbench
