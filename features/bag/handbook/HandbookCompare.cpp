/*
 * Fills two pop-ups that set one level of a handbook beside the next: one after a level is gained,
 * one as a preview. Both views share Compare, which draws the two sides from the rows in
 * HandbookProxy, and each adds its own parts in Fields. The mediators take a list with type and
 * level, in this order, and fill the view in the callback that hands it over.
 */
#include "features/bag/handbook/HandbookCompare.h"

#include "features/bag/OwnNotes.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtil.h"

namespace G {

void HandbookCompareView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(powerRoot, "Power/PowerBg/ZhanLi");
  b.Part(cur.txtPower, "Power/CurText");
  b.Part(next.txtPower, "Power/NextText");
  cur.bonuses.Fields(b, "{0}/CurText");
  next.bonuses.Fields(b, "{0}/NextText");
}

// The row is returned from fill so that a missing next level can be noticed. The big number shows
// the power of the left side.
void HandbookCompareView::Compare(int type, int level) const {
  const auto fill = [type](const Side& side, int shown) {
    const auto row = HandbookProxy::getHandbookLevelPo(type, shown);
    if (side.txtLevel) side.txtLevel->SetText(std::to_string(shown));
    side.txtPower->SetText(std::to_string(HandbookProxy::PowerOf(row)));
    side.bonuses.Show(row);
    return row;
  };
  SceneNodeUtil::CreateBattlePowerAlignCenter(powerRoot, HandbookProxy::PowerOf(fill(cur, level)), -1);
  if (fill(next, level + 1)) return;
  // No row for level + 1 means that the handbook is at its end. The number and zeros just written
  // on the right are then replaced by one fixed text.
  for (const auto& label :
       {next.txtLevel, next.txtPower, next.bonuses.txtAtk, next.bonuses.txtDef, next.bonuses.txtHp}) {
    if (label) Localize(label, 19911166);
  }
}

void HandbookLevelUpView::Fields(Binder& b) {
  b.Part(mask, "Mask");
  HandbookCompareView::Fields(b);
  b.Part(cur.txtLevel, "Level/CurText");
  b.Part(next.txtLevel, "Level/NextText");
}

void HandbookPreviewView::Fields(Binder& b) {
  HandbookCompareView::Fields(b);
  b.Part(txtTips, "TipsText");
  b.Part(btnClose, "Title/CloseButton");
}

static WindowSpec HandbookPopUp(const char* path) {
  return {.path = path, .layer = CanvasLayerOption::Window, .history = true, .animation = true};
}

HandbookLevelUpMediator::HandbookLevelUpMediator() : WindowMediator("HANDBOOK_LEVELUP_MEDIATOR") {
  On(NotificationConstant::SHOW_HANDBOOK_LEVELUP_VIEW, &HandbookLevelUpMediator::Show);
  On(NotificationConstant::HIDE_HANDBOOK_LEVELUP_VIEW, &HandbookLevelUpMediator::Close);
  On(NotificationConstant::ELF_ClOSE_SECOND_VIEW, &HandbookLevelUpMediator::Close);
}

// The level is the one before the gain, as HandbookMediator sends _level - 1: after a rise from 4
// to 5, 4 stands on the left and 5 on the right.
void HandbookLevelUpMediator::Show(const List<int>& typeAndLevel) {
  const int type = typeAndLevel.at(0), level = typeAndLevel.at(1);
  // Type and level are captured as copies, so the callback does not depend on the list of the
  // note.
  view.Open(HandbookPopUp(HandbookLevelUpView::kTemplate), [=, this](HandbookLevelUpView& popUp, bool) {
    Click(popUp.mask, [this] { Close(); });
    popUp.Compare(type, level);
  });
}

HandbookPreviewMediator::HandbookPreviewMediator() : WindowMediator("HANDBOOK_PREVIEW_MEDIATOR") {
  On(NotificationConstant::SHOW_HANDBOOK_PREVIEW_VIEW, &HandbookPreviewMediator::Show);
  On(NotificationConstant::HIDE_HANDBOOK_PREVIEW_VIEW, &HandbookPreviewMediator::Close);
  On(NotificationConstant::ELF_ClOSE_SECOND_VIEW, &HandbookPreviewMediator::Close);
}

void HandbookPreviewMediator::Show(const List<int>& typeAndLevel) {
  const int type = typeAndLevel.at(0), level = typeAndLevel.at(1);
  view.Open(HandbookPopUp(HandbookPreviewView::kTemplate), [=, this](HandbookPreviewView& popUp, bool) {
    Click(popUp.btnClose, [this] { Close(); });
    popUp.Compare(type, level);
    popUp.txtTips->SetText(Explanation(type) + Localized(23200007) + Localized(23200008));
  });
}

std::string HandbookPreviewMediator::Explanation(int type) {
  const std::string name = HandbookProxy::getHandbookName(type);
  // A type without a name adds no sentence, and the tips keep their two general texts.
  if (name.empty()) return "";
  return Localized(HandbookType::IsAppearance(type) ? 23200006 : 23200005, name);
}

}  // namespace G
