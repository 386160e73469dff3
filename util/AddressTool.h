#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/Json.h"
#include "engine/scene/Routine.h"
#include "util/Singleton.h"

namespace G {

// The reply of the location service. Any part may be none.
struct ResponseBody {
  struct Address_Detail {
    Str city;
    int city_code = 0;
    Str district, province, street, street_number;
    void Fields(engine::JsonFields& f);
  };
  struct Point {
    Str x, y;
    void Fields(engine::JsonFields& f);
  };
  struct Content {
    Str address;
    Ptr<Address_Detail> address_detail;
    Ptr<Point> point;
    void Fields(engine::JsonFields& f);
  };

  Str address;
  Ptr<Content> content;
  int status = 0;
  void Fields(engine::JsonFields& f);
};

// The location service and the access key that it issued: a built-in resource of this name. Without an endpoint it is
// asked for on the host of the server list.
class AddressToolSettings : public engine::Asset {
 public:
  std::string endpoint, ak;
  void Fields(engine::JsonFields& f);
};

// Asks a web service where the device is, judged by its public address.
class AddressTool : public Singleton<AddressTool> {
 public:
  AddressTool();

  // To be started on a component that lives long enough. After a failure `act` is not called.
  static engine::Routine Request(std::function<void(const Ptr<ResponseBody>&)> act);

 private:
  std::string url;
};

}  // namespace G
