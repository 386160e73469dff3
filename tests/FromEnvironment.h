#pragma once

#include <cstdlib>
#include <string>

// A number by which a run by hand asks for more than ./test does.
inline int FromEnvironment(const char* name, int otherwise) {
  const char* value = std::getenv(name);
  return value ? std::stoi(value) : otherwise;
}
