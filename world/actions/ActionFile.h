#pragma once

#include "util/Format.h"
#include "util/Singleton.h"

namespace G {

// Reads the JSON texts of actions and attacks.
class ActionFile {
 public:
  // None for a missing text, which is logged, and for a malformed one, which is reported under its path.
  template <class Config>
  static Ptr<Config> Load(std::string_view path, std::string_view missing) {
    Ptr<Config> config;
    Read(path, missing, [&](const Json& json) {
      const auto read = json.As<Ptr<Config>>();
      if constexpr (requires { read->BuildIndex(); }) read->BuildIndex();
      config = read;
    });
    return config;
  }

  static void Vector(JsonFields& f, std::string_view key, Vector3& vector);  // {"x": …, "y": …, "z": …}
  static void Keys(JsonFields& f, std::string_view key, Curve& curve);       // [{"time": …, "value": …}, …]

 private:
  static void Read(std::string_view path, std::string_view missing, const std::function<void(const Json&)>& take);
};

// The configurations of one folder by id, each loaded on first use. One that failed is tried again.
template <class Config>
struct ActionFolder : Singleton<ActionFolder<Config>> {
  std::map<int, Ptr<Config>> loaded;

  Ptr<Config> Get(std::string_view folder, int id) {
    if (const auto found = loaded.find(id); found != loaded.end()) return found->second;
    const auto config = ActionFile::Load<Config>(Format("{0}/{1}", folder, id), Format("Get Cfg Failed : {0}", id));
    if (config) loaded[id] = config;
    return config;
  }
};

}  // namespace G
