/*
 * Shows what one kind of summon can give, pets in one section and other items in the next. The
 * type arrives with the notification that opens the window, and Fill rebuilds both sections from
 * it at each opening. The prizes come from PetSummonProxy, the texts of the item odds from
 * PetOdds.
 */
#include "features/pets/summon/PetSummonInfoMediator.h"

#include "config/records/NewPetPo.h"
#include "features/items/widgets/ItemCell.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetSummonProxy.h"
#include "features/pets/summon/PetHeadItem.h"
#include "features/pets/summon/PetOdds.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"

namespace G {

void PetOddsItem::Fields(Binder& b) {
  b.Part(itemCell, "ItemCell");
  b.Part(TxtGetOdds, "TxtGetOdds");
}

void PetSummonInfoView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtTitle0, "Bg/title0");
  b.Part(txtTitle1, "Bg/title1");
  b.Part(label1, "Bg/Scroll View/Viewport/Content/Label1");
  b.Part(panelPetItems, "Bg/Scroll View/Viewport/Content/PetItems");
  b.Part(petItemTemplate, "Bg/Scroll View/Viewport/Content/PetItems/PetHeadItem");
  b.Part(label2, "Bg/Scroll View/Viewport/Content/Label2");
  b.Part(panelItems, "Bg/Scroll View/Viewport/Content/Items");
  b.Part(itemTemplate, "Bg/Scroll View/Viewport/Content/Items/Item");
  b.Part(btnClose, "Bg/CommonTitle/BtnClose");
}

PetSummonInfoMediator::PetSummonInfoMediator() : WindowMediator("PET_SUMMON_INFO_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::SHOW_PET_SUMMON_INFO_VIEW, &PetSummonInfoMediator::Show);
  On(N::HIDE_PET_SUMMON_INFO_VIEW, &PetSummonInfoMediator::Close);
  On(N::ELF_ClOSE_SECOND_VIEW, &PetSummonInfoMediator::Close);
}

void PetSummonInfoMediator::Show(PetSummonType type) {
  view.Open({.path = PetSummonInfoView::kTemplate, .layer = CanvasLayerOption::Window},
            [this, type](PetSummonInfoView& v, bool) {
              Click(v.btnClose, [this] { Close(); });
              Fill(type);
            });
}

void PetSummonInfoMediator::Fill(PetSummonType type) {
  view->txtTitle0->SetActive(type == PetSummonType::Normal);
  view->txtTitle1->SetActive(type != PetSummonType::Normal);
  const auto& pages = PetSummonProxy::Instance().DicSummonInfo();
  // The pages are keyed by the type's numeric value plus one, so value 0 finds key 1.
  const auto page = pages.find(static_cast<int>(type) + 1);
  // A type without a page falls back to an empty set of prizes, which hides both sections below.
  // The result is a copy, and pets and items refer into it.
  const auto prizes = page != pages.end() ? page->second : PetSummonProxy::PetSummonInfo{};

  const auto& pets = prizes.ListNewPetPo;
  // Label and list go together, so no heading stands over an empty section.
  for (const auto& part : {view->label1, view->panelPetItems}) part->SetActive(!pets.empty());
  FillRows(view->panelPetItems, RefTo(&view->petItemTemplate->Node()), static_cast<int>(pets.size()),
           [&](SceneNode& row, int i) { row.Get<PetHeadItem>()->SetPet(pets.at(i)->id, type); });

  const auto& items = prizes.ListItemIds;
  for (const auto& part : {view->label2, view->panelItems}) part->SetActive(!items.empty());
  // The lambda captures locals by reference and is valid only while this call runs.
  FillRows(view->panelItems, RefTo(&view->itemTemplate->Node()), static_cast<int>(items.size()),
           [&](SceneNode& row, int i) {
             const auto entry = row.Get<PetOddsItem>();
             entry->itemCell->UpdateItemCell(items.at(i));
             // An item without a row in the table gets an empty text, which also clears whatever
             // the row showed before.
             entry->TxtGetOdds->SetText(PetOdds::OfItem(type, items.at(i)));
           });
}

}  // namespace G
