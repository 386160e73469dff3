#pragma once

#include "net/wire/ByteArray.h"

namespace G {
class TaskVO;
}  // namespace G

namespace Message {

// What the server tells of quests and hearsay, of the camps' battle and of the fly shoes.
class TaskMessage {
 public:
  static void GetTaskList(G::ByteArray& command);
  static void ResponseTaskRemove(G::ByteArray& command);
  static void ResponseFortuneInfo(G::ByteArray& command);
  static void ClearAllTask(G::ByteArray& command);
  static void ResponseZhuRongZH(G::ByteArray& command);
  static void ResponseAccpetWuZheng(G::ByteArray& command);
  static void ResponseAccPvp(G::ByteArray& command);
  static void ResponsePvpPoint(G::ByteArray&) {}  // the points are shown nowhere
  static void ResponsePvpKillInfo(G::ByteArray& command);
  static void ResponseCampInfo(G::ByteArray& command);
  static void ResponseFlyShoesInfo(G::ByteArray& command);

  // Hearsay that the table lacks is reported and left out.
  static void ResponseVentureInfos(G::ByteArray& command);
  static void ResponseVentureChose(G::ByteArray&) {}  // it changes nothing
  static void ResponseVentureAdd(G::ByteArray& command);
  static void ResponseHearsayList(G::ByteArray& command);
  static void ResponseHearsayQuery(G::ByteArray& command);
  static void ResponseHearsayChoose(G::ByteArray& command);

 private:
  static Ptr<G::TaskVO> ReadTask(G::ByteArray& command);  // none when the table lacks it
};

}  // namespace Message
