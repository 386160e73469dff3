#pragma once

#include <string>

namespace G {

// Writes the picture under the time's name into the client's own folder, and tells the player.
void SavePhoto(const std::string& png);

}  // namespace G
