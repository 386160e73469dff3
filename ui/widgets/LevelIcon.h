#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class ExtendImage;

// The badge of a role's level: the level within its realm, and the realm's emblem from the first one on.
class LevelIcon : public Component {
 public:
  static constexpr char kTemplate[] = "Template/Common/LevelIcon";

  void SetLv(int level);
  void SetGuildLv(int level);  // which knows no realms

 protected:
  void Fields(Binder& b) override;

 private:
  void Show(int realm, int level);

  Ref<SceneNode> panel0, panel1;
  Ref<Text> txt0, txt1;
  Ref<ExtendImage> imgRank;
};

}  // namespace G
