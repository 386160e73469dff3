/*
 * Checks that JSON text survives parsing and writing unchanged, that structs are filled and
 * written through the one list of fields they declare, and that bad input ends in a fault of the
 * right kind. The faults are compared by kind, and for malformed text also by place.
 */
#include <gtest/gtest.h>

#include "engine/core/Json.h"

namespace json_test {
namespace {

using engine::Fault;
using engine::Json;

struct Server {
  int id = 7;
  std::string name = "none yet";
  engine::Str token;
  std::vector<float> at;
  engine::List<engine::Ptr<Server>> next;
  void Fields(engine::JsonFields& f) {
    f("id", id);
    f("name", name);
    f("token", token);
    f("at", at);
    f("next", next);
  }
};

// Without a fault the answer is Other, which no caller here expects, so a missing throw fails the
// test too.
Fault::Kind KindOf(const std::function<void()>& act) {
  try {
    act();
  } catch (const Fault& fault) {
    return fault.kind();
  }
  return Fault::Kind::Other;
}

TEST(Json, KeepsOrderCaseAndValues) {
  // 9007199254740993 is 2^53 + 1, which a double can't hold, so whole numbers must not pass
  // through one.
  const std::string text = R"({"b":[1,-2.5,true,null],"B":"ä\n","a":{"x":9007199254740993},"b2":{},"c":[]})";
  EXPECT_EQ(Json::Parse(text).Write(), text);
  EXPECT_EQ(Json::Parse(Json::Parse(text).Write(true)), Json::Parse(text));
}

TEST(Json, ReadsAndWritesDeclaredFields) {
  const auto server = Json::Parse(R"({"unknown":[{}],"at":[1,0.1],"next":[{"id":2}],"id":1,"name":null})").As<Server>();
  EXPECT_EQ(server.id, 1);
  // A null leaves the default in place, and unknown names are skipped.
  EXPECT_EQ(server.name, "none yet");
  EXPECT_TRUE(server.token.None());
  EXPECT_EQ(server.next.at(0)->id, 2);
  EXPECT_EQ(Json::From(server).Write(), R"({"id":1,"name":"none yet","token":null,"at":[1.0,0.1],"next":[)"
                                        R"({"id":2,"name":"none yet","token":null,"at":[],"next":null}]})");
}

TEST(Json, RefusesWrongKindsAndRanges) {
  EXPECT_EQ(KindOf([] { Json::Parse(R"({"id":"x"})").As<Server>(); }), Fault::Kind::Cast);
  // 4294967296 is 2^32, one more than 32 bits can hold.
  EXPECT_EQ(KindOf([] { Json::Parse(R"({"id":4294967296})").As<Server>(); }), Fault::Kind::Range);
  EXPECT_EQ(KindOf([] { Json::Parse("[1]").As<Server>(); }), Fault::Kind::Cast);
}

TEST(Json, MalformedTextIsAFaultWithItsPlace) {
  // The million brackets test the depth: following them by recursion without a limit would exhaust
  // the stack.
  for (const std::string& text : {std::string(), std::string("{\"a\":1"), std::string("[1,]"), std::string("{} x"),
                                  std::string("\"\xff\""), std::string("1e999"), std::string(1'000'000, '[')}) {
    EXPECT_EQ(KindOf([&] { Json::Parse(text); }), Fault::Kind::Format) << text.substr(0, 20);
  }
  try {
    Json::Parse("{\n  \"a\": nul\n}", "a.json");
  } catch (const Fault& fault) {
    // In the second line "nul" fills columns 8 to 10, so the missing letter is noticed at column
    // 11.
    EXPECT_EQ(std::string(fault.what()).substr(0, 12), "a.json:2:11:") << fault.what();
  }
  try {
    Json::Parse(R"({"token":"secret)");
  } catch (const Fault& fault) {
    EXPECT_EQ(std::string_view(fault.what()).find("secret"), std::string::npos) << "the log would tell it";
  }
}

}  // namespace
}  // namespace json_test
