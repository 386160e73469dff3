#include "features/pvp/crossserver/KuafuBattleInfoView.h"

#include "config/StaticGroup.h"
#include "config/define/MapType.h"
#include "config/helpers/GameApp.h"
#include "config/records/GameSystemPo.h"
#include "config/records/NewMonsterPo.h"
#include "engine/scene/Clock.h"
#include "engine/widgets/Slider.h"
#include "features/items/widgets/ItemCell.h"
#include "features/pvp/KuafuBattleProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/images/NumberAtlasUtility.h"
#include "util/DayWindows.h"
#include "util/Numbers.h"
#include "world/scene/SceneController.h"

namespace G {

void KuafuBattleInfoScoreItem::Fields(Binder& b) {
  b.Part(txtName, "NameText");
  b.Part(slider, "Slider");
  b.Part(guild1, "Slider/Fill Area/Fill/Guild1");
  b.Part(guild2, "Slider/Fill Area/Fill/Guild2");
  b.Part(blue, "Blue");
  b.Part(red, "Red");
  b.Part(btnGo, "GoButton");
}

void KuafuBattleInfoScoreItem::Created() {
  HideParts(blue, red);
  Click(btnGo,
        [this] { SceneController::autoFindRoad(MapType::TYPE_NPC, SceneController::curScenePo->id, monsterTempId_); });
}

void KuafuBattleInfoScoreItem::SetData(int monsterTempId) {
  monsterTempId_ = monsterTempId;
  txtName->SetText(Find<NewMonsterPo>(monsterTempId)->name());
}

void KuafuBattleInfoScoreItem::ShowProgress() {
  constexpr int kHeld = 100;
  const auto& model = KuafuBattleProxy::Instance();
  const KuafuBattleProgressVo* point = model.dictKuafuBattleProgress.Find(monsterTempId_);
  const int progress = point ? point->progress : 0;
  const bool byBlue = point && point->guildKey == model.battle.guildKey1;
  const bool byRed = point && !byBlue && point->guildKey == model.battle.guildKey2;
  slider->SetValue(static_cast<float>(progress));
  ShowPart(guild1, byBlue);
  ShowPart(guild2, byRed);
  ShowPart(blue, byBlue && progress >= kHeld);
  ShowPart(red, byRed && progress >= kHeld);
}

void KuafuBattleInfoView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtBlueName, "GangInfo/Bg/txtBlueName");
  b.Part(txtBlueScore, "GangInfo/Bg/txtBlueScore1");
  b.Part(txtRedName, "GangInfo/Bg/txtRedName");
  b.Part(txtRedScore, "GangInfo/Bg/txtRedScore1");
  b.Part(txtTarget, "GangInfo/Bg/TargetText");
  b.Part(btnLeave, "Button_Quit");
  b.Part(txtTime, "Button_Quit/Text_Time");
  b.Part(tranPlayerInfo, "PlayerInfo");
  b.Part(scoreItem, "PlayerInfo/scoreItem");
  b.Part(btnArrow, "PlayerInfo/btnArrow");
  b.Part(arrow, "PlayerInfo/btnArrow/Arrow");
  b.Part(movePanel, "PlayerInfo/move");
  b.Part(countDownPanel, "CountDown");
  b.Part(countDownNumber, "CountDown/Number");
  b.Part(txtBlueGangName, "CountDown/txtBlueName");
  b.Part(txtRedGangName, "CountDown/txtRedName");
  b.Part(txtBluePlayerCount, "CountDown/txtBluePlayerCount");
  b.Part(txtRedPlayerCount, "CountDown/txtRedPlayerCount");
  b.Part(goResult, "ResultCanvas");
  b.Part(txtResultBlueName, "ResultCanvas/Result/txtBlueName");
  b.Part(txtResultBlueScore, "ResultCanvas/Result/txtBlueScore1");
  b.Part(txtResultRedName, "ResultCanvas/Result/txtRedName");
  b.Part(txtResultRedScore, "ResultCanvas/Result/txtRedScore1");
  b.Part(imgResultV, "ResultCanvas/Result/V");
  b.Part(imgResultL, "ResultCanvas/Result/L");
  b.Parts(listItemCell, "ResultCanvas/Result/ItemCell{0}", 1, 5);
}

void KuafuBattleInfoView::Created() {
  BaseUIView::Created();
  goResult->Transform().SetLocalPosition({});
  HideParts(goResult, countDownPanel);
  KitLite::SetAbnormalScreenFunc([this](bool wide) {
    const Vector3 place = tranPlayerInfo->Transform().LocalPosition();
    if (wide) tranPlayerInfo->Transform().SetLocalPosition({kEdge, place.y, place.z});
  });
}

void KuafuBattleInfoView::AddPoint(int monsterTempId) {
  const auto row = SceneNode::Copy(RefTo(&scoreItem->Node()), movePanel);
  listScoreItem.push_back(row->Get<KuafuBattleInfoScoreItem>());
  listScoreItem.back()->SetData(monsterTempId);
  row->SetActive(true);
}

void KuafuBattleInfoView::SlidePoints() {
  constexpr float kSeconds = 0.5f;
  const Vector2 pivot = movePanel->Rect()->Pivot();
  movePanel->Rect()->SetPivot({1 - pivot.x, pivot.y});
  tweenArrowRotate.Kill();
  tweenArrowRotate = engine::Tween::RotateLocal(arrow, {0, 0, pivot.x * 180 + 90}, kSeconds);
  tweenArrow.Kill();
  tweenArrow = engine::Tween::MoveLocal(movePanel, engine::Axis::X, pivot.x == 1 ? 0 : -kEdge, kSeconds);
}

void KuafuBattleInfoView::ShowCountDown(int seconds) {
  const auto& battle = KuafuBattleProxy::Instance().battle;
  const Str players = Localized(22500227);
  countDownPanel->SetActive(true);
  txtBlueGangName->SetText(battle.guildName1);
  txtRedGangName->SetText(battle.guildName2);
  txtBluePlayerCount->SetText(Format("{0}{1}", battle.playerCount1, players));
  txtRedPlayerCount->SetText(Format("{0}{1}", battle.playerCount2, players));
  countTime = static_cast<float>(seconds);
  updateDisplayTime(seconds);
}

void KuafuBattleInfoView::UpdateInternal() {
  if (countTime <= 0) return;
  countTime = std::max(countTime - Clock::DeltaTime(), 0.0f);
  updateDisplayTime(ToInt(countTime));
  countDownPanel->SetActive(countTime > 0);
}

void KuafuBattleInfoView::updateDisplayTime(int seconds) {
  if (std::exchange(lastTime, seconds) == seconds) return;
  SceneNodeUtil::removeAllChild(countDownNumber);
  setParent(NumberAtlasUtility::GetAssembledNumberNew("NewGangBattleNumber", {}, "banghuizhan_shuzia", seconds),
            countDownNumber);
}

void KuafuBattleInfoView::ShowLeftTime() {
  const auto windows = DayWindows(G::Find<GameSystemPo>(KuafuBattleProxy::kActivity)->openTime);
  if (windows.empty()) return;
  const std::int64_t left = (windows.back().end * 60'000LL - GameApp::getDateTime().OfDay()) / 1000;
  txtTime->SetText(Format("{0}:{1:00}", left / 60 % 60, std::max<std::int64_t>(left % 60, 0)));
}

}  // namespace G
