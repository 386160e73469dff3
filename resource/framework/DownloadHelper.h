#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace engine {
class WebRequest;
}

namespace F {

// `startPos` is where the data of this attempt begins in the file: not where it was asked for when a server sends all.
struct DownloadHelperUpdateEventArgs {
  std::int64_t size = 0;        // received so far
  std::string_view bytes = {};  // to be saved now
  std::int64_t startPos = 0;
};

struct DownloadHelperCompletedEventArgs {
  std::string_view bytes = {};    // none when it failed
  std::string errorMessage = {};  // none for an empty body
  std::int64_t startPos = 0;
};

// Fetches one file at a time for a download worker.
class IDownloadHelper : public engine::Component {
 public:
  // From the given byte on, up to and with the other one.
  virtual void Download(const std::string& url, std::int64_t startPos = 0, std::optional<std::int64_t> endPos = {}) = 0;
  // Drops what is under way, without an event.
  virtual void Reset() = 0;

  engine::Event<const DownloadHelperUpdateEventArgs&> DownloadTaskWorkerHelperUpdate;
  engine::Event<const DownloadHelperCompletedEventArgs&> DownloadTaskWorkerHelperCompleted;
};

// By web requests, whose data comes in one piece at the end.
class WebDownloadHelper : public IDownloadHelper {
 public:
  void Download(const std::string& url, std::int64_t startPos = 0, std::optional<std::int64_t> endPos = {}) override;
  void Reset() override;

 protected:
  void Frame() override;
  void Disabled() override { Reset(); }

 private:
  void Complete(const engine::WebRequest& request);

  Ptr<engine::WebRequest> webRequest_;
  std::string url_;
  std::int64_t startPos_ = 0;
  std::int64_t lastDownloadedSize_ = 0;
};

}  // namespace F
