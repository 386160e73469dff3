#pragma once

#include "net/wire/ByteArray.h"

namespace G {
class SimulationTaskVO;
class TaskVO;
}  // namespace G

namespace Message {

// What the server tells of quests, of the camps' battle and of the fly shoes.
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

  static Ptr<G::SimulationTaskVO> CreateSimulationRumorTask();  // always the same one

 private:
  static Ptr<G::TaskVO> ReadTask(G::ByteArray& command);  // none when the table lacks it

  static inline Ptr<G::SimulationTaskVO> rumorTask;
};

}  // namespace Message
