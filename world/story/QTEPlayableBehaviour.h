#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// Beside a story's timeline: asks for the quick-time event of each clip {"call": "playQte", "int": id} that starts.
class QTEPlayableBehaviour : public Component {
 protected:
  void Fields(Binder& b) override;

 private:
  void playQte(int qteId);
};

}  // namespace G
