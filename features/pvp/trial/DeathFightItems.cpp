/*
 * Fills the chest on the bar of today's wins and the cell of the grade list. In both, a chest's
 * look comes from config plus the state held by DeathFightProxy, which is read anew at each
 * refresh. Nothing is cached in the cells, so they must be refreshed when the proxy's data
 * changes.
 */
#include "features/pvp/trial/DeathFightItems.h"

#include "config/StaticGroup.h"
#include "config/records/TrailGradePo.h"
#include "features/items/widgets/ChestItem.h"
#include "features/pvp/DeathFightProxy.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

void DeathFightDailyItem::Fields(Binder& b) {
  b.Part(btn, "");
  b.Part(txtItemCount, "Text");
  b.Part(chestItem, "ChestItem");
}

void DeathFightDailyItem::RefreshItem(const DeathFightDaliyInfo& info, int chestType) {
  const bool ready = DeathFightProxy::Instance().CanTake(info);
  chestItem->SetAwardInfo(info.itemStr);
  chestItem->SetChestType(std::to_string(chestType));
  chestItem->SetChestState(ready ? ChestState::CanGet : info.isGet ? ChestState::AlreadyGet : ChestState::CantGet);
  // `info` is copied because the click comes long after this call. The lambda asks CanTake again,
  // so a press on a chest that is not ready, or is no longer ready, sends nothing.
  const auto take = [info] {
    if (DeathFightProxy::Instance().CanTake(info)) DeathFightProxy::SendC2SGetWinReward(info.needWinCount);
  };
  // Cleared first because a cell is refreshed many times: a chest that was ready and is now taken
  // would otherwise keep its old handler.
  chestItem->OnClick = {};
  if (ready) chestItem->OnClick = take;
  txtItemCount->SetText(Format("{0}胜", info.needWinCount));
  Click(btn, take);
}

void DeathFightRewardItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(imgName, "Name/Image");
  b.Part(txtCondition, "Condition/Text");
  b.Part(imgDeathFight, "Image");
  b.Part(effectRoot, "Effect");
  b.Part(chestItem, "ChestItem");
  b.Part(imgLock, "ChestItem/Lock");
}

void DeathFightRewardItem::ScrollCellContent(const List<Any>& obj) {
  const auto grade = obj.at(1).As<Row<TrailGradePo>>();
  imgName->SetSprite(DeathFightProxy::kGradeAtlas, Format("sst_{0}", grade->id), true);
  imgDeathFight->SetSprite(DeathFightProxy::kGradeAtlas, grade->icon.Text());
  ShowCondition(*grade);
  ShowChest(*grade);
}

// A score grade with the value "0" is where everyone starts, so it shows no threshold. A place
// grade is worded through the lower grade that its rule names: with 10 places it reads as the
// first 10 of that grade.
void DeathFightRewardItem::ShowCondition(const TrailGradePo& grade) {
  if (grade.gradeType == DeathFightProxy::kGradeByScore) {
    txtCondition->SetText(grade.value.Text() == "0" ? "初始" : Format("本赛季战功\n达到{0}", grade.value));
  } else if (grade.gradeType == DeathFightProxy::kGradeByPlace) {
    const TrialPlaceRule rule(grade);
    const Str below = KLocalization::GetLocalString(text::Int(Find<TrailGradePo>(rule.grade)->name));
    txtCondition->SetText(Format("{0}段位\n前{1}名", below, rule.places));
  }
}

void DeathFightRewardItem::ShowChest(const TrailGradePo& grade) {
  static constexpr int kChestOfGrade[] = {1, 3, 4, 7}, kBestChest = 8;
  ShowPart(chestItem, !grade.seasonReward.Empty());
  if (grade.seasonReward.Empty()) return;
  const auto& trial = DeathFightProxy::Instance();
  const bool held = grade.id == trial.rank, taken = trial.IsGradeRewardTaken(grade.id);
  chestItem->SetAwardInfo(grade.seasonReward);
  chestItem->SetChestType(std::to_string(At1(kChestOfGrade, grade.id, kBestChest)));
  // Taken is tested before held, so the player's present grade stops offering its chest once the
  // reward has been collected.
  chestItem->SetChestState(taken ? ChestState::AlreadyGet : held ? ChestState::CanGet : ChestState::CantGet);
  imgLock->SetActive(false);
  effectRoot->SetActive(!held);
}

}  // namespace G
