#pragma once

#include "framework/Facade.h"
#include "net/wire/ByteArray.h"

namespace G {

struct RoleStepAtbPo;

// One stage of the role's advance.
struct AdvanvedData {
  int mStage = 0;  // from 1
  int mCount = 0;
  std::vector<Row<RoleStepAtbPo>> mOldAttr;   // the entries that count
  std::vector<Row<RoleStepAtbPo>> mTempAttr;  // those of the last wash, until they are saved
};

// The stages of the role's advance, as the server last sent them.
class AdvancedViewProxy : public ModelProxy {
 public:
  AdvancedViewProxy() : ModelProxy("AdvancedViewProxy") {}
  void Reset() override { List_Data.clear(); }

  std::vector<AdvanvedData> List_Data;

  void PutStage(AdvanvedData stage);
};

// Asks the server to activate, wash or save the stage whose number is the body.
class AdvancedViewCommond : public Command {
 public:
  void Execute(const Note& note) override;
};

}  // namespace G

namespace Message {

class AdvancedMessage {
 public:
  static void CMD_INTEGRAL_SHOP_BUY(G::ByteArray& command);  // stages that came or changed

 private:
  static std::vector<Row<G::RoleStepAtbPo>> ReadEntries(G::ByteArray& command);
};

}  // namespace Message
