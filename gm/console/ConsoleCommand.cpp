/*
 * Keeps the commands under their capitalised names and runs them by name, handing back text in
 * every case, whether a result or an error message. The built-in HELP reads the registry, while
 * CLEAR and CLOSE act on Console and return nothing to show.
 */
#include "gm/console/ConsoleCommand.h"

#include "gm/console/Console.h"
#include "util/Format.h"

namespace G {

// Changes only the ASCII letters, 'a' (97) to 'A' (65); other bytes, such as those of Chinese
// text, stay as they are.
std::string ConsoleCommand::Upper(std::string_view text) {
  std::string upper(text);
  for (char& c : upper) c = static_cast<char>(c >= 'a' && c <= 'z' ? c - 32 : c);
  return upper;
}

void ConsoleCommand::RegisterCommand(std::string_view name, std::string_view description,
                                     std::string_view specification, Executor callback) {
  _RegisterCommands.Set(Upper(name),
                        {std::string(name), std::string(description), std::string(specification), std::move(callback)});
}

std::vector<ConsoleCommand> ConsoleCommand::GetAll() {
  std::vector<ConsoleCommand> all;
  for (const auto& [key, command] : _RegisterCommands) all.push_back(command);
  return all;
}

// The reference points into the registry, so a caller that runs foreign code must copy what it
// needs first, as ExecuteCommand does.
const ConsoleCommand& ConsoleCommand::GetCommand(std::string_view name) {
  const std::string key = Upper(name);
  const ConsoleCommand* command = _RegisterCommands.Find(key);
  if (!command) throw Fault("Command[" + key + "] not found.");
  return *command;
}

// An unknown name and a standard exception thrown inside a command end the same way, as text for
// the output. A command without an executor yields an empty result.
std::string ConsoleCommand::ExecuteCommand(std::string_view name, const Args& args) {
  try {
    const Executor execute = GetCommand(name).executor;  // a copy: the command may register itself anew
    return execute ? execute(args) : "";
  } catch (const std::exception& error) {
    return error.what();
  }
}

std::string HelpCommand::Execute(const ConsoleCommand::Args& args) {
  if (args.empty()) {
    std::string text = "<b>All Commands</b>\n";
    for (const ConsoleCommand& command : ConsoleCommand::GetAll()) {
      text += Format("\t<b><color=#00FF00>{0}</color></b> - {1}\n", command.name, command.description);
    }
    return text + "Display details about specific command, 'HELP' followed by the command name.";
  }
  try {
    // Only the first argument counts; further ones are ignored.
    const ConsoleCommand& command = ConsoleCommand::GetCommand(args.front());
    return Format("<b>{0} Command</b>\n<b>Description:</b> {1}\n<b>Specification:</b> {2}", command.name,
                  command.description, command.specification);
  } catch (const Fault& fault) {
    return Format("Cannot find help information about {0}.", fault.what());
  }
}

std::string ClearCommand::Execute(const ConsoleCommand::Args&) {
  Console::Clear();
  return "";
}

std::string CloseCommand::Execute(const ConsoleCommand::Args&) {
  Console::Hide();
  return "";
}

}  // namespace G
