/*
 * Turns JSON texts into action and attack records. `Read` fetches and parses a text inside
 * `Guard`, and `Vector` and `Keys` serve the engine types that need a local type with `Fields`.
 */
#include "world/actions/ActionFile.h"

#include "engine/core/Output.h"
#include "resource/bundles/AssetProxy.h"

namespace G {

void ActionFile::Vector(JsonFields& f, std::string_view key, Vector3& vector) {
  struct Parts : Vector3 {
    void Fields(JsonFields& part) {
      part("x", x);
      part("y", y);
      part("z", z);
    }
  } parts{vector};
  f(key, parts);
  // The fields were read into a copy, so the result has to be carried back.
  vector = parts;
}

void ActionFile::Keys(JsonFields& f, std::string_view key, Curve& curve) {
  struct Key : Curve::Key {
    void Fields(JsonFields& part) {
      part("time", time);
      part("value", value);
    }
  };
  std::vector<Key> keys;
  f(key, keys);
  curve = Curve(std::vector<Curve::Key>(keys.begin(), keys.end()));
}

void ActionFile::Read(std::string_view path, std::string_view missing, const std::function<void(const Json&)>& take) {
  Guard(path, [&] {
    const auto text = AssetProxy::Load<TextAsset>(path);
    // `take` isn't called, so `Load` returns none.
    if (!text) return DebugUtil::log(missing, DebugUtil::INFO);
    take(Json::Parse(text->Text(), path));
  });
}

}  // namespace G
