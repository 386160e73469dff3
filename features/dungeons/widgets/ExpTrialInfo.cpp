/*
 * Shows the floor of the running trial, its best result and the kills still needed for the next
 * star. showViewInfo has to come first, because it fetches the floor record that RefreshKillNum
 * takes the star thresholds from.
 */
#include "features/dungeons/widgets/ExpTrialInfo.h"

#include "features/dungeons/ExpTrialProxy.h"
#include "features/dungeons/widgets/FloorTrial.h"
#include "net/messages/Dungeons.h"
#include "ui/Widgets.h"

namespace G {

void ExpTrialInfo::Fields(Binder& b) {
  b.Part(TxtLevel, "TxtLevel");
  b.Part(TxtMonsterCount, "TxtMonsterCount");
  b.Part(TxtDayBest, "TxtDayBest");
  b.Part(TxtCD, "TxtCD");
  b.Parts(StarLevel, "StarLevel/Star{0}/Lit", 1, ExpTrialProxy::kStars);
}

void ExpTrialInfo::showViewInfo() {
  const auto& trial = ExpTrialProxy::Instance();
  expChallengePo = trial.Floor();
  if (!expChallengePo) return;
  Localize(TxtLevel, FloorTrial::kFloorText, trial.expShilianCurInfo->curFloor);
  TxtDayBest->SetText(std::to_string(trial.expShilianCurInfo->maxStar));
  RefreshKillNum();
}

void ExpTrialInfo::RefreshKillNum() {
  if (!expChallengePo) return;
  const auto run = ExpTrialProxy::Instance().expShilianCurInfo;
  // The stars won so far are the index of the next one: with 1 star, next is 1 and the text names
  // star 2. The clamp keeps at() in range when all stars are won.
  const int next = std::clamp(run->curStar, 0, ExpTrialProxy::kStars - 1);
  const int lacking = ExpTrialProxy::StarsOf(*expChallengePo).at(next).kills - run->curKillNum;
  TxtMonsterCount->SetText(Format("距离{0}星 还差<color=#35e53a>{1}</color>只怪", next + 1, lacking));
  FloorTrial::ShowStars(StarLevel, run->curStar);
}

}  // namespace G
