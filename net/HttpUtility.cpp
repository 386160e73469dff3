#include "net/HttpUtility.h"

#include "engine/Clock.h"
#include "util/DebugUtil.h"

namespace G {

static void LogAddress(const std::string& url) {
  DebugUtil::log("Now, Send the request to the HTTP server url=" + url, DebugUtil::INFO);
}

void HttpUtility::sendHttpGetRequest(const std::string& url, Success success, Failure failed) {
  LogAddress(url);
  StartRoutine(sendHttpRequestRoutine(Web::Get(url), std::move(success), std::move(failed)));
}

void HttpUtility::sendHttpPostRequest(const std::string& url, Web::Pairs form, Success success, Failure failed) {
  LogAddress(url);
  StartRoutine(sendHttpRequestRoutine(Web::Post(url, std::move(form)), std::move(success), std::move(failed)));
}

Routine HttpUtility::sendHttpRequestRoutine(Ptr<WebRequest> request, Success success, Failure failed) {
  // A server that has been silent for so long will not answer any more, and the player waits.
  constexpr float kPatience = 30;
  std::size_t received = 0;
  float since = engine::Clock::RealTime();
  while (!request->Done() && engine::Clock::RealTime() - since < kPatience) {
    co_await engine::NextFrame();
    if (std::exchange(received, request->Received()) != received) since = engine::Clock::RealTime();
  }
  const std::string error = request->Done() ? request->Error() : "no answer";
  if (error.empty()) {
    if (success) success(request->Bytes());
    co_return;
  }
  if (failed) failed(error);
  DebugUtil::log("Sorry! Send the request to the Http Server occurs error. ErrorMsg: " + error, DebugUtil::ERROR);
}

}  // namespace G
