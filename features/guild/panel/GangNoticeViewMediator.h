#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct GangVO;

// The body of "GANG_VIEW_OPEN_NOTICE_UI".
enum class GangTextKind { Declaration, Notice };

struct GangNoticeView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Guild/GangNoticeView";

  Ref<Text> txt_title, txt_inputPrompt, txt_prompt, txt_wordsNum, txt_btn_ok;
  Ref<TextInput> input_field;
  Ref<Button> btn_ok, btn_close;

  void Fields(Binder& b) override;
  void ShowWordsLeft() const;
};

// Edits the guild's notice or its declaration. The record changes only when the server sends the new text.
class GangNoticeViewMediator : public WindowMediator<GangNoticeView> {
 public:
  GangNoticeViewMediator();

 private:
  struct Kind {
    GangTextKind kind;
    int title, explanation, placeholder;  // text ids
    std::string GangVO::*text;
    void (*send)(const std::string&);
  };

  void Show(GangTextKind kind);
  void Close() { view.Close(); }
  void Bind();
  void Fill();
  void Submit();
  const Kind* CurrentKind() const;  // null for an unknown one

  GangTextKind curType = {};
};

}  // namespace G
