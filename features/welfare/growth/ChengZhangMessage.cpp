/*
 * Decodes the growth task messages and passes the results to the one proxy that holds the state.
 * Nothing is kept here, so what matters is that the reads match the wire in order and width.
 */
#include "features/welfare/growth/ChengZhangMessage.h"

#include "features/welfare/ChengZhangProxy.h"
#include "net/wire/ByteArray.h"

namespace Message {

using G::ByteArray;
using G::ChengZhangProxy;

G::ChengZhangRengWuVo ChengZhangMessage::ReadTask(ByteArray& command) {
  // Braced initializers run from left to right, so the order of these fields is the order on the
  // wire.
  return {.taskId = command.ReadInt(),
          .finishState = command.ReadInt(),
          .rewardStat = command.ReadInt(),
          .finishNum = command.ReadInt()};
}

void ChengZhangMessage::CMD_SUBSTASKS_INFO(ByteArray& command) {
  G::ChengZhangZhangJieVO chapter{.subtitlesId = command.ReadInt(), .open = command.ReadInt()};
  // A chapter that isn't open has nothing more to read and is passed on with an empty task list.
  if (chapter.open != 0) {
    command.ReadLong();  // two numbers that the client has no use for
    chapter.rewardState = 1;
    for (int left = command.ReadInt(); left > 0; --left) {
      // An entry with id 0 is dropped only after all four numbers are read; otherwise the next
      // entry would start in the wrong place.
      if (const auto task = ReadTask(command); task.taskId != 0) chapter.ChengZhangVoList.push_back(task);
    }
  }
  ChengZhangProxy::Instance()->SetChengZhangData(chapter);
}

void ChengZhangMessage::CMD_GET_TASKREWARD(ByteArray& command) {
  const int chapter = command.ReadInt(), kind = command.ReadInt(), taskId = command.ReadInt();
  ChengZhangProxy::Instance()->SetLingQuData(chapter, kind, taskId);
  if (kind == ChengZhangProxy::kBoxReward) ChengZhangProxy::Instance()->updateRewadTask(taskId);
}

void ChengZhangMessage::CMD_FINISH_TASK(ByteArray& command) {
  ChengZhangProxy::Instance()->UpdateData(command.ReadInt());
}

void ChengZhangMessage::CMD_FINISH_TASK_ONE(ByteArray& command) {
  command.ReadInt();  // the chapter: a task changes in all that have it
  ChengZhangProxy::Instance()->UpdateOneTask(ReadTask(command));
}

void ChengZhangMessage::CMD_REWADBOX_INFO(ByteArray& command) {
  const int score = command.ReadVarint32();
  std::vector<int> boxes;
  for (int left = command.ReadVarint32(); left > 0; --left) boxes.push_back(command.ReadVarint32());
  // The last number comes after the boxes, even when their count is 0.
  ChengZhangProxy::Instance()->updateRewadBoxInfo(score, std::move(boxes), command.ReadVarint32());
}

}  // namespace Message
