/*
 * Fills the window that shows another role: its model, equipment, attributes, title, arena grade
 * and lists of things. SetData stores the role and then runs the Show methods, which read
 * everything from that stored data. Two panels lie on top and are filled only when opened, one
 * with all things of a kind and one with the detailed attributes. Kinds, equipment positions and
 * base attribute ids all count from 1 and match the order in which the widgets are bound.
 */
#include "features/role/others/CheckInforEntryView.h"

#include "config/records/ChallengePo.h"
#include "config/records/GuildPowerPo.h"
#include "config/records/TitelPo.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/TextureImage.h"
#include "features/equipment/EquipPowerVO.h"
#include "features/equipment/widgets/EquipItemView.h"
#include "features/pvp/ArenaProxy.h"
#include "features/role/CheckInforProxy.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/others/CheckInforLoopItem.h"
#include "net/messages/Role.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/input/ScrollControl.h"
#include "util/Lists.h"

namespace G {

void CheckInforList::Fields(Binder& b) {
  b.Rows<CheckInforLoopItem>(list, "Loop");
  b.Part(emptyHint, "Text");
  b.Part(btnAll, "BtnAll");
}

void CheckInforAttribute::Fields(Binder& b) {
  b.Part(txtName, "Name");
  b.Part(txtValue, "Value");
  // Only some templates have this part, so Show must test it before use.
  b.PartIfAny(txtOwn, "Own");
}

void CheckInforAttribute::Show(int id, int value) const {
  txtName->SetText(RoleAttributeType::GetRoleAttributeNameByTypeId(id));
  // Percentages come as hundredths: 1250 is shown as 12.5%. Other attributes are shown as plain
  // whole numbers.
  txtValue->SetText(RoleInfoProxy::IsFloatAttribute(id) ? Format("{0:0.0}%", value / 100.f) : std::to_string(value));
  if (txtOwn) txtOwn->SetText(RoleInfoProxy::Instance()->GetAttriValueString(id));
}

void CheckInforEntryView::Fields(Binder& b) {
  using Attribute = RoleAttributeType;
  BaseUIView::Fields(b);
  b.Part(txtPower, "Left/Power");
  b.Part(txtRank, "Left/Rank");
  b.Part(txtName, "Left/Name");
  b.Part(txtGuild, "Left/Guild");
  b.Part(txtGuildTitle, "Left/GuildTitle");
  b.Part(txtStateLv, "Left/StateLv");
  b.Part(imgModel, "Left/Model");
  b.Parts(listEquips, "Left/Equips/{0}", 1, kEquipPositions);
  b.Part(scrollControl, "Right");
  b.Parts(baseAttributes, "Right/Content/Base/{0}", 1, Attribute::ATTRIBUTE_TYPE_GENGU);
  b.Part(btnDetail, "Right/Content/BtnDetail");
  b.Part(titleBlock, "Right/Content/Title");
  b.Part(imgTitle, "Right/Content/Title/Image");
  b.Part(txtTitle, "Right/Content/Title/Text");
  b.Part(txtArena, "Right/Content/Arena/Text");
  b.Part(imgArena, "Right/Content/Arena/Icon");
  b.Part(txtState, "Right/Content/State/Text");
  // The list widgets are numbered like the kinds, with WingLook as the last; a new kind after it
  // needs both a widget and a new upper bound here.
  b.Parts(lists, "Right/Content/List{0}", 1, static_cast<int>(CheckInforItem::Kind::WingLook));
  b.Part(btnSuit, "BtnSuit");
  b.Part(btnFatePlate, "BtnFatePlate");
  b.Part(btnShenGong, "BtnShenGong");
  b.Part(btnMeridians, "BtnMeridians");
  b.Part(btnClose, "BtnClose");
  b.Part(allPanel, "All");
  b.Part(allContent, "All/Content");
  b.Part(btnCloseAll, "All/BtnClose");
  b.Part(detailPanel, "Detail");
  b.Parts(detailBase, "Detail/Base/{0}", 1, Attribute::ATTRIBUTE_TYPE_GENGU);
  b.Part(detailContent, "Detail/Content");
  b.Part(btnCloseDetail, "Detail/BtnClose");
  b.Part(entryTemplate, "Prototypes/Entry");
  b.Part(rowTemplate, "Prototypes/Row");
}

void CheckInforEntryView::Created() {
  BaseUIView::Created();
  // Each handler stores its own copy of the number before the count goes up; a reference to the
  // loop's variable would not outlive the loop.
  for (int kind = 1; const auto& list : lists) Click(list->btnAll, [this, kind = kind++] { OpenAllOnClick(kind); });
  Click(btnCloseAll, [this] { CloseAll(); });
  Click(btnDetail, [this] { SetDetail(); });
  Click(btnCloseDetail, [this] { HideParts(detailPanel); });
}

void CheckInforEntryView::Frame() {
  // The image is switched on only once it has a texture, since SetData merely asks for the model
  // to be drawn.
  if (imgModel->GetTexture()) imgModel->SetEnabled(true);
}

void CheckInforEntryView::SetData(const Ptr<CheckInforEntryVO>& vo) {
  // Must come first, as all the Show methods below read this field rather than the argument.
  data = vo;
  HideParts(detailPanel);  // both may still show another role
  // CloseAll also schedules a reset of the scrolling, so it is called only if the panel is open.
  if (allPanel->Active()) CloseAll();
  ShowThings();
  ShowTexts();
  ShowBase(baseAttributes);
  ShowHonours();
  const msg::S2CFindRoleData& role = *vo->roleData;
  RenderTextureKit::GetInstance()->SetRoleRTWithDressAndWeapon(role.bodylId, role.dressIdBody, role.weaponId,
                                                               role.career, 1, {512, 512}, {}, {}, imgModel);
}

void CheckInforEntryView::ShowTexts() const {
  static constexpr char kNone[] = "暂无";
  const msg::S2CFindRoleData& role = *data->roleData;
  // A role without a known guild position has no row here and gets the same placeholder as one
  // without a guild.
  const auto position = G::Find<GuildPowerPo>(role.guildTitle);
  txtPower->SetText(std::to_string(role.power));
  txtRank->SetText(RoleInfoProxy::GetRankLevelStrByLv2(role.level));
  txtName->SetText(role.name);
  txtGuild->SetText(role.guildName.empty() ? kNone : role.guildName);
  txtGuildTitle->SetText(position ? Localized(position->nameId) : kNone);
  for (const auto& label : {txtStateLv, txtState}) label->SetText(std::to_string(role.lv2));
}

// A title has three cases: without a row the whole block is hidden, a row with a picture shows the
// picture, and a row without one shows the name sent by the server in the colour of the row's
// quality.
void CheckInforEntryView::ShowHonours() const {
  const msg::S2CFindRoleData& role = *data->roleData;
  const auto title = G::Find<TitelPo>(role.titleId);
  const bool written = title && title->resourceID.Empty();
  titleBlock->SetActive(bool(title));
  ShowPart(txtTitle, written);
  if (written) txtTitle->SetText(KitLite::GetQualityColorText(title->quality, role.titleName));
  ShowPart(imgTitle, title && !written);
  if (title && !written) ShowSprite(imgTitle, "TitleIcon", title->resourceID.Text(), true);
  // A score may belong to no grade; the number is then shown without an icon.
  const auto grade = ArenaProxy::GetChallengePoByScore(role.challengeScore);
  txtArena->SetText(std::to_string(role.challengeScore));
  ShowPart(imgArena, bool(grade));
  if (grade) ShowSprite(imgArena, "ChallengeLevel", grade->icon.Text());
}

void CheckInforEntryView::ShowThings() const {
  // Every slot is emptied first, or a position that this role leaves bare would still show the
  // previous role's piece.
  for (const auto& slot : listEquips) slot->SetData({});
  for (const auto& piece : data->GetlistEquip()) {
    // A piece whose position has no slot is skipped.
    if (const auto slot = At1(listEquips, piece->index, nullptr)) slot->SetData(piece);
  }
  for (int kind = 1; const auto& row : lists) {
    // The lists are walked in kind order, so the counter alone pairs each widget with its things.
    const auto items = data->GetList(CheckInforItem::Kind{kind++});
    row->list->SetRows(items);
    row->list->RefillCells();
    ShowPart(row->emptyHint, items.empty());
  }
}

void CheckInforEntryView::ShowBase(const std::vector<Ref<CheckInforAttribute>>& rows) const {
  // The place of a row is also its attribute id: the third row shows attribute 3. Both the main
  // page and the detail panel rely on this.
  for (int id = 1; id <= std::ssize(rows); ++id) At1(rows, id)->Show(id, data->GetAttributeValueByType(id));
}

void CheckInforEntryView::OpenAllOnClick(int kind) const {
  const auto items = data->GetList(CheckInforItem::Kind{kind});
  allPanel->SetActive(true);
  // The page behind stops scrolling while the panel is open; CloseAll gives it back.
  scrollControl->StopControl();
  FillRows(allContent, RefTo(&entryTemplate->Node()), static_cast<int>(items.size()),
           [&](SceneNode& cell, int i) { cell.Get<CheckInforLoopItem>()->SetData(*items.at(i)); });
}

void CheckInforEntryView::CloseAll() {
  allPanel->SetActive(false);
  // Scrolling comes back half a second after the panel closes, not at once.
  After(RefTo(this), 0.5f, [this] { scrollControl->ResetControl(); });
}

void CheckInforEntryView::SetDetail() const {
  using Attribute = RoleAttributeType;
  // Both ends of the id range are included. Attributes outside it do not appear in this list; the
  // base ones are shown by ShowBase below, from their own rows.
  const auto listed = Where(data->roleData->attMsg, [](const msg::AttMsg& attribute) {
    return attribute.attId >= Attribute::ATTRIBUTE_TYPE_ZUIDAQIXUE &&
           attribute.attId <= Attribute::ATTRIBUTE_TYPE_JINENG4SHANGHAIJIACHENG;
  });
  detailPanel->SetActive(true);
  FillRows(detailContent, RefTo(&rowTemplate->Node()), static_cast<int>(listed.size()), [&](SceneNode& row, int i) {
    row.Get<CheckInforAttribute>()->Show(listed.at(i).attId, listed.at(i).attValue);
  });
  ShowBase(detailBase);
}

}  // namespace G
