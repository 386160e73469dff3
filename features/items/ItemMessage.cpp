/*
 * Reads the server's older binary commands about items and applies them. Each handler takes the
 * fields from the ByteArray in the order in which they were written, stores the result in a proxy
 * and then notifies the windows. As the reads move a shared position forward, neither their order
 * nor their types can be changed here alone. The two commands about cells share ReadCells, and the
 * meditation command also changes the pose of characters in the scene.
 */
#include "features/items/ItemMessage.h"

#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/EquipmentDecomposeProxy1.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/OwnNotes.h"
#include "features/mounts/HorseProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/TitleViewProxy.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/KitLite.h"
#include "util/host/TalkingDataUtil.h"
#include "world/botting/BotProxy.h"
#include "world/characters/Character.h"
#include "world/scene/SceneController.h"
#include "world/states/CharacterStatus.h"

namespace Message {

using G::BotProxy, G::ByteArray, G::EmberFacade, G::ItemProxy, G::SceneController;
namespace NotificationConstant = G::NotificationConstant;

void ItemMessage::UnlockBag(ByteArray& command) {
  const auto store = ItemProxy::Instance();
  ReadCells(command, store->bagNumNoVip, store->openCount, 21800200);
  EmberFacade::SendNotification(NotificationConstant::PARCEL_ITEM_CELL_UPDATE);
}

void ItemMessage::WareHouseUnlockCell(ByteArray& command) {
  const auto store = ItemProxy::Instance();
  ReadCells(command, store->storeBagNum, store->wareHouseOpenCount, 21800206);
  EmberFacade::SendNotification(NotificationConstant::WAREHOUSE_ITEM_CELL_UPDATE);
}

void ItemMessage::GetItem(ByteArray& command) {
  if (!SceneController::Instance()) return;
  const int index = command.ReadVarint32();
  const int count = command.ReadVarint32();
  const auto store = ItemProxy::Instance();
  const auto item = store->GetItemByIndex(index);
  // The command carries just a slot and a count, so the item must already be in the store; for an
  // empty slot nothing is announced.
  if (!item) return;

  store->GetItem(index, count);
  EmberFacade::SendNotification(NotificationConstant::GET_ITEM_NAD, G::ItemList{item});
  EmberFacade::SendNotification(NotificationConstant::Add_Item);
  G::EquipProxy::UpdateRedPoint(item->itemId);
  G::HorseProxy::Instance().UpdateRedPoint(item->itemId);
  G::HorseProxy::Instance().FirstHorseCheck(item->itemId);
  G::TitleViewProxy::CheckUse(item);
}

void ItemMessage::UserItemResponse(ByteArray& command) {
  using Kind = G::CommonEnum::PropSubType;
  constexpr int kTellsItsValue = 18;
  const auto text = [](int id) { return G::KLocalization::GetLocalString(id).Text(); };

  const bool used = command.ReadByte() == 1;
  const int itemId = command.ReadVarint32();
  ItemProxy::UseritemResponse(used, itemId);
  const auto item = G::Find<G::NewItemPo>(itemId);
  if (!item) return;
  if (used && item->useType == kTellsItsValue) {
    G::PopTips::ShowPopTips(text(21800201) + std::to_string(item->useValue) + text(21800202));
  }

  // The value isn't used, but it has to be read to get to the count behind it.
  command.ReadLong();
  const int count = command.ReadVarint32();
  const std::string name = G::KitLite::GetItemName(item);
  if (used && (item->subType == Kind::Gift2 || item->subType == Kind::RenqiGifts)) {
    // The message is put together from three texts, with the count and the item's name between
    // them.
    G::PopTips::ShowPopTips(text(21800203) + std::to_string(count) + text(21800204) + name + text(21800205));
  }
  if (used) EmberFacade::SendNotification(NotificationConstant::USE_ITEM_SUCCESS, itemId);
  G::TalkingDataUtil::costItem(name, count);
}

void ItemMessage::ItemAuto(ByteArray& command) {
  G::EquipmentDecomposeProxy1::Instance().S2CCmdItemAuto(command.ReadByte());
}

void ItemMessage::ComposeItem(ByteArray& command) {
  const auto store = ItemProxy::Instance();
  store->comSuccess = command.ReadInt();
  // The code is stored whatever it is, but the windows hear of it only when it is 1.
  if (store->comSuccess == 1) EmberFacade::SendNotification(NotificationConstant::COMPOSE_VIEW_UPDATE);
}

void ItemMessage::CMD_ITEM_REFRESH(ByteArray& command) {
  const auto store = ItemProxy::Instance();
  // Any value but 1 switches refreshing off, and that is not announced.
  store->IsRefresh = command.ReadVarint32() == 1;
  if (store->IsRefresh) EmberFacade::SendNotification(NotificationConstant::UPDATE_PARCEL_ITEM);
}

void ItemMessage::CMD_ITEM_EFFECT_QINGYIJIU(ByteArray& command) {
  const bool entered = command.ReadByte() == 1;
  const int runsUsed = command.ReadVarint32();
  const int pointsUsed = command.ReadVarint32();
  // All fields are read before the proxy is asked for, since each is needed further down.
  const std::int64_t roleId = command.ReadLong();
  const std::int64_t goneRoleId = command.ReadLong();
  const auto bot = EmberFacade::Proxy<BotProxy>();
  if (!bot) return;

  auto& players = bot->inBotAreaPlayers;
  if (!entered) std::erase(players, roleId);
  // The search keeps the list free of duplicates when the same role is reported as entering twice.
  if (entered && std::ranges::find(players, roleId) == players.end()) players.push_back(roleId);
  // One command can report a second role as gone, whichever way the first one went.
  std::erase(players, goneRoleId);
  // For other roles just the pose changes; the remaining times below belong to the player.
  if (roleId != G::MyRole().roleid) return ShowMeditation(roleId, entered);

  // The server sends what was used, the proxy keeps what is left: with a maximum of 3 and 1 run
  // used, 2 remain.
  bot->todayLeftBotTime = bot->maxBotTime() - runsUsed;
  // Of a run that was broken off they are told at the login, too.
  if (entered || pointsUsed > 0) bot->currentLeftTime = bot->maxPoints() - pointsUsed;
  if (entered) {
    bot->requestBotResponse();
  } else {
    bot->stopBotResponse();
  }
  EmberFacade::SendNotification(NotificationConstant::UPDATE_BOT_TIME);
}

// The first count after the login is no news.
void ItemMessage::ReadCells(ByteArray& command, int& cells, int& openCount, int openedText) {
  const int opened = command.ReadVarint32();
  // Taken even when the number of cells is negative and therefore ignored.
  openCount = command.ReadVarint32();
  if (opened < 0) return;
  // 0 cells means that no count has come yet. From 0 to 40 there is no tip, from 40 to 45 there is
  // one, and a repeated 45 is silent again.
  if (cells != 0 && cells != opened) G::Tip(openedText);
  cells = opened;
}

void ItemMessage::ShowMeditation(std::int64_t roleId, bool entered) {
  using Status = G::CharacterStatusType;
  const auto scene = SceneController::Instance();
  const auto character = scene ? scene->getCharacterByRoleId(roleId) : nullptr;
  // The role may not be in the scene, or there may be no scene; then there is no pose to change.
  if (!character) return;
  if (entered) return character->ChangeStatus(Status::PLAY_ANIMATION, true, G::CharacterAnimationSubType::Meditation);
  // Whoever has walked off by now goes on.
  if (character->currentStatus() == Status::PLAY_ANIMATION) character->ChangeStatus(Status::IDLE);
}

}  // namespace Message
