/*
 * Offers the player the ways on after a defeat: advice, quitting and, for a fallen hero, reviving
 * or waiting for help. Open wires the buttons and then decides from the hero's health and the
 * activity's state whether revival is offered, which the view turns into a layout. The two setters
 * fill in the free revivals from outside and work on the view directly, so the window has to be
 * open when they are called.
 */
#include "features/dungeons/settlement/MainDungeonPanelLoseAccountMediator.h"

#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/MainDungeonUtil.h"
#include "features/dungeons/OwnNotes.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

void MainDungeonPanelLoseAccountView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Button_Mask, "Button_Mask");
  b.Part(Text_2, "Image_BG/Text_2");
  b.Part(freeRevivals, "Image_BG/Text_3");
  b.Part(Text_CurrentValue, "Image_BG/Text_3/Text_CurrentValue");
  b.Part(Text_MaxValue, "Image_BG/Text_3/Text_MaxValue");
  b.Parts(advice, "Panel_Grid/Button_{0}", 1, 4);
  b.Part(Button_Close, "Button_Close");
  b.Part(Button_Quit, "Button_Quit");
  b.Part(Button_Resurgence, "Button_Resurgence");
  b.Part(Button_WaitHelp, "Button_WaitHelp");
}

// Without the offer, the quit button moves into the place of the hidden revive button, so that no
// gap is left. An offer leaves the quit button where the template has it.
void MainDungeonPanelLoseAccountView::OfferRevival(bool offered) {
  ShowPart(Button_Resurgence, offered);
  ShowPart(Button_WaitHelp, offered);
  ShowPart(Text_2, offered);
  if (!offered) Button_Quit->Node().Transform().SetLocalPosition(Button_Resurgence->Node().Transform().LocalPosition());
}

MainDungeonPanelLoseAccountMediator::MainDungeonPanelLoseAccountMediator() : WindowMediator(NAME) {
  using Me = MainDungeonPanelLoseAccountMediator;
  On(NotificationConstant::UI_MAIN_DUNGEON_PANEL_LOSE_ACCOUNT_CREATE, &Me::Open);
  On(NotificationConstant::UI_MAIN_DUNGEON_PANEL_LOSE_ACCOUNT_DESTORY, &Me::Close);
}

void MainDungeonPanelLoseAccountMediator::Open() {
  using View = MainDungeonPanelLoseAccountView;
  view.Open({.path = View::kTemplate, .history = true}, [this](View& window, bool) {
    MainDungeonUtil::ClickLogged(window.Button_Mask);
    MainDungeonUtil::ClickLogged(window.Button_Close, "点击 关闭按钮", [this] { Close(); });
    MainDungeonUtil::ClickLogged(window.Button_Quit, "退出副本", MainDungeonUtil::Quit);
    MainDungeonUtil::ClickLogged(window.Button_Resurgence, "原地复活", [this] { Revive(); });
    MainDungeonUtil::ClickLogged(window.Button_WaitHelp, "等待救援", [this] { Close(); });
    MainDungeonUtil::BindAdvice(window.advice);
    const auto hero = SceneController::CurrentHero();
    // Revival ends once an activity's robbery start time is set, that is, not 0. Outside an
    // activity scene that time is ignored, so an old value there takes no offer away.
    const bool tooLate =
        MainDungeonUtil::InActivityScene() && YULActivityBattleProxy::Instance()->reachRobberyStartTime != 0;
    // A missing hero counts as not fallen. One with 1 health left gets no offer, one with 0 does.
    window.OfferRevival(!tooLate && hero && hero->characterVo->batHp <= 0);
  });
}

// The ways to revive depend on the scene, and have a window of their own.
void MainDungeonPanelLoseAccountMediator::Revive() {
  // This window goes first, so that it doesn't stay open along with the one that the note asks
  // for.
  Close();
  SendNotification(NotificationConstant::ROLE_REVIVE, true, "0");
}

// The line of free revivals is the parent of both numbers, so whichever setter comes first makes
// it visible. Until the other one has run, its number keeps the text it had.
void MainDungeonPanelLoseAccountMediator::SetTextCurrentValue(const Str& text) {
  MainDungeonUtil::Log("设置 当前免费复活次数");
  ShowPart(view->freeRevivals, true);
  view->Text_CurrentValue->SetText(text.Text());
}

void MainDungeonPanelLoseAccountMediator::SetTextMaxValue(const Str& text) {
  MainDungeonUtil::Log("设置 最大免费复活次数");
  ShowPart(view->freeRevivals, true);
  view->Text_MaxValue->SetText(text.Text());
}

}  // namespace G
