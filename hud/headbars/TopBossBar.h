#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class LayeredHpBar;
class Monster;
struct NewMonsterPo;

// The boss being fought, at the top of the screen.
class TopBossBar : public Component {
 public:
  Ref<Image> icon;
  Ref<Text> txtLevel, txtName;
  Ref<SceneNode> bg, role;
  Ref<LayeredHpBar> hpBar;

  void Show(const Ref<Monster>& boss);
  static bool ShowPortrait(const Ref<Image>& image, const NewMonsterPo& boss);  // false when it has none

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

  Ref<Monster> monster;
};

}  // namespace G
