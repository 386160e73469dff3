#pragma once

#include <functional>

namespace G {

// A red point. Its feature tells of it in its `Register` function, so that the tree needn't know.
struct RedPointRow {
  int id;                          // see `RedPointType`; a new one may stand with its feature
  int parent = 0;                  // is lit while one of its children is
  int feature = 0;                 // while that is closed, the point stays as it is
  std::function<bool()> lit = {};  // only reads. Without it, whoever has set the point also clears it
  int turn = 0;                    // siblings of one turn lie by their ids
  bool inTree = true;              // false: no dot shows it, though it can be asked
};

void AddRedPoint(RedPointRow row);

// The tree of red points, and the features that gate them.
class RedPointConfig {
 public:
  static void InitRedPoint();
};

}  // namespace G
