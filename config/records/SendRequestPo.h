#pragma once

#include "util/Names.h"

namespace G {

// One request that an operator can send by hand.
struct SendRequestPo {
  std::string AgreementName, AgreementNum, AgreementNotes;
};

}  // namespace G
