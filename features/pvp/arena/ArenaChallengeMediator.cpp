/*
 * Runs the arena's challenge page: the player's record, the search for an opponent and the
 * automatic next match. Showing the page asks for the record, and updateChallenge draws it when
 * the reply is announced. A challenge, pressed or counted down, goes through onBtnChallengeClick;
 * the opponent found comes back to matchChallenge, which plays the animation and then asks the
 * server to start. ArenaProxy holds the record, the opponent and the count, so these don't depend
 * on the page being open.
 */
#include "features/pvp/arena/ArenaChallengeMediator.h"

#include "config/helpers/GameApp.h"
#include "config/helpers/StringUtil.h"
#include "config/records/ChallengePo.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Clock.h"
#include "features/items/widgets/ItemLook.h"
#include "features/pvp/ArenaProxy.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/arena/ArenaLook.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/AskToLeaveTeam.h"
#include "features/teams/TeamProxy.h"
#include "ui/UiNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/EachMinute.h"
#include "ui/images/RenderTextureKit.h"
#include "util/Numbers.h"
#include "util/RandomUtil.h"
#include "world/InField.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"

namespace G {

void ArenaChallengeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtTime, "Title/TimeText");
  b.Part(btnVip, "Title/VipButton");
  b.Part(btnChallenge, "Info/ChargeButton");
  b.Part(txtChallengeCount, "Info/NumArea/NumText");
  b.Part(btnOpenBuy, "Info/NumArea/OpenBuyButton");
  b.Part(txtTotalCount, "Info/Challenge/TotalCountText");
  b.Part(txtTotalWinCount, "Info/Challenge/TotalWinCountText");
  b.Part(txtGrade, "Info/Challenge/GradeText");
  b.Part(icon, "Info/Challenge/Icon");
  b.Part(iconStar, "Info/Challenge/IconStar");
  b.Part(rewardIcon, "Info/RewardLabel/Icon");
  b.Part(txtReward, "Info/RewardLabel/ValueText");
  b.Part(imgRole, "Main/Role/RoleImage");
  b.Part(imgRoleIcon, "Main/Role/RoleIcon");
  b.Part(imgRoleIconStar, "Main/Role/RoleIconStar");
  b.Part(txtRoleName, "Main/Role/NameText");
  b.Part(txtRoleWinRate, "Main/Role/WinRate/ValueText");
  b.Part(objMatch, "Main/Match");
  b.Part(imgMatch, "Main/Match/MatchImage");
  b.Part(imgMatchIcon, "Main/Match/MatchIcon");
  b.Part(imgMatchIconStar, "Main/Match/MatchIconStar");
  b.Part(txtMatchName, "Main/Match/NameText");
  b.Part(txtMatchWinRate, "Main/Match/WinRate/ValueText");
  b.Part(imgNoMatch, "Main/NoMatchImage");
  b.Part(toggleAutoBattle, "Toggle");
  b.Part(txtAutoBattle, "TxtCountDown");
}

void ArenaChallengeView::Started() { imgNoMatch->SetEnabled(true); }

void ArenaChallengeView::ShowBust(ExtendImage& image, int clan) {
  const std::string name = Format("role_bust_{0}", clan);
  image.SetSprite(name, name);
}

// Calls done at once if the page isn't live, and otherwise when the animation has run through. A
// routine still running is stopped first, so that two don't change the same pictures.
void ArenaChallengeView::PlayMatch(int clan, std::function<void()> done) {
  if (!IsLive()) return done();  // covered meanwhile: the opponent waits all the same
  matching_ = true;
  NoteSender::SendNotification(NotificationConstant::SHOW_MASK_VIEW);
  HideParts(btnChallenge);
  StopLasting();
  StartLasting(playMatchAni(clan, std::move(done)));
}

// Takes about 5.9 seconds: 30 flicks of 0.1, then 0.5 on the opponent's bust and 2.4 for the
// reveal. The function is taken by value, so that the routine still owns it after the waits.
Routine ArenaChallengeView::playMatchAni(int clan, std::function<void()> done) {
  static constexpr std::array kClans{1, 4, 5, 6};
  static constexpr int kFlicks = 30;
  static constexpr Vector3 kHalfTurn{0, 180, 0};
  // Half a turn about the vertical axis mirrors the bust, so that it faces the other way from the
  // player's.
  imgNoMatch->Node().Transform().SetLocalEuler(kHalfTurn);
  co_await EndOfFrame();
  for (int i = 0; i < kFlicks; ++i) {
    ShowBust(*imgNoMatch, RandomUtil::Pick(kClans));
    co_await Seconds(0.1f);
  }
  // The last random pick may be any clan, so the true one is set before the pause.
  ShowBust(*imgNoMatch, clan);
  co_await Seconds(0.5f);

  objMatch->SetActive(true);
  imgMatch->Node().Transform().SetLocalEuler(kHalfTurn);
  ShowBust(*imgMatch, clan);
  engine::Tween::Scale(RefTo(&imgNoMatch->Node()), Vector3::One * 2, 0.2f, {.ease = engine::Ease::OutBack});
  // The delay equals the length of the growth, so the picture fades only once it has doubled in
  // size, and is gone after 0.4 seconds.
  engine::Tween::Fade(imgNoMatch, 0, 0.2f, {.delay = 0.2f});
  co_await Seconds(2.4f);
  // Comes before done, which hides the tab; the mask is gone by then.
  EndMatch();
  done();
}

// Also when the tab is hidden or closed halfway: nothing else would take the mask away.
void ArenaChallengeView::EndMatch() {
  // Only the first call after PlayMatch does anything, so the mask is taken away once for each
  // time it was shown.
  if (!std::exchange(matching_, false)) return;
  ShowPart(btnChallenge, true);
  NoteSender::SendNotification(NotificationConstant::HIDE_MASK_VIEW);
}

ArenaChallengeMediator::ArenaChallengeMediator() : WindowMediator("ARENACHALLENGE_MEDIATOR") {
  namespace N = NotificationConstant;
  using Me = ArenaChallengeMediator;
  On(N::SHOW_ARENA_CHALLENGE_VIEW, &Me::showView);
  On(N::UPDATE_ARENACHALLENGE_VIEW, &Me::updateChallenge, When::Live);
  On(N::MATCH_ARENACHALLENGE, &Me::matchChallenge, When::Live);
}

// The arena's week runs from Thursday to Wednesday.
std::string ArenaChallengeMediator::WeekText() {
  const DateTime now = GameApp::getDateTime();
  // Sunday is 0, so Thursday gives (4 + 3) % 7 = 0 and Wednesday 6. On a Monday it is 4, and the
  // week shown begins four days back and ends two days ahead.
  const int sinceThursday = (now.WeekDay() + 3) % 7;
  const auto dayOfWeek = [&](int day) {
    const DateTime date = now + (day - sinceThursday) * DateTime::kDay;
    return Localized(22200015, date.Text("MM"), date.Text("dd"));
  };
  return dayOfWeek(0) + "-" + dayOfWeek(6);
}

std::string ArenaChallengeMediator::WinRateText(int wins, int fights) {
  const float rate = fights > 0 ? static_cast<float>(wins) / static_cast<float>(fights) : 0;
  // Rounded to hundredths of a percent: 1 win in 3 gives 3333 and then 33.33%, while 1 in 2 gives
  // 50% without decimals. No fights give 0%.
  return Format("{0:0.##}%", Round(rate * 10000) / 100.0);
}

// Serves both the button and the count in AwaitNextMatch, so the same checks hold for both. A
// player in a team is asked to leave it first, and the match is requested 0.1 seconds after that.
void ArenaChallengeMediator::onBtnChallengeClick() {
  if (ArenaProxy::IsServerClose()) return;
  if (TeamProxy::Instance()->HasMyTeam()) {
    return AskToLeaveTeam([] { After(RenderTextureKit::GetInstance(), 0.1f, ArenaProxy::SendC2SChallengeMatch); });
  }
  if (!ArenaProxy::Instance().CanFight()) return Tip(22200034);
  if (DeathFightProxy::Instance().matchState != MatchState::NotMatch) {
    return PopTips::ShowPopTips(KLocalization::GetLocalString("正在进行生死试练中"));
  }
  if (InField()) ArenaProxy::SendC2SChallengeMatch();
}

void ArenaChallengeMediator::onToggleAutoBattleClick(bool isOn) {
  // Switching off also drops a count under way. Switching on starts none, as AwaitNextMatch needs
  // IsInAutoBattle as well.
  if (!isOn) ArenaProxy::Instance().EndNext();
  ArenaProxy::Instance().IsAutoBattle = isOn;
}

void ArenaChallengeMediator::showView(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) addEvent();
  if (!view) return;
  ArenaProxy::SendC2SChallengeInfo();
  const auto showWeek = [this] { view->txtTime->SetText(WeekText()); };
  showWeek();
  // Repeated each minute, so that the dates move on if the week changes while the page is open.
  EachMinute(MediatorName(), view, showWeek);
  view->toggleAutoBattle->SetOn(ArenaProxy::Instance().IsAutoBattle);
}

void ArenaChallengeMediator::addEvent() {
  const auto opens = [](const NoteName<>& window) {
    // The name is captured by value: the click comes long after this call, when a reference to the
    // parameter might no longer hold.
    return [window] {
      if (!ArenaProxy::IsServerClose()) SendNotification(window);
    };
  };
  Click(view->btnChallenge, onBtnChallengeClick);
  Click(view->btnOpenBuy, opens(NotificationConstant::SHOW_ARENA_BUYCOUNT_VIEW));
  Click(view->btnVip, opens(NotificationConstant::SHOW_ARENA_VIP_VIEW));
  view->eachFrame = [this] { AwaitNextMatch(); };
  view->toggleAutoBattle->changed.Add(&onToggleAutoBattleClick);
}

// The window opens before the city has loaded.
void ArenaChallengeMediator::AwaitNextMatch() {
  auto& arena = ArenaProxy::Instance();
  const bool isBack = !SceneController::isLoadingScene && SceneController::sceneState == SceneState::OpenWorld;
  // All three are needed, so the count stands still while a scene loads or the player is outside
  // the open world, and goes on from the same value afterwards.
  const bool armed = arena.IsInAutoBattle && arena.IsAutoBattle && isBack;
  if (armed) arena.nextArenaTime -= Clock::DeltaTime();
  const bool waits = armed && arena.nextArenaTime > 0;
  view->txtAutoBattle->SetText(waits ? Format("{0}秒后匹配下一场擂台赛", ToInt(arena.nextArenaTime)) : "");
  if (!armed || waits) return;
  onBtnChallengeClick();
  // Ended whether or not a request went out; otherwise a refusal would be repeated at every frame.
  arena.EndNext();
}

void ArenaChallengeMediator::updateChallenge() {
  const auto& record = ArenaProxy::Instance().record;
  view->txtChallengeCount->SetText(std::to_string(record.challengeCount));
  // Without a fight left, the automatic count has nothing to wait for.
  if (!ArenaProxy::Instance().CanFight()) ArenaProxy::Instance().EndNext();
  // A record may arrive during the animation, which needs the button hidden and the opponent's
  // picture in place. At other times the button returns, the opponent is hidden and the half turn
  // is undone.
  if (!view->IsMatching()) {
    ShowPart(view->btnChallenge, true);
    view->objMatch->SetActive(false);
    view->imgNoMatch->Node().Transform().SetLocalRotation({});
  }

  view->txtRoleName->SetText(MyRole().name());
  ArenaChallengeView::ShowBust(*view->imgRole, MyRole().clan);
  // If totalCount is 0, the season's count is passed as 0 too, and the rate reads 0%.
  view->txtRoleWinRate->SetText(
      WinRateText(record.seasonTotalWinCount, record.totalCount > 0 ? record.seasonTotalCount : 0));
  view->txtTotalCount->SetText(std::to_string(record.seasonTotalCount));
  view->txtTotalWinCount->SetText(std::to_string(record.seasonTotalWinCount));
  view->txtReward->SetText(std::to_string(record.todayHonor));

  const auto grade = ArenaLook::GradeOf(record.score);
  view->txtGrade->SetText(grade->name());
  ArenaLook::Badge(view->icon, view->iconStar, *grade);
  ArenaLook::Badge(view->imgRoleIcon, view->imgRoleIconStar, *grade);
  // Only the kind of reward is taken from the grade; the amount beside it is today's honor from
  // the record.
  ItemIcon(view->rewardIcon, StringUtil::GetIdNumberVoOften1(grade->rankReward)->id, true);
}

void ArenaChallengeMediator::matchChallenge() {
  ArenaProxy::Instance().EndNext();  // the player may have been quicker than the count
  const auto& opponent = ArenaProxy::Instance().opponent;
  ArenaLook::Badge(view->imgMatchIcon, view->imgMatchIconStar, *ArenaLook::GradeOf(opponent.score));
  view->txtMatchName->SetText(opponent.name);
  view->txtMatchWinRate->SetText(WinRateText(opponent.totalWinCount, opponent.totalCount));
  // The opponent's badge, name and rate are filled in before this, as the animation reveals them
  // halfway. The function given here captures nothing, so it doesn't rely on the window when it
  // runs.
  view->PlayMatch(opponent.clan, [] {
    ArenaProxy::SendC2SChallengeStar();
    SendNotification(NotificationConstant::ARENA_PANEL_TAB_HIDE);
  });
}

}  // namespace G
