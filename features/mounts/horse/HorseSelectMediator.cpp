/*
 * Runs the collection page: a list of mounts and, beside it, either the cost of activating the
 * selected one or its stars. The selection is kept in HorseProxy; a click on a row changes it
 * there and sends HORSE_SELECT_UPDATE. SetData answers that note and the ones for items and
 * resources by refreshing the list, choosing the panel and filling it through ShowActivation or
 * ShowStars. The buttons send requests for whichever mount is selected when they are pressed.
 */
#include "features/mounts/horse/HorseSelectMediator.h"

#include "config/records/DressPo.h"
#include "engine/widgets/LoopList.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/mounts/HorseProxy.h"
#include "features/mounts/MountNotes.h"
#include "features/mounts/OwnNotes.h"
#include "features/mounts/horse/HorseRows.h"
#include "features/role/widgets/AttributeRows.h"
#include "ui/Widgets.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/CUtils.h"
#include "ui/widgets/Star.h"
#include "ui/widgets/StepRow.h"
#include "util/Text.h"

namespace G {

void HorseSelectLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(btn, "");
  b.Part(bg, "BG");
  b.Part(icon, "Head");
  b.Part(select, "Select");
  b.Part(tranLock, "Lock");
  b.Part(statePanel, "StatePnel");
  b.Part(stateMask, "StatePnel/Mask");
  b.Part(texState, "StatePnel/StateText");
  b.Part(redPoint, "RedPoint");
}

void HorseSelectLoopItem::ScrollCellContent(const List<Any>& content) {
  // The list is filled with the mounts themselves, so the entry comes second in the content. It is
  // kept for Frame, which may run before a row has one.
  data = content.at(1).As<Ptr<HorseVO>>();
  if (!data) return;
  HorseRows::ShowHead(icon, bg, *data->GetPo());
  select->SetActive(data == HorseProxy::Instance().GetSelectedFashiondHorse());
  // Four looks come out of this. Active and worn shows the badge without mask; active but not worn
  // shows neither badge nor lock. Inactive with enough to unlock shows the badge with its mask,
  // and inactive without shows the lock. Worn and ready can't both hold, as one needs isActive and
  // the other its opposite.
  const bool worn = data->isActive && data->GetIsSkin(), ready = !data->isActive && data->CanUnlock();
  tranLock->SetActive(!data->isActive && !ready);
  statePanel->SetActive(worn || ready);
  stateMask->SetActive(ready);
  texState->SetText(worn ? "<color=#ffb400>幻化中</color>" : "<color=#36ff00>可解锁</color>");
  // Takes the id by value instead of reading `data` on the click, so the handler does not depend
  // on what the row holds later.
  Click(btn, [id = data->horseId] {
    HorseProxy::Instance().SetSelect(id);
    NoteSender::SendNotification(NotificationConstant::HORSE_SELECT_UPDATE);
  });
}

void HorseSelectLoopItem::Frame() {
  // Checked each frame, so the point follows the bag without a note. The order matters: `data` may
  // be null, and the cost is looked up only for an active mount that has a row for the next star.
  // With 3 stars that is the row for star 4.
  redPoint->SetActive(data && data->isActive && HorseProxy::Instance().StarRow(data->horseId, data->star + 1) &&
                      ResourcePointProxy::IsItemEnough(data->GetStarCost(), false));
}

void HorseSelectView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<HorseSelectLoopItem>(loop, "LoopBG");
  b.Part(btnGetOn, "BtnGetOn");
  b.Part(btnGetOff, "BtnGetOff");
  b.Part(attrTemplate, "AttrTemplate");
  b.Part(panelActive, "PanelActive");
  b.Part(txtName, "PanelActive/NameBG/TxtName");
  b.Part(txtPower, "PanelActive/NameBG/TxtPower");
  b.Part(txtDes, "PanelActive/TxtDes");
  b.Part(attrRoot, "PanelActive/AttrRoot");
  b.Part(txtCost, "PanelActive/TxtCost");
  b.Part(txtOwn, "PanelActive/TxtCostValue");
  b.Part(txtDrop, "PanelActive/TxtTips");
  b.Part(btnActivate, "PanelActive/BtnActive");
  b.Part(panelStarUp, "PanelStarUp");
  b.Part(txtName2, "PanelStarUp/NamePanel/txtName");
  b.Part(txtPower2, "PanelStarUp/NamePanel/txtPower");
  b.Part(txtSpeed, "PanelStarUp/NamePanel/txtSpeed");
  b.Part(stars, "PanelStarUp/Stars");
  b.Part(starPower, "PanelStarUp/BattlePower");
  b.Part(attrStarTemplate, "PanelStarUp/StarAttrTemplate");
  b.Part(attrStarRoot, "PanelStarUp/AttrStarRoot");
  b.Part(starCostRoot, "PanelStarUp/StarCostRoot");
  b.EachChild(starCosts, "PanelStarUp/StarCostRoot", 2);
  b.Part(btnStar, "PanelStarUp/BtnStar");
  b.Part(texMaxStar, "PanelStarUp/MaxStar");
}

HorseSelectMediator::HorseSelectMediator() : WindowMediator("HorseSelectMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_HORSE_SELECT_VIEW, &HorseSelectMediator::ShowView);
  On(N::CLOSE_HORSE_SELECT_VIEW, &HorseSelectMediator::CloseView);
  On(N::HORSE_SELECT_UPDATE, &HorseSelectMediator::SetData, When::Active);
  On(N::GET_ITEM_NAD, &HorseSelectMediator::SetData, When::Active);
  On(N::RESOURCEPOINT_UPDATA, &HorseSelectMediator::SetData, When::Active);  // a star costs copper, too
}

void HorseSelectMediator::ShowView(const Ref<SceneNode>& page, const Str& horse) {
  if (view.Adopt(page)) BindEvent();
  if (!view) return;
  const int horseId = text::Int(horse, 0);
  // An id of 0, which text::Int also returns as the fallback, means that no mount was asked for
  // and the present selection stays. The selection comes before SetData so that the panels already
  // show the new mount; scrolling comes after it because the rows are set there.
  if (horseId != 0) HorseProxy::Instance().SetSelect(horseId);
  SetData();
  if (horseId != 0) ScrollToHorse(horseId);
}

void HorseSelectMediator::BindEvent() {
  // Looks the mount up at the time of the click, not when the button is bound, and sends nothing
  // if none is selected. The requests are plain function pointers, so lambdas passed here can't
  // capture.
  const auto onSelected = [](const Ref<Button>& button, void (*request)(int horseId)) {
    Click(button, [request] {
      if (const auto horse = HorseProxy::Instance().GetSelectedFashiondHorse()) request(horse->horseId);
    });
  };
  onSelected(view->btnActivate, [](int id) { HorseProxy::Instance().RequestActivate(id); });
  onSelected(view->btnGetOn, HorseProxy::RequestGetOn);
  onSelected(view->btnStar, [](int id) { HorseProxy::Instance().RequestHorseStar(id); });
  Click(view->btnGetOff, HorseProxy::RequestGetOffSkin);
  view->texMaxStar->SetText(KLocalization::GetLocalString("皮肤已满星"));
}

void HorseSelectMediator::ScrollToHorse(int horseId) {
  // Keeps one list for the whole search, as the found place is the distance between two iterators
  // of it. The rows are set from the same source in SetData, so that distance is the row index; an
  // unknown id scrolls to the first row.
  const auto horses = HorseProxy::Instance().GetListHorse();
  const auto found = std::ranges::find(horses, horseId, [](const auto& horse) { return horse->horseId; });
  view->loop->ScrollTo(found == horses.end() ? 0 : static_cast<int>(found - horses.begin()));
  // Lets the mount window redraw its model for the new selection, and brings this page to SetData
  // once more.
  SendNotification(NotificationConstant::HORSE_SELECT_UPDATE);
}

void HorseSelectMediator::SetData() {
  view->loop->SetRows(HorseProxy::Instance().GetListHorse());
  view->loop->RefreshCells();
  const auto horse = HorseProxy::Instance().GetSelectedFashiondHorse();
  const bool active = horse && horse->isActive, worn = horse && horse->GetIsSkin();
  view->panelStarUp->SetActive(active);
  view->panelActive->SetActive(!active);
  ShowPart(view->btnGetOn, active && !worn);
  ShowPart(view->btnGetOff, worn);
  // Without a selection neither panel is filled, and both riding buttons are hidden above.
  if (horse) active ? ShowStars(*horse) : ShowActivation(*horse);
}

void HorseSelectMediator::ShowActivation(const HorseVO& horse) {
  const auto dress = horse.GetPo();
  const auto [itemId, need] = horse.GetCost();
  view->txtName->SetText(dress->name());
  view->txtPower->SetText(std::to_string(horse.GetPower()));
  view->txtDes->SetText(dress->description());
  FillAttributeRows(view->attrRoot, view->attrTemplate, horse.GetAttr(), "TextName", "+");
  view->txtCost->SetText(KLocalization::GetLocalString(Str(Format("消耗{0}{1}个", CUtils::GetItemName(itemId), need))));
  view->txtOwn->SetText(Format("{0}/{1}", horse.GetOwn(), need));
  Localize(view->txtDrop, dress->originId);
}

void HorseSelectMediator::ShowStars(const HorseVO& horse) {
  const int power = horse.GetStarPower(horse.star);
  view->txtName2->SetText(horse.GetPo()->name());
  view->txtPower2->SetText(std::to_string(power));
  view->txtSpeed->SetText(HorseRows::Percent(horse.GetPo()->moveSpeed));
  view->stars->SetStar(horse.star);
  view->starPower->ShowPower(power, horse.GetStarPower(horse.star + 1));

  // A missing attribute list for star + 1 is the sign of a full mount. Cost, button and the
  // full-star text below all hang on it, so exactly one of button and text is visible.
  const auto next = horse.GetStarAttr(horse.star + 1), cost = horse.GetStarCost();
  HorseRows::ShowSteps(view->attrStarRoot, view->attrStarTemplate, horse.GetStarAttr(horse.star), next);
  // The cost cells are fixed children of the template, two of them, and are not copied like the
  // attribute rows.
  FillCells(view->starCosts, cost ? static_cast<int>(cost.size()) : 0,
            [&](ItemCell& cell, int i) { cell.SetItemCell(cost.at(i)->id, cost.at(i)->num); });
  view->starCostRoot->SetActive(bool(next));
  ShowPart(view->btnStar, bool(next));
  ShowPart(view->texMaxStar, !next);
}

}  // namespace G
