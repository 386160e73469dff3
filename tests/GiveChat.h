#pragma once

#include "config/define/ChatType.h"
#include "tests/GiveRole.h"

// A line of a channel: GiveChat({.text = "有人吗"}).
struct TestChat {
  int channel = G::ChatType::CHAT_TYPE_CHANNEL_WORLD;
  std::string text = "你好";
  std::int64_t sender = 8;
  std::string name = "乙";
  int clan = 3, gender = 2, level = 44, faction = 5, frame = 61, bubble = 62;
  int seconds = 0;  // of a voice line
  std::string voiceKey;
};

// One side of a private line.
struct TestTalker {
  std::int64_t id = 8;
  std::string name = "乙";
  int level = 44, clan = 2, faction = 5;
  std::int64_t guild = 600;
  std::string signature = "签名";
  int frame = 61, bubble = 62;
};

struct TestPrivateChat {
  static constexpr std::int64_t kTime = 1715745000000;
  static TestTalker Player() { return {TestRole::kId, "云中鹤", 11, 1, 7, 700, "自述", 71, 72}; }

  std::string text = "你好";
  TestTalker from, to = Player();
  int seconds = 0;
  std::string voiceKey;
};

// As the server sends them, in a `GameTest`.
void GiveChat(const TestChat& line = {});
void GivePrivateChat(const TestPrivateChat& line = {});
