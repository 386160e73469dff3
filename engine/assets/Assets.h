#pragma once

#include <typeinfo>

#include "engine/assets/Asset.h"
#include "engine/assets/AssetRecords.h"

namespace engine {

// An asset on its way: polled, never done inside the call that starts it.
class AssetRequest {
 public:
  bool Done() const { return done_; }
  float Progress() const { return done_ ? 1 : 0; }
  // None until it is done, when missing and when of another kind.
  template <class T = Object>
  Ref<T> Get() const {
    return Ref<T>(dynamic_cast<T*>(result_.Get()));
  }

 private:
  friend class Assets;
  friend class Bundle;
  static Ptr<AssetRequest> Start(std::function<Ref<Object>()> load);

  bool done_ = false;
  Ref<Object> result_;
};

// Built-in resources by path without extension. A loaded one stays until it is unloaded or the engine ends.
class Assets {
 public:
  // None when missing. A SceneNode is a template, to be copied; a sprite is also found as "atlas/name".
  template <class T>
  static Ref<T> Load(std::string_view path) {
    return Ref<T>(dynamic_cast<T*>(Find(path, typeid(T)).Get()));
  }
  template <class T>
  static Ptr<AssetRequest> LoadAsync(std::string_view path) {
    return AssetRequest::Start([path = std::string(path)] { return Find(path, typeid(T)); });
  }

  // From here on the asset tests as none; the next load makes it anew.
  static void Unload(const Ref<Object>& asset);
  // Nothing to do: what no reference holds is freed already.
  static void UnloadUnused() {}

  // A class of settings: its files hold {"record": className} and the fields that it declares.
  template <class T>
  static void Record(std::string_view className) {
    AssetRecords::Add(className, [](const Json& json) -> Ref<Object> {
      const Ref<T> made(new T);
      json.Read(*made);
      return made;
    });
  }

  // The text of a built-in file, if there is one.
  static std::optional<std::string> ResourceText(std::string_view path);

 private:
  static Ref<Object> Find(std::string_view path, const std::type_info& type);
  static Ref<Object> Read(std::string_view path, const std::type_info& type);
};

}  // namespace engine
