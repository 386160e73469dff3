/*
 * Shows the current step of a track of boss kills: the task, the progress, the rewards and the
 * recommended targets. The step and its progress live in the proxy, and nothing is drawn until
 * both are there. Showing the page binds the buttons and draws once; later notifications draw
 * again.
 */
#include "features/bosses/rewards/BossRewardMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/BossRewardPo.h"
#include "config/records/MartialArtBossPo.h"
#include "config/records/NewMonsterPo.h"
#include "features/bosses/BossNotes.h"
#include "features/bosses/BossRewardProxy.h"
#include "features/bosses/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "net/messages/Bosses.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/UIUtils.h"

namespace G {

void BossRewardTarget::Fields(Binder& b) {
  b.Part(icon, "mask/icon");
  b.Part(name, "name");
}

void BossRewardView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(TxtDes, "Des");
  b.Part(RecommendItem, "Recommend/item");
  b.Part(RecommendGrid, "Recommend/Grid");
  b.Part(RewardGrid, "Reward/Grid");
  b.Part(BtnGoing, "BtnGoing");
  b.Part(BtnGet, "BtnGet");
}

void BossRewardView::ShowRecommended(const std::vector<int>& monsters) const {
  // The bound target serves only as a pattern: it is hidden itself, and the grid is filled with
  // rows made from it.
  HideParts(RecommendItem);
  const auto prototype = RefTo(&RecommendItem->Node());
  FillRows(RecommendGrid, prototype, static_cast<int>(monsters.size()), [&](SceneNode& item, int i) {
    const auto monster = G::Find<NewMonsterPo>(monsters.at(i));
    const auto target = item.Get<BossRewardTarget>();
    target->icon->SetSprite("NpcImage", monster->smallImg.Text());
    target->name->SetText(monster->name());
  });
}

void BossRewardView::SetBtnGetGray(bool isGray) const { SetGrey(BtnGet, isGray); }

BossRewardMediator::BossRewardMediator() : WindowMediator("BossRewardMediator") {
  On(NotificationConstant::SHOW_BOSSREWARD_VIEW, &BossRewardMediator::Show);
  On(NotificationConstant::UPDATE_BOSSREWARD_VIEW, &BossRewardMediator::Update, When::Live);
  On(NotificationConstant::HIDE_BOSSREWARD_VIEW, &BossRewardMediator::Hide);
}

void BossRewardMediator::Show(const Ref<SceneNode>& page) {
  view.Adopt(page);
  Click(view->BtnGoing, [] { BossRewardProxy::Instance().OnClickBtnGoing(); });
  Click(view->BtnGet, Claim);
  Update();
}

void BossRewardMediator::Update() {
  const auto& track = BossRewardProxy::Instance();
  // Without a step or its progress the page stays as it is. What follows, Description included,
  // uses both unchecked.
  if (!track.CurBossRewardItem || !track.Progress()) return;
  const auto step = track.CurBossRewardItem->Table;
  view->TxtDes->SetText(Description());
  UIUtils::SetItemsByListIdNumber(StringUtil::GetIdNumberVoList(step->taskReward), view->RewardGrid, 1);
  view->ShowRecommended(StringUtil::SplitInt1(step->recommend));
  // State 0 is the one in which Claim lets a request through, so the button is grey there just as
  // long as the goal isn't reached.
  if (track.Progress()->state == 0) view->SetBtnGetGray(!track.IsReached());
}

std::string BossRewardMediator::Description() {
  constexpr int kFirstTypeName = 21900067;
  const auto& track = BossRewardProxy::Instance();
  // The meaning of the value depends on the type of task: a level for kBossesOfLevel, a monster id
  // for kOneBoss.
  const auto& [row, value, needed] = *track.CurBossRewardItem;
  const int kills = track.Progress()->progress;
  if (row->taskType == BossRewardProxy::kBossesOfLevel) {
    return Localized(40300001, RoleInfoProxy::GetRankLevelStrByLv(value), kills, needed);
  }
  if (row->taskType != BossRewardProxy::kOneBoss) return "";
  const auto monster = Find<NewMonsterPo>(value);
  const auto boss = BossRewardProxy::TrialOf(value);
  // The names of the types have consecutive text ids, the first for type 1: type 3 gives 21900067
  // + 3 - 1 = 21900069. A boss without a trial leaves that name empty.
  return Localized(40300002, boss ? Localized(kFirstTypeName + boss->type - 1) : "", monster->name(),
                   RoleInfoProxy::GetRankLevelStrByLv(monster->lv), kills, needed);
}

void BossRewardMediator::Claim() {
  const auto& track = BossRewardProxy::Instance();
  // Checked at the click itself, whatever the button looks like. Once the state has left 0,
  // another click sends nothing.
  if (track.IsReached() && track.Progress()->state == 0) BossRewardProxy::OnClickBtnGet();
}

}  // namespace G
