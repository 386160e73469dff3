#pragma once

#include <functional>
#include <vector>

#include "engine/motion/Ease.h"
#include "util/Names.h"

namespace G {

// Motions of a node that somebody may wait for.
struct TweenUtil {
  using Done = std::function<void()>;
  enum class PathType { Linear, CatmullRom };

  static void moveTo(const Ref<SceneNode>& target, Vector3 targetPos, float time, engine::Ease ease,
                     Done completeFun = {});
  // The target looks ahead by a share of the path.
  static void movePath(const Ref<SceneNode>& target, const std::vector<Vector3>& paths, float time, PathType pathType,
                       engine::Ease ease, Done completeFun, float lookAhead);
  static void rotateTo(const Ref<SceneNode>& target, Vector3 rotation, float time, Done completeFun = {});
  static void lookTo(const Ref<SceneNode>& target, Vector3 looktarget, float time, engine::Ease ease,
                     Done completeFun = {});
  static void scaleTo(const Ref<SceneNode>& target, Vector3 scale, float time, Done completeFun = {});
};

}  // namespace G
