/*
 * Lists bosses with the state of their first kill and shows, for the selected one, the rewards for
 * the server and for the player. The view keeps the selected monster id; the rows read it to mark
 * themselves and change it through a callback that the mediator sets. Selecting refills the
 * rewards and the panel, while a later update redraws only the rows and the states. A claim just
 * sends a request and changes nothing on the page by itself.
 */
#include "features/bosses/rewards/BossFirstKillMediator.h"

#include "config/StaticGroup.h"
#include "config/records/BossFirstKillPo.h"
#include "config/records/DungeonPo.h"
#include "config/records/MartialArtBossPo.h"
#include "config/records/NewMonsterPo.h"
#include "engine/widgets/LoopList.h"
#include "features/bosses/BossNotes.h"
#include "features/bosses/OwnNotes.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"

namespace G {

// The level is the one needed for the dungeon of the boss's trial. Without a trial or a row for
// its dungeon the text is empty.
static std::string FirstKillLevel(const BossFirstKillVo& boss) {
  const auto dungeon = boss.trial ? Find<DungeonPo>(boss.trial->dungeonId) : Row<DungeonPo>();
  return dungeon ? RoleInfoProxy::GetRankLevelStrByLv(dungeon->needLv) : "";
}

void BossFirstKillItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(imgBoss, "imgBoss");
  b.Part(kill, "Kill");
  b.Part(select, "Select");
  b.Part(red, "Red");
  b.Part(name, "NameBG/name");
  b.Part(level, "NameBG/level");
}

void BossFirstKillItem::ScrollCellContent(const List<Any>& obj) {
  using State = BossFirstKillGetState;
  const auto boss = obj.at(1).As<Ptr<BossFirstKillVo>>();
  // Shown or hidden on each fill, since the row may be filled again for another boss and would
  // otherwise keep the former picture.
  ShowPart(imgBoss, bool(boss->trial));
  if (boss->trial) imgBoss->SetSprite("MonsterImage", boss->trial->bossImg.Text());
  name->SetText(Find<NewMonsterPo>(boss->id)->name());
  level->SetText(FirstKillLevel(*boss));
  // Both states mean that the boss has been killed; they differ in whether the reward was taken.
  kill->SetActive(boss->serverState == State::CanGet || boss->serverState == State::AlreadyGet);
  // The page is found by going up the tree, so a row must stand under its view when it is filled.
  const auto page = Node().Above<BossFirstKillView>();
  select->SetActive(boss->id == page->selected);
  red->SetActive(boss->IsRed());
  Click(RefTo(&Node()), [page, id = boss->id] { page->select(id); });
}

void BossFirstKillView::RewardLine::Bind(Binder& b, const std::string& path) {
  b.EachChild(rewards, path + "/Rewards", 4);
  b.Part(btnGet, path + "/btnGetAward");
  b.Part(cantGet, path + "/cantGet");
  b.Part(alreadyGet, path + "/alreadyGet");
}

// Exactly one of the three parts is visible. A state that is neither CanGet nor CantGet counts as
// already taken.
void BossFirstKillView::RewardLine::Show(BossFirstKillGetState state) const {
  const bool ready = state == BossFirstKillGetState::CanGet, notYet = state == BossFirstKillGetState::CantGet;
  ShowPart(btnGet, ready);
  cantGet->SetActive(notYet);
  alreadyGet->SetActive(!ready && !notYet);
}

void BossFirstKillView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<BossFirstKillItem>(scrollRect, "BG/Loop");
  b.Part(goNoOneKill, "BG/FirstKill/NoOneKill");
  b.Part(goOneKill, "BG/FirstKill/OneKill");
  b.Part(txtKiller, "BG/FirstKill/OneKill/Text");
  server.Bind(b, "BG/FirstKill/Server");
  personal.Bind(b, "BG/FirstKill/Personal");
  b.Part(btnGoto, "BG/FirstKill/Goto/Button");
  b.Part(txtBoss, "BG/FirstKill/Goto/Text");
}

BossFirstKillMediator::BossFirstKillMediator() : WindowMediator(NAME) {
  On(NotificationConstant::SHOW_BOSS_FIRST_KILL_VIEW, &BossFirstKillMediator::ShowView);
  On(NotificationConstant::UPDATE_BOSS_FIRST_KILL_VIEW, &BossFirstKillMediator::Update, When::Live);
}

void BossFirstKillMediator::ShowView(const Ref<SceneNode>& page) {
  using Type = BossFirstKillProxy::RewardType;
  view.Adopt(page);
  // Set before the list is filled, because a row calls it unchecked when it is clicked.
  view->select = [this](int boss) { SelectBoss(boss); };
  // The selected id is read at the time of the click, so one binding serves whichever boss is
  // chosen by then.
  Click(view->server.btnGet, [this] { BossFirstKillProxy::SendC2SGetBossFirstKill(view->selected, Type::Server); });
  Click(view->personal.btnGet, [this] { BossFirstKillProxy::SendC2SGetBossFirstKill(view->selected, Type::Personal); });
  Click(view->btnGoto, [this] { GoToBoss(); });
  const auto bosses = BossFirstKillProxy::Instance().GetBossFKList();
  view->scrollRect->ClearCells();
  view->scrollRect->SetRows(bosses);
  // Without bosses nothing is selected, so there is nothing to claim and both buttons go.
  if (bosses.empty()) return HideParts(view->server.btnGet, view->personal.btnGet);
  SelectBoss(bosses.front()->id);
}

void BossFirstKillMediator::SelectBoss(int bossId) {
  const auto boss = BossFirstKillProxy::Instance().GetBoss(bossId);
  // Must come before the cells are refreshed, as each row compares its own id with this one to
  // show the highlight.
  view->selected = bossId;
  view->scrollRect->RefreshCells();
  ShowRewards(view->server.rewards, ReadEntries<Reward>(boss->rewards->serverReward));
  ShowRewards(view->personal.rewards, ReadEntries<Reward>(boss->rewards->personalReward));
  view->txtBoss->SetText(Format("{0}({1})", Find<NewMonsterPo>(bossId)->name(), FirstKillLevel(*boss)));
  UpdatePanelState(*boss);
}

void BossFirstKillMediator::Update() {
  view->scrollRect->RefreshCells();
  // The check covers an id the proxy doesn't know, such as the -1 of a view in which nothing was
  // selected.
  if (const auto boss = BossFirstKillProxy::Instance().GetBoss(view->selected)) UpdatePanelState(*boss);
}

void BossFirstKillMediator::UpdatePanelState(const BossFirstKillVo& boss) const {
  // Each state but CantGet implies a kill, whether or not the reward was fetched, so the killer
  // stays visible after claiming.
  const bool killed = boss.serverState != BossFirstKillGetState::CantGet;
  view->goNoOneKill->SetActive(!killed);
  view->goOneKill->SetActive(killed);
  view->txtKiller->SetText(boss.firstKillPlayerName);
  view->server.Show(boss.serverState);
  view->personal.Show(boss.personalState);
}

void BossFirstKillMediator::GoToBoss() const {
  const auto boss = BossFirstKillProxy::Instance().GetBoss(view->selected);
  // A boss without a trial has no window to lead to, and the click does nothing.
  if (!boss || !boss->trial) return;
  SendNotification(NotificationConstant::OPEN_BOSS_TRIAL, List<int>{boss->trial->type, boss->trial->id});
}

}  // namespace G
