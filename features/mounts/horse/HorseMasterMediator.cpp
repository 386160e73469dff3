/*
 * Runs two views of the mount masteries: a page with a strip of tiles and the details of the
 * selected one, and a pop-up that lists them all with name, level and attribute. The page keeps
 * only the selected position and reads the levels from HorseProxy, so a click on a tile stores the
 * position and sends HORSE_MASTER_UPDATE. That note, like the one for items, leads to SetData,
 * which redraws tiles and details together. A button on the page opens the pop-up by a note, and
 * the pop-up fills its rows by index.
 */
#include "features/mounts/horse/HorseMasterMediator.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/MountMasterPo.h"
#include "engine/widgets/LoopList.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/mounts/HorseProxy.h"
#include "features/mounts/OwnNotes.h"
#include "features/mounts/horse/HorseRows.h"
#include "features/role/RoleAttributeType.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "util/Lists.h"

namespace G {

void HorseMasterItem::Fields(Binder& b) {
  b.Part(btn, "");
  b.Part(icon, "Icon");
  b.Part(select, "Select");
  b.Part(line, "Line");
  b.Part(level, "Text");
}

void HorseMasterItem::Show(const HorseMasterSelectVO& mastery, bool selected) {
  ShowSprite(icon, "Mount", std::string(mastery.ShownRow()->icon.Text()));
  select->SetActive(selected);
  // The line leads on to the next tile, so the last position goes without one.
  line->SetActive(mastery.pos < HorseProxy::kMasteries);
  level->SetText(Format("({0}/{1})", mastery.lv, HorseProxy::GetMaxMasterLv()));
}

void HorseMasterView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtAttribute, "TxtAttribute");
  b.Part(txtValue, "TxtAttribute/TxtValue");
  b.Part(txtMasterTip, "TxtMasterTip");
  b.Part(costRoot, "CostBG");
  b.Part(itemTemplate, "ItemTemplate");
  b.Part(positions, "LoopBG/ViewPort/Cotent");
  b.EachChild(listItem, "LoopBG/ViewPort/Cotent", HorseProxy::kMasteries);
  b.Part(txtName, "LoopBG/TxtName");
  b.Part(btnActive, "BtnActive");
  b.Part(btnAll, "BtnAll");
}

HorseMasterMediator::HorseMasterMediator() : WindowMediator("HorseMasterMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_HORSE_MASTER_VEIW, &HorseMasterMediator::Show);
  On(N::CLOSE_HORSE_MASTER_VEIW, &HorseMasterMediator::CloseView);
  On(N::HORSE_MASTER_UPDATE, &HorseMasterMediator::SetData, When::Live);
  On(N::GET_ITEM_NAD, &HorseMasterMediator::SetData, When::Live);
}

void HorseMasterMediator::Show(const Ref<SceneNode>& page) {
  static constexpr std::array<float, 3> kShiftOfEachThree{-167, -479, -652};
  if (view.Adopt(page)) BindEvent();
  if (!view) return;
  const auto& masteries = HorseProxy::Instance().GetListMaster();
  const auto complete = std::ranges::count_if(masteries, &HorseMasterSelectVO::isMaxLv);
  // The number of finished masteries picks the tile, which is the first unfinished one as long as
  // they are finished in order. Three finished give 3 % 8 + 1 = 4. With all eight finished the
  // remainder is 0 and the first is selected again, so the position stays within 1 to 8.
  selected_ = static_cast<int>(complete) % HorseProxy::kMasteries + 1;
  // Shifts the strip by groups of three: positions 1 to 3 take the first offset, 4 to 6 the
  // second, 7 and 8 the third. Position 4 gives (4 - 1) / 3 = 1 and so -479. With more than nine
  // masteries at() would throw.
  view->positions->Transform().SetLocalPosition({kShiftOfEachThree.at((selected_ - 1) / 3), -3, 0});
  SetData();
}

void HorseMasterMediator::BindEvent() {
  for (int pos = 1; pos <= HorseProxy::kMasteries; ++pos) {
    Click(At1(view->listItem, pos)->btn, [this, pos] {
      selected_ = pos;
      SendNotification(NotificationConstant::HORSE_MASTER_UPDATE);
    });
  }
  Click(view->btnActive, [this] { HorseProxy::Instance().RequestMaster(selected_); });
  Click(view->btnAll, [] { SendNotification(NotificationConstant::SHOW_HORSE_MASTER_ALL); });
}

void HorseMasterMediator::SetData() {
  const auto& masteries = HorseProxy::Instance().GetListMaster();
  for (const auto& mastery : masteries) At1(view->listItem, mastery.pos)->Show(mastery, mastery.pos == selected_);
  const auto& mastery = At1(masteries, selected_);
  Localize(view->txtName, mastery.ShownRow()->nameId);
  view->txtAttribute->SetText(RoleAttributeType::GetRoleAttributeNameByTypeId(mastery.AttrAt(mastery.lv).id) + ":");
  view->txtValue->SetText(ValueText(mastery));
  HorseRows::ShowCost(view->costRoot, view->itemTemplate, mastery.GetCost());
  // Button and tip exclude each other: either the level can go up, and grey then tells that the
  // items don't suffice, or the tip names the levels still lacking in the skill before it.
  ShowPart(view->btnActive, mastery.CanLvUp());
  SetGrey(view->btnActive, !ResourcePointProxy::IsItemEnough(mastery.GetCost(), false));
  ShowPart(view->txtMasterTip, !mastery.CanLvUp());
  view->txtMasterTip->SetText(
      Format(KLocalization::GetLocalString("再提升前置技能<color=#C70C19FF>{0}</color>级解锁精通等级上限"),
             mastery.GetPreConditionLvDiff()));
}

std::string HorseMasterMediator::ValueText(const HorseMasterSelectVO& mastery) {
  const auto [id, value] = mastery.AttrAt(mastery.lv);
  // Has to come before the gain, which reads the attribute of level lv + 1 and so needs a level
  // above this one.
  if (mastery.isMaxLv()) return AttributeText(id, value, "0.0");
  const std::string gain = AttributeText(id, mastery.AttrAt(mastery.lv + 1).num - value, "0.0");
  return AttributeText(id, value, mastery.lv > 0 ? "0.00" : "0") +
         ColorUtil::buildColor("(+" + gain + ")", HorseRows::kGainColour);
}

void HorseMasterLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(textName, "TextName");
  b.Part(textLv, "TextLv");
  b.Part(textAttr, "TextAttr");
}

void HorseMasterLoopItem::ScrollCellContent(const List<Any>& content) {
  // The row index counts from 0, hence the plain at(), while the positions on the page count from
  // 1 and go through At1.
  const auto& mastery = HorseProxy::Instance().GetListMaster().at(content.at(0).As<int>());
  const auto [id, value] = mastery.AttrAt(mastery.lv);
  Localize(textName, mastery.ShownRow()->nameId);
  textLv->SetText("Lv." + std::to_string(mastery.lv));
  textAttr->SetText(Format("{0}+{1}", RoleAttributeType::GetRoleAttributeNameByTypeId(id),
                           mastery.lv > 0 ? AttributeText(id, value, "0.0") : "0"));
}

void HorseMasterAll::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(maskBg, "MaskBg");
  b.Rows<HorseMasterLoopItem>(loop, "Bg/Loop");
  b.Part(btnClose, "BtnClose");
}

HorseMasterAllMediator::HorseMasterAllMediator() : WindowMediator("HorseMasterAllMediator") {
  On(NotificationConstant::SHOW_HORSE_MASTER_ALL, &HorseMasterAllMediator::Show);
  On(NotificationConstant::CLOSE_HORSE_MASTER_ALL, &HorseMasterAllMediator::Hide);
  On(NotificationConstant::ELF_ClOSE_SECOND_VIEW, &HorseMasterAllMediator::Hide);
}

void HorseMasterAllMediator::Show() {
  view.Open({.path = HorseMasterAll::kTemplate, .layer = CanvasLayerOption::Window}, [this](HorseMasterAll& v, bool) {
    for (const auto& button : {v.btnClose, v.maskBg}) Click(button, [this] { Hide(); });
    v.loop->SetRows(HorseProxy::kMasteries);
    v.loop->RefreshCells();
  });
}

}  // namespace G
