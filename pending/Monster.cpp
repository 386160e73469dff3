/*
 * Gives Monster's chat check an empty body, so calling it shows nothing.
 */
#include "world/characters/Monster.h"

namespace G {

void Monster::CheckShowChat(int, std::string_view) {}

}  // namespace G
