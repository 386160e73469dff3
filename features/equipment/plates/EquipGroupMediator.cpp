/*
 * Shows one group of plates at a time and redraws it after upgrades, detachments and item changes.
 * The chosen group and part are kept outside the mediator: the handlers write them through
 * EquipProxy, while SetData and the request buttons read the choice back through EquipGroupVO. A
 * choice therefore has to be stored before SetData runs, the order that SelectGroup keeps.
 */
#include "features/equipment/plates/EquipGroupMediator.h"

#include "engine/space/Camera.h"
#include "features/equipment/EquipGroupVO.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/OwnNotes.h"
#include "features/items/ItemNotes.h"
#include "features/role/CheckInforProxy.h"
#include "ui/Widgets.h"
#include "ui/input/UIEventListeners.h"

namespace G {

EquipGroupMediator::EquipGroupMediator() : WindowMediator("EquipGroupMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_EQUIP_GROUP, &EquipGroupMediator::Show);
  On(N::CLOSE_EQUIP_GROUP, &EquipGroupMediator::Close, When::Live);
  On(N::EQUIP_PART_UPGRADE, &EquipGroupMediator::SetData, When::Live);
  On(N::EQUIP_PART_DETACH, &EquipGroupMediator::SetData, When::Live);
  On(N::UPDATE_PARCEL_ITEM, &EquipGroupMediator::SetData, When::Live);  // a part costs items
  On(N::EQUIP_UPGRADE_OPEN, &EquipGroupMediator::OpenUpgrade, When::Live);
}

void EquipGroupMediator::Show(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) BindButtons();
  EquipProxy::Instance().SetCurPart(EquipGroupPartType::Xiu);
  SelectGroup(EquipGroupType::Ren);
}

void EquipGroupMediator::BindButtons() {
  using Group = EquipGroupVO;
  for (int type = EquipGroupType::Ren; const auto& plate : view->plates) {
    // The lambda copies type, so each button keeps its own number while the loop counts on.
    // Numbers run upwards from Ren, which ties the order of view->plates to that of the group
    // types.
    Click(plate.button, [this, type] { SelectGroup(type); });
    ++type;
  }
  UIEventListenerUtil::Get(view->btnPan)->onDown = [this](const PointerData& touch) { PressPlate(touch.position); };
  Click(view->btnUpgrade,
        [] { EquipProxy::Instance().RequestUpgradePart(Group::GetSelectGroup(), Group::GetSelectPart()); });
  Click(view->btnDetach,
        [] { EquipProxy::Instance().RequestDetachPart(Group::GetSelectGroup(), Group::GetSelectPart()); });
  Click(view->btnClose, [this] { view->upgrade->SetActive(false); });
}

void EquipGroupMediator::SelectGroup(int type) {
  EquipProxy::Instance().SetEquipGroup(type);
  SetData();
}

void EquipGroupMediator::PressPlate(Vector2 screen) {
  const auto camera = UIManager::uiCamera();
  if (!camera) return;
  // A point that can't be converted is looked up as the zero vector. A press goes on only if it
  // hits a sector whose item holds data.
  const auto sector = EquipGroup::SectorAt(view->btnPan->Rect()->ToLocal(screen, camera.Get()).value_or(Vector2()));
  const auto part = sector ? view->listItem.at(*sector)->data : nullptr;
  if (!part) return;
  EquipProxy::Instance().SetCurPart(part->partType);
  SendNotification(NotificationConstant::EQUIP_UPGRADE_OPEN);
}

void EquipGroupMediator::OpenUpgrade() {
  // Filled first, so that the panel doesn't appear with the part chosen before. While another role
  // is looked at, it isn't opened at all.
  SetData();
  if (!CheckInforProxy::Instance().IsCheckInfor()) view->upgrade->SetActive(true);
}

void EquipGroupMediator::SetData() {
  const auto& looking = CheckInforProxy::Instance();
  // The flag and the entry are both needed for the other role's plates; if either is missing, the
  // player's own are drawn.
  const auto other = looking.OpenFlag != 0 ? looking.CheckInforEntryVO : nullptr;
  const int type = EquipGroupVO::GetSelectGroup();
  view->SetData(*(other ? other->GetEquipGroupByType(type) : EquipProxy::Instance().GetEquipGroupByType(type)));
}

void EquipGroupMediator::Close() {
  // Left set, the flag would keep SetData on the other role's entry.
  CheckInforProxy::Instance().OpenFlag = 0;
  view.Close();
}

}  // namespace G
