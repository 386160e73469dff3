/*
 * Downloads the server list, turns away a client that is too old, and settles which server is
 * selected. The list arrives by one of two ways: Received parses the download on the spot and
 * checks the version, while PaserServerListXMLDataInThread parses in the pool and Update collects
 * the result. Both end in Finish, which stores a choice if needed and announces the list, or in
 * Failed, whose box starts a new download.
 */
#include "login/HttpRequestServerListProxy.h"

#include "boot/MainLoop.h"
#include "config/KLocalization.h"
#include "engine/core/Json.h"
#include "engine/core/Pool.h"
#include "engine/device/App.h"
#include "engine/device/Device.h"
#include "framework/Facade.h"
#include "login/OwnNotes.h"
#include "login/UserPersistentData.h"
#include "net/HttpUtility.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "ui/dialogs/MessageBox.h"
#include "util/BuildingConfig.h"
#include "util/DebugUtil.h"
#include "util/Text.h"

namespace G {

void HttpRequestServerListProxy::httpRequestServerList() {
  const std::string url = BuildingConfig::getServerListURL();
  DebugUtil::log("----------开始拉取服务器列表地址：" + url, DebugUtil::WARNING);
  HttpUtility::Instance()->sendHttpGetRequest(
      url, [this](const std::string& body) { Received(body); }, [this](const std::string&) { Failed(); });
}

void HttpRequestServerListProxy::Received(const std::string& text) {
  ActivityIndicator::HideActivityIndicatorView();
  DebugUtil::log("----------拉取服务器列表地址成功！ content:" + text, DebugUtil::WARNING);
  try {
    // The version is judged before the servers are read, so an old client gets no list: its box
    // has one button, and that quits.
    if (IsOutdated(text)) {
      return MessageBox::Show({.title = KLocalization::GetLocalString(21800411),
                               .msg = KLocalization::GetLocalString(21800412),
                               .okAction = engine::App::Quit,
                               .layerOption = CanvasLayerOption::Loading,
                               .hideCloseBtn = true});
    }
    // Assigned only when parsing succeeds; a Fault leaves the previous list in place.
    servers_ = parseServerInfo(text);
  } catch (const Fault& fault) {
    // The player must be able to go on once the document is whole again.
    DebugUtil::log(fault.what(), DebugUtil::ERROR);
    return Failed();
  }
  Finish();
}

bool HttpRequestServerListProxy::IsOutdated(const std::string& text) {
  const auto document = engine::Json::Parse(text, "server list");
  const auto *release = document.Find("version1"), *debug = document.Find("version2");
  // Both versions must be there, though only one is compared. Without them the client counts as
  // new enough, which also lets the short answer for an empty list through to parseServerInfo.
  if (!release || !debug) return false;
  return BuildingConfig::versionCode < getVersionCodeByVersionName((BuildingConfig::isDebug ? debug : release)->Text());
}

int HttpRequestServerListProxy::getVersionCodeByVersionName(std::string_view version) {
  const auto parts = text::Ints(version, '.');
  if (parts.size() != 3) throw Fault(Fault::Kind::Format, std::string("no version: ").append(version));
  // Keeps the order of versions only while the last two parts stay below 1000: 2.1000.0 would give
  // 3000000, the same as 3.0.0.
  return parts[0] * 1000000 + parts[1] * 1000 + parts[2];
}

HttpRequestServerListProxy::Servers HttpRequestServerListProxy::parseServerInfo(const std::string& text) {
  std::vector<Ptr<ServerInfoVO>> servers;
  // Compared character by character. The same answer with an added space would be parsed as a
  // document and raise for lack of a ServerList.
  if (text == R"({"code":1})") {
    DebugUtil::log("返回的服务器列表为空 content:" + text, DebugUtil::ERROR);
    return servers;
  }
  const auto document = engine::Json::Parse(text, "server list");
  document.At("ServerList").Items();  // raises unless there is a list
  for (const ServerListVO& entry : document.As<ServerListInforVO>().ServerList) {
    const auto server = New<ServerInfoVO>();
    server->nGroupId = entry.groupId;
    server->strGroupName = entry.groupName;
    server->nServerID = entry.serverId;
    server->strServerName = entry.serverName;
    server->nStatus = ServerStateType::getClientType(entry.serverState);
    server->strURL = entry.serverIp;
    server->nServerPort = entry.serverPort;
    server->authAddServerIp = entry.authAddServerIp;
    servers.push_back(server);
  }
  return servers;
}

// Gives none before the first list. If two servers share an id, the earlier one in the list wins.
Ptr<ServerInfoVO> HttpRequestServerListProxy::GetServerInfoById(int id) const {
  if (!servers_) return {};
  const auto found = std::ranges::find_if(*servers_, [&](const auto& server) { return server->nServerID == id; });
  return found == servers_->end() ? nullptr : *found;
}

Ptr<ServerInfoVO> HttpRequestServerListProxy::SelectedServer() {
  const auto stored = UserPersistentData::Get();
  const auto servers = Facade::Proxy<HttpRequestServerListProxy>();
  return stored && servers ? servers->GetServerInfoById(stored->nSelectedServerId) : nullptr;
}

void HttpRequestServerListProxy::Finish() {
  if (MainLoop::Instance()) MainLoop::UnregisterLoopTarget({this, &HttpRequestServerListProxy::Update});
  const auto last = UserPersistentData::Get();
  auto chosen = last ? GetServerInfoById(last->nSelectedServerId) : nullptr;
  // First start, or the stored server has gone from the list: the first server takes its place and
  // is saved, so that SelectedServer finds it from now on.
  if (!chosen && !servers_->empty()) {
    const auto stored = UserPersistentData::GetOrNew();
    chosen = servers_->front();
    stored->nSelectedServerId = chosen->nServerID;
    stored->strServerName = chosen->strServerName;
    UserPersistentData::Save(stored);
  }
  // Here chosen is none if the list is empty.
  SendNotification(NotificationConstant::SHOW_LOGIN_VIEW, chosen);
  SendNotification(NotificationConstant::HTTP_RESPONSE_OF_REQUEST_SERVER_LIST, servers_);
  ActivityIndicator::HideActivityIndicatorView();
  // Without a server the login has no way on but another list.
  if (servers_->empty()) Failed();
}

void HttpRequestServerListProxy::Failed() {
  ActivityIndicator::HideActivityIndicatorView();
  const bool offline = engine::Device::Current().network == engine::Device::Network::None;
  DebugUtil::log("++++++++++未取得服务器列表", DebugUtil::INFO);
  DebugUtil::log(offline ? "++++++++++未取得服务器列表，没有网络连接，下载服务器列表失败，请检查网络后重试"
                         : "++++++++++未取得服务器列表，下载服务器列表失败，请重试",
                 DebugUtil::INFO);
  // Confirming asks for the list again, and a further failure leads back here. The close button is
  // hidden because there is nothing to go on with.
  MessageBox::Show({.title = KLocalization::GetLocalString(21800413),
                    .msg = KLocalization::GetLocalString(offline ? 21800414 : 21800415),
                    .okAction = [this] { httpRequestServerList(); },
                    .layerOption = CanvasLayerOption::Quit,
                    .hideCloseBtn = true});
}

void HttpRequestServerListProxy::PaserServerListXMLDataInThread(std::string bytes) {
  // One parse at a time: a call made while another is pending is dropped along with its bytes.
  if (parse_) return;
  parse_ = std::make_shared<Parse>();
  // The task shares ownership of the Parse and owns the text, so it touches no member of the
  // proxy.
  engine::Pool::Run([parse = parse_, text = std::move(bytes)] {
    engine::Guard("server list", [&] { parse->servers = parseServerInfo(text); });
    // Set even when parsing failed, or Update would wait forever; servers is then still none. The
    // release pairs with the acquire in Update, which makes the servers visible before the flag is
    // seen.
    parse->finished.store(true, std::memory_order_release);
  });
}

void HttpRequestServerListProxy::Update() {
  if (!parse_ || !parse_->finished.load(std::memory_order_acquire)) return;
  // Cleared before the result is handled, so that a new parse can be started from then on.
  const auto parsed = std::exchange(parse_, nullptr);
  if (!parsed->servers) return Failed();
  servers_ = parsed->servers;
  Finish();
}

}  // namespace G
