#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "util/IdNumberVo.h"

namespace G {

struct MentorAcceptView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Master/MasterAcceptView";

  void Fields(Binder& b) override;

  Ref<Text> question, state, acceptLabel;
  Ref<Button> btnRefuse, btnAccept;
};

// Teacher and student stand before the NPC: the student agrees, then the teacher confirms.
class MentorAcceptMediator : public WindowMediator<MentorAcceptView> {
 public:
  MentorAcceptMediator();

 private:
  void Open(const Ptr<IdValueVO<bool, bool>>& answer);
  void Fill(bool accepted) const;
  void Close() { view.Close(); }
  static bool Teaches();
  static void Accept();
  void Refuse();
};

}  // namespace G
