/*
 * Fills the experience trial's window from the current record and from the config rows of this
 * floor and the next. Fill draws everything and keeps the floor number in floor, which the
 * mediator compares with later records; while it stays the same, Refresh redraws just the day's
 * kills, the resets, the stars and the bar. Both go through ShowProgress. Fill dereferences
 * expShilianCurInfo, so the record must be there before the window is filled.
 */
#include "features/dungeons/tower/ExpTrialView.h"

#include "config/helpers/ColorUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/ExpChallengePo.h"
#include "features/dungeons/widgets/FloorTrial.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemCell.h"
#include "features/recharge/VipProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "net/messages/Dungeons.h"
#include "ui/Widgets.h"
#include "world/effects/EffectController.h"

namespace G {

void ExpTrialView::Fields(Binder& b) {
  constexpr int kStars = ExpTrialProxy::kStars;
  BaseUIView::Fields(b);
  b.Part(CloseBtn, "CloseBtn");
  b.Part(BtnReset, "BtnReset");
  b.Part(txtReset, "BtnReset/Text");
  b.Part(BtnChallenge, "BtnChallenge");
  b.EachChild(NumberLevel, "LeftPanel/NumberLevel", 3);
  // The nodes are numbered from 1 and the vectors from 0, so Star1 becomes StarLevel.at(0). The
  // powers, kills and rewards below are shifted the same way.
  b.Parts(StarLevel, "LeftPanel/StarLevel/Star{0}/Lit", 1, kStars);
  b.Part(TxtInfoTip, "LeftPanel/TxtInfoTip");
  b.Part(TxtHaveExpCurr, "LeftPanel/Current/TxtHaveExp");
  b.Part(cellExpCurr, "LeftPanel/Current/ItemCell");
  b.Part(TxtHaveExpNext, "LeftPanel/Next/TxtHaveExp");
  b.Part(cellExpNext, "LeftPanel/Next/ItemCell");
  b.Part(imgVip, "LeftPanel/imgVip");
  b.Part(txtVip, "LeftPanel/txtVip");
  b.Part(effectRoot0, "LeftPanel/effectRoot0");
  b.Part(effectRoot1, "LeftPanel/effectRoot1");
  b.Part(effectRoot2, "LeftPanel/effectRoot2");
  b.Part(TxtDayMaxKills, "RightPanel/TxtDayMaxKills");
  b.Part(BarKillsValue, "RightPanel/BarKillsValue");
  b.Parts(txtPowers, "RightPanel/TxtPower{0}", 1, kStars);
  b.Parts(txtKills, "RightPanel/TxtKills{0}", 1, kStars);
  b.Parts(rewardGrounds, "RightPanel/StarLvReward{0}/ImageBg2", 1, kStars);
  b.Parts(rewardGrids, "RightPanel/StarLvReward{0}/ItemListGrid", 1, kStars);
}

void ExpTrialView::Fill(const ExpTrialProxy& trial) {
  const auto& info = *trial.expShilianCurInfo;
  floor = info.curFloor;
  ShowNumber(floor);
  TxtDayMaxKills->SetText(Format("<color=#FFE788FF>{0}</color>只", info.maxKillNum));
  ShowProgress(info);
  // Without a config row for the floor, the powers, kills and rewards keep what they showed
  // before.
  if (const auto row = trial.Floor()) ShowFloor(*row);
  ShowNextFloor(trial.NextFloor());
  cellExpCurr->UpdateItemCell2(ResourcePointType::EXPERIENCE, 0);
  cellExpNext->UpdateItemCell2(ResourcePointType::EXPERIENCE, 0);
  PlayEffects();
  ShowVip();
}

void ExpTrialView::Refresh(const msg::S2CExpShilianCurInfo& info) {
  TxtDayMaxKills->SetText(Format("{0}只", info.maxKillNum));
  ShowProgress(info);
}

int ExpTrialView::TotalExp(const ExpChallengePo& floor) {
  int total = 0;
  for (const auto& star : ExpTrialProxy::StarsOf(floor)) total += star.exp;
  return total;
}

// The bar runs ahead of the kills at first, and a little less with every 46 more.
float ExpTrialView::KillShare(int kills, int needed) {
  constexpr int kKillsPerMark = 46;
  // Before the first kill the lead alone would fill 0.06 of the bar, so it is left empty. The test
  // also keeps a requirement of zero out of the division.
  if (kills <= 0 || needed <= 0) return 0;
  // The integer division turns the lead into steps: 0.06 below 46 kills, 0.05 from 46, 0.04 from
  // 92, nothing from 276, and below zero from 322. With 100 kills of 200, 100 / 46 - 1 is 1, so
  // the bar stands at 0.5 + 0.04 = 0.54.
  const float lead = 0.05f - 0.01f * static_cast<float>(kills / kKillsPerMark - 1);
  return static_cast<float>(kills) / static_cast<float>(needed) + lead;
}

void ExpTrialView::ShowProgress(const msg::S2CExpShilianCurInfo& info) {
  Localize(txtReset, 23210021, info.resetNum, info.maxResetNum);
  FloorTrial::ShowStars(StarLevel, info.maxStar);
  const auto row = ExpTrialProxy::Instance().Floor();
  // A full bar stands for the kills of the last star in the list, not of the next one to be won.
  if (row) BarKillsValue->SetFillAmount(KillShare(info.maxKillNum, ExpTrialProxy::StarsOf(*row).back().kills));
}

void ExpTrialView::ShowNumber(int floor) {
  constexpr float kDigitWidth = 32;
  // Cut to the number of digit cells, so that no more sprites are asked for than there are images.
  const std::string digits = std::to_string(floor).substr(0, NumberLevel.size());
  const int count = static_cast<int>(digits.size());
  FillCells(NumberLevel, count, [&](Image& digit, int i) {
    ShowSprite(RefTo(&digit), "Number", "shuzi0" + digits.substr(i, 1));
    // Spreads the digits evenly around 0: two stand at -16 and 16, three at -32, 0 and 32. A
    // single digit isn't moved.
    if (count > 1) digit.Node().NeedRect().SetAnchored({kDigitWidth * static_cast<float>(2 * i + 1 - count) / 2, 0});
  });
}

void ExpTrialView::ShowFloor(const ExpChallengePo& floor) {
  const auto stars = ExpTrialProxy::StarsOf(floor);
  TxtHaveExpCurr->SetText(std::to_string(TotalExp(floor)));
  for (int i = 0; i < ExpTrialProxy::kStars; ++i) {
    const auto& star = stars.at(i);
    const std::string power = std::to_string(star.power);
    // Red marks a star that asks for more power than the player has; an equal power counts as
    // enough.
    txtPowers.at(i)->SetText(MyRole().totalPower < star.power ? ColorUtil::ColorText("FF0000FF", power) : power);
    txtKills.at(i)->SetText(std::to_string(star.kills));
    showStarRward(i, star);
  }
}

void ExpTrialView::showStarRward(int index, const ExpTrialProxy::Star& star) {
  constexpr float kRevealDelay = 0.6f, kCellHeight = 70;
  const auto grid = rewardGrids.at(index);
  // Fill runs again on an open window when the floor changes, so the cells of the earlier floor
  // must go first.
  for (const auto& old : grid->Children()) Destroy(old);
  // The experience is put in front of the star's items as one more id|number entry, and so gets a
  // cell like the others.
  const auto rewards =
      StringUtil::GetIdNumberVoList(Format("{0}|{1},{2}", int{ResourcePointType::EXPERIENCE}, star.exp, star.items));
  for (const auto& reward : rewards) {
    const auto cell = ItemCell::Create();
    cell->Node().SetName(std::to_string(reward->id));
    setParent(RefTo(&cell->Node()), grid);
    ShowPart(cell, false);
    Later(kRevealDelay, [cell, reward] {
      // Another Fill may have destroyed the cell during the delay.
      if (!cell) return;
      ShowPart(cell, true);
      cell->UpdateItemCell3(reward->id, reward->num);
    });
  }
  const float height = kCellHeight * static_cast<float>(rewards.size());
  auto& ground = rewardGrounds.at(index)->NeedRect();
  ground.SetSizeDelta({76, height});
  // The ground's y plus half its height comes to the grid's y + 87 whatever the number of rewards.
  // Two rewards make it 140 high and put it 17 above the grid's y; three make it 210 high and put
  // it 18 below.
  ground.SetAnchored({ground.Anchored().x, grid->NeedRect().Anchored().y - 13 + (200 - height) / 2});
}

void ExpTrialView::ShowNextFloor(Row<ExpChallengePo> next) {
  // Set in both directions, so that the block comes back if a later Fill does find a next floor.
  // TxtInfoTip lies outside it and can still tell that this is the top.
  TxtHaveExpNext->Node().Parent()->SetActive(bool(next));
  if (!next) return TxtInfoTip->SetText("已达到顶层");
  const std::string rank = RoleInfoProxy::GetRankLevelStrByLv(next->playerLv);
  const bool tooLow = MyRole().level < next->playerLv;
  Localize(TxtInfoTip, 23210014, tooLow ? ColorUtil::ColorText(ColorUtil::COLOR_UI_RED, rank) : rank);
  TxtHaveExpNext->SetText(std::to_string(TotalExp(*next)));
}

void ExpTrialView::PlayEffects() {
  constexpr Vector3 kSmall{0.01f, 0.01f, 0.01f};
  constexpr auto& kFolder = EffectController::EffectPathFolderUI;
  const auto effects = EffectController::Instance();
  effects->playEffect(kFolder, "Q_ExpTrial_01", effectRoot0, {.pos = {-95, 96, 0}});
  effects->playEffect(kFolder, "Q_ExpTrial_02", effectRoot1, {.pos = {-98, -98, 0}, .scale = kSmall});
  effects->playEffect(kFolder, "Q_ExpTrial_02", effectRoot2, {.pos = {-95, -188, 0}, .scale = kSmall});
}

void ExpTrialView::ShowVip() {
  const auto vip = VipProxy::Instance();
  imgVip->SetSprite("VIPLv", Format("vip_Lv.{0}", vip->Level()));
  txtVip->SetText(Format("{0}%", vip->GetCurVipFunctionCount(VipProxy::Function::ExpTrial)));
}

}  // namespace G
