/*
 * A resource record that cuts its short name out of its path. Find returns an empty row for any
 * id.
 */
#pragma once

#include "util/Cell.h"

namespace G {

struct ResourcePo {
  int id = 0;
  Cell profab;
  int type = 0;
  // Keeps what follows the last slash: "a/b/c" gives "c". Without a slash rfind returns npos, npos
  // + 1 wraps to 0, and the whole text is kept.
  Cell resName() const { return profab.Text().substr(profab.Text().rfind('/') + 1); }
};

template <class T>
Row<T> Find(int /*id*/) {
  return {};
}

}  // namespace G
