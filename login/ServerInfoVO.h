#pragma once

#include "util/Names.h"

namespace G {

// How a game server is doing. The list document tells it in other numbers than the client shows.
struct ServerStateType {
  static constexpr int NORMAL = 0, MAINTAIN = 1, BUSY = 2, HIDDEN = 3;
  static constexpr int SERVER_DEFINE_DEFAULT = 0, SERVER_DEFINE_OPENSERVER = 1, SERVER_DEFINE_STOPSERVER = 2,
                       SERVER_DEFINE_FIRESTORM = 3, SERVER_DEFINE_HIDE = 4, SERVER_DEFINE_RECOMMEND = 5;

  static int getClientType(int serverType);
  static int getSDKClientType(int recommend, int status);  // as a channel tells it
  static Str GetServerStateDesc(int serverState);
};

// One game server of the login screens.
struct ServerInfoVO {
  int nGroupId = 0;
  std::string strGroupName;
  int nServerOrder = 0, nServerID = 0, nOnlineNum = 0;
  std::string listMapOnline, strServerName;
  std::int64_t strStartTime = 0;
  int nStatus = 0;  // of the client's states
  std::string strURL;
  int nServerPort = 0;
  std::string strMaintainTxt;
  std::int64_t strMaintainStartTime = 0, strMaintainTerminalTime = 0;
  std::string versions;
  int chargeUrl = 0;
  std::string authAddServerIp;
};

// The list document.
struct ServerListVO {
  int groupId = 0, id = 0;
  std::string serverIp, serverName;
  int serverPort = 0, serverState = 0;
  bool whetheTest = false;
  std::string groupName;
  int serverId = 0;
  std::string authAddServerIp;

  void Fields(auto& f) {
    f("groupId", groupId);
    f("id", id);
    f("serverIp", serverIp);
    f("serverName", serverName);
    f("serverPort", serverPort);
    f("serverState", serverState);
    f("whetheTest", whetheTest);
    f("groupName", groupName);
    f("serverId", serverId);
    f("authAddServerIp", authAddServerIp);
  }
};

struct ServerListInforVO {
  int code = 0;
  std::vector<ServerListVO> ServerList;

  void Fields(auto& f) {
    f("code", code);
    f("ServerList", ServerList);
  }
};

}  // namespace G
