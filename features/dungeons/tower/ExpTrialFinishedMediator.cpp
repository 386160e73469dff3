/*
 * Shows the end of a run of the experience trial and works out what its new stars have paid. Show
 * takes the run from ExpTrialProxy, RewardsOf sums the rewards of the stars above the old best,
 * and Fill puts both into the window. The button leaves the dungeon, whereas a change of scene
 * just closes the window.
 */
#include "features/dungeons/tower/ExpTrialFinishedMediator.h"

#include "boot/BootNotes.h"
#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/ExpChallengePo.h"
#include "config/records/ScenePo.h"
#include "features/dungeons/ExpTrialProxy.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/OwnNotes.h"
#include "features/dungeons/widgets/FloorTrial.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemCell.h"
#include "features/recharge/VipProxy.h"
#include "features/role/StateLvProxy.h"
#include "net/messages/Dungeons.h"
#include "ui/Widgets.h"
#include "util/Numbers.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace G {

void ExpTrialFinishedView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(BtnOk, "BtnOk");
  b.Part(ImgTitle1, "ImgTitle1");
  b.Part(ImgTitle2, "ImgTitle2");
  b.Part(TxtNewLevel, "TxtNewLevel");
  b.Part(TxtKillMonster, "TxtKillMonster");
  b.Part(TxtRewardInfo, "TxtRewardInfo");
  b.Parts(StarLevel, "StarLevel/Star{0}/Lit", 1, ExpTrialProxy::kStars);
  b.Part(rewardList, "RewardList");
  b.Part(rewardCell, "RewardList/ItemCell");
}

void ExpTrialFinishedView::Fill(const msg::S2CExpShilianCurInfo& run, const std::vector<IdNumberVo>& rewards) {
  ShowPart(ImgTitle1, run.win);
  ShowPart(ImgTitle2, !run.win);
  TxtKillMonster->SetText(std::to_string(run.curKillNum));
  FloorTrial::ShowStars(StarLevel, run.curStar);
  // The same comparison as in RewardsOf, so the line for a new level appears when there may be
  // rewards, and the other text when the list is empty.
  const bool newStars = run.curStar > run.maxStar;
  ShowPart(TxtNewLevel, newStars);
  ShowPart(TxtRewardInfo, !newStars);
  Localize(TxtRewardInfo, 23210032);
  const auto fill = [&](SceneNode& cell, int i) {
    cell.SetName(std::to_string(rewards.at(i).id));
    cell.Get<ItemCell>()->UpdateItemCell3(rewards.at(i).id, rewards.at(i).num);
  };
  FillRows(rewardList, rewardCell, static_cast<int>(rewards.size()), fill, 1);
}

ExpTrialFinishedMediator::ExpTrialFinishedMediator() : WindowMediator("ExpTrialFinishedMediator") {
  On(NotificationConstant::FINISH_EXP_SHILIANRAID, &ExpTrialFinishedMediator::Show);
  On(NotificationConstant::SHOW_LOADING_SCENE_VIEW, &ExpTrialFinishedMediator::SceneLoading);
}

std::vector<IdNumberVo> ExpTrialFinishedMediator::RewardsOf(const msg::S2CExpShilianCurInfo& run) {
  const auto floor = Find<ExpChallengePo>(run.curFloor);
  if (!floor || run.curStar <= run.maxStar) return {};
  const auto stars = ExpTrialProxy::StarsOf(*floor);
  // Experience gets its entry even if it stays 0. Others are only appended, so front() remains
  // experience throughout.
  std::vector<IdNumberVo> totals{{.id = ResourcePointType::EXPERIENCE}};
  // Pays only the stars gained now: an old best of 1 and 3 stars in this run add up indexes 1 and
  // 2. The bounds keep a negative best, or more stars than kStars, from reaching outside the list.
  for (int i = std::max(run.maxStar, 0); i < std::min(run.curStar, ExpTrialProxy::kStars); ++i) {
    totals.front().num += stars.at(i).exp;
    const auto items = StringUtil::GetIdNumberVoList(stars.at(i).items);
    if (!items) continue;
    for (const auto& item : items) {
      // Merges the same item from several stars, so 2 and 3 of one id become a single entry of 5.
      // An item with the id of experience joins the first entry, and so gets the bonuses too.
      const auto total = std::ranges::find(totals, item->id, &IdNumberVo::id);
      if (total == totals.end()) {
        totals.push_back(*item);
      } else {
        total->num += item->num;
      }
    }
  }
  // Applied to the sum and not per star, so the conversion to a whole number happens once.
  totals.front().num = WithBonuses(totals.front().num);
  return totals;
}

// Both values are percentages, but they work differently: the VIP one is added to 100, the world
// one is the whole factor. With 20 and 150, 1000 experience becomes 1.2 * 1500 = 1800; a world
// value of 100 changes nothing.
int ExpTrialFinishedMediator::WithBonuses(int exp) {
  const auto vip = static_cast<float>(VipProxy::Instance()->GetCurVipFunctionCount(VipProxy::Function::ExpTrial));
  const auto world = static_cast<float>(StateLvProxy::bonus());
  return ToInt((vip / 100 + 1) * (world / 100 * static_cast<float>(exp)));
}

void ExpTrialFinishedMediator::Show() {
  const auto run = ExpTrialProxy::Instance().expShilianCurInfo;
  // Without a stored run there is nothing to show, and the window stays shut.
  if (!run) return;
  view.Open({.path = ExpTrialFinishedView::kTemplate, .history = true, .animation = true},
            [this, run](ExpTrialFinishedView& window, bool) {
              Click(window.BtnOk, [this] { Leave(); });
              window.Fill(*run, RewardsOf(*run));
            });
}

void ExpTrialFinishedMediator::Leave() {
  view.Close(true, true);
  MainDungeonProxy::RequestLeave();
}

// The player is out already. Asking to leave now would take him out of the dungeon that he is on his way to.
void ExpTrialFinishedMediator::SceneLoading() {
  const auto scene = SceneController::curScenePo;
  // While the current scene is still the trial, the window stays open through the notice. Having
  // no current scene counts as being out.
  if (!scene || scene->type != SceneType::ExpTrial) view.Close(true, true);
}

}  // namespace G
