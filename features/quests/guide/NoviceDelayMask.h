#pragma once

#include "ui/BaseUIView.h"

namespace G {

// Keeps all touches away for a second.
class NoviceDelayMask : public BaseUIView {
 public:
  void SetEnable(bool value);

 protected:
  void Created() override;
  void Frame() override;

 private:
  float m_DelaySec = 0;
};

}  // namespace G
