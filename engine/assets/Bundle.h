#pragma once

#include "engine/assets/Assets.h"

namespace engine {

class BundleRequest;
class WebRequest;

// A file of assets by name; letter case doesn't matter.
class Bundle : public engine::Asset {
 public:
  // None when missing or malformed, which is logged. The file lies in a folder of the application.
  static Ref<Bundle> Open(std::string_view file);
  static Ptr<BundleRequest> OpenAsync(std::string_view file);

  template <class T = Object>
  Ref<T> Asset(std::string_view asset) {
    return Ref<T>(dynamic_cast<T*>(Find(asset, typeid(T)).Get()));
  }
  template <class T = Object>
  Ptr<AssetRequest> AssetAsync(std::string_view asset) {
    return AssetRequest::Start([bundle = RefTo(this), asset = std::string(asset)]() -> Ref<Object> {
      return bundle ? Ref<Object>(bundle->Asset<T>(asset)) : nullptr;
    });
  }
  std::vector<std::string> Names() const;

  // The bundle is none from here on; with its objects, they are too.
  void Close(bool withObjects);

 private:
  friend class BundleRequest;
  static Ref<Bundle> Make(Json content, std::string_view source);
  Ref<Object> Find(std::string_view asset, const std::type_info& type);

  std::string source_;
  std::map<std::string, Json::Member> records_;  // by name in small letters
  std::map<std::pair<std::string, const std::type_info*>, Ref<Object>> loaded_;
};

// A bundle on its way.
class BundleRequest {
 public:
  bool Done() const { return done_; }
  float Progress() const;
  std::size_t Received() const;  // bytes of a download so far
  // Empty when all went well.
  const std::string& Error() const { return error_; }
  // None when it failed. One that needs no download can be taken before it is done.
  Ref<Bundle> Result();

 private:
  friend class Bundle;
  friend class BundleCache;
  struct Work;

  // Reads and parses on a thread of the pool and is done in the next frame. After a failure `again` may try otherwise.
  static void Read(const Ptr<BundleRequest>& request, std::string source, std::function<std::string()> read,
                   std::function<void()> again = {});
  void Finish();

  std::shared_ptr<Work> work_;
  Ptr<WebRequest> web_;
  std::function<void()> again_;
  bool done_ = false;
  std::string error_;
  Ref<Bundle> bundle_;
};

}  // namespace engine
