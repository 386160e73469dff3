/*
 * Runs the guild battle's main window and a plain page of explanations. A request to show the main
 * window goes to the proxy, and Show opens it on a note of its own. From then on a timer redraws
 * it each second, and news redraws it in between. updateView picks one of three displays by the
 * activity's state: sign-up, running or over. They share canSignUp_, which decides whether a press
 * on the sign-up button sends anything, and OfferEntry, which swaps that button for the entry
 * button.
 */
#include "features/guildbattles/signup/NewGangBattleMediator.h"

#include "config/helpers/GameApp.h"
#include "features/activities/YULActivityProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/guildbattles/OwnNotes.h"
#include "features/guildbattles/signup/GangBattleLook.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Grey.h"
#include "util/EachSecond.h"
#include "util/Utf16.h"
#include "world/InField.h"

namespace G {

void NewGangBattleView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(GobjState0, "TabParent/State0");
  b.Part(txtRank, "TabParent/State0/txtRank");
  b.Part(txtName, "TabParent/State0/txtName");
  b.Part(txtSelfRank, "TabParent/State0/SelfRank/txtSelfRank");
  b.Part(txtPower, "TabParent/State0/Power/txtPower");
  b.Part(GobjState1, "TabParent/State1");
  b.Part(GobjState1Item, "TabParent/State1/Item");
  b.Part(GobjState1Grid, "TabParent/State1/Grid");
  b.Part(BtnState1Back, "TabParent/State1/BtnBack");
  b.Part(rewards, "TabParent/State1/Reward/Scroll View/Viewport/Content");
  b.Part(btnBattleLog, "Btns/btnBattleLog");
  b.Part(btnServerRank, "Btns/btnServerRank");
  b.Part(btnGangCharacter, "Btns/btnGangCharacter");
  b.Part(btnRewad, "Btns/btnReward");
  b.Part(btnInfo, "btnInfo");
  b.Part(btnSignUp, "btnSignUp");
  b.Part(TxtTextBtnSignUp, "btnSignUp/Text");
  b.Part(btnEnterBattle, "btnEnterBattle");
  b.Part(txtRestTime, "txtRestTime");
  b.Part(btnClose, "Bg/btn_close");
}

// Fills the tab it shows on each switch, so the guild's numbers are read anew when the player
// comes back from the rules.
void NewGangBattleView::ShowTab(Tab tab) {
  GobjState0->SetActive(tab == Tab::Guild);
  GobjState1->SetActive(tab == Tab::Rules);
  tab == Tab::Guild ? ShowGuild() : ShowRules();
}

void NewGangBattleView::ShowGuild() {
  const auto& model = NewGangBattleProxy::Instance();
  txtName->SetText(GangBattleLook::OwnGuildName());
  txtPower->SetText(std::to_string(model.SignUpPower));
  txtRank->SetText(std::to_string(model.GangRank));
  txtSelfRank->SetText(std::to_string(model.SignUpRank));
}

void NewGangBattleView::ShowRules() {
  // The two arrays go in pairs: paragraph i takes title i and content i, so they must stay equally
  // long.
  static constexpr std::array titleIds{13600087, 13600089, 13600091}, contentIds{13600088, 13600090, 13600092};
  constexpr int kLineLength = 25, kLineHeight = 28, kTitleHeight = 32, kRewardsRow = 28;
  FillRows(GobjState1Grid, GobjState1Item, titleIds.size(), [](SceneNode& paragraph, int i) {
    const std::string content = Localized(contentIds.at(i));
    // Rounds up to whole lines of 25 UTF-16 units. A text of 51 units gives 75 / 25 = 3 lines and
    // so a height of 3 * 28 + 32 = 116; an empty one gives 0 lines and leaves the title's 32. Line
    // breaks within the text are not counted as such.
    const int lines = (u16::Length(content) + kLineLength - 1) / kLineLength;
    Localize(paragraph.Find("TxtTitle")->Get<Text>(), titleIds.at(i));
    paragraph.Find("TxtContent")->Get<Text>()->SetText(content);
    paragraph.Rect()->SetHeight(static_cast<float>(lines * kLineHeight + kTitleHeight));
  });
  GangBattleLook::ShowRewards(rewards, kRewardsRow);
}

NewGangBattleMediator::NewGangBattleMediator() : WindowMediator("NEW_GANG_BATTLE_MEDIATOR") {
  namespace N = NotificationConstant;
  using Me = NewGangBattleMediator;
  On(N::SHOW_NEW_GANG_BATTLE_VIEW, &Me::Ask);
  On(N::NOTIFICATION_OPEN_NEW_GANG_BATTLE, &Me::Show);
  // OnNews uses the view without testing it, so it may run only while the window is live.
  On(N::UPDATE_NEW_GANG_BATTLE_VIEW, &Me::OnNews, When::Live);
  On(N::HIDE_GANG_BATTLE_VIEW, &Me::Close, When::Live);
  On(N::GANG_VIEW_CLOSE_GANG_UI, &Me::Close, When::Live);  // also when the player has left the guild
}

void NewGangBattleMediator::Ask() { NewGangBattleProxy::OpenView(); }

void NewGangBattleMediator::Show() {
  view.Open({.path = NewGangBattleView::kTemplate}, [this](NewGangBattleView& v, bool) {
    Bind();
    v.ShowTab(NewGangBattleView::Tab::Guild);
    // The result tells the timer whether to go on, so it ends after the window has closed. The
    // test before the redraw matters because a tick can still come when the view is gone.
    EachSecond(kTimer, [this] {
      if (view) updateView();
      return bool(view);
    });
  });
}

void NewGangBattleMediator::Bind() {
  namespace N = NotificationConstant;
  using enum NewGangBattleView::Tab;
  Click(view->btnClose, [this] { Close(); });
  Click(view->btnBattleLog, [] { SendNotification(N::SHOW_NEW_GANG_BATTLE_LOG_VIEW); });
  Click(view->btnServerRank, [] { SendNotification(N::SHOW_NEW_GANG_BATTLE_GANGRANK_VIEW); });
  Click(view->btnGangCharacter, [] { SendNotification(N::SHOW_NEW_GANG_BATTLE_SELFRANK_VIEW); });
  Click(view->btnRewad, [] { SendNotification(N::SHOW_NEW_GANG_BATTLE_REWARD_VIEW); });
  // One button goes both ways: the guild's tab being active decides whether the rules or the guild
  // come next.
  Click(view->btnInfo, [this] { view->ShowTab(view->GobjState0->Active() ? Rules : Guild); });
  Click(view->BtnState1Back, [this] { view->ShowTab(Guild); });
  Click(view->btnEnterBattle, [this] { Enter(); });
  Click(view->btnSignUp, [this] {
    // Tested at the press, because the flag changes with the redraws while this handler stays
    // bound.
    if (canSignUp_) NewGangBattleProxy::SendC2SGuildBattleSignUp();
  });
}

// Fills the guild's texts even while the rules are on show; the choice of tab stays as it is.
void NewGangBattleMediator::OnNews() {
  view->ShowGuild();
  updateView();
}

void NewGangBattleMediator::updateView() {
  const ActivityTiming timing = NewGangBattleProxy::GetGangBattleState();
  switch (timing.state) {
    case ActivityTiming::State::Running:
      return ShowRunning();
    case ActivityTiming::State::OverForToday:
      return ShowOver();
    // Any state other than running or over for today is shown as the sign-up.
    default:
      return ShowSignUp(timing.start);
  }
}

void NewGangBattleMediator::ShowSignUp(DateTime start) {
  // Midnight of the starting day is compared with the present time. For a start on Saturday at
  // 20:00 this turns true at 0:00 that Saturday, and the text changes from the weekday to the hour
  // and minute.
  const bool today = start.Midnight() <= GameApp::getDateTime();
  view->txtRestTime->SetText(today ? Localized(40300004, start.Hour(), start.Minute())
                                   : Localized(40200001, CUtils::GetWeekValue(start.WeekDay())));
  canSignUp_ = !NewGangBattleProxy::Instance().IsSignUp;
  SetGrey(view->btnSignUp, !canSignUp_);
  Localize(view->TxtTextBtnSignUp, canSignUp_ ? 40300006 : 40300005);
  OfferEntry(false);
}

// The server doesn't tell by itself who has signed up meanwhile, and which match has ended.
void NewGangBattleMediator::ShowRunning() {
  constexpr float kOften = 30;
  // This method runs with each redraw, so the gate holds back the requests that would otherwise go
  // out every second.
  if (news_.Pass(kOften)) NewGangBattleProxy::AskForNews();
  // The order of the cases matters, since a player who takes no part must not reach the tests of
  // the count. With a maximum of 3, a count of 0 gives the second text, 1 and 2 give the time of
  // the next match, and 3 ends the battle for this window.
  const auto& model = NewGangBattleProxy::Instance();
  if (!model.IsTakePartInGangBattle()) {
    Localize(view->txtRestTime, 40300010);
  } else if (model.GangBattleCount < 1) {
    Localize(view->txtRestTime, 40300003);
  } else if (model.GangBattleCount < NewGangBattleProxy::GangBattleMaxTime()) {
    const DateTime next = model.GetNextGangBattleTime();
    Localize(view->txtRestTime, 40300009, next.Hour(), next.Minute());
  } else {
    // Leaves at once, because the lines below would bring the entry button back.
    return ShowOver();
  }
  SetGrey(view->btnEnterBattle, !model.IsCanEnterGangBattle());
  OfferEntry(true);
}

// Reached by the activity's state or, while it still runs, by the count of matches having reached
// its maximum.
void NewGangBattleMediator::ShowOver() {
  Localize(view->txtRestTime, 40300007);
  Localize(view->TxtTextBtnSignUp, 40300008);
  canSignUp_ = false;
  SetGrey(view->btnSignUp, true);
  OfferEntry(false);
}

// Keeps exactly one of the two buttons visible. Each display comes through here, so a change of
// state can't leave both.
void NewGangBattleMediator::OfferEntry(bool entry) {
  ShowPart(view->btnEnterBattle, entry);
  ShowPart(view->btnSignUp, !entry);
}

void NewGangBattleMediator::Enter() {
  // The same condition greys the button, but it is tested again here since it may have changed
  // after the last redraw.
  if (!InField() || !NewGangBattleProxy::Instance().IsCanEnterGangBattle()) return;
  NewGangBattleProxy::SendC2SGuildBattleJoin();
  Close();
  // Sent after Close, so this window's own handler for the note, which is bound for a live window,
  // has nothing left to close.
  SendNotification(NotificationConstant::GANG_VIEW_CLOSE_GANG_UI);
}

void NewGangBattleInfoView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "Bg/CommonTitle/BtnClose");
}

NewGangBattleInfoMediator::NewGangBattleInfoMediator() : WindowMediator("NEW_GANG_BATTLE_INFO_MEDIATOR") {
  On(NotificationConstant::SHOW_NEW_GANG_BATTLE_INFO_VIEW, &NewGangBattleInfoMediator::Show);
}

void NewGangBattleInfoMediator::Show() {
  view.Open({.path = NewGangBattleInfoView::kTemplate, .history = true},
            [this](NewGangBattleInfoView& v, bool) { Click(v.btnClose, [this] { view.Close(); }); });
}

}  // namespace G
