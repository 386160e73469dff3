#pragma once

#include "framework/GameFacade.h"
#include "util/OrderedMap.h"

namespace msg {
struct S2CAnger;
}

namespace G {

class ByteArray;
struct AngerSystemPo;

// The role's rage, which the server keeps, and the step that it has reached on the track of rage ranks.
class AngerProxy : public GameProxy, public IDataModel {
 public:
  static AngerProxy& Instance() { return Module<AngerProxy>(); }
  void Init() override;
  void Reset() override;

  int uid = 0;  // whose rage came last
  int Rage();   // never below RageMin
  void SetRage(int value) { rage = value; }
  static int RageMax();
  static int RageMin();
  static bool IsFull(float value);  // never before the maximum is known
  int skillId();                    // 0 for a clan without a rage skill

  // All empty until the server names a step.
  std::vector<Row<AngerSystemPo>> poList;
  std::vector<std::string> iconNameList;  // one for each rank
  OrderedMap<int, int> dicAttributes;     // all bonuses reached, by attribute
  int id = 0;
  Row<AngerSystemPo> po;

  int Rank() const;
  int Point() const;
  // The bonuses of one step between tabs; `link` stands between a name and its value.
  std::string GetAttr(int rank, int point, std::string_view link) const;
  static std::string BonusText(int attribute, int value, std::string_view link = "");
  static void ActiveAnger();

 private:
  void GetAngerInfo(const msg::S2CAnger& anger);
  void SetData();
  void SetIconName();
  void SetAllAttributes();
  void SetSkillId();

  int rage = 0;
  int _skillId = 0;
};

}  // namespace G

namespace Message {

struct AngerMessage {
  static void GetAngerInfo(G::ByteArray& command);
};

}  // namespace Message
