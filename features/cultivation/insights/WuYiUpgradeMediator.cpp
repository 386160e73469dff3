/*
 * Runs the window that raises an insight by a level. Show stores the id and Refresh draws the
 * insight, both at opening and whenever the insights or the resources change while the window
 * lives. The button only sends the request; the new level appears with the next update. If the
 * insight can no longer be found, Refresh closes the window.
 */
#include "features/cultivation/insights/WuYiUpgradeMediator.h"

#include "config/Entries.h"
#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "features/cultivation/OwnNotes.h"
#include "features/cultivation/WuYiProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemLook.h"
#include "features/role/RoleAttributeType.h"
#include "net/messages/Cultivation.h"
#include "ui/Widgets.h"
#include "ui/widgets/Claim.h"
#include "ui/widgets/OpenSources.h"

namespace G {

void WuYiUpgrade::Fields(Binder& b) {
  BaseUIView::Fields(b);
  look.Fields(b);
  b.Part(btnClose, "Title/CloseButton");
  b.Part(txtTitle, "Title/TitleText");
  b.Part(txtName, "NameText");
  b.Part(txtAttr, "AttrText");
  b.Part(txtUp, "UpText");
  b.Part(up1, "Up1");
  b.Part(up2, "Up2");
  b.Part(costLabel, "CostLabel");
  b.Part(costIcon, "Item/ItemCell");
  b.Part(txtCost, "ItemText");
  b.Part(btnUpgrade, "UpgradeButton");
}

void WuYiUpgrade::Describe(const msg::WushuMsg& insight) {
  const auto& model = WuYiProxy::Instance();
  look.Show(insight.itemId, CanvasLayerOption::Window, RefTo(&Node()));
  txtName->SetText(WuYiLook::NameAndLevel(insight));
  const int kind = G::Find<NewItemPo>(insight.itemId)->subType;
  // Any other kind leaves the title as it is.
  if (kind == CommonEnum::PropSubType::WuYi) Localize(txtTitle, 22200061);
  if (kind == CommonEnum::PropSubType::AoYi) Localize(txtTitle, 22200062);

  txtAttr->SetText(WuYiLook::Attributes(insight.itemId, insight.level));
  EnableButton(btnUpgrade, model.CanUpgrade(insight.id));
  const bool highest = insight.level >= WuYiProxy::maxlevel();
  // At the highest level the gains stay empty, which also clears the text and hides both arrows
  // below.
  const auto gains = highest ? std::vector<IdNumberVo>()
                             : ReadEntries<IdNumberVo>(model.GetWushuMeditationByItemId(insight.itemId)->upValue);
  std::string lines;
  for (const auto& [attribute, gain] : gains) lines += "+" + AttributeText(attribute, gain) + "\n";
  txtUp->SetText(lines);
  up1->SetActive(!gains.empty());
  // The second arrow needs a second gain: one gain shows up1 alone, two or more show both.
  up2->SetActive(gains.size() > 1);
  ShowPart(costLabel, !highest);
  ShowPart(costIcon, !highest);
  // The message takes the place of the cost, so the sums below are left out.
  if (highest) return Localize(txtCost, 21000001);

  // An insight without a cost counts as needing 0. With 30 owned and 50 needed the text is a red
  // "30/50"; from 50 on it loses the colour.
  const int owned = WuYiProxy::Powder(), needed = WuYiProxy::UpgradeCost(insight).value_or(0);
  txtCost->SetText(Format(owned < needed ? "<color=red>{0}/{1}</color>" : "{0}/{1}", owned, needed));
}

WuYiUpgradeMediator::WuYiUpgradeMediator() : WindowMediator("WUYI_UPGRADE_MEDIATOR") {
  On(NotificationConstant::SHOW_WUYI_UPGRADE, &WuYiUpgradeMediator::Show);
  On(NotificationConstant::HIDE_WUYI_UPGRADE, &WuYiUpgradeMediator::Close);
  // Powder can change without any change to the insight, and both the cost text and the button
  // depend on it, hence the second notification.
  On({NotificationConstant::UPDATE_WUYI_VIEW, NotificationConstant::RESOURCEPOINT_UPDATA},
     &WuYiUpgradeMediator::Refresh, When::Live);
}

void WuYiUpgradeMediator::Show(std::int64_t id) {
  view.Open({.path = WuYiUpgrade::kTemplate, .layer = CanvasLayerOption::Window, .animation = true},
            [this, id](WuYiUpgrade&, bool fresh) {
              _id = id;
              if (fresh) Bind();
              Refresh();
            });
}

void WuYiUpgradeMediator::Bind() {
  Click(view->btnUpgrade, [this] {
    // Asked again at the click, so a request goes out only if the upgrade is possible at that
    // moment.
    if (WuYiProxy::Instance().CanUpgrade(_id)) WuYiProxy::C2SUpLevelWushu(_id);
  });
  // Every upgrade costs the same resource, so its icon is set once here and not in Describe.
  ItemIcon(view->costIcon, ResourcePointType::TRANQUIL_POWDER);
  Click(view->costIcon, [] { OpenSources(ResourcePointType::TRANQUIL_POWDER); });
  Click(view->btnClose, [this] { Close(); });
}

void WuYiUpgradeMediator::Refresh() {
  const auto insight = WuYiProxy::Instance().GetWuYiById(_id);
  if (!insight) return Close();
  view->Describe(*insight);
}

}  // namespace G
