/*
 * Draws the panel of the running battle and moves it along frame by frame. Kills wait in a queue
 * and are shown one at a time, two seconds each. The clocks are worked out anew from the time of
 * day and the starts of the two halves, so they hold no count that could drift. Created has to run
 * before the clocks and portraits are used, as it loads the starts, the length of a half and the
 * plain frames.
 */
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
  // The base class binds the parts that are used here without a line below, such as the guild
  // names, the player counts and txtTime.
  GuildBattleView::Fields(b);
  b.Part(btnDetail, "PlayerInfo/btnDetail");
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
}

void NewGangBattleSceneView::Created() {
  constexpr int kHalfLengthRow = 24;
  GuildBattleView::Created();
  HideParts(killPanel);
  // Taken before the first portrait is drawn, while the frames still carry the template's own
  // sprite. ShowPortrait goes back to it for each player.
  for (Portrait* portrait : {&killer, &victim}) portrait->plainFrame = portrait->frame->GetSprite();
  starts_ = NewGangBattleProxy::StartsOfHalves();
  halfLength_ = NewGangBattleProxy::Setting(kHalfLengthRow).value;
}

void NewGangBattleSceneView::Frame() {
  PlayKills();
  RunCountDown();
  ShowTimeLeft();
}

void NewGangBattleSceneView::FoldPlayers() {
  ShowPart(btnDetail, !btnDetail->Node().Active());
  SlideList(0);
}

void NewGangBattleSceneView::PlayKills() {
  if (time > 0) {
    time -= Clock::DeltaTime();
    // The arrow fills during the first of the two seconds: with 1.5 seconds left it is at 0.5, and
    // with 1 left it is full.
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
    // The monster belongs to the other side than the killer, hence the negated flag.
    const auto monster = G::Find<NewMonsterPo>(model.GetMonsterIdByCamp(kill.beKillId, !byBlue));
    if (!monster) return;
    victim.name->SetText(monster->name());
  }
  ShowPortrait(killer, *winner);
  killBlue->SetActive(byBlue);
  killRed->SetActive(!byBlue);
  // A monster has just a name here. Its portrait, the number and the arrow are hidden, and must be
  // shown again for the next player.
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
    // With a start at 72000 and a length of 30, opening the panel at 72010 counts down from 20.
    // Someone who comes at 72030 or later sees no countdown.
    if (start < now && now < start + length) ShowCountDown(start + length - now);
  }
}

void NewGangBattleSceneView::ShowCountDown(int seconds) {
  const auto& model = NewGangBattleProxy::Instance();
  StartCountDown(seconds, model.blueGuildName, model.redGuildName);
  ShowPlayerCounts();
}

void NewGangBattleSceneView::ShowPlayerCounts() {
  const auto [blue, red] = NewGangBattleProxy::Instance().GetPlayerCount();
  txtBluePlayerCount->SetText(Format("{0}人", blue));
  txtRedPlayerCount->SetText(Format("{0}人", red));
}

void NewGangBattleSceneView::ShowTimeLeft() {
  const int now = SecondOfDay(), firstEnd = starts_.front() + halfLength_;
  // With starts at 72000 and 73000 and halves of 900 seconds, 72300 gives 600, shown as 10:00. In
  // the break, at 72950, it counts to the end of the second half: 950, or 15:50. After 73900 it
  // stays at 00:00.
  const int left = std::max((now <= firstEnd ? firstEnd : starts_.back() + halfLength_) - now, 0);
  txtTime->SetText(Format("{0:00}:{1:00}", left / 60, left % 60));
}

// Milliseconds are cut to whole seconds, the unit of starts_ and halfLength_.
int NewGangBattleSceneView::SecondOfDay() { return static_cast<int>(GameApp::getDateTime().OfDay() / 1000); }

}  // namespace G
