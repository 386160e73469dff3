/*
 * Checks which publisher channel the packed version file selects, and which calls with which
 * arguments reach the host. Handlers take the place of the host's functions and write each call
 * into one string, so a test compares order, arguments and number of calls at once. Where the host
 * gives no answer, or one of the wrong type, a fallback value is expected.
 */
#include "engine/core/Json.h"
#include "engine/device/Host.h"
#include "engine/scene/Scene.h"
#include "login/channels/HvsdkGameHandler.h"
#include "login/channels/PMSDK.h"
#include "tests/GiveTables.h"
#include "tests/WindowTest.h"
#include "util/BuildingConfig.h"
#include "util/host/JARUtility.h"
#include "util/host/TalkingDataUtil.h"

namespace G::channeltest {

class Channel : public WindowTest {
 protected:
  Channel() : WindowTest({.invent = true}) {}

  // Every call of the host, with its arguments.
  void Hear(const std::string& function) {
    // The empty Any stands for a host that gives no result. A call is kept as its name, a bar
    // before each argument and a line end.
    engine::Host::On(function, [this, function](std::span<const Any> args) {
      heard += function;
      for (const Any& arg : args) {
        const auto text = arg.Try<std::string>();
        heard += "|" + (text ? *text : std::to_string(arg.As<int>()));
      }
      heard += "\n";
      return Any();
    });
  }
  std::string heard;
};

TEST_F(Channel, TheVersionFileChoosesIt) {
  const struct {
    const char *key, *authChannel;
  } cases[] = {{"PM", "pelmo"},          {"PATCH_V3", "pelmo"},  {"PM3", "pelmo3"},
               {"Quick", "quick"},       {"YSDK", "ysdk"},       {"Huawei", "huawei"},
               {"Aligames", "aligames"}, {"Fenwick", "fenwick"}, {"quick", "-"},
               {"PMIOS", "-"},           {"YUL", "-"},           {"", "-"}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.key);
    // Without this, a key that selects nothing, such as quick in lower case, would still show the
    // channel of the case before.
    HvsdkGameHandler::Sdk = {};
    // The fourth field is the key under test and the fifth the code 7; the seventh and eighth lead
    // to the notice address expected below.
    WriteFile("packed/version.txt",
              std::string("chan,1.0.0,2010001,") + c.key + ",7,x,http://h/{0}_server_info/a,me,0");
    engine::World::LoadScene("first");
    engine_.Run(1);
    const auto sdk = HvsdkGameHandler::Sdk;
    EXPECT_EQ(sdk ? sdk->getAuthChannel() : "-", c.authChannel);
    EXPECT_EQ(BuildingConfig::channelCode, 7);
    EXPECT_EQ(BuildingConfig::getNoticeURL(), "http://h/me_notice_info/noticeInfo.json");
  }
  WriteFile("packed/version.txt", "chan,1.0.0");
  engine::World::LoadScene("first");
  engine_.Run(1);
  ASSERT_EQ(engine::Output::Caught().size(), 1u);
  EXPECT_NE(engine::Output::Caught()[0].text.find("version.txt has fewer than nine fields"), std::string::npos);
  TakeCaught();
}

TEST_F(Channel, ThePublisherGetsRoleAndPayment) {
  GiveTable<RechargePo>(R"([5, 0, "", 0, "30", 0, 501])");
  GiveTexts(R"([501, "Jade"])");
  for (const char* function : {"pay", "exitGame"}) Hear(function);
  PMSDK sdk;
  sdk.setAuthChannel("pelmo2");
  sdk.onTokenVerify("without a bar");
  EXPECT_FALSE(sdk.isSDKLoginSuccess());
  sdk.onTokenVerify("u1|t1|more");
  EXPECT_TRUE(sdk.isSDKLoginSuccess());
  EXPECT_EQ(sdk.getAuthInfo(),
            R"({"iuid":"u1","pwd":"","accName":"","channelKey":"pelmo2_android","deviceId":"0000000000000000",)"
            R"("token":"t1","uid":"u1","channel_code":"pelmo2","ts":"","playerId":"","playerLevel":"","type":"",)"
            R"("isDebug":"0"})");
  // Neither the order -1 nor the unknown product 6 may reach the host, so only the third call is
  // heard; its 30 and Jade come from the tables above.
  sdk.pay(5, "-1", "");
  sdk.pay(6, "order", "");  // no such product
  sdk.pay(5, "order", "more");
  sdk.exit();
  EXPECT_EQ(heard, "pay|order|30|5|Jade|0||0|||more\nexitGame|0||0||\n");
}

TEST_F(Channel, AHostThatFailsDisturbsNobody) {
  EXPECT_EQ(JARUtility::monitorBatteryLevel(), 0);
  // The same -200 is due without a handler and with one whose answer is text.
  EXPECT_EQ(JARUtility::ObtainWifiInfo(), -200);
  engine::Host::On("ObtainWifiInfo", [](auto) { return Any("no number"); });
  EXPECT_EQ(JARUtility::ObtainWifiInfo(), -200);
  EXPECT_EQ(JARUtility::getAndroidIMEI(), "");
}

TEST_F(Channel, AnalyticsGetsEachStepOnce) {
  Hear("analytics.event");
  // Of these three only 5 is expected at the host; 301 is sent twice below and heard once.
  for (const int step : {5, 8, 16}) TalkingDataUtil::AddBuriedEventID(step);
  for (int i = 0; i < 2; ++i) TalkingDataUtil::addBuried(301, "key", "value");
  EXPECT_EQ(heard,
            "analytics.event|5|自定义事件5*/|客户端开始加载资源（配置文件TXT等）\n"
            "analytics.event|301|key|value\n");
}

}  // namespace G::channeltest
