/*
 * Binds and paints the battle window: a row for each capture point, the count-down with its player
 * counts, the time left and the parts of the result. A row stores just its monster id and looks up
 * its progress in KuafuBattleProxy each time it is painted, so rows can be refreshed in any order.
 * Created of both classes touches parts that Fields binds, so binding has to come first.
 */
#include "features/pvp/crossserver/KuafuBattleInfoView.h"

#include "config/StaticGroup.h"
#include "config/define/MapType.h"
#include "config/records/NewMonsterPo.h"
#include "engine/widgets/Slider.h"
#include "features/activities/YULActivityProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/pvp/KuafuBattleProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/Notch.h"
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
  Click(btnGo, [this] {
    // The id is read when the button is pressed, not when the handler is bound, so SetData may run
    // after Created.
    SceneController::autoFindRoad({MapType::TYPE_NPC, SceneController::curScenePo->id, monsterTempId_});
  });
}

void KuafuBattleInfoScoreItem::SetData(int monsterTempId) {
  monsterTempId_ = monsterTempId;
  txtName->SetText(Find<NewMonsterPo>(monsterTempId)->name());
}

// A point without an entry in the proxy counts as free, with an empty slider and no colours. If
// the first guild has 60, the blue fill shows but no holder; from 100 on the blue holder mark
// shows as well.
void KuafuBattleInfoScoreItem::ShowProgress() {
  constexpr int kHeld = 100;
  const auto& model = KuafuBattleProxy::Instance();
  const KuafuBattleProgressVo* point = model.dictKuafuBattleProgress.Find(monsterTempId_);
  const int progress = point ? point->progress : 0;
  const bool byBlue = point && point->guildKey == model.battle.guildKey1;
  // Excluding blue keeps the sides apart even if both guild keys are equal, so a point never shows
  // two colours.
  const bool byRed = point && !byBlue && point->guildKey == model.battle.guildKey2;
  slider->SetValue(static_cast<float>(progress));
  ShowPart(guild1, byBlue);
  ShowPart(guild2, byRed);
  ShowPart(blue, byBlue && progress >= kHeld);
  ShowPart(red, byRed && progress >= kHeld);
}

void KuafuBattleInfoView::Fields(Binder& b) {
  GuildBattleView::Fields(b);
  b.Part(txtTarget, "GangInfo/Bg/TargetText");
  b.Part(scoreItem, "PlayerInfo/scoreItem");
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
  GuildBattleView::Created();
  // Puts the result panel at its parent's origin, wherever the template keeps it, and hides it
  // until the mediator has a result to show.
  goResult->Transform().SetLocalPosition({});
  HideParts(goResult);
}

void KuafuBattleInfoView::AddPoint(int monsterTempId) {
  // The template row is only copied and never joins listScoreItem, so ShowProgress doesn't reach
  // it. The copy is activated last, when its name is already set.
  const auto row = SceneNode::Copy(RefTo(&scoreItem->Node()), movePanel);
  listScoreItem.push_back(row->Get<KuafuBattleInfoScoreItem>());
  listScoreItem.back()->SetData(monsterTempId);
  row->SetActive(true);
}

void KuafuBattleInfoView::SlidePoints() { SlideList(-Notch::kWidth); }

void KuafuBattleInfoView::ShowCountDown(int seconds) {
  const auto& battle = KuafuBattleProxy::Instance().battle;
  const Str players = Localized(22500227);
  // Only starts the count-down; UpdateInternal keeps it running. The player counts are written
  // once here and don't follow later changes in the proxy.
  StartCountDown(seconds, battle.guildName1, battle.guildName2);
  txtBluePlayerCount->SetText(Format("{0}{1}", battle.playerCount1, players));
  txtRedPlayerCount->SetText(Format("{0}{1}", battle.playerCount2, players));
}

void KuafuBattleInfoView::ShowLeftTime() {
  // Without a closing time the text keeps what it showed before.
  if (const auto left = YULActivityProxy::TimeToClosing(KuafuBattleProxy::kActivity)) txtTime->SetText(*left);
}

}  // namespace G
