/*
 * Runs the pop-ups of the two ladders: the controllers differ in their name and their pair of
 * notes, and share a Show that adopts the node sent along.
 */
#include "features/martial/panel/MasterMediators.h"

#include "features/martial/OwnNotes.h"
#include "ui/Widgets.h"

namespace G {

void MasterMediator::Show(const Ref<SceneNode>& popUp) {
  // Has to come first, as the lines below reach the widgets through view.
  view.Adopt(popUp);
  Click(view->btnMaskBg, [this] { Close(); });
  view->ladder.Show();
}

StarMasterMediator::StarMasterMediator() : MasterMediator("STAR_MASTER_MEDIATOR") {
  On(NotificationConstant::SHOW_STAR_MASTER_VIEW, &StarMasterMediator::Show);
  On(NotificationConstant::CLOSE_STAR_MASTER_VIEW, &StarMasterMediator::Close);
}

XiuWeiMasterMediator::XiuWeiMasterMediator() : MasterMediator("XiuWei_Master_Mediator") {
  On(NotificationConstant::SHOW_XIUWEI_MASTER_VIEW, &XiuWeiMasterMediator::Show);
  On(NotificationConstant::CLOSE_XIUWEI_MASTER_VIEW, &XiuWeiMasterMediator::Close);
}

}  // namespace G
