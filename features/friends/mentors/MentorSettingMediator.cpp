/*
 * Edits the card that describes the player and the wished partner. The choices go into
 * TeacherStudentProxy as soon as they are made, and Fill draws them back from its dicSetting, so
 * the toggles show what the card holds. The announcement is different: it stays in the input until
 * Send checks it and hands it over.
 */
#include "features/friends/mentors/MentorSettingMediator.h"

#include "engine/widgets/TextInput.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/friends/OwnNotes.h"
#include "features/friends/TeacherStudentProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MayPost.h"
#include "ui/tabs/TabToggles.h"
#include "util/Lists.h"

namespace G {

void MentorSettingView::Fields(Binder& b) {
  // The number of choices for each entry, in the order of entries in the view; a new entry needs a
  // number here too.
  static constexpr int kChoices[] = {2, 2, 4, 3, 2};
  BaseUIView::Fields(b);
  b.Part(btnClose, "CommonTitle/BtnClose");
  for (int i = 0; i < std::ssize(entries); ++i) {
    // Entry 0 gives the group Entry1 with the toggles Entry1/Choice1 and Entry1/Choice2, and a
    // label under each.
    const std::string group = Format("Entry{0}", i + 1), path = group + "/Choice";
    b.Part(entries.at(i).group, group);
    b.Parts(entries.at(i).choices, path + "{0}", 1, kChoices[i]);
    b.Parts(entries.at(i).labels, path + "{0}/Label", 1, kChoices[i]);
  }
  b.Part(city, "City");
  b.Part(announcement, "Announcement");
  b.Part(btnSend, "BtnSend");
}

MentorSettingMediator::MentorSettingMediator() : WindowMediator("MentorSettingMediator") {
  On(NotificationConstant::TS_SHOW_SETTING, &MentorSettingMediator::Open);
  On(NotificationConstant::TS_LIST_SETTING_UPDATE, &MentorSettingMediator::Fill, When::Live);
  On(NotificationConstant::MY_ADDRESS_UPDATE, &MentorSettingMediator::Fill, When::Live);
}

void MentorSettingMediator::Open() {
  view.Open({.path = MentorSettingView::kTemplate}, [this](MentorSettingView& card, bool fresh) {
    if (fresh) Bind();
    const auto& known = TeacherStudentProxy::Instance()->dicSetting;
    for (const auto& entry : card.entries) {
      // An entry the card lacks gets its first choice before Fill runs, and one already on the
      // card is left alone.
      if (!known.Find(entry.key)) Choose(entry.key, FirstChoice(entry.key));
    }
    // Set here and not in Fill, since Fill also runs on updates and would overwrite what the
    // player is typing.
    if (const auto* words = known.Find(TSSettingProgress::P6)) card.announcement->SetText(*words);
    Fill();
  });
}

void MentorSettingMediator::Bind() {
  Click(view->btnClose, [this] { view.Close(); });
  Click(view->btnSend, [this] { Send(); });
  for (const auto& entry : view->entries) {
    for (const auto& choice : entry.choices) choice->SetGroup(entry.group);
    // Tabs count from 0 and choices from 1.
    WhenTabChosen(entry.choices, [key = entry.key](int tab) { Choose(key, tab + 1); });
  }
}

void MentorSettingMediator::Fill() {
  const auto& card = TeacherStudentProxy::Instance()->dicSetting;
  const auto* nearby = card.Find(TSSettingProgress::P5);
  // The card keeps strings, so the choice is turned into one before the two are compared. The city
  // shows only while the player shares the place.
  const bool tellsPlace = nearby && *nearby == ValueOf(TSSettingProgress::P5, static_cast<int>(TSWishGPS::GPS));
  view->city->SetText(tellsPlace ? TeacherStudentProxy::Instance()->myCity() : "");
  for (const auto& [key, group, choices, labels] : view->entries) {
    const auto* chosen = card.Find(key);
    for (int choice = 1; choice <= std::ssize(choices); ++choice) {
      const std::string value = ValueOf(key, choice);
      choices.at(choice - 1)->SetQuietly(chosen && *chosen == value);
      // Relies on the keys being ordered from P1 to P5. The first two are labelled with a sex, the
      // next two with the very value the card keeps, and P5 keeps the labels of the template.
      if (key <= TSSettingProgress::P2) {
        labels.at(choice - 1)->SetText(FriendVO::SexName(choice));
      } else if (key <= TSSettingProgress::P4) {
        labels.at(choice - 1)->SetText(value);
      }
    }
  }
}

std::string MentorSettingMediator::ValueOf(TSSettingProgress key, int choice) {
  const bool teaches = TeacherStudentProxy::Instance()->isTeacherOrCanbeTeacher();
  // P3 and P4 are kept as names, the others as numbers: choice 2 of P1 is "2". The wish concerns
  // the other side, so a teacher gets the names for students.
  if (key == TSSettingProgress::P3) {
    return TeacherStudentProxy::getWishTSTypeName(static_cast<TSWishTSType>(choice),
                                                  teaches ? TSRelationType::As_Student : TSRelationType::As_Teacher);
  }
  if (key == TSSettingProgress::P4) return TeacherStudentProxy::getWishTSAge(static_cast<TSWishTSAge>(choice));
  return std::to_string(choice);
}

// The player's place is told to nobody unasked.
int MentorSettingMediator::FirstChoice(TSSettingProgress key) {
  // A gender outside the two choices is pulled to the nearest: 0 becomes 1 and 3 becomes 2.
  if (key == TSSettingProgress::P1) return std::clamp(MyRole().gender, 1, 2);
  return key == TSSettingProgress::P5 ? static_cast<int>(TSWishGPS::None_GPS) : 1;
}

void MentorSettingMediator::Choose(TSSettingProgress key, int choice) {
  const auto model = TeacherStudentProxy::Instance();
  switch (key) {
    case TSSettingProgress::P1:
      return model->setMyTSGender(static_cast<TSChooseGender>(choice));
    case TSSettingProgress::P2:
      return model->setWishTSGender(static_cast<TSChooseGender>(choice));
    case TSSettingProgress::P3:
      return model->setWishTSType(static_cast<TSWishTSType>(choice));
    case TSSettingProgress::P4:
      return model->setWishTSAge(static_cast<TSWishTSAge>(choice));
    // P5 is the one entry left for this branch. The wish is set first and then confirmed.
    default:
      model->setWishGPS(static_cast<TSWishGPS>(choice));
      return TeacherStudentProxy::setConfirmGPS();
  }
}

void MentorSettingMediator::Send() {
  constexpr int kMost = 30;
  const std::string words = view->announcement->GetText();
  // Words that may not be posted leave the window open with the text still in the input.
  if (!MayPost(words, kMost, 70002216, 70002217)) return;
  TeacherStudentProxy::Instance()->setAnnouncement(words);
  view.Close();
}

}  // namespace G
