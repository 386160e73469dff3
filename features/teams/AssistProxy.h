#pragma once

#include "framework/ModelProxy.h"

namespace G {

struct AssistPo;

// What the player has earned by helping somebody.
struct AssistVO {
  int assistantId = 0;
  std::int64_t roleId = 0;
  int exp = 0, justExp = 0;
  std::int64_t targetRoleId = 0;
  Row<AssistPo> po;
};

// A player who asks for help.
struct AssistRequestVO {
  std::int64_t targetRoleId = 0;
  int level = 0;
  std::string name;
  int clan = 0, gender = 0, assistantId = 0;
  Row<AssistPo> po;
};

// The records of help as the server last sent them, and summed up for each kind of help.
class AssistProxy : public ModelProxy {
 public:
  using Assists = std::vector<Ptr<AssistVO>>;

  AssistProxy() : ModelProxy("AssistProxy") {}
  static Ref<AssistProxy> Instance();
  void Reset() override { putData({}); }

  Assists assists, ExpList, JustList;

  void putData(Assists list);

 private:
  void parseList();
  static void AddTo(Assists& sums, const Ptr<AssistVO>& assist);
};

}  // namespace G
