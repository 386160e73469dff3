/*
 * Shows the proxy's m_enemyCount against a fixed twenty, as in 7/20. The open note puts up the
 * counter, places its box and writes the count, and the toggle note shows or hides the box while
 * the counter lives.
 */
#include "features/sidedungeons/hiddenrealm/EnemyCountMediator.h"

#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/ShenYinMiJingProxy.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "hud/HudNotes.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"

namespace G {

void EnemyCountView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_positionTran, "Image");
  b.Part(m_NameText, "Image/Name");
  b.Part(m_CountText, "Image/Count");
}

EnemyCountMediator::EnemyCountMediator() : WindowMediator("EnemyCountMediator") {
  On(NotificationConstant::UI_ENEMY_COUNT_OPEN, &EnemyCountMediator::Show);
  On(NotificationConstant::UI_ENEMY_COUNT_CLOSE, &EnemyCountMediator::Close);
  On(NotificationConstant::MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK, &EnemyCountMediator::ShowBox, When::Live);
}

void EnemyCountMediator::Show() {
  view.Keep({.path = EnemyCountView::kTemplate}, [this](EnemyCountView& counter, bool) {
    constexpr int kWaves = 20;
    counter.m_positionTran->Transform().SetLocalPosition({296, 205, 0});
    // The toggle note tells only of later clicks, so the first state of the box has to be read
    // here.
    ShowBox(!SystemOpenProxy::Instance()->rightBottomSystemOpening);
    counter.m_CountText->SetText(Format("{0}/{1}", ShenYinMiJingProxy::Instance()->m_enemyCount, kWaves));
  });
}

}  // namespace G
