/*
 * Shows the boxes at the end of the hidden realm and what was found in them. A press on a slot
 * goes through Take to the proxy, and the answer comes back as a note: one opens the box just
 * taken, another opens those in m_leftBox. Both end in GodHideLandEndView::Open, which finds the
 * slot by the box's own id.
 */
#include "features/sidedungeons/hiddenrealm/ShenYinMiJingEndMediator.h"

#include "config/records/NewItemPo.h"
#include "features/items/PropTip.h"
#include "features/items/widgets/ItemLook.h"
#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/ShenYinMiJingProxy.h"
#include "features/sidedungeons/widgets/DreamlandEndReward.h"
#include "ui/Widgets.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

// Takes the first number of the barred text: "1001|5" looks up item 1001. A text without numbers
// gives an empty row, which the caller has to check.
static Row<NewItemPo> ItemInBox(const ShenYinMiJingVo& box) {
  const auto numbers = text::Ints(box.m_item, '|', text::Bad::Zero);
  return numbers.empty() ? Row<NewItemPo>() : Find<NewItemPo>(numbers.front());
}

void GodHideLandEndView::Fields(Binder& b) {
  constexpr int kBoxes = 5;
  BaseUIView::Fields(b);
  b.Parts(slots, "Reward/Reward{0}", 1, kBoxes);
  b.Parts(richMarks, "Reward/Reward{0}/Rich", 1, kBoxes);
  b.Parts(poorMarks, "Reward/Reward{0}/Poor", 1, kBoxes);
}

void GodHideLandEndView::Created() {
  BaseUIView::Created();
  // Neither mark may show before its box is opened, whatever the template has switched on.
  for (std::size_t i = 0; i < slots.size(); ++i) HideParts(richMarks.at(i), poorMarks.at(i));
}

void GodHideLandEndView::Open(const ShenYinMiJingVo& box) const {
  // The id counts from 0 while the template's names count from 1: id 0 is Reward1 and id 4 is
  // Reward5.
  const int i = box.m_selectedBoxId;
  if (i < 0 || i >= std::ssize(slots)) return;
  DreamlandEndReward& slot = *slots.at(i);
  slot.Expand(true);
  slot.txtName->SetText(box.m_roleName);
  richMarks.at(i)->SetActive(box.m_type == ShenYinMiJingVo::kRich);
  poorMarks.at(i)->SetActive(box.m_type == ShenYinMiJingVo::kPoor);
  // Rich and poor boxes hold no item; for them the name and the mark are all there is to show.
  const auto item = box.m_type == ShenYinMiJingVo::kItem ? ItemInBox(box) : Row<NewItemPo>();
  if (!item) return;
  Click(slot.frame, [item] { PropTip::Show(item); });
  ItemLook({}, slot.frame, item);
  ShowSprite(slot.icon, item->atlas.Text(), item->icon.Text());
}

ShenYinMiJingEndMediator::ShenYinMiJingEndMediator() : WindowMediator("ShenYinMiJingEndMediator") {
  namespace N = NotificationConstant;
  On(N::UI_SHENYINMIJING_OPEN, &ShenYinMiJingEndMediator::ShowClosed);
  On(N::UI_SHENYINMIJING_UPDATE, &ShenYinMiJingEndMediator::ShowTaken);
  On(N::UI_SHENYINMIJING_SHOW_ALL_BOX, &ShenYinMiJingEndMediator::RevealRest, When::Live);
  On(N::UI_SHENYINMIJING_CLOSE, &ShenYinMiJingEndMediator::Close);
}

void ShenYinMiJingEndMediator::Take(int slot) { ShenYinMiJingProxy::Instance()->OpenBox(slot); }

void ShenYinMiJingEndMediator::Show(std::function<void(GodHideLandEndView&)> then) {
  view.Open({.path = GodHideLandEndView::kTemplate, .history = true, .animation = true},
            [then](GodHideLandEndView& panel, bool) {
              for (int i = 0; i < std::ssize(panel.slots); ++i) {
                panel.slots.at(i)->m_takeReward = [i] { Take(i); };
              }
              if (then) then(panel);
            });
}

void ShenYinMiJingEndMediator::ShowTaken() {
  // The box is copied when the note arrives, so the window, once ready, shows that box even if the
  // proxy has moved on.
  Show([box = ShenYinMiJingProxy::Instance()->m_shenYinMiJingVo](GodHideLandEndView& panel) { panel.Open(box); });
}

void ShenYinMiJingEndMediator::RevealRest() {
  for (const auto& box : ShenYinMiJingProxy::Instance()->m_leftBox.value()) view->Open(box);
}

}  // namespace G
