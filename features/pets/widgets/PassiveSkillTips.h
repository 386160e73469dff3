#pragma once

#include "util/Names.h"

namespace G {

struct PassiveSkillPo;

// The tip of a passive skill inside a window. It closes itself.
class PassiveSkillTips {
 public:
  explicit PassiveSkillTips(const char* atlas) : atlas_(atlas) {}
  void Fields(Binder& b, const std::string& path);
  void Show(Row<PassiveSkillPo> skill) const;
  void Hide() const;

  Ref<SceneNode> panel;
  Ref<Button> btnClose;
  Ref<Image> icon;
  Ref<Text> name, description;

 private:
  const char* atlas_;
};

}  // namespace G
