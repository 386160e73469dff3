#include "features/sidedungeons/companionboss/TorvinBossRows.h"

#include "config/StaticGroup.h"
#include "config/define/MapType.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/ScenePo.h"
#include "config/records/TorvinRewardPo.h"
#include "features/sidedungeons/TorvinBossProxy.h"
#include "framework/NotificationConstant.h"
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
  _cdTime = ValueOr(TorvinBossProxy::Instance().dictTorvinBossCD, po->bossId);
  txtName->SetText(Find<NewMonsterPo>(po->bossId)->name());
  Refresh();
}

void TorvinBossCountdown::UpdatePerSecond() {
  if (_cdTime <= 0) return;
  --_cdTime;
  Refresh();
}

void TorvinBossCountdown::Refresh() {
  txtCD->SetText(_cdTime < 1 ? "" : KitLite::GetTimeFormatHFS(_cdTime, false) + Localized(70002020));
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
    if (_po) SceneController::autoFindRoad(MapType::TYPE_NPC, SceneController::curScenePo->id, _po->bossId);
  });
}

void TorvinBossCDItem::Refresh() {
  TorvinBossCountdown::Refresh();
  ShowPart(txtCD, _cdTime >= 1);
  ShowPart(btnGo, _cdTime < 1);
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
  txtDamage->SetText(entry.damage < kShortFrom
                         ? std::to_string(entry.damage)
                         : std::to_string(std::llrint(static_cast<float>(entry.damage) / 10'000)) +
                               Localized(19910031));
}

}  // namespace G
