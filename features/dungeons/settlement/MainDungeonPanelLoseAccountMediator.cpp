#include "features/dungeons/settlement/MainDungeonPanelLoseAccountMediator.h"

#include "features/dungeons/MainDungeonUtil.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "framework/Facade.h"
#include "framework/NotificationConstant.h"
#include "ui/Widgets.h"

namespace G {

void MainDungeonPanelLoseAccountView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Button_Mask, "Button_Mask");
  b.Part(Text_2, "Image_BG/Text_2");
  b.Part(Text_CurrentValue, "Image_BG/Text_3/Text_CurrentValue");
  b.Part(Text_MaxValue, "Image_BG/Text_3/Text_MaxValue");
  b.Part(Button_Close, "Button_Close");
  b.Part(Button_Quit, "Button_Quit");
  b.Part(Button_Resurgence, "Button_Resurgence");
  b.Part(Button_WaitHelp, "Button_WaitHelp");
  b.Parts(advice, "Panel_Grid/Button_{0}", 1, 4);
}

void MainDungeonPanelLoseAccountView::OfferRevival(bool offered) {
  ShowPart(Button_Resurgence, offered);
  ShowPart(Button_WaitHelp, offered);
  ShowPart(Text_2, offered);
  if (!offered) Button_Quit->Node().Transform().SetLocalPosition(Button_Resurgence->Node().Transform().LocalPosition());
}

void MainDungeonPanelLoseAccountMediator::Open() {
  using View = MainDungeonPanelLoseAccountView;
  view.Open({.path = View::kTemplate, .history = true}, [](View& window, bool) {
    MainDungeonUtil::ClickLogged(window.Button_Close, "点击 关闭按钮", [] {
      SendNotification(NotificationConstant::UI_MAIN_DUNGEON_PANEL_LOSE_ACCOUNT_DESTORY);
    });
    MainDungeonUtil::ClickLogged(window.Button_Quit, "退出副本", MainDungeonUtil::Quit);
    MainDungeonUtil::ClickLogged(window.Button_Mask);
    MainDungeonUtil::ClickLogged(window.Button_Resurgence, "原地复活");
    MainDungeonUtil::ClickLogged(window.Button_WaitHelp, "等待救援");
    for (int i = 0; const char* line : {"我要变强", "装备打造", "灵兽培养", "技能流派"})
      MainDungeonUtil::ClickLogged(window.advice.at(i++), line);
    const auto battle = YULActivityBattleProxy::Instance();
    if (MainDungeonUtil::InActivityScene()) window.OfferRevival(battle->reachRobberyStartTime == 0);
  });
}

void MainDungeonPanelLoseAccountMediator::SetTextCurrentValue(const Str& text) {
  MainDungeonUtil::Log("设置 当前免费复活次数");
  view->Text_CurrentValue->SetText(text.Text());
}

void MainDungeonPanelLoseAccountMediator::SetTextMaxValue(const Str& text) {
  MainDungeonUtil::Log("设置 最大免费复活次数");
  view->Text_MaxValue->SetText(text.Text());
}

}  // namespace G
