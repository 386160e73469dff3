/*
 * Fetches a file, or a range of it, by web request and reports through two events. Download starts
 * the request, Frame polls it, and Complete judges the answer by its status. Reset drops the
 * request silently.
 */
#include "resource/framework/DownloadHelper.h"

#include "engine/device/Web.h"

namespace F {

void WebDownloadHelper::Download(const std::string& url, std::int64_t startPos, std::optional<std::int64_t> endPos) {
  Reset();
  url_ = url;
  startPos_ = startPos;
  engine::Web::Pairs headers;
  // Start 100 without an end asks for "bytes=100-", 0 to 99 for "bytes=0-99", which is 100 bytes.
  // A whole file needs no header.
  if (startPos > 0 || endPos) {
    headers.emplace_back("Range", "bytes=" + std::to_string(startPos) + "-" + (endPos ? std::to_string(*endPos) : ""));
  }
  webRequest_ = engine::Web::Get(url, std::move(headers), engine::Web::kMostContent);
}

void WebDownloadHelper::Reset() {
  webRequest_ = nullptr;
  lastDownloadedSize_ = 0;
}

void WebDownloadHelper::Frame() {
  if (!webRequest_) return;
  if (webRequest_->Done()) {
    // Taken out first, so that a listener may start the next download without this one getting in
    // its way.
    const auto request = std::exchange(webRequest_, nullptr);
    Complete(*request);
  } else if (const auto size = static_cast<std::int64_t>(webRequest_->Received()); size > lastDownloadedSize_) {
    lastDownloadedSize_ = size;
    DownloadTaskWorkerHelperUpdate.Raise({.size = size, .startPos = startPos_});
  }
}

void WebDownloadHelper::Complete(const engine::WebRequest& request) {
  constexpr int kWhole = 200, kPart = 206, kRangeRefused = 416;
  const int status = request.Status();
  if (status == kRangeRefused && startPos_ > 0) return Download(url_);  // the kept part is no beginning of this file
  if (request.Error().empty()) {
    // A server that ignores the range answers 200 with the whole file, whose data begins at 0.
    const auto startPos = status == kPart ? startPos_ : 0;
    DownloadTaskWorkerHelperCompleted.Raise({.bytes = request.Bytes(), .startPos = startPos});
    return;
  }
  // What came before the line was cut need not be fetched again.
  if (status == kPart || (status == kWhole && startPos_ == 0)) {
    const auto size = static_cast<std::int64_t>(request.Bytes().size());
    DownloadTaskWorkerHelperUpdate.Raise({.size = size, .bytes = request.Bytes(), .startPos = startPos_});
  }
  DownloadTaskWorkerHelperCompleted.Raise({.errorMessage = request.Error()});
}

}  // namespace F
