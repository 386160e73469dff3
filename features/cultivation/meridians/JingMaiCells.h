#pragma once

#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class ExtendImage;
class StarLevelItem;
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

// A meridian as a row, with a section for each step of its growth.
struct JingMaiItem : Component {
  Ref<JingMaiIcon> icon;
  Ref<Text> nameText, levelText;
  Ref<SceneNode> go, upgrade, startBreak, submit, challenge, finishBreak, redPoint;
  Ref<Text> txtUpgradeItem, txtUpgradeValue, txtStartBreak, txtSubmitItem, txtSubmitValue, txtChallengeName;
  Ref<Button> btnGo, btnUpgrade, btnStartBreak, btnSubmit, btnChallenge, btnFinishBreak;

  void UpdateIcon(Row<MeridiansPo> po) const;
  void reset() const;
  void Fields(Binder& b) override;
};

// What one star of understanding brings.
struct NeiGongAssembleStarItem : DynamicInfinityItem {
  Ref<Text> txtStarDes;
  Ref<StarLevelItem> stars;

  void OnRenderer() override;
  void Fields(Binder& b) override;
};

}  // namespace G
