/*
 * Turns the notes about kills in camp fights and guild wars into two banners: who killed whom, and
 * how long a streak is. A kill is either drawn at once or put into one of two queues; when the
 * result banner's time is up, ShowNextResult closes it and opens one that waits. IsResultUp is the
 * gate for this, so both kinds of kill open their banner through ShowResult, which starts the
 * timer. Streaks have no queue: a new count restarts the banner that is up.
 */
#include "features/pvp/camp/MainCampFightResultMediator.h"

#include "features/activities/YULActivityProxy.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/GuildBattlePreProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/images/RenderTextureKit.h"
#include "world/WorldNotes.h"

namespace G {

MainCampFightResultMediator::MainCampFightResultMediator() : Mediator(NAME) {
  namespace N = NotificationConstant;
  using Me = MainCampFightResultMediator;
  On(N::OPEN_CAMPFIGHTRESULTPANEL, &Me::OnCampKill);
  On(N::ROLE_CHANGE_SCENE, &Me::ForgetWaiting);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_FINISH_INFO, &Me::ForgetWaiting);
  On(N::GANG_WARS_BATTLE_RESULT_UI, &Me::ForgetWaiting);
  On(N::GANG_WARS_FINAL_OPEN_RESULT_UI, &Me::ForgetWaiting);
  On(N::OPEN_CAMPKILLCOUNTPANEL, &Me::ShowKillCount);
  On(N::GANG_WARS_BATTLE_KILL_INFO, &Me::OnGangWarsKill);
  On(N::GANG_WARS_UPDATE_BATTLE_SHOW_INFO, &Me::OnGangWarsKill);
  DataModelManager::RegisterDataModel(this);
}

void MainCampFightResultMediator::Reset() {
  engine::Routines::Stop(resultShown_);
  ForgetWaiting();
}

// Drops only what still waits. A banner that is up runs out its time and then finds both queues
// empty.
void MainCampFightResultMediator::ForgetWaiting() {
  m_QueueResult.clear();
  gangWarsList.clear();
}

void MainCampFightResultMediator::OnCampKill(const Ptr<CampFightResultVO>& kill) {
  namespace N = NotificationConstant;
  if (kill->m_Name == MyRole().name()) return;
  // These counts go out before the queue is looked at, so they don't lag behind the banner.
  if (KitLite::IsSSDExperienceCopy()) {
    if (kill->m_Type == CampFightResultVO::kWasKilled)
      SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_SELF_BE_KILL_COUNT);
    if (kill->m_Type == CampFightResultVO::kKilled) SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_SELF_KILL_COUNT);
  }
  if (IsResultUp()) return m_QueueResult.push_back(*kill);
  ShowCampKill(*kill);
}

void MainCampFightResultMediator::OnGangWarsKill() {
  const auto wars = GuildBattlePreProxy::Instance();
  if (!wars->guildBattlePreKillInfoVo) return;
  // Waits only behind another guild-war kill. The banner of a camp kill is taken over at once, and
  // its time starts afresh.
  if (isPlayGangWarsInfo && IsResultUp()) return gangWarsList.push_back(*wars->guildBattlePreKillInfoVo);
  ShowGangWarsKill(*wars->guildBattlePreKillInfoVo);
}

void MainCampFightResultMediator::ShowCampKill(const CampFightResultVO& kill) {
  isPlayGangWarsInfo = false;
  ShowResult([this, kill] {
    resultPanel->ShowKill(kill.ToString(), {.clan = kill.GetLeftHeadClan()}, {.clan = kill.GetRightHeadClan()});
  });
}

// The final shows only the player's own kills.
void MainCampFightResultMediator::ShowGangWarsKill(const GuildBattlePreKillInfoVo& kill) {
  isShowImgTitle = true;
  if (YULActivityProxy::Instance()->isOpenGangWarsFinal && kill.playerName1 != MyRole().name()) return;
  // CountKills reads this flag later, so it must be set before the count is shown. When the player
  // is the victim, the streak appears without its title.
  isShowImgTitle = kill.playerName2 != MyRole().name();
  isPlayGangWarsInfo = true;
  ShowResult([this, kill] {
    const bool byBlue = kill.campKiller == 1;
    resultPanel->ShowKill(Localized(22500310) + "\n" + kill.playerName2, {byBlue ? 1 : 2, kill.clan1},
                          {byBlue ? 2 : 1, kill.clan2});
  });
  if (kill.continueKillNum > 0) ShowKillCount(kill.continueKillNum);
}

void MainCampFightResultMediator::ShowResult(std::function<void()> fill) {
  resultPanel.Open({.path = MainCampFightResultPanel::kTemplate},
                   [this, fill = std::move(fill)](MainCampFightResultPanel&, bool) {
                     // Time counts from here, so loading takes nothing from the two seconds. The
                     // old timer must stop first, or it would close the new kill's banner early.
                     engine::Routines::Stop(resultShown_);
                     resultShown_ = After(RenderTextureKit::GetInstance(), kSeconds, [this] { ShowNextResult(); });
                     fill();
                   });
}

// One that is fading away doesn't count: nothing would follow it.
bool MainCampFightResultMediator::IsResultUp() const {
  return resultShown_.Running() || UIManager::IsLoadingUI(MainCampFightResultPanel::kTemplate);
}

void MainCampFightResultMediator::ShowNextResult() {
  resultPanel.Close(true, true);
  // The timer itself leads here, so its handle is cleared by hand; while it counted as running,
  // neither loop would start.
  resultShown_ = {};
  // Opening a banner makes IsResultUp true and ends both loops. A kill that ShowGangWarsKill skips
  // opens nothing, so the next is tried: with two skipped and a third shown, three leave the queue
  // in one go.
  for (; !IsResultUp() && !gangWarsList.empty(); gangWarsList.pop_front()) ShowGangWarsKill(gangWarsList.front());
  for (; !IsResultUp() && !m_QueueResult.empty(); m_QueueResult.pop_front()) ShowCampKill(m_QueueResult.front());
}

void MainCampFightResultMediator::ShowKillCount(int count) {
  killCountPanel.Keep({.path = MainCampkillcountPanel::kTemplate}, [this, count](MainCampkillcountPanel& banner, bool) {
    // Without this the previous count's routine would close the banner in the middle of the new
    // one.
    banner.StopRoutine(m_CorKillcount);
    m_CorKillcount = banner.StartLasting(CountKills(count));
  });
}

engine::Routine MainCampFightResultMediator::CountKills(int count) {
  co_await engine::Seconds(0.05f);
  killCountPanel->SetCount(count, isShowImgTitle);
  co_await engine::Seconds(kSeconds);
  killCountPanel.Close(true, true);
}

}  // namespace G
