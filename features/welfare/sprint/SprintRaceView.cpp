/*
 * Draws the gears of a race as a list of rows and the role's standing above them. ShowGears fills
 * one row per gear through setData, then starts a routine that scrolls to the gear FirstInView
 * picks. The level and power pages add their own standing and bind their own button.
 */
#include "features/welfare/sprint/SprintRaceView.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/SprintPo.h"
#include "engine/widgets/ScrollView.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/images/RenderTextureKit.h"

namespace G {

void SprintItem::Fields(Binder& b) {
  b.Part(imgBg, "Bg");
  b.Part(light, "Light");
  b.Part(txtTitle, "TitleText");
  b.Parts(itemCells, "ItemCell{0}", 1, 4);
  b.Part(txtTips, "TipsText");
  b.Part(btnAward, "AwardButton");
  b.Part(mask, "Mask");
}

void SprintItem::setData(const SprintVo::Gear& gear) const {
  const auto po = gear.po;
  // The condition is a level in one race and a power in the other; for another type the title
  // keeps its text.
  if (po->type == SprintProxy::SPRINT_LEVEL_TYPE) txtTitle->SetText(RoleInfoProxy::GetRankLevelStrByLv(po->condition));
  if (po->type == SprintProxy::SPRINT_POWER_TYPE) Localize(txtTitle, 23210023, po->condition);
  ShowRewards(itemCells, ReadEntries<Reward>(po->award));

  // Ready lights the row and shows the button, NotYet shows the tip, and Taken shows the mask.
  const bool ready = gear.state == Claim::Ready;
  ShowPart(txtTips, gear.state == Claim::NotYet);
  ShowPart(light, ready);
  ShowPart(btnAward, ready);
  ShowPart(mask, gear.state == Claim::Taken);
  imgBg->SetSprite("SprintBg", ready ? "djcc_bg_1_2" : "djcc_bg_1_1");
  txtTitle->SetColor(ColorUtil::IntToColor(ready ? 0xD8804C : 0x5E6292));
  // The handler keeps po rather than gear, which is a reference that needn't outlive this call.
  Click(btnAward, [po] { SprintProxy::C2SGetOneSprintReward(po->type, po->id); });
}

void SprintRaceView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtLeftTime, "LeftTimeText");
  b.Part(sprintListParent, "Scroll View/Viewport/Content");
  b.Part(sprintItem, "Scroll View/Viewport/Content/SprintItem");
}

void SprintRaceView::ShowGears(const std::vector<SprintVo::Gear>& gears) {
  const auto show = [&](SceneNode& row, int i) { row.Get<SprintItem>()->setData(gears.at(i)); };
  // The pattern row lives in the list itself, ahead of the filled rows. So gear 0 is child 1 and
  // gear 2 is child 3, which is why filling starts at 1 and the index below gets 1 added.
  FillRows(sprintListParent, RefTo(&sprintItem->Node()), static_cast<int>(gears.size()), show, 1);
  // The page may still be hidden, and then runs no routine of its own.
  RenderTextureKit::GetInstance()->StartRoutine(ScrollWhenLaidOut(sprintListParent, FirstInView(gears) + 1));
}

// The first that can be claimed, else the first to be reached.
int SprintRaceView::FirstInView(const std::vector<SprintVo::Gear>& gears) {
  // Taken, NotYet, Ready gives 2; Taken, NotYet, NotYet gives 1. With everything taken, or no
  // gears, it gives 0.
  auto next = std::ranges::find(gears, Claim::Ready, &SprintVo::Gear::state);
  if (next == gears.end()) next = std::ranges::find(gears, Claim::NotYet, &SprintVo::Gear::state);
  return next == gears.end() ? 0 : static_cast<int>(next - gears.begin());
}

// The list is passed by value, as the routine goes on after its caller has returned.
Routine SprintRaceView::ScrollWhenLaidOut(Ref<SceneNode> list, int first) {
  co_await engine::EndOfFrame();
  // During the wait the list may have gone or lost rows.
  if (!list || first >= list->ChildCount()) co_return;
  // From the end back, so that it stands at the left edge, unless the list ends before.
  for (const int i : {list->ChildCount() - 1, first}) list->Above<ScrollView>()->Reveal(*list->Child(i)->Rect());
}

void SprintLevelView::Fields(Binder& b) {
  SprintRaceView::Fields(b);
  b.Part(texLevel, "LevelLabel/Text");
  b.Part(btnStronger, "LevelButton");
}

void SprintLevelView::ShowStanding() const { texLevel->SetText(RoleInfoProxy::GetRankLevelStrByLv(MyRole().level)); }

void SprintPowerView::Fields(Binder& b) {
  SprintRaceView::Fields(b);
  b.Part(numRoot, "Num/Icon");
  b.Part(btnStronger, "PowerButton");
}

void SprintPowerView::ShowStanding() const { SceneNodeUtil::CreateBattlePower(numRoot, MyRole().totalPower, 0); }

}  // namespace G
