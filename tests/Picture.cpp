#include "tests/Picture.h"

#include "standin/Album.h"

void Picture(const std::string& name) {
  if (const char* folder = std::getenv("PICTURES")) Album(folder).Take(name);
}
