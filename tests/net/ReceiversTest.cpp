/*
 * Holds the manifest's list of received messages against the names of all message ids. Every name
 * that starts with S2C must either be in the manifest or be listed as ignored, and never both. So
 * a server message without a receiver fails the test, and so does an ignored one that has gained a
 * receiver.
 */
#include "framework/Manifest.h"
#include "net/wire/MessageHelper.h"
#include "tests/GameTest.h"

namespace G {

class Receivers : public GameTest {};

TEST_F(Receivers, HearEveryMessageOfTheServerButThoseThatMeanNothing) {
  const std::set<std::string_view> ignored = {"S2CBuyExpShilianBuff",
                                              "S2CCreateGuild",
                                              "S2CFindPlayer",
                                              "S2CFinishExpShilianRaid",
                                              "S2CGMResponse",
                                              "S2CGetCanOpenBox",
                                              "S2CGetDonoteInfo",
                                              "S2CGetExpShilian",
                                              "S2CHeartBeat",
                                              "S2CIllustrationRefresh",
                                              "S2CItemCompose",
                                              "S2CLoginResponse",
                                              "S2CMartialDaZuoTaiUseItem",
                                              "S2CMartialResolve",
                                              "S2CRefreshKillNum",
                                              "S2CResetExpShilianStar",
                                              "S2CTwelveMeridians",
                                              "S2CTwelveMeridiansUpLv",
                                              "S2CUpXiuwei",
                                              "S2CUseBox",
                                              "S2CXiuWei"};
  std::set<int> heard;
  for (const auto& message : Manifest::Current().messages) heard.insert(message.id);
  // The counter is an int because a 16-bit one would wrap from 65535 to 0 and the loop would never
  // end. EXPECT rather than ASSERT lets one run name each message that doesn't fit.
  for (int id = 1; id <= UINT16_MAX; ++id) {
    const std::string_view name = MessageHelper::GetMessageName(static_cast<std::uint16_t>(id));
    if (!name.starts_with("S2C")) continue;
    EXPECT_EQ(heard.contains(id), !ignored.contains(name)) << name;
  }
}

}  // namespace G
