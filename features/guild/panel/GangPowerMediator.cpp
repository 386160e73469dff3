/*
 * Shows which rights each guild position has and lets the leader change some of them.
 * SelectPowerPage paints one position's five rights from GangPowerProxy, and a click on a right
 * changes the proxy and paints that page again. Changes gather in the proxy while the leader moves
 * between pages, and Close sends them together.
 */
#include "features/guild/panel/GangPowerMediator.h"

#include "features/guild/GangPowerProxy.h"
#include "features/guild/GangVO.h"
#include "features/guild/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Grey.h"

namespace G {

void GangPowerCheck::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(box, "");
  b.Part(tick, "img_selected");
}

void GangPowerCheck::Show(bool held, bool editable) const {
  // A right that cannot be edited takes no clicks and turns grey, but its tick still tells whether
  // the position has it.
  button->interactable = box->catchesTouches = editable;
  for (const auto& image : {box, tick}) SetGrey(image, !editable);
  ShowPart(tick, held);
}

// The captions of the positions stand twice, on the page button and on its selected image, and
// must be kept alike.
static constexpr FixedLabels::Label kGangPowerLabels[] = {
    {"txt_title", 22500550},         {"txt_basePrompt", 22500551},
    {"txt_managerPrompt", 22500557}, {"Rights/1/Text", 22500552},
    {"Rights/2/Text", 22500555},     {"Rights/3/Text", 22500553},
    {"Rights/4/Text", 22500558},     {"Rights/5/Text", 22500560},
    {"Positions/1/Text", 22500495},  {"Positions/1/img_selected/Text", 22500495},
    {"Positions/2/Text", 22500561},  {"Positions/2/img_selected/Text", 22500561},
    {"Positions/3/Text", 22500562},  {"Positions/3/img_selected/Text", 22500562},
    {"Positions/4/Text", 22500563},  {"Positions/4/img_selected/Text", 22500563},
};

GangPowerPanel::GangPowerPanel() : GangPart(kGangPowerLabels) {}

void GangPowerPanel::Fields(Binder& b) {
  GangPart::Fields(b);
  b.Parts(pages, "Positions/{0}", GangPosition::GANG_LEADER, GangPosition::MEMBER);
  b.Parts(powerPageBtnSelectedList, "Positions/{0}/img_selected", GangPosition::GANG_LEADER, GangPosition::MEMBER);
  b.Parts(checks, "Rights/{0}", 1, 5);
  b.Part(btn_power_close, "btn_close");
}

GangPowerMediator::GangPowerMediator() : WindowMediator("GangPowerMediator") {
  On(NotificationConstant::SHOW_GANG_POWERS, &GangPowerMediator::Show);
}

void GangPowerMediator::Show(const Ref<SceneNode>& panel) {
  if (view.Adopt(panel)) Bind();
  ShowPart(view, true);
  // The panel opens on the page of the player's own position.
  SelectPowerPage(GangPowerProxy::Instance().heroPosition);
}

void GangPowerMediator::Bind() {
  // Positions and rights are both counted from 1, as in the node names, and each handler keeps its
  // number by value. The order of the lists therefore decides which position or right a click
  // means.
  for (int i = 1; const auto& page : view->pages) Click(page, [this, position = i++] { SelectPowerPage(position); });
  for (int i = 1; const auto& check : view->checks) {
    ClickEnabled(check->button, [this, right = i++] { SelectPowerButton(right); });
  }
  Click(view->btn_power_close, [this] { Close(); });
}

void GangPowerMediator::SelectPowerPage(int position) {
  const auto& rights = GangPowerProxy::Instance();
  const bool leads = rights.heroPosition == GangPosition::GANG_LEADER;
  _curPosition = position;
  // The list starts at 0 and positions at 1, so position 3 uses element 2.
  CUtils::SetGobjStates(view->powerPageBtnSelectedList, position - 1);
  for (int right = 1; const auto& check : view->checks) {
    // Editing needs both a player who leads the guild and a right that CanPowerEdit allows for
    // this position. All others see the boxes without being able to change them.
    check->Show(rights.HavePowerByPosition(position, right), leads && GangPowerProxy::CanPowerEdit(position, right));
    ++right;
  }
}

void GangPowerMediator::SelectPowerButton(int right) {
  auto& rights = GangPowerProxy::Instance();
  // The new value is the opposite of what the proxy holds. Painting from the proxy afterwards
  // makes the tick show what was really stored.
  rights.SetMemberPower(_curPosition, right, !rights.HavePowerByPosition(_curPosition, right));
  SelectPowerPage(_curPosition);
}

void GangPowerMediator::Close() {
  auto& rights = GangPowerProxy::Instance();
  // The request must go out before ClearDic, which would drop the changes. Closing is the only
  // step that sends them, and for any other position it sends nothing.
  if (rights.heroPosition == GangPosition::GANG_LEADER) rights.RequestSetPower();
  rights.ClearDic();
  ShowPart(view, false);
}

}  // namespace G
