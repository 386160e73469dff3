/*
 * Runs GET and POST requests as routines that look once a frame whether the request is done or
 * patience has run out, then report to one of the callbacks. The two entry points differ in the
 * request they build and share the rest.
 */
#include "net/HttpUtility.h"

#include "util/DebugUtil.h"
#include "util/Patience.h"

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

// The parameters are values because the routine goes on after its caller has returned.
Routine HttpUtility::sendHttpRequestRoutine(Ptr<WebRequest> request, Success success, Failure failed) {
  Patience patience;
  ++waiting_;
  while (!request->Done() && !patience.Over(request->Received())) co_await engine::NextFrame();
  --waiting_;
  // Giving up needs a text of its own, since an empty error means success below.
  const std::string error = request->Done() ? request->Error() : "no answer";
  if (error.empty()) {
    if (success) success(request->Bytes());
    co_return;
  }
  if (failed) failed(error);
  DebugUtil::log("Sorry! Send the request to the Http Server occurs error. ErrorMsg: " + error, DebugUtil::ERROR);
}

}  // namespace G
