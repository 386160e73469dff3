#pragma once

#include "framework/EmberFacade.h"

namespace G {

class ByteArray;

// The medicines that the player has ready, and the pool of health that the server keeps for the role.
class MedicamentProxy : public ModelProxy {
 public:
  static constexpr int kSlots = 3;

  static Ref<MedicamentProxy> Instance() { return EmberFacade::Proxy<MedicamentProxy>(); }
  MedicamentProxy() : ModelProxy("MedicamentProxy") {}
  void Reset() override;

  // Item ids, 0 for an empty slot. No slots from a logout until the server tells all.
  std::vector<int> List_Drug_Equipped = std::vector<int>(kSlots);
  std::map<int, int> Dic_Drug_Num;  // counts by item id
  int mHP = 0;

  static bool ifOpen();
  bool medicineEquiped() const;
  bool isOnlyOneHPPoint() const;  // the next medicine is the last

  // The share of its health below which the hero drinks by itself. The device keeps it for each role.
  static float getAutoRecoverRate();
  static void setAutoRecoverRate(float rate);

 private:
  static std::string autoRecoverKey();
};

// Takes what the player does with medicines to the server.
class MedicamentCommand : public Command {
 public:
  void Execute(const Note& note) override;

  static void TellEquipped();  // to the skill bar: their item ids, in the order of the slots
  static void SendGetData();
  static void SendWield(int id);
  static void SendUnWield(int id);
  static void SenUse(int index);
};

}  // namespace G

namespace Message {

struct MedicamentMessage {
  static void CMD_DRUG_OPNE(G::ByteArray& command);
  static void CMD_DRUG_EQUIP(G::ByteArray& command);
  static void CMD_DRUG_HPPOOL(G::ByteArray& command);
};

}  // namespace Message
