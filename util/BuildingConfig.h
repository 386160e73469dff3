/*
 * Holds the settings of a build as one set of statics that the whole program shares. The constants
 * list the possible values; the variables below them hold the ones in force, with defaults that
 * apply until something overwrites them. The URL getters put the channel into the pattern at each
 * call, so a change of the channel or of a pattern shows in the next call. Whoever reads a pattern
 * directly gets it with "{0}" still inside.
 */
#pragma once

#include "util/Format.h"

namespace G {

// What differs between builds and channels. The first scene overwrites most of it from the packed version file.
class BuildingConfig {
 public:
  // "{0}" is the client channel.
  static constexpr char SERVER_LIST_URL_VANTORA[] = "http://127.0.0.1:8080/{0}_server_info/serverInfo.json";
  static constexpr char NOTICE_URL_VANTORA[] = "http://127.0.0.1:8080/{0}_notice_info/noticeInfo.json";
  static constexpr char RECHARGE_URL_VANTORA[] = "https://127.0.0.1:8443/notify/{0}";
  // Has no place for a channel, unlike the patterns above.
  static constexpr char CIRCLE_URL[] = "http://127.0.0.1:8080/circle/";

  // These texts go into the URLs as they are, so changing one changes the path that is asked for.
  static constexpr char SERVER_CLIENT_CHANNEL_TEST[] = "yul_test";
  static constexpr char SERVER_CLIENT_CHANNEL_HUAWEI[] = "huawei";
  static constexpr char SERVER_CLIENT_CHANNEL_YSDK[] = "ysdk";
  static constexpr char SERVER_CLIENT_CHANNEL_QUICK[] = "quik";
  static constexpr char SERVER_CLIENT_CHANNEL_PM[] = "pelmo";
  static constexpr char SERVER_CLIENT_CHANNEL_PM1[] = "pelmo1";
  static constexpr char SERVER_CLIENT_CHANNEL_PM2[] = "pelmo2";
  static constexpr char SERVER_CLIENT_CHANNEL_PM3[] = "pelmo3";
  static constexpr char SERVER_CLIENT_CHANNEL_PM4[] = "pelmo4";
  static constexpr char SERVER_CLIENT_CHANNEL_PM5[] = "pelmo5";
  static constexpr char SERVER_CLIENT_CHANNEL_PM6[] = "pelmo6";
  static constexpr char SERVER_CLIENT_CHANNEL_PM_IOS[] = "pelmoios";

  // What a build can be made for.
  static constexpr std::array<std::string_view, 1> cdnIpOrDomains{"127.0.0.1:8080"};
  // The array sizes are written by hand: a new entry needs a higher number too, or it won't
  // compile.
  static constexpr std::array<std::string_view, 4> updateChanels{"YUL2", "YUL2_quick", "YUL2_pm", "YUL2_test"};
  static constexpr std::array<std::string_view, 1> serverListURLs{SERVER_LIST_URL_VANTORA};
  static constexpr std::array<std::string_view, 12> clientChannels{
      SERVER_CLIENT_CHANNEL_HUAWEI, SERVER_CLIENT_CHANNEL_YSDK, SERVER_CLIENT_CHANNEL_QUICK,
      SERVER_CLIENT_CHANNEL_PM,     SERVER_CLIENT_CHANNEL_PM,   SERVER_CLIENT_CHANNEL_PM,
      SERVER_CLIENT_CHANNEL_PM,     SERVER_CLIENT_CHANNEL_PM,   SERVER_CLIENT_CHANNEL_PM,
      SERVER_CLIENT_CHANNEL_PM,     SERVER_CLIENT_CHANNEL_PM,   SERVER_CLIENT_CHANNEL_TEST};

  // A new value has to keep "{0}", or the channel drops out of the URL. AddressTool may take its
  // host from here when it is made, so set this before its first use.
  static inline std::string serverListURL = SERVER_LIST_URL_VANTORA;
  static inline std::string noticeURL = NOTICE_URL_VANTORA;
  // Can't be overwritten, unlike the two above; only the channel varies.
  static inline const std::string rechargeURL = RECHARGE_URL_VANTORA;
  static inline const std::string analyticsId = "7A2E9D14F0B35C86E4A91D27B6F03C58";
  static inline const std::string paySignature = "testSignature";  // for the channel that wants one from the client
  static inline int versionCode = 2009001;
  static inline int channelCode = 0;
  // Goes into all three URLs, so set it before asking for any of them.
  static inline std::string clientChannel = SERVER_CLIENT_CHANNEL_HUAWEI;
  static inline bool isDebug = true;  // until the version file is read, every build logs

  static std::string getServerListURL() { return Format(serverListURL, clientChannel); }
  // With the channel "ysdk" the path becomes "/ysdk_notice_info/noticeInfo.json".
  static std::string getNoticeURL() { return Format(noticeURL, clientChannel); }
  static std::string getRechargeURL() { return Format(rechargeURL, clientChannel); }
  // Brings its own colon, to be put straight after a host; it doesn't depend on the settings
  // above.
  static std::string getPort() { return ":80"; }
};

}  // namespace G
