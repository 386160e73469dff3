/*
 * Binds a mask and a close button and gives both logged clicks, with no action passed for either,
 * so a click closes nothing from here.
 */
#include "features/dungeons/settlement/MainDungeonTemplateMediator.h"

#include "features/dungeons/MainDungeonUtil.h"
#include "ui/Widgets.h"

namespace G {

void MainDungeonTemplateView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Button_Mask, "Button_Mask");
  b.Part(Button_Close, "Button_Close");
}

void MainDungeonTemplateMediator::Init(const MainDungeonTemplateView& view) {
  MainDungeonUtil::ClickLogged(view.Button_Mask);
  MainDungeonUtil::ClickLogged(view.Button_Close, "点击 关闭按钮");
}

}  // namespace G
