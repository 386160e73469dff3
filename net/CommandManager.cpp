#include "net/CommandManager.h"

#include "engine/Engine.h"
#include "engine/core/Output.h"
#include "framework/Manifest.h"

namespace G {

void CommandManager::Bind(int id, Handler handler, std::source_location where) {
  if (methodMap.empty()) {
    engine::AtReset([] {
      methodMap.clear();
      ready = false;
    });
  }
  if (!methodMap.emplace(id, handler).second) throw Fault("编号重复:" + std::to_string(id));
  Manifest::AddCommand(id, where);
}

void CommandManager::Deliver(ByteArray& command) {
  if (!ready) return;
  int id = 0;
  try {
    id = command.ReadShort();
    const auto found = methodMap.find(id);
    if (found != methodMap.end()) found->second(command);
  } catch (...) {
    engine::Output::Catch("协议id：" + std::to_string(id) + " 解析异常");
  }
}

}  // namespace G
