#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class ConsumptionCell;
class ExtendImage;
class ItemIconCell;
struct ConsumptionVo;
struct JingMaiVo;
struct MeridiansLevelPo;

// The selected meridian: what opening it costs, or its level and the next step of its growth.
struct JingMaiInfo : Component {
  // A material of the break-through, with the button that hands it in.
  struct BreakStep {
    Ref<SceneNode> section;
    Ref<Text> txtNeed;
    Ref<ConsumptionCell> cell;
    Ref<Button> button;

    bool Show(const ConsumptionVo& material, std::string_view countFormat) const;  // false while some is missing
  };

  Ref<SceneNode> goNoOpenUp, goOpenUp, goMax, goUpgrade, goStartBreak, goChallenge, gofinishChallenge;
  Ref<ItemIconCell> openUpItem, levelUpItem;
  Ref<ExtendImage> imgJingMaiIcon;
  Ref<Text> txtOpenUp, txtJingMaiXiuWei, txtLevel, txtNeiLiNum, txtSubmit, txtChallenge;
  std::vector<Ref<Text>> txtAttributeNames, txtAttributeValues;
  Ref<Button> btnOpenUp, btnLevelUp, btnStartBreak, btnChallenge;
  BreakStep submit, finish;

  void Show(const JingMaiVo& meridian) const;
  void Fields(Binder& b) override;

 private:
  void ShowOpen(const JingMaiVo& meridian) const;
  void ShowAttributes(const JingMaiVo& meridian, const MeridiansLevelPo& level) const;
  void ShowLevelUp(const ConsumptionVo& cost) const;
  void ShowBreak(const JingMaiVo& meridian, const MeridiansLevelPo& level) const;
};

}  // namespace G
