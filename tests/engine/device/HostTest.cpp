/*
 * Checks both ways between engine and host. Call answers at once from the function registered with
 * On and raises Fault without one, while Receive only queues a message, which the next step brings
 * to the named node.
 */
#include "engine/device/Host.h"
#include "engine/scene/Binder.h"
#include "tests/EngineTest.h"

namespace host_test {
namespace {

using engine::Any;
using engine::Host;

struct HostListener : engine::Component {
  std::string heard;
  // The message finds its handler by the name bound here.
  void Fields(engine::Binder& b) override { b.Op("OnLogin", &HostListener::OnLogin); }
  void OnLogin(std::string text) { heard = text; }
};

using HostTest = EngineTest;

TEST_F(HostTest, CallsReachFakesAndMessagesReachNodes) {
  EXPECT_THROW(Host::Call("login"), engine::Fault);
  const auto node = engine::SceneNode::Make("Callback");
  const auto listener = node->Add<HostListener>();
  Host::On("login", [](std::span<const Any> args) -> Any {
    Host::Receive("Callback", "OnLogin", args[0].As<std::string>() + "|t1");
    return 3;
  });
  EXPECT_EQ(Host::Call("login", "u1").As<int>(), 3);
  EXPECT_EQ(listener->heard, "");
  engine_.Step();
  EXPECT_EQ(listener->heard, "u1|t1");
}

}  // namespace
}  // namespace host_test
