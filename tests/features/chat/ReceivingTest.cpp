/*
 * Checks what becomes of a chat line or server message between its arrival and the chat list.
 * Input comes through GiveChat, Receive or a direct call on the chat proxy; the result is read
 * from Last, the list of a channel or a notification. Settings in Preferences can drop a line or
 * merely hide it from the bar. Item snapshots are cut from the text into dicReceiveItemVoJasonStr,
 * and the links in the text lead to them by a key of sender and number. Several checks depend on
 * what earlier lines left in these stores.
 */
#include "config/define/MsgType.h"
#include "config/records/NewItemPo.h"
#include "config/records/ScenePo.h"
#include "features/chat/ChatNotes.h"
#include "features/items/ItemProxy.h"
#include "framework/MessagerMgr.h"
#include "gm/SettingProxy.h"
#include "hud/HudNotes.h"
#include "net/messages/Chat.h"
#include "tests/EnterScene.h"
#include "tests/features/chat/ChatTest.h"
#include "ui/helpers/NADUtils.h"
#include "util/IdNumberVo.h"

namespace G {
namespace chat_receiving_test {

namespace N = NotificationConstant;
using engine::Preferences;

class ChatReceiving : public ChatTest {
 protected:
  // Judges by growth of the list, so a line that pushes an older one out would count as not filed.
  static bool IsFiled(const TestChat& line) {
    const std::size_t before = Chat().chatPoList.size();
    GiveChat(line);
    return Chat().chatPoList.size() > before;
  }
  static std::string Green(const std::string& text) { return "<color=#00FF00>" + text + "</color>"; }
  // The comma belongs to each link, so two joined links also end with one.
  static std::string SceneLink(int id) {
    return Format("<href=10.{0}.0.0.0>{1}</href>,", id, Green("[" + Find<ScenePo>(id)->name().Text() + "]"));
  }
  // With the colours that a line gives it.
  static std::string ItemLink(int id) { return ChatVO::Arrived({.message = Chat().buildShowItemString(id)})->message; }

  const std::string speaker = Green("[<href=4.8.0.0.0>乙</href>]");
};

TEST_F(ChatReceiving, ALineKeepsItsFieldsWhateverItsTextHolds) {
  Heard filed(N::CHAT_NEW_CHAT_RECEIVE);
  // Name and text contain the characters that look like separators, and the text even resembles
  // the start of a second record. It must still arrive as one line.
  GiveChat({.text = "a^1|1018^0^b", .name = "乙^|"});
  const auto lines = filed.Take<Ptr<ChatVO>>();
  ASSERT_EQ(lines.size(), 1);
  EXPECT_EQ(Fields(*lines[0]), "1011^0^a^1|1018^0^b^8^乙^|^44^1^0^3^2^1^0^5^61^62");
  EXPECT_EQ(lines[0]->uIndex, 1);
  EXPECT_GE(lines[0]->sendTime, kNow);

  GiveChat({.channel = kGm, .text = "quality_2"});
  EXPECT_EQ(Last().chatShowType, 5);
  // The text quality_2 is not shown as words: it is replaced by one colour in the message and two
  // more in the colour fields.
  EXPECT_EQ(Last().message + " " + Last().messageColor1 + " " + Last().messageColor2, "009a10 62dd82 006a02");
  GiveChat({.channel = kGm, .text = "停服维护\n请提前下线"});
  EXPECT_EQ(Last().message, "停服维护 请提前下线") << "its row is as high as its width asks for";
  GiveChat({.channel = kGm, .seconds = 4, .voiceKey = "k7"});
  EXPECT_EQ(Fields(Last()), "1022^0^你好^8^乙^44^1^k7^3^2^1^4^5^61^62");

  LogOut();
  EXPECT_TRUE(Chat().chatPoList.empty());
  Chat().receiveNotice(kSystem, "again");
  // Logging out empties the list and also restarts the numbering, so the next line is 1 again.
  EXPECT_EQ(Last().uIndex, 1);
}

TEST_F(ChatReceiving, AStrangersLineHoldsOnlyWhatAClientCanSend) {
  // These are the two forms of quad that pass unchanged. A known name with other measures is
  // brought back to them, and an unknown name is removed.
  const std::string small = "<quad name=12 x=23 y=23 width=1.3/>", big = "<quad name=1001 x=100 y=100 width=5.2/>";
  // Each pair is the text sent and the text shown. An item link gets the sender's id, so 2.5.77
  // becomes 2.8.77, and an open link is closed. Links of a kind or length not accepted lose their
  // tags but keep their words. A < that opens no accepted tag turns into \x7f; this must also hold
  // where removing a link joins the halves of a tag, as in <si and ze=99>. Plain text is cut to
  // 100 characters: \x7f, color= and 93 letters.
  const std::pair<std::string, std::string> cases[] = {
      {small + "<color=#00FF00>乙</color>" + big, small + "<color=#00FF00>乙</color>" + big},
      {"<quad name=12 x=3000 y=3000 width=9/>", small},
      {"<quad name=12 x=1 y=1 width=0.00001/>@made@up x=3000 y=3000 width=1/>",
       small + "@made@up x=3000 y=3000 width=1/>"},
      {"<quad name=@main_ui@up x=1 y=1 width=1/><quad name=99 x=1 y=1 width=1/>", ""},
      {"<href=2.5.77.0.0>剑</href><href=3.40.0.1.99.0>来", "<href=2.8.77.0.0>剑</href><href=3.40.0.1.99.0>来</href>"},
      {"<href=10.201001.0.0.0>剑</href><href=3.40>剑</href>", "剑剑"},
      {"1 < 2 <size=9999>a", "1 \x7f 2 \x7fsize=9999>a"},
      {"<si<href=1>ze=99>a", "\x7fsize=99>a"},
      {"好\n[GM]", "好 [GM]"},
      {"<color=" + std::string(32000, 'a') + ">b",
       "\x7f"
       "color=" +
           std::string(93, 'a')},
      {std::string(32000, 'a'), std::string(100, 'a')},
  };
  for (const auto& [text, shown] : cases) {
    GiveChat({.text = text});
    EXPECT_EQ(Last().message, shown) << text;
  }
  std::string many;
  for (int i = 0; i < 60; ++i) many += small + big;
  GiveChat({.text = many});
  // Of the 60 pairs, 32 small quads and one big one stay. Their markup is far longer than 100
  // characters, so it does not count towards that limit.
  EXPECT_EQ(Last().message.size(), 32 * small.size() + big.size()) << "as many as can be typed";
}

TEST_F(ChatReceiving, EachChannelKeepsItsLatestLines) {
  GiveChat({.channel = kGuild});
  const auto other = [](int i) {
    return msg::KuafuChatMsg{
        .roleId = 9, .clan = 4, .name = "丙^", .vipLv = 6, .serverId = 12, .content = Format("{0}", i)};
  };
  // The lines arrive within one frame, so the limit has to hold without a pause between them.
  InOneFrame([&] {
    for (int i = 1; i <= 150; ++i) {
      GiveChat({.text = std::to_string(i)});
      Receive(msg::S2CKuafuChatMsg{.kuafuChatMsg = New<msg::KuafuChatMsg>(other(i))});
    }
  });
  Settle();
  for (const int channel : {kWorld, kServers}) {
    const auto lines = Chat().GetChatVoListByChannel(channel);
    // Numbers 50 to 150 stay, which makes 101 for each of the two channels, although their lines
    // arrived in turns.
    ASSERT_EQ(lines.size(), 101);
    EXPECT_EQ(lines.at(0)->message, "50");
  }
  const auto newest = Chat().GetChatVoListByChannel(kServers).at(100);
  // The doubled ^ is the end of the name 丙^ followed by the separator.
  EXPECT_EQ(Fields(*newest), "1024^12^150^9^丙^^0^6^0^4^0^1^0^1^0^0");
  EXPECT_EQ(newest->uIndex, 0);
  // The limit counts by channel: the one guild line outlasts the 300 that came after it.
  EXPECT_EQ(Chat().GetChatVoListByChannel(kGuild).size(), 1);
  EXPECT_FALSE(Chat().GetChatVoListByChannel(kTeam));
}

TEST_F(ChatReceiving, ThePlayersSettingsDropLines) {
  SettingProxy::Instance()->SetbInvitation_Team(false);
  EXPECT_FALSE(IsFiled({.channel = kRecruit}));
  EXPECT_FALSE(IsFiled({.channel = kRaidRecruit}));
  SettingProxy::Instance()->SetbInvitation_Team(true);
  EXPECT_TRUE(IsFiled({.channel = kRecruit, .text = "50-60"}));

  // The value 1 turns the filter on, and recruiting lines are then measured against the player's
  // own level.
  Preferences::SetInt("CHAT_SETTING_RECRUIT_SHOW_ME", 1);
  // The results fit a player of level 40: 40-40 passes, while 30-39 and 50-60 do not, and both
  // ends belong to the range. A text without a readable range, such as 来人 or a-b, is kept. In 1-99
  // 41-45 the fitting first range does not save the line. In a link the fourth and fifth numbers
  // are the bounds, so 50.60 is dropped and 1.40 is kept, whatever the words say.
  const std::pair<const char*, bool> calls[] = {
      {"50-60", false},
      {"30-39", false},
      {"40-40", true},
      {"来人", true},
      {"1-99 41-45", false},
      {"a-b", true},
      {"30-", true},
      {"-30", false},
      {"1-99999999999", true},
      // As teams write it: the levels stand in the link.
      {"<href=3.41.8.50.60.1>来人（武徒5级-武者8级）</href>", false},
      {"<href=3.41.8.1.40.1>来人（武徒5级-武者8级）</href>", true},
  };
  for (const auto& [text, filed] : calls) EXPECT_EQ(IsFiled({.channel = kRaidRecruit, .text = text}), filed) << text;

  Preferences::SetInt("CHAT_SETTING_SYSTEM_ME", 1);
  EXPECT_FALSE(IsFiled({.channel = kSystem}));

  // A switch of the bar only hides.
  Preferences::SetInt("CHAT_SETTING_WORLD", 1);
  EXPECT_TRUE(IsFiled({}));
  EXPECT_FALSE(Chat().isChatSettingActive(kWorld));
  EXPECT_TRUE(Chat().isChatSettingActive(kGuild));
  // The system channel was switched off above under another key, which drops its lines but does
  // not count as a switch of the bar.
  EXPECT_TRUE(Chat().isChatSettingActive(kSystem));
}

TEST_F(ChatReceiving, ChannelsHaveTheirTabsAndBarSwitches) {
  // Several channels can share a tab, but GetChannelMsgType gives back one: tab 2 holds kTeam and
  // kRecruit and yields kTeam. The flag sendsFromTab tells whether the way from channel to tab
  // leads back to the same channel. An empty barSwitch stands for a channel without a switch.
  const struct {
    int channel, tab;
    bool sendsFromTab;
    std::string barSwitch;
  } cases[] = {
      {kWorld, 1, true, "WORLD"}, {kTeam, 2, true, "TEAM"},     {kRecruit, 2, false, "RECRUIT"},
      {kGuild, 3, true, "GUILD"}, {1020, 4, true, "CAMP"},      {kNearby, 5, true, "CURRENT"},
      {kSystem, 6, true, ""},     {kGm, 6, false, ""},          {10000, 6, false, ""},
      {kRaid, 8, true, ""},       {kRaidRecruit, 8, false, ""}, {kServers, 9, false, "KUAFU"},
      {kPrivate, 0, false, ""},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.channel);
    EXPECT_EQ(ChatProxy::channelBelongTab(c.channel), c.tab);
    EXPECT_EQ(ChatProxy::GetChannelMsgType(c.tab) == c.channel, c.sendsFromTab);
    // Without a stored value the channel counts as active; the value 1 below turns it off.
    EXPECT_TRUE(ChatProxy::isChatSettingActive(c.channel));
    if (c.barSwitch.empty()) continue;
    Preferences::SetInt("CHAT_SETTING_" + c.barSwitch, 1);
    EXPECT_FALSE(ChatProxy::isChatSettingActive(c.channel));
  }
}

TEST_F(ChatReceiving, SomeLinesAlsoShowOutsideTheWindow) {
  Heard floated(N::CHAT_ON_SCREEN_SHOW), horn(N::HORN_UI_SHOW);
  std::string bubbles;
  // Collects the text of each line announced by RECEIVE_CHAT, in order, so that one string shows
  // which lines got through.
  MessagerMgr::getInstance().addMessageLister(
      ChatProxy::Instance(), MsgType::RECEIVE_CHAT,
      [&](const Any&, const Ptr<MsgArgs>& args) { bubbles += args->paramList.at(0).As<Ptr<ChatVO>>()->message; });
  EnterScene();
  GiveChat({.channel = kNearby, .text = "a"});
  EXPECT_EQ(floated.Times(), 0);
  EnterScene({.id = TestScene::kVillage});
  GiveChat({.channel = kNearby, .text = "b"});
  GiveChat({.channel = kTeam, .text = "c"});
  Chat().notInTeamChatTip();
  GiveChat({.channel = kHorn, .text = "quality_6"});
  // Both nearby lines and the team line are announced, in either scene. The tip about the missing
  // team and the loudspeaker line add nothing.
  EXPECT_EQ(bubbles, "abc");
  // Just b floats: a was spoken in the other scene, and c belongs to the team channel.
  EXPECT_EQ(floated.Times(), 1);
  const auto post = horn.Take<Ptr<IdValueVO<std::string, std::string, bool>>>().at(0);
  EXPECT_EQ(Format("{0} {1} {2}", post->id, post->value1, post->value2), "乙 ff0000 False");
  EXPECT_EQ(Last().channelId, kHorn);
}

TEST_F(ChatReceiving, SnapshotsAreKeptForClicksAndBrokenOnesSkipped) {
  // Of the pieces after the text just number 3 can be used. The others are cut away too, so that
  // nothing of them shows in the message.
  GiveChat({.text = R"(看&junk&1-{broken&2-{"itemId":5}&3-{"itemId":104001,"index":-7})"});
  EXPECT_EQ(Last().message, "看");
  const auto& kept = Chat().dicReceiveItemVoJasonStr;
  ASSERT_EQ(kept.size(), 1);
  // The negative index has to survive the way through the stored text.
  EXPECT_EQ(ItemProxy::toItemVoByJson(kept.At("8.3"))->index, -7);

  // Keys 4 to 52 are 49 entries and make 50 with 8.3. Writing 8.3 again replaces its text and
  // makes it the youngest, so 8.53, as the 51st, pushes out 8.4 instead.
  for (int key = 4; key <= 52; ++key) Chat().addReceiveJasonStr(Format("8.{0}", key), "old");
  Chat().addReceiveJasonStr("8.3", "new");
  Chat().addReceiveJasonStr("8.53", "new");
  EXPECT_EQ(kept.size(), 50);
  EXPECT_EQ(kept.At("8.3"), "new");
  EXPECT_FALSE(kept.Find("8.4"));
}

// The sender uses the number 7 for three different snapshots. A later line must not change what
// the link in an earlier one opens.
TEST_F(ChatReceiving, EachLineLinksThePieceThatItShowed) {
  std::vector<std::string> links;
  for (const char* item : {"104001", "104002", "104001"}) {
    GiveChat({.text = Format("<href=2.8.7.0.0>刀</href>&7-{{\"itemId\":{0}}", item)});
    // Skips the six characters of <href= and stops before .0.0>, so <href=2.8.7.0.0> would give
    // 2.8.7. The lookup below drops the leading 2. and has the key 8.7.
    links.push_back(Last().message.substr(6, Last().message.find(".0.0>") - 6));
  }
  const auto shown = [&](int line) {
    return ItemProxy::toItemVoByJson(Chat().dicReceiveItemVoJasonStr.At(links.at(line).substr(2)))->itemId;
  };
  EXPECT_EQ((std::array{shown(0), shown(1), shown(2)}), (std::array{104001, 104002, 104001}));
}

TEST_F(ChatReceiving, BroadcastsLinkTheirRolesScenesAndItems) {
  Heard strip(N::SYSTEM_BRAODCAST_UI_SHOW);
  const std::int64_t role = 8;
  // The values are read in this order: a count of two, that many scene ids, then the role's id and
  // name.
  Receive(ProtocolOut::CMD_VISIT_HUNDRED_REFRESH, std::int16_t{2}, Varint{201001}, Varint{201003}, role, "乙");
  const std::string dug = Format(TextOf(21800354), speaker, SceneLink(201001) + SceneLink(201003));
  EXPECT_EQ(Fields(Last()), "1018^0^" + dug + "^0^^0^1^0^0^0^2^0^0^-1^-1");
  Receive(ProtocolOut::CMD_TIANGANG_REFRESHBROAD, std::uint8_t{1}, Varint{201003});
  // The message with 0 carries no scene and puts nothing on the strip, where the next check finds
  // just the two texts before it.
  Receive(ProtocolOut::CMD_TIANGANG_REFRESHBROAD, std::uint8_t{0});
  EXPECT_EQ(strip.Take<std::string>(), (std::vector{dug, Format(TextOf(21800358), SceneLink(201003))}));

  Receive(ProtocolOut::CMD_EQUIP_MAKE_BROAD, role, "乙", Varint{kSword});
  EXPECT_EQ(Last().message,
            Format(TextOf(21800359), speaker, Find<NewItemPo>(kSword)->GetLegendLevel(), ItemLink(kSword)));
  EXPECT_EQ(Last().senderId, role);
  // Of these numbers just 99 and the item 101001 appear in the text.
  Receive(ProtocolOut::CMD_SEND_MSG_PRESENT, "乙", role, Varint{1}, Varint{2}, Varint{3}, Varint{4}, Varint{99},
          Varint{5}, Varint{101001}, Varint{6}, Varint{7});
  EXPECT_EQ(Last().message, speaker + Format(TextOf(21800357), 99) + ItemLink(101001));

  // The name looks like a placeholder itself. It must stay as it is, so the arguments are filled
  // in one pass and not searched again; {2}, which has no argument, stays too.
  Chat().dropBroadcast(kGuild, "{1}", "{0}:{1}{2}", role, New<ItemVO>(ItemVO{.itemId = kSword}));
  EXPECT_EQ(Last().message, "<href=4.8.0.0.0><color=#00ccff>[{1}]</color></href>:" +
                                Chat().buildShowEquipString(kSword, "104001") + "{2}");
  EXPECT_EQ(Last().channelId, kGuild);
  EXPECT_TRUE(Chat().dicReceiveItemVoJasonStr.Find("1001.104001"));
  // Take emptied the record above, so one of the three broadcasts since then went to the strip.
  EXPECT_EQ(strip.Times(), 1);
}

TEST_F(ChatReceiving, GainsAreToldOnTheirOwnChannel) {
  Chat().receiveGetItemChat(New<ItemVO>(ItemVO{.itemId = kSword}), 2);
  EXPECT_EQ(Last().message,
            TextOf(21800282) + Green("2") + TextOf(21800204) + Chat().buildShowEquipString(kSword, "104001"));
  Chat().receiveResourceChat(100002, 30);
  // Here the amount and the link stand together inside the green, while the gained item above has
  // just its number in green.
  EXPECT_EQ(Last().message, TextOf(21800282) + Green("30" + ItemLink(100002)));
  Chat().receiveExtraExp(100, 20, 30);
  // The text names the last two amounts in the opposite order to the arguments: 100, then 30, then
  // 20.
  EXPECT_EQ(Last().message, Format(TextOf(21800353), Green("100"), Green("30"), Green("20")));
  EXPECT_EQ(Chat().GetChatVoListByChannel(10000).size(), 3);
}

TEST_F(ChatReceiving, GainedPiecesOfOneKindHaveLinksOfTheirOwn) {
  const auto told = [](const ItemVO& item) {
    Chat().receiveGetItemChat(New<ItemVO>(item), 1);
    return Last().message;
  };
  constexpr int kEquipment = 2;
  const std::string first = told({.index = 3, .itemId = kSword, .type = kEquipment});
  // Two swords differ in nothing but their index, yet their links must differ, or both would open
  // the same piece.
  EXPECT_NE(told({.index = 4, .itemId = kSword, .type = kEquipment}), first);
  // Plain items need no link of their own, and the number told is the second argument, 1, not the
  // num of the item.
  EXPECT_EQ(told({.itemId = 101001, .num = 5}), told({.itemId = 101001, .num = 7}));
}

TEST_F(ChatReceiving, ANoticeOfTheServerIsPutTogetherFromItsParameters) {
  using enum msg::ParamType;
  const std::vector channels{msg::ChannelType::CHANNEL_EMPTY, msg::ChannelType::CHANNEL_GUILD};
  Receive(msg::S2CMsg{.channelType = channels});
  // A notice without parameters has no text and files nothing, although it names a channel.
  EXPECT_TRUE(Chat().chatPoList.empty());
  // The first parameter is the pattern and the others fill it from {0} on. An item parameter lists
  // pairs of id and number, divided by commas.
  Receive(msg::S2CMsg{.channelType = channels,
                      .msgParam = {{PARAM_TXT, "{0}/{1}/{2}/{3}"},
                                   {PARAM_LANGUAGE, "21800282"},
                                   {PARAM_LANGUAGE, "x"},
                                   {PARAM_ITEM, "104001|2,5|1,100002|50000"}}});
  // The x is no text id and leaves its place empty, hence the two slashes. Item 5 is left out of
  // the list, 50000 is written in the Chinese short form, and {3} has no parameter and stays.
  EXPECT_EQ(Last().message, Format("{0}//{1}*2,{2}*{3}/{{3}}", TextOf(21800282), Find<NewItemPo>(kSword)->name(),
                                   Find<NewItemPo>(100002)->name(), NADUtils::NumToAdvancedChinese(50000)));
  EXPECT_EQ(Last().channelId, kGuild);

  // Type 8 goes to the raid channel; 7 and 9, on either side of it, go to the world channel.
  for (const auto& [type, channel] : {std::pair{8, kRaid}, {7, kWorld}, {9, kWorld}}) {
    Chat().MarqueeMessge(type, "text");
    EXPECT_EQ(Last().channelId, channel) << type;
  }
}

}  // namespace chat_receiving_test
}  // namespace G
