#include "features/guildbattles/battle/NewGangBattleSceneView.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/BattleParameterPo.h"
#include "config/records/NewMonsterPo.h"
#include "engine/assets/Sprite.h"
#include "engine/scene/Clock.h"
#include "features/appearance/DecorateOverProxy.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/images/NumberAtlasUtility.h"
#include "util/Numbers.h"

namespace G {

void NewGangBattleSceneLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(txtName, "txtName");
  b.Part(txtScore, "txtScore");
}

void NewGangBattleSceneLoopItem::ScrollCellContent(const List<Any>& obj) {
  const auto player = obj.at(1).As<Ptr<GangBattlePlayer>>();
  txtName->SetText(Format("{0}.{1}", obj.at(0).As<int>() + 1, player->roleName));
  txtScore->SetText(std::to_string(player->score));
}

void NewGangBattleSceneView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtBlueName, "GangInfo/Bg/txtBlueName");
  b.Part(txtBlueScore, "GangInfo/Bg/txtBlueScore1");
  b.Part(txtRedName, "GangInfo/Bg/txtRedName");
  b.Part(txtRedScore, "GangInfo/Bg/txtRedScore1");
  b.Part(btnLeave, "Button_Quit");
  b.Part(txtTime, "Button_Quit/Text_Time");

  b.Part(tranPlayerInfo, "PlayerInfo");
  b.Part(btnArrow, "PlayerInfo/btnArrow");
  b.Part(arrow, "PlayerInfo/btnArrow/Arrow");
  b.Part(btnDetail, "PlayerInfo/btnDetail");
  b.Part(movePanel, "PlayerInfo/move");
  b.Rows<NewGangBattleSceneLoopItem>(scrollRect, "PlayerInfo/move/Loop Vertical Scroll Rect");
  b.Part(txtMyRank, "PlayerInfo/move/myItem/txtName");
  b.Part(txtMyScore, "PlayerInfo/move/myItem/txtScore");
  b.Part(btnDetail2, "PlayerInfo/move/btnInfo2");
  b.Part(btnGetReward, "PlayerInfo/move/btnScore");
  b.Part(txtReward, "PlayerInfo/move/btnScore/Text");
  b.Part(rewardEffect, "PlayerInfo/move/btnScore/Effect");

  b.Part(killPanel, "KillInfo");
  b.Part(killer.frame, "KillInfo/HeadKill");
  b.Part(killer.head, "KillInfo/HeadKill/Head");
  b.Part(killer.name, "KillInfo/txtNameKill");
  b.Part(victim.frame, "KillInfo/HeadBeKill");
  b.Part(victim.head, "KillInfo/HeadBeKill/Head");
  b.Part(victim.name, "KillInfo/txtNameBeKill");
  b.Part(killNumberParent, "KillInfo/KillCount");
  b.Part(killNumber, "KillInfo/KillCount/Number");
  b.Part(killArrow, "KillInfo/Arrow");
  b.Part(killBlue, "KillInfo/KillBlue");
  b.Part(killRed, "KillInfo/KillRed");

  b.Part(countDownPanel, "CountDown");
  b.Part(txtBlueGangName, "CountDown/txtBlueName");
  b.Part(txtRedGangName, "CountDown/txtRedName");
  b.Part(txtBluePlayerCount, "CountDown/txtBluePlayerCount");
  b.Part(txtRedPlayerCount, "CountDown/txtRedPlayerCount");
  b.Part(countDownNumber, "CountDown/Number");
}

void NewGangBattleSceneView::Created() {
  constexpr int kHalfLengthRow = 24;
  constexpr float kWideScreenMargin = 55;
  BaseUIView::Created();
  HideParts(killPanel, countDownPanel);
  for (Portrait* portrait : {&killer, &victim}) portrait->plainFrame = portrait->frame->GetSprite();
  starts_ = NewGangBattleProxy::StartsOfHalves();
  halfLength_ = NewGangBattleProxy::Setting(kHalfLengthRow).value;
  KitLite::SetAbnormalScreenFunc([this](bool wide) {
    const Vector3 place = tranPlayerInfo->Transform().LocalPosition();
    if (wide) tranPlayerInfo->Transform().SetLocalPosition({kWideScreenMargin, place.y, place.z});
  });
}

void NewGangBattleSceneView::Frame() {
  PlayKills();
  if (countTime > 0) {
    countTime = std::max(countTime - Clock::DeltaTime(), 0.0f);
    updateDisplayTime(ToInt(countTime));
    countDownPanel->SetActive(countTime > 0);
  }
  ShowTimeLeft();
}

void NewGangBattleSceneView::FoldPlayers() {
  constexpr float kSeconds = 0.5f;
  ShowPart(btnDetail, !btnDetail->Node().Active());
  const Vector2 pivot = movePanel->Rect()->Pivot();
  movePanel->Rect()->SetPivot({1 - pivot.x, pivot.y});
  tweenArrowRotate.Kill();
  tweenArrow.Kill();
  tweenArrowRotate = engine::Tween::RotateLocal(arrow, {0, 0, pivot.x * 180 + 90}, kSeconds);
  tweenArrow = engine::Tween::MoveLocal(movePanel, engine::Axis::X, 0, kSeconds);
}

void NewGangBattleSceneView::PlayKills() {
  if (time > 0) {
    time -= Clock::DeltaTime();
    killArrow->SetFillAmount(kKillSeconds - time);
    killPanel->SetActive(time > 0);
  } else if (!gangKillQueue.empty()) {
    const GangKill kill = gangKillQueue.front();
    gangKillQueue.pop_front();
    ShowKill(kill);
  }
}

// One with somebody unknown in it is skipped.
void NewGangBattleSceneView::ShowKill(const GangKill& kill) {
  constexpr float kDigitSpace = -18;
  auto& model = NewGangBattleProxy::Instance();
  const bool ofPlayer = kill.typeOrKillNum >= 0;
  const auto winner = model.PlayerOf(kill.killId), loser = model.PlayerOf(kill.beKillId);
  if (!winner || (ofPlayer && !loser)) return;
  const bool byBlue = model.IsBlue(*winner);
  if (ofPlayer) {
    ShowPortrait(victim, *loser);
    DrawNumber(killNumber, kill.typeOrKillNum, kDigitSpace);
  } else {
    const auto monster = G::Find<NewMonsterPo>(model.GetMonsterIdByCamp(kill.beKillId, !byBlue));
    if (!monster) return;
    victim.name->SetText(monster->name());
  }
  ShowPortrait(killer, *winner);
  killBlue->SetActive(byBlue);
  killRed->SetActive(!byBlue);
  ShowPart(victim.frame, ofPlayer);
  ShowPart(killNumberParent, ofPlayer);
  ShowPart(killArrow, ofPlayer);
  killArrow->SetFillAmount(0);
  killPanel->SetActive(true);
  time = kKillSeconds;
}

void NewGangBattleSceneView::ShowPortrait(const Portrait& portrait, const GangBattlePlayer& player) {
  SchoolHead(portrait.head, player.clan);
  portrait.name->SetText(player.roleName);
  // A player without a frame would keep that of the one before.
  portrait.frame->SetSprite(portrait.plainFrame);
  DecorateOverProxy::SetDecoIconByRoleId(player.roleId, portrait.frame, {});
}

void NewGangBattleSceneView::CountDownToStart() {
  constexpr int kCountDownRow = 27;
  const int now = SecondOfDay(), length = NewGangBattleProxy::Setting(kCountDownRow).value;
  for (const int start : starts_) {
    if (start < now && now < start + length) ShowCountDown(start + length - now);
  }
}

void NewGangBattleSceneView::ShowCountDown(int seconds) {
  countDownPanel->SetActive(true);
  txtBlueGangName->SetText(NewGangBattleProxy::Instance().blueGuildName);
  txtRedGangName->SetText(NewGangBattleProxy::Instance().redGuildName);
  ShowPlayerCounts();
  countTime = static_cast<float>(seconds);
  updateDisplayTime(seconds);
}

void NewGangBattleSceneView::ShowPlayerCounts() {
  const auto [blue, red] = NewGangBattleProxy::Instance().GetPlayerCount();
  txtBluePlayerCount->SetText(Format("{0}人", blue));
  txtRedPlayerCount->SetText(Format("{0}人", red));
}

void NewGangBattleSceneView::updateDisplayTime(int seconds) {
  if (std::exchange(lastTime, seconds) != seconds) DrawNumber(countDownNumber, seconds, 0);
}

void NewGangBattleSceneView::ShowTimeLeft() {
  const int now = SecondOfDay(), firstEnd = starts_.front() + halfLength_;
  const int left = std::max((now <= firstEnd ? firstEnd : starts_.back() + halfLength_) - now, 0);
  txtTime->SetText(Format("{0:00}:{1:00}", left / 60, left % 60));
}

void NewGangBattleSceneView::DrawNumber(const Ref<SceneNode>& holder, int number, float space) {
  SceneNodeUtil::removeAllChild(holder);
  setParent(NumberAtlasUtility::GetAssembledNumberNew("NewGangBattleNumber", {}, "banghuizhan_shuzia", number, space),
            holder);
}

int NewGangBattleSceneView::SecondOfDay() { return static_cast<int>(GameApp::getDateTime().OfDay() / 1000); }

}  // namespace G
