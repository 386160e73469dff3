#pragma once

#include <functional>

namespace G {

// Whether the player uses one that lies over the main screen, so that nothing may come over it unasked.
bool IsAtWindow();

// For news that can wait: at once, or when he has closed it. Those of one role end with its session.
void OnceAtNoWindow(std::function<void()> act);

}  // namespace G
