#pragma once

#include <memory>
#include <thread>

namespace httplib {
class Server;
}

// What the client asks for over HTTP: content, server list, notices and authentication.
class Pages {
 public:
  explicit Pages(int gamePort);
  ~Pages();
  int Port() const { return port_; }

 private:
  std::string ServerList() const;

  int gamePort_, port_;
  std::unique_ptr<httplib::Server> server_;
  std::thread thread_;
};
