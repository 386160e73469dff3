/*
 * Checks how private chat is kept in Preferences. A line comes in through GivePrivateChat and is
 * written as text under keys that carry the player's id; the tests read it back both raw and
 * through PrivateChatHistory. The list of partners, the record of a partner and the lines have
 * separate keys, which must stay in step when a partner is added, pushed out or deleted. The last
 * test does without the fixture and starts its own engine twice over one folder.
 */
#include <filesystem>

#include "features/chat/ChatNotes.h"
#include "features/chat/PrivateChatHistory.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/friends/FriendNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/GameFacade.h"
#include "framework/Provide.h"
#include "tests/features/chat/ChatTest.h"

namespace G {
namespace private_chat_test {

namespace N = NotificationConstant;
using engine::Preferences;

// The long number is the player's id, and a trailing 8 is the partner's. The list under kPartners
// joins the ids with a bar, as in 9|6.
constexpr char kPartners[] = "Msg_Private_Infor_ALL_Key_7000000001_";
constexpr char kPartner[] = "Msg_Private_Role_Key_7000000001_8";
constexpr char kLines[] = "Msg_Private_Infor_Key_7000000001_8";

class PrivateChat : public ChatTest {};

TEST_F(PrivateChat, BothSidesLinesAreStoredUnderThePartner) {
  Heard added(N::ADD_PRIVATE_CHAT_INFOR), red(N::FRIEND_CHECK_IF_SHOW_RED);
  GivePrivateChat({.text = R"(看&3-{"itemId":104001})"});
  EXPECT_EQ(Preferences::Text(kLines),
            "8|乙|44|2|5|600|签名|7000000001|云中鹤|11|1|7|700|自述|看|1715745000000||0|61|62");
  EXPECT_EQ(Preferences::Text(kPartner), "8|乙|44|2|600|签名|5");
  // The snapshot is cut from the stored text and filed under the sender's id and its own number,
  // here 8 and 3.
  EXPECT_TRUE(Chat().dicReceiveItemVoJasonStr.Find("8.3"));

  // The partner is now the receiver. The record takes over the new name and level, and the id is
  // not listed a second time.
  GivePrivateChat({.text = "好", .from = TestPrivateChat::Player(), .to = {.name = "新名", .level = 45}});
  EXPECT_EQ(Preferences::Text(kPartner), "8|新名|45|2|600|签名|5");
  EXPECT_EQ(Preferences::Text(kPartners), "8");
  EXPECT_EQ(added.Take<Ptr<PrivateChatInfoVo>>().at(1)->targetPopId, 62);
  EXPECT_EQ(red.Times(), 1);

  const auto lines = PrivateChatHistory::readPrivateChatInforList(8);
  ASSERT_EQ(lines.size(), 2);
  EXPECT_EQ(Fields(*Chat().buildChatVoByPrivateChatInfoVo(lines.at(0))), "1010^0^看^8^乙^44^0^^2^2^1^0^5^61^62");
  // Building a ChatVO from a stored line must not file it among the received ones.
  EXPECT_TRUE(Chat().chatPoList.empty());

  // The keys contain the player's id, so another role on the same device finds no history.
  GiveRole({.id = 9});
  EXPECT_FALSE(PrivateChatHistory::readPrivateChatInforList(8));
}

TEST_F(PrivateChat, TheLatestLinesStayUntilThePartnerIsDeleted) {
  GivePrivateChat({.from = {.id = 9}});
  for (int i = 1; i <= 40; ++i) GivePrivateChat({.text = std::to_string(i)});
  GivePrivateChat({.from = {.id = 6, .name = "丁"}});
  const auto lines = PrivateChatHistory::readPrivateChatInforList(8);
  // Of the 40 lines the last 31 stay, 10 to 40; the first nine are gone.
  ASSERT_EQ(lines.size(), 31);
  EXPECT_EQ(lines.at(0)->content, "10");

  PrivateChatHistory::deletePrivateChatHistory(8);
  EXPECT_FALSE(PrivateChatHistory::readPrivateChatInforList(8));
  EXPECT_FALSE(PrivateChatHistory::readPrivateChatRole(8));
  EXPECT_EQ(Preferences::Text(kPartners), "9|6");
  EXPECT_EQ(PrivateChatHistory::readAllPrivateChatRole().at(1)->roleName, "丁");
}

TEST_F(PrivateChat, StrangersFillNeitherTheDeviceNorTakeTheTalkOfAFriend) {
  constexpr std::int64_t kFriend = 1000, kFriends = 50, kAnswered = 99, kFirst = 100, kLast = 160;
  FriendList friends;
  for (std::int64_t id = kFriend; id < kFriend + kFriends; ++id) {
    friends.push_back(New<FriendVO>(FriendVO{.id = id}));
    GivePrivateChat({.from = {.id = id}});
  }
  const auto partners = [] { return PrivateChatHistory::readAllPrivateChatRole().size(); };
  EXPECT_EQ(partners(), kFriends) << "the server hasn't told yet who is a friend";
  FriendFunctionProxy::Instance()->LoadAllFriendData(friends, {});
  GivePrivateChat({.from = TestPrivateChat::Player(), .to = {.id = kAnswered}});
  for (std::int64_t id = kFirst; id <= kLast; ++id) GivePrivateChat({.from = {.id = id}});
  EXPECT_TRUE(PrivateChatHistory::readPrivateChatInforList(kFriend));
  EXPECT_TRUE(PrivateChatHistory::readPrivateChatInforList(kAnswered));
  EXPECT_FALSE(PrivateChatHistory::readPrivateChatInforList(kFirst));
  EXPECT_TRUE(PrivateChatHistory::readPrivateChatInforList(kLast - 1));
  // The 50 friends and the answered partner stay beside 48 of the 61 strangers, so 13 strangers
  // were dropped.
  EXPECT_EQ(partners(), kFriends + 1 + 48);

  // These are 80,000 letters in fewer than 31 lines, so the size must be limited apart from the
  // number of lines.
  for (int i = 0; i < 20; ++i) GivePrivateChat({.text = std::string(4000, 'a')});
  EXPECT_LT(Preferences::Text(kLines).size(), 31'000);
}

TEST_F(PrivateChat, AnEarlierHistoryReadsButForItsDamagedLines) {
  // This earlier form has 18 fields and lacks the two pop ids at the end, which then read as 0.
  const auto record = [](const char* text) { return Format("8|乙|44|2|5|600||1|甲|11|1|7|700||{0}|99|key|3", text); };
  // The doubled @ leaves an empty line, a@b falls into pieces of 15 and 4 fields, and a|b makes
  // 19. None of these has the 18 or 20 fields of a whole line, so just the first and the last are
  // read.
  Preferences::SetText(kLines,
                       record("100%7C\\a") + "@@" + record("a@b") + "@" + record("a|b") + "@" + record("c") + "|61|62");
  const auto lines = PrivateChatHistory::readPrivateChatInforList(8);
  ASSERT_EQ(lines.size(), 2);
  EXPECT_EQ(Fields(*Chat().buildChatVoByPrivateChatInfoVo(lines.at(0))),
            "1010^0^100%7C\\a^8^乙^44^0^key^2^2^1^3^5^0^0");
  EXPECT_EQ(lines.at(1)->myPopId, 62);
}

TEST(PrivateChatOnTheDevice, AnyTextIsThereAfterARestart) {
  // The process id keeps runs at the same time out of each other's folder.
  const std::string folder = testing::TempDir() + "private-chat-" + std::to_string(getpid());
  const auto run = [&](auto act) {
    // The engine lives for one call of run, so the second call can know the text just from the
    // folder.
    const engine::Engine engine({.packed = folder, .persistent = folder});
    Provide<RoleInfoProxy>();
    GameFacade::Instance().Init();
    act();
  };
  // The text holds the store's own separators, | and @, besides a control character, a line break
  // and a quote.
  const std::string text = "a|b@c^\033b\033|\n\"好";
  run([&] {
    PrivateChatHistory::addPrivateChatInfor(New<PrivateChatInfoVo>(PrivateChatInfoVo{
        .senderRoleId = 8, .senderRoleName = text, .senderSignature = text, .content = text, .voiceKey = "|\xff"}));
  });
  run([&] {
    const auto lines = PrivateChatHistory::readPrivateChatInforList(8);
    ASSERT_EQ(lines.size(), 1);
    EXPECT_EQ(lines.at(0)->content, text);
    // The byte \xff is not valid UTF-8 and comes back as the replacement character, while the
    // separator before it survives.
    EXPECT_EQ(lines.at(0)->voiceKey, "|\uFFFD");
    EXPECT_EQ(PrivateChatHistory::readAllPrivateChatRole().at(0)->signature, text);
  });
  std::filesystem::remove_all(folder);
}

}  // namespace private_chat_test
}  // namespace G
