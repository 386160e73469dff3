#pragma once

#include "engine/scene/Component.h"
#include "features/martial/study/PlacedArt.h"

namespace G {

class CommonProgressBar;
class ConsumptionCell;
class WuXueIcon;
struct ConsumptionVo;
struct WuXueTipAttribute;

// Raises the study level of a placed art, by one level or by as many as the player can pay.
class StudyPanel : public Component {
 public:
  Ref<WuXueIcon> icon;
  Ref<Text> txtTitle, txtProgress, txtStudyCout, txtNoStudy;
  Ref<CommonProgressBar> progressBar;
  Ref<SceneNode> goRepairAttribute, goCanStudy, goNoStudy, goFull, imgGou;
  std::vector<Ref<ConsumptionCell>> cells;
  Ref<Button> btnStudy, btnStudy1, btnMoreStudy;

  void Bind(const Ref<WuXueTipAttribute>& attributeRow);
  virtual void Show(const PlacedArt& placed);

 protected:
  void Fields(Binder& b) override;
  static int HighestLevel();

  int canStudyCount = 1;

 private:
  static int AffordableLevels(const Ptr<WuXueVo>& art);
  void ShowCost();
  void ShowRequirement();
  void Study(int levels) const;

  PlacedArt placed_;
  Ref<WuXueTipAttribute> attributeRow_;
};

// Also tells the art's effect, and the level that a quick study would reach.
class OuterStudyPanel : public StudyPanel {
 public:
  Ref<Text> txtXiuWei, txtNext, txtEffect;
  Ref<SceneNode> imgArrow;

  void Show(const PlacedArt& placed) override;

 protected:
  void Fields(Binder& b) override;
};

class InnerStudyPanel : public StudyPanel {
 protected:
  void Fields(Binder& b) override;
};

// One cell for each cost, with what the bag holds of it. The other cells are hidden.
void ShowCosts(const std::vector<Ref<ConsumptionCell>>& cells, const std::vector<ConsumptionVo>& costs);

}  // namespace G
