/*
 * Asks a location service for an address and hands the parsed reply to a callback. The request's
 * URL is put together once, when the singleton is made, from the settings and the server list's
 * URL; a later change of either doesn't reach it.
 */
#include "util/AddressTool.h"

#include "engine/assets/Assets.h"
#include "engine/device/Web.h"
#include "util/BuildingConfig.h"

namespace G {

// The strings are keys of the reply's JSON, so they must stay as the service spells them.
void ResponseBody::Address_Detail::Fields(engine::JsonFields& f) {
  f("city", city);
  f("city_code", city_code);
  f("district", district);
  f("province", province);
  f("street", street);
  f("street_number", street_number);
}

void ResponseBody::Point::Fields(engine::JsonFields& f) {
  f("x", x);
  f("y", y);
}

void ResponseBody::Content::Fields(engine::JsonFields& f) {
  f("address", address);
  f("address_detail", address_detail);
  f("point", point);
}

void ResponseBody::Fields(engine::JsonFields& f) {
  f("address", address);
  f("content", content);
  f("status", status);
}

void AddressToolSettings::Fields(engine::JsonFields& f) {
  f("endpoint", endpoint);
  f("ak", ak);
}

AddressTool::AddressTool() {
  constexpr char kSettings[] = "AddressToolSettings";
  engine::Assets::Record<AddressToolSettings>(kSettings);
  auto settings = engine::Assets::Load<AddressToolSettings>(kSettings);
  if (!settings) settings = new AddressToolSettings;
  const std::string_view list = BuildingConfig::serverListURL;
  // Cuts at the first slash after the "//", which keeps the scheme, host and port. Without such a
  // slash the whole text is kept.
  const auto host = list.substr(0, list.find('/', list.find("//") + 2));
  url = std::string(settings->endpoint.empty() ? host : settings->endpoint) + "/location/ip?ak=" + settings->ak +
        "&coor=bd09ll";
}

// Takes the callback by value, since the coroutine goes on after its caller has returned.
engine::Routine AddressTool::Request(std::function<void(const Ptr<ResponseBody>&)> act) {
  const auto request = engine::Web::Get(Instance().url);
  co_await request;
  if (!request->Error().empty()) co_return;
  const auto body = New<ResponseBody>(engine::Json::Parse(request->Text(), "location").As<ResponseBody>());
  if (act) act(body);
}

}  // namespace G
