/*
 * Measures what it costs to take chat lines from their serialized bytes through the message
 * handler into ChatProxy's store, as time for each line and as growth of the heap. One line for
 * each tab is serialized beforehand, and the handler is fed these buffers in turn.
 */
#include "benches/Bench.h"
#include "config/define/ChatType.h"
#include "engine/Engine.h"
#include "features/chat/ChatMessage.h"
#include "features/chat/ChatProxy.h"
#include "framework/GameFacade.h"
#include "framework/Provide.h"
#include "net/Request.h"

namespace G {

static ByteArray BenchChatLine(int channel) {
  ByteArray line;
  // The fold writes the fields in the order of the arguments, so their order and types must match
  // what gmChat reads.
  const auto put = [&](const auto&... fields) { (RequestWriter::Put(line, fields), ...); };
  put("云中鹤", std::int64_t{7'000'000'001}, Varint{1}, Varint{1}, Varint{40}, Varint{2}, Varint{channel},
      "有人一起组队吗？<quad name=12 x=23 y=23 width=1.3/>"
      "<href=1.104001.0.0.0><color=#quality_3>[青锋剑]</color></href>",
      Varint{3}, Varint{4}, Varint{0});
  return line;
}

// From the server's bytes to the store, with every channel full.
static void BenchChat() {
  constexpr int kLines = 100'000;
  engine::Engine engine({});
  Provide<ChatProxy>();
  GameFacade::Instance().Init();

  std::vector<ByteArray> lines;
  for (int tab = ChatType::CHAT_TAB_WORLD; tab <= ChatType::CHAT_TAB_RAID; ++tab) {
    lines.push_back(BenchChatLine(ChatProxy::GetChannelMsgType(tab)));
  }
  const auto receive = [&](int count) {
    for (int i = 0; i < count; ++i) {
      ByteArray& line = lines.at(i % lines.size());
      // The same few buffers are read over and over, and without the rewind a second reading would
      // start where the last one ended.
      line.SetPosition(0);
      Message::ChatMessage::gmChat(line);
    }
  };
  receive(1000);
  engine.Run(1);  // the emotions are asked for with the first line

  const double before = MemoryInUse();
  // Seconds for 100,000 lines become ms for one: 0.5 s would give 0.005 ms.
  Figure("chat_line",
         BestSeconds(
             3, [] {}, [&] { receive(kLines); }) /
             kLines * 1e3,
         "ms");
  Figure("chat_memory_growth", MemoryInUse() - before, "MB");
  // Guards the figures: lines that were dropped on the way would look cheap.
  if (ChatProxy::Instance()->chatPoList.back()->uIndex < kLines) throw std::runtime_error("the lines are not filed");
}

static const Bench bench_chat("chat", BenchChat);

}  // namespace G
