/*
 * Drives the console window with simulated keys and typed lines and compares the text in its
 * scroll view. The fixture opens the window before each test body runs; Enter then goes the
 * player's way, while some tests call Console directly to log or to run a command.
 */
#include "engine/device/Input.h"
#include "engine/widgets/TextInput.h"
#include "gm/console/Console.h"
#include "gm/console/ConsoleWindow.h"
#include "tests/WindowTest.h"

namespace console_test {
namespace {

using engine::Input;
using engine::Ref;
using G::Console;

class ConsoleTest : public WindowTest {
 protected:
  ConsoleTest() {
    // The tap comes first, so that the window is open when it and its input field are looked up.
    Tap('`');
    window_ = engine::World::FindOne<G::ConsoleWindow>();
    input_ = window_->Node().Find("InputField")->Get<engine::TextInput>();
  }

  void Tap(int key) {
    Input::Key(key, true);
    Input::Key(key, false);
    engine_.Step();
    engine_.Step();
  }
  // As the player does: types and ends the line.
  void Enter(std::string_view line) {
    input_->Focus();
    input_->Type(line);
    input_->Type("\n");
  }
  std::string Output() const {
    return window_->Node().Find("Scroll View/Viewport/Content")->Get<engine::Text>()->GetText();
  }

  Ref<G::ConsoleWindow> window_;
  Ref<engine::TextInput> input_;
};

TEST_F(ConsoleTest, RunsCommandsInAnyLetterCase) {
  Enter("help");
  EXPECT_EQ(Output(),
            ">:help\n<b>All Commands</b>\n"
            "\t<b><color=#00FF00>HELP</color></b> - Display the list of available commands or details about a specific "
            "command.\n"
            "\t<b><color=#00FF00>CLEAR</color></b> - Clear Console\n"
            "\t<b><color=#00FF00>CLOSE</color></b> - Close Console\n"
            "Display details about specific command, 'HELP' followed by the command name.\n");
  Enter("clear");
  // The echo of "clear" is wiped too. What stays is a single line break, and the next expected
  // output begins with it.
  EXPECT_EQ(Output(), "\n");
  Enter("Help close");
  Enter("foo");
  Enter("help foo");
  // The echo keeps the letters as typed, while the messages name the command in capitals: foo
  // becomes FOO.
  EXPECT_EQ(Output(),
            "\n>:Help close\n<b>CLOSE Command</b>\n<b>Description:</b> Close Console\n<b>Specification:</b> close\n"
            ">:foo\nCommand[FOO] not found.\n"
            ">:help foo\nCannot find help information about Command[FOO] not found..\n");
  EXPECT_EQ(input_->GetText(), "");
}

TEST_F(ConsoleTest, GivesCommandsTheirArguments) {
  G::ConsoleCommand::RegisterCommand("Join", "", "", [](const auto& args) {
    // The text of the fault is what the console prints for the failed command.
    if (args.size() < 2) throw engine::Fault("too few");
    return args[0] + "+" + args[1];
  });
  EXPECT_EQ(Console::ExecuteCommand("join", {"a", "b"}), "a+b");
  // Two spaces make an empty first argument: "join  b" arrives as "" and "b" and gives "+b".
  // Without arguments the size is below two, hence "too few".
  Enter("join  b");
  Enter("join");
  EXPECT_EQ(Output(), ">:join  b\n+b\n>:join\ntoo few\n");
}

TEST_F(ConsoleTest, BringsBackEarlierInputs) {
  // Ten inputs are kept, so c1 drops out and c2 is the oldest. C11 counts as a repeat of c11, and
  // the blank line is not kept either.
  for (int i = 1; i <= 11; ++i) Enter("c" + std::to_string(i));
  Enter("C11");
  Enter("  ");
  Tap(Input::kUp);
  EXPECT_EQ(input_->GetText(), "c10");
  // Eight steps lead from c10 to c2; the other two must stay there instead of wrapping round.
  for (int i = 0; i < 10; ++i) Tap(Input::kUp);
  EXPECT_EQ(input_->GetText(), "c2");
  for (int i = 0; i < 10; ++i) Tap(Input::kDown);
  EXPECT_EQ(input_->GetText(), "c11");
}

TEST_F(ConsoleTest, ClosesWithoutRunningWhatIsTyped) {
  Console::Log("kept");
  input_->Focus();
  input_->Type("foo");
  Tap(Input::kEscape);
  EXPECT_FALSE(window_->Node().ActiveInScene());
  // Had Escape run the line, an echo of foo would follow here.
  EXPECT_EQ(Output(), "kept\n");
  Tap('`');
  EXPECT_TRUE(engine::Ui::Click(window_->Node().Find("Close")));
  EXPECT_FALSE(window_->Node().ActiveInScene());
  // Escape left the text in place; after the Close button it is gone.
  EXPECT_EQ(Output(), "");
}

TEST_F(ConsoleTest, StartsAnewWhenTheOutputIsLong) {
  // The long text is dropped whole when the next line comes, not trimmed to a limit.
  Console::Log(std::string(6000, 'x'));
  Console::Log("last");
  EXPECT_EQ(Output(), "last\n");
}

}  // namespace
}  // namespace console_test
