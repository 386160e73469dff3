/*
 * Runs two windows of the guild wars from the server's notifications: a small panel over the scene
 * with state and countdown, and a board that shows one page at a time. For the panel, a
 * notification sets place_ and seconds_ through ShowState, and FillState turns them and the
 * proxy's records into text. For the board, kPageNews maps notifications to pages, Open remembers
 * the page, and BoardOf builds its content when the window is ready. The buttons mostly just send
 * requests; what they ask for comes back as a further notification.
 */
#include "features/guildbattles/wars/GuildWarsMediator.h"

#include "config/helpers/ShowTimeUtil.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/GuildBattlePreProxy.h"
#include "features/guildbattles/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "hud/HudNotes.h"
#include "hud/revive/ReviveProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/helpers/Notch.h"
#include "util/TimerMgr.h"
#include "world/WorldNotes.h"

namespace G {

void GuildWarsView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(panel, "Panel");
  b.Part(txtState, "Panel/State");
  b.Part(txtDetail, "Panel/Detail");
  b.Part(btnDetail, "Panel/DetailButton");
  b.Part(btnLeave, "Panel/LeaveButton");
}

void GuildWarsView::Created() {
  BaseUIView::Created();
  Notch::MovePast({panel});
}

// Each name may stand here once, since TurnPage takes the first row that fits. A row without a
// third value opens its page. FinalKillers has no row because OnFinish opens it.
constexpr GuildWarsMediator::PageNews GuildWarsMediator::kPageNews[] = {
    {NotificationConstant::GANG_WARS_UPDATE_JIFEN_INFO, Page::Scores},
    {NotificationConstant::GANG_WARS_UPDATE_GONGXIAN_INFO, Page::Contributions},
    {NotificationConstant::GANG_WARS_BATTLE_INFO_UI, Page::LineUp},
    {NotificationConstant::GANG_WARS_BATTLE_INFO_CLOSE_UI, Page::LineUp, false},
    {NotificationConstant::GANG_WARS_BATTLE_RESULT_UI, Page::MatchResult},
    {NotificationConstant::GANG_WARS_BATTLE_RESULT_CLOSE_UI, Page::MatchResult, false},
    {NotificationConstant::GANG_WARS_OPEN_UI, Page::DayResult},
    {NotificationConstant::GANG_WARS_CLOSE_UI, Page::DayResult, false},
    {NotificationConstant::GANG_WARS_FINAL_OPEN_INFO_UI, Page::FinalLineUp},
    {NotificationConstant::GANG_WARS_FINAL_OPEN_PK_INFO_UI, Page::FinalPair},
    {NotificationConstant::GANG_WARS_FINAL_OPEN_RESULT_UI, Page::FinalResult},
    {NotificationConstant::GANG_WARS_FINAL_CLOSE_RESULT_UI, Page::FinalResult, false},
    {NotificationConstant::GANG_WARS_FINAL_UPDATE_BATTLE_MINI_MAP_INFO, Page::Map},
    {NotificationConstant::GANG_WARS_FINAL_CLOSE_MINI_MAP_UI, Page::Map, false},
};

GuildWarsMediator::GuildWarsMediator() : WindowMediator("GuildWarsMediator") {
  namespace N = NotificationConstant;
  using Me = GuildWarsMediator;
  On(N::GANG_WARS_UPDATE_INFO, &Me::OnWaiting);
  On(N::GANG_WARS_UPDATE_BATTLE_INFO, &Me::OnBattle);
  On(N::GANG_WARS_UPDATE_FINAL_INFO, &Me::OnFinalWaiting);
  On(N::GANG_WARS_FINAL_UPDATE_BATTLE_SCENE_INFO, &Me::OnFinalBattle);
  On(N::GANG_WARS_UPDATE_BATTLE_TIME, &Me::OnTime);
  On(N::GANG_WARS_FINAL_UPDATE_BATTLE_TIME_INFO, &Me::OnTime);
  // FillState writes into the view without looking whether it is there, so these four are bound to
  // When::Live. The handlers above go through ShowState, which brings the panel up itself.
  On(N::GANG_WARS_UPDATE_BATTLE_SHOW_INFO, &Me::FillState, When::Live);
  On(N::GANG_WARS_FINAL_UPDATE_WAIT_PLAYER_COUNT, &Me::FillState, When::Live);
  On(N::GANG_WARS_FINAL_UPDATE_BATTLE_PLAYER_COUNT, &Me::FillState, When::Live);
  On(N::GANG_WARS_FINAL_UPDATE_BATTLE_REVIVE_INFO, &Me::FillState, When::Live);
  On(N::ROLE_CHANGE_SCENE, &Me::CloseState);

  On(N::UI_YULACTIVITY_PANEL_BATTLE_FINISH_INFO, &Me::OnFinish);
  On(N::GANG_WARS_FINAL_UPDATE_DIANZAN_INFO, &Me::OnPraise);
  On(N::GANG_WARS_FINAL_OPEN_MINI_MAP_UI, &Me::AskForMap);
  On(N::GANG_WARS_FINAL_BATTLE_REVIVE, &Me::OfferRelive);
  On(N::GANG_WARS_FINAL_BATTLE_START_REVIVE_TIME, &Me::OnKilled);
  // The constructor walks the table, so a new row there is listened to without a change here.
  for (const PageNews& news : kPageNews) Listen(news.name, &Me::TurnPage);
}

// The panel over the scene.

void GuildWarsMediator::OnWaiting() {
  ShowState(Place::Waiting, GuildBattlePreProxy::Instance()->guildBattlePreWaitCountVo->second);
}

void GuildWarsMediator::OnFinalWaiting() {
  ShowState(Place::FinalWaiting, GuildBattlePreProxy::Instance()->guildBattleFinalInfoVo->nextMatchTime);
}

// May come while the panel loads.
void GuildWarsMediator::OnTime() {
  // A time that arrives after CloseState finds Place::None and is dropped; otherwise it would
  // bring the panel back in another scene. Both time notifications end here and read the same
  // status record.
  if (place_ != Place::None) ShowState(place_, GuildBattlePreProxy::Instance()->guildBattlePreStatusVo->time);
}

void GuildWarsMediator::CloseState() {
  // Cleared before the window closes, so that from here on neither OnTime nor FillState acts for
  // the old place.
  place_ = Place::None;
  view.Close();
}

// Without this the countdown would go on for a panel that is gone.
void GuildWarsMediator::Closed() { TimerMgr::Instance()->RemoveTimer(kTimer); }

// Sets the place and the time left, restarts the countdown and brings up the panel. A battle
// starts with the default of 0 seconds, so its clock reads zero until OnTime calls this again with
// the real time.
void GuildWarsMediator::ShowState(Place place, int seconds) {
  place_ = place;
  seconds_ = seconds;
  // Comes before the test for seconds, so that an earlier countdown also ends when the new state
  // has none. Otherwise it would overwrite seconds_ with the time of the old state.
  TimerMgr::Instance()->RemoveTimer(kTimer);
  if (seconds > 0) {
    CountDown(kTimer, seconds, [this](int left) {
      // Kept up to date even while the panel still loads. If 30 seconds are set and loading takes
      // 2, the first fill shows 28 and not 30.
      seconds_ = left;
      if (view) FillState();
      return true;
    });
  }
  view.Keep({.path = GuildWarsView::kTemplate, .layer = CanvasLayerOption::Main}, [this](GuildWarsView& v, bool fresh) {
    // The clicks are attached to a new view alone; the text is filled in each time.
    if (fresh) {
      Click(v.btnDetail, [this] { AskForDetails(); });
      Click(v.btnLeave, [this] { Leave(); });
    }
    FillState();
  });
}

void GuildWarsMediator::FillState() {
  const auto wars = GuildBattlePreProxy::Instance();
  const auto show = [this](const std::string& state, const std::string& detail) {
    view->txtState->SetText(state);
    view->txtDetail->SetText(detail);
  };
  // With time left the first text counts down to the match; at zero the second takes over. Both
  // are given the same two values, so a translation can use either.
  const auto until = [this](int match) { return Localized(seconds_ > 0 ? 70002340 : 70002434, match, seconds_); };
  switch (place_) {
    case Place::None:
      return;
    case Place::Waiting: {
      const auto& wait = *wars->guildBattlePreWaitCountVo;
      return show(until(wait.preMatchCount), Localized(70002341, wait.playerCount, wait.score));
    }
    case Place::Battle: {
      const auto& battle = *wars->guildBattlePreEnterInfoVo;
      // Gives a line such as "A 3 : 5 B", with each guild's kills on the inner side.
      return show(Format("{0} {1} : {2} {3}", battle.guildName1, battle.killNum1, battle.killNum2, battle.guildName2),
                  Localized(70002342, MinSec(seconds_)));
    }
    case Place::FinalWaiting: {
      const auto& pair = *wars->guildBattleFinalInfoVo;
      // The own guild stands first here, while the battle below puts blue first, whichever side
      // the player is on. The two share one text, so its order of values has to suit both.
      return show(until(pair.matchCount), Localized(70002345, pair.guildNameSelf, pair.guildCountSelf,
                                                    pair.guildCountTarget, pair.guildNameTarget));
    }
    case Place::FinalBattle: {
      const auto& battle = *wars->guildBattleFinalBattleSceneEnterVo;
      return show(
          Localized(70002345, battle.guildNameBlue, battle.guildPlusBlue, battle.guildPlusRed, battle.guildNameRed),
          Localized(70002343, battle.canReliveNum, MinSec(seconds_)));
    }
  }
}

// Sends a request and opens nothing itself. The board appears when a notification listed in
// kPageNews comes in.
void GuildWarsMediator::AskForDetails() const {
  switch (place_) {
    case Place::None:
      return;
    case Place::Waiting:
    case Place::Battle:
      return GuildBattlePreProxy::sendWaitView();
    case Place::FinalWaiting:
      return GuildBattlePreProxy::sendFinalWaitView();
    case Place::FinalBattle:
      return GuildBattlePreProxy::sendFinalGetSmallMap();
  }
}

void GuildWarsMediator::Leave() const {
  // The request is settled when the question opens: a player in one of the two waiting places
  // leaves the waiting map, and from a battle the other request goes out.
  const bool waiting = place_ == Place::Waiting || place_ == Place::FinalWaiting;
  AskHere(OkCancelBox(Localized(70002380), Localized(70002344),
                      waiting ? &GuildBattlePreProxy::sendLeaveWaitMap : &GuildBattlePreProxy::sendLeave));
}

// The board.

void GuildWarsMediator::TurnPage(const Note& news) {
  // The result is used without a test for the end, which holds as long as TurnPage is registered
  // for names from the table alone.
  const auto row = std::ranges::find(kPageNews, news.name, &PageNews::name);
  row->opens ? Open(row->page) : Close(row->page);
}

void GuildWarsMediator::Open(Page page) {
  // Set before the window is asked for, because the callback reads page_ and not the parameter. If
  // Scores is asked for and MatchResult follows while the board loads, the board is filled with
  // MatchResult.
  page_ = page;
  board_.Keep({.path = "UI/GangWars/GangWars"}, [this](BattleBoardView& board, bool fresh) {
    if (fresh) Click(board.btnClose, [this] { board_.Close(); });
    board.Fill(BoardOf(page_));
  });
}

void GuildWarsMediator::Close(Page page) {
  // News that closes one page must not close another that has replaced it: an end to LineUp leaves
  // the board alone once MatchResult is up. page_ keeps its value after closing, so it doesn't
  // tell whether the board is open.
  if (page_ == page) board_.Close();
}

void GuildWarsMediator::OnFinish(int kind) {
  // The notification carries a kind, and those other than the guild war are left alone.
  if (kind == YULActivityBattleProxy::kGuildWar) Open(Page::FinalKillers);
}

void GuildWarsMediator::OnPraise() {
  const auto wars = GuildBattlePreProxy::Instance();
  const auto ranking = wars->guildBattleFinalBattleKillerRankVo;
  // Praise can come before there is a ranking; then there is nothing to change.
  if (!ranking) return;
  for (auto& killer : ranking->rankList) {
    // The new count goes into the stored ranking and not just onto the board, so it is also right
    // when the page is filled later.
    if (killer.roleid == wars->guildBattleFinalPraiseVo->roleid) killer.praise = wars->guildBattleFinalPraiseVo->praise;
  }
  // Both tests are needed, since page_ may still name the killers after the board was closed, and
  // an open board may show something else.
  if (board_ && page_ == Page::FinalKillers) board_->Fill(FinalKillers());
}

void GuildWarsMediator::AskForMap() { GuildBattlePreProxy::sendFinalGetSmallMap(); }

// The scene of the final leaves this to the wars.
void GuildWarsMediator::OnKilled() {
  // Put in place before the notification goes out, so that whoever handles it at once finds this
  // killer and not the one before.
  ReviveProxy::Instance()->killer = GuildBattlePreProxy::Instance()->guildBattleFinalBattleKillerName;
  OfferRelive();
}

void GuildWarsMediator::OfferRelive() {
  SendNotification(NotificationConstant::ROLE_REVIVE, true, "0");  // as at a death
}

BattleBoard GuildWarsMediator::BoardOf(Page page) {
  // Has no default, so that a compiler that warns of unhandled values can point out a page added
  // to the enum but not here.
  switch (page) {
    case Page::None:
      return {};
    case Page::Scores:
      return Scores();
    case Page::Contributions:
      return Contributions();
    case Page::LineUp:
      return LineUp();
    case Page::MatchResult:
      return MatchResult();
    case Page::DayResult:
      return DayResult();
    case Page::FinalLineUp:
      return FinalLineUp();
    case Page::FinalPair:
      return FinalPair();
    case Page::FinalResult:
      return FinalResult();
    case Page::FinalKillers:
      return FinalKillers();
    case Page::Map:
      return Map();
  }
  // Reached just by a value outside the enum; it gives an empty board.
  return {};
}

}  // namespace G
