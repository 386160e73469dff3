#pragma once

#include "engine/device/Web.h"
#include "util/Singleton.h"

namespace G {

// HTTP requests outside of the game connection. Exactly one of the two callbacks runs, in a later frame.
class HttpUtility : public Component, public Placed<HttpUtility> {
 public:
  using Success = std::function<void(const std::string& body)>;
  using Failure = std::function<void(const std::string& error)>;

  void sendHttpGetRequest(const std::string& url, Success success, Failure failed);
  void sendHttpPostRequest(const std::string& url, Web::Pairs form, Success success, Failure failed);
  bool IsWaiting() const { return waiting_ > 0; }  // for an answer

 private:
  Routine sendHttpRequestRoutine(Ptr<WebRequest> request, Success success, Failure failed);

  int waiting_ = 0;
};

}  // namespace G
