/*
 * Draws a stone as a bare icon or as a list entry with name, level and attributes, and guards the
 * room in the stone bag. An entry is filled in one of two ways: OnRenderer takes a stone owned by
 * the player from the row's data and can be tapped, while UpdateItem takes only a kind and cannot.
 * Both end in Show.
 */
#include "features/mounts/stones/HunShiItem.h"

#include "config/helpers/ColorUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewStoneBasicPo.h"
#include "features/mounts/MountNotes.h"
#include "features/mounts/stones/HunShiMediator.h"
#include "features/role/RoleAttributeType.h"
#include "net/messages/Mounts.h"
#include "ui/Widgets.h"
#include "ui/widgets/OpenSources.h"
#include "util/Lists.h"

namespace G {

void HunShiIcon::Fields(Binder& b) {
  b.Part(imgIcon, "Mask/Icon");
  b.PartIfAny(btnClick, "");
}

void HunShiIcon::Created() {
  if (btnClick) ClickEnabled(btnClick, [this] { ShowGetWay(); });
}

void HunShiIcon::UpdateItem(HunShiProxy::Kind kind) {
  // Kept for ShowGetWay, which looks up the sources of the stone on a later tap.
  po = kind;
  ShowPart(imgIcon, static_cast<bool>(po));
  if (po) ShowSprite(imgIcon, "SoulStone", std::string(po->icon.Text()));
}

void HunShiIcon::SetClickable(bool clickable) {
  if (btnClick) btnClick->SetEnabled(clickable);
}

void HunShiIcon::ShowGetWay() const {
  constexpr int kUseAsStone = 33;
  if (!po) return;
  // The sources are listed by item and not by stone, so the item is searched whose use yields this
  // stone: for a stone with id 5, the first row of that use type with a useValue of 5. Without
  // such a row nothing opens.
  const auto item =
      FirstWhere(All<NewItemPo>(), [this](auto row) { return row->useType == kUseAsStone && row->useValue == po->id; });
  if (item) OpenSources(item->id);
}

void HunShiItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(select, "Select");
  b.Part(icon, "HunShiIcon");
  b.Part(texHunShiName, "HunShiName");
  b.Part(attrGroup, "AttrGroup");
  b.Part(texAttr, "Attr");
  b.Part(btnClick, "");
  b.PartIfAny(redPoint, "RedPoint");
  b.PartIfAny(texPower, "Power");
}

std::string HunShiItem::Title(HunShiProxy::Kind po) {
  return Format("{0} Lv{1}", ColorUtil::GetColorStringByQuality(Localized(po->name), po->quality), po->level);
}

void HunShiItem::OnRenderer() {
  const auto& model = HunShiProxy::Instance();
  const auto po = HunShiProxy::KindOf(roleSoulStone());
  Show(po);
  select->SetActive(model.IsPicked(roleSoulStone()));
  // ShowReplacePanel sets this stone before it fills the list, so the recommended row carries the
  // dot.
  ShowPart(redPoint, roleSoulStone() == model.maxPowerStone);
  if (texPower) texPower->SetText(Format(KLocalization::GetLocalString("基础战斗力\n{0}"), HunShiProxy::BasePower(po)));
  Click(btnClick, [this] {
    // The mark becomes the opposite of the picked state, which has to be read before Select, as
    // the selection may change it.
    select->SetActive(!HunShiProxy::Instance().IsPicked(roleSoulStone()));
    Select();
  });
}

void HunShiItem::UpdateItem(HunShiProxy::Kind po) {
  select->SetActive(false);
  // A book entry has no owned stone behind it, so there is nothing to pick.
  btnClick->SetEnabled(false);
  Show(po);
}

void HunShiItem::Show(HunShiProxy::Kind po) {
  icon->UpdateItem(po);
  // The icon's own button is switched off, so tapping the picture does not open the sources.
  icon->SetClickable(false);
  texHunShiName->SetText(Title(po));
  const auto attributes = StringUtil::BuildIdNumberVoList(po->attribute);
  FillRows(attrGroup, RefTo(&texAttr->Node()), static_cast<int>(attributes->size()), [&](SceneNode& line, int i) {
    const auto [id, amount] = *attributes->at(i);
    line.Get<Text>()->SetText(Format("{0}+{1}", RoleAttributeType::GetRoleAttributeNameByTypeId(id), amount));
  });
}

bool RequireStoneRoom(int count) {
  if (HunShiProxy::Instance().IsCanAddInSoulStoneBag(count)) return true;
  Confirm(Localized(25880004), Localized(25881004),
          [] { NoteSender::SendNotification(NotificationConstant::SHOW_HUNSHI_VIEW, +HunShiMediator::kDecompose); });
  // Returned at once, without waiting for the answer to the dialog, so the caller has to drop its
  // action.
  return false;
}

}  // namespace G
