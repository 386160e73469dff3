#pragma once

#include "engine/scene/Routine.h"
#include "ui/widgets/Picker.h"

namespace G {

class TeamTargetVO;

// A rank or a level on a wheel.
class TeamTargetLevelPickerItem : public PickerElement {
 public:
  void SetData(const Ptr<PickElementData>& data) override;
  void OnPinInHandler(bool isIn) override;

 protected:
  void Fields(Binder& b) override;

 private:
  Ref<Image> m_ImageHighLight, m_ImageNormal;
};

// Four wheels for a range of levels: a rank and a level within it for either end.
class NumReadingPanel : public Component {
 public:
  static constexpr char kTemplate[] = "UI/TeamUI/numselect";
  static constexpr int kBlank = std::numeric_limits<int>::min();

  std::function<void(int min, int max)> OnUpdateLevelRangeHandler;
  Ref<SceneNode> m_GoBg;
  Ref<Picker> m_NumMinReader, m_NumMaxReader, m_StateMinReader, m_stateMaxReader;

  void SetInitData(const TeamTargetVO& target);

 protected:
  void Fields(Binder& b) override;
  void Started() override;

 private:
  struct Span {
    int min = 0, max = 0;
    bool operator==(const Span&) const = default;
  };
  // One end of the range, as picked.
  struct End {
    int rank = 0, level = 0;
    Span levels;  // on its level wheel
  };

  Routine SetUp();
  Routine FillLevels(bool isMin);
  static void Fill(Picker& wheel, Span values, bool isState, int shown);
  static int ValueAt(const Picker& wheel, int index);
  End& EndOf(bool isMin) { return isMin ? low_ : high_; }
  Span GetStateMinMaxLv(int state) const;
  void ResetNumber(bool isMin, int value);
  void PickLevel(bool isMin, int value);
  int LevelOf(const End& end, int otherwise) const;
  void SetChooseLv() const;

  int taskMinLv = 0, taskMaxLv = 0;
  End low_, high_;
};

}  // namespace G
