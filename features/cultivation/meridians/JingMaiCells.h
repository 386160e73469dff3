#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class ExtendImage;
struct JingMaiVo;
struct MeridiansPo;

// One of the eight meridians, or the art that it holds.
struct JingMaiIcon : Component {
  Ref<ExtendImage> icon, iconWuXue;  // without the second, the first shows the art
  Ref<Image> stage1Img, stage2Img;   // selected; ready to be opened
  Ref<Image> lockImg, maskImg;
  Ref<Text> nameText, valueText, txtLevel, txtXiuWei;
  Ref<SceneNode> levelBg, xiuWeiBg, redPoint;
  Ref<SceneNode> add;  // not in every template
  int addId = 0;

  void UpdateIcon(Row<MeridiansPo> po) const;
  void Show(const JingMaiVo& meridian) const;
  void reset() const;
  void ShowXiuWei(bool show) const;

  void Fields(Binder& b) override;
  void Created() override;

 private:
  void ShowClosed(bool isNext) const;
  void ShowGrowth(const JingMaiVo& meridian) const;
};

}  // namespace G
