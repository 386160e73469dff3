#pragma once

#include "config/records/SevenDayPeriodPo.h"
#include "engine/scene/Component.h"

namespace G {

// A step of the track, with its stretch of the line.
struct SevenDayTargetCell : Component {
  Ref<Image> imgItemQuality, imgItemIcon, imgFill;
  Ref<Text> txtItemCount, txtNeedNum;
  Ref<SceneNode> imgSelect, imgMask, imgRedPoint;

  void SetTargetVo(const SevenDayTargetVo& step);
  bool GetIsNeedGetAward() const;
  void Fields(Binder& b) override;
  void Created() override;

 private:
  bool IsTaken() const;  // neither, for a step that the server hasn't listed
  void showNum() const;
  void OnCellClick() const;

  SevenDayTargetVo step_;
};

// The rewards for the event's points, on a line that grows up to what the role has.
class SevenDayTargetCellList : public Component {
 public:
  Ref<SceneNode> template_, parent;
  std::vector<Ref<SevenDayTargetCell>> cells;  // those in use

  void SetSevenDayTargetVoList(std::vector<SevenDayTargetVo> steps) { steps_ = std::move(steps); }
  void RefreshData();
  void UpdateProgress(int points) { targetPoint = static_cast<float>(points); }

 protected:
  void Fields(Binder& b) override;
  void Enabled() override { ShowLine(TargetPoint()); }
  void Frame() override;

 private:
  static constexpr int kBeyondLast = 50;  // points of line behind the last step

  void LockOnTarget() const;
  float TargetPoint() const;
  void ShowLine(float point);
  float FillOf(int i, float point) const;

  std::vector<SevenDayTargetVo> steps_;
  float targetPoint = -1, displayPoint = -1;
};

}  // namespace G
