#pragma once

#include "features/bosses/MartialArtBossVo.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class ExtendImage;

// A boss in the list of a page.
class BossTrialItem : public DynamicInfinityItem {
 public:
  struct Entry {
    Row<MartialArtBossPo> po;
    int index = 0;
    bool isFloor = false;  // shows its place instead of its level
  };

  Ref<ExtendImage> imgIcon;
  Ref<Image> imgBG;
  Ref<Text> texName, texLevel, texCD;
  Ref<SceneNode> select;

  void OnRenderer() override;
  void UpdatePerSecond() override { UpDateBossCD(); }

 protected:
  void Fields(Binder& b) override;
  void Started() override;

 private:
  static std::string LevelText(const Entry& entry);
  void UpDateBossCD() const;

  int bossId = 0;
  bool unLock = false;  // by the role's level, for realm bosses too
};

}  // namespace G
