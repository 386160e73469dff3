#pragma once

#include "ui/Window.h"
#include "ui/tabs/TabFrameView.h"

namespace G {

struct ElfView : TabFrameView {
  static constexpr char kTemplate[] = "Template/Elf/ElfView";
  enum Tab { kQuestions, kAnswers, kGameMaster };

  std::vector<Ref<SceneNode>> pages;  // by tab

  void Fields(Binder& b) override;
};

// The help assistant: its topics, the dialogue with it, and the form for the game masters.
class ElfMediator : public WindowMediator<ElfView> {
 public:
  ElfMediator();

 private:
  void Open(const Str& question);
  void Select(int tab);
  void Close() { view.Close(true, true); }

  Str question_;  // still to be asked
};

}  // namespace G
