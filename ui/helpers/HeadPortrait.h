#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class ExtendImage;
class LevelIcon;

// A role's head in its frame, by its school, with the badge of its level.
class HeadPortrait : public Component {
 public:
  static constexpr char kTemplate[] = "UI/Common/HeadRoot";

  Ref<ExtendImage> headBg, head;
  Ref<LevelIcon> levelIcon;

  static Ref<HeadPortrait> CreatHead(bool isClicked, float scale);  // without a parent
  void SetHead(int clan, int lv) const;                             // hidden without a school

 protected:
  void Fields(Binder& b) override;
};

// The small one, with the level as text.
class LittleHead : public Component {
 public:
  static constexpr char kLeft[] = "UI/MainUI/LittleHeadBGTemplate", kRight[] = "UI/MainUI/LittleHeadBGRightTemplate";

  Ref<Image> head;
  Ref<Text> txtLv;

  static Ref<SceneNode> createLittleHeadIcon(int lv, int clan, bool left);

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
