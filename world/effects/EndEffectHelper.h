#pragma once

#include <deque>

#include "util/Singleton.h"

namespace G {

class IOwnedEffect;

struct EndEffectCache {
  Ref<SceneNode> effect;
  Ref<IOwnedEffect> owner;
  Vector3 flyVec;  // units a second
};

// Ready instances of the effects that end others, by path.
class EndEffectHelper : public Singleton<EndEffectHelper> {
 public:
  static EndEffectHelper& getInstance() { return Instance(); }

  // path is "main path|end path". Without an idle instance nothing is shown, and one is loaded for the next time.
  void playEffect(std::string_view path, Vector3 pos, Quaternion rotation, float time, const Ref<IOwnedEffect>& owner,
                  std::string mainPath, Vector3 flyVec);
  void Update();  // every frame

 private:
  static constexpr std::size_t kMostOfPath = 6;

  Ptr<EndEffectCache> TakeIdle(const std::string& path);
  void addEffect(const std::string& path);

  std::map<std::string, std::deque<Ptr<EndEffectCache>>> pool;  // the longest unused first
  std::vector<Ptr<EndEffectCache>> listMoveEffect;
};

}  // namespace G
