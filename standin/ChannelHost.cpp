/*
 * Registers answers to the host calls that login channels make. When a call comes in, the table
 * rows with that call and a matching channel prefix are picked, and their operation and text go to
 * Host::Receive before the call returns.
 */
#include "standin/ChannelHost.h"

#include "engine/device/Host.h"
#include "login/channels/HvsdkGameHandler.h"

namespace {

struct HostReport {
  std::string_view channel;  // as its authentication channel begins
  std::string_view asked, operation, text;
};

constexpr HostReport kHostReports[] = {
    {"aligames", "login", "onLoginSuccess", "t1"},
    {"aligames", "logout", "onLogoutSuccess", ""},
    {"fenwick", "login", "onLoginSuccess", "t1"},
    {"fenwick", "logout", "onLogout", ""},
    {"huawei", "Login", "OnLoginSuccess", "1|u1|player|1|t1|0"},
    {"pelmo", "login", "OnLoginSuccess", "u1|t1"},
    {"pelmo", "logout", "onLogoutSuccess", ""},
    {"quick", "aggregator.login", "onLoginSuccess", R"({"uid": "u1", "userName": "player", "token": "t1"})"},
    {"quick", "aggregator.logout", "onLogoutSuccess", ""},
    {"ysdk", "wxLogin", "onLoginSuccess", R"({"openId": "u1", "accessToken": "t1", "pf": "p", "pfKey": "k"})"},
    {"ysdk", "logout", "onLogoutSuccess", ""},
};

void AnswerForChannel(std::string_view asked) {
  const std::string channel = G::HvsdkGameHandler::Sdk->getAuthChannel();
  for (const HostReport& report : kHostReports) {
    // Several channels ask under the same name, so the prefix decides between their rows. A
    // channel without a row gets no report.
    if (report.asked != asked || !channel.starts_with(report.channel)) continue;
    engine::Host::Receive("Channel", report.operation, report.text);
  }
}

}  // namespace

void HostChannels() {
  for (const HostReport& report : kHostReports) {
    // "login" stands in three rows and is registered for each, with handlers that do the same. The
    // channel is looked up only when the call comes, so this can run before one is picked.
    engine::Host::On(report.asked, [asked = report.asked](auto) {
      AnswerForChannel(asked);
      return engine::Any();
    });
  }
  engine::Host::On("aggregator.userId", [](auto) { return engine::Any(std::string("u1")); });
  engine::Host::On("aggregator.channelType", [](auto) { return engine::Any(1); });
}
