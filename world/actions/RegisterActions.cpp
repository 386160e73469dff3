/*
 * Registers the two components that can sit beside a character's animator.
 */
#include "world/actions/CharacterEvent.h"

namespace G {

void RegisterActions() {
  Register<AniVoidEvent>();
  Register<CharacterEvent>();
}

}  // namespace G
