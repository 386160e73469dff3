/*
 * Feeds the client overlong names, unreadable records and unwanted invitations, as other players
 * could cause them, and checks that each leaves a bounded, harmless result. The helpers build such
 * input, pass it through the real receiving code and boil the outcome down to a short string. A
 * table pairs each input with the string expected. The cases run one after another in a single
 * game, so what one leaves behind is there for the next.
 */
#include "engine/device/Input.h"
#include "engine/device/Preferences.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/PrivateChatHistory.h"
#include "features/chat/onscreen/ChatOnScreenMediator.h"
#include "features/circle/CircleReply.h"
#include "features/circle/RankDataVO.h"
#include "features/circle/RedEnvelopeProxy.h"
#include "features/teams/joining/TeamAcceptInviteMediator.h"
#include "net/messages/Guild.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GiveChat.h"
#include "tests/features/teams/TeamTest.h"
#include "util/Utf16.h"
#include "world/characters/Hero.h"

// What a stranger can do to others by what he says, writes or calls himself.
namespace G::strangerstest {

using namespace teamtest;

class Strangers : public TeamTest {
 protected:
  // Yi has to be in the player's team because a later case lets yi ask for the captaincy. What
  // setting the scene sent is forgotten, so that the checks see only what the cases cause.
  Strangers() {
    EnterScene();
    GiveTeam({.members = {me, yi}});
    ForgetSent();
  }

  // Each character another one.
  static std::string Endless(int length) {
    std::string text;
    for (int i = 0; i < length; ++i) {
      // Characters from 0x4E00 on take three bytes in UTF-8 but one UTF-16 unit, so u16::Length
      // equals the count asked for. That holds for lengths up to 35,328, where the surrogates
      // begin.
      const int character = 0x4E00 + i;
      // Shifts bind tighter than the bit operators. For 0x4E00 the three bytes are 0xE0 | 4 =
      // 0xE4, 0x80 | 0x38 = 0xB8 and 0x80.
      text += {static_cast<char>(0xE0 | character >> 12), static_cast<char>(0x80 | (character >> 6 & 63)),
               static_cast<char>(0x80 | (character & 63))};
    }
    return text;
  }
  static ByteArray Packet(int id, const std::string& blessing, const std::string& takers) {
    // The fields are read by position, so their order and types must match the reader; one too
    // many or too few would shift all that follow. The blessing goes in twice and comes back as
    // key and content.
    return Bytes(Byte{0}, Byte{1}, std::int64_t{77}, Endless(9000), Varint{id}, Varint{0}, Varint{1'000}, "甲",
                 Varint{4}, "乙", Varint{6}, blessing, blessing, Varint{1}, takers, Varint{300}, Varint{1},
                 std::int64_t{900});
  }
  static std::string Packets(const std::string& blessing, const std::string& takers) {
    // The second packet is an ordinary one and shows that an odd first one doesn't spoil what is
    // read after it.
    Receive(ProtocolOut::CMD_REDPACKET_INFO, Count{2}, std::vector{Packet(1, blessing, takers), Packet(2, "吉", "")});
    std::string seen;
    for (const int id : {1, 2}) {
      const auto packet = RedEnvelopeProxy::Instance()->getRedEnvelop(id);
      if (!packet) continue;
      seen += Format("{0}:{1},{2},{3}", packet->id, u16::Length(packet->ownName), u16::Length(packet->key),
                     u16::Length(packet->content));
      // Takers arrive as name|money, joined by commas, and names may hold both signs. The outcome
      // expected for "张,三|5,李|四|7" is 张,三 with 5 and 李|四 with 7: a comma parts two takers only
      // after a number, and the last bar before the number ends the name.
      for (const auto& taker : packet->listPlayer) seen += Format(" {0}={1}", taker.name, taker.money);
      seen += "; ";
    }
    return seen;
  }
  static std::string Posts(const std::string& level, const std::string& comment) {
    const auto post = [](const std::string& record, const std::string& comments) {
      return Json::Object().Set("say", record).Set("zan", "").Set("comment", comments).Write();
    };
    // The level is spliced in as bare text, so 99999999999, too large for 32 bits, makes the first
    // record unreadable. Only that post may vanish; the second must still come through with its
    // words cut from 9000 to 140.
    const std::string page = "[" + post(R"({"id":1,"level":)" + level + "}", "") + "," +
                             post(R"({"id":2,"words":")" + Endless(9000) + "\"}", comment) + "]";
    std::string seen;
    for (const auto& entry : CircleReply(page).Entries()) {
      seen += Format("{0}:{1}+{2} ", entry->sayInfoVo.id, u16::Length(entry->sayInfoVo.words),
                     entry->commentInfoVoList.size());
    }
    return seen;
  }
  static std::string Circle() {
    const std::string post = Json::Object()
                                 .Set("say", R"({"city":")" + Endless(600) + "\"}")
                                 .Set("zan", R"([{"name":")" + Endless(9000) + "\"}]")
                                 .Set("comment", "")
                                 .Write();
    const auto entry = CircleReply("[" + post + "]").Entries().at(0);
    // The first row's clan doesn't fit 32 bits, so one row of two is left.
    const std::string ranking = Json::Object()
                                    .Set("rankData", R"([{"clan":99999999999},{"clan":2}])")
                                    .Set("myRank", 1)
                                    .Set("myWeekHits", 1)
                                    .Set("myAllHits", 1)
                                    .Write();
    return Format("{0},{1},{2}", u16::Length(entry->sayInfoVo.city), u16::Length(entry->zanInfoVoList.at(0).name),
                  CircleReply(ranking).Ranking()->rankDataList.size());
  }
  static void PressEnter() {
    Run(1);
    // Press and release each get their own Settle, so that the game handles both before the next
    // check.
    for (const bool down : {true, false}) {
      engine::Input::Key(engine::Input::kReturn, down);
      Settle();
    }
  }
  static void InviteToGuild() {
    Receive(msg::S2CInviteJoinGuild{.inviteRoleId = 8, .guildId = 3120, .inviteRoleName = "乙", .guildName = "青云"});
  }
};

TEST_F(Strangers, ReachNobodyElsesGame) {
  const struct {
    const char* attack;
    // Runs only when the loop below calls it, so each case finds the state the earlier ones left.
    std::function<std::string()> outcome;
    const char* harmless;
  } cases[] = {
      {"an endless name",
       [] {
         Receive(ProtocolOut::CMD_MAP_CHANGENAME, Varint{TestScene::kHeroUid}, Endless(9000));
         return std::to_string(u16::Length(SceneController::CurrentHero()->characterVo->name()));
       },
       "23"},
      {"a red packet with an endless blessing", [] { return Packets(Endless(9000), ""); }, "1:23,20,20; 2:23,1,1; "},
      {"takers whose names hold the signs between them", [] { return Packets("福", "张,三|5,李|四|7,王|8"); },
       "1:23,1,1 张,三=5 李|四=7 王=8; 2:23,1,1; "},
      {"a post that can't be read", [] { return Posts("99999999999", ""); }, "2:140+0 "},
      {"a comment that can't be read",
       [] { return Posts("1", R"([{"id":1,"clan":99999999999},{"id":2,"comments":"好"}])"); }, "1:0+0 2:140+1 "},
      {"a ranking with an endless name and a row that can't be read",
       [] {
         const std::string rows = R"([{"name":")" + Endless(9000) + R"("},{"clan":99999999999}])";
         const Json reply =
             Json::Object().Set("rankData", rows).Set("myRank", 1).Set("myWeekHits", 2).Set("myAllHits", 3);
         const auto ranking = CircleReply(reply.Write()).Ranking();
         // The unreadable row is dropped and the long name before it is cut to 23, which gives
         // "1:23".
         return Format("{0}:{1}", ranking->rankDataList.size(), u16::Length(ranking->rankDataList.at(0).name));
       },
       "1:23"},
      {"a private line without end",
       [] {
         GivePrivateChat({.text = Endless(9000)});
         // The stored entry holds more than the words, so only its size in hundreds is compared:
         // "1" stands for 100 to 199 units, where the line sent had 9000.
         return std::to_string(u16::Length(engine::Preferences::Text(Format("Msg_Private_Infor_Key_{0}_8", kMe))) /
                               100);
       },
       "1"},
      {"a city, a like and a row of the ranking", Circle, "23,23,1"},
      {"a voice whose key has no end",
       [] {
         GivePrivateChat({.seconds = 1, .voiceKey = Endless(9000)});
         // Stays 0 if no line in the history carries a voice key, which is what an overlong key
         // must lead to.
         std::size_t longest = 0;
         const auto lines = PrivateChatHistory::readPrivateChatInforList(8);
         for (const auto& line : *lines) {
           longest = std::max(longest, line->voiceKey.size());
         }
         return std::to_string(longest);
       },
       "0"},
      {"a sky full of long lines",
       [] {
         // Forty lines are asked for at once, yet only 31 may be in flight afterwards.
         for (int i = 0; i < 40; ++i) Notify(Said::CHAT_ON_SCREEN_SHOW, FlyingLine{Endless(100), false});
         Settle();
         return std::to_string(View<ChatOnScreenView>()->flying.size());
       },
       "31"},
      {"an endless name in a tip",
       [] {
         Receive(ProtocolOut::CMD_ORGANIZE_OFFLINE, Endless(600));
         // Taking off the length of the bare text leaves what filling in the name added.
         return std::to_string(u16::Length(Tips()) - u16::Length(TextOf(21800579)));
       },
       "23"},
      {"an invitation to a team while the player presses Enter",
       [] {
         Receive(ProtocolOut::CMD_ORGANIZE_APPLY_LIST, Byte{2}, Varint{41}, Count{1}, PlayerRecord(bing), Varint{6});
         PressEnter();
         const auto popup = View<TeamAcceptInviteView>();
         if (!popup) return std::string("closed");
         // The check comes after the press on the button, so an acceptance sent by Enter or by the
         // button would both show. If Enter had closed the popup, the outcome would already be
         // "closed".
         Press(popup->btnCancle);
         return std::string(WasSent(ProtocolIn::CMD_ORGANIZE_ACCEPT, 41, kMe, 2, kBing) ? "accepted" : "asks");
       },
       "asks"},
      {"an invitation while the player presses Enter",
       [] {
         InviteToGuild();
         PressEnter();
         // The order tells three endings apart: an acceptance went out, the box is still open, or
         // it closed without one. Enter must leave the question standing.
         return std::string(Sent<msg::C2SAcceptInviteJoinGuild>() ? "accepted" : Box() ? "asks" : "refused");
       },
       "asks"},
      {"asking for the captaincy behind another question",
       [] {
         // The guild invitation of the case before is still unanswered, so this request comes in
         // behind its box. Nobody answers, and the refusal must go out by itself within the time
         // run.
         Receive(ProtocolOut::CMD_ORGANIZE_CHANGE_LEADER_APPLY, Varint{0}, kYi);
         Run(61);
         return std::string(WasSent(ProtocolIn::CMD_ORGANIZE_CHANGE_LEADER, 0) ? "refused" : "?");
       },
       "refused"},
  };
  for (const auto& [attack, outcome, harmless] : cases) EXPECT_EQ(outcome(), harmless) << attack;
  TakeCaught();  // the three records
}

}  // namespace G::strangerstest
