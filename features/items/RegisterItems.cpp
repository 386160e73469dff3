/*
 * Hooks the item feature into the program in one call. Proxies, mediators and commands are
 * provided to the framework, views and widgets are registered with the templates they belong to,
 * the tip gets its contents, and protocol command ids are bound to the functions that handle them.
 * No item logic runs here, so a new view or message of this feature needs its own line in the
 * matching group.
 */
#include "features/items/EquipTipContentHandler.h"
#include "features/items/ItemCommand.h"
#include "features/items/ItemMessage.h"
#include "features/items/ItemMessageProxy.h"
#include "features/items/ItemProxy.h"
#include "features/items/MedicamentProxy.h"
#include "features/items/PointProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/TreasureBoxProxy.h"
#include "features/items/medicines/MedicineMediator.h"
#include "features/items/sources/GetWayViewMediator.h"
#include "features/items/tips/ChestTipMediator.h"
#include "features/items/tips/PropTipCenterMediator.h"
#include "features/items/widgets/ChestItem.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemDetails.h"
#include "features/items/widgets/ItemIconCell.h"
#include "framework/Provide.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"

namespace G {

void RegisterItems() {
  Provide<ChestTipMediator>();
  Provide<GetWayViewMediator>();
  Provide<ItemMessageProxy>();
  Provide<ItemProxy>();
  Provide<MedicamentProxy>();
  Provide<MedicineMediator>();
  Provide<PointProxy>();
  Provide<PropTipCenterMediator>();
  Provide<ResourcePointProxy>();
  Provide<TreasureBoxProxy>();
  ProvideCommand<ItemCommand>();
  ProvideCommand<MedicamentCommand>();

  // Types registered without a template have no path of their own here; the others name the
  // template that they belong to.
  Register<ChestItem>();
  Register<ChestTipView>({ChestTipView::kTemplate});
  Register<GetWayItemView>({GetWayItemView::kTemplate});
  // One class serves both templates, so a change to its bound parts has to suit the two of them.
  Register<GetWayView>({GetWayView::kScrolling, GetWayView::kShort});
  Register<ItemCell>({ItemCell::kTemplate});
  Register<ItemIconCell>();
  Register<MedicineView>({MedicineView::kTemplate});
  Register<PropTip>({PropTip::kTemplate});
  Register<PropTipCenterView>({PropTipCenterView::kTemplate});
  Register<PropTipPane>();
  Register<PropTipPointerEventHandler>();
  // The other kinds of content are added by the features that own them, through the same call.
  PropTip::AddContent<EquipTipContentHandler>(TipContent::Equip);
  // This one must stay: `PropTip::OrPlain` falls back to `Item` for a kind that has no handler, so
  // it is the content behind every unregistered kind.
  PropTip::AddContent<ItemTipContentHandler>(TipContent::Item);

  using Message::ItemMessage, Message::MedicamentMessage;
  // Each command id is paired with one function. The pairing is made by hand, so an id and its
  // function have to be changed together.
  CommandManager::Bind(ProtocolOut::CMD_BAG_UNLOCK, &ItemMessage::UnlockBag);
  CommandManager::Bind(ProtocolOut::CMD_ITEM_USE, &ItemMessage::UserItemResponse);
  CommandManager::Bind(ProtocolOut::CMD_ITEM_GET, &ItemMessage::GetItem);
  CommandManager::Bind(ProtocolOut::CMD_ITEM_AUTO, &ItemMessage::ItemAuto);
  CommandManager::Bind(ProtocolOut::CMD_ITEM_STORE_OPEN, &ItemMessage::WareHouseUnlockCell);
  CommandManager::Bind(ProtocolOut::CMD_ITEM_EFFECT_QINGYIJIU, &ItemMessage::CMD_ITEM_EFFECT_QINGYIJIU);
  CommandManager::Bind(ProtocolOut::CMD_ITEM_COMPOSE, &ItemMessage::ComposeItem);
  CommandManager::Bind(ProtocolOut::CMD_ITEM_REFRESH, &ItemMessage::CMD_ITEM_REFRESH);
  CommandManager::Bind(ProtocolOut::CMD_DRUG_OPNE, &MedicamentMessage::CMD_DRUG_OPNE);
  CommandManager::Bind(ProtocolOut::CMD_DRUG_EQUIP, &MedicamentMessage::CMD_DRUG_EQUIP);
  CommandManager::Bind(ProtocolOut::CMD_DRUG_HPPOOL, &MedicamentMessage::CMD_DRUG_HPPOOL);
  CommandManager::Bind(ProtocolOut::CMD_TREASUREBOX_LIST, &Message::TreasureBoxMessage::getTreasureBoxList);
  CommandManager::Bind(ProtocolOut::CMD_POINT_INFO, &Message::ResourcePointMessage::AllResourcePoint);
}

}  // namespace G
