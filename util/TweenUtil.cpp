/*
 * Passes motions of scene nodes on to engine::Tween, with the caller's function as onComplete. No
 * state or handle is kept here. moveTo, movePath and lookTo set the ease from the caller, while
 * rotateTo and scaleTo leave it at the option's default.
 */
#include "util/TweenUtil.h"

#include "engine/motion/Tween.h"

namespace G {

void TweenUtil::moveTo(const Ref<SceneNode>& target, Vector3 targetPos, float time, engine::Ease ease,
                       Done completeFun) {
  // Designated initializers must follow the member order of the options, so ease stays before
  // onComplete.
  engine::Tween::Move(target, targetPos, time, {.ease = ease, .onComplete = std::move(completeFun)});
}

void TweenUtil::movePath(const Ref<SceneNode>& target, const std::vector<Vector3>& paths, float time, PathType pathType,
                         engine::Ease ease, Done completeFun, float lookAhead) {
  // The path type shrinks to a yes or no for CatmullRom; a third type would need more than this
  // flag.
  engine::Tween::Path(target, paths, time, pathType == PathType::CatmullRom, lookAhead,
                      {.ease = ease, .onComplete = std::move(completeFun)});
}

void TweenUtil::rotateTo(const Ref<SceneNode>& target, Vector3 rotation, float time, Done completeFun) {
  engine::Tween::Rotate(target, rotation, time, engine::RotateMode::Shortest, {.onComplete = std::move(completeFun)});
}

void TweenUtil::lookTo(const Ref<SceneNode>& target, Vector3 looktarget, float time, engine::Ease ease,
                       Done completeFun) {
  engine::Tween::LookAt(target, looktarget, time, {.ease = ease, .onComplete = std::move(completeFun)});
}

void TweenUtil::scaleTo(const Ref<SceneNode>& target, Vector3 scale, float time, Done completeFun) {
  engine::Tween::Scale(target, scale, time, {.onComplete = std::move(completeFun)});
}

}  // namespace G
