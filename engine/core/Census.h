#pragma once

namespace engine {

// How many there are of the things that must not pile up in a long session. For the main thread.
class Census {
 public:
  // Timers are all that waits for its time: routines, delayed calls, tweens, polled timers.
  enum Kind { Nodes, Timers, Observers, Kinds };

  // A member of what is counted.
  template <Kind kind>
  struct Entry {
    Entry() { Count(kind, 1); }
    Entry(const Entry&) : Entry() {}
    Entry& operator=(const Entry&) = default;
    ~Entry() { Count(kind, -1); }
  };

  static void Count(Kind kind, int more) { counts_[kind] += more; }
  static int Of(Kind kind) { return counts_[kind]; }

 private:
  static inline int counts_[Kinds];
};

}  // namespace engine
