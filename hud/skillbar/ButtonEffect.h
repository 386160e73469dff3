#pragma once

#include "util/Names.h"

namespace G {

// An effect that a button of the skill bar loads once and plays again and again.
class ButtonEffect : public Object {
 public:
  explicit ButtonEffect(std::string_view name) : name_(name) {}

  Ref<SceneNode> parent;

  void Load();
  void Play();  // one that isn't there yet is only asked for
  void Stop() const;

 private:
  void Arrive(const Ref<SceneNode>& effect);

  const std::string_view name_;
  Ref<SceneNode> effect_;
};

}  // namespace G
