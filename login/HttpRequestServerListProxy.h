#pragma once

#include <atomic>

#include "framework/ModelProxy.h"
#include "login/ServerInfoVO.h"

namespace G {

// Fetches the list of game servers, sees to it that the client is new enough, and picks the server to start with.
class HttpRequestServerListProxy : public ModelProxy {
 public:
  using Servers = List<Ptr<ServerInfoVO>>;

  HttpRequestServerListProxy() : ModelProxy("HttpRequestServerListProxy") {}
  void Reset() override {}

  void httpRequestServerList();
  const Servers& serverInfoVOs() const { return servers_; }  // none before the first list
  Ptr<ServerInfoVO> GetServerInfoById(int id) const;
  // The one that the player chose; none before that, and when the list lacks it.
  static Ptr<ServerInfoVO> SelectedServer();

  static int getVersionCodeByVersionName(std::string_view version);  // "2.9.1" is 2009001
  static Servers parseServerInfo(const std::string& text);

  // Parses beside the main thread. The caller has `Update` called every frame meanwhile.
  void PaserServerListXMLDataInThread(std::string bytes);
  void Update();

 private:
  struct Parse {
    std::atomic<bool> finished = false;
    Servers servers;
  };

  void Received(const std::string& text);
  void Failed();
  void Finish();
  static bool IsOutdated(const std::string& text);

  Servers servers_;
  std::shared_ptr<Parse> parse_;
};

}  // namespace G
