/*
 * Renames the role or one pet at the price of an item. The opening note decides the target, which
 * `petId` keeps until the name is confirmed. Confirm checks the name and the item here, then sends
 * the request to the pet or the settings proxy and closes without waiting for an answer.
 */
#include "features/role/rename/ModifyNameMediator.h"

#include "engine/widgets/TextInput.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/pets/PetProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "gm/SettingProxy.h"
#include "ui/Widgets.h"
#include "ui/input/HotKey.h"
#include "ui/widgets/OpenSources.h"
#include "util/MaskWord.h"
#include "util/Text.h"

namespace G {

void ModifyNameView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(itemCostModify, "ItemCellView");
  b.Part(imgAdd, "ItemCellView/Image_Add");
  b.Part(inputFieldName, "InputField");
  b.Part(btnConfigModify, "ConfigButton");
  b.Part(btnCancelModify, "CancelButton");
  b.Part(btnCloseModify, "CommonTitle/BtnClose");
}

ModifyNameMediator::ModifyNameMediator() : WindowMediator("MODIFYNAME_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::SHOW_CHANGENAME_VIEW, &ModifyNameMediator::ShowForRole);
  On(N::CHANGEVIEWOPEN, &ModifyNameMediator::ShowForRole);
  On(N::SHOW_PET_CHANGENAME_VIEW, &ModifyNameMediator::ShowForPet);
  On(N::CLOSE_CHANGENAME_VIEW, &ModifyNameMediator::Close);
  On(N::GET_ITEM_NAD, &ModifyNameMediator::CheckNum, When::Live);
}

bool ModifyNameMediator::HasItem() { return ItemProxy::Instance()->GetParcelItemNumByID(itemID) >= 1; }

void ModifyNameMediator::Show(std::optional<int> pet) {
  // Set on each opening, so that a pet from the last time can't receive a name meant for the role.
  petId = pet;
  view.Open({.path = ModifyNameView::kTemplate, .layer = CanvasLayerOption::Window, .history = true},
            [this](ModifyNameView& window, bool) {
              window.itemCostModify->UpdateItemCell2(itemID, 1);
              window.itemCostModify->onClickAction = [](const Any&) { OpenSources(itemID); };
              CheckNum();
              Click(window.btnConfigModify, [this] { Confirm(); });
              EnterPresses(window.inputFieldName, window.btnConfigModify);
              for (const auto& button : {window.btnCancelModify, window.btnCloseModify})
                Click(button, [this] { Close(); });
            });
}

// Runs on opening and again when item counts change, so the add mark disappears as soon as the
// player has obtained one.
void ModifyNameMediator::CheckNum() { ShowPart(view->imgAdd, !HasItem()); }

// The order decides what the player hears first: a bad name is reported before a missing item.
// Each failed check leaves the window open with the text intact, so the player can get the item
// and confirm again.
void ModifyNameMediator::Confirm() {
  const std::string name = view->inputFieldName->GetText();
  if (text::IsBlank(name)) return Tip(21801143);
  const bool hidden = name.find('_') != name.npos;  // it would never be shown
  if (hidden || MaskWord::Instance().BlMaskWords(name)) return Tip(21800469);
  if (!HasItem()) return OpenSources(itemID);
  // Only the role's name is compared with the present one; a pet's name is sent even if unchanged.
  if (!petId && name == MyRole().name()) return Tip(21801144);
  // Tests whether a pet is set, not its value, so a pet id of 0 still goes to the pet proxy.
  petId ? PetProxy::SendC2SPetSetName(*petId, name) : SettingProxy::ChangeName(name);
  Close();
}

}  // namespace G
