#pragma once

#include "config/records/SendRequestPo.h"
#include "framework/Facade.h"
#include "framework/ModelProxy.h"

namespace G {

class ByteArray;

// Sends any legacy command with parameters that an operator typed.
class SendRequestViewProxy : public ModelProxy {
 public:
  static Ref<SendRequestViewProxy> Instance() { return Facade::Proxy<SendRequestViewProxy>(); }
  SendRequestViewProxy() : ModelProxy("SendRequestViewProxy") {}
  void Reset() override { SRPoList.clear(); }

  std::vector<SendRequestPo> SRPoList;

  void SetRequestDic();  // reads them anew
  static void Request(int number, const ByteArray& parameters);

 private:
  void AddEntry(std::string_view entry);
};

}  // namespace G
