#pragma once

#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

// An HTTP server on this machine that serves what it is given and misbehaves where it is told to.
class FaultyServer {
 public:
  enum class Trick {
    None,
    Cut,       // closes in the middle of the body
    Stall,     // sends half of the body and then nothing more
    Long,      // sends more than it announced
    Short,     // announces more than it sends, then closes
    NoRanges,  // answers a ranged request with the whole file
    Silent,    // takes the request and never answers
  };
  struct Page {
    std::string body;
    Trick trick = Trick::None;
    int status = 200;
    std::string headers = {};  // whole lines, each ended by "\r\n"
  };
  struct Request {
    std::string method, path, body;              // the path with its query
    std::map<std::string, std::string> headers;  // names in small letters
  };

  FaultyServer();
  ~FaultyServer();

  // By path without its query; 404 for all else.
  void Serve(const std::string& path, Page page);
  std::string Address(const std::string& path = "/") const;
  std::vector<Request> Requests() const;

 private:
  struct Running;
  std::unique_ptr<Running> running_;
};
