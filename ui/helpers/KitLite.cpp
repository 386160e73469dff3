/*
 * Serves many parts of the game with stateless helpers: linked nodes, camera pictures, greying,
 * texts for times, days and names, and the handling of a tapped quest. The text helpers build on a
 * few private ones that fetch localized words and add colours. The two controller updates finish
 * later, when the asset has arrived, and so test their targets again then. A tap on a quest runs
 * in a fixed order, through the test whether a team member may walk off alone.
 */
#include "ui/helpers/KitLite.h"

#include "config/KLocalization.h"
#include "config/define/SystemParamType.h"
#include "config/helpers/ColorUtil.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/AffinagePo.h"
#include "config/records/BuffPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "engine/assets/Texture.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Files.h"
#include "engine/core/Utf8.h"
#include "engine/device/App.h"
#include "engine/device/Screen.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Clock.h"
#include "engine/space/Camera.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "features/items/ItemVO.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "framework/Facade.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/OwnNotes.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Grey.h"
#include "ui/look/Surface.h"
#include "util/Text.h"
#include "world/WorldNotes.h"
#include "world/characters/Character.h"
#include "world/scene/SceneController.h"
#include "world/story/StoryMgr.h"

namespace G {
namespace {

constexpr int kKitLiteDay = 22500470, kKitLiteHour = 22500471, kKitLiteMinute = 22500472, kKitLiteSecond = 22500382;
constexpr int kKitLiteClockMinute = 22500386;  // between other units

std::string KitLiteWord(int id) { return KLocalization::GetLocalString(id).Text(); }

// Day 1 has the first text, and the others follow.
std::string KitLiteDays(std::string_view days, int firstDay) {
  // Digits turn into day names, '|' into the localized separator, and other characters stay. With
  // firstDay 21800036, "1|3" gives text 21800036, the separator and text 21800038.
  std::string names;
  for (const char letter : days) {
    if (letter == '|') {
      names += KitLiteWord(21800035);
    } else if (letter >= '1' && letter <= '7') {
      names += KitLiteWord(firstDay + letter - '1');
    } else {
      names += letter;
    }
  }
  return names;
}

std::string KitLiteInQuality(int quality, std::string_view text, std::string_view fifth) {
  // Quality 5 takes the colour handed in, as the two public versions differ in it alone. A quality
  // without a colour leaves the text untagged.
  const std::string_view color = quality == 5 ? fifth : ColorTool::getColor(quality);
  return color.empty() ? std::string(text) : ColorUtil::ColorText(color, text);
}

// The arrived controller, put on an animator that then shows itself.
bool KitLitePutOn(const Ref<engine::Animator>& animator, const Ref<Object>& asset) {
  // The cast gives null for a missing asset as well as for one of another kind, so one test covers
  // both.
  const Ref<engine::AnimatorController> controller(dynamic_cast<engine::AnimatorController*>(asset.Get()));
  if (!animator || !controller) return false;
  animator->controller = controller;
  animator->Node().SetActive(true);
  return true;
}

}  // namespace

// Joins only these two and leaves former neighbours as they are. To put v between a and b, call
// AddNext(a, v) and then AddNext(v, b).
void KitLite::AddNext(ILinkNode& source, ILinkNode& value) {
  source.SetNext(&value);
  value.SetPrev(&source);
}

void KitLite::AddPrev(ILinkNode& source, ILinkNode& value) {
  value.SetNext(&source);
  source.SetPrev(&value);
}

// The neighbours are joined to each other, and either may be missing at an end of the chain. The
// removed node keeps its own links, so a walk standing on it can still go on.
void KitLite::Remove(ILinkNode& source) {
  if (auto* before = source.GetPrev()) before->SetNext(source.GetNext());
  if (auto* after = source.GetNext()) after->SetPrev(source.GetPrev());
}

void KitLite::SetAbnormalScreenFunc(const std::function<void(bool wide)>& fun) {
  // The function is called before this returns. A screen of 2400 by 1080 counts as wide, one of
  // 1920 by 1080 doesn't.
  fun(engine::Screen::Width() / engine::Screen::Height() >= 2);
}

// Both cameras draw into one borrowed texture, `camera1` second, and its pixels are copied into a
// picture that the caller keeps. Both cameras must exist.
Ref<engine::Texture> KitLite::CaptureCamera(const Ref<Camera>& camera, const Ref<Camera>& camera1, const Rect& rect) {
  const int width = static_cast<int>(rect.width), height = static_cast<int>(rect.height);
  const auto seen = engine::RenderTexture::Take(width, height);
  for (const auto& each : {camera, camera1}) {
    each->target = seen;
    each->Render();
    // Taken off again, so that the camera doesn't go on drawing into a texture that is given back
    // below.
    each->target = {};
  }
  const auto picture = engine::Texture::Make(width, height);
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      picture->SetPixel(x, y, seen->Pixel(x + static_cast<int>(rect.x), y + static_cast<int>(rect.y)));
    }
  }
  // Only after the copy, since the texture may be handed to someone else from here on.
  engine::RenderTexture::GiveBack(seen);

  // The name is fixed, so each picture replaces the one before on disk.
  const std::string path = engine::App::Persistent() + "/Screenshot.png";
  try {
    engine::Files::Write(path, picture->Png());
    DebugUtil::log("截屏了一张照片: " + path, DebugUtil::INFO);
  } catch (const Fault& fault) {
    DebugUtil::log(fault.what(), DebugUtil::ERROR);  // the picture is there anyway
  }
  return picture;
}

void KitLite::SetImageGray(const Ref<engine::Image>& img, bool value) { SetGrey(img, value); }

void KitLite::SetImagesGray(const Ref<SceneNode>& Container, bool value) {
  for (const auto& image : Container->AllBelow<engine::Image>(true)) SetGrey(image, value);
  for (const auto& plate : Container->AllBelow<Surface>(true)) SetGrey(plate, value);
}

void KitLite::SetTextAndResize(const Ref<engine::Text>& t, std::string_view value) {
  t->SetText(value);
  // The height depends on the text, so it is read after the text is set.
  t->Box().SetHeight(t->PreferredHeight());
}

// Grows the text one whole character at a time, so no UTF-8 sequence is cut, and measures before
// adding the next. With characters 10 wide and a limit of 30, "abcde" becomes "abc..." while "abc"
// stays whole. The dots come on top of the width.
void KitLite::SetShortText(const Ref<engine::Text>& t, std::string_view value, float preferredWidth) {
  t->SetText("");
  for (std::size_t at = 0; at < value.size();) {
    if (t->PreferredWidth() >= preferredWidth) {
      t->SetText(std::string(value.substr(0, at)) + "...");
      return;
    }
    engine::NextCharacter(value, at);
    t->SetText(value.substr(0, at));
  }
}

Vector3 KitLite::ParseVector3(std::string_view value, char split) {
  const auto parts = StringUtil::Split(value, split);
  // Fewer than three parts throw, and further ones are ignored.
  return {text::Float(parts.at(0)), text::Float(parts.at(1)), text::Float(parts.at(2))};
}

std::string KitLite::GetLevelString(int level, bool isShowLevel) {
  return isShowLevel ? RoleInfoProxy::GetRankLevelStrByLv(level) : RoleInfoProxy::GetRankLevelStrByLv2(level);
}

std::string KitLite::GetTimeFormatFS(int time, bool isChinese) {
  if (!isChinese) return MinSec(time);
  return MinSec(time, KitLiteWord(kKitLiteClockMinute)) + KitLiteWord(kKitLiteSecond);
}

std::string KitLite::GetTimeFormatHFS(int time, bool isChinese) {
  if (!isChinese) return ShowTimeUtil::GetTime(time);
  // Whole hours are split off and the rest goes to the shorter format: 3725 seconds are "01" hours
  // and 125 seconds.
  return Format("{0:00}{1}{2}", time / 3600, KitLiteWord(kKitLiteHour), GetTimeFormatFS(time % 3600, true));
}

std::string KitLite::GetTimeFormatHF(int time, bool isChinese) {
  const int hours = time / 3600, minutes = time % 3600 / 60;
  if (!isChinese) return Format("{0:00}:{1:00}", hours, minutes);
  // Units of 0 are left out, so 7200 seconds show hours alone and anything under a minute gives an
  // empty text.
  std::string shown;
  if (hours >= 1) shown += std::to_string(hours) + KitLiteWord(kKitLiteHour);
  if (minutes >= 1) shown += std::to_string(minutes) + KitLiteWord(kKitLiteMinute);
  return shown;
}

// `All` is a sum of flags: 1 for days, 2 for hours, 4 for minutes, 8 for seconds. Days and hours
// vanish at 0, minutes and seconds don't. A unit not asked for isn't carried into the next: 3700
// seconds with 12 show 1 minute and 40 seconds.
std::string KitLite::GetTimeFormatDHMS(int time, int All) {
  const int days = time / 86400, hours = time % 86400 / 3600, minutes = time % 3600 / 60;
  std::string shown;
  if (All & 1 && days >= 1) shown += std::to_string(days) + KitLiteWord(kKitLiteDay);
  if (All & 2 && hours >= 1) shown += std::to_string(hours) + KitLiteWord(kKitLiteHour);
  if (All & 4) shown += std::to_string(minutes) + KitLiteWord(kKitLiteMinute);
  if (All & 8) shown += std::to_string(time % 60) + KitLiteWord(kKitLiteSecond);
  return shown;
}

std::string KitLite::GetQualityColorText(int quality, std::string_view str) {
  return KitLiteInQuality(quality, str, "fff66c");
}

std::string KitLite::GetQualityColorText2(int quality, std::string_view str) {
  return KitLiteInQuality(quality, str, "EE9715FF");
}

std::string KitLite::GetBuffShortName(Row<BuffPo> po) {
  // The lookup replaces the name in place, so it works on a local variable and not on the row.
  Str name = po->shortName;
  KLocalization::GetLocalStringByStringParm(name);
  // Types 100 to 199 are red, all others green.
  return ColorUtil::ColorText(po->shortType >= 100 && po->shortType <= 199 ? "ff0000" : "00ff00", name.Text());
}

// Lets configured texts carry tags in round brackets: "(b)hi(/b)" becomes "<b>hi</b>". Every round
// bracket is turned, so none can be shown as such. A backslash followed by 'n' becomes a line
// break, and the extra step skips the 'n'.
std::string KitLite::ParseColorString(std::string_view str) {
  std::string rich;
  for (std::size_t at = 0; at < str.size(); ++at) {
    if (str.substr(at).starts_with("\\n")) {
      rich += '\n';
      ++at;
    } else {
      rich += str[at] == '(' ? '<' : str[at] == ')' ? '>' : str[at];
    }
  }
  return rich;
}

std::string KitLite::getOpenTime(std::string_view weekDay) {
  return text::IsBlank(weekDay) ? "" : KitLiteDays(weekDay, 21800036);
}

std::string KitLite::getOpenTimeInShort(std::string_view weekDay) {
  // The short names start at 21800044, right after the word that leads them in.
  return text::IsBlank(weekDay) ? "" : KitLiteWord(21800043) + KitLiteDays(weekDay, 21800044);
}

std::string_view KitLite::GetCareerIconName(int career) {
  switch (career) {
    case 4:
      return "zudui_zhiye_icon_dingchan";
    case 5:
      return "zudui_zhiye_icon_emei";
    case 6:
      return "zudui_zhiye_icon_wudu";
    default:
      return "zudui_zhiye_icon_lingxiao";
  }
}

std::string KitLite::GetItemName(Row<NewItemPo> po, const Ptr<ItemVO>& itemVo) {
  constexpr int kEquipment = 2;
  if (!po) return "";
  const Str name = po->name();
  // Only refined equipment gets a prefix. A refinement level without a row falls back to the plain
  // name as well.
  if (!itemVo || po->type != kEquipment || itemVo->refineLv <= 0) return name.Text();
  const auto& levels = All<AffinagePo>();
  const auto level = std::ranges::find(levels, itemVo->refineLv, [](const auto& row) { return row->affinageLevel; });
  return level == levels.end() ? name.Text() : (*level)->name().Text() + "·" + name.Text();
}

std::int64_t KitLite::GetMonsterMaxHp(Row<NewMonsterPo> monsterpo) {
  constexpr int kMaxHp = 6;
  if (!monsterpo->batAttrExp.Empty()) {
    for (const auto& attribute : StringUtil::SplitToList1(monsterpo->batAttrExp)) {
      if (text::Int(attribute.at(0)) == kMaxHp) return text::Long(attribute.at(1));
    }
  }
  // A monster whose attributes don't list the value gets the largest number, not 0.
  return std::numeric_limits<std::int64_t>::max();
}

bool KitLite::IsSSDExperienceCopy() {
  const Str dungeon = Param(SystemParamType::FristPVP_SceneId);
  const auto scene = SceneController::curScenePo;
  // The order matters: before a scene is entered there is no row to compare, and an empty
  // parameter is never parsed.
  return scene && !dungeon.Empty() && text::Int(dungeon) == scene->id;
}

void KitLite::UpdateModelAniCtrl(const Ref<SceneNode>& model, int resID, std::function<void()> loaded) {
  AssetProxy::LoadAssetAsyncById(resID, [model, loaded = std::move(loaded)](const Ref<Object>& asset) {
    // The model may be gone by the time the asset arrives. In that case, or with an unfit asset,
    // `loaded` is not called.
    const auto animator = model ? model->Below<engine::Animator>() : nullptr;
    if (!KitLitePutOn(animator, asset)) return;
    // The state is looked up in the controller, so this must follow its exchange.
    animator->Play("idle");
    if (loaded) loaded();
  });
}

void KitLite::UpdatePlayerAniCtrl(const Ref<engine::Animator>& animator, const Ref<Character>& character, int resID) {
  AssetProxy::LoadAssetAsyncById(resID, [=](const Ref<Object>& asset) {
    if (!asset) DebugUtil::log("玩家职业的动画控制器加载失败 resid:" + std::to_string(resID), DebugUtil::INFO);
    if (!KitLitePutOn(animator, asset) || !character) return;
    character->DoChangeTrailEffect();
    // A character without hit points must lie dead under the new controller too, so its death is
    // played anew. While a story scene runs, this is left out.
    if (StoryMgr::isPlayingCG || character->characterVo->batHp != 0) return;
    character->characterVo->state = RoleType::STATE_DIE;
    character->ChangeStatus(CharacterStatusType::DIE, true);
  });
}

// Rumor quests are ignored. For the rest, the old errand is dropped and the dialog closed before
// the team is asked, so both happen even when the tap is then refused.
void KitLite::StartTriggerTaskItemImplByManuallyClick(const Ptr<ITriggerTask>& task) {
  DebugUtil::log(
      Format("##StartTriggerTaskItemImplByManuallyClick    {0}    {1}", engine::Clock::RealTime(), task->GetID()),
      DebugUtil::INFO);
  const auto quests = Facade::Proxy<NewTaskProxy>();
  if (!quests || task->GetTaskType() == TaskType::Rumor) return;
  quests->ForgetErrand();
  // Set on each tap, so one on any other quest also takes back what an earlier tap had switched
  // on.
  quests->BlNeedAutoExecuteMainLineTask =
      task->GetTaskType() == TaskType::MainLine && task->GetCondition() == TaskFinishCondi::FinishCopy;
  NoteSender::SendNotification(NotificationConstant::CLOSE_NPCDIALOGPANEL);
  const auto script = NewTaskFinishCondi::Get(task->GetID());
  // From here on the quest changes, so a refused tap must leave first.
  if (NeedBreakTaskByManuallyClick(script)) return;
  script->SetGainNewEffectState(false);
  std::erase(quests->QueueNewMainTaskGain, task->GetID());
  script->NoteTap();
  quests->StartTriggerTaskItemImpl(task);
  // Cleared after the start, so that entries added during it go too.
  quests->StackNewTaskAutoExecInterruptByStory.clear();
  NoteSender::SendNotification(NotificationConstant::OnClick_Task_Navigation, task->GetID());
}

// Refuses a walk to someone who follows a captain, and tells him so with a tip. Quests without
// automatic walking, players without a team, captains and members who don't follow pass. It shows
// the tip itself, so ask once per tap.
bool KitLite::NeedBreakTaskByManuallyClick(const Ptr<NewTaskFinishCondi>& condi) {
  if (!condi->GetIsNeedAutoFindRoad()) return false;
  const auto teams = Facade::Proxy<TeamProxy>();
  const auto team = teams ? teams->GetMyTeam() : nullptr;
  if (!team) return false;
  const auto self = team->GetSelfMember();
  if (self->IsCaptain || !self->IsFollow) return false;
  Tip(22500311);
  return true;
}

bool KitLite::IsCamouflageMainLineTask(const Ptr<ITriggerTask>& task) {
  // The row is read only for main line quests, as the first test ends the check for others.
  return task->GetTaskType() == TaskType::MainLine && !task->GetNewTaskPo()->changeResource.Empty();
}

}  // namespace G
