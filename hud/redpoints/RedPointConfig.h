#pragma once

namespace G {

// The fixed tree of red points, and the features that gate them.
class RedPointConfig {
 public:
  static void InitRedPoint();

 private:
  static void AddLinks();
  static void AddBranches();
  static void AddLonePoints();
};

}  // namespace G
