#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

struct ExpChallengePo;

// The main screen's panel during a run of the experience trial.
class ExpTrialInfo : public Component {
 public:
  Ref<Text> TxtLevel, TxtMonsterCount, TxtDayBest, TxtCD;
  std::vector<Ref<SceneNode>> StarLevel;

  void showViewInfo();
  void RefreshKillNum();

 protected:
  void Fields(Binder& b) override;

 private:
  Row<ExpChallengePo> expChallengePo;
};

}  // namespace G
