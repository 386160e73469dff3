/*
 * Binds the rage page, its tabs, slots and points to fields, and takes the mask down after a
 * delay. Scene names count from 1 while the containers count from 0, so users go through `At1` or
 * subtract 1 for ranks.
 */
#include "features/cultivation/rage/AngerView.h"

#include "engine/widgets/ToggleGroup.h"
#include "ui/Widgets.h"

namespace G {

void AngerTab::Fields(Binder& b) {
  b.Part(toggle, "");
  b.Part(background, "Background");
  b.Part(check, "Background/Checkmark");
  b.Part(name, "Name");
  b.Part(effectRoot, "EffectRoot");
}

void AngerSlot::Fields(Binder& b) {
  b.Part(line, "Line/activation");
  b.Part(effectRoot, "EffectRoot");
}

void AngerItem::Fields(Binder& b) {
  b.Part(activation, "Activation");
  b.Part(gray, "Gray");
  b.Part(attr, "Text");
  b.Part(effectRoot, "EffectRoot");
  b.Part(effectRoot1, "EffectRoot1");
}

void AngerView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(roleBust, "BG/Image");
  b.Part(tog, "Left/Tog");
  b.Part(toggleGroup, "Left/Level");
  b.Parts(pages, "Content/Page{0}", 1, kRanks);
  // The children of a page are its slots, so their order in the scene decides which point index
  // each one gets: the first child is index 0.
  for (int rank = 1; rank <= kRanks; ++rank) b.EachChild(slots.at(rank - 1), Format("Content/Page{0}", rank), kPoints);
  // Bound here under their first parent; `AngerMediator::ShowPoint` later moves them between the
  // slots.
  b.Parts(attrList, "Content/Points/Item{0}", 1, kPoints);
  b.Part(panelTips, "Content/Tips");
  b.Part(texMsg, "Content/Tips/Message");
  b.Part(CostBG, "Buttom/Image");
  b.Part(CostPanel, "Buttom/Group");
  b.Part(texNum, "Buttom/Group/Num");
  b.Part(imgIcon, "Buttom/Group/Num/Icon");
  b.Part(texAttr, "Buttom/Group/Attr");
  b.Part(btnAddResources, "Buttom/Group/Add");
  b.Part(btnBreakthrough, "Buttom/Group/Breakthrough");
  b.Part(btnActivation, "Buttom/Group/Activation");
  b.Part(tips, "Buttom/Tips");
  b.Part(btnCheck, "Buttom/BtnAttributes");
  b.Part(effectRoot, "TupoMask/EffectRoot");
  b.Part(mask, "Mask");
  // The name must stay equal to the one in `EffectStop`, or the delayed call would not reach the
  // method.
  b.Op("HideMask", &AngerView::HideMask);
}

// Not a routine, which would end with the mask up when the player turns to another page.
void AngerView::EffectStop() { CallLater("HideMask", 1); }

// Undoes what `AngerMediator::ShowView` puts up.
void AngerView::HideMask() { mask->SetActive(false); }

}  // namespace G
