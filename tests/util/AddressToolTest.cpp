#include "engine/device/Web.h"
#include "tests/EngineTest.h"
#include "util/AddressTool.h"
#include "util/BuildingConfig.h"

namespace address_tool_test {
namespace {

using namespace std::literals;

TEST_F(EngineTest, LocatesTheDevice) {
  WriteFile("content/resources/AddressToolSettings.json",
            R"({"record": "AddressToolSettings", "endpoint": "http://where", "ak": "k1"})");
  std::vector<engine::WebAnswer> answers{
      {R"({"status": 0, "content": {"address_detail": {"city": "X", "city_code": 7}, "point": {"x": "1.5"}}})"},
      {R"({"status": 2})"},
      {"<html>"},
      {"", 500}};
  std::size_t calls = 0;
  engine::Web::On("http://where/location/ip?ak=k1&coor=bd09ll",
                  [&](const engine::WebCall&) { return answers.at(calls++); });
  const auto host = engine::SceneNode::Make("Host")->Add<engine::Component>();
  std::string heard;
  for (std::size_t i = 0; i < answers.size(); ++i) {
    host->StartRoutine(G::AddressTool::Request([&](const auto& body) {
      const auto& content = body->content;
      heard += content ? content->address_detail->city.Text() + content->point->x.Text() : "none";
      heard += " " + std::to_string(body->status) + ";";
    }));
  }
  engine_.Run(1);
  EXPECT_EQ(calls, answers.size());
  EXPECT_EQ(heard, "X1.5 0;none 2;");
  EXPECT_EQ(TakeCaught(), 1u);  // the page that is no JSON
}

TEST_F(EngineTest, IsLocatedByTheHostOfTheServerListUnlessOtherwiseSet) {
  const std::string list = std::exchange(G::BuildingConfig::serverListURL, "http://list:81/{0}_server_info/a.json");
  int calls = 0;
  engine::Web::On("http://list:81/location/ip?ak=&coor=bd09ll", [&](const engine::WebCall&) {
    ++calls;
    return engine::WebAnswer{"{}"};
  });
  engine::SceneNode::Make("Host")->Add<engine::Component>()->StartRoutine(G::AddressTool::Request({}));
  engine_.Run(1);
  EXPECT_EQ(calls, 1);
  G::BuildingConfig::serverListURL = list;
}

}  // namespace
}  // namespace address_tool_test
