/*
 * Fills a small tip for one boss from a server report and counts down to its return. showViewInfo
 * writes the texts and starts a timer under a fixed id, UpdatePerSecond reads that timer back, and
 * the tip hides itself shortly before the end. Its buttons lead to the reminder settings or to the
 * boss's page.
 */
#include "features/bosses/widgets/BossRevivalTip.h"

#include "config/StaticGroup.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/records/MartialArtBossPo.h"
#include "config/records/NewMonsterPo.h"
#include "features/bosses/BossNotes.h"
#include "features/bosses/MartialArtBossVo.h"
#include "features/bosses/OwnNotes.h"
#include "framework/Note.h"
#include "net/messages/Bosses.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "util/Numbers.h"
#include "world/combat/GameCDMgr.h"

namespace G {

void BossRevivalTip::Fields(Binder& b) {
  b.Part(TxtName, "TxtName");
  b.Part(TxtLv, "TxtLv");
  b.Part(TxtCDTip, "TxtCDTip");
  b.Part(ImgBoss, "ImgBoss");
  b.Part(BtnClose, "BtnClose");
  b.Part(BtnTipSetting, "BtnTipSetting");
  b.Part(BtnFight, "BtnFight");
}

void BossRevivalTip::showViewInfo(const msg::S2CBossCD& report) {
  namespace N = NotificationConstant;
  // Wired before the lookup, so that the tip can be closed even when the reported boss is unknown.
  Click(BtnClose, [this] { closeTip(); });
  const auto boss = Find<MartialArtBossPo>(report.id);
  if (!boss) return;
  const auto monster = Find<NewMonsterPo>(boss->bossId);
  TxtName->SetText(monster->name());
  TxtLv->SetText(KitLite::GetLevelString(monster->lv, true));
  ShowTime(report.left);
  // The id is the same for each report, so the time shown each second comes from this one timer.
  GameCDMgr::getInstance().startCDTimer(cdId, static_cast<float>(report.left), 0.9f);
  // Without an atlas the picture stays as it was.
  if (!monster->atlas.Empty()) ImgBoss->SetSprite(monster->atlas.Text(), monster->smallImg.Text(), true);
  Click(BtnTipSetting, [boss] { NoteSender::SendNotification(N::SHOW_BOSS_REVIVAL_SETTING, BossType{boss->type}); });
  Click(BtnFight, [this, boss] {
    // The list's order matters: first the type, then the boss's id.
    NoteSender::SendNotification(N::OPEN_BOSS_TRIAL, List<int>{boss->type, boss->id});
    closeTip();
  });
}

void BossRevivalTip::closeTip() { Node().SetActive(false); }

void BossRevivalTip::UpdatePerSecond() {
  constexpr float kGoneBelow = 5;
  const float left = CooldownLeft(cdId);
  ShowTime(ToInt(left));
  // At exactly 5 seconds the tip still stands; at 4.9 it closes.
  if (left < kGoneBelow) closeTip();
}

void BossRevivalTip::ShowTime(int seconds) const {
  TxtCDTip->SetText("将于" + ShowTimeUtil::TimeCDHMS(seconds * 1000LL) + Localized(70002020));
}

}  // namespace G
