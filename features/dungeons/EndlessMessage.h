/*
 * Declares the stateless handlers for the endless corridor, grouped by the gate, the run and the
 * daily reward. Each reads one command's body; what has to last is written through Record into the
 * proxy's shared numbers.
 */
#pragma once

namespace G {
class ByteArray;
struct EndlessRorridorVO;
}  // namespace G

namespace Message {

// The commands of the endless corridor.
class EndlessMessage {
 public:
  static void GetGuanKaCount(G::ByteArray& command);
  static void Enter(G::ByteArray& command);
  static void EnterNextFloor(G::ByteArray& command);
  static void EnterPraviaFloor(G::ByteArray& command);

  static void PlayerEnter(G::ByteArray& command);
  static void GetProgress(G::ByteArray& command);
  static void GoToTheNextFloor(G::ByteArray& command);
  static void BossComing(G::ByteArray& command);
  static void JingSuWin(G::ByteArray& command);
  static void JingSuFail(G::ByteArray& command);
  static void TimeIsUp(G::ByteArray& command);

  static void OpenDailyReward(G::ByteArray& command);
  static void ChangeReward(G::ByteArray& command);
  static void GetDailyReward(G::ByteArray& command);

 private:
  // The result code for success in the three daily reward answers.
  static constexpr int kDone = 1;

  static G::EndlessRorridorVO& Record();
};

}  // namespace Message
