/*
 * Runs the medicine window: a few slots with readied medicines, the health pool, a list of the
 * medicines in the bag and a slider for drinking by itself. Show opens the window and wires it
 * once, then Fill redraws slots, pool and list from MedicamentProxy and ItemProxy. Presses change
 * no data here; they send notes with an item id or a bag index, and the notes registered in the
 * constructor bring the window back to Fill.
 */
#include "features/items/medicines/MedicineMediator.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "engine/widgets/Slider.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/MedicamentProxy.h"
#include "features/items/OwnNotes.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "util/Lists.h"
#include "util/Numbers.h"

namespace G {

void MedicineRow::Fields(Binder& b) {
  b.Part(cell, "ItemIconCell");
  b.Part(txtName, "txtName");
  b.Part(btnAct, "btnAct");
  b.Part(txtAct, "btnAct/Text");
}

// What fills the pool is drunk at once, all else from a slot.
void MedicineRow::Show(const Ptr<ItemVO>& medicine) {
  namespace N = NotificationConstant;
  const auto po = Find<NewItemPo>(medicine->itemId);
  const bool fillsPool = medicine->subType == CommonEnum::PropSubType::Bloodpoolmedicine;
  // Ready means that the id stands in one of the equipped slots, whatever stack this row was made
  // from.
  const bool ready = std::ranges::count(MedicamentProxy::Instance()->List_Drug_Equipped, po->id) > 0;
  ShowMedicine(*cell, po->id);
  txtName->SetText(ColorUtil::GetColorStringByQualityWhite(po->name().Text(), po->quality));
  const bool isTooStrong = !ready && MyRole().level < po->lv;
  // The level is tested first, and only for a medicine that is not equipped. With a hero of level
  // 30 and lv 40 the button reads 40级可用, while one already in a slot can still be taken out.
  txtAct->SetText(isTooStrong ? Format("{0}级可用", po->lv) : fillsPool ? "使用" : ready ? "取下" : "备用");
  SetGrey(btnAct, isTooStrong);
  Click(btnAct, [=] {
    if (!fillsPool) return NoteSender::SendNotification(ready ? N::ROLE_MEDIC_UNWIELD : N::ROLE_MEDIC_WIELD, po->id);
    // The stack is looked up again at the press, because the note carries its index and the bag
    // may have changed since the row was filled. Without a result nothing is sent.
    if (const auto now = ItemProxy::Instance()->Follow(medicine)) {
      NoteSender::SendNotification(N::ROLE_MEDIC_USE, now->index);
    }
  });
}

void MedicineRow::ShowMedicine(ItemIconCell& cell, int id) {
  const int count = ItemProxy::Instance()->GetParcelItemNumByID(id);
  cell.UpdateItemById(id, count);
  cell.setCount(count);
  // A slot can outlast its last medicine, so a count of 0 masks the icon and does not clear the
  // cell.
  cell.ShowMask(count == 0);
}

void MedicineView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "btn_close");
  b.Parts(slots, "Slots/Slot{0}", 1, MedicamentProxy::kSlots);
  b.Part(txtPool, "txtPool");
  b.Part(list, "List/Content");
  b.Part(row, "Row");
  b.Part(empty, "Empty");
  b.Part(slider, "Slider");
  b.Part(txtRate, "txtRate");
}

MedicineMediator::MedicineMediator() : WindowMediator("MEDICINE_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::ROLE_MEDIC_SHOW, &MedicineMediator::Show);
  On(N::ELF_ClOSE_SECOND_VIEW, &MedicineMediator::Close);
  // Fill uses view without a test, hence When::Active for these notes.
  On({N::ROLE_MEDIC_CMD_DRUG_OPNE, N::ROLE_MEDIC_CMD_DRUG_EQUIP, N::ROLE_MEDIC_CMD_DRUG_HPPOOL, N::UPDATE_PARCEL_ITEM},
     &MedicineMediator::Fill, When::Active);
}

void MedicineMediator::Show() {
  view.Open({.path = MedicineView::kTemplate, .layer = CanvasLayerOption::Window},
            [this](MedicineView& box, bool fresh) {
              // Handlers are added to a fresh view only; on a reused one the slider would gather a
              // second handler.
              if (fresh) {
                Click(box.btnClose, [this] { Close(); });
                box.slider->changed.Add([this](float rate) {
                  MedicamentProxy::setAutoRecoverRate(rate);
                  ShowRate(rate);
                });
              }
              const float rate = MedicamentProxy::getAutoRecoverRate();
              box.slider->SetQuietly(rate);
              ShowRate(rate);
              Fill();
            });
}

void MedicineMediator::Fill() {
  using enum CommonEnum::PropSubType;
  const auto model = MedicamentProxy::Instance();
  const auto store = ItemProxy::Instance();
  for (int i = 0; i < MedicamentProxy::kSlots; ++i) {
    const auto& slot = view->slots.at(i);
    // At1 counts from 1, so i = 0 asks for entry 1. The fallback 0 stands for an empty slot.
    const int id = At1(model->List_Drug_Equipped, i + 1, 0);
    id != 0 ? MedicineRow::ShowMedicine(*slot, id) : slot->EmptyItemCell();
    slot->onClickAction = [id](ItemIconCell&) {
      if (id != 0) SendNotification(NotificationConstant::ROLE_MEDIC_UNWIELD, id);
    };
  }
  view->txtPool->SetText(Format("{0:N0}", model->mHP));

  std::vector<Ptr<ItemVO>> medicines;  // one stack of each
  for (const auto& item : store->GetParcelItemList()) {
    const bool heals = item->type == CommonEnum::ItemType::Prop &&
                       (item->subType == Bloodreturningdrugs || item->subType == Bloodpoolmedicine);
    // The first stack met stands for all stacks with its itemId; the row asks ItemProxy for the
    // count by id.
    if (heals && !FirstWhere(medicines, [&](const auto& known) { return known->itemId == item->itemId; })) {
      medicines.push_back(item);
    }
  }
  ShowPart(view->empty, medicines.empty());
  FillRows(view->list, RefTo(&view->row->Node()), static_cast<int>(medicines.size()),
           [&](SceneNode& row, int i) { row.Get<MedicineRow>()->Show(medicines.at(i)); });
}

void MedicineMediator::ShowRate(float rate) const {
  // Rounding comes before the cut to a whole number: 0.35 shows 35, and a product of 28.9999 shows
  // 29, not 28.
  view->txtRate->SetText(Format("气血低于{0}%时自动服药", ToInt(Round(rate * 100))));
}

}  // namespace G
