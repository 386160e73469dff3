/*
 * Lists the activities played across servers as a row of cards, each drawn from nothing but its
 * row's number. The mediator hands the list two activity ids and a negative placeholder; each card
 * then picks one of three looks: still to come, locked by level, or with its hours. A click leads
 * through GoTo to the activity's own window. A refresh each minute redraws the cards, so that they
 * open and close with the time.
 */
#include "features/pvp/crossserver/CrossServerPanelMediator.h"

#include "config/StaticGroup.h"
#include "config/records/GameSystemPo.h"
#include "engine/widgets/LoopList.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/pvp/KuafuBattleProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/EachMinute.h"

namespace G {

void CrossServerLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(btnItem, "");
  b.Part(imgBg, "Image");
  b.Part(imgName, "Name/Image");
  b.Part(goIsOpen, "IsOpening");
  b.Part(effectRoot, "IsOpening/EffectRoot");
  b.Part(goNotOpen, "OpenTime");
  b.Part(txtOpenTime, "OpenTime/Text");
  b.Part(level, "Level");
  b.Part(txtLevel, "Level/Text");
  b.Part(redPointItem, "Red");
}

void CrossServerLoopItem::ScrollCellContent(const List<Any>& obj) {
  const int systemId = obj.at(1).As<int>();
  // Cells are used again for other rows, so everything optional is hidden first and each branch
  // turns on only what it needs.
  HideParts(goIsOpen, goNotOpen, level);
  redPointItem->SetActive(IsRed(systemId));
  // Set both ways for the same reason: a cell that once held a placeholder must become clickable
  // again.
  btnItem->interactable = systemId >= 0;
  // Must come before the record is looked up, as a placeholder is no system id. Row -1 gets
  // title_0 and img1, without the underscore that real ids have in their picture's name.
  if (systemId < 0) return ShowPictures("title_0", Format("img{0}", -systemId));

  ShowPictures(Format("title_{0}", systemId), Format("img_{0}", systemId));
  const int openLv = Find<GameSystemPo>(systemId)->openLv;
  // The level is checked before the hours, so a locked card never tells when the activity opens.
  if (MyRole().level < openLv) return ShowLocked(openLv);
  ShowHours(systemId);
}

bool CrossServerLoopItem::IsRed(int systemId) {
  // Only these two activities can have a red point; any other row, placeholders included, gets
  // none.
  if (systemId == DeathFightProxy::kActivity) return DeathFightProxy::Instance().isRed();
  return systemId == KuafuBattleProxy::kActivity && KuafuBattleProxy::isRed();
}

void CrossServerLoopItem::GoTo(int systemId) {
  if (systemId == KuafuBattleProxy::kActivity) {
    NoteSender::SendNotification(NotificationConstant::SHOW_KUAFUBATTLE_VIEW);
  } else if (systemId == DeathFightProxy::kActivity) {
    // The request goes out before the window is asked for; the other activity needs no such step
    // here.
    DeathFightProxy::SendC2STrailMsg();
    NoteSender::SendNotification(NotificationConstant::SHOW_DEATH_FIGHT_VIEW);
  }
}

void CrossServerLoopItem::ShowPictures(std::string_view title, std::string_view picture) {
  constexpr char kAtlas[] = "CrossServerActivity";
  imgName->SetSprite(kAtlas, title, true);
  imgBg->SetSprite(kAtlas, picture, true);
}

void CrossServerLoopItem::ShowLocked(int openLv) {
  level->SetActive(true);
  txtLevel->SetText(Format("等级达到{0}", RoleInfoProxy::GetRankLevelStrByLv(openLv)));
  // A locked card stays clickable so that it can tell the player why it won't open.
  ClickEnabled(btnItem, [] { PopTips::ShowPopTips("等级未达到"); });
}

void CrossServerLoopItem::ShowHours(int systemId) {
  // The times of both activities come from this one proxy, not only those of the death fight.
  const auto hours = DeathFightProxy::GetRecentOpenTime(systemId);
  goIsOpen->SetActive(hours.isOpen);
  goNotOpen->SetActive(!hours.isOpen);
  // Bound whether the activity is open or not: a closed one can still be visited, and its card
  // shows the time as well.
  ClickEnabled(btnItem, [systemId] { GoTo(systemId); });
  if (hours.isOpen) return UiEffect(effectRoot, "shengsi_effect_lizi01");
  txtOpenTime->SetText(hours.Announcement());
}

void CrossServerPanelView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "BG/btnClose");
  b.Rows<CrossServerLoopItem>(loopScrollRect, "BG/Loop Horizontal Scroll Rect");
}

CrossServerPanelMediator::CrossServerPanelMediator() : WindowMediator("CROSS_SERVER_PANEL_MEDIATOR") {
  On(NotificationConstant::SHOW_CROSS_SERVER_PANEL_VIEW, &CrossServerPanelMediator::Show);
  On(NotificationConstant::CLOSE_CROSS_SERVER_PANEL_VIEW, &CrossServerPanelMediator::Close);
}

void CrossServerPanelMediator::Show() {
  view.Open({.path = CrossServerPanelView::kTemplate, .history = true}, [this](CrossServerPanelView& v, bool) {
    // Any negative number makes a card that can't be clicked; its size picks the picture, so -2
    // would ask for img2.
    constexpr int kToCome = -1;
    Click(v.btnClose, [this] { Close(); });
    v.loopScrollRect->SetRows(std::vector{DeathFightProxy::kActivity, KuafuBattleProxy::kActivity, kToCome});
    v.loopScrollRect->RefillCells();
    // Only the cells are refreshed, since the rows stay the same while the window is up and just
    // their hours or the player's level can change.
    EachMinute(MediatorName(), view, [this] { view->loopScrollRect->RefreshCells(); });
  });
}

}  // namespace G
