/*
 * Downloads the notices and shows them by type: one tab for each type, with the texts of that type
 * joined into one page. showGameNotice records in typeview whether the player asked, and this
 * later decides if a reply is dropped, shown or answered with a tip. ShowView derives typeList
 * from the downloaded list, and a tab knows its type only by the index into it, so the two have to
 * change together.
 */
#include "login/NoticeMediator.h"

#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/chat/ChatMarkup.h"
#include "login/LoginNotes.h"
#include "login/RootLoginMediator.h"
#include "net/HttpUtility.h"
#include "ui/Widgets.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "util/BuildingConfig.h"

namespace G {

void NoticeToggle::Fields(Binder& b) {
  Toggle::Fields(b);
  b.Part(txtLabel, "Label");
  b.Part(imgNew, "New");
}

void NoticeToggle::Created() { changed.Add(this, &NoticeToggle::Changed); }

void NoticeToggle::SetData(int index, const std::string& type) {
  _index = index;
  _type = type;
  txtLabel->SetText(type);
  // Coloured here as well, because Changed runs only when the toggle switches.
  txtLabel->SetColor(IsOn() ? _colorSelect : _colorUnselect);
}

void NoticeToggle::Changed(bool on) {
  txtLabel->SetColor(on ? _colorSelect : _colorUnselect);
  if (onValueChanged) onValueChanged(on, _index);
}

void NoticeItem::Fields(Binder& b) {
  b.Part(titleText, "Title");
  b.Part(contentText, "Content");
}

void NoticeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnEnsure, "CommonTitle/btn_close");
  b.Part(toggleGroup, "Menu ScrollView/TabMenu");
  b.Part(noticeToggle, "NoticeToggle");
  b.Part(txtType, "Type/Text");
  b.Part(txtContent, "Scroll View/Viewport/Text");
  b.Part(contentView, "Scroll View");
}

NoticeMediator::NoticeMediator() : WindowMediator("NOTICE_MEDIATOR") {
  On(NotificationConstant::GameNotice_OPEN, &NoticeMediator::Open);
}

// The help assistant sends no kind: the player asked.
void NoticeMediator::Open(const std::optional<int>& type) { showGameNotice(type ? *type : Asked); }

void NoticeMediator::showGameNotice(int type) {
  typeview = type;
  HttpUtility::Instance()->sendHttpGetRequest(
      BuildingConfig::getNoticeURL(), [this](const std::string& text) { Received(text); },
      [this](const std::string&) {
        if (IsTooLate()) return;
        ActivityIndicator::HideActivityIndicatorView();
        Tip(21801056);
      });
}

// Notices that nobody asked for are for the login screen alone.
bool NoticeMediator::IsTooLate() const {
  // Asked when the reply arrives, not when the request is sent, since the player may have left the
  // login screen in between.
  return typeview != Asked && !UIManager::HasView(engine::Files::NameOf(RootLoginView::kTemplate));
}

void NoticeMediator::Received(const std::string& text) {
  // Comes first, so that a dropped reply also leaves the indicator alone.
  if (IsTooLate()) return;
  ActivityIndicator::HideActivityIndicatorView();
  constexpr std::size_t kMostNotices = 50;  // each may bring a tab
  const auto parse = [&] { _userauthvo = engine::Json::Parse(text, "notices").As<NoticeList>(); };
  if (!engine::Guard("notices", parse)) return Tip(21801056);
  // The notices after the fiftieth are dropped before the types are gathered, so there can be no
  // more than 50 tabs.
  if (_userauthvo.list.size() > kMostNotices) _userauthvo.list.resize(kMostNotices);
  // For a player who asked, one notice is enough. Otherwise the document itself decides by
  // isEject, whatever the length of its list.
  const bool opens = typeview == Asked ? !_userauthvo.list.empty() : _userauthvo.isEject == 1;
  if (opens) {
    view.Open({.path = NoticeView::kTemplate, .layer = CanvasLayerOption::Loading, .animation = true},
              [this](NoticeView&, bool) { ShowView(); });
  } else if (typeview == Asked) {
    Tip(21801055);
  }
}

void NoticeMediator::ShowView() {
  Click(view->btnEnsure, [this] { ClosePage(); });
  typeList.clear();
  for (const NoticeVo& notice : _userauthvo.list) {
    // Keeps the order of first appearance: notices of types A, B, A give the tabs A and B.
    if (std::ranges::find(typeList, notice.type) == typeList.end()) typeList.push_back(notice.type);
  }
  constexpr int kBackground = 1;  // the first child of the menu
  const auto row = RefTo(&view->noticeToggle->Node());
  const auto fill = [this](SceneNode& node, int i) {
    const auto tab = node.Get<NoticeToggle>();
    tab->SetGroup(view->toggleGroup);
    // Set before SetOn below, so that switching on the first tab already reaches this mediator.
    tab->onValueChanged = [this](bool flag, int index) { OnToggleValueChanged(flag, index); };
    tab->SetData(i, typeList.at(i));
    if (i == 0) tab->SetOn(true);
  };
  FillRows(RefTo(&view->toggleGroup->Node()), row, static_cast<int>(typeList.size()), fill, kBackground);
  if (!typeList.empty()) OnToggleValueChanged(true, 0);  // a tab that was on already tells nobody
}

void NoticeMediator::OnToggleValueChanged(bool /*flag*/, int index) {
  // The index comes from SetData; at raises if it lies outside typeList.
  const std::string& type = typeList.at(index);
  std::string content;
  for (const NoticeVo& notice : _userauthvo.list) {
    if (notice.type != type) continue;
    content += "<color=#b02917><size=28>" + notice.title + "</size></color>\n\n" +
               ChatMarkup::Announced(notice.content) + "\n\n\n\n";
  }
  view->txtType->SetText(type);
  view->txtContent->SetText(content);
  // The view is shared by the tabs, so without this the new text would keep the scroll position of
  // the previous one.
  view->contentView->SetVertical(1);
}

}  // namespace G
