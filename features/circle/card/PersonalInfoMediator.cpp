/*
 * Shows a player's card and lets the player edit two texts on it, the introduction and the thanks.
 * Show keeps the record it is given in `info_` and fills the window from it; if that record was
 * still blank, ShowLate swaps in the proxy's record once the base data arrive. Save checks both
 * texts, sends them together and closes the card.
 */
#include "features/circle/card/PersonalInfoMediator.h"

#include "engine/device/Preferences.h"
#include "engine/widgets/TextInput.h"
#include "features/circle/CircleNotes.h"
#include "features/circle/CircleProxy.h"
#include "features/circle/OwnNotes.h"
#include "features/circle/PersonalInfoVO.h"
#include "features/friends/PersonalInfoViewProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MayPost.h"
#include "util/Text.h"

namespace G {

void PersonalInfoView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "Title/CloseButton");
  b.Part(name, "Name");
  b.Part(facts, "Facts");
  b.Part(fact, "Prototypes/Fact");
  b.Part(introduction, "Introduction");
  b.Part(thanks, "Thanks");
  b.Part(btnSave, "BtnSave");
}

void PersonalInfoView::ShowInfo(const PersonalInfoVO& info) const {
  std::vector<std::string> tags;
  for (const CircleTips& tag : info.ParseTags()) tags.push_back(tag.tip);
  const std::pair<int, std::string> all[] = {
      {70002931, info.appelation},        {70002932, info.gang},    {70002933, info.mate},
      {70002934, info.birthday},          {70002935, info.constel}, {70002936, info.homeTown},
      {70002937, info.liveCity},          {70002938, info.oldName}, {70002939, info.serverName},
      {70002940, text::Join(tags, "、")},
  };
  // Facts without a value get no row. With just the gang and the home town filled in, `known`
  // holds 70002932 and 70002936, which become rows 0 and 1.
  std::vector<std::pair<int, std::string>> known;
  std::ranges::copy_if(all, std::back_inserter(known), [](const auto& one) { return !one.second.empty(); });
  name->SetText(info.name);
  FillRows(facts, fact, static_cast<int>(known.size()), [&](SceneNode& row, int i) {
    Localize(row.Find("Label")->Get<Text>(), known.at(i).first);
    row.Find("Value")->Get<Text>()->SetText(known.at(i).second);
  });
  thanks->SetText(info.thanksWords);
}

// The role is part of the key, so that several roles on one device each keep their own
// introduction.
static std::string IntroductionKey() { return Format("PersonalIntroduction_{0}", MyRole().roleid); }

PersonalInfoMediator::PersonalInfoMediator() : WindowMediator("PersonalInfoMediator") {
  On(NotificationConstant::SHOW_PERINFO_VIEW, &PersonalInfoMediator::Show);
  On(NotificationConstant::UPDATE_MYCIRCLE_BASEDATA, &PersonalInfoMediator::ShowLate);
  DataModelManager::RegisterDataModel(this);
}

void PersonalInfoMediator::Show(const Ptr<PersonalInfoVO>& info) {
  info_ = info;
  // The callback reads `info_` and not the argument, so it shows the record that is current when
  // the window is ready.
  view.Open({.path = PersonalInfoView::kTemplate, .animation = true}, [this](PersonalInfoView& card, bool) {
    Click(card.btnClose, [this] { view.Close(true, true); });
    Click(card.btnSave, [this] { Save(); });
    card.ShowInfo(*info_);
    card.introduction->SetText(engine::Preferences::Text(IntroductionKey()));
  });
}

// The card may be opened before the server has told what stands on it. What the player has written since is newer.
void PersonalInfoMediator::ShowLate() {
  // A role id of 0 marks a record not yet filled. One that has its id stays, so later base data
  // don't replace it.
  if (!info_ || info_->roleId != 0) return;
  const std::string saved = info_->thanksWords, typed = view ? view->thanks->GetText() : "";
  // `info_` now shares the proxy's record, and thanks words written to it here or in Save are seen
  // there too. If "A" was saved and "B" is being typed, the record gets "A" and the field keeps
  // "B".
  info_ = CircleProxy::Instance()->personalInfoVo;
  if (!saved.empty()) info_->thanksWords = saved;
  if (!view) return;
  view->ShowInfo(*info_);
  if (!typed.empty()) view->thanks->SetText(typed);
}

// Both texts go together. The server doesn't tell the introduction that it has, so the device keeps it.
void PersonalInfoMediator::Save() {
  constexpr int kMost = 40;
  // If either text is refused, nothing is sent or stored and the card stays open.
  for (const auto& input : {view->introduction, view->thanks}) {
    if (!MayPost(input->GetText(), kMost, 70002941, 70002927)) return;
  }
  info_->thanksWords = view->thanks->GetText();
  PersonalInfoViewProxy::SendToUpdatePerInfo(view->introduction->GetText(), info_->thanksWords);
  engine::Preferences::SetText(IntroductionKey(), view->introduction->GetText());
  view.Close(true, true);
}

}  // namespace G
