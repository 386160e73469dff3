/*
 * Draws insights as rows of the bag, as rows to resolve and at worn positions, and turns clicks on
 * them into notes, requests or selections. Bag rows and positions pass their clicks through
 * WuYiClicks, which holds back the single click until it is clear that no second one follows. A
 * request to put on or take off changes nothing in the cell itself; the new state appears when
 * OnRenderer or SetPosId runs again.
 */
#include "features/cultivation/insights/WuYiCells.h"

#include "engine/canvas/EventSystem.h"
#include "engine/scene/Binder.h"
#include "features/cultivation/OwnNotes.h"
#include "features/cultivation/WuYiProxy.h"
#include "net/messages/Cultivation.h"
#include "ui/Widgets.h"

namespace G {

void WuYiClicks::Take(Component& cell, std::function<void()> once, const std::function<void()>& twice) {
  constexpr float kWait = 0.3f;
  if (!wait_.Running()) {
    // Whoever has pressed something else meanwhile is there already.
    wait_ = After(RefTo(&cell), kWait, [once = std::move(once), pressed = engine::EventSystem::Selected()] {
      if (engine::EventSystem::Selected() == pressed) once();
    });
    return;
  }
  cell.StopRoutine(wait_);
  twice();
}

static void ShowInsightTip(const WuYiProxy::Insight& insight) {
  if (insight) NoteSender::SendNotification(NotificationConstant::SHOW_WUYI_TIPS, insight->id);
}

void WuYiItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  look.Fields(b);
  b.Part(txtName, "NameText");
  b.Part(txtLevel, "LevelText");
  b.Part(btnTips, "TipsButton");
  b.Part(goSelect, "Select");
}

void WuYiItem::Created() {
  Click(btnTips, [this] { OnPointerClick(); });
}

void WuYiItem::OnRenderer() {
  insight = GetData<WuYiProxy::Insight>();
  look.Show(insight->itemId, GetLayer(), WuYiLook::ClipOf(Node()));
  txtName->SetText(WuYiLook::Name(insight->itemId));
  txtLevel->SetText(Format("Lv.{0}", insight->level));
  goSelect->SetActive(IsSelected());
}

void WuYiItem::OnPointerClick() {
  const auto wear = [this] {
    // A position of 0 means that there is none to use, and then nothing is sent.
    if (const int pos = WuYiProxy::Instance().CheckEquipPos(insight, true)) WuYiProxy::C2SEquipWushu(insight->id, pos);
  };
  clicks_.Take(
      *this, [this] { ShowInsightTip(insight); }, wear);
}

void WuYiResolveItem::OnPointerClick() {
  // Selecting needs no wait for a second click. The mark is set from what the proxy holds
  // afterwards, not from what was asked for.
  WuYiProxy::Instance().SelectWuYiResolve(insight->id, !IsSelected());
  goSelect->SetActive(IsSelected());
}

bool WuYiResolveItem::IsSelected() const {
  return std::ranges::count(WuYiProxy::Instance().selectResolves(), insight->id) > 0;
}

void WuYiPos::Fields(Binder& b) {
  b.Part(itemBg, "ItemBg");
  b.Part(txtLevel, "LevelText");
  b.Part(txtType, "TypeText");
  b.Part(lock, "Lock");
  look.Fields(b);
  b.Part(btnTips, "TipsButton");
  b.Part(txtName, "NameText");
}

void WuYiPos::Created() {
  Click(btnTips, [this] { OnPointerClick(); });
}

void WuYiPos::OnPointerClick() {
  const auto takeOff = [this] {
    if (insight) WuYiProxy::C2SDownWushu(insight->id);
  };
  clicks_.Take(
      *this, [this] { ShowInsightTip(insight); }, takeOff);
}

void WuYiPos::SetPosId(int posId) {
  const bool locked = !WuYiProxy::Instance().CheckPosOpen(posId);
  lock->SetActive(locked);
  ShowPart(txtLevel, locked);
  ShowPart(txtType, !locked);
  txtLevel->SetText(std::to_string(WuYiProxy::Instance().GetOpenLevel(posId)) + Localized(21800311));

  insight = WuYiProxy::Instance().GetWuYiByPos(posId);
  // An empty position hides only the parts of an insight; the lock and the texts set above stay as
  // they are.
  if (!insight) return HideParts(look.icon, look.effectRoot, txtName, itemBg);
  ShowPart(look.icon, true);
  ShowPart(txtName, true);
  itemBg->SetActive(true);
  txtName->SetText(WuYiLook::NameAndLevel(*insight));
  look.Show(insight->itemId, CanvasLayerOption::Game, WuYiLook::ClipOf(Node()));
}

}  // namespace G
