/*
 * Shows the role's level beside the world level, with the experience bonus as a percentage. One
 * note opens the window, and its open callback wires the close button before filling in the texts.
 * A new server day fills them again, so the figures don't go stale while the window stays up.
 */
#include "features/role/ranks/WorldLvMediator.h"

#include "features/role/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/role/StateLvProxy.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"

namespace G {

void WorldLvView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "CommonTitle/BtnClose");
  b.Part(txtLevelPlayer, "Bg/LevelPlayer");
  b.Part(txtLevelWorld, "Bg/LevelWorld");
  b.Part(txtBonusPercent, "Bg/BonusPercent");
  b.Part(isBonus, "Bg/IsBonus");
  b.Part(txtLevelBonus, "Bg/LevelBonus");
}

WorldLvMediator::WorldLvMediator() : WindowMediator("WORLD_LV_MEDIATOR") {
  On(NotificationConstant::SHOW_WORLD_LV_VIEW, &WorldLvMediator::Show);
  On(NotificationConstant::SERVER_DAY_UPDATE, &WorldLvMediator::Fill, When::Live);
  On(NotificationConstant::ELF_ClOSE_SECOND_VIEW, &WorldLvMediator::Close);
}

void WorldLvMediator::Show() {
  view.Open({.path = WorldLvView::kTemplate, .layer = CanvasLayerOption::Window}, [this](WorldLvView& window, bool) {
    Click(window.btnClose, [this] { Close(); });
    Fill();
  });
}

// Uses `view` without a check, so it may run only while the window is open.
void WorldLvMediator::Fill() {
  const int percent = StateLvProxy::bonus();
  view->txtLevelPlayer->SetText(RoleInfoProxy::Instance()->levelStr());
  view->txtLevelWorld->SetText(RoleInfoProxy::GetRankLevelStrByLv(StateLvProxy::limitLv()));
  Localize(view->txtLevelBonus, 22200051, StateLvProxy::bonusLevel());
  view->txtBonusPercent->SetText(Format("{0}%", percent));
  // Exactly 100 counts as no bonus: 100 hides the mark, while 150 shows "150%" with the mark lit.
  view->isBonus->SetActive(percent != 100);
}

}  // namespace G
