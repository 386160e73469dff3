#include "world/actions/CharacterEvent.h"

namespace G {

void RegisterActions() {
  Register<AniVoidEvent>("AniVoidEvent");
  Register<CharacterEvent>("CharacterEvent");
}

}  // namespace G
