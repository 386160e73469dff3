/*
 * Shows how a floor of the dragon cave has ended and leads on from there. Show opens the window,
 * gives it a way to the next floor if there is one the player may enter, and then fills it for a
 * win or for nothing new. The view counts down in Frame, and both the end of the count and a press
 * on the button meet in GoOn. The other button closes the window and asks to leave the dungeon.
 */
#include "features/dungeons/tower/DragonTowerFinishedMediator.h"

#include "boot/BootNotes.h"
#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/DragonCavePo.h"
#include "engine/scene/Clock.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/OwnNotes.h"
#include "features/dungeons/tower/DragonTowerView.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "util/Numbers.h"

namespace G {

void DragonTowerFinishedView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtHeadline, "Layout/Headline");
  b.Part(BtnOk, "BtnsLayout/BtnOk");
  b.Part(btnNext, "BtnsLayout/BtnNext");
  b.Part(txtNextTime, "BtnsLayout/BtnNext/Text");
  b.Part(txtDragonTower, "Layout/SuccessPass/TxtDragonTower");
  b.Part(reward, "Layout/Reward");
  b.EachChild(rewardList, "Layout/Reward/RewardListGrid", 4);
  b.Part(tip, "Layout/Tip");
  b.Part(txtUnlock, "Layout/Tip/TxtUnlock");
  b.Part(tipGem, "Layout/Tip/TxtUnlock/Gem");
  b.Part(tipHunShi, "Layout/Tip/TxtUnlock/HunShi");
  b.Part(nullObject, "Layout/Tip/Null");
  b.Part(yunGong, "Layout/YunGong");
  b.Part(txtNeiLi, "Layout/YunGong/NeiLi/Text");
  b.Part(txtMoney, "Layout/YunGong/Money/Text");
  b.Part(txtNeiLiLimit, "Layout/YunGong/NeiLiLimit/Text");
}

void DragonTowerFinishedView::ShowWon(const DragonCavePo& floor) {
  Localize(txtHeadline, 70002775);
  Localize(txtDragonTower, floor.nameId);
  ShowUnlock(floor);
  ShowBonuses(floor);
  ShowPart(reward, true);
  ShowRewards(rewardList, StringUtil::BuildIdNumberVoList(floor.reward1));
}

// Lost, or the top floor once more.
void DragonTowerFinishedView::ShowNothingNew(const DragonCavePo& floor) {
  // When the current floor is also the last finished one, there is none above it, which gets a
  // headline of its own.
  Localize(txtHeadline, floor.id == DragonTowerProxy::Instance().NowFinishTower() ? 70003036 : 70002776);
  Localize(txtDragonTower, floor.nameId);
  ShowPart(tip, true);
  ShowPart(nullObject, true);
  HideParts(reward, txtUnlock, yunGong);
}

// Sets up each opening afresh: the count starts again at 10 seconds and an entry asked for earlier
// is forgotten. Without a goOn the button is hidden and time stays 0, so Frame never reaches GoOn
// and the empty function isn't called.
void DragonTowerFinishedView::Offer(std::function<void()> goOn) {
  constexpr float kSeconds = 10;
  ShowPart(btnNext, bool(goOn));
  time = goOn ? kSeconds : 0;
  goOn_ = std::move(goOn);
  entering_.Forget();
  Click(btnNext, [this] { GoOn(); });
}

// A press may come just after the count has ended, or long after, when the line was down then.
void DragonTowerFinishedView::GoOn() {
  // Stops the count after an early press, or Frame would call this again when it ran out.
  time = 0;
  if (entering_.Begin()) goOn_();
}

void DragonTowerFinishedView::Frame() {
  if (time <= 0) return;
  // Held at 0 so that the comparison below is exact: 0.01 seconds left and a frame of 0.02 give 0,
  // not -0.01. From the next frame on the first line returns, so the count calls GoOn once.
  time = std::max(time - Clock::DeltaTime(), 0.f);
  txtNextTime->SetText(Format("挑战下一层({0})", ToInt(time)));
  if (time == 0) GoOn();
}

void DragonTowerFinishedView::ShowUnlock(const DragonCavePo& floor) {
  const bool soulStone = !floor.unlock2.Empty();
  // The tip appears if the floor opens a soul stone hole or a gem hole. If it opens both, the soul
  // stone's picture wins.
  ShowPart(tip, soulStone || !DragonTowerView::GemHolesOf(floor).empty());
  ShowPart(txtUnlock, true);
  ShowPart(nullObject, false);
  ShowPart(tipHunShi, soulStone);
  ShowPart(tipGem, !soulStone);
}

void DragonTowerFinishedView::ShowBonuses(const DragonCavePo& floor) {
  ShowPart(yunGong, !floor.dazuo.Empty());
  if (floor.dazuo.Empty()) return;
  // Needs three parts in this order, the same that DragonTowerView::UnlocksOf reads; a shorter
  // text makes at() throw.
  const auto bonuses = StringUtil::SplitOften1(floor.dazuo);
  txtNeiLi->SetText(bonuses.at(0));
  txtMoney->SetText(bonuses.at(1));
  txtNeiLiLimit->SetText(bonuses.at(2));
}

DragonTowerFinishedMediator::DragonTowerFinishedMediator() : WindowMediator("DRAGON_TOWER_FINISHED_MEDIATOR") {
  On(NotificationConstant::SHOW_DRAGON_TOWER_FINISHED_VIEW, &DragonTowerFinishedMediator::Show);
  On(NotificationConstant::SHOW_LOADING_SCENE_VIEW, &DragonTowerFinishedMediator::Hide);
}

void DragonTowerFinishedMediator::Show(Row<DragonCavePo> won) {
  // Holds its own copy of the row, so it doesn't rely on the parameter of Show when the window is
  // ready.
  const auto ready = [this, won](DragonTowerFinishedView& window, bool) {
    Click(window.BtnOk, [this] {
      Hide();
      MainDungeonProxy::RequestLeave();
    });
    const auto next = won ? OpenFloorAbove(*won) : Row<DragonCavePo>();
    window.Offer(next ? [id = next->dungeonId] { MainDungeonProxy::RequestEnter(id); } : std::function<void()>());
    if (won) return window.ShowWon(*won);
    window.ShowNothingNew(*DragonTowerProxy::Instance().NowFloorPo());
  };
  view.Open({.path = DragonTowerFinishedView::kTemplate, .history = true}, ready);
}

// Relies on floors having consecutive ids. After floor 12 it looks up 13; if that asks for level
// 40 and the player has 39, the result is empty, and the window offers neither button nor count.
Row<DragonCavePo> DragonTowerFinishedMediator::OpenFloorAbove(const DragonCavePo& floor) {
  const auto next = Find<DragonCavePo>(floor.id + 1);
  return next && MyRole().level >= next->level ? next : Row<DragonCavePo>();
}

}  // namespace G
