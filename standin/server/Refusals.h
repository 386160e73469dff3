#pragma once

#include <string>

// While the setting "refuse" is on, the server grants nothing but the line and the scene. Answers the kinds of what it
// has refused since the last call, "ok" for none.
std::string TakeRefused();
