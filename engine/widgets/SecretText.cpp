/*
 * Counts the stars anew, one a character, whenever the mesh is marked dirty.
 */
#include "engine/widgets/SecretText.h"

#include "engine/core/Utf8.h"

namespace engine {

void SecretText::SetVerticesDirty() {
  stars_.assign(static_cast<std::size_t>(CountCharacters(GetText())), '*');
  Text::SetVerticesDirty();
}

}  // namespace engine
