#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class ExtendImage;
class ItemCell;

// One chapter in the menu of the experience trail: its picture, its last reward, and how far the player is with it.
class ExperienceMenuItem : public Component {
 public:
  Ref<Image> bg, btnImage;
  Ref<ExtendImage> imgRole, imageName;
  Ref<SceneNode> effectRoot;
  Ref<Button> btn;
  Ref<Text> txtName, txtStage, txtEnd;
  Ref<ItemCell> rewardItem;

  int contextId() const { return _contextId; }
  void setContextId(int contextId);
  void setState() const;
  void StartDoFade() const { Fade(false); }
  void ResetFade() const { Fade(true); }

 protected:
  void Fields(Binder& b) override;
  void Started() override;

 private:
  void Fade(bool in) const;

  int _contextId = 0;
};

}  // namespace G
