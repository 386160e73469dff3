#pragma once

#include "framework/Notification.h"
#include "net/Request.h"
#include "net/wire/Record.h"
#include "tests/EngineTest.h"

// The whole client, booted on the project's own content and signed in, with the test in the places of server and
// player. A caught fault fails the test, and so does a part, template or text that the content lacks.
//
// The operations are static, so that a feature can add its own as plain functions in a header of its own (`GiveRole`).
// Those that act let the client come to rest: they step until no window is loading, and two frames more.
class GameTest : public EngineTest {
 public:
  // The time of client and server when a test begins: Wednesday, 15 May 2024, at noon in the zone UTC+8.
  static constexpr std::int64_t kNow = 1715745600000;
  static constexpr int kUserId = 1001;
  static constexpr char kAccount[] = "player";

  // The server.

  template <class Record>
  requires requires { Record::MessageType; }
  static void Receive(Record record) { ReceiveMessage(Record::MessageType, std::move(record)); }
  // Each argument's type is its width, as in `Request`: Receive(ProtocolOut::CMD_LOGIN, std::uint8_t{1}, Varint{7}).
  static void Receive(int command, const auto&... args) {
    ReceiveCommand(Bytes(static_cast<std::int16_t>(command), args...));
  }
  // Several arguments as one, for the entries of a list.
  static G::ByteArray Bytes(const auto&... args) {
    G::ByteArray bytes;
    (G::RequestWriter::Put(bytes, args), ...);
    return bytes;
  }
  // All that is received inside comes in the same frame, which is the only one to pass.
  static void InOneFrame(const std::function<void()>& receive);
  static void CutLine();

  // Each takes the oldest of its kind that the client has sent; none when there is no such one.
  template <class Record>
  static engine::Ptr<Record> Sent() {
    return SentMessage(Record::MessageType).template As<Record>();
  }
  static engine::Ptr<G::ByteArray> SentCommand(int command);  // to be read on from behind its id
  // Takes it too, and compares all of its bytes: EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_RENAME, "Li")).
  static testing::AssertionResult WasSent(int command, const auto&... args) {
    return WasSentAs(command, Bytes(args...));
  }
  static void ForgetSent();

  // The player.

  static void Notify(std::string_view name, engine::Any body = {});
  // A page's controller hears of its node.
  template <std::derived_from<engine::Component> V>
  static void Notify(const G::NoteName<engine::Ref<engine::SceneNode>>& name, const engine::Ref<V>& page) {
    Notify(name, engine::Any(engine::RefTo(&page->Node())));
  }
  // The window, page or widget of that class that is shown; none when there is none.
  template <class V>
  static engine::Ref<V> View() {
    AwaitWindows();
    return engine::World::FindOne<V>();
  }
  // Raises when a finger couldn't reach it.
  static void Press(const engine::Ref<engine::SceneNode>& node);
  template <std::derived_from<engine::Component> Widget>
  static void Press(const engine::Ref<Widget>& widget) {
    Press(engine::RefTo(&widget->Node()));
  }
  static void Type(const engine::Ref<engine::TextInput>& input, std::string_view text);
  // The tips that have floated since the last call, a line each. Waits for those whose turn is still to come.
  static std::string Tips();
  // The localized text: EXPECT_EQ(Tips(), TextOf(21800267)).
  static std::string TextOf(int id);

  static void Run(float seconds);
  [[nodiscard]] static bool Until(const std::function<bool()>& reached, float seconds = 10);
  // For a test that has called the client itself.
  static void Settle();

  // The session: from the login screen to an account without roles, on the screen that makes one, and back.

  static void SignIn();
  static void LogOut();

  // What the content has lacked since the last call, a line each, now dealt with: "text 21709999".
  static std::string TakeLacks();

 protected:
  GameTest();
  void TearDown() override;

 private:
  static void Boot();
  static void AwaitWindows();
  static void ReceiveMessage(int id, msg::Record record);
  static void ReceiveCommand(G::ByteArray command);
  static msg::Record SentMessage(int id);
  static testing::AssertionResult WasSentAs(int command, const G::ByteArray& args);

  static inline bool inOneFrame_ = false;
};
