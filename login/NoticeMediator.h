/*
 * Declares the notice window, its parts and the data behind it. A NoticeList is a document with
 * entries in it. NoticeMediator keeps that list, together with the types it has tabs for, and the
 * view and its toggles hold the widgets. A toggle reports its state and its index through a
 * callback, so it needs no knowledge of the mediator.
 */
#pragma once

#include "engine/widgets/Toggle.h"
#include "ui/Window.h"

namespace G {

// Fields pairs each member with its key for whatever visitor is passed in, so a member can be
// renamed freely as long as its key stays.
struct NoticeVo {
  std::string type, content;
  std::int64_t endTime = 0;
  int sequence = 0;
  std::int64_t startTime = 0;
  std::string title;

  void Fields(auto& f) {
    f("type", type);
    f("content", content);
    f("endTime", endTime);
    f("sequence", sequence);
    f("startTime", startTime);
    f("title", title);
  }
};

struct NoticeList {
  std::vector<NoticeVo> list;
  int isEject = 0;  // 1: opens by itself

  void Fields(auto& f) {
    f("list", list);
    f("isEject", isEject);
  }
};

// The tab of a kind of notices.
class NoticeToggle : public Toggle {
 public:
  Ref<Text> txtLabel;
  Ref<Image> imgNew;
  // Carries the index along with the state, so one handler can serve several tabs.
  std::function<void(bool on, int index)> onValueChanged;

  void SetData(int index, const std::string& type);

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  void Changed(bool on);

  // The components run from 0 to 1: 0.91764706 is 234 / 255 and 0.7764706 is 198 / 255, which
  // makes this colour 255, 234, 198.
  static constexpr Color _colorSelect{1, 0.91764706f, 0.7764706f, 1};
  static constexpr Color _colorUnselect{0.53333336f, 0.6431373f, 0.8862745f, 1};
  int _index = 0;
  std::string _type;
};

class NoticeItem : public Component {
 public:
  Ref<Text> titleText, contentText;

 protected:
  void Fields(Binder& b) override;
};

class NoticeView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Notice/NoticeView";

  Ref<Button> btnEnsure;
  Ref<ToggleGroup> toggleGroup;
  Ref<NoticeToggle> noticeToggle;
  Ref<Text> txtType, txtContent;
  Ref<ScrollView> contentView;

 protected:
  void Fields(Binder& b) override;
};

// Fetches the operator's notices and shows those of one kind at a time.
class NoticeMediator : public WindowMediator<NoticeView> {
 public:
  NoticeMediator();

 private:
  // The root login window sends these same numbers with GameNotice_OPEN: 1 from its notice button,
  // 2 each time it is shown.
  enum : int { Asked = 1, Automatic = 2 };

  void Open(const std::optional<int>& type);
  void showGameNotice(int type);
  bool IsTooLate() const;
  void Received(const std::string& text);
  void ShowView();
  void OnToggleValueChanged(bool flag, int index);
  void ClosePage() { view.Close(); }

  int typeview = 0;  // of the running request
  NoticeList _userauthvo;
  std::vector<std::string> typeList;
};

}  // namespace G
