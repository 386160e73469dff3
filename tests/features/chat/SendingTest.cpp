/*
 * Sends lines through the chat model and checks what reaches the wire, the tips, the shown lines
 * and the history. Say hands a text to sendChat and settles, and WasSaid then looks for the
 * matching CMD_GM_MSG. Placeholders, cooldown and history are state of the shared model, so the
 * order of steps inside a test matters: a link, for instance, is sent as one only after
 * PlaceholderOf has been called for its item.
 */
#include "config/records/NewItemPo.h"
#include "features/items/ItemProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamCallChatVO.h"
#include "features/teams/TeamProxy.h"
#include "net/messages/Chat.h"
#include "tests/GiveTeam.h"
#include "tests/features/chat/ChatTest.h"
#include "util/MaskWord.h"

namespace G {
namespace chat_sending_test {

class ChatSending : public ChatTest {
 protected:
  // Both lists are loaded when they are first asked for.
  ChatSending() {
    // The condition itself asks for both lists, so polling it starts the loading. Without the
    // wait, a text could be compared before its words are masked or its emoticons known.
    EXPECT_TRUE(Until([] { return MaskWord::Instance().BlMaskWords("外挂") && !Chat()._dicDynamicEmotion().empty(); }));
  }

  static void Say(const std::string& text, int channel = kWorld, std::int64_t receiver = 0) {
    Chat().sendChat(text, channel, true, receiver, true);
    Settle();
  }
  static testing::AssertionResult WasSaid(const std::string& text, int channel = kWorld, std::int64_t receiver = 0) {
    // The two zeros stand where a spoken line has its seconds and its key.
    return WasSent(ProtocolIn::CMD_GM_MSG, channel, receiver, text, 0, 0);
  }
  static bool IsSilent() { return !SentCommand(ProtocolIn::CMD_GM_MSG); }
  static Ptr<ItemVO> SwordAt(int slot) { return New<ItemVO>(ItemVO{.index = slot, .itemId = kSword, .enhance = 9}); }
};

TEST_F(ChatSending, ALineGoesThroughFilterAndCooldownToTheWireAndBack) {
  EXPECT_FALSE(Chat().isInChatCD(kWorld));
  Say("卖外挂");
  Chat().startChatCD(kWorld);
  EXPECT_TRUE(WasSaid("卖**"));
  // Sending adds nothing to the shown lines; the line appears once the server has echoed it, which
  // GiveChat plays here.
  EXPECT_TRUE(Chat().chatPoList.empty());
  GiveChat({.text = "卖**", .sender = TestRole::kId});
  EXPECT_EQ(Last().message, "卖**");

  Run(2.2f);
  EXPECT_FALSE(Chat().isInChatCD(kGuild));
  EXPECT_TRUE(Chat().isInChatCD(kWorld));
  // The refused channel leaves a tip with the remaining time: 7 after 2.2 seconds. After 10.2
  // seconds the channel is free again.
  EXPECT_EQ(Tips(), "7" + TextOf(21800350));
  Run(8);
  EXPECT_FALSE(Chat().isInChatCD(kWorld));

  Say("在吗", kPrivate, 8);
  EXPECT_TRUE(WasSaid("在吗", kPrivate, 8));
  // With both flags off, the word that was masked above goes out as typed.
  Chat().sendChat("外挂", kWorld, false, 0, false);
  Settle();
  EXPECT_TRUE(WasSaid("外挂"));
}

TEST_F(ChatSending, TypedTextBecomesWireText) {
  const std::string hundred(100, 'x'), marked = "<color=#1f64f6>" + hundred + "</color>";
  // The limit counts visible characters: 104 are cut to 100, while 100 inside 23 characters of
  // colour markup pass whole. A code with no emoticon stays text, and kCodeEnd ends a number, so
  // the 3 behind it isn't read as part of the code.
  const std::pair<std::string, std::string> cases[] = {
      {hundred + "more", hundred},
      {marked, marked},
      {"a#12b#1001", "a<quad name=12 x=23 y=23 width=1.3/>b<quad name=1001 x=100 y=100 width=5.2/>"},
      {"#6 #99 # #99999999999", "#6 #99 # #99999999999"},
      {Format("#3{0}3缺1", Chat().kCodeEnd), "<quad name=3 x=23 y=23 width=1.3/>3缺1"},
      {"甲&乙", "甲＆乙"},
  };
  for (const auto& [typed, sent] : cases) {
    Say(typed);
    EXPECT_TRUE(WasSaid(sent)) << typed;
  }
  EXPECT_EQ(Chat().SendStr("#1010"), "<quad name=1010 x=100 y=100 width=2.6/>");
  EXPECT_EQ(Chat().getListSprite("14").size(), 7);
}

TEST_F(ChatSending, ALinkCarriesItsSnapshotWheneverItIsSaid) {
  const auto row = Find<NewItemPo>(kSword);
  const std::string name = row->name().Text();
  const auto link = [&](int key) {
    return Format("<href=2.{0}.{1}.0.0><color=#{2}>[{3}]</color></href>", MyRole().userId, key,
                  row->quality == 1 ? "FFFFFF" : row->GetQualityHexColor(), name);
  };
  // The model remembers the chosen items: a second sword of the same name gets a 1 added, and
  // asking again for the first returns its old placeholder.
  const std::string first = Chat().PlaceholderOf(SwordAt(1)), snapshot = ItemProxy::toJasonStrByItemVo(SwordAt(1));
  EXPECT_EQ(first, "[" + name + "]");
  EXPECT_EQ(Chat().PlaceholderOf(SwordAt(2)), "[" + name + "1]");
  EXPECT_EQ(Chat().PlaceholderOf(SwordAt(1)), first);

  Say("你好");
  EXPECT_TRUE(WasSaid("你好")) << "a link that was deleted is none";
  // Sending twice shows that the choice outlives a line. Two mentions of one item become two links
  // but carry a single snapshot, behind the ampersand.
  for (const int channel : {kGuild, kWorld}) {
    Say("看" + first + first, channel);
    EXPECT_TRUE(WasSaid("看" + link(10017) + link(10017) + "&10017-" + snapshot, channel));
  }
  EXPECT_EQ(Chat().listHistory.back().value, "看" + link(10017) + link(10017));

  LogOut();
  SignIn();
  GiveRole({.level = 60});
  Say(first);
  EXPECT_TRUE(WasSaid(first)) << "the next role has not chosen it";
}

TEST_F(ChatSending, RefusedLinesAreNotSent) {
  const std::tuple<const char*, int, int> refusals[] = {{"", kWorld, 21800343},
                                                        {"  ", kWorld, 21800343},
                                                        {"外挂", kPrivate, 21800344},
                                                        {"a", kTeam, 21800345},
                                                        {"a", kRaid, 21800346}};
  // The private line is refused with receiver 0, whereas the one to 8 in the first test is sent.
  for (const auto& [text, channel, tip] : refusals) {
    Say(text, channel);
    EXPECT_EQ(Tips(), TextOf(tip));
  }
  Say("a", 0);
  Chat().sendVoice("a", 0, "key", 3, 0);
  Settle();
  EXPECT_TRUE(IsSilent());
  EXPECT_TRUE(Chat().listHistory.empty());
  EXPECT_FALSE(Chat().isShowNotInTeamTips);
  // The refusal for kRaid also stands in the chat as a line, and the two attempts on channel 0
  // have put nothing after it.
  EXPECT_EQ(Fields(Last()), "1021^0^" + TextOf(21800346) + "^0^1^0^1^0^0^0^2^0^0^-1^-1");
}

TEST_F(ChatSending, ATeamTalksAndRecruits) {
  GiveTeam();
  GiveGroup({.id = 41});
  Tips();
  Say("a", kTeam);
  EXPECT_TRUE(WasSaid("a", kTeam));
  Say("b", kRaid);
  EXPECT_TRUE(WasSaid("b", kRaid));
  // The group is read after GiveGroup, so the link below carries its id 41.
  const TeamCallChatVO call{TeamProxy::Instance()->GetMyGroup(), "来人"};
  Chat().sendInviteToTeam(call, kRaidRecruit);
  EXPECT_EQ(Tips(), TextOf(21800347));
  EXPECT_TRUE(WasSaid("<href=3.41.7000000001.5.18.1>" + call.ToString() + "</href>", kRaidRecruit));
}

TEST_F(ChatSending, ABeginnerNearbyIsHeardByNobodyElse) {
  GiveRole({.gender = 2, .clan = 5, .camp = 3, .level = 25});
  Say("a" + Chat().PlaceholderOf(SwordAt(11)), kNearby);
  // At level 25 the line is only shown locally, with its snapshot stored under owner and key; at
  // 26 it is sent and waits for the echo, so the list still holds one.
  EXPECT_TRUE(IsSilent());
  EXPECT_EQ(Last().senderName + Last().message.substr(0, 7), "云中鹤a<href=");
  EXPECT_EQ(ItemProxy::toItemVoByJson(Chat().dicReceiveItemVoJasonStr.At("7000000001.100177"))->enhance, 9);

  GiveLevel(26);
  Say("b", kNearby);
  EXPECT_TRUE(WasSaid("b", kNearby));
  EXPECT_EQ(Chat().GetChatVoListByChannel(kNearby).size(), 1);
}

TEST_F(ChatSending, OtherServersGetTextsButNoSnapshots) {
  Say("a", kServers);
  EXPECT_EQ(Sent<msg::C2SKuafuChatMsg>()->content, "a");
  const std::string sword = Chat().PlaceholderOf(SwordAt(1));
  Say(sword, kServers);
  EXPECT_EQ(Tips(), TextOf(22200082));
  EXPECT_FALSE(Sent<msg::C2SKuafuChatMsg>());
  EXPECT_TRUE(IsSilent());
  // A refused line is still kept in the history, under the text as typed.
  EXPECT_EQ(Chat().listHistory.back().id, sword);
}

TEST_F(ChatSending, TheHistoryHoldsTheLastSixDifferentLines) {
  // Eight lines with one repeat give seven different ones, so "a" drops out. The "h" is sent with
  // the third argument false and isn't recorded.
  for (const char* text : {"a", "b", "b", "c", "d", "e", "f", "g"}) Say(text);
  Chat().sendChat("h", kWorld, false, 0, true);
  std::string typed;
  for (const auto& line : Chat().listHistory) typed += line.id;
  EXPECT_EQ(typed, "bcdefg");
}

}  // namespace chat_sending_test
}  // namespace G
