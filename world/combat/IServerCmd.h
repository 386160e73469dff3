#pragma once

namespace G {

// Kinds of the server's commands to a fighter, as bits.
struct ServerCmdType {
  static constexpr int none = 0, castskill = 1, tryrun = 2, runto = 4;
};

// Something that the server has another's character do. Commands wait in a queue and play one at a time.
class IServerCmd {
 public:
  virtual ~IServerCmd() = default;

  virtual int type() const = 0;
  virtual int overrideTypes() const = 0;  // the kinds that it cuts short
  virtual bool Start() = 0;               // false: not yet, it is tried again in the next frame
  virtual bool CheckEnd() = 0;
  virtual void End() = 0;

  float bornTime = 0;  // the real time at which it was queued
};

}  // namespace G
