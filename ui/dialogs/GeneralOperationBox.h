#pragma once

#include "ui/Window.h"
#include "ui/dialogs/GeneralOperationBar.h"

namespace G {

// Shows how an operation of the player goes on, and then acts. Whoever interrupts it hides the box.
class GeneralOperationBox {
 public:
  using Finished = std::function<void(int selectId, int taskId)>;

  static inline OperationType currType = OperationType::None;  // of the box that is shown
  static inline int selectId = 0;                              // the caller's: a scene, an NPC
  static inline int taskId = 0;
  static inline bool IsRunning = false;  // between Show and Hide

  static void Show(const Str& msg, OperationType type, int selectId, int taskId, Finished finishedAction = {},
                   float time = 1, int novice = -1);
  static void Hide();   // a prompt stays until the next operation
  static void Close();  // that, too
  static void Reset();

 private:
  static void onFinished();
  // Also when others have closed the bar: whoever asks whether an operation runs would wait for ever.
  static void OnClosed();

  static inline Window<GeneralOperationBar> bar_{OnClosed};
  static inline OperationType wanted_ = OperationType::None;  // also of a box that is on its way
  static inline int shows_ = 0;
  static inline Finished finishedAction_;
};

}  // namespace G
