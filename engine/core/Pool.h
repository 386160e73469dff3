#pragma once

namespace engine {

// Threads for work that must not hold up the frame, and the way back into the frame.
class Pool {
 public:
  using Job = std::function<void()>;

  // On a thread of the pool. What the job throws is raised again in the next frame.
  static void Run(Job job);

  // From any thread: the act runs on the main thread in the next frame.
  static void Hand(Job act);
  // For the frame loop, which runs each act in its own border.
  static std::vector<Job> TakeHanded();

  // Waits until all jobs are done.
  static void CatchUp();
  // Waits for the running jobs; waiting jobs and acts are dropped.
  static void Clear();

 private:
  class Threads;
  static Threads& All();
};

}  // namespace engine
