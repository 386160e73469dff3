/*
 * Lists divine skills with their effects, costs and upgrade buttons: the player's own from
 * ShenGongProxy, or those of another role while CheckInforProxy is looking at one. Show adopts the
 * page, requests the own list and draws at once with what is known; the list's arrival, a change
 * in the bag or a selection draws it again. Refresh gives each skill a row, which
 * ShenGongItem::Show fills from the records of its current and next level.
 */
#include "features/cultivation/divine/ShenGongMediator.h"

#include "config/Entries.h"
#include "config/records/NewItemPo.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/OwnNotes.h"
#include "features/cultivation/ShenGongProxy.h"
#include "features/items/Costs.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/role/CheckInforProxy.h"
#include "features/role/RoleAttributeType.h"
#include "hud/HudNotes.h"
#include "net/messages/Role.h"
#include "ui/Widgets.h"
#include "ui/widgets/Claim.h"
#include "ui/widgets/OpenSources.h"
#include "util/IdNumberVo.h"
#include "util/Lists.h"

namespace G {

static std::string DivineCostLines(const std::vector<IdNumberVo>& costs) {
  std::string lines;
  for (const auto& cost : costs) {
    const int owned = ItemProxy::Instance()->GetParcelItemNumByID(cost.id);
    if (!lines.empty()) lines += '\n';
    lines += Format("{0} {1}", Find<NewItemPo>(cost.id)->name(), CostText(owned, cost.num, "4c5d61", "bb2b28"));
  }
  return lines;
}

// Now, and after the next level.
static std::string DivineGains(Row<ShengongPo> now, Row<ShengongPo> next) {
  const auto given = now ? ReadEntries<IdNumberVo>(now->attribute) : std::vector<IdNumberVo>();
  std::string lines;
  // Walks the attributes of the next level, or those of the current one when there is no next. The
  // amount held is looked up by id in the current level: 50 now and 80 next gives "+50" followed
  // by "→ +80", and at the last level only "+50".
  for (const auto& [id, value] : next ? ReadEntries<IdNumberVo>(next->attribute) : given) {
    const int held = FirstWhere(given, [&](const IdNumberVo& gain) { return gain.id == id; }).num;
    lines += Format("\n{0} +{1}", RoleAttributeType::GetRoleAttributeNameByTypeId(id), AttributeText(id, held));
    if (next) lines += Format(" <color=#4f8a45>→ +{0}</color>", AttributeText(id, value));
  }
  return lines;
}

void ShenGongItem::Fields(Binder& b) {
  b.Part(txtName, "Name");
  b.Part(txtLevel, "Level");
  b.Part(txtEffect, "Effect");
  b.Part(txtCost, "Cost");
  b.Part(btnUpgrade, "Upgrade");
  b.Part(red, "Upgrade/Red");
}

void ShenGongItem::Show(const msg::ShengongMsg& skill, bool own) {
  const auto& model = ShenGongProxy::Instance();
  const auto now = model.getShengongPo(skill.type, skill.level);
  const auto next = model.getShengongPo(skill.type, skill.level + 1);
  const auto shown = now ? now : next;  // a skill that isn't learnt yet shows its first level
  Node().SetActive(bool(shown));
  // With a record for neither level there is nothing to draw, and the row stays hidden.
  if (!shown) return;
  txtName->SetText(shown->name());
  txtLevel->SetText(std::to_string(skill.level) + Localized(21800311));
  txtEffect->SetText(shown->effectDes().Text() + DivineGains(now, next));
  const auto costs = next ? ReadEntries<IdNumberVo>(next->cost) : std::vector<IdNumberVo>();
  // Another role's skill shows no cost. An own one shows its cost lines, or a fixed text once
  // there is no next level.
  txtCost->SetText(!own ? "" : next ? DivineCostLines(costs) : Localized(19911166));
  const bool ready = model.isShowRedShengongItem(skill);
  ShowPart(btnUpgrade, own && next);
  EnableButton(btnUpgrade, ready);
  red->SetActive(ready);
  // The first cost of which the bag holds too little: with 5 of 5 and then 2 of 3 it is the
  // second. The click passes it to OpenSources when the skill isn't ready.
  const auto lacking = FirstWhere(
      costs, [](const IdNumberVo& cost) { return ItemProxy::Instance()->GetParcelItemNumByID(cost.id) < cost.num; });
  // The click comes after this call has ended, when the list that skill refers into is gone, so
  // the handler holds copies of the type, the readiness and the lacking cost.
  Click(btnUpgrade, [=, type = skill.type] {
    ready ? ShenGongProxy::C2SShengongUpLevel(type) : OpenSources(lacking.id, lacking.num);
  });
}

void ShenGongView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(list, "ScrollView/List");
  b.Part(item, "Prototypes/Item");
}

ShenGongMediator::ShenGongMediator() : WindowMediator("ShenGongMediator") {
  On(NotificationConstant::SHOW_SHENGONG_VIEW, &ShenGongMediator::Show);
  On(NotificationConstant::HIDE_SHENGONG_VIEW, &ShenGongMediator::Close);
  On(NotificationConstant::SELECT_SHENGONG_ITEM, &ShenGongMediator::Refresh, When::Active);
  On(NotificationConstant::UPDATE_PARCEL_ITEM, &ShenGongMediator::Refresh, When::Active);
  On(NotificationConstant::MAIN_UI_READY, &ShenGongMediator::AskForList);  // its red point is lit by the list
}

void ShenGongMediator::Show(const Ref<SceneNode>& page) {
  // The subscription is added only when Adopt reports true, so that showing a page already held
  // doesn't add it again; the rest runs whenever there is a view.
  if (view.Adopt(page)) ShenGongProxy::Instance().listArrived.Add({view, [this] { Refresh(); }});
  if (!view) return;
  // Another role's skills come with its role data, so only the own list is requested. The drawing
  // below doesn't wait for the answer, since listArrived calls Refresh again.
  if (!CheckInforProxy::Instance().IsCheckInfor()) ShenGongProxy::C2SShengong();
  Refresh();
}

void ShenGongMediator::Refresh() {
  const auto& viewer = CheckInforProxy::Instance();
  const bool own = !viewer.IsCheckInfor();
  std::vector<msg::ShengongMsg> skills;
  if (own) {
    // The proxy's list holds pointers and the role data holds values; copying the messages lets
    // both cases share the row code below.
    for (const auto& skill : ShenGongProxy::Instance().listShengong()) skills.push_back(*skill);
  } else {
    skills = viewer.CheckInforEntryVO->roleData->shengongMsg;
  }
  FillRows(view->list, RefTo(&view->item->Node()), static_cast<int>(skills.size()),
           [&](SceneNode& row, int i) { row.Get<ShenGongItem>()->Show(skills.at(i), own); });
}

}  // namespace G
