/*
 * Answers the client's HTTP requests on a loopback port that the system picks, from threads other
 * than the caller's. The constructor registers the routes, binds the port and only then starts to
 * listen, as the request check and the server list need `port_`. Each request passes the
 * pre-routing handler before its route. The server list leads the client to /auth, where
 * Authenticate checks the login and hands out a token. What is posted to /circle is unpacked by
 * WithForm and answered by AnswerCircle.
 */
#include "standin/server/Pages.h"

#include <curl/curl.h>
#include <httplib.h>

#include <fstream>

#include "engine/core/Json.h"
#include "standin/server/Accounts.h"
#include "standin/server/OwnUser.h"
#include "standin/server/Settings.h"
#include "standin/server/circle/Circle.h"
#include "util/Text.h"

using engine::Json;

static constexpr char kNotices[] = R"({"isEject": 0, "list": [
  {"type": "开服", "title": "江湖开服", "content": "各位侠客，新的江湖今日开启。\n襄阳城里备好了酒，只等你来。"},
  {"type": "维护", "title": "每周维护", "content": "每周四早晨六点到八点维护，这段时间不能登录。"}]})";

static constexpr char kPlace[] = R"({"status": 0, "content": {"address": "湖北省襄阳市",
  "address_detail": {"province": "湖北省", "city": "襄阳市", "city_code": 156}, "point": {"x": "112.14", "y": "32.04"}}})";

static void Reply(httplib::Response& response, const std::string& text) {
  response.set_content(text, "application/json");
}

static Json Object(std::initializer_list<std::pair<const char*, Json>> members) {
  Json object = Json::Object();
  for (const auto& [key, value] : members) object.Set(key, value);
  return object;
}

// The channel's login is right when it carries the token that its host gives.
static Json Authenticate(const std::string& info) {
  const Json login = Json::Parse(info);
  const std::string named = login.At("uid").Text();
  const std::string user = named.empty() ? "u1" : named;  // some channels give nothing but the token
  // A refusal is an ordinary reply as well: `success` is a text, not a JSON boolean, and no token
  // is issued.
  if (login.At("token").Text() != Settings::Text("channelToken", "t1")) {
    return Object({{"success", "false"}, {"uid", user}, {"token", ""}, {"reason", "1"}});
  }
  const std::string token = Settings::Number("staleToken") ? "stale" : IssueToken(user);
  return Object({{"success", "true"}, {"uid", user}, {"token", token}, {"reason", ""}});
}

// The library reads no form above 8 KB, and a voice is longer. None where it is longer than any voice.
static std::optional<httplib::Request> WithForm(httplib::Request request, const httplib::ContentReader& read) {
  constexpr std::size_t kMost = 1 << 20;
  const bool isWhole = read([&](const char* bytes, std::size_t count) {
    request.body.append(bytes, count);
    // False makes the reader stop, so a body that is too long isn't read to its end.
    return request.body.size() <= kMost;
  });
  if (!isWhole) return std::nullopt;
  const auto plain = [](std::string_view text) {
    int length = 0;
    // curl allocates the decoded text and reports its length apart, so a %00 within it doesn't cut
    // it short. It decodes percent escapes only: a plus stays a plus.
    const std::unique_ptr<char, decltype(&curl_free)> decoded(
        curl_easy_unescape(nullptr, text.data(), static_cast<int>(text.size()), &length), &curl_free);
    return std::string(decoded.get(), static_cast<std::size_t>(length));
  };
  G::text::EachPiece(request.body, '&', [&](std::string_view field) {
    const auto equals = field.find('=');
    if (equals != field.npos) request.params.emplace(plain(field.substr(0, equals)), plain(field.substr(equals + 1)));
  });
  return request;
}

Pages::Pages(int gamePort) : gamePort_(gamePort), server_(std::make_unique<httplib::Server>()) {
  server_->Get(R"(/\w+_server_info/serverInfo\.json)",
               [this](const auto&, auto& response) { Reply(response, Settings::Text("list", ServerList())); });
  server_->Get(R"(/\w+_notice_info/noticeInfo\.json)",
               [](const auto&, auto& response) { Reply(response, Settings::Text("notices", kNotices)); });
  server_->Get("/location/ip", [](const auto&, auto& response) { Reply(response, kPlace); });
  // The pattern allows a single dot, so the path can't hold `..`: a/b.bin is looked for below the
  // folder.
  server_->Get(R"(/chan_1_0_0/(\w[\w/]*\.\w+))", [](const auto& request, auto& response) {
    const std::string folder = Settings::Text("content");
    std::ifstream file(folder + "/" + request.matches[1].str(), std::ios::binary);
    // An empty folder would make the path begin at the root of the file system.
    if (folder.empty() || !file) {
      response.status = 404;
      return;
    }
    response.set_content(std::string(std::istreambuf_iterator<char>(file), {}), "application/octet-stream");
  });
  server_->Post("/auth", [](const auto& request, auto& response) {
    Reply(response, Authenticate(request.get_param_value("info")).Write());
  });
  server_->Post(R"(/circle/(\w+))", [](const auto& request, auto& response, const httplib::ContentReader& read) {
    const auto form = WithForm(request, read);
    if (form) return Reply(response, AnswerCircle(request.matches[1].str(), *form));
    response.status = 413;
  });
  // A browser names the page that asks: none of them is the game's.
  server_->set_pre_routing_handler([this](const auto& request, auto& response) {
    using enum httplib::Server::HandlerResponse;
    // Unhandled lets the routing go on; Handled sends the 403 as it stands.
    if (!request.has_header("Origin") && IsOwnUser(request.remote_port, port_)) return Unhandled;
    response.status = 403;
    return Handled;
  });
  server_->set_keep_alive_max_count(1);  // else its end waits for idle connections
  // Only here does `port_` get its value. IsOwnUser matches loopback addresses alone, as this
  // binding gives them.
  port_ = server_->bind_to_any_port("127.0.0.1");
  // The system picks the port anew for each object, so the address of the /circle route can't be
  // told earlier.
  Settings::Set("circle", "http://127.0.0.1:" + std::to_string(port_) + "/circle/");
  thread_ = std::thread([this] { server_->listen_after_bind(); });
}

Pages::~Pages() {
  // This makes listen_after_bind return, without which the join would go on waiting. The join is
  // needed, as destroying a thread that can still be joined ends the program.
  server_->stop();
  thread_.join();
}

std::string Pages::ServerList() const {
  const std::string auth = "http://127.0.0.1:" + std::to_string(port_) + "/auth";
  Json servers = Json::List();
  // Both servers lead to the same port and differ in id and name alone, S1 and S2.
  for (const int id : {1, 2}) {
    servers.Add(Object({{"groupId", 1},
                        {"id", id},
                        {"serverIp", "127.0.0.1"},
                        {"serverName", "S" + std::to_string(id)},
                        {"serverPort", Settings::Number("gamePort", gamePort_)},
                        {"serverState", Settings::Number("state", 1)},
                        {"whetheTest", false},
                        {"groupName", "G1"},
                        {"serverId", id},
                        {"authAddServerIp", auth}}));
  }
  return Object({{"code", 0}, {"ServerList", servers}}).Write();
}
