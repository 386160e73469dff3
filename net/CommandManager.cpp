/*
 * Routes legacy commands by number: features bind one handler per id, and Deliver reads the id
 * from the command and hands the same array on to that handler. Binding works at once, but
 * commands are dropped until init has set the flag.
 */
#include "net/CommandManager.h"

#include "engine/Engine.h"
#include "engine/core/Output.h"
#include "framework/Manifest.h"

namespace G {

struct CommandTable {
  std::unordered_map<int, CommandManager::Handler> methodMap;
  bool ready = false;
};

static engine::EngineStatic<CommandTable> commandTable;

void CommandManager::init() { commandTable->ready = true; }

void CommandManager::Bind(int id, Handler handler, std::source_location where) {
  // emplace keeps the first handler, and the throw comes before the manifest hears of the second.
  if (!commandTable->methodMap.emplace(id, handler).second) throw Fault("编号重复:" + std::to_string(id));
  Manifest::AddCommand(id, where);
}

bool CommandManager::Takes(int id) { return commandTable->methodMap.contains(id); }

void CommandManager::Deliver(ByteArray& command) {
  if (!commandTable->ready) return;
  const auto& handlers = commandTable->methodMap;
  int id = 0;
  try {
    // Read inside the try, so a failing read is logged too, with id still 0.
    id = command.ReadShort();
    const auto found = handlers.find(id);
    if (found != handlers.end()) found->second(command);
  } catch (...) {
    engine::Output::Catch("协议id：" + std::to_string(id) + " 解析异常");
  }
}

}  // namespace G
