/*
 * Sends the server's point messages and checks what follows from them: the stored amount, the
 * notifications, the tip, the chat line and the report to the host. A single message is compared
 * with the amount held before, so a gain is the difference and a loss stays quiet. The full list
 * sets amounts without such tips. The last test uses the points together with the bag to decide
 * whether a cost can be paid.
 */
#include "engine/device/Host.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/ChatVO.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/PointNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "tests/features/items/ItemTest.h"
#include "ui/UiNotes.h"
#include "util/Format.h"
#include "util/IdNumberVo.h"

namespace G::itemtest {

class ResourcePoints : public ItemTest {
 protected:
  static ResourcePointProxy& Points() { return *ResourcePointProxy::Instance(); }
  // Reading the tips also empties them, so a gain can be asked for once.
  static bool Tells(int gain) { return Tips().find(std::to_string(gain)) != std::string::npos; }
};

TEST_F(ResourcePoints, AGainIsShownAndReportedButALossIsNot) {
  std::string reported;
  Host::On("analytics.reward", [&](std::span<const Any> args) {
    return reported += Format("{0} {1}", args[0].As<double>(), args[1].As<std::string>()), Any();
  });
  GivePoint(kCopper, 500);
  Sequel heard{N::CURRENCY_SILVERCOIN_UPDATE, N::RESOURCEPOINT_UPDATA, N::UPDATE_RESOURCE_POINT};
  // From 500 to 877 is a gain of 377. The cumulated value is beyond 32 bits and must arrive whole.
  Receive(msg::S2CPointMsg{.pointId = kCopper, .num = 877, .cumulate = 5'000'000'000});
  // The second body is a ResourcePointVO, a type the recorder does not spell out, hence the "-".
  EXPECT_EQ(heard.Take(), "CURRENCY_SILVERCOIN_UPDATE(877) RESOURCEPOINT_UPDATA(-) UPDATE_RESOURCE_POINT(100002)");
  EXPECT_TRUE(Tells(377));
  EXPECT_EQ(Points().gethistoricalResourcePoint(kCopper), 5'000'000'000);

  // From 877 to 20 is a loss: the amount is stored, but neither a tip nor a second report follows.
  Receive(msg::S2CPointMsg{.pointId = kCopper, .num = 20});
  EXPECT_EQ(Tips(), "");
  EXPECT_EQ(Store().GetParcelItemNumByID(kCopper), 20);
  EXPECT_EQ(reported, "377 " + TextOf(21800492));
  Points().receiveResourceTips(kCopper, 45);
  EXPECT_TRUE(Tells(45));
}

TEST_F(ResourcePoints, AGainIsPostedInTheChatUnlessItsSourceIsQuiet) {
  constexpr int kQuiet = 125;
  Heard posted(N::CHAT_NEW_CHAT_RECEIVE);
  Receive(msg::S2CPointMsg{.pointId = ResourcePointType::WUXUEXIUWEI, .num = 500, .source = kQuiet});
  EXPECT_TRUE(Tells(500));
  EXPECT_EQ(posted.Times(), 0);
  // The gain is taken from the 500 of the quiet message, which was stored although it was not
  // posted: 877 - 500 = 377.
  Receive(msg::S2CPointMsg{.pointId = ResourcePointType::WUXUEXIUWEI, .num = 877, .source = 1});
  EXPECT_NE(posted.Take<Ptr<ChatVO>>().at(0)->message.find("377"), std::string::npos);
  EXPECT_EQ(JingMaiProxy::Instance().XiuWei, 877);
}

TEST_F(ResourcePoints, ExperienceGoesToTheRoleAndTellsItsOwnGain) {
  Heard role(N::ROLE_BASE_INFO_UPDATE), point(N::RESOURCEPOINT_UPDATA);
  // For experience the gain told is cumulate, 765, not a difference of amounts. The proxy keeps
  // num, 40, as the historical value, while the body of the note carries 765 there.
  Receive(msg::S2CPointMsg{.pointId = 100001, .num = 40, .cumulate = 765});
  EXPECT_EQ(role.Take<Ptr<RoleBaseInfoVO>>().at(0)->exp, 40);
  EXPECT_EQ(MyRole().lastLevel, 20);
  EXPECT_TRUE(Tells(765));
  EXPECT_EQ(Points().gethistoricalResourcePoint(100001), 40);
  const auto body = point.Take<Ptr<ResourcePointVO>>().at(0);
  EXPECT_EQ(std::tuple(body->Id, body->value, body->historicalResourcePoint), std::tuple(100001, 40, 765));
}

TEST_F(ResourcePoints, TheFullListIsSilentAndALogoutForgetsIt) {
  Sequel heard{N::CURRENCY_GOLDCOIN_UPDATE,   N::CURRENCY_GOLDBULLION_UPDATE, N::CURRENCY_BINDGOLDBULLION_UPDATE,
               N::REFRESH_PET_EXCHANGE_POINT, N::UPDATE_RESOURCE_POINT,       N::RESOURCEPOINT_ALL_UPDATA};
  Heard each(N::RESOURCEPOINT_UPDATA);
  const std::vector<IdNumberVo> sent{{100003, 3}, {100004, 4}, {kJade, 5}, {153300, 6}, {100073, 7}, {100012, 8}};
  std::vector<ByteArray> entries;
  // The last number of an entry is 64 bits wide and ten times the amount, so the two cannot be
  // mistaken for each other.
  for (const auto& [id, value] : sent) entries.push_back(Bytes(Varint{id}, Varint{value}, std::int64_t{value} * 10));
  Receive(ProtocolOut::CMD_POINT_INFO, std::int16_t{6}, entries);
  EXPECT_EQ(heard.Take() + Tips(),
            "CURRENCY_GOLDCOIN_UPDATE(3) CURRENCY_GOLDBULLION_UPDATE(4) CURRENCY_BINDGOLDBULLION_UPDATE(5) "
            "REFRESH_PET_EXCHANGE_POINT RESOURCEPOINT_ALL_UPDATA");
  EXPECT_EQ(each.Times(), 5);  // not for the mount's experience
  for (const auto& [id, value] : sent) EXPECT_EQ(Points().getPoint(id), id == 100012 ? 0 : value) << id;
  EXPECT_EQ(Points().allResourcePointVo.Goldingot, 4);
  // The historical value sent for this point, 70, is not kept, while that of the jade is.
  EXPECT_EQ(Points().gethistoricalResourcePoint(100073), 0);

  LogOut();
  // A logout clears the amounts, but the historical value of the jade, 5 * 10, remains.
  EXPECT_EQ(Points().getPoint(kJade), 0);
  EXPECT_EQ(Points().gethistoricalResourcePoint(kJade), 50);
}

TEST_F(ResourcePoints, ACostIsCheckedUpToItsFirstLack) {
  GivePoint(kCopper, 100);
  GiveItem(kStone, 3);
  Heard prompts(N::SHOW_NEED_TIPS_VIEW);
  const struct {
    const char* cost;
    bool enough;
    int prompts;
  } cases[] = {
      {"100002|100|102001|3", true, 0},  {"102001|4", false, 0}, {"100002|101|100005|1", false, 1},
      {"100005|1|100002|101", false, 0}, {"7|0", false, 0},      {"", false, 0},
  };
  // The check stops at the first lack. With copper first, its lack brings a prompt; with jade
  // first, the jade ends the check without one and the copper is not reached. An empty cost and an
  // amount of 0 count as not enough.
  for (const auto& c : cases) {
    EXPECT_EQ(Points().IsItemEnough(IdNumberVo::create(c.cost), true), c.enough) << c.cost;
    EXPECT_EQ(prompts.Times(), c.prompts) << c.cost;
  }
  // Without the second argument the same lack of copper brings no prompt.
  EXPECT_FALSE(Points().IsItemEnough({New<ItemVO>(ItemVO{.itemId = kCopper, .num = 101})}));
  EXPECT_EQ(prompts.Times(), 0);
}

}  // namespace G::itemtest
