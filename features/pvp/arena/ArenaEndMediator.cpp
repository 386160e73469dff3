/*
 * Shows the outcome of an arena fight in a window of its own. A notification brings three numbers,
 * the window is opened with them, and SetData turns them into the win or lose picture and two
 * amounts with a plus sign. The window goes away on a touch of its mask, on the hide note or when
 * a loading scene appears.
 */
#include "features/pvp/arena/ArenaEndMediator.h"

#include "boot/BootNotes.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "ui/Widgets.h"
#include "ui/dialogs/InvitationProxy.h"
#include "util/IdNumberVo.h"

namespace G {

void ArenaEndView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(tranWin, "Image_BG/Win");
  b.Part(tranLose, "Image_BG/Lose");
  b.Part(imgScore, "type1/Icon1");
  b.Part(txtScore, "type1/Icon1/Text2");
  b.Part(imgBattlePoint, "type1/Icon2");
  b.Part(txtBattlePoint, "type1/Icon2/Text2");
  b.Part(btnClose, "Button_Mask");
}

void ArenaEndView::Created() {
  BaseUIView::Created();
  ShowSprite(imgScore, "ResourceIcon", "100065");
  ShowSprite(imgBattlePoint, "ResourceIcon", "100007");
}

void ArenaEndView::SetData(bool won, int score, int battlePoint) {
  tranWin->SetActive(won);
  tranLose->SetActive(!won);
  txtScore->SetText(Format("+{0}", score));
  txtBattlePoint->SetText(Format("+{0}", battlePoint));
}

ArenaEndMediator::ArenaEndMediator() : WindowMediator("ArenaEndMediator") {
  On(NotificationConstant::SHOW_ARENA_END, &ArenaEndMediator::ShowView);
  On(NotificationConstant::HIDE_ARENA_END, &ArenaEndMediator::CloseView);
  On(NotificationConstant::SHOW_LOADING_SCENE_VIEW, &ArenaEndMediator::CloseView);
}

void ArenaEndMediator::ShowView(const Ptr<IdNumberVo3>& result) {
  // The pointer is captured by value, so the callback doesn't lean on the reference parameter.
  view.Open({.path = ArenaEndView::kTemplate}, [this, result](ArenaEndView& v, bool) {
    InvitationProxy::Shield(v, v.btnClose->Node());  // from a touch that was meant for the fight
    ClickEnabled(v.btnClose, [this] { CloseView(); });
    // Only 1 counts as a win: 1, 25, 10 gives the win picture with +25 and +10, while 0 or 2 in
    // front gives the lose picture.
    v.SetData(result->int1 == 1, result->int2, result->int3);
  });
}

}  // namespace G
