/*
 * Lets the player pick another server from tabs of groups. The downloaded list is sorted into
 * groups when it arrives, and the window is filled from those groups whenever it opens. Switching
 * a tab on fills the right-hand list, and a click there stores the choice, closes the window and
 * reports the server. The list has to have arrived before the window can show anything, since
 * opening doesn't request it.
 */
#include "login/ServerListMediator.h"

#include "engine/widgets/ScrollView.h"
#include "engine/widgets/ToggleGroup.h"
#include "login/OwnNotes.h"
#include "login/UserPersistentData.h"
#include "ui/Widgets.h"

namespace G {

void ServerGroupView::Fields(Binder& b) {
  b.Part(txtServerGroupName, "Text");
  b.Part(toggle, "Toggle");
}

void ServerGroupView::Created() { toggle->changed.Add(this, &ServerGroupView::Changed); }

void ServerGroupView::Changed(bool on) {
  // The toggle also reports being switched off, as happens to the old tab when another is chosen;
  // that must not fill the list.
  if (on && selected) selected(groupId);
}

void ServerGroupView::updateServerGroupName(int id, const std::string& name) {
  groupId = id;
  txtServerGroupName->SetText(name);
}

void ServerItemView::Fields(Binder& b) {
  b.Part(btnSelected, "");
  b.Part(txtServerName, "TxtServerName");
  b.Part(imgState, "State");
}

void ServerItemView::updateServerName(int id, const std::string& serverName, int state) {
  serverId = id;
  txtServerName->SetText(serverName);
  // The state is part of the picture's name: state 2 takes img_server_state_2.
  imgState->SetSprite("LoginIcon", "img_server_state_" + std::to_string(state));
}

void ServerListView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "Close");
  b.Part(serverGroupContentTrans, "ServerGroupScrollView/Viewport/Content");
  b.Part(serverListContentTrans, "ServerListScrollView/Viewport/Content");
  b.Part(serverScroll, "ServerListScrollView/Viewport");
  b.Part(serverItemObj, "Item/ServerItemView");
  b.Part(serverGroupObj, "Item/ServerGroupView");
}

ServerListMediator::ServerListMediator() : WindowMediator("ServerListMediator") {
  On(NotificationConstant::SELECT_NEW_SERVER, &ServerListMediator::showView);
  On(NotificationConstant::HTTP_RESPONSE_OF_REQUEST_SERVER_LIST, &ServerListMediator::initServerGroupDic);
}

void ServerListMediator::initServerGroupDic(const Servers& servers) {
  serverInfoVOs = servers;
  // Starts from nothing, so that groups missing from the new list disappear.
  serverGroups = {};
  for (const auto& server : *servers) {
    // Servers of groups 3, 1, 3 give two entries: group 3 with two servers, then group 1 with one.
    if (!serverGroups.Find(server->nGroupId)) serverGroups.Add(server->nGroupId, {});
    serverGroups.At(server->nGroupId).push_back(server);
  }
}

void ServerListMediator::showView() {
  view.Open({.path = ServerListView::kTemplate, .animation = true}, [this](ServerListView& v, bool fresh) {
    // The handler is attached once per view, but the groups are filled at each opening, because
    // the list may have changed in between.
    if (fresh) Click(v.btnClose, [this] { closeOnClick(); });
    showServerGroupList();
  });
}

void ServerListMediator::showServerGroupList() {
  // The ids are copied into a vector so that a row's number can be turned into a group.
  std::vector<int> groups;
  for (const auto& [groupId, servers] : serverGroups) groups.push_back(groupId);
  const auto tabs = view->serverGroupContentTrans->GetOrAdd<ToggleGroup>();
  const auto row = RefTo(&view->serverGroupObj->Node());
  FillRows(view->serverGroupContentTrans, row, static_cast<int>(groups.size()), [&](SceneNode& node, int i) {
    const auto tab = node.Get<ServerGroupView>();
    // A group is created together with its first server, so front() has something to return.
    tab->updateServerGroupName(groups.at(i), serverGroups.At(groups.at(i)).front()->strGroupName);
    tab->selected = [this](int groupId) { createServerList(groupId); };
    tab->toggle->SetGroup(tabs);
    // Must come last: switching the tab on calls the callback with the group's id, and both are
    // set above. This is how the first group's servers appear without a click.
    if (i == 0) tab->toggle->SetOn(true);
  });
}

void ServerListMediator::createServerList(int groupId) {
  const auto& servers = serverGroups.At(groupId);
  const auto row = RefTo(&view->serverItemObj->Node());
  FillRows(view->serverListContentTrans, row, static_cast<int>(servers.size()), [&](SceneNode& node, int i) {
    const auto item = node.Get<ServerItemView>();
    const ServerInfoVO& server = *servers.at(i);
    item->updateServerName(server.nServerID, server.strServerName, server.nStatus);
    // Keeps the id instead of the server, so that the click is looked up in the list as it is
    // then.
    Click(item->btnSelected, [this, id = server.nServerID] { selectServer(id); });
  });
  // All groups share one scroll view, which would otherwise stay where the previous group was
  // left.
  view->serverScroll->SetVertical(1);
}

void ServerListMediator::selectServer(int serverId) {
  const auto found = std::ranges::find(*serverInfoVOs, serverId, [](const auto& entry) { return entry->nServerID; });
  if (found == serverInfoVOs->end()) return;  // gone from a list that came meanwhile
  // A pointer of its own keeps the server alive even if the list is replaced during the steps
  // below.
  const auto server = *found;
  view.Close(true, true);
  const auto stored = UserPersistentData::GetOrNew();
  // Saved before the note goes out, so that whoever hears it already finds the new choice in the
  // stored data.
  stored->nSelectedServerId = server->nServerID;
  stored->strServerName = server->strServerName;
  UserPersistentData::Save(stored);
  SendNotification(NotificationConstant::SHOW_ENTER_GAME_UI, server);
}

void ServerListMediator::closeOnClick() {
  view.Close(true, true);
  // No server goes along and nothing is saved, so the earlier choice stands.
  SendNotification(NotificationConstant::SHOW_ENTER_GAME_UI);
}

}  // namespace G
