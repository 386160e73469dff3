#pragma once

#include "util/Names.h"

namespace G {

// Lies below the music while the hero fights in the open; it comes quickly and fades slowly.
class FightDrum : public Component {
 protected:
  void Created() override;
  void Frame() override;

 private:
  Ref<AudioSource> source_;
  float loud_ = 0;
};

}  // namespace G
