/*
 * Fills the rows that show a boss with a countdown, and the lines of a damage ranking. Show keeps
 * the config row, and Refresh works out the seconds anew from the proxy's table, at Show and at
 * each UpdatePerSecond, so a row has no counter of its own to drift. Refresh is virtual, so the
 * Show of the base class also switches the button of a TorvinBossCDItem.
 */
#include "features/sidedungeons/companionboss/TorvinBossRows.h"

#include "config/StaticGroup.h"
#include "config/define/MapType.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/ScenePo.h"
#include "config/records/TorvinRewardPo.h"
#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/TorvinBossProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "util/Lists.h"
#include "world/scene/SceneController.h"

namespace G {

void TorvinBossCountdown::Fields(Binder& b) {
  b.Part(txtName, "NameText");
  b.Part(txtCD, "CDText");
}

void TorvinBossCountdown::Show(const Row<TorvinRewardPo>& po) {
  _po = po;
  txtName->SetText(Find<NewMonsterPo>(po->bossId)->name());
  Refresh();
}

int TorvinBossCountdown::SecondsLeft() const {
  // Without a row, before the first Show, this is 0, so an early tick writes an empty text instead
  // of reading a null row.
  return _po ? TorvinBossProxy::SecondsUntil(ValueOr(TorvinBossProxy::Instance().dictTorvinBossCD, _po->bossId)) : 0;
}

void TorvinBossCountdown::Refresh() {
  const int left = SecondsLeft();
  txtCD->SetText(left < 1 ? "" : KitLite::GetTimeFormatHFS(left, false) + Localized(70002020));
}

void TorvinBossItem::Fields(Binder& b) {
  b.Part(toggle, "Toggle");
  b.Part(icon, "Icon");
  TorvinBossCountdown::Fields(b);
}

void TorvinBossItem::Created() {
  toggle->changed.Add([this](bool on) {
    if (on && _po) NoteSender::SendNotification(NotificationConstant::SHOW_TORVINBOSS_REWARD, _po);
  });
}

void TorvinBossItem::Show(const Row<TorvinRewardPo>& po) {
  TorvinBossCountdown::Show(po);
  const auto monster = Find<NewMonsterPo>(po->bossId);
  icon->SetSprite(monster->atlas.Text(), monster->smallImg.Text());
}

void TorvinBossCDItem::Fields(Binder& b) {
  TorvinBossCountdown::Fields(b);
  b.Part(btnGo, "GoButton");
}

void TorvinBossCDItem::Created() {
  Click(btnGo, [this] {
    if (_po) SceneController::autoFindRoad({MapType::TYPE_NPC, SceneController::curScenePo->id, _po->bossId});
  });
}

void TorvinBossCDItem::Refresh() {
  TorvinBossCountdown::Refresh();
  // Text and button exclude each other: at 1 second left the text is shown, at 0 the button takes
  // its place.
  const bool down = SecondsLeft() > 0;
  ShowPart(txtCD, down);
  ShowPart(btnGo, !down);
}

void TorvinBossDamageItem::Fields(Binder& b) {
  b.Part(txtIndex, "IndexText");
  b.Part(txtName, "NameText");
  b.Part(txtDamage, "DamageText");
}

void TorvinBossDamageItem::Show(int index) const {
  constexpr std::int64_t kShortFrom = 100'000;
  const auto& ranking = TorvinBossProxy::Instance().listDamageRank;
  if (index >= std::ssize(ranking)) return;  // emptied by a logout
  const auto& entry = ranking.at(index);
  txtIndex->SetText(std::to_string(index + 1));
  txtName->SetText(entry.name);
  // 99,999 is written in full; from 100,000 the value is divided by 10,000 and rounded, so 123,456
  // gives 12 and the localized suffix.
  txtDamage->SetText(entry.damage < kShortFrom
                         ? std::to_string(entry.damage)
                         : std::to_string(std::llrint(static_cast<float>(entry.damage) / 10'000)) +
                               Localized(19910031));
}

}  // namespace G
