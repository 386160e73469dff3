/*
 * Declares the window in which the player changes servers, with its mediator. The view holds two
 * columns, groups and servers, and one pattern row for each. The mediator keeps the servers both
 * as a flat list and by group, and a tab's callback leads from the one column to the other.
 */
#pragma once

#include "login/HttpRequestServerListProxy.h"
#include "ui/Window.h"
#include "util/OrderedMap.h"

namespace G {

// Declared only, as a Ref member doesn't need the full type here.
class ExtendImage;

// The tab of a group of servers.
class ServerGroupView : public Component {
 public:
  Ref<Text> txtServerGroupName;
  Ref<Toggle> toggle;
  // Called with groupId when the tab goes on; it may be empty and is then skipped.
  std::function<void(int groupId)> selected;
  int groupId = 0;

  void updateServerGroupName(int id, const std::string& name);

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  void Changed(bool on);
};

class ServerItemView : public Component {
 public:
  Ref<Button> btnSelected;
  Ref<Text> txtServerName;
  Ref<ExtendImage> imgState;
  int serverId = 0;

  void updateServerName(int id, const std::string& serverName, int state);

 protected:
  void Fields(Binder& b) override;
};

class ServerListView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Login/ServerListView";

  Ref<Button> btnClose;
  Ref<SceneNode> serverGroupContentTrans, serverListContentTrans;
  Ref<ScrollView> serverScroll;
  // The patterns from which the rows of both columns are made.
  Ref<ServerGroupView> serverGroupObj;
  Ref<ServerItemView> serverItemObj;

 protected:
  void Fields(Binder& b) override;
};

// The choice of another server.
class ServerListMediator : public WindowMediator<ServerListView> {
 public:
  ServerListMediator();

 private:
  using Servers = HttpRequestServerListProxy::Servers;

  void initServerGroupDic(const Servers& servers);
  void showView();
  void showServerGroupList();
  void createServerList(int groupId);
  void selectServer(int serverId);
  void closeOnClick();

  // The list as it came, searched by id on a click; serverGroups points to the same servers.
  Servers serverInfoVOs;
  OrderedMap<int, std::vector<Ptr<ServerInfoVO>>> serverGroups;  // in the order of their first servers
};

}  // namespace G
