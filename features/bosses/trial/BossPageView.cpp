/*
 * Holds what the boss pages show in common: the drops, name and model of a boss, a panel of rules
 * and labels with counts. A live variant keeps asking the server about the chosen boss and
 * switches between a life bar and a cooldown block, both of which give way to the awards. It reads
 * the chosen boss from the trial proxy under its type, as the mediator does. A row of toggles,
 * copied from one template, reports the group that is switched on.
 */
#include "features/bosses/trial/BossPageView.h"

#include "config/StaticGroup.h"
#include "config/helpers/ColorUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/MartialArtBossPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewMonsterPo.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/bosses/OwnNotes.h"
#include "features/bosses/trial/BossTrialItem.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/previews/RoleShowModelView.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "world/combat/GameCDMgr.h"

namespace G {

static void ShowBossDrops(const Ref<SceneNode>& content, Cell itemIds) {
  const auto ids = StringUtil::SplitInt1(itemIds);
  const auto show = [&](ItemCell& cell, int i) { cell.UpdateItem(Find<NewItemPo>(ids.at(i)), 0); };
  FillItemCells(content, std::ssize(ids), show, 0.8f);
}

void BossPageView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<BossTrialItem>(list, "Scroll View/List");
  b.Part(preView, "PreView");
  b.Part(roleShowModel, "RoleShowModel");
  b.Part(togAward, "ToggleAward");
  b.Part(txtBoss, "BossName");
  b.Part(awardPanel, "AwardPanel");
  b.Part(vipProDropContent, "AwardPanel/probabilityDrop/view/content");
  b.Part(vipSureDropContent, "AwardPanel/sureDrop/view/content");
  b.Part(rewardRuleBtn, "rewardRuleBtn");
  b.Part(rulePanle, "rulePanle");
  b.Part(ruleCloseBtn, "rulePanle/closeBtn");
}

void BossPageView::Created() {
  BaseUIView::Created();
  roleShowModel->InitPanel();
  BindPanel(rulePanle, rewardRuleBtn, {ruleCloseBtn});
  togAward->changed.Add([this](bool on) { OnClickAward(on); });
}

void BossPageView::BindPanel(const Ref<SceneNode>& panel, const Ref<Button>& open,
                             const std::vector<Ref<Button>>& close) {
  // The panel starts closed whatever the template says. The handlers copy the reference, because
  // the arguments may be gone by the time of a click.
  panel->SetActive(false);
  Click(open, [panel] { panel->SetActive(true); });
  for (const auto& button : close) Click(button, [panel] { panel->SetActive(false); });
}

// The awards take the place of the model and the preview, so the three must switch together.
void BossPageView::OnClickAward(bool on) {
  awardPanel->SetActive(on);
  ShowPart(roleShowModel, !on);
  preView->SetActive(!on);
}

void BossPageView::ShowBoss(const MartialArtBossPo& boss) {
  awardPanel->SetActive(true);
  ShowPart(roleShowModel, true);
  ShowDropsAndModel(boss, boss.martialArtAwardShow);
}

// The possible drops are passed in, so a caller can take them from another column; the sure drops,
// name and model come from the row itself.
void BossPageView::ShowDropsAndModel(const MartialArtBossPo& boss, Cell possibleDrops) const {
  ShowBossDrops(vipProDropContent, possibleDrops);
  ShowBossDrops(vipSureDropContent, boss.itemAwardShow);
  // Name and model belong to the monster, which is found by bossId and not by the row's own id.
  txtBoss->SetText(G::Find<NewMonsterPo>(boss.bossId)->name());
  roleShowModel->showMonsterModel(G::Find<NewMonsterPo>(boss.bossId)->model, boss.modelParameter);
}

std::string BossPageView::LevelTip(int level, std::string_view beforeLastWord) {
  return Format("角色达到<color=#FF0000>{0}</color>{1}可挑战", KitLite::GetLevelString(level, true), beforeLastWord);
}

void BossPageView::ShowCount(const Ref<Text>& label, int have, int of, int enough) {
  const std::string count = Format("{0}/{1}", have, of);
  // The threshold is separate from the limit shown: 2 of 5 with 1 being enough reads 2/5 without
  // colour, while 0 of 5 turns red.
  label->SetText(have < enough ? ColorUtil::ColorText("FF0000FF", count) : count);
}

void LiveBossView::Fields(Binder& b) {
  BossPageView::Fields(b);
  b.Part(fightBtn, "fightBtn/btn");
  b.Part(tips2, "fightBtn/tips2");
  b.Part(revivalBtn, "revivalBtn");
  b.Part(inFight, "hp");
  b.Part(hpFill, "hp/slider/value");
  b.Part(hpNum, "hp/slider/num");
  b.Part(hitFirstName2, "hp/hitFirst/name");
  b.Part(inCd, "inCd");
  b.Part(hitFirstName1, "inCd/hitFirst/name");
}

void LiveBossView::Created() {
  BossPageView::Created();
  Click(revivalBtn, [this] { NoteSender::SendNotification(NotificationConstant::SHOW_BOSS_REVIVAL_SETTING, type_); });
}

// The server tells of a boss whom others fight only when it is asked.
void LiveBossView::UpdatePerSecond() {
  constexpr float kAskEvery = 2.5f;
  const auto boss = ValueOr(BossTrialPoxy::Instance().curBossPo, type_);
  if (!boss) return;
  // Only the request is held back by the interval. The display is brought up to date on each call,
  // from the state at hand.
  if (asked_.Pass(kAskEvery)) BossTrialPoxy::RequeseBossCd(boss->id);
  ShowHPCd(CurrentState());
}

// Looks the boss up afresh each time, so a new choice takes effect at the next call. Null as long
// as none is chosen.
Ptr<MartialArtBossVo> LiveBossView::CurrentState() const {
  const auto& trial = BossTrialPoxy::Instance();
  const auto boss = ValueOr(trial.curBossPo, type_);
  return boss ? trial.GetMartialArtBossVo(boss->id) : Ptr<MartialArtBossVo>();
}

void LiveBossView::OnClickAward(bool on) {
  BossPageView::OnClickAward(on);
  // Follows the base call because the block depends on the toggle too: it hides while the awards
  // are open and returns when they close.
  ShowBlock(CurrentState());
}

void LiveBossView::ShowBlock(const Ptr<MartialArtBossVo>& state) const {
  // At most one block shows. Without a state, or with the awards open, both hide; otherwise a
  // remaining cooldown shows inCd, and none shows the life bar.
  const bool shown = state && !togAward->IsOn(), down = shown && CooldownLeft(state->id) > 0;
  inFight->SetActive(shown && !down);
  inCd->SetActive(down);
}

// Returns the cooldown left, or 0 without a state, so that the caller can go on from it. The
// member pointers let each page choose which name stands on which block.
float LiveBossView::ShowLife(const Ptr<MartialArtBossVo>& state, std::string MartialArtBossVo::*nameWhileDown,
                             std::string MartialArtBossVo::*nameWhileUp) const {
  ShowBlock(state);
  if (!state) return 0;
  const auto orNobody = [](const std::string& name) { return name.empty() ? Localized(16600001) : name; };
  const float left = CooldownLeft(state->id);
  hitFirstName1->SetText(orNobody((*state).*nameWhileDown));
  hitFirstName2->SetText(orNobody((*state).*nameWhileUp));
  if (left <= 0) {
    // A maximum of 0 gives an empty bar instead of a division by zero. The bar is left alone
    // during a cooldown, when its block is hidden. A share of 0.256 reads as 26%.
    const float share = state->maxHp == 0 ? 0 : state->hp / state->maxHp;
    hpFill->SetFillAmount(share);
    hpNum->SetText(Format("{0}%", ToInt(Round(share * 100))));
  }
  return left;
}

// While locked, the tip stands in place of both the fight button and the revival button.
void LiveBossView::ShowLevelGate(bool locked, const std::string& tip) const {
  tips2->SetText(tip);
  ShowPart(tips2, locked);
  fightBtn->SetActive(!locked);
  ShowPart(revivalBtn, !locked);
}

void BossGroupToggle::Fields(Binder& b) {
  b.Part(toggle, "");
  b.Part(background, "Background");
  b.Part(labelOff, "Background/Label");
  b.Part(checkmark, "Checkmark");
  b.Part(labelOn, "Checkmark/Label");
  b.Part(red, "Red");
}

// Each of the two faces that ShowOn swaps has its own label, so both need the text.
void BossGroupToggle::SetLabel(const std::string& label) const {
  labelOff->SetText(label);
  labelOn->SetText(label);
}

void BossGroupToggle::ShowOn(bool on) const {
  background->SetActive(!on);
  checkmark->SetActive(on);
}

void BossGroupToggles::Bind(Binder& b) {
  b.Part(vipToggle, "vipToggle/Toggle");
  b.Part(vipToggleParent, "vipToggle/layout");
}

// Can be called again with other groups, as the former copies are removed first. It switches no
// toggle on, so the caller has to make the first choice.
void BossGroupToggles::InitVipToggle(const std::vector<int>& groups, const std::function<void(int group)>& chosen) {
  const auto parent = RefTo(&vipToggleParent->Node());
  // The template stands beside the layout and not in it, so clearing the layout leaves it there to
  // copy. It is hidden, which is why each copy is activated below.
  HideParts(vipToggle);
  SceneNodeUtility::removeAllChild(parent);
  vipToggles.clear();
  for (const int group : groups) {
    const auto copy = SceneNode::Copy(RefTo(&vipToggle->Node()), parent)->Get<BossGroupToggle>();
    copy->Node().SetName(std::to_string(group));
    copy->Node().SetActive(true);
    copy->red->SetActive(false);
    copy->ShowOn(false);
    copy->toggle->SetGroup(vipToggleParent);
    copy->toggle->changed.Add([self = copy.Get(), group, chosen](bool on) {
      self->ShowOn(on);
      // Changing the group raises this on two toggles, the one that goes off and the one that
      // comes on. Only the latter reports its group.
      if (on) chosen(group);
    });
    vipToggles.push_back(copy);
  }
}

}  // namespace G
