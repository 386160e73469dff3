/*
 * Shows one line of a dialog and times its end. SetData restarts the countdown, chooses between
 * the portrait of the player and that of an NPC, and fills in the text. From then on Frame updates
 * the remaining seconds and, once they are over, runs the callback that SetData was given.
 */
#include "world/dialogs/NpcDialogShowImpl.h"

#include "config/StaticGroup.h"
#include "config/define/TaskType.h"
#include "config/records/CareerPo.h"
#include "config/records/NewLinesPo.h"
#include "config/records/NewTaskPo.h"
#include "engine/scene/Clock.h"
#include "engine/widgets/TextureImage.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/images/RenderTextureKit.h"
#include "util/Numbers.h"
#include "util/Text.h"
#include "world/characters/Hero.h"
#include "world/dialogs/Speaker.h"
#include "world/scene/SceneController.h"

namespace G {

void NpcDialogShowImpl::Fields(Binder& b) {
  b.Part(m_RawImage, "NpcPos");
  b.Part(m_TxtName, "Name");
  b.Part(m_TxtInfo, "Info");
  b.Part(m_TxtLastTime, "LastTime");
}

void NpcDialogShowImpl::Created() { HideParts(m_RawImage); }

void NpcDialogShowImpl::Frame() {
  // After 2.5 seconds, 6 - 2.5 = 3.5 is floored to 3. At exactly 6 seconds it is still 0, and only
  // beyond that does it turn negative and move on.
  const int left = ToInt(std::floor(kLineSeconds - (Clock::Time() - _lastTime)));
  if (left < 0) {
    if (const auto move2Next = _move2NextCall) move2Next();  // a copy, since the next line replaces it
  }
  // Other lines wait for a touch.
  _move2NextCall ? Localize(m_TxtLastTime, 70002043, std::max(left, 0)) : Localize(m_TxtLastTime, 70002046);
}

// A portrait that arrives brings the size of its texture.
void NpcDialogShowImpl::LateFrame() { m_RawImage->Node().Rect()->SetSize(vec2ImgSize); }

void NpcDialogShowImpl::SetData(const NewLinesPo& line, Row<NewTaskPo> quest, std::function<void()> move2Next) {
  _lastTime = Clock::Time();
  _move2NextCall = std::move(move2Next);
  ShowPart(m_RawImage, true);
  m_TxtName->SetText(Speaker::Name(line));
  const auto hero = SceneController::CurrentHero();
  // Without a hero there are no looks to draw, so the name changes but portrait and text stay as
  // they were. The countdown is already running by then.
  if (Speaker::IsPlayer(line) && !hero) return;
  if (Speaker::ShowsPlayer(line)) {
    ShowPlayer(*hero->characterVo);
  } else {
    Speaker::ShowNpc(line, kTextureSize, m_RawImage);
  }
  m_TxtInfo->SetText(TextOf(line, quest));
}

void NpcDialogShowImpl::ShowPlayer(const CharacterVo& looks) const {
  const auto& role = MyRole();
  const auto career = Find<CareerPo>(role.clan);
  // A copy, so the career's position and rotation leave the shared camera settings alone.
  auto camera = Speaker::kCamera;
  camera.LocalPosition = KitLite::ParseVector3(career->positionC.Text(), ',');
  camera.LocalEulerAngles = KitLite::ParseVector3(career->CrotationC.Text(), ',');
  const auto place = ModelObjectSettingParams::Parse(career->position.Text(), career->rotation.Text(), "1,1,1", ',');
  RenderTextureKit::GetInstance()->SetRoleRTWithDressAndWeapon(looks.modelAvatar, looks.bodyDressId, looks.weaponAvatar,
                                                               role.clan, role.gender, kTextureSize, camera, place,
                                                               m_RawImage);
}

std::string NpcDialogShowImpl::TextOf(const NewLinesPo& line, Row<NewTaskPo> quest) {
  // Colours are parsed before the role's name goes in, so characters of the name are not read as
  // colour codes.
  std::string words = KitLite::ParseColorString(line.lines().Text());
  words = text::Replaced(words, "$CLAN", Find<CareerPo>(MyRole().clan)->name().Text());
  words = text::Replaced(words, "$NAME", MyRole().name());
  int number = 0;
  // Answers count from 1, so the first replaces $CHOICE1 and the second $CHOICE2. Quests without a
  // choice leave the text as it is.
  for (const auto& choice : Choices(quest, line.eventId)) {
    words = text::Replaced(words, Format("$CHOICE{0}", ++number), choice);
  }
  return words;
}

std::vector<std::string> NpcDialogShowImpl::Choices(Row<NewTaskPo> quest, int eventId) {
  if (!quest || quest->taskCondition != static_cast<int>(TaskFinishCondi::MakeChoice)) return {};
  // A para2 of "7|9" gives the text ids 7 and 9, in the order of the answers. Any other count than
  // two throws.
  const auto ids = text::Ints(quest->para2, '|', text::Bad::Zero);
  if (ids.size() != 2) throw Fault(Format("对话eventid choice error {0} taskid {1}", eventId, quest->id));
  return {KLocalization::GetLocalString(ids.front()).Text(), KLocalization::GetLocalString(ids.back()).Text()};
}

}  // namespace G
