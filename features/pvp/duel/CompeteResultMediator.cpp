/*
 * Puts up a window with a picture of win, loss or draw when a show note brings a duel's result,
 * and takes it down on the hide note or on a change of scene.
 */
#include "features/pvp/duel/CompeteResultMediator.h"

#include "features/pvp/CompeteProxy.h"
#include "features/pvp/OwnNotes.h"
#include "ui/Widgets.h"
#include "world/WorldNotes.h"

namespace G {

void CompeteResultView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(img, "Image");
}

void CompeteResultView::setData(CompeteResultState result) {
  using enum CompeteResultState;
  // A result that is neither WIN nor LOSE falls through to the draw picture.
  ShowSprite(img, "Zhen_Jiang_Compete", result == WIN ? "Win" : result == LOSE ? "Lose" : "Draw");
}

CompeteResultMediator::CompeteResultMediator() : WindowMediator("CompeteResultMediator") {
  On(NotificationConstant::COMPETE_RESULT_VIEW_SHOW, &CompeteResultMediator::Show);
  On(NotificationConstant::COMPETE_RESULT_VIEW_HIDE, &CompeteResultMediator::Close);
  On(NotificationConstant::ROLE_CHANGE_SCENE, &CompeteResultMediator::Close);
}

void CompeteResultMediator::Show(CompeteResultState result) {
  view.Open({.path = CompeteResultView::kTemplate, .history = true, .animation = true},
            [result](CompeteResultView& v, bool) { v.setData(result); });
}

}  // namespace G
