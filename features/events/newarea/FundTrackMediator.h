#pragma once

#include "features/events/newarea/NewAreaRewardRow.h"
#include "features/welfare/FundTrack.h"
#include "ui/Window.h"
#include "util/Cell.h"

namespace G {

struct FundTrackStep {
  int id = 0;
  std::string title, note;
  Cell rewards;
  int state = 0;  // the text in place of the button; 0: its reward can be taken

  bool operator==(const FundTrackStep& other) const { return id == other.id && state == other.state; }
};

struct FundTrackRow : NewAreaRewardRow {
  void OnRenderer() override;
};

struct FundTrackPage : BaseUIView {
  static constexpr char kLevelFund[] = "UI/Welfare/Welfare_LevelFund";
  static constexpr char kLoginReward[] = "UI/Welfare/Welfare_LoginReward";

  Ref<Text> description, price;
  Ref<DynamicInfinityListRenderer> list;
  Ref<Button> buyBtn;
  std::vector<FundTrackStep> steps;  // on show
  std::function<void()> refresh;

  void Fields(Binder& b) override;
  void Frame() override;
};

// The pages of the level fund and the login reward: what they pay, and their price until they are bought.
class FundTrackMediator : public WindowMediator<FundTrackPage> {
 public:
  FundTrackMediator();

 private:
  static std::vector<FundTrackStep> LevelSteps();
  static std::vector<FundTrackStep> LoginSteps();

  template <FundTrack::Kind kind>
  void Enter(const Ref<SceneNode>& page);
  void Refresh();
  void Buy() const;
  void Take(int id) const;

  FundTrack::Kind kind_ = FundTrack::kLevelFund;
};

}  // namespace G
