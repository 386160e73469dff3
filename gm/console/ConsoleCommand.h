#pragma once

#include "util/OrderedMap.h"

namespace G {

// A text command of the console, and the registry of all of them. Letter case doesn't matter in their names.
struct ConsoleCommand {
  using Args = std::vector<std::string>;
  using Executor = std::function<std::string(const Args& args)>;

  std::string name, description;
  std::string specification;  // how to call it
  Executor executor;

  // Takes the place of a command of the same name.
  static void RegisterCommand(std::string_view name, std::string_view description, std::string_view specification,
                              Executor callback);
  static std::vector<ConsoleCommand> GetAll();                     // in the order of their first registration
  static const ConsoleCommand& GetCommand(std::string_view name);  // raises when there is none
  // The result of the command, or what went wrong.
  static std::string ExecuteCommand(std::string_view name, const Args& args);

  static std::string Upper(std::string_view text);

 private:
  static inline OrderedMap<std::string, ConsoleCommand> _RegisterCommands;  // by name in capitals
};

struct HelpCommand {
  static constexpr char Name[] = "HELP";
  static constexpr char Description[] = "Display the list of available commands or details about a specific command.";
  static constexpr char Specification[] = "HELP [command]";
  static std::string Execute(const ConsoleCommand::Args& args);
};

struct ClearCommand {
  static constexpr char Name[] = "CLEAR";
  static constexpr char Description[] = "Clear Console";
  static constexpr char Specification[] = "clear";
  static std::string Execute(const ConsoleCommand::Args& args);
};

struct CloseCommand {
  static constexpr char Name[] = "CLOSE";
  static constexpr char Description[] = "Close Console";
  static constexpr char Specification[] = "close";
  static std::string Execute(const ConsoleCommand::Args& args);
};

}  // namespace G
