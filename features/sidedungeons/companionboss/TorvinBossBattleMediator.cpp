/*
 * Runs the panel shown inside a companion boss scene, which switches between boss countdowns and
 * the damage ranking. Once opened, the view calls back each frame, and the mediator uses that beat
 * to recheck which half to show and to ask the server for fresh countdowns. The answers go to
 * TorvinBossProxy, whose notifications bring the mediator back to refill the rows. Handlers bound
 * with When::Live use the view's parts directly and so depend on it being open.
 */
#include "features/sidedungeons/companionboss/TorvinBossBattleMediator.h"

#include "config/StaticGroup.h"
#include "config/define/MapType.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/ScenePo.h"
#include "features/bosses/widgets/TopBossInfo.h"
#include "features/role/RoleInfoProxy.h"
#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/sidedungeons/TorvinBossProxy.h"
#include "features/sidedungeons/companionboss/TorvinBossRows.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/Notch.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/RateGate.h"
#include "world/characters/Monster.h"
#include "world/combat/BattleProxy.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneMessage.h"

namespace G {

void TorvinBossBattleView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnQuit, "Button_Quit");
  b.Part(cdPart, "CD");
  b.Part(cdContent, "CD/Scroll View/Viewport/Content");
  b.Part(bossCDItem, "CD/BossCDItem");
  b.Part(txtNum, "CD/NumText");
  b.Part(damagePart, "Damage");
  b.Part(txtBossName, "Damage/NameText");
  b.Rows<TorvinBossDamageItem>(damageList, "Damage/listContainer/List");
  b.Part(myDamageItem, "Damage/MyDamageItem");
  b.Part(zhankai, "Damage/zhankai");
  b.Part(shousuo, "Damage/shousuo");
  b.Part(topBossInfo, "TopBossInfo");
}

void TorvinBossBattleView::Created() {
  BaseUIView::Created();
  // BossCDItem is just the pattern from which RefreshCountdowns fills its rows, so it stays hidden
  // itself.
  HideParts(bossCDItem, topBossInfo);
  damageList->InitRendererList();
  Click(zhankai, [this] { Expand(true); });
  Click(shousuo, [this] { Expand(false); });
  Expand(true);
  Notch::MovePast({cdPart, damagePart});
}

void TorvinBossBattleView::Frame() {
  if (eachFrame) eachFrame();
}

// Folding hides the ranking list and shrinks its frame from 220 to 100 high; of the two buttons,
// the one that undoes the current state is shown.
void TorvinBossBattleView::Expand(bool on) const {
  ShowPart(zhankai, !on);
  ShowPart(shousuo, on);
  ShowPart(damageList, on);
  damagePart->NeedRect().SetSize({240, on ? 220.0f : 100.0f});
}

TorvinBossBattleMediator::TorvinBossBattleMediator() : WindowMediator("TORVINBOSS_BATTLE_MEDIATOR") {
  namespace N = NotificationConstant;
  using Me = TorvinBossBattleMediator;
  On(N::SHOW_TORVINBOSS_BATTLE_VIEW, &Me::Show);
  On(N::UPDATE_TORVINBOSS_CD, &Me::RefreshCountdowns, When::Live);
  On(N::UPDATE_TORVINBOSS_DAMAGE, &Me::RefreshDamage, When::Live);
  On(N::HIDE_TORVINBOSS_BATTLE_VIEW, &Me::Close);
  On(N::SHOW_BOSS_INFO_BAR, &Me::ShowBossBar, When::Live);
  On(N::MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK, &Me::ShowQuit, When::Live);
}

void TorvinBossBattleMediator::Show() {
  view.Open({.path = TorvinBossBattleView::kTemplate, .layer = CanvasLayerOption::Dynamic},
            [this](TorvinBossBattleView& v, bool) {
              Click(v.btnQuit, [] { Message::SceneMessage::RequestMapTeleport(MapType::SCENE_MAINCITY); });
              // Set before the first request, so the periodic refresh runs from the opening on.
              v.eachFrame = [this] { OnFrame(); };
              AskForCountdowns();
              RefreshPanel();
            });
}

void TorvinBossBattleMediator::OnFrame() {
  // Counted in frames, so the pace follows the frame rate: at 60 frames a second the panel is
  // refreshed every second and the server asked every five.
  constexpr int kRefreshEvery = 60, kAskEvery = 300;
  if (EveryNth(kRefreshEvery)) RefreshPanel();
  if (EveryNth(kAskEvery)) AskForCountdowns();
}

void TorvinBossBattleMediator::AskForCountdowns() {
  if (SceneController::curScenePo) TorvinBossProxy::SendC2STorvinBossCDMsg(SceneController::curScenePo->id);
}

// A stored ranking is not enough, as it can outlast the fight it belongs to: the player must also
// be in battle and the ranked monster must be among the scene's objects, whose entries may be
// null.
bool TorvinBossBattleMediator::IsFightingRankedBoss() {
  const auto& model = TorvinBossProxy::Instance();
  const auto scene = SceneController::Instance();
  if (!BattleProxy::inBattle() || model.listDamageRank.empty() || !scene) return false;
  return std::ranges::any_of(scene->objDic, [&](const auto& entry) {
    const auto monster = entry.second ? entry.second->template As<Monster>() : Ref<Monster>();
    return monster && monster->monsterPo->id == model.monsterTempId;
  });
}

// The two halves exclude each other. This is repeated on a timer because battle state and scene
// objects can change without a countdown or ranking message.
void TorvinBossBattleMediator::RefreshPanel() {
  const bool fighting = IsFightingRankedBoss();
  view->txtNum->SetText(TorvinBossProxy::Instance().CountText());
  view->damagePart->SetActive(fighting);
  view->cdPart->SetActive(!fighting);
}

void TorvinBossBattleMediator::RefreshCountdowns() {
  constexpr int kMostBosses = 8;
  RefreshPanel();
  const auto bosses = TorvinBossProxy::BossesOf(SceneController::curScenePo->id);
  // Rows follow the config order of the scene's bosses and stop at eight, so ten bosses would show
  // the first eight.
  FillRows(view->cdContent, RefTo(&view->bossCDItem->Node()), std::min(static_cast<int>(bosses.size()), kMostBosses),
           [&](SceneNode& row, int i) { row.Get<TorvinBossCDItem>()->Show(bosses.at(i)); });
}

void TorvinBossBattleMediator::RefreshDamage() {
  const auto& model = TorvinBossProxy::Instance();
  const auto monster = Find<NewMonsterPo>(model.monsterTempId);
  RefreshPanel();
  view->txtBossName->SetText(monster ? monster->name() : Str());
  // The list receives indexes into listDamageRank, not the entries: three entries give 0, 1, 2.
  // The player's own row takes the same kind of index, found by role id.
  std::vector<int> places;
  for (int i = 0; i < std::ssize(model.listDamageRank); ++i) {
    places.push_back(i);
    if (model.listDamageRank.at(i).roleId == MyRole().roleid) view->myDamageItem->Show(i);
  }
  view->damageList->SetDataProvider(std::move(places));
}

void TorvinBossBattleMediator::ShowBossBar(int uid) { view->topBossInfo->ShowBossInfo(uid); }

void TorvinBossBattleMediator::ShowQuit(bool shown) {
  ShowPart(view->btnQuit, shown);
  view->topBossInfo->SwitchMenuButton(shown);
}

}  // namespace G
