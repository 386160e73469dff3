#pragma once

#include "framework/ModelProxy.h"

namespace G {

enum class PhoneSignal { NONE, LOW, Medium, GOOD };

class GameCD;

// Once started, it keeps asking the device for its battery and its signal, and announces them.
class PhoneInforProxy : public ModelProxy {
 public:
  using Signal = PhoneSignal;

  PhoneInforProxy() : ModelProxy("PhoneInforProxy") {}
  void Reset() override { battery = 0; }

  static Signal convertSignal(int value);  // from dBm
  void setBattery();
  void setSignal();

  int battery = 0;  // as last announced

 private:
  Ptr<GameCD> Poll(int key, float seconds, void (PhoneInforProxy::*read)(GameCD&));
  void ReadBattery(GameCD&);
  void ReadSignal(GameCD&);
};

}  // namespace G
