/*
 * Reads what the server sends about the guild's cart and passes it to CashCarrierProxy. Bind ties
 * each command to one reader, which takes its fields in wire order before it acts. A refused
 * application or start only shows a tip and leaves the proxy as it was. The name change bypasses
 * the proxy and goes to the cart's own bar in the scene.
 */
#include "features/guildbattles/CashCarrierMessage.h"

#include "features/guildbattles/CashCarrierProxy.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"
#include "ui/dialogs/PopTips.h"
#include "util/DebugUtil.h"
#include "world/characters/Character.h"
#include "world/scene/SceneController.h"

namespace G::CartCommands {
namespace {

constexpr int kDone = 1;

CashCarrierProxy& Carts() { return *CashCarrierProxy::Instance(); }

void onInitCashCarrierResponse(ByteArray& in) {
  if (in.ReadVarint32() != kDone) return Tip(21800162);
  const int carrier = in.ReadVarint32();
  // The money is stored before updateCashCarrier, because that call asks for the view to be shown.
  Carts().guildMoney = in.ReadLong();
  Carts().updateCashCarrier(carrier);
}

void onUpgradeCashCarrierResponse(ByteArray& in) {
  // This reply has no result code in front; the carrier comes first.
  const int carrier = in.ReadVarint32();
  Carts().guildMoney = in.ReadLong();
  Carts().onUpgradeResponse(carrier);
}

void onRunCashCarrierResponse(ByteArray& in) {
  // The code is a short here but a varint in the reply to the application. Reading it with the
  // wrong width would shift the fields behind it.
  if (in.ReadShort() != kDone) return Tip(21800163);
  // Skipped to get to the scene, which comes next.
  in.ReadVarint32();
  Carts().onRunCashCarrierResponse(in.ReadVarint32());
}

void onFindCashCarrierResponse(ByteArray& in) {
  in.ReadVarint32();  // the cart's uid
  CashCarrierProxy::onFindCashCarrierResponse(in.ReadString());
}

void onBroadCast(ByteArray& in) {
  const int camp = in.ReadVarint32();
  const std::string guild = in.ReadString();
  const int carrier = in.ReadVarint32();
  // The scene follows the carrier on the wire but precedes it in the call. It is the only read
  // among the arguments, so their order of evaluation doesn't matter.
  CashCarrierProxy::startBroadcast(camp, guild, in.ReadVarint32(), carrier);
}

void onSuccess(ByteArray& in) {
  in.ReadVarint32() == kDone ? Carts().successGuildAnnounce() : Carts().failGuildAnnounce();
}

void onChangeName(ByteArray& in) {
  const int uid = in.ReadVarint32();
  const std::string guild = in.ReadString();
  const auto scene = SceneController::Instance();
  if (!scene) return;
  const auto cart = scene->getCharacter(uid);
  // The scene may not hold the cart at the moment. That is just logged, as there is no bar to
  // rename.
  if (!cart) return DebugUtil::log(Format("找不到镖车 {0}", uid), DebugUtil::INFO);
  if (!cart->characterInfoBar) return;
  cart->characterInfoBar->ChangeCashCarrierName(guild);
  cart->characterInfoBar->SetCashCarrierHpBar();
}

}  // namespace
}  // namespace G::CartCommands

void Message::CashCarrierMessage::Bind() {
  namespace Do = G::CartCommands;
  using G::CommandManager, G::ProtocolOut;
  CommandManager::Bind(ProtocolOut::CMD_GUILDDART_APPLY_DART, Do::onInitCashCarrierResponse);
  CommandManager::Bind(ProtocolOut::CMD_GUILDDART_UPGRADE_DART, Do::onUpgradeCashCarrierResponse);
  CommandManager::Bind(ProtocolOut::CMD_GUILDDART_DART_START, Do::onRunCashCarrierResponse);
  CommandManager::Bind(ProtocolOut::CMD_GUILDDART_DART_TRACE, Do::onFindCashCarrierResponse);
  CommandManager::Bind(ProtocolOut::CMD_GUILDDART_DART_BROADCAST, Do::onBroadCast);
  CommandManager::Bind(ProtocolOut::CMD_GUILDDART_DART_SUCCESS, Do::onSuccess);
  CommandManager::Bind(ProtocolOut::CMD_GUILDDART_DART_CHANGE_NAME, Do::onChangeName);
}
