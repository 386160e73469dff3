/*
 * Keeps the equipped medicines and the pool of health, and carries messages about them both ways.
 * MedicamentCommand turns notes into requests or answers and leaves the stored state alone. The
 * MedicamentMessage handlers read what the server sends, store it in MedicamentProxy and then send
 * a note, so receivers find the new state. After a Reset, CMD_DRUG_OPNE must come before
 * CMD_DRUG_EQUIP can change a slot.
 */
#include "features/items/MedicamentProxy.h"

#include "config/records/SystemParamPo.h"
#include "engine/device/Preferences.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/helpers/Util_NAD.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

void MedicamentProxy::Reset() {
  // Emptied, not filled with zeros: CMD_DRUG_EQUIP takes an empty list as the sign that the full
  // data has yet to come.
  List_Drug_Equipped.clear();
  Dic_Drug_Num.clear();
  mHP = 0;
}

bool MedicamentProxy::ifOpen() { return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_MADICINE); }

bool MedicamentProxy::medicineEquiped() const {
  return std::ranges::any_of(List_Drug_Equipped, [](int id) { return id != 0; });
}

// Adds up the bag's counts for the equipped ids: 0, 0 and 1 give true, while 1, 1 and 0 give
// false.
bool MedicamentProxy::isOnlyOneHPPoint() const {
  int held = 0;
  for (const int id : List_Drug_Equipped) held += ItemProxy::Instance()->GetParcelItemNumByID(id);
  return held == 1;
}

float MedicamentProxy::getAutoRecoverRate() {
  constexpr int kDefaultParam = 330;
  // The system parameter serves until the role has a saved rate.
  return Preferences::Float(autoRecoverKey(), text::Float(Param(kDefaultParam), 0));
}

void MedicamentProxy::setAutoRecoverRate(float rate) { Preferences::SetFloat(autoRecoverKey(), rate); }

// The role's id comes first, so roles on one device keep separate rates. Another key would lose
// the saved ones.
std::string MedicamentProxy::autoRecoverKey() { return std::to_string(MyRole().roleid) + "autoRecoverKey"; }

void MedicamentCommand::Execute(const Note& note) {
  if (note.name == NotificationConstant::ROLE_MEDIC_SHOW) return SendGetData();
  if (note.name == NotificationConstant::ROLE_MEDIC_CMD_DRUG_EQUIP_LIST) return TellEquipped();
  // The notes from here on need a number; without one they are ignored.
  const auto number = note.body.Try<int>();
  if (!number) return;
  if (note.name == NotificationConstant::ROLE_MEDIC_WIELD) SendWield(*number);
  if (note.name == NotificationConstant::ROLE_MEDIC_UNWIELD) SendUnWield(*number);
  if (note.name == NotificationConstant::ROLE_MEDIC_USE) SenUse(*number);
}

void MedicamentCommand::TellEquipped() {
  const List<int> ids(Where(MedicamentProxy::Instance()->List_Drug_Equipped, [](int id) { return id != 0; }));
  SendNotification(NotificationConstant::ROLE_MEDIC_GET_DRUG_EQUIP_LIST, ids);
}

void MedicamentCommand::SendGetData() { Request(ProtocolIn::CMD_DRUG_OPNE); }
// The last argument gives the direction: 1 equips, 2 takes off.
void MedicamentCommand::SendWield(int id) { Request(ProtocolIn::CMD_DRUG_EQUIP, id, 1); }
void MedicamentCommand::SendUnWield(int id) { Request(ProtocolIn::CMD_DRUG_EQUIP, id, 2); }

void MedicamentCommand::SenUse(int index) {
  if (const auto item = ItemProxy::Instance()->GetItemByIndex(index)) {
    // Goes straight to useItem, past the level check and the rules of SendUseItem.
    ItemProxy::useItem({.itemID = item->itemId, .userCount = 1, .index = index});
  }
}

}  // namespace G

namespace Message {

using G::ByteArray, G::EmberFacade, G::MedicamentProxy;
namespace NotificationConstant = G::NotificationConstant;

void MedicamentMessage::CMD_DRUG_OPNE(ByteArray& command) {
  std::vector<int> slots(MedicamentProxy::kSlots);
  for (int& id : slots) id = command.ReadVarint32();
  const int pool = command.ReadVarint32();
  std::map<int, int> counts;
  for (int left = command.ReadShort(); left > 0; --left) {
    const int id = command.ReadVarint32();
    // An id that comes twice is added up: 3 and 4 make 7.
    counts[id] += command.ReadVarint32();
  }

  const auto medicines = MedicamentProxy::Instance();
  medicines->List_Drug_Equipped = std::move(slots);
  medicines->mHP = pool;
  medicines->Dic_Drug_Num = std::move(counts);
  EmberFacade::SendNotification(NotificationConstant::ROLE_MEDIC_CMD_DRUG_OPNE);
}

void MedicamentMessage::CMD_DRUG_EQUIP(ByteArray& command) {
  const int slot = command.ReadVarint32();
  const int id = command.ReadVarint32();
  auto& slots = MedicamentProxy::Instance()->List_Drug_Equipped;
  // The server counts slots from 1, so 1 to 3 pass, while 0 and 4 are logged and dropped.
  if (slot < 1 || slot > MedicamentProxy::kSlots) return G::Util_NAD::LogNad("位置大于3 slot:" + std::to_string(slot));
  if (slots.empty()) return;
  G::At1(slots, slot) = id;
  EmberFacade::SendNotification(NotificationConstant::ROLE_MEDIC_CMD_DRUG_EQUIP, List<int>{slot, id});
}

void MedicamentMessage::CMD_DRUG_HPPOOL(ByteArray& command) {
  const int pool = command.ReadVarint32();
  MedicamentProxy::Instance()->mHP = pool;
  EmberFacade::SendNotification(NotificationConstant::ROLE_MEDIC_CMD_DRUG_HPPOOL, pool);
}

}  // namespace Message
